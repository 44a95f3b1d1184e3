/*
 * Prepares what the waiting area's screen shows: both guilds of the player's match with their
 * latest scores, and the ranking of the members. Scores are requested, stored by guild id and laid
 * over copies of the match's guilds. Ranking data is pushed to GCompMixRankHolder, which has it
 * sorted and numbered here before it raises its event. The rows are shared between that holder and
 * this class, so the player's own row is the same object in both.
 */
#include "guild/matchday/GroupPrepareViewData.h"

#include "core/UIEventMgr.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompUtil.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"

#include <algorithm>
#include <tuple>

using groupCompetition::CommonGetDataReqMsg;
using groupCompetition::CommonGetDataRspMsg;

bool GCompMixRankHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    // Sorting and the event follow even if the record wasn't applied.
    const bool isApplied = m_ranks.Syn(record);
    GroupPrepareViewData::Instance().ReBuildMixRankData(); // before anybody shows it
    UIEventMgr::Raise(GCompEvent::PreprareSceneMixRankDataCome);
    return isApplied;
}

// This first row gives index 0 something to show before any ranking has come.
GroupPrepareViewData::GroupPrepareViewData() : m_myRankSyn(GCompUtil::GetMyRankSyn()) {}

// --- the guilds

void GroupPrepareViewData::ReqGroupScoreData(std::function<void()> onSuccess)
{
    const auto match = GCompMatchHolder::Instance().GetMyMatch();
    if (!match)
    {
        // Without a match onSuccess never runs, so a caller can't count on being called back.
        return;
    }
    CommonGetDataReqMsg message;
    message.set_reqtype(groupCompetition::GetNewestScore);
    message.set_matchid(static_cast<uint32_t>(match->matchId));
    const auto store = [onSuccess = std::move(onSuccess)](const std::shared_ptr<CommonGetDataRspMsg>& reply)
    {
        if (reply && reply->rsttype() == groupCompetition::SUCCESS)
        {
            Instance().ServerDataStore({reply->groupscoredata().begin(), reply->groupscoredata().end()});
            // Called after storing, so it can read the new scores through GetScore. It isn't
            // checked for being empty, so callers must pass a real function.
            onSuccess();
        }
    };
    RequestSender::SendMessage<CommonGetDataRspMsg>(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, message, store, {}, true);
}

void GroupPrepareViewData::ServerDataStore(const std::vector<groupCompetition::GroupScoreData>& scores)
{
    for (const groupCompetition::GroupScoreData& score : scores)
    {
        // Overwrites the guild's old score; guilds that aren't in the reply keep theirs.
        m_scoreDict[score.groupid()] = static_cast<int32_t>(score.score());
    }
}

int32_t GroupPrepareViewData::GetScore(const std::string& groupId) const
{
    const auto found = m_scoreDict.find(groupId);
    return found == m_scoreDict.end() ? 0 : found->second;
}

namespace
{

GroupPrepareViewData::Group GuildOfMatch(bool isOwn)
{
    const auto match = GCompMatchHolder::Instance().GetMyMatch();
    if (!match)
    {
        return nullptr;
    }
    const bool isA = match->groupA->groupId == UserGroupDataHolder::Instance().GetGroupId();
    // If the player's guild is A, asking for his own gives true == true and so A, asking for the
    // enemy true == false and so B. If his guild is B, asking for the enemy gives false == false
    // and so A.
    return isA == isOwn ? match->groupA : match->groupB;
}

GroupPrepareViewData::Group WithScore(const GroupPrepareViewData::Group& guild, const GroupPrepareViewData& data)
{
    if (!guild)
    {
        return nullptr;
    }
    // The match's guild is shared with others, so the score goes into a copy.
    const auto copy = guild->Clone();
    copy->gCompScore = data.GetScore(guild->groupId);
    return copy;
}

} // namespace

GroupPrepareViewData::Group GroupPrepareViewData::FindMyGroupInfo()
{
    return GuildOfMatch(true);
}

GroupPrepareViewData::Group GroupPrepareViewData::FindEnemyGroupInfo()
{
    return GuildOfMatch(false);
}

GroupPrepareViewData::Group GroupPrepareViewData::GetMyGroupInfo() const
{
    return WithScore(FindMyGroupInfo(), *this);
}

GroupPrepareViewData::Group GroupPrepareViewData::GetEnemyGroupInfo() const
{
    return WithScore(FindEnemyGroupInfo(), *this);
}

// --- the ranking

void GroupPrepareViewData::ReBuildMixRankData()
{
    // A reference, so the holder's own list is put in order; GetMixRankByIndex relies on that.
    GCompMixRankHolder::List& rows = GCompMixRankHolder::Instance().GetMixRankList();
    std::ranges::stable_sort(rows, [](const RankRow& a, const RankRow& b) { return SortRank(*a, *b); });
    int32_t rank = 0;
    for (const RankRow& row : rows)
    {
        // Numbers run from 1 without gaps or shared ranks: scores of 30, 50 and 50 become ranks 3,
        // 1 and 2, with the two 50s told apart by SortRank.
        row->rank = ++rank;
        if (GameData::IsMainRole(row->userId))
        {
            m_myRankSyn = row;
        }
    }
}

bool GroupPrepareViewData::SortRank(const GCompMixRankSyn& a, const GCompMixRankSyn& b)
{
    // The sides are swapped for the first three fields, so higher values come first, but not for
    // the id, which rises. Scores 50 and 30 compare as 30 < 50, so a leads; on a full tie "u1"
    // comes before "u2". A row never precedes itself, as sorting requires.
    return std::tie(b.score, b.kill, b.continueWin, a.userId) < std::tie(a.score, a.kill, a.continueWin, b.userId);
}

GroupPrepareViewData::RankRow GroupPrepareViewData::GetMixRankByIndex(int32_t index) const
{
    // With three ranked rows the valid indexes are 0 to 3, and 1 to 3 read places 0 to 2 of the
    // list.
    return index == 0 ? m_myRankSyn : GCompMixRankHolder::Instance().GetMixRankList().at(index - 1);
}

int32_t GroupPrepareViewData::GetRankCount() const
{
    return static_cast<int32_t>(GCompMixRankHolder::Instance().GetMixRankList().size()) + 1;
}
