/*
 * Keeps the chosen reward page and supplies the rows it shows. Opening the window or choosing
 * another tab stores the type in viewData first and refreshes the view afterwards; the view then
 * reads type and rows back through viewData. Rows come from the config tables at first demand and
 * are then kept per page.
 */
#include "guild/competition/GCompRewardLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompRewardView.h"
#include "guild/competition/GCompTables.h"
#include "ui/UIManager.h"

namespace
{

GCompRewardSelect::List ReadRewards(GCompRewardType type)
{
    const auto listOf = [](const auto& rows) { return GCompRewardSelect::List(rows.begin(), rows.end()); };
    switch (type)
    {
    case GCompRewardType::Score:
        return listOf(GCompScoreRewardCfgHelper::Instance().GetOneTypeCfgs());
    case GCompRewardType::ContinueWin:
        return listOf(GCompWinRewardCfgHelper::Instance().GetOneTypeCfgs());
    case GCompRewardType::Kill:
        return listOf(GCompKillRewardCfgHelper::Instance().GetOneTypeCfgs());
    case GCompRewardType::GroupRank:
        return listOf(GCompGroupRewardCfgHelper::Instance().GetAllCfg());
    case GCompRewardType::Champion:
        return listOf(GCompChampionRewardCfgHelper::Instance().GetAllCfg());
    }
    return {};
}

} // namespace

GCompRewardSelect::List GCompRewardSelect::GetRewardItems(GCompRewardType type)
{
    if (const auto known = itemDict.find(type); known != itemDict.end())
    {
        return known->second;
    }
    // An empty result is not kept, so a page asked for before its table has rows is read again
    // next time.
    List rewards = ReadRewards(type);
    if (!rewards.empty())
    {
        itemDict[type] = rewards;
    }
    return rewards;
}

void GCompRewardLogic::ShowView(GCompRewardType type)
{
    SCRIPT_OVERRIDE("GCompRewardLogic", "ShowView", type);
    // Has to come before the view opens, as UpdateView reads the type from viewData.
    Instance().viewData.rewardType = type;
    UIManager::Instance().OpenView<GCompRewardView>([](GCompRewardView& view) { view.UpdateView(); });
}

void GCompRewardLogic::OnToggleChange(GCompRewardType type)
{
    // The page already shown needs no refill, which would also throw its list back to the start.
    if (type == viewData.rewardType)
    {
        return;
    }
    viewData.rewardType = type;
    if (auto* const view = UIManager::Instance().GetView<GCompRewardView>())
    {
        view->UpdateView();
    }
}
