#include "ui/ViewManager.h"

#include "core/AppFacade.h"
#include "core/AssetManager.h"
#include "engine/base/Log.h"
#include "engine/ui/Panel.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/TemplateMap.h"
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
    m_roots.Create(*Owner());
}

// --- what there is

View* ViewManager::GetView(ViewID id) const
{
    const auto found = m_AllViews.find(id);
    return found == m_AllViews.end() ? nullptr : found->second.Get();
}

ViewManager::Views::const_iterator ViewManager::FindShown(ViewID id) const
{
    return std::ranges::find_if(m_ShownViews, [id](const Ref<View>& view) { return view && view->ID() == id; });
}

bool ViewManager::IsNormalView(ViewID id) const
{
    const View* view = GetView(id);
    return view && view->Property().viewType == UIViewType::Normal;
}

View* ViewManager::TopOnShow() const
{
    View* top = nullptr;
    for (const Ref<View>& view : m_ShownViews)
    {
        if (view && !view->Property().IsStandaloneView() && (!top || view->MinDepth() > top->MinDepth()))
        {
            top = view.Get();
        }
    }
    return top;
}

// --- loading

View* ViewManager::LoadView(ViewID id)
{
    View* view = GetView(id);
    return view || !m_roots ? view : Load(id, {}, nullptr);
}

View* ViewManager::Load(ViewID id, const std::string& templatePath, SceneObject* root)
{
    const ViewDeployData deployed = TemplateMapHelper::Instance().GetPathByViewID(id);
    if (!deployed.isEnable)
    {
        GameFramework::AppFacade::Instance().SendMessageCommandAtNextFrame(
            "ShowFloatTips", ChineseCfgHelper::instance().GetString("FunctionCloseTips"));
        return nullptr;
    }
    Ref<View> view = root ? root->Get<View>() : nullptr;
    if (!view)
    {
        view = CopyTemplate(id, templatePath.empty() ? deployed.templatePath : templatePath, deployed.luaPath);
    }
    if (!view)
    {
        return nullptr;
    }
    view->m_SelfViewID = id;
    view->Create();
    UIUtility::AddChildToTarget(m_roots.Of(view->Property().viewType), view->Owner());
    m_AllViews[id] = view;
    return view.Get();
}

/// Awake, but switched off.
Ref<View> ViewManager::CopyTemplate(ViewID id, const std::string& templatePath, const std::string& luaPath)
{
    if (templatePath.empty())
    {
        Log::Error("UIManager::OnLoadViewPrefab load prefab error, path is [{}], viewid : {}", templatePath,
                   EnumName(id));
        return nullptr;
    }
    SceneObject* original = AssetManager::LoadRes<SceneObject>(templatePath, true);
    if (!original)
    {
        Log::Error("[UIManager] OnLoadViewPrefab load prefab fail, view id : {}, prefabPath : {}", EnumName(id),
                   templatePath);
        return nullptr;
    }
    SceneObject* object = SceneObject::CopyDormant(*original);
    object->SetActive(false);
    object->SetName(original->Name());
    object->GetOrAdd<engine::Panel>();

    View* view = object->Get<View>();
    const engine::ComponentType* type = view ? &view->Type() : ClassOf(id);
    if (!luaPath.empty())
    {
        ViewHooks::Instance().runScriptFile(luaPath);
        object->SetName(luaPath.substr(luaPath.rfind('/') + 1)); // the script finds itself by it
        type = ViewHooks::Instance().scriptView;
    }
    if (view && &view->Type() != type)
    {
        view->RemoveAtOnce();
        view = nullptr;
    }
    if (!view)
    {
        view = type ? static_cast<View*>(object->Add(*type)) : nullptr;
    }
    if (!view)
    {
        Log::Error("UIManager::OnLoadViewPrefab get View error, Can not found the View in the prefab! prefab path : {}",
                   templatePath);
        object->Destroy();
        return nullptr;
    }
    view->m_SelfViewID = id;
    view->m_templatePath = templatePath;
    object->Wake();
    return view;
}

