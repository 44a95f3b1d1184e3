/*
 * Opens, closes and reopens views, and works out which screen the player returns to. An opening
 * first makes the view ready (data, depth, way back, mask), then shows it and makes it current;
 * queued pop-ups stop between these halves until their turn comes. Views that count for the back
 * sequence push an entry pairing them with what lay behind, and closing takes entries off again,
 * loading destroyed views anew where needed. Views outside the sequence find their way by
 * m_PreViewID instead, so it has to be set before the sequence is touched. Hooks may open or close
 * views midway, so state is updated before they run and checked again afterwards.
 */
#include "ui/ViewManager.h"

#include "engine/base/Log.h"
#include "ui/UIAtlasUtil.h"
#include "ui/UIUtility.h"
#include "ui/ViewHooks.h"

#include <algorithm>
#include <utility>

namespace Log = engine::Log;
using engine::Ref;
using engine::SceneObject;

namespace
{

constexpr ViewID DefaultView = ViewID::UI_MainViewNew;

void Run(const ViewManager::Action& action)
{
    // Callers pass their default, empty Action straight through, and calling an empty
    // std::function would throw.
    if (action)
    {
        action();
    }
}

void TellScripts(std::string_view function, ViewID view)
{
    ViewHooks::Instance().callScript(function, view);
}

} // namespace

COMPONENT_TYPE(ViewManager) {}

void ViewManager::OnWake()
{
    m_views.roots.Create(*Owner());
}

// --- showing

View* ViewManager::ShowView(ViewID id, const ViewData& data, UIActiveEvent recover, const std::string& templatePath,
                            SceneObject* root)
{
    View* view = OnReadyToShow(id, data, std::move(recover), templatePath, root);
    if (view)
    {
        OnViewShowing(*view);
    }
    return view;
}

View* ViewManager::OnReadyToShow(ViewID id, const ViewData& data, UIActiveEvent recover,
                                 const std::string& templatePath, SceneObject* root)
{
    View* view = m_views.GetOrLoad(id, templatePath, root);
    if (!view)
    {
        return nullptr;
    }
    // The order matters from here on. This sets m_PreViewID, which the back sequence falls back
    // on, and PlaceOnTop has to come before RefreshBackSequenceData, because the entry made there
    // stores the view's m_minDepth.
    PreHandlingViewStatus(*view);
    view->CallHook("InitData", [&] { view->InitData(data); });
    // For views driven by scripts the given function is dropped, and the property keeps what it
    // has.
    if (&view->Type() != ViewHooks::Instance().scriptView)
    {
        view->Property().recoverViewEvent = std::move(recover);
    }
    // The exchange stands on the left so that it runs in any case: the mark is cleared at the
    // first opening even when the data forces a reset anyway.
    if (std::exchange(view->m_isNew, false) || data.forceResetView)
    {
        view->CallHook("ResetView", [&] { view->ResetView(); });
    }
    m_views.PlaceOnTop(*view);
    RefreshBackSequenceData(*view);
    AddColliderBgForView(*view);
    return view;
}

/// Closes the views that it can't stand beside, and notes where closing it leads.
void ViewManager::PreHandlingViewStatus(View& view)
{
    if (view.Property().IsStandaloneView() || view.Property().isStartView)
    {
        return;
    }
    // Loops over a copy, so the list may change while views are being hidden.
    for (const ViewID id : std::vector(view.Property().mutexViewList))
    {
        View* other = GetView(id);
        if (!other || other == &view || !m_views.Hide(other))
        {
            continue;
        }
        RemoveFromBackSequence(*other, true);
        // The new screen takes the place of the one it pushed out. If B was opened from A and C
        // excludes B, C leads back to A. When B came from C itself, this would make C lead to
        // itself, so the loop goes on instead.
        if (view.Property().viewType == UIViewType::Normal && other->m_PreViewID != view.ID())
        {
            view.m_PreViewID = other->m_PreViewID;
            return;
        }
    }
    const View* current = GetCurrentShownView();
    if (!current)
    {
        view.m_PreViewID = ViewID::Invaild;
    }
    else
    {
        const bool isScreen = current->Property().viewType == UIViewType::Normal;
        // A pop-up is no place to return to, so its own origin is used: with pop-up P opened over
        // screen A, a view opened from P leads back to A.
        const ViewID before = isScreen ? current->ID() : current->m_PreViewID;
        // If A is opened again from P, the result would be A itself, so A keeps the origin it had.
        view.m_PreViewID = before == view.ID() ? view.m_PreViewID : before; // it may lie below a pop-up
    }
}

