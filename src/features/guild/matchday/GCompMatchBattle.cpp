/*
 * Holds the match found for the player and tells the screens of its news through MatchEvent. A
 * synced match empties the caches of the last one, sets HasFound and raises MATCH_ENEMY_FINISH.
 * Results of single pairs are written into the held teams, while the guilds' scores and the team's
 * result are cached beside them. TeamA and TeamB use the state in GCompMatchingMgr to choose what
 * a screen gets to see.
 */
#include "guild/matchday/GCompMatchBattle.h"

#include "core/UIEventMgr.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "guild/matchday/MatchGroupInfo.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"

using groupCompetition::GCBattleResult;

GCBattleResult Mirrored(GCBattleResult result)
{
    switch (result)
    {
    case groupCompetition::WIN:
        return groupCompetition::LOSE;
    case groupCompetition::LOSE:
        return groupCompetition::WIN;
    // A draw stays a draw, and so does any value that is neither a win nor a defeat.
    default:
        return groupCompetition::DRAW;
    }
}

GCompMatchBattleSynDataHolder::GCompMatchBattleSynDataHolder()
{
    // Closing the results drops the scores and the team's result; the match itself stays in
    // m_match.
    m_removals += UIEventMgr::Register(MatchEvent::ON_MATCHING_VIEW_CLOSE, [this] { ClearCacheData(); });
}

bool GCompMatchBattleSynDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    // A version that is already held counts as applied, so the same enemies aren't announced
    // twice.
    if (record.version() == m_match.getVersion())
    {
        return true;
    }
    if (!m_match.Syn(record))
    {
        return false;
    }
    if (m_match.get())
    {
        ClearCacheData();
        // Set before the event, so that a screen which handles it can clear the flag, and one that
        // is still opening finds it later.
        GCompMatchingMgr::Instance().HasFound = true;
        UIEventMgr::Raise(MatchEvent::MATCH_ENEMY_FINISH);
    }
    return true;
}

void GCompMatchBattleSynDataHolder::UpdateResult(const groupCompetition::GCPushBattleResultRspMsg& result)
{
    const auto match = m_match.get();
    const auto index = static_cast<size_t>(result.index()); // negative ones are beyond every team
    if (!match || index >= match->myTeam.members.size())
    {
        return;
    }
    const auto ours = static_cast<GCBattleResult>(result.result());
    // The match is const, but its members are reached through pointers, so the result shows up in
    // the lists that TeamA and TeamB return from it.
    match->myTeam.members[index]->battleResult = ours;
    // The enemies may be fewer. A win at index 1 marks our second member as winner and their
    // second, if there is one, as beaten.
    if (index < match->enemyTeam.members.size())
    {
        match->enemyTeam.members[index]->battleResult = Mirrored(ours);
    }
}

void GCompMatchBattleSynDataHolder::SetTeamBattleResult(const TeamResult& result)
{
    if (result)
    {
        m_teamBattleResult = result;
        UIEventMgr::Raise(MatchEvent::TEAM_BATTLE_RESULT, result);
    }
}

void GCompMatchBattleSynDataHolder::SetGroupInfo(const Groups& info)
{
    if (info)
    {
        m_info = info;
        UIEventMgr::Raise(MatchEvent::GROUP_SCORE_CHANGE, info);
    }
}

void GCompMatchBattleSynDataHolder::UpdateMatchGroupScore(const groupCompetition::GCMatchGroupScoreRspMsg& scores)
{
    // Scores are dropped while there is no group info, and unchanged ones raise no event.
    // SetGroupInfo gets its own pointer back just to tell the listeners.
    if (m_info &&
        (m_info->MyGroupScore != scores.mygroupscore() || m_info->EnemyGroupScore != scores.enemygroupscore()))
    {
        m_info->MyGroupScore = scores.mygroupscore();
        m_info->EnemyGroupScore = scores.enemygroupscore();
        SetGroupInfo(m_info);
    }
}

void GCompMatchBattleSynDataHolder::ClearCacheData()
{
    m_info = nullptr;
    m_teamBattleResult = nullptr;
}

GCompTeamSyn::Members GCompMatchBattleSynDataHolder::TeamA() const
{
    // When the player waits for results, his side comes from the match. Otherwise it is what he
    // searches with: his own team, or a single entry made from his lineup.
    if (GCompMatchingMgr::Instance().WaitingResult)
    {
        const auto match = m_match.get();
        return match ? match->myTeam.members : GCompTeamSyn::Members();
    }
    const GCompMatchingType type = GCompMatchingMgr::Instance().MatchingType;
    if (type == GCompMatchingType::TeamMatch)
    {
        const auto team = GCompTeamHolder::Instance().GetTeamInfo();
        return team ? *team : GCompTeamSyn::Members();
    }
    return {GCompUtil::EmbattleToTeamInfo(type == GCompMatchingType::RandomMatch)};
}

GCompTeamSyn::Members GCompMatchBattleSynDataHolder::TeamB() const
{
    const auto match = m_match.get();
    return match && GCompMatchingMgr::Instance().WaitingResult ? match->enemyTeam.members : GCompTeamSyn::Members();
}
