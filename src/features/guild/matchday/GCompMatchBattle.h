#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "guild/matchday/GCompTeamRecords.h"
#include "net/SynDataSingleHolder.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>

struct MatchGroupInfo;
namespace groupCompetition
{
class GCMatchGroupScoreRspMsg;
class GCPushBattleResultRspMsg;
class GCPushMemberScoreRspMsg;
} // namespace groupCompetition

/// What a match brings while it is looked for and fought.
enum class MatchEvent : int32_t
{
    HP_INFO_CHANGE,        // how another pair of the match is doing: a GCPushHpInfoRspMsg
    GROUP_SCORE_CHANGE,    // of the guilds: their MatchGroupInfo
    MATCH_ENEMY_FINISH,    // enemies have been found
    BATTLE_RESULT_CHANGE,  // a pair's fight has ended: a GCPushBattleResultRspMsg
    TEAM_BATTLE_RESULT,    // all have: a GCPushMemberScoreRspMsg
    ON_MATCHING_VIEW_CLOSE // the player has seen the results
};
ENUM_NAMES(MatchEvent, HP_INFO_CHANGE, GROUP_SCORE_CHANGE, MATCH_ENEMY_FINISH, BATTLE_RESULT_CHANGE, TEAM_BATTLE_RESULT,
           ON_MATCHING_VIEW_CLOSE)

/// Of the same fight, for the other side.
groupCompetition::GCBattleResult Mirrored(groupCompetition::GCBattleResult result);

enum class GCompMatchingType : int32_t
{
    RandomMatch, // chance makes a team
    TeamMatch,   // with the player's own one
    PersonalMatch,
};

/// How the player has looked for enemies the last time.
struct GCompMatchingMgr : PSingleton<GCompMatchingMgr>
{
    GCompMatchingType MatchingType{};
    bool WaitingResult = false; // he comes from a team's fight, and wants to see how the others fare
    bool HasFound = false;      // enemies in this search, whom its screen hasn't shown yet
};

/// The match that was found for the player, and what is known of it. A new one forgets the last one's scores and
/// result.
class GCompMatchBattleSynDataHolder : public PSingleton<GCompMatchBattleSynDataHolder>
{
public:
    using Match = std::shared_ptr<const GCompMatchBattleSynData>;
    using Groups = std::shared_ptr<MatchGroupInfo>;
    using TeamResult = std::shared_ptr<const groupCompetition::GCPushMemberScoreRspMsg>;

    GCompMatchBattleSynDataHolder();

    bool Syn(const DataSyn::MsgDataSyn& record);
    Match GetMatchBattleData() const { return m_match.get(); }

    /// Of one pair, for both of its members.
    void UpdateResult(const groupCompetition::GCPushBattleResultRspMsg& result);

    /// None until the server has told.
    const TeamResult& TeamBattleResult() const { return m_teamBattleResult; }
    void SetTeamBattleResult(const TeamResult& result);
    /// None before the fight has begun.
    const Groups& GroupInfo() const { return m_info; }
    void SetGroupInfo(const Groups& info);
    void UpdateMatchGroupScore(const groupCompetition::GCMatchGroupScoreRspMsg& scores);
    void ClearCacheData();

    /// Both sides as the screens of the search show them: the player's enemies stay hidden until they are found, and
    /// are shown with the results again.
    GCompTeamSyn::Members TeamA() const;
    GCompTeamSyn::Members TeamB() const;

private:
    SynDataSingleHolder<GCompMatchBattleSynData> m_match;
    Groups m_info;
    TeamResult m_teamBattleResult;
    RemovalActions m_removals;
};