void ViewManager::RefreshBackSequenceData(View& view)
{
    if (view.Property().RefreshBackSeqData())
    {
        AddToBackSequence(view);
    }
    else if (view.Property().NeedToHideOthersView())
    {
        HideAllShownView();
    }
    // Comes after the hiding and recording above. A start view also wipes an entry just added,
    // while other views get the background they need shown again after the others were hidden.
    if (view.Property().isStartView)
    {
        BeginAnew(view);
    }
    else
    {
        RecoverBackView(view);
    }
}

void ViewManager::AddToBackSequence(View& view)
{
    const bool hidesOthers = view.Property().showMode == UIViewShowMode::HideOther;
    View* behind = nullptr;
    for (const Ref<View>& shown : m_views.Shown())
    {
        // The highest of the shown views that may be returned to wins: of two at depths 2 and 40,
        // the one at 40. It is picked in the same pass that may hide it.
        if (shown->Property().CanAddedToBackSeqShowTargets() && (!behind || shown->m_minDepth > behind->m_minDepth))
        {
            behind = shown.Get();
        }
        if (hidesOthers && shown->Property().viewType != UIViewType::Fixed)
        {
            m_views.Hide(shown.Get());
        }
    }
    // With no such view on the screen, the last target of the sequence lies behind, or m_PreViewID
    // when the sequence is empty. It has to be loaded and allowed as a target, otherwise no entry
    // is made.
    if (!behind)
    {
        const ViewID last = m_BackSequence.empty() ? view.m_PreViewID : m_BackSequence.back().target.viewId;
        behind = GetView(last);
        behind = behind && behind->Property().CanAddedToBackSeqShowTargets() ? behind : nullptr;
        if (behind && last != view.m_PreViewID)
        {
            m_views.Hide(GetView(view.m_PreViewID));
        }
    }
    // A shown view that is given other data can find itself here. It gets no second entry, which
    // would lead back to itself.
    if (behind && behind != &view)
    {
        // Id, depth and recover function are copied rather than the view kept, so GetOrLoadAgain
        // can rebuild it at its old place after it was destroyed.
        const auto remember = [](const View& each) {
            return RecoverViewData{each.ID(), each.m_minDepth, each.Property().recoverViewEvent};
        };
        m_BackSequence.push_back({remember(view), remember(*behind)});
    }
}

/// A start view leaves nothing of what was before.
void ViewManager::BeginAnew(View& view)
{
    m_BackSequence.clear();
    HideAllShownView();
    m_SequencePopViewList.clear();
    // OnViewShowing then finds no former view to deactivate.
    m_CurShownView = nullptr;
    view.m_PreViewID = ViewID::Invaild;
}

void ViewManager::OnViewShowing(View& view)
{
    // The Ref turns empty if the view is destroyed by what runs during Show, so it is tested
    // before the view is touched again.
    const Ref<View> ref = &view;
    const bool isStandalone = view.Property().IsStandaloneView();
    if (!isStandalone)
    {
        if (m_CurShownView && m_CurShownView != &view)
        {
            m_CurShownView->DoDeactive();
        }
        // Set before Show: if a hook in there opens another view, the nested call makes that one
        // current, and the check below then keeps this one from becoming active over it.
        // Standalone views skip this and leave the current view alone, but are activated too.
        m_CurShownView = &view;
    }
    m_views.Show(view);
    // Its hook may have closed it or opened another one.
    if (ref && IsOnShowing(view.ID()) && (isStandalone || m_CurShownView == &view))
    {
        view.DoActive();
    }
}

void ViewManager::AddColliderBgForView(View& view)
{
    const UIViewColliderMode mode = view.Property().colliderMode;
    const bool wanted = mode != UIViewColliderMode::None;
    // Acts on a change only. A view that is opened again neither gets a second mask nor loses one
    // it hasn't got.
    if (wanted == std::exchange(view.m_hasMask, wanted))
    {
        return;
    }
    if (!wanted)
    {
        UIUtility::RemoveColloderBgInTarget(view);
        return;
    }
    UIUtility::AddColliderBgToTarget(view, mode == UIViewColliderMode::WithBg ? MaskName : "",
                                     UIAtlasUtil::Create(UIAtlasUtil::Core),
                                     [this, ref = Ref<View>(&view)](SceneObject&)
                                     {
                                         // The mask's click holds the view by Ref, since it may
                                         // come when the view no longer exists.
                                         if (ref)
                                         {
                                             WhenMaskClicked(*ref);
                                         }
                                     });
}

