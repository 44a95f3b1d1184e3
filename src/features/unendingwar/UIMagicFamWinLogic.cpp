/*
 * Turns the rewards of a won fight into the numbers that UIMagicFamWinView shows, and answers its
 * buttons. The stars come from the battle result, the integral for one star from the dungeon's
 * table row, and experience, coins and items from the rewards. Show splits the data before the
 * view reads it.
 */
#include "unendingwar/UIMagicFamWinLogic.h"

#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/hud/HurtInfoView.h"
#include "core/ScriptOverride.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "ui/UIManager.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UIMagicFamWinView.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"

#include <fmt/format.h>

// The product is cut, not rounded: 75 at two stars is 112.5 and counts as 112.
int32_t UIMagicFamWinViewData::TotalIntegral() const
{
    return static_cast<int32_t>(static_cast<float>(integral) * currentMultiple);
}

void UIMagicFamWinLogic::Show(const std::vector<TagItemInfo>& rewards)
{
    SCRIPT_OVERRIDE("UIMagicFamSweepLogic", "Show", rewards); // the name that scripts know it by
    Instance().SplitAndRefreshData(rewards);
    if (auto* const view = UIManager::Instance().ShowView<UIMagicFamWinView>())
    {
        view->UpdateView(Instance().m_viewData);
    }
}

void UIMagicFamWinLogic::SplitAndRefreshData(const std::vector<TagItemInfo>& rewards)
{
    constexpr int32_t FirstItem = 20;

    const UnendingWarLogic& war = UnendingWarLogic::Instance();
    const auto row =
        DungeonDataCfgHelper::Instance().GetCfg(fmt::format("{}_{}", war.entryDungeon, war.dungeonDifficulty));
    const auto& battle = BattleResultLogicMgr::Instance().clearingData();
    const int32_t stars = battle ? battle->starLevel : 0;
    // Replaces the whole record, so items, coins and experience of the last fight are gone before
    // the loop adds new ones. Without a table row the integral is 0. Any star count other than 1
    // to 3 keeps the multiple from before, which is read before the record is overwritten.
    m_viewData = {.level = GameData::MainRole()->Level(),
                  .starNum = stars,
                  .integral = row ? row->score : 0,
                  .currentMultiple = stars == 1   ? 1
                                     : stars == 2 ? 1.5f
                                     : stars == 3 ? 2.5f
                                                  : m_viewData.currentMultiple};
    for (const TagItemInfo& reward : rewards)
    {
        if (reward.itemID >= FirstItem)
        {
            m_viewData.winReward.push_back(reward);
        }
        else if (reward.itemID == static_cast<int32_t>(eSpecialItemId::PlayerExp))
        {
            // Set, not added: if experience came twice, the later entry would stand. The same goes
            // for the coins below.
            m_viewData.exp = reward.itemNum;
        }
        else if (reward.itemID == static_cast<int32_t>(eSpecialItemId::UnendingWarCoin))
        {
            m_viewData.coin = reward.itemNum;
        }
    }
}

void UIMagicFamWinLogic::OnClickHurt()
{
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::BATTLE_WIN_HURT_DATA, true))
    {
        HurtInfoLogic::ShowView();
    }
}

void UIMagicFamWinLogic::OnClickReturn()
{
    UIMagicFamChallengeLogic::ReturnFromBattle();
}
