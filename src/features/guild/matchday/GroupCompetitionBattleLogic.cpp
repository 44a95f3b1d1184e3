/*
 * Turns the current match into what the battle screen shows: the names of the player and his
 * opponent, and the pairs of the others. Without a match the screen gets empty data.
 */
#include "guild/matchday/GroupCompetitionBattleLogic.h"

#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GroupCompetitionBattleView.h"
#include "playerdata/GameData.h"
#include "ui/UIManager.h"

#include <algorithm>

namespace
{

GroupCompetitionBattleView::Data InitViewData()
{
    const auto match = GCompMatchBattleSynDataHolder::Instance().GetMatchBattleData();
    if (!match)
    {
        return {};
    }
    GroupCompetitionBattleInfo info;
    const GCompTeamSyn::Members& ours = match->myTeam.members;
    const GCompTeamSyn::Members& enemies = match->enemyTeam.members;
    // Members with the same index fight each other; whoever has no counterpart is left out.
    for (size_t i = 0; i < std::min(ours.size(), enemies.size()); ++i)
    {
        const ArmyInfoSimple& mine = ours[i]->ArmyInfo();
        const ArmyInfoSimple& his = enemies[i]->ArmyInfo();
        if (GameData::IsMainRole(ours[i]->userId))
        {
            info.playerName = mine.playerName;
            info.enemyName = his.playerName;
        }
        else
        {
            // The Id is the place in the team, not in this list. If the player has place 1 of
            // three, the others get 0 and 2, and the screen finds their pairs by these numbers.
            info.others.push_back({.Id = static_cast<int32_t>(i),
                                   .MyHeroInfo = mine.player,
                                   .EnemyHeroInfo = his.player,
                                   .MyPlayerName = mine.playerName,
                                   .EnemyPlayerName = his.playerName,
                                   .Result = ours[i]->battleResult});
        }
    }
    return info;
}

} // namespace

IBattleView* GroupCompetitionBattleLogic::ShowView()
{
    return UIManager::Instance().ShowView<GroupCompetitionBattleView>({.data = InitViewData()});
}
