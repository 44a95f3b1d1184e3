#pragma once

#include "core/Manager.h"
#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "functional/EventStream.h"
#include "ui/ViewTypes.h"

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>

/// A screen, dialog or tip: a component on the copy of its template. The view manager makes it once, shows and hides it
/// from then on, and calls the hooks below. Views derive from UIBaseView, which has what they are written with.
class View : public GameFramework::Base
{
    COMPONENT(View, GameFramework::Base)

public:
    /// What a view is opened with. Those that need something name its type: using Data = std::shared_ptr<GuildLog>;
    using Data = std::nullptr_t;

    ViewID ID() const { return m_SelfViewID; }
    /// Where its template comes from.
    const std::string& TemplatePath() const { return m_templatePath; }
    UIViewProperty& Property() { return m_ViewProperty; }
    const UIViewProperty& Property() const { return m_ViewProperty; }

    /// The manager counts it as shown.
    bool IsOnShowing() const;
    /// It is not the one that the player is using now.
    bool IsLock() const { return m_isLock; }
    bool IsFirstStart() const { return m_isFirstStart; }
    /// The depths of its panels: from the first to below the second.
    int32_t MinDepth() const { return m_minDepth; }
    int32_t MaxDepth() const { return m_maxDepth; }
    /// Where closing it leads when the back sequence knows nothing better.
    ViewID PreViewID() const { return m_PreViewID; }

    /// Closes it and goes back to where the player came from.
    bool CloseAndBackToPreView(const std::function<void()>& onClosed = {});

    /// Runs once when the view is left; when it answers true, the view stays open.
    void RegisterReturnLogic(std::function<bool()> logic) { m_returnPreLogic = std::move(logic); }

    // What happens to any view, by its id. Open from InitFRP to ClearFRP.
    static inline FRP::EventStream<ViewID> OnShowEventStream = nullptr;
    static inline FRP::EventStream<ViewID> OnActiveEventStream = nullptr;
    static inline FRP::EventStream<ViewID> OnDeActiveEventStream = nullptr;
    static inline FRP::EventStream<ViewID> OnHideEventStream = nullptr;
    static void InitFRP();
    static void ClearFRP();

protected:
    // The hooks, in the order in which they are called. What one of them throws is logged, and the rest goes on.

    /// Once, first of all: says in Property() how the view is placed, stacked and closed.
    virtual void InitViewProperty() {}
    /// Once: finds the widgets and binds their clicks.
    virtual void OnBindViewElements() {}
    /// Once: an object for the view's 3D root, or none.
    virtual engine::SceneObject* Init3DBackGround() { return nullptr; }
    /// Once, after those.
    virtual void InitUIView() {}
    /// At every opening, before the view is shown.
    virtual void InitData(const ViewData&) {}
    /// At the first opening, and whenever the data asks for it.
    virtual void ResetView() {}
    virtual void OnShowView() {}
    /// The player uses it now: after it was shown, or when the view above it has closed.
    virtual void OnActive() {}
    /// Once, in its first frame.
    virtual void OnViewFirstStartFinish() {}
    /// Every frame while it is shown.
    virtual void OnUpdate() {}
    virtual void OnDeactive() {}
    virtual void OnHideView() {}
    virtual void ViewWillDestroy() {}

    /// What it was opened with. Zero when a script gave something else, which is logged.
    template <class T>
    T Read(const ViewData& data) const
    {
        T value{};
        if (!data.data.IsNothing() && !data.data.Get(value))
        {
            LogWrongData();
        }
        return value;
    }

    /// Registrations that end when the view hides.
    RemovalActions untilHidden;
    /// Registrations that end with the view's object.
    RemovalActions untilDestroyed;

    /// Puts an object under the view's 3D root, which is made at the first use.
    engine::SceneObject* AddTo3DRoot(engine::SceneObject* object);

    // Views have the hooks above instead.
    void OnFirstFrame() final;
    void OnFrame() final;
    void OnDestroyed() final;

private:
    friend class ViewManager;
    friend class ViewTable;

    /// What its maker calls once the whole template is awake.
    void Create();
    void DoShow();
    void DoHide();
    void DoActive();
    void DoDeactive();
    void DoRecoverEvent();
    void DoDestroy();
    /// Whether the view has handled the way back by itself.
    bool ExecuteReturnLogic();
    void CallHook(std::string_view name, const std::function<void()>& hook);
    void LogWrongData() const;

    ViewID m_SelfViewID = ViewID::Invaild;
    ViewID m_PreViewID = ViewID::Invaild;
    std::string m_templatePath;
    UIViewProperty m_ViewProperty;
    bool m_isLock = true;
    bool m_isShown = false;
    bool m_isFirstStart = true;
    bool m_isNew = true; // never opened
    bool m_hasMask = false;
    bool m_needsRecovery = false; // made again by the manager, and still empty
    int32_t m_minDepth = 1;
    int32_t m_maxDepth = 1;
    std::function<bool()> m_returnPreLogic;
    engine::Ref<engine::SceneObject> m_3DRoot;
};
