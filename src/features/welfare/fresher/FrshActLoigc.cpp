#include "welfare/fresher/FrshActLoigc.h"

#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "welfare/fresher/FrshActFinalRewardLogic.h"
#include "welfare/fresher/FrshActView.h"
#include "welfare/fresher/NetMsg_FresherActivity.h"

#include <algorithm>

using FrshActDataMgr::Goal;

void FrshActLoigc::Show()
{
    Instance().m_tab = EFrshActTabType::none;
    UIManager::Instance().ShowView<FrshActView>();
}

void FrshActLoigc::RefreshView()
{
    if (auto* const view = UIManager::Instance().GetView<FrshActView>())
    {
        view->Refresh();
    }
}

void FrshActLoigc::largeToggleOnChange(EFrshActTabType tab)
{
    const OpenInfo info = FrshActDataMgr::GetActsIsOpen()[tab];
    if (!info.isOpen)
    {
        UIMsgTips::Show(info.noOpenStr);
        return;
    }
    if (tab != m_tab)
    {
        largeToggleOnChange(tab, FrshActDataMgr::GetActivityTypeByTab(tab).begin()->first);
    }
}

void FrshActLoigc::largeToggleOnChange(EFrshActTabType tab, eActivityType kind)
{
    m_tab = tab;
    littleToggleOnChange(kind);
}

void FrshActLoigc::littleToggleOnChange(eActivityType kind)
{
    m_kind = kind;
    RefreshView();
}

void FrshActLoigc::BtnFinalRewardClick()
{
    largeToggleOnChange(EFrshActTabType::none, eActivityType::A_Final);
}

void FrshActLoigc::BtnIntroduceClick()
{
    FrshActFinalRewardLogic::Show();
}

void FrshActLoigc::BtnAchieveClick()
{
    const FrshActFinalReward reward = FrshActDataMgr::frshActFinalReward();
    if (reward.canReceive)
    {
        NetMsg_FresherActivity::SendReceive(reward.cfgId);
    }
    else
    {
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("FrshFinalRewardTips"));
    }
}

std::vector<Goal> FrshActLoigc::list() const
{
    using enum FrshActItem::State;
    std::vector<Goal> goals = FrshActDataMgr::GetActList(m_tab);
    std::erase_if(goals, [this](const Goal& goal) { return goal->cfg()->activityType != m_kind; });
    const auto rank = [](const Goal& goal)
    {
        const FrshActItem::State state = goal->state();
        return state == unreceive ? 0 : state == unfinish ? 1 : 2;
    };
    std::ranges::stable_sort(goals, {}, rank); // they come by their ids
    return goals;
}