void ViewManager::WhenMaskClicked(View& view)
{
    const UIViewProperty& property = view.Property();
    if (property.colliderEvent)
    {
        // Runs a copy, because the event may destroy the view whose property holds the original.
        // An event that is set replaces the usual closing altogether.
        Run(Action(*property.colliderEvent));
        return;
    }
    if (property.viewType == UIViewType::Fixed || view.ExecuteReturnLogic())
    {
        return;
    }
    CloseView(view);
    TellScripts("UIManager.DoClose", view.ID());
}

// --- hiding

void ViewManager::HideAllShownView()
{
    // There is no exception for fixed views here, unlike in AddToBackSequence.
    for (const Ref<View>& view : m_views.Shown())
    {
        m_views.Hide(view.Get());
    }
}

bool ViewManager::CloseViewOnly(ViewID id, const Action& onClosed)
{
    // The back sequence and the current view are not touched here, and the action is skipped when
    // nothing was hidden.
    const bool isHidden = m_views.Hide(GetView(id));
    if (isHidden)
    {
        Run(onClosed);
    }
    return isHidden;
}

bool ViewManager::CloseView(ViewID id, const Action& onClosed)
{
    // The check comes first so that GetView is dereferenced for shown views only. For a hidden one
    // the action doesn't run.
    return IsOnShowing(id) && CloseView(*GetView(id), onClosed);
}

bool ViewManager::CloseView(View& view, const Action& onClosed)
{
    // Copied, since a disposable view is destroyed below while the id is still needed for the
    // queue.
    const ViewID id = view.ID();
    const UIViewProperty& property = view.Property();
    const bool isHandled = view.ExecuteReturnLogic();
    // Only a view that counts for the back sequence can stop here, and then onClosed doesn't run.
    if (isHandled && property.RefreshBackSeqData())
    {
        return true;
    }
    bool hasReturned = false;
    // One that stands in the sequence may have been opened again beside it.
    const bool isLast = !m_BackSequence.empty() && m_BackSequence.back().target.viewId == id;
    if (property.isDisposable)
    {
        hasReturned = CloseDisposable(view);
    }
    else if (!property.RefreshBackSeqData() && !isLast)
    {
        CloseBesideBackSequence(view);
    }
    else if (m_BackSequence.empty())
    {
        m_views.Hide(&view);
        ShowDefaultView();
    }
    else
    {
        hasReturned = ExecuteReturnView(id);
    }
    Run(onClosed);
    // Moves the pop-up queue on. The view may be on show again by now, through the way back or
    // through onClosed, and then the next one has to wait.
    if (id == m_CurSeqPopupViewId && !IsOnShowing(id))
    {
        m_CurSeqPopupViewId = ViewID::Invaild;
        CheckSequenceViewToShow();
    }
    return hasReturned;
}

void ViewManager::CloseBesideBackSequence(View& view)
{
    // Once hidden, it closes late: the player has gone elsewhere, and stays there.
    if (!m_views.Hide(&view) || view.Property().IsStandaloneView())
    {
        return;
    }
    View* before = GetView(view.m_PreViewID);
    // Three ways on: a loaded but hidden origin comes back; otherwise the top view still shown
    // becomes current again, as screen A does when a pop-up over it closes; and with nothing left
    // on the screen and no origin loaded, the back sequence decides. DoNothing rules out the first
    // and the last.
    if (before && !IsOnShowing(before->ID()) && view.Property().showMode != UIViewShowMode::DoNothing)
    {
        ComeBackTo(*before);
    }
    else if (View* top = m_views.Top())
    {
        OnViewShowing(*top);
    }
    else if (!before && view.Property().viewType != UIViewType::PopUp &&
             view.Property().showMode != UIViewShowMode::DoNothing)
    {
        ShowLastOfBackSequence();
    }
}

bool ViewManager::CloseDisposable(View& view)
{
    // Worked out before anything is hidden, as it asks whether the view is still on show.
    const bool hasBefore = IsOnShowing(view.ID()) && view.m_PreViewID != ViewID::Invaild && !IsGone(view.m_PreViewID);
    // The origin is known but no longer loaded, so it is opened from scratch with empty data.
    // CloseBesideBackSequence could bring back a loaded one only.
    if (hasBefore && !GetView(view.m_PreViewID))
    {
        m_views.Hide(&view);
        ShowView(view.m_PreViewID);
    }
    else
    {
        CloseBesideBackSequence(view);
    }
    Destroy(view);
    return hasBefore;
}

