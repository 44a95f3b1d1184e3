/*
 * Shows the role's skills and counts down to the next skill point. RoleLogic supplies the skills
 * and a SkillPointInfo; the points in it are changed here in place as time passes.
 * RefreshSkillCount starts the countdown, and Tick then runs once a second, adds a point at the
 * end of each period and begins the next. m_secondsLeft below 0 means that no countdown is under
 * way, and ShowSkillPoints reads it to judge whether the time label is out of date.
 */
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "functional/RealTimeCounter.h"
#include "hero/NetMsg_Skill.h"
#include "hero/SkillPointInfo.h"
#include "hero/panel/RoleLogic.h"
#include "hero/panel/RoleView.h"
#include "hero/widgets/PartSkillCell.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <fmt/format.h>

namespace
{

constexpr const char* TimePath = "offset/tabSkill/SkillPointInfo/Time";
constexpr int32_t SecondsPerPoint = 10; // row of the tuning values

int32_t Privileged(Privilege::HeroPrivilegeNames name)
{
    bool isEnabled = false;
    return PrivilegeDataMgr::GetIntVal(name, isEnabled, 1);
}

/// From one point to the next.
int32_t Period()
{
    // The privilege shortens the wait: a tuning value of 300 less a privilege of 60 gives a point
    // every 240 seconds.
    return PublicDataCfgHelper::Instance().GetPublicDataValueById(SecondsPerPoint) -
           Privileged(Privilege::skillTimeDec);
}

} // namespace

// Leaving the tab sends the raises and refreshes the list by callback. Entering it shows what is
// known already and then asks the server; the points stay hidden until there is something to show.
void RoleView::ShowSkillTab(bool isShown)
{
    Find("offset/tabSkill")->SetActive(isShown);
    if (!isShown)
    {
        NetMsg_Skill::SendUpgradeSkill(RoleLogic::RefreshSkillList);
        return;
    }
    Find("offset/tabSkill/SkillPointInfo")->SetActive(RoleLogic::SkillHeadInfo() != nullptr);
    RoleLogic::RefreshSkillList();
    NetMsg_Skill::SendQuerySkillInfo();
}

// --- the cells

void RoleView::RefreshSkillList(const std::vector<std::shared_ptr<SkillItem>>& skills, int32_t roleLevel)
{
    for (int32_t order = 0; const auto& cell : partSkillList)
    {
        // Each cell looks for the skill whose order equals its own position, so the skills may
        // come in any sequence. A cell that finds none is hidden before the grid is laid out.
        const auto skill = std::ranges::find(skills, order++, &SkillItem::order);
        cell->Owner()->SetActive(skill != skills.end());
        if (skill != skills.end())
        {
            cell->SetData(*skill, roleLevel);
        }
    }
    Find<Grid>("offset/tabSkill/ScrollView/SkillList")->LayOutNow();
    // Comes last because it reads the grey state of cells that have just received their data.
    SetSkillBtnEffect(skills);
}

void RoleView::RefreshSkillItem(const std::shared_ptr<SkillItem>& skill, int32_t roleLevel)
{
    // The order must be a valid position; at() throws otherwise.
    PartSkillCell& cell = *partSkillList.at(static_cast<size_t>(skill->order));
    cell.SetData(skill, roleLevel);
    cell.ShowAttValue();
    cell.PlayEffect();
}

void RoleView::RefreshSkillItemExceptForOrder(int32_t order)
{
    for (int32_t i = 0; const auto& cell : partSkillList)
    {
        if (i++ != order)
        {
            cell->RefreshSkillCellStatus();
        }
    }
}

void RoleView::RefreshSkillItemStatus()
{
    // No cell has position -1, so none is left out.
    RefreshSkillItemExceptForOrder(-1);
}

std::shared_ptr<SkillItem> RoleView::SkillAt(int32_t order) const
{
    // A negative order turns into a huge index here and so fails the range check, giving null.
    const auto index = static_cast<size_t>(order);
    return index < partSkillList.size() ? partSkillList[index]->Skill() : nullptr;
}

