/*
 * Lets the player of a local server watch his guild's running match and compares what arrives with
 * what GCompFightingRecordHolder keeps. The first request brings the reports so far, the second
 * starts from the latest known date and must add nothing, and one more report comes by itself
 * while time passes. Scores and the best fighter are read from a holder of their own.
 */
#include "guild/competition/GCompFightingRecords.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/ServerTest.h"

TEST_F(ServerTest, ReportsOfAWatchedMatchComeOnce)
{
    SetDate("2026-12-22T10:00:00"); // on the day of a final there is no match but his guild's
    AtServer([](LocalServer::Player& player) { player.world.services.chatLines["competition"](player, {"1", "2"}); });
    PassTime(60);
    StepUntil([] { return GCompHolderVisitor::GetBaseInfoSyn()->eventStatus == GCompEventsStatus::TeamEvents; });
    const int32_t match = GCompHolderVisitor::GetMatchSyn()->matches.back()->matchId;
    GCompFightingRecordHolder& reports = GCompFightingRecordHolder::Instance();
    const auto ask = [&](int32_t type)
    {
        groupCompetition::CommonGetDataReqMsg request;
        request.set_reqtype(type);
        request.mutable_livepara()->set_matchid(static_cast<uint32_t>(match));
        // Read anew at each call: the second request names the date of the last report already
        // held.
        request.mutable_livepara()->set_latesttime(static_cast<uint64_t>(reports.GetLastMsgDate(match)));
        bool isThere = false;
        NetMsg_GroupCompetition::GetData(request, [&isThere](const auto&) { isThere = true; });
        // Nothing may be checked before the reply is handled, and isThere must outlive the
        // callback that writes to it.
        StepUntil([&isThere] { return isThere; });
    };
    ask(groupCompetition::LiveMsg);
    EXPECT_EQ(reports.GetMatchMsg(match).size(), 3U) << "there before the reply";
    EXPECT_EQ(reports.GetMatchMsg(match).front()->personalFightingRecords.size(), 3U);
    const auto details = GCompHolderVisitor::GetDetailInfoSyn();
    ASSERT_EQ(details->groupScores.size(), 2U);
    EXPECT_EQ(details->groupScores[0]->battleResult, GCompBattleResult::Fighting);
    EXPECT_TRUE(details->mvp);
    ask(groupCompetition::LiveMsg);
    EXPECT_EQ(reports.GetMatchMsg(match).size(), 3U) << "none twice";

    PassTime(20);
    StepUntil([&] { return reports.GetMatchMsg(match).size() == 4; });
    ask(groupCompetition::LeaveLivePage);
}