void ViewManager::Destroy(View& view)
{
    if (view.Property().isDisposable)
    {
        // IsGone reads this set, which keeps the way back from reviving the view.
        m_disposableViews.insert(view.ID());
    }
    m_CurShownView = m_CurShownView == &view ? nullptr : m_CurShownView;
    m_views.Destroy(view);
}

void ViewManager::DestroyView(ViewID id, const Action& onDestroyed)
{
    if (View* view = GetView(id))
    {
        // Takes out the view's entry only if it is the last one. Older entries stay, and
        // GetOrLoadAgain loads the view anew when they are reached. The action below runs even if
        // no view was loaded.
        RemoveFromBackSequence(*view, false);
        Destroy(*view);
    }
    Run(onDestroyed);
}

void ViewManager::ClearAllView(bool includeFixed)
{
    for (const auto& [id, view] : m_views.All())
    {
        if (!view)
        {
            Log::Error("ClearAllView, wanted to destroy view : {}, but it is already destroyed! it's somewhere break "
                       "the rule!",
                       EnumName(id));
            m_views.DropDead(id);
        }
        else if (includeFixed || view->Property().viewType != UIViewType::Fixed)
        {
            // Hidden first, a step that DestroyView leaves out.
            m_views.Hide(view.Get());
            Destroy(*view);
        }
    }
    m_BackSequence.clear();
    m_SequencePopViewList.clear();
}

void ViewManager::ClearUnusedViews()
{
    for (const auto& [id, view] : m_views.All())
    {
        if (!view)
        {
            Log::Error("ClearUnusedViews, wanted to destroy view : {}, but it is already destroyed! it's somewhere "
                       "break the rule!",
                       EnumName(id));
            m_views.DropDead(id);
        }
        else if (!IsOnShowing(id))
        {
            // Hidden pop-ups still waiting in the queue are destroyed too; their Refs turn empty
            // and CheckSequenceViewToShow drops them. The back sequence stays and reloads what it
            // needs.
            Destroy(*view);
        }
    }
}

bool ViewManager::RefreshViewDepth(ViewID id, const SceneObject& child)
{
    View* view = GetView(id);
    if (view)
    {
        ViewTable::LayAbove(*view, child);
    }
    return view != nullptr;
}

void ViewManager::CheckInvaildViewAndRemoveIt(View& view)
{
    // Both places that could still lead to the view are cleared before the table forgets it. As
    // Destroy isn't called, a disposable view isn't noted as gone.
    RemoveFromBackSequence(view, false);
    m_CurShownView = m_CurShownView == &view ? nullptr : m_CurShownView;
    m_views.Forget(view);
}

// --- the way back

bool ViewManager::IsNormalView(ViewID id) const
{
    const View* view = GetView(id);
    return view && view->Property().viewType == UIViewType::Normal;
}

void ViewManager::ShowDefaultView()
{
    ShowView(DefaultView);
    TellScripts("UIManager.DoShow", DefaultView);
}

bool ViewManager::ReturnView(ViewID id)
{
    View* view = GetView(id);
    if (!view)
    {
        // A view that isn't loaded can still have an entry, so the sequence is asked by id.
        return ExecuteReturnView(id);
    }
    if (view->ExecuteReturnLogic())
    {
        return true;
    }
    if (view->Property().isDisposable)
    {
        return CloseDisposable(*view);
    }
    // A view outside the sequence isn't closed here: the answer is false and it stays.
    return view->Property().RefreshBackSeqData() && ExecuteReturnView(id);
}

bool ViewManager::ExecuteReturnView(ViewID id)
{
    if (m_BackSequence.empty())
    {
        Log::Warning("ExecuteReturnView can not return CurrentShownView[{}] has no PreView!",
                     EnumName(GetCurrentShownViewId()));
        return false;
    }
    if (m_BackSequence.back().target.viewId == id)
    {
        // Taken off before hiding, so the checks below already see the shortened sequence.
        const BackViewSequenceData entry = TakeLastOfBackSequence();
        m_views.Hide(GetView(id));
        const ViewID behind = entry.backShowTarget.viewId;
        // What lay behind it needn't be a screen of the back sequence.
        const bool leadsBehind =
            m_BackSequence.empty() || (GetView(behind) && behind != m_BackSequence.back().target.viewId);
        if (!leadsBehind || !ShowPreTargetView(entry.backShowTarget))
        {
            ShowLastOfBackSequence();
        }
        return true;
    }
    // Others were opened since: they close too.
    m_views.Hide(GetCurrentShownView());
    // Unwinds until the view is found, then shows what lay behind it. With B over A, C over B and
    // D over C, returning from B hides D, C and B and shows A. If the id has no entry, everything
    // is unwound, the oldest background is shown and the answer is false. If a background can't be
    // shown, the loop goes on to the oldest entry.
    while (!m_BackSequence.empty())
    {
        const BackViewSequenceData entry = TakeLastOfBackSequence();
        m_views.Hide(GetView(entry.target.viewId));
        const bool isFound = entry.target.viewId == id;
        if ((isFound || m_BackSequence.empty()) && ShowPreTargetView(entry.backShowTarget))
        {
            return isFound;
        }
    }
    return false;
}

