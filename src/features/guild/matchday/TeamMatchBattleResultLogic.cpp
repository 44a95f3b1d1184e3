/*
 * Adds up the group scores of a team's members and opens the result screen with the outcome of the
 * fight and that sum, which is 0 when no members are listed.
 */
#include "guild/matchday/TeamMatchBattleResultLogic.h"

#include "core/ScriptOverride.h"
#include "guild/matchday/UITeamMatchBattleResultView.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"

void TeamMatchBattleResultLogic::ShowView(const TeamResult& result)
{
    SCRIPT_OVERRIDE("TeamMatchBattleResultLogic", "ShowView", result);
    if (!result)
    {
        return;
    }
    int32_t groupScore = 0;
    for (const groupCompetition::GCMemberScore& member : result->memberscore())
    {
        groupScore += member.groupscore();
    }
    // The tuple's types and their order must match what the view unpacks.
    UIManager::Instance().ShowView<UITeamMatchBattleResultView>(
        {.data = std::tuple(static_cast<groupCompetition::GCBattleResult>(result->result()), groupScore)});
}
