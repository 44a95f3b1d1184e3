/*
 * Shows one activity as a tab, with its texts, icons, selection and red point. UpdateInfo gives
 * the tab its activity and must come before the private checks, which read m_itemMe. A click only
 * raises an event; the choice itself is kept by ActivityMainLogic.
 */
#include "activity/centre/ActivityLeftBtn.h"

#include "activity/centre/ActivityMainLogic.h"
#include "activity/centre/ActivitySeen.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "navigation/RedPointManager.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <utility>

using UIUtility::Find;

COMPONENT_TYPE(ActivityLeftBtn) {}

void ActivityLeftBtn::OnWake()
{
    UIUtility::SetClick(*Owner(), "", [this] { OnBtnClick(); });
}

void ActivityLeftBtn::UpdateInfo(std::shared_ptr<IActivityItem> item)
{
    m_itemMe = std::move(item);
    engine::SceneObject& tab = *Owner();
    UIUtility::SetText(tab, "Label", m_itemMe->Title());
    Find<engine::Sprite>(tab, "Sprite/ico")->SetSpriteName(m_itemMe->Icon());
    Find<engine::Sprite>(tab, "Discount")->SetSpriteName(m_itemMe->Icon2());
    RedPointManager::Instance().AddRedPointEvent(RedPointType::HOME_WINDOW_ACTIVITY, &tab,
                                                 [this](const RedPointNode&) { FlushRedPointStatus(); });
    // Has to come before ActivityShowed, which reads the HotPoint object that this sets.
    FlushRedPointStatus();
    FlushBGStatus();
    if (IsChosen())
    {
        ActivityShowed();
    }
}

bool ActivityLeftBtn::IsChosen() const
{
    return m_itemMe->CfgId() == ActivityMainLogic::GetCurActiId();
}

bool ActivityLeftBtn::HasRedPoint() const
{
    const auto* const node = RedPointManager::Instance().GetRedPointNodeWithType(RedPointType::HOME_WINDOW_ACTIVITY);
    const auto isLit = [node](const std::string& id) { return node->IsShowWithId(id); };
    // The lambda dereferences node, but it is called only after the test for null. A tab is also
    // lit by the activities grouped under it.
    return node && (isLit(m_itemMe->CfgId()) || std::ranges::any_of(m_itemMe->GroupItems(), isLit));
}

void ActivityLeftBtn::FlushRedPointStatus()
{
    const bool isLit = HasRedPoint();
    Find(*Owner(), "HotPoint")->SetActive(isLit);
    if (!isLit)
    {
        // Once the point is out, the same activity may be reported again when it next lights up.
        m_reported.clear();
    }
}

void ActivityLeftBtn::FlushBGStatus()
{
    constexpr engine::Color LightColor(0.685f, 0.37f, 0.13f, 1);
    constexpr engine::Color NormalColor(1, 1, 1, 1);
    const bool isChosen = IsChosen();
    Find(*Owner(), "bg_isselected")->SetActive(isChosen);
    Find(*Owner(), "bg_unselected")->SetActive(!isChosen);
    Find<engine::Label>(*Owner(), "Label")->SetColor(isChosen ? LightColor : NormalColor);
}

void ActivityLeftBtn::ActivityShowed()
{
    const std::string id = m_itemMe->CfgId();
    // Reports once per lit point: a second UpdateInfo with the same id stops here, while another
    // id goes through. A point hidden along with its parents does not count as seen.
    if (m_reported == id || !Find(*Owner(), "HotPoint")->IsActiveInHierarchy())
    {
        return;
    }
    m_reported = id;
    ReportActivitySeen(RedPointType::HOME_WINDOW_ACTIVITY, id);
}

void ActivityLeftBtn::OnBtnClick()
{
    // The click is bound in OnWake, possibly before UpdateInfo has set an activity.
    if (m_itemMe && !IsChosen())
    {
        UIEventMgr::Raise(ActivitySelectEvent::Select, m_itemMe);
    }
}