ViewManager::BackViewSequenceData ViewManager::TakeLastOfBackSequence()
{
    BackViewSequenceData entry = std::move(m_BackSequence.back());
    m_BackSequence.pop_back();
    return entry;
}

void ViewManager::ShowLastOfBackSequence()
{
    if (m_BackSequence.empty())
    {
        ShowDefaultView();
        return;
    }
    // A copy, because showing the view runs hooks that may change the sequence, and the id is
    // needed afterwards.
    const RecoverViewData target = m_BackSequence.back().target;
    if (View* view = GetOrLoadAgain(target))
    {
        ComeBackTo(*view);
    }
    TellScripts("UIManager.DoShow", target.viewId);
}

void ViewManager::ComeBackTo(View& view)
{
    // The background is shown first and the view then placed on top, so that it ends up above it.
    // Views without a background keep their depth.
    RecoverBackView(view);
    if (view.Property().NeedToShowBackView())
    {
        m_views.PlaceOnTop(view);
    }
    OnViewShowing(view);
}

bool ViewManager::IsGone(ViewID id) const
{
    // A disposable view that has been opened anew is loaded, so it doesn't count as gone.
    return m_disposableViews.contains(id) && !GetView(id);
}

bool ViewManager::ShowPreTargetView(const RecoverViewData& data)
{
    if (data.viewId == ViewID::Invaild || IsGone(data.viewId))
    {
        return false;
    }
    View* view = GetOrLoadAgain(data);
    // Without a view there are two cases: a known class means that loading failed, while no class
    // means that only the scripts can show it, which they are told below and which counts as
    // success.
    if (!view && m_views.ClassOf(data.viewId))
    {
        Log::Error("[ViewManager] showPreTargetView error, baseView is null, view id : {}", EnumName(data.viewId));
        return false;
    }
    // Remembered now, since OnViewShowing changes the answer before the scripts are told.
    const bool isHidden = !IsOnShowing(data.viewId);
    if (view && isHidden)
    {
        m_views.Add(*view);
        RecoverBackView(*view);
        m_views.PlaceOnTop(*view);
    }
    if (view)
    {
        OnViewShowing(*view);
    }
    if (isHidden)
    {
        TellScripts("UIManager.DoShow", data.viewId);
    }
    return true;
}

View* ViewManager::GetOrLoadAgain(const RecoverViewData& data)
{
    View* view = GetView(data.viewId);
    if (view || !m_views.ClassOf(data.viewId))
    {
        return view;
    }
    view = LoadView(data.viewId);
    if (view)
    {
        // Stands in for what OnReadyToShow would have done. The view gets its recover function
        // back and is marked as still empty, and clearing m_isNew keeps the next opening from
        // treating it as the first.
        view->Property().recoverViewEvent = data.recoverEvent;
        view->m_needsRecovery = true;
        view->m_isNew = false;
        AddColliderBgForView(*view);
        // Depth 0 means that none was recorded, as when RecoverBackView goes by m_PreViewID; the
        // view then goes on top.
        data.viewMinDepth > 0 ? m_views.Place(*view, data.viewMinDepth) : m_views.PlaceOnTop(*view);
    }
    return view;
}

void ViewManager::RecoverBackView(View& view)
{
    if (!view.Property().NeedToShowBackView())
    {
        return;
    }
    // Without an entry to look up, m_PreViewID is all there is, with no depth and no recover
    // function.
    if (view.Property().isDisposable || m_BackSequence.empty())
    {
        ShowViewForBack({view.m_PreViewID, 0, {}});
        return;
    }
    // Searched from the end, so the newest entry counts if the view stands in the sequence more
    // than once.
    const auto entry = std::find_if(m_BackSequence.rbegin(), m_BackSequence.rend(),
                                    [&](const BackViewSequenceData& each) { return each.target.viewId == view.ID(); });
    if (entry != m_BackSequence.rend())
    {
        // Passed as a copy, since the entry could go away while views are being shown.
        ShowViewForBack(RecoverViewData(entry->backShowTarget));
    }
}

