/*
 * Checks the ranking screen of the competition against replies that the test itself writes. Add
 * and Fill build the guilds, and Open hands the reply to the server, shows the screen anew and
 * waits for it. The tests then read its rows, the player's own guild, the countdown and the
 * buttons that lead to the last season.
 */
#include "guild/competition/GCompAuditionLogic.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/ServerTest.h"
#include "util/TimeUtil.h"

using groupCompetition::CommonGetDataRspMsg;

namespace
{

/// The server answers with a ranking of the test's own.
class AuditionTest : public ServerTest
{
protected:
    AuditionTest() { ShowMainScreen(); }

    static void Add(CommonGetDataRspMsg& reply, const std::string& name, uint64_t power, int32_t upNum, int32_t rank)
    {
        // Rows are appended, so the order of the calls is the order on the screen, whatever rank
        // is passed.
        Fill(*reply.mutable_selectiondata()->add_rankings(), name, power, upNum, rank);
    }
    static void Fill(groupCompetition::SelectionGroupData& guild, const std::string& name, uint64_t power,
                     int32_t upNum, int32_t rank)
    {
        guild.set_name(name);
        guild.set_fighting(power);
        // The field is unsigned, so -1 travels as 4294967295, and the client has to read it as
        // negative again. The same goes for the rank below.
        guild.set_upnum(static_cast<uint32_t>(upNum));
        guild.set_ranking(static_cast<uint32_t>(rank));
    }
    void Open(CommonGetDataRspMsg& reply, int64_t secondsLeft)
    {
        // Closed first, or the wait at the end would be satisfied by the screen of the call
        // before.
        Views().CloseView(ViewID::GCompAudition);
        reply.set_rsttype(groupCompetition::SUCCESS);
        // The time is in milliseconds. The extra 500 keep the countdown half a second away from a
        // change, so that a few frames of delay don't alter the text.
        reply.mutable_selectiondata()->set_selectionendtime(
            static_cast<uint64_t>(TimeUtil::GetServerTime() + secondsLeft * 1000 + 500));
        server.SetReply(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, reply);
        GCompAuditionLogic::ShowView();
        StepUntil([] { return Views().IsOnShowing(ViewID::GCompAudition); });
    }
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_GCompAudition/offset/" + path); }
    static bool IsShown(const std::string& path) { return UiDriver::IsShown("UI_GCompAudition/offset/" + path); }
    static std::string Row(int32_t index, const std::string& path)
    {
        return "LeftPanel/Scroll View/Table/GCompAudutionItem_" + std::to_string(index) + "/" + path;
    }
};

} // namespace

TEST_F(AuditionTest, RanksGuildsUntilItEnds)
{
    CommonGetDataRspMsg reply;
    // A power beyond 32 bits, which must be shown without being cut.
    Add(reply, "昆仑", 5'000'000'000, -1, 1);
    Add(reply, "蓬莱", 300, 2, 2);
    Add(reply, "碧游", 200, 0, 3);
    Fill(*reply.mutable_selectiondata()->mutable_owngroupdata(), "昆仑", 5'000'000'000, -1, 1);
    // 90061 seconds are 86400 + 3600 + 60 + 1, one of each unit. Two seconds later the minute has
    // run over to 0 and 59.
    Open(reply, 90061);
    EXPECT_EQ(Text("LeftPanel/TimeDesc/Time2"), "距离海选结束：1天1时1分1秒");
    StepFor(2);
    EXPECT_EQ(Text("LeftPanel/TimeDesc/Time2"), "距离海选结束：1天1时0分59秒");
    Picture("Audition");
    EXPECT_EQ(Text(Row(0, "Fighting")), "5000000000");
    EXPECT_EQ(Text("RightPanel/GroupFight/Fighting"), "5000000000");
    // Up and down for the changes -1, 2 and 0: a guild that has kept its place gets neither mark.
    const std::pair<bool, bool> marks[] = {{false, true}, {true, false}, {false, false}};
    for (int32_t i = 0; i < 3; ++i)
    {
        EXPECT_EQ(IsShown(Row(i, "Up")), marks[i].first);
        EXPECT_EQ(IsShown(Row(i, "Down")), marks[i].second);
    }

    // One row instead of three, an end that has passed, and no word about the player's own guild,
    // whose rank of 1 stays from the reply before.
    CommonGetDataRspMsg shorter;
    Add(shorter, "蓬莱", 300, 1, 1);
    Open(shorter, -10);
    EXPECT_FALSE(IsShown(Row(1, "GroupName"))) << "rows of a longer ranking";
    EXPECT_EQ(Text("RightPanel/GroupRank/Num"), "1") << "the server hasn't told anew";
    EXPECT_EQ(Text("LeftPanel/TimeDesc/Time2"), "海选已经结束");

    // A rank of -1 means no place in the ranking, so another label stands where the number was.
    Fill(*shorter.mutable_selectiondata()->mutable_owngroupdata(), "昆仑", 1, 0, -1);
    Open(shorter, 10);
    EXPECT_FALSE(IsShown("RightPanel/GroupRank/Num"));
    EXPECT_TRUE(IsShown("RightPanel/GroupRank/Rank"));
}

TEST_F(AuditionTest, LeadsToTheLastSeason)
{
    CommonGetDataRspMsg reply;
    // A first session has none before it, so the two buttons appear from the second on.
    for (const int32_t session : {1, 2})
    {
        Sync({{DataSyn::GCompBase, R"({"isStart":true,"session":)" + std::to_string(session) + "}"}});
        Open(reply, 10);
        EXPECT_EQ(IsShown("LeftPanel/BtnChampion"), session > 1);
        EXPECT_EQ(IsShown("LeftPanel/BtnEventReview"), session > 1);
    }
    // The screen of session 2 is still open. Without matches of the last season its button gives a
    // tip, and with one match it opens the bracket.
    Sync({{DataSyn::GCompAudition, R"({"id":"1"})"}});
    UiDriver::Click("UI_GCompAudition/offset/LeftPanel/BtnEventReview");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "没有上届比赛的数据");
    Sync({{DataSyn::GCompAudition, R"({"id":"1","lastMatches":[{"matchId":1,"position":1,"curStatus":5}]})"}});
    UiDriver::Click("UI_GCompAudition/offset/LeftPanel/BtnEventReview");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::GCompMain));
}
