/*
 * Plays through the window in which a player follows a running match or looks at a finished one
 * again. The fixture brings the local server to the team events and waits until the client's
 * holders know it; the tests then open the window with a match and compare its labels with the
 * same holders. Requests are checked by the bytes sent, refusals by a reply set in advance, and
 * the rows of the list by reports handed directly to the client.
 */
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/competition/GCompFightingRecords.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompLivePlaybackLogic.h"
#include "guild/competition/GCompMainLogic.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/ServerTest.h"
#include "ui/ListView.h"

using engine::SceneObject;

namespace
{

const std::string LiveScreen = "UI_GCompLivePlayback/offset/";

/// Team events have been fought for a minute.
class LiveViewTest : public ServerTest
{
protected:
    LiveViewTest()
    {
        AtServer(
            [](LocalServer::Player& player) {
                player.world.services.chatLines["competition"](player, {"1", "2"});
            });
        PassTime(60);
        ShowMainScreen();
        // The server changes first and the client hears of it later; without this wait a test
        // could find no match with the status it looks for.
        StepUntil([] { return GCompHolderVisitor::GetBaseInfoSyn()->eventStatus == GCompEventsStatus::TeamEvents; });
    }

    static std::shared_ptr<const GCompMatchData> Match(GCompEventsStatus status)
    {
        const auto& matches = GCompHolderVisitor::GetMatchSyn()->matches;
        const auto match = std::ranges::find(matches, status, &GCompMatchData::curStatus);
        return match == matches.end() ? nullptr : *match;
    }
    static bool IsOpen() { return Views().IsOnShowing(ViewID::GCompLivePlayback); }
    static std::string Text(const std::string& path) { return UiDriver::Text(LiveScreen + path); }
};

} // namespace

TEST_F(LiveViewTest, FollowsAMatch)
{
    const auto match = Match(GCompEventsStatus::TeamEvents);
    GCompLivePlaybackLogic::ShowView(match);
    StepUntil(IsOpen);
    StepFor(0.5f);
    Picture("LiveMatch");
    EXPECT_EQ(Text("TopPanel/TopLabel"), "团队赛进行中");
    EXPECT_EQ(Text("TopPanel/Left/GroupName"), match->groupA->groupName);
    EXPECT_EQ(UiDriver::Find(LiveScreen + "BtnClose/ZT1")->Get<engine::Sprite>()->SpriteName(), "ZTZhiBo");
    EXPECT_NE(Text("CenterPanel/Head/Name"), "虚位以待");

    // Must stay a reference to the holder's list; a copy would not grow and the wait below would
    // see nothing new.
    const auto& reports = GCompFightingRecordHolder::Instance().GetMatchMsg(match->matchId);
    const size_t before = reports.size();
    PassTime(60);
    StepUntil([&] { return reports.size() > before; });
    StepFor(0.5f);
    const auto score = GCompHolderVisitor::GetDetailInfoSyn()->groupScores[0]->score;
    EXPECT_EQ(Text("TopPanel/Left/GroupPoint"), "积分：" + std::to_string(score));

    groupCompetition::CommonGetDataRspMsg refusal;
    refusal.set_rsttype(groupCompetition::DATA_ERROR);
    refusal.set_tipmsg("稍后再来");
    // The refusal has to be set before the click, because closing asks the server first: with
    // DATA_ERROR the window stays open and shows the tip.
    server.SetReply(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, refusal);
    UiDriver::Click(LiveScreen + "BtnClose");
    AwaitAnswers();
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_GET_DATA), "08 19");
    EXPECT_TRUE(IsOpen());
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "稍后再来");
    // Closes the window without asking the server, so that ShowView starts from a closed one and
    // meets the refusal too.
    Views().CloseView(ViewID::GCompLivePlayback);
    GCompLivePlaybackLogic::ShowView(match);
    AwaitAnswers();
    StepFor(0.5f);
    EXPECT_FALSE(IsOpen()) << "without reports";
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "稍后再来");
}

