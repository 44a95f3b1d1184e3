/*
 * Takes a view through its life: Create, then rounds of DoShow and DoHide, of DoActive and
 * DoDeactive, and at last DoDestroy. The steps in between flip a flag first, so a repeated call
 * does nothing, then fire a static stream and call the subclass's hook. Cleanup collected in
 * untilHidden runs at each hiding, that in untilDestroyed at the end. Objects in 3D hang below a
 * separate root that is shown and hidden with the view.
 */
#include "ui/View.h"

#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "engine/ui/Layout.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "ui/ViewHooks.h"

#include <fmt/format.h>
#include <utility>

COMPONENT_TYPE(View) {}

namespace
{

FRP::EventStream<ViewID>* const Streams[] = {&View::OnShowEventStream, &View::OnActiveEventStream,
                                             &View::OnDeActiveEventStream, &View::OnHideEventStream};
constexpr int32_t DeepestFiring = 3; // a view that shows may show another

} // namespace

void View::InitFRP()
{
    for (FRP::EventStream<ViewID>* stream : Streams)
    {
        // An existing stream is kept, and its subscribers with it, when this runs again.
        if (!*stream)
        {
            *stream = FRP::EventStream<ViewID>(DeepestFiring);
        }
    }
}

void View::ClearFRP()
{
    for (FRP::EventStream<ViewID>* stream : Streams)
    {
        FRP::CloseOnceNull(*stream);
    }
}

bool View::IsOnShowing() const
{
    return UIManager::Instance().IsOnShowing(m_SelfViewID);
}

bool View::CloseAndBackToPreView(const std::function<void()>& onClosed)
{
    return UIManager::Instance().CloseView(*this, onClosed);
}

engine::SceneObject* View::AddTo3DRoot(engine::SceneObject* object)
{
    if (!object)
    {
        return nullptr;
    }
    // Made on first use, so a view that adds nothing in 3D has no such root.
    if (!m_3DRoot)
    {
        m_3DRoot = engine::SceneObject::Create(EnumName(m_SelfViewID));
        // Follows the present state: what is added while the view is hidden stays unseen until
        // DoShow.
        m_3DRoot->SetActive(m_isShown);
        UIUtility::AddChildToTarget(UIManager::Instance().Roots().UI3DLayerRoot(), m_3DRoot.Get());
    }
    object->SetParent(m_3DRoot.Get(), engine::Attach::Reset); // it keeps the layers that its own cameras draw
    return object;
}

void View::Create()
{
    // Properties come first and InitUIView last, when elements and background are in place. Each
    // hook is guarded on its own, so the next one runs even if one throws.
    CallHook("InitViewProperty", [this] { InitViewProperty(); });
    CallHook("OnBindViewElements", [this] { OnBindViewElements(); });
    CallHook("Init3DBackGround", [this] { AddTo3DRoot(Init3DBackGround()); });
    CallHook("InitUIView", [this] { InitUIView(); });
}

void View::DoShow()
{
    if (std::exchange(m_isShown, true))
    {
        return;
    }
    Owner()->SetActive(true);
    if (m_3DRoot)
    {
        m_3DRoot->SetActive(true);
    }
    ViewHooks::Instance().callScript("UIManager.OnShowView", m_SelfViewID);
    OnShowEventStream.Fire(m_SelfViewID);
    if (!m_isShown)
    {
        return; // whoever heard of it has closed it
    }
    CallHook("OnShowView", [this] { OnShowView(); });
    // Cleared before the event runs, so one request for recovery is answered once.
    if (std::exchange(m_needsRecovery, false))
    {
        DoRecoverEvent();
    }
    // Holds until OnFirstFrame, so a view hidden and shown again before that is marked once more.
    if (m_isFirstStart)
    {
        // They lay out by themselves in their first frame, which may come after the first picture of the view.
        for (engine::LayoutContainer* container : Owner()->GetAllInSubtree<engine::LayoutContainer>())
        {
            container->MarkForLayout();
        }
    }
}

void View::DoHide()
{
    if (!std::exchange(m_isShown, false))
    {
        return;
    }
    Owner()->SetActive(false);
    if (m_3DRoot)
    {
        m_3DRoot->SetActive(false);
    }
    OnHideEventStream.Fire(m_SelfViewID);
    // Called before untilHidden runs, so the subclass can still use what is released there.
    CallHook("OnHideView", [this] { OnHideView(); });
    untilHidden.Run();
}

void View::DoActive()
{
    if (std::exchange(m_isLock, false))
    {
        OnActiveEventStream.Fire(m_SelfViewID);
        CallHook("OnActive", [this] { OnActive(); });
    }
}

void View::DoDeactive()
{
    if (!std::exchange(m_isLock, true))
    {
        OnDeActiveEventStream.Fire(m_SelfViewID);
        CallHook("OnDeactive", [this] { OnDeactive(); });
    }
}

void View::DoRecoverEvent()
{
    SCRIPT_REPLACED("View", "DoRecoverEvent", m_SelfViewID);
    // A copy keeps the function alive while it runs, even if it changes the view's properties.
    if (const UIActiveEvent recover = m_ViewProperty.recoverViewEvent)
    {
        CallHook("recoverViewEvent", [&] { recover(*this); });
    }
}

void View::DoDestroy()
{
    // Comes first, while the view's objects and its collected cleanup are still untouched.
    CallHook("ViewWillDestroy", [this] { ViewWillDestroy(); });
    untilHidden.Run();
    untilDestroyed.Run();
    UIPoolManager::Instance().Clean(m_SelfViewID);
    Owner()->Destroy();
    if (m_3DRoot)
    {
        std::exchange(m_3DRoot, nullptr)->Destroy();
    }
}

bool View::ExecuteReturnLogic()
{
    // Taken out before it is called, so it runs once even if it closes the view and leads back
    // here. If it throws, isHandled stays false.
    const std::function<bool()> logic = std::exchange(m_returnPreLogic, nullptr);
    bool isHandled = false;
    if (logic)
    {
        CallHook("its return logic", [&] { isHandled = logic(); });
    }
    return isHandled;
}

void View::OnFirstFrame()
{
    ViewHooks::Instance().callScript("UIManager.CShapeShowView", m_SelfViewID);
    CallHook("OnViewFirstStartFinish", [this] { OnViewFirstStartFinish(); });
    // Reset only after the hook, which therefore still sees a first start.
    m_isFirstStart = false;
}

void View::OnFrame()
{
    OnUpdate();
}

void View::OnDestroyed()
{
    // Covers an object that is destroyed without going through DoDestroy.
    untilHidden.Run();
    untilDestroyed.Run();
}

void View::CallHook(std::string_view name, const std::function<void()>& hook)
{
    try
    {
        // Whatever a subclass throws ends here and is logged with the hook's name and the
        // template's path, so the caller goes on with its remaining steps.
        hook();
    }
    catch (...)
    {
        engine::Log::CurrentException(fmt::format("{} of {}", name, m_templatePath));
    }
}

void View::LogWrongData() const
{
    engine::Log::Error("{} can't be opened with such data", Type().name);
}
