/*
 * Feeds hand-made sync records to the team's and the member's holders and checks what they keep. A
 * team record replaces the team, an unreadable one leaves it alone and a removal clears it, while
 * listeners are told in all three cases. The member's holder compares each score with the one
 * before it.
 */
#include "core/UIEventMgr.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/PlayerTest.h"

namespace
{

// Wraps one JSON text as the server's record; the operation tells the holder whether to take it or
// to remove what it has.
DataSyn::MsgDataSyn Update(int32_t operation, const std::string& json, int32_t version = 1)
{
    DataSyn::MsgDataSyn record;
    record.set_synoptype(operation);
    record.set_version(version);
    record.add_syndata()->set_jsondata(json);
    return record;
}

using TeamRecordsTest = PlayerTest;

} // namespace

TEST_F(TeamRecordsTest, TheTeamFollowsItsRecord)
{
    int32_t changes = 0;
    const RemovalAction removal = UIEventMgr::Register("TeamStatueChange", [&] { ++changes; });
    GCompTeamHolder& team = GCompTeamHolder::Instance();
    EXPECT_EQ(team.GetTeamInfo(), nullptr);
    EXPECT_EQ(team.LeadId(), "");

    EXPECT_TRUE(team.Syn(Update(DataSyn::UPDATE_SINGLE, R"({"id":"t","leaderId":"a","members":[
        {"isLeader":true,"userId":"a","armyInfo":{"playerName":"阿福","player":{"id":"a","level":30}}},
        {"isReady":true,"userId":"b","battleResult":2}]})")));
    const auto members = team.GetTeamInfo();
    ASSERT_EQ(members->size(), 2U);
    EXPECT_EQ(members->at(0)->armyInfo->player->level, 30);
    EXPECT_EQ(members->at(1)->battleResult, groupCompetition::LOSE);
    EXPECT_EQ(team.LeadId(), "a");

    // The text isn't JSON, so Syn returns false, logs one error and keeps the former team, whose
    // leader is still "a".
    EXPECT_FALSE(team.Syn(Update(DataSyn::UPDATE_SINGLE, "no record"))) << "but everybody looks again";
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);
    EXPECT_EQ(team.LeadId(), "a");
    EXPECT_TRUE(team.Syn(Update(DataSyn::REMOVE_SINGLE, "")));
    EXPECT_EQ(team.GetTeamInfo(), nullptr);
    // The update, the unreadable record and the removal each raised the event once.
    EXPECT_EQ(changes, 3);
    // The listener refers to the local counter, so it has to go before the test returns.
    removal();
}

TEST_F(TeamRecordsTest, AScoreTellsWhatTheLastFightBrought)
{
    GCompMemberDataHolder& member = GCompMemberDataHolder::Instance();
    EXPECT_EQ(member.GetNewAddScore(), 0);
    // The lambda keeps its own version, so each record is newer than the last. The first score has
    // nothing to be compared with and gives 0; then 150 - 120 is 30 and 140 - 150 is -10, so a
    // loss stays negative.
    auto gain = [&, version = 0](const std::string& json) mutable
    {
        member.Syn(Update(DataSyn::UPDATE_SINGLE, json, ++version));
        return member.GetNewAddScore();
    };
    EXPECT_EQ(gain(R"({"score":120})"), 0);
    EXPECT_EQ(gain(R"({"score":150})"), 30);
    EXPECT_EQ(gain(R"({"score":140})"), -10);
}
