#pragma once

#include "core/PSingleton.h"
#include "guild/matchday/GCompMixRank.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

struct GCompGroupInfo;
namespace groupCompetition
{
class GroupScoreData;
}

/// What the screen of the meeting ground shows: both guilds with their newest scores, and how their members fare.
class GroupPrepareViewData : public PSingleton<GroupPrepareViewData>
{
public:
    using RankRow = std::shared_ptr<GCompMixRankSyn>;
    using Group = std::shared_ptr<const GCompGroupInfo>;

    GroupPrepareViewData();

    /// Asks for the scores of the player's match. Without one nothing is asked; a refusal isn't shown.
    void ReqGroupScoreData(std::function<void()> onSuccess);
    void ServerDataStore(const std::vector<groupCompetition::GroupScoreData>& scores);
    /// 0 until the server has told.
    int32_t GetScore(const std::string& groupId) const;

    /// As the bracket has them; none without a match.
    static Group FindMyGroupInfo();
    static Group FindEnemyGroupInfo();
    /// Copies with the newest scores.
    Group GetMyGroupInfo() const;
    Group GetEnemyGroupInfo() const;

    /// Sorts the holder's list, and numbers it.
    void ReBuildMixRankData();
    /// Whether a comes before b.
    static bool SortRank(const GCompMixRankSyn& a, const GCompMixRankSyn& b);
    /// The player's own row comes first, and again in its place.
    RankRow GetMixRankByIndex(int32_t index) const;
    int32_t GetRankCount() const;

private:
    std::map<std::string, int32_t> m_scoreDict; // by guild
    RankRow m_myRankSyn;
};