TEST_F(LiveViewTest, AsksForLaterReportsOnly)
{
    // Both requests carry the same match and the same latest time; the status alone changes the
    // second byte, and with it the kind of request.
    const std::pair<GCompEventsStatus, const char*> requests[] = {
        {GCompEventsStatus::PersonalEvents, "08 04 12 0e 0d 07 00 00 00 11 00 68 e5 cf 8b 01 00 00"},
        {GCompEventsStatus::Finish, "08 05 12 0e 0d 07 00 00 00 11 00 68 e5 cf 8b 01 00 00"}};
    // Gives the holder one report of match 7, whose time the requests then name as the latest one
    // known.
    Sync({{DataSyn::GCompFightingRecord,
           R"({"id":"1","matchId":7,"time":1700000000000,"personalFightingRecords":[]})"}});
    for (const auto& [status, request] : requests)
    {
        auto match = std::make_shared<GCompMatchData>();
        match->matchId = 7;
        match->curStatus = status;
        GCompLivePlaybackLogic::ShowView(match);
        AwaitAnswers();
        EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_GET_DATA), request);
    }
}

TEST_F(LiveViewTest, ReportsHaveUpToThreeFights)
{
    const auto match = Match(GCompEventsStatus::TeamEvents);
    GCompLivePlaybackLogic::ShowView(match);
    StepUntil(IsOpen);
    // Left open after battleResult: the loop adds the number and the closing brace for each fight.
    const std::string fight =
        R"({"offendName":"[甲]","defendName":"乙","continueWin":2,"personalScore":15,"groupScore":6,"battleResult":)";
    // A single fight is shown in One, two or three in the items of Table, and a fourth has no
    // item: four results end at Table/Item2. Here 2 prints 战胜, 3 负于 and 4 战平, while 1 prints no
    // word and leaves two spaces between the names.
    const struct
    {
        std::vector<const char*> results; // of the fights in the report
        const char* item;                 // the last one that is shown
        const char* text;
        const char* hidden;
    } cases[] = {{{"2", "2", "2", "2"}, "Table/Item2", "[甲] 战胜 乙", "One"},
                 {{"3", "4"}, "Table/Item1", "[甲] 战平 乙", "Table/Item2"},
                 {{"1"}, "One", "[甲]  乙", "Table"},
                 {{"2", "4", "3"}, "Table/Item2", "[甲] 负于 乙", "One"}};
    for (const auto& expected : cases)
    {
        SCOPED_TRACE(expected.text);
        std::string fights;
        for (const char* result : expected.results)
        {
            fights += (fights.empty() ? "" : ",") + fight + result + "}";
        }
        Sync({{DataSyn::GCompFightingRecord, R"({"id":"1","time":1700000000000,"matchId":)" +
                                                 std::to_string(match->matchId) + R"(,"personalFightingRecords":[)" +
                                                 fights + "]}"}});
        SceneObject& row = *UiDriver::Find(LiveScreen + "ListView")->Get<ListView>()->ShownCells()[0]->Content();
        // The brackets around 甲 must come out as text and not be taken for markup of the label.
        EXPECT_EQ(row.FindChild(expected.item)->Get<engine::Label>("Fighting")->PrintedText(), expected.text);
        EXPECT_FALSE(row.FindChild(expected.hidden)->IsActive());
    }
    Picture("Reports");
}

TEST_F(LiveViewTest, ShowsMatchesOfTheLastSeasonAgain)
{
    GCompMainLogic::ShowLastSessionView();
    StepFor(0.5f);
    UiDriver::Click("LeftPanel/Group1/BtnCheck");
    UiDriver::ClickAgain();
    StepUntil(IsOpen);
    StepFor(1);
    EXPECT_EQ(Text("TopPanel/TopLabel"), "比赛已结束");
    EXPECT_EQ(UiDriver::Find(LiveScreen + "BtnClose/ZT1")->Get<engine::Sprite>()->SpriteName(), "ZTReview");
    // Who won is not known beforehand, so it is read from the left side. The right side must then
    // show the opposite, and the left one must not show both signs.
    const bool hasWonA = UiDriver::IsShown(LiveScreen + "TopPanel/Left/GroupHead/Victory");
    EXPECT_EQ(UiDriver::IsShown(LiveScreen + "TopPanel/Right/GroupHead/Fail"), hasWonA);
    EXPECT_NE(UiDriver::IsShown(LiveScreen + "TopPanel/Left/GroupHead/Fail"), hasWonA);
    EXPECT_FALSE(GCompLivePlaybackLogic::Instance().ViewData().MsgList().empty());
    Picture("Playback");
    UiDriver::Click(LiveScreen + "BtnClose");
    StepFor(1);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::GCompMain));
}
