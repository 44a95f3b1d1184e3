#pragma once

#include "core/PSingleton.h"
#include "core/ReusableComponent.h"
#include "engine/base/Log.h"
#include "functional/EventStream.h"
#include "ui/TemplateMap.h"
#include "ui/UIBaseView.h"
#include "ui/UIManager.h"
#include "util/Values.h"

#include <functional>
#include <string>
#include <utility>

namespace FRP
{

/// Base of views that draw themselves from a stream of data and tell what the player does on streams of their own:
///
///     class GroupRankView : public FRP::BaseView<GroupRankView, GroupRankViewData>
///     {
///         COMPONENT(GroupRankView, UIBaseView)
///
///     public:
///         static constexpr ViewID Id = ViewID::GroupRankView;
///         FRP::IEventStream<FP::Dummy> OnNextPage;
///
///     private:
///         void OnBindViewElements() override;
///         void InitReactiveEvents() override
///         {
///             OnNextPage = Clicks("offset/Next");
///             OnClose = Clicks("offset/CloseButton");
///         }
///         void UpdateDataAndUI(const GroupRankViewData& data) override;
///     };
///
/// Its controller opens it with the data and says what follows from the clicks. It never holds the view:
///
///     GroupRankView::Show(m_viewData, [](GroupRankView& view) { view.OnNextPage.Subscribe(...); });
///
/// All streams of the view begin anew at each showing, and the controller's function runs again, also when the manager
/// brings the view back by itself. So nobody has to undo his subscriptions.
template <class ViewClass, class Content>
class BaseView : public UIBaseView
{
public:
    using Binder = std::function<void(ViewClass&)>;

    /// A view that is open already goes on with the new data and binder.
    static void Show(const IEventStream<Content>& data, Binder binder = {});
    static void Close() { UIManager::Instance().CloseView<ViewClass>(); }

    /// Closes the view when it fires.
    IEventStream<FP::Dummy> OnClose;
    /// Fires when the view hides, however that came.
    EventStream<FP::Dummy> OnHide;

    /// The latest data.
    Content DataSample() const { return Kept().data.Sample(); }

protected:
    /// Draws the data: at once, at each new value while the view is shown, and when it becomes active again.
    virtual void UpdateDataAndUI(const Content& data) = 0;
    /// Makes the view's streams and OnClose.
    virtual void InitReactiveEvents() = 0;
    virtual void AfterShowView() {}
    virtual void BeforeHideView() {}
    virtual void Activated() {}

    /// A stream of the clicks on the object at a path, until the view hides.
    EventStream<FP::Dummy> Clicks(std::string_view path);

    bool autoRefreshWhenActive = true;

private:
    /// What the class shows. It outlives the view's object, which the manager may have to make again, but no logout.
    struct Showing
    {
        IEventStream<Content> data = nullptr;
        Binder binder;
    };
    static Showing& Kept() { return DefaultSingletonPool::Get<Showing>(); }

    void OnShowView() final;
    void OnActive() final;
    void OnHideView() final;
    void Connect();

    RemovalActions m_connection; // ends when the view hides, and with new data
    bool m_isConnected = false;
    bool m_isDrawn = false; // since it was shown
};

/// Base of the parts that such a view makes one of for each entry of a list.
template <class Content>
class FRPSimplePart : public RecycleComponent
{
public:
    /// The path of the template that the view table has for a part.
    static std::string GetPrefab(ViewID part)
    {
        return TemplateMapHelper::Instance().GetPathByViewID(part).templatePath;
    }

    /// Draws the entry at its place in the list.
    virtual void UpdateDataAndUI(const Content& data, int32_t index) = 0;

    void OnWake() override
    {
        OnAwake();
        InitCallbacks();
    }
    void OnGC() override { ClearCallbacks(); }
    /// Takes the part off its object, which stays.
    void Recycle() override
    {
        ClearCallbacks();
        Remove();
    }

protected:
    virtual void OnAwake() {}
    virtual void InitCallbacks() {}
    virtual void ClearCallbacks() {}
};

template <class ViewClass, class Content>
void BaseView<ViewClass, Content>::Show(const IEventStream<Content>& data, Binder binder)
{
    Kept() = {data, std::move(binder)};
    if (auto* open = UIManager::Instance().GetView<ViewClass>())
    {
        open->m_isConnected = false;
    }
    auto* view = UIManager::Instance().ShowView<ViewClass>();
    if (!view)
    {
        engine::Log::Error("show view error,view id={}", EnumName(ViewClass::Id));
        return;
    }
    if (!view->m_isConnected && view->IsOnShowing())
    {
        view->Connect();
    }
}

template <class ViewClass, class Content>
void BaseView<ViewClass, Content>::OnShowView()
{
    Connect();
    AfterShowView();
}

template <class ViewClass, class Content>
void BaseView<ViewClass, Content>::Connect()
{
    m_isConnected = true;
    m_connection.Run();
    OnHide = EventStream<FP::Dummy>();
    InitReactiveEvents();
    m_connection += OnClose.Subscribe([this] { CloseAndBackToPreView(); });

    const Showing showing = Kept();
    if (showing.data)
    {
        m_connection += showing.data.SubscribeAndFire([this](const Content& data) { UpdateDataAndUI(data); });
        m_isDrawn = true;
    }
    else
    {
        engine::Log::Error("data stream is null!");
    }
    if (showing.binder)
    {
        showing.binder(static_cast<ViewClass&>(*this));
    }
}

template <class ViewClass, class Content>
void BaseView<ViewClass, Content>::OnActive()
{
    if (!std::exchange(m_isDrawn, false) && autoRefreshWhenActive && Kept().data)
    {
        UpdateDataAndUI(DataSample());
    }
    Activated();
}

template <class ViewClass, class Content>
void BaseView<ViewClass, Content>::OnHideView()
{
    BeforeHideView();
    OnHide.Fire({});
    m_connection.Run();
}

template <class ViewClass, class Content>
EventStream<FP::Dummy> BaseView<ViewClass, Content>::Clicks(std::string_view path)
{
    const EventStream<FP::Dummy> clicks;
    OnClick(path, [clicks] { clicks.Fire({}); });
    m_connection += RemovalAction([clicks] { clicks.Dispose(); });
    return clicks;
}

} // namespace FRP