void ViewManager::ShowViewForBack(const RecoverViewData& data)
{
    // Also ends the recursion with RecoverBackView: each view is shown before its own background
    // is sought, so a ring of views stops at the first one already on the screen.
    if (data.viewId == ViewID::Invaild || IsOnShowing(data.viewId) || IsGone(data.viewId))
    {
        return;
    }
    if (View* view = GetOrLoadAgain(data))
    {
        // Shown through the table and not through OnViewShowing, so the current view stays the
        // same.
        m_views.Show(*view);
        RecoverBackView(*view);
    }
    else if (m_views.ClassOf(data.viewId))
    {
        Log::Error("[ViewManager] ShowViewForBack error, baseView is null, view id : {}", EnumName(data.viewId));
        return;
    }
    TellScripts("UIManager.DoShow", data.viewId);
}

void ViewManager::RemoveFromBackSequence(const View& view, bool cleanUp)
{
    const View* last = m_BackSequence.empty() ? nullptr : GetView(m_BackSequence.back().target.viewId);
    if (last == &view)
    {
        m_BackSequence.pop_back();
    }
    else if (last && cleanUp && view.Property().viewType == UIViewType::Normal)
    {
        while (!m_BackSequence.empty())
        {
            m_views.Hide(GetView(TakeLastOfBackSequence().target.viewId));
        }
    }
}

void ViewManager::ShowViewsForStack()
{
    // With an empty sequence the screen is left as it is, rather than cleared for the default
    // view.
    if (!m_BackSequence.empty())
    {
        HideAllShownView();
        ShowLastOfBackSequence();
    }
}

// --- queued pop-ups

View* ViewManager::CreateViewToPopupList(ViewID id, const ViewData& data, UIActiveEvent recover, SceneObject* root)
{
    if (View* queued = FindQueued(id))
    {
        return queued;
    }
    const View* loaded = m_views.GetOrLoad(id, {}, root);
    // The type is known only after loading, so a view that is no pop-up is refused here but stays
    // loaded.
    if (!loaded || loaded->Property().viewType != UIViewType::PopUp)
    {
        return nullptr;
    }
    // Runs everything but the showing, so views that exclude this one are hidden at queueing
    // already. The view is loaded by now and needs neither path nor root.
    View* view = OnReadyToShow(id, data, std::move(recover), {}, nullptr);
    m_SequencePopViewList.push_back(view);
    return view;
}

View* ViewManager::FindQueued(ViewID id) const
{
    const auto found =
        std::ranges::find_if(m_SequencePopViewList, [id](const Ref<View>& view) { return view && view->ID() == id; });
    return found == m_SequencePopViewList.end() ? nullptr : found->Get();
}

void ViewManager::ExecutePopupEvent(UISeqPopupExecuteEvent event)
{
    if (event == UISeqPopupExecuteEvent::ToShow)
    {
        CheckSequenceViewToShow();
    }
    else if (event == UISeqPopupExecuteEvent::Clean)
    {
        m_SequencePopViewList.clear();
    }
}

/// The next one, unless one of them is on show.
void ViewManager::CheckSequenceViewToShow()
{
    // Has to come first, as the search below dereferences every entry.
    std::erase_if(m_SequencePopViewList, [](const Ref<View>& view) { return !view; });
    // While the current one is on show nothing happens; CloseView asks again once it has closed.
    if (m_SequencePopViewList.empty() || IsOnShowing(m_CurSeqPopupViewId))
    {
        return;
    }
    // Of equal priorities the first in the queue wins: with 1, 3, 3 it is the earlier 3.
    const auto next = std::ranges::max_element(m_SequencePopViewList, {},
                                               [](const Ref<View>& view) { return view->Property().levelPriority; });
    // Taken before the erase, which invalidates the iterator; the view itself lives on in the
    // table.
    View& view = **next;
    m_SequencePopViewList.erase(next);
    m_CurSeqPopupViewId = view.ID();
    PreHandlingViewStatus(view); // the player may have gone elsewhere since it was queued
    m_views.PlaceOnTop(view);
    OnViewShowing(view);
}
