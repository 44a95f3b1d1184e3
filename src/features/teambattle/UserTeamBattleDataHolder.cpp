/*
 * Keeps the player's team battle record up to date from the server's messages and answers
 * questions about it, such as how many challenges are left. Readers share the one record in
 * dataSingleHolder, and it can be missing.
 */
#include "teambattle/UserTeamBattleDataHolder.h"

#include "teambattle/TeamBattleTables.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

std::string UserTeamBattleData::MonsterOf(const std::string& hardId) const
{
    const auto found = enimyMap.find(hardId);
    return found == enimyMap.end() ? "" : found->second;
}

bool UserTeamBattleDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    // The record is applied first, since the check below must see the team as it is after this
    // message.
    const bool isApplied = dataSingleHolder.Syn(record);
    const auto player = get();
    ViewManager& views = UIManager::Instance();
    if ((!player || player->teamID.empty()) && views.IsOnShowing(ViewID::UI_TeamBattleTeamView))
    {
        views.CloseView(ViewID::UI_TeamBattleTeamView);
        UIMsgTips::Show(TextKey::NoLongerInTeam);
    }
    return isApplied;
}

int32_t UserTeamBattleDataHolder::GetLeftChallengeTime(const std::string& hardId) const
{
    const auto player = get();
    if (!player || !player->finishedHardMap.contains(hardId))
    {
        return 0;
    }
    const TeamHardInfo& today = player->finishedHardMap.at(hardId);
    // With 5 challenges in all and 3 finished, 2 are left. Purchases count through buyTimes.
    return TeamBattleCostCfgHelper::Instance().GetTotalChallengeTimes(today.hardID, today.buyTimes) - today.finishTimes;
}