const engine::ComponentType* ViewManager::ClassOf(ViewID id) const
{
    const auto shown = m_AllViewIdTypes.find(id);
    if (shown != m_AllViewIdTypes.end())
    {
        return shown->second;
    }
    const auto& known = ViewHooks::Instance().viewClasses;
    const auto found = known.find(id);
    return found == known.end() ? nullptr : found->second;
}

View* ViewManager::GetOrLoadAgain(const RecoverViewData& data)
{
    View* view = GetView(data.viewId);
    if (view || !ClassOf(data.viewId))
    {
        return view;
    }
    view = Load(data.viewId, {}, nullptr);
    if (view)
    {
        view->Property().recoverViewEvent = data.recoverEvent;
        view->m_needsRecovery = true;
        view->m_isNew = false;
        AddColliderBgForView(*view);
        data.viewMinDepth > 0 ? SetMinDepth(*view, data.viewMinDepth) : AdjustBaseViewDepth(*view);
    }
    return view;
}

void ViewManager::AddColliderBgForView(View& view)
{
    const UIViewColliderMode mode = view.Property().colliderMode;
    const bool wanted = mode != UIViewColliderMode::None;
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

// --- depths

int32_t ViewManager::GetMaxTargetDepth(UIViewType type) const
{
    int32_t highest = -1;
    for (const Ref<View>& view : m_ShownViews)
    {
        if (view && view->Property().viewType == type)
        {
            highest = std::max(highest, view->m_maxDepth);
        }
    }
    return highest;
}

/// Above the others of its type. One that is shown already climbs above itself.
void ViewManager::AdjustBaseViewDepth(View& view)
{
    const UIViewType type = view.Property().viewType;
    const int32_t next = GetMaxTargetDepth(type) + 1;
    switch (type)
    {
    case UIViewType::Normal:
        return SetMinDepth(view, std::clamp(next, NORMAL_VIEW_DEPTH, FIXED_VIEW_DEPTH));
    case UIViewType::Fixed:
        return SetMinDepth(view, std::clamp(next, FIXED_VIEW_DEPTH, POPUP_VIEW_DEPTH));
    case UIViewType::PopUp:
        return SetMinDepth(view, std::max(next, POPUP_VIEW_DEPTH));
    }
}

void ViewManager::SetMinDepth(View& view, int32_t depth)
{
    depth = view.Property().isStartView ? NORMAL_VIEW_DEPTH : depth;
    if (view.m_minDepth != depth)
    {
        view.m_minDepth = depth;
        view.m_maxDepth = UIUtility::SetupTargetMinPanel(*view.Owner(), depth, view.Property().viewType);
    }
}

void ViewManager::AdjustPopupViewDepth(View& view)
{
    Views others;
    std::ranges::copy_if(m_ShownViews, std::back_inserter(others),
                         [&](const Ref<View>& other)
                         { return other && other != &view && other->Property().viewType == UIViewType::PopUp; });
    const auto [bottom, top] =
        std::ranges::minmax_element(others, {}, [](const Ref<View>& v) { return v->m_minDepth; });
    if (top == others.end() || view.Property().levelPriority >= (*top)->Property().levelPriority)
    {
        SetMinDepth(view, std::max(top == others.end() ? 0 : (*top)->m_maxDepth + 1, POPUP_VIEW_DEPTH));
        return;
    }
    view.m_maxDepth = std::max((*bottom)->m_minDepth - 1, POPUP_VIEW_MIN_DEPTH);
    view.m_minDepth = UIUtility::SetdownTargetMinPanel(*view.Owner(), view.m_maxDepth, UIViewType::PopUp);
}

bool ViewManager::RefreshViewDepth(ViewID id, const SceneObject& child)
{
    View* view = GetView(id);
    if (view)
    {
        view->m_maxDepth = UIUtility::SetupTargetMinPanel(child, view->m_maxDepth, view->Property().viewType);
    }
    return view != nullptr;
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
    View* view = GetView(id);
    view = view || !m_roots ? view : Load(id, templatePath, root);
    if (!view)
    {
        return nullptr;
    }
    PreHandlingViewStatus(*view);
    view->CallHook("InitData", [&] { view->InitData(data); });
    if (&view->Type() != ViewHooks::Instance().scriptView)
    {
        view->Property().recoverViewEvent = std::move(recover);
    }
    if (std::exchange(view->m_isNew, false) || data.forceResetView)
    {
        view->CallHook("ResetView", [&] { view->ResetView(); });
    }
    AdjustBaseViewDepth(*view);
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
    for (const ViewID id : std::vector(view.Property().mutexViewList))
    {
        View* other = GetView(id);
        if (!other || other == &view || !HideView(other))
        {
            continue;
        }
        RemoveFromBackSequence(*other, true);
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
    else if (current != &view)
    {
        const bool isScreen = current->Property().viewType == UIViewType::Normal;
        view.m_PreViewID = isScreen ? current->ID() : current->m_PreViewID;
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
    for (const Ref<View>& shown : Views(m_ShownViews))
    {
        if (!shown)
        {
            continue;
        }
        if (shown->Property().CanAddedToBackSeqShowTargets() && (!behind || shown->m_minDepth > behind->m_minDepth))
        {
            behind = shown.Get();
        }
        if (hidesOthers && shown->Property().viewType != UIViewType::Fixed)
        {
            HideView(shown.Get());
        }
    }
    if (!behind)
    {
        const ViewID last = m_BackSequence.empty() ? view.m_PreViewID : m_BackSequence.back().target.viewId;
        behind = GetView(last);
        behind = behind && behind->Property().CanAddedToBackSeqShowTargets() ? behind : nullptr;
        if (behind && last != view.m_PreViewID)
        {
            HideView(GetView(view.m_PreViewID));
        }
    }
    if (behind && behind != &view)
    {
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
    m_CurShownView = nullptr;
    view.m_PreViewID = ViewID::Invaild;
}

void ViewManager::OnViewShowing(View& view)
{
    const Ref<View> ref = &view;
    const bool isStandalone = view.Property().IsStandaloneView();
    if (!isStandalone)
    {
        if (m_CurShownView && m_CurShownView != &view)
        {
            m_CurShownView->DoDeactive();
        }
        m_CurShownView = &view;
    }
    Appear(view);
    // Its hook may have closed it or opened another one.
    if (ref && IsOnShowing(view.ID()) && (isStandalone || m_CurShownView == &view))
    {
        view.DoActive();
    }
}

/// Among the others, without becoming the current one.
void ViewManager::Appear(View& view)
{
    AddToShown(view);
    view.DoShow();
    if (std::exchange(view.m_needsRecovery, false))
    {
        view.DoRecoverEvent();
    }
}

void ViewManager::AddToShown(View& view)
{
    if (!IsOnShowing(view.ID()))
    {
        std::erase_if(m_ShownViews, [](const Ref<View>& shown) { return !shown; });
        m_ShownViews.push_back(&view);
    }
}

// --- hiding

bool ViewManager::HideView(View* view)
{
    const auto shown = view ? FindShown(view->ID()) : m_ShownViews.end();
    if (shown == m_ShownViews.end())
    {
        return false;
    }
    m_ShownViews.erase(shown);
    view->DoDeactive();
    view->DoHide();
    return true;
}

void ViewManager::HideAllShownView()
{
    for (const Ref<View>& view : Views(m_ShownViews))
    {
        HideView(view.Get());
    }
}

bool ViewManager::CloseViewOnly(ViewID id, const Action& onClosed)
{
    const bool isHidden = HideView(GetView(id));
    if (isHidden)
    {
        Run(onClosed);
    }
    return isHidden;
}

bool ViewManager::CloseView(ViewID id, const Action& onClosed)
{
    return IsOnShowing(id) && CloseView(*GetView(id), onClosed);
}

bool ViewManager::CloseView(View& view, const Action& onClosed)
{
    const ViewID id = view.ID();
    const UIViewProperty& property = view.Property();
    const bool isHandled = view.ExecuteReturnLogic();
    if (isHandled && property.RefreshBackSeqData())
    {
        return true;
    }
    bool hasReturned = false;
    if (property.isDisposable)
    {
        hasReturned = CloseDisposable(view);
    }
    else if (!property.RefreshBackSeqData())
    {
        CloseBesideBackSequence(view);
    }
    else if (m_BackSequence.empty())
    {
        HideView(&view);
        ShowDefaultView();
    }
    else
    {
        hasReturned = ExecuteReturnView(id);
    }
    Run(onClosed);
    if (id == m_CurSeqPopupViewId)
    {
        CheckSequenceViewToShow();
    }
    return hasReturned;
}

void ViewManager::CloseBesideBackSequence(View& view)
{
    HideView(&view);
    if (view.Property().IsStandaloneView())
    {
        return;
    }
    View* before = GetView(view.m_PreViewID);
    if (before && !IsOnShowing(before->ID()) && view.Property().showMode != UIViewShowMode::DoNothing)
    {
        RecoverBackView(*before);
        OnViewShowing(*before);
    }
    else if (View* top = TopOnShow())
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
    const bool hasBefore = view.m_PreViewID != ViewID::Invaild;
    if (hasBefore && !GetView(view.m_PreViewID))
    {
        HideView(&view);
        ShowView(view.m_PreViewID);
    }
    else
    {
        CloseBesideBackSequence(view);
    }
    Destroy(view);
    return hasBefore;
}

void ViewManager::Forget(View& view)
{
    std::erase(m_ShownViews, Ref<View>(&view));
    std::erase(m_SequencePopViewList, Ref<View>(&view));
    if (GetView(view.ID()) == &view)
    {
        m_AllViews.erase(view.ID());
    }
    if (m_CurShownView == &view)
    {
        m_CurShownView = nullptr;
    }
}

void ViewManager::Destroy(View& view)
{
    Forget(view);
    // What only the scripts have opened, they also end.
    if (ClassOf(view.ID()))
    {
        view.DoDestroy();
    }
    else
    {
        TellScripts("UIManager.DoDestroy", view.ID());
    }
}

void ViewManager::DestroyView(ViewID id, const Action& onDestroyed)
{
    if (View* view = GetView(id))
    {
        RemoveFromBackSequence(*view, false);
        Destroy(*view);
    }
    Run(onDestroyed);
}

void ViewManager::ClearAllView(bool includeFixed)
{
    for (const auto& [id, view] : std::map(m_AllViews))
    {
        if (!view)
        {
            Log::Error("ClearAllView, wanted to destroy view : {}, but it is already destroyed! it's somewhere break "
                       "the rule!",
                       EnumName(id));
            m_AllViews.erase(id);
        }
        else if (includeFixed || view->Property().viewType != UIViewType::Fixed)
        {
            HideView(view.Get());
            Destroy(*view);
        }
    }
    m_ShownViews.clear();
    m_BackSequence.clear();
    m_SequencePopViewList.clear();
}

void ViewManager::ClearUnusedViews()
{
    for (const auto& [id, view] : std::map(m_AllViews))
    {
        if (!view)
        {
            Log::Error("ClearUnusedViews, wanted to destroy view : {}, but it is already destroyed! it's somewhere "
                       "break the rule!",
                       EnumName(id));
            m_AllViews.erase(id);
        }
        else if (!IsOnShowing(id))
        {
            Destroy(*view);
        }
    }
}

void ViewManager::CheckInvaildViewAndRemoveIt(View& view)
{
    RemoveFromBackSequence(view, false);
    Forget(view);
}

// --- the way back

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
        const BackViewSequenceData entry = TakeLastOfBackSequence();
        HideView(GetView(id));
        if (!m_BackSequence.empty() || !ShowPreTargetView(entry.backShowTarget))
        {
            ShowLastOfBackSequence();
        }
        return true;
    }
    // Others were opened since: they close too.
    HideView(GetCurrentShownView());
    while (!m_BackSequence.empty())
    {
        const BackViewSequenceData entry = TakeLastOfBackSequence();
        HideView(GetView(entry.target.viewId));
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
    const RecoverViewData target = m_BackSequence.back().target;
    if (View* view = GetOrLoadAgain(target))
    {
        RecoverBackView(*view);
        OnViewShowing(*view);
    }
    TellScripts("UIManager.DoShow", target.viewId);
}

bool ViewManager::ShowPreTargetView(const RecoverViewData& data)
{
    if (data.viewId == ViewID::Invaild)
    {
        return false;
    }
    View* view = GetOrLoadAgain(data);
    if (!view && ClassOf(data.viewId))
    {
        Log::Error("[ViewManager] showPreTargetView error, baseView is null, view id : {}", EnumName(data.viewId));
        return false;
    }
    const bool isHidden = !IsOnShowing(data.viewId);
    if (view && isHidden)
    {
        AddToShown(*view);
        RecoverBackView(*view);
        AdjustBaseViewDepth(*view);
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

void ViewManager::RecoverBackView(View& view)
{
    if (!view.Property().NeedToShowBackView())
    {
        return;
    }
    if (view.Property().isDisposable || m_BackSequence.empty())
    {
        ShowViewForBack({view.m_PreViewID, 0, {}});
        return;
    }
    const auto entry = std::find_if(m_BackSequence.rbegin(), m_BackSequence.rend(),
                                    [&](const BackViewSequenceData& each) { return each.target.viewId == view.ID(); });
    if (entry != m_BackSequence.rend())
    {
        ShowViewForBack(RecoverViewData(entry->backShowTarget));
    }
}

void ViewManager::ShowViewForBack(const RecoverViewData& data)
{
    if (data.viewId == ViewID::Invaild || IsOnShowing(data.viewId))
    {
        return;
    }
    if (View* view = GetOrLoadAgain(data))
    {
        Appear(*view);
        RecoverBackView(*view);
    }
    else if (ClassOf(data.viewId))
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
            HideView(GetView(TakeLastOfBackSequence().target.viewId));
        }
    }
}

void ViewManager::ShowViewsForStack()
{
    if (!m_BackSequence.empty())
    {
        HideAllShownView();
        ShowLastOfBackSequence();
    }
}

// --- queued pop-ups

View* ViewManager::CreateViewToPopupList(ViewID id, const ViewData& data, UIActiveEvent recover)
{
    if (View* queued = FindQueued(id))
    {
        return queued;
    }
    const View* loaded = LoadView(id);
    if (!loaded || loaded->Property().viewType != UIViewType::PopUp)
    {
        return nullptr;
    }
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
    std::erase_if(m_SequencePopViewList, [](const Ref<View>& view) { return !view; });
    if (m_SequencePopViewList.empty() || IsOnShowing(m_CurSeqPopupViewId))
    {
        return;
    }
    const auto next = std::ranges::max_element(m_SequencePopViewList, {},
                                               [](const Ref<View>& view) { return view->Property().levelPriority; });
    View& view = **next;
    m_SequencePopViewList.erase(next);
    m_CurSeqPopupViewId = view.ID();
    PreHandlingViewStatus(view); // the player may have gone elsewhere since it was queued
    AdjustBaseViewDepth(view);
    OnViewShowing(view);
}