void RoleView::SetSkillBtnEffect(const std::vector<std::shared_ptr<SkillItem>>& skills)
{
    // The glow invites to a tab that is not open, so it is off while the skill tab is shown.
    // Otherwise one skill whose cell is not grey is enough.
    const bool isInviting =
        GetToggleType() != ToggleType::Skill &&
        std::ranges::any_of(skills,
                            [this](const auto& skill)
                            {
                                const auto order = static_cast<size_t>(skill->order);
                                return order < partSkillList.size() && !partSkillList[order]->CheckIsGray();
                            });
    Find("offset/skillBtn/fx_2222")->SetActive(isInviting);
}

// --- the points

void RoleView::ShowSkillHeadInfo()
{
    Find("offset/tabSkill/SkillPointInfo")->SetActive(true);
}

void RoleView::RefreshSkillCount(SkillPointInfo& points)
{
    // The label is switched on first, because StartCountdown may hide it again. The points are
    // shown last, as StartCountdown may have added one.
    Find(TimePath)->SetActive(true);
    StartCountdown(points);
    ShowSkillPoints(points);
}

void RoleView::ShowSkillPoints(const SkillPointInfo& points)
{
    Find<Label>("offset/tabSkill/SkillPointInfo/SkillPoint")->SetText(std::to_string(points.RemainSkillPoint));
    Find("offset/tabSkill/buySkillBtn")->SetActive(points.RemainSkillPoint < 1);
    // At 20 of 20 no seconds run. When a point is then spent, 19 remain and the label still speaks
    // of full points, so it is hidden until RefreshSkillCount starts anew.
    if (points.RemainSkillPoint < points.MaxSkillPoint && m_secondsLeft < 0)
    {
        HideSkillCountDown(); // it says that they are full
    }
    for (const auto& cell : partSkillList)
    {
        cell->SetEffectActive();
    }
}

void RoleView::HideSkillCountDown() const
{
    Find(TimePath)->SetActive(false);
}

// Returns true if no countdown should run, either because the points are full or because none
// recover. When full, 21 of 20 is cut back to 20, and the label stays visible only if that maximum
// equals the privilege's threshold.
bool RoleView::StopCountdownWhenFull(SkillPointInfo& points)
{
    const bool isFull = points.RemainSkillPoint >= points.MaxSkillPoint;
    if (!isFull && points.RecoverPoints != 0)
    {
        return false;
    }
    m_countdown.Run();
    if (isFull)
    {
        points.RemainSkillPoint = points.MaxSkillPoint;
        m_secondsLeft = -1;
        const bool isAllowedMost = Privileged(Privilege::skillThreshold) == points.RemainSkillPoint;
        Find(TimePath)->SetActive(isAllowedMost);
        Find<Label>(TimePath)->SetText(Text(TextKey::SkillPointsAreFull));
    }
    return true;
}

void RoleView::StartCountdown(SkillPointInfo& points)
{
    if (StopCountdownWhenFull(points))
    {
        return;
    }
    // The wait was already over, so the point is credited here and a whole period begins. That
    // point may have been the last one missing, hence the second check.
    if (points.RemainSeconds < 1)
    {
        ++points.RemainSkillPoint;
        points.RemainSeconds = Period();
        if (StopCountdownWhenFull(points))
        {
            return;
        }
    }
    m_secondsLeft = points.RemainSeconds;
    ShowSecondsLeft();
    // Drops the earlier subscription first; two of them would count down twice as fast.
    m_countdown.Run();
    m_countdown += MultiTasks::RealTimeCounter::Subscribe([this] { Tick(); }, TimeUtil::ONE_SECOND_MILLIS);
}

void RoleView::ShowSecondsLeft()
{
    // 125 seconds give "(02:05)"; whole hours are left out.
    Find<Label>(TimePath)->SetText(fmt::format("({:02}:{:02})", m_secondsLeft / 60 % 60, m_secondsLeft % 60));
}

void RoleView::Tick()
{
    const auto points = RoleLogic::SkillHeadInfo();
    if (!points)
    {
        return;
    }
    ShowSecondsLeft();
    // The value is shown before it is lowered: from 2, three ticks show 2, 1 and 0, and the third
    // adds the point.
    if (--m_secondsLeft > -1)
    {
        return;
    }
    ++points->RemainSkillPoint;
    if (!StopCountdownWhenFull(*points))
    {
        m_secondsLeft = Period();
    }
    ShowSkillPoints(*points);
    RefreshSkillItemStatus();
    RoleLogic::RefreshSkillBtnEffect();
}
