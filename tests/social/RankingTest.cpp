/*
 * Runs the ranking screen against a local server and checks the rows, the player's own row, the
 * champion, the detail view and the ways that lead there. The fixture hooks into the server to
 * note which rankings are asked for; its helpers open a ranking or push a message and then step
 * until nothing waits for an answer. What belongs to the server is touched on its own thread
 * through Run or AtServer, while the views and the managers' singletons are read straight from the
 * test. The last selection is kept, so the order of openings matters.
 */
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "navigation/GotoUtil.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RankService/RankService.pb.h"
#include "protocol/WorshipService/WorshipService.pb.h"
#include "protocol/request/request.pb.h"
#include "social/ranking/NetMsg_Ranking.h"
#include "social/ranking/RankingDataMgr.h"
#include "social/ranking/UIRankingLogic.h"
#include "social/ranking/UIRankingView.h"
#include "support/ServerTest.h"
#include "ui/ListView.h"
#include "welfare/worship/UIWorshipDataMgr.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using RankService::ERankRequestType;
using RankService::MsgRankRequest;
using RankService::MsgRankResponse;
using testing::ElementsAre;

/// A player of level 20 among two dozen others who looks at the rankings.
class RankingTest : public ServerTest
{
protected:
    static constexpr const char* Column = "UI_Ranking/offset/Right/";

    RankingTest()
    {
        Views().ShowDefaultView();
        // A known start makes Asked() predictable: opening a ranking asks for the selected one
        // first and for the wanted one after it. So the peak arena gives 101 and 105, and the
        // arena itself 101 twice.
        UIRankingLogic::Instance().curSelectRankType = eRankingType::AREN;
        server.Run(
            [this](LocalServer::World& world)
            {
                world.onRequest = [this](const auto&, const request::Request& request)
                {
                    MsgRankRequest asked;
                    // The command is compared first, so the body of another request is not parsed
                    // as a ranking request. A body that does not parse leaves no entry.
                    if (request.header().command() == MsgDef::MSG_RANKING &&
                        asked.ParseFromString(request.body().serialized_content()))
                    {
                        m_asked.push_back(asked.ranktype());
                    }
                };
            });
    }

    ~RankingTest() override
    {
        // The hook holds this, and the server outlives this part of the object. An empty hook has
        // to take its place before m_asked is destroyed.
        server.Run([](LocalServer::World& world) { world.onRequest = [](const auto&, const auto&) {}; });
    }

    std::vector<int32_t> Asked() const
    {
        std::vector<int32_t> asked;
        // Copies on the server's thread, where the hook writes. The result is a local taken by
        // reference, so this counts on Run returning only after the lambda has ended.
        server.Run([&](LocalServer::World&) { asked = m_asked; });
        return asked;
    }
    /// Until the server has answered.
    static void Open(eRankingType ranking)
    {
        UIRankingLogic::GotoRanking(ranking);
        Settle();
    }
    static void Settle()
    {
        // Right after a request the waiting view may not be up yet, and StepUntil would end at
        // once. The first steps give it time to appear, the last ones give the answer time to
        // reach the rows.
        StepFor(0.3f);
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        StepFor(0.3f);
    }
    static ListView& List() { return *SceneObject::Find(std::string(Column) + "Rows/List")->Get<ListView>(); }
    // Counts from 0 among the cells now shown, so Row(3) is the fourth place. The reference is
    // good only until the list is filled anew, hence callers fetch it again after each Open.
    static SceneObject& Row(size_t place) { return *List().ShownCells().at(place)->Content(); }
    static std::string TextOf(size_t place, const std::string& part)
    {
        return Row(place).FindChild("Row/" + part)->Get<engine::Label>()->Text();
    }
    // Takes the path with its leading "Row/", which TextOf adds by itself.
    static bool IsShown(SceneObject& row, const std::string& part) { return row.FindChild(part)->IsActive(); }
    // The fourth part of the clip region is the height left for rows. It is 535 when the list
    // stands alone, 400 with the own row below the same heading, and 265 when the champion takes
    // another 135.
    static float ListHeight() { return List().GetPanel()->ClipRegion().w; }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips"); }

    /// What the server sends unasked.
    void Push(const MsgRankResponse& message) const
    {
        AtServer([&](LocalServer::Player& player) { player.Push(MsgDef::MSG_RANKING, message); });
        Settle();
    }
    static MsgRankResponse Message(ERankRequestType type, eRankingType ranking)
    {
        MsgRankResponse message;
        message.set_requesttype(type);
        message.set_ranktype(static_cast<int32_t>(ranking));
        return message;
    }

private:
    std::vector<int32_t> m_asked; // belongs to the server's thread
};

// Level 19 is one short of the 20 that the toast names. The request for 105 goes out all the same,
// but the list keeps the arena's 25 entries: two dozen others and the player.
TEST_F(RankingTest, ARankingThatNeedsAHigherLevelLeavesTheOneBefore)
{
    AtServer([](LocalServer::Player& player) { player.records.Change(DataSyn::USER_DATA, player.id)["level"] = 19; });
    Open(eRankingType::PEAK_ARENA);
    EXPECT_THAT(Asked(), ElementsAre(101, 105));
    EXPECT_EQ(Toast(), "该排行榜需要20级开放");
    EXPECT_EQ(RankingDataMgr::Instance().rankingList().size(), 25);
    EXPECT_EQ(TextOf(0, "Plate/Info/Name"), "云中子") << "the arena's";
    EXPECT_FALSE(IsShown(Row(0), "Row/Description"));

    Views().CloseView<UIRankingView>();
    // Show takes no ranking and goes by the last selection. That is the refused 105, so exactly
    // one more request is expected.
    UIRankingLogic::Show();
    Settle();
    EXPECT_THAT(Asked(), ElementsAre(101, 105, 105)) << "where he was last";

    // No step lies between this call and the check, so the box must be up as soon as GotoRanking
    // returns.
    UIRankingLogic::GotoRanking(eRankingType::GLORY);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "该排行榜不存在");
}

// Goes through the rankings in one screen on purpose: the row at a place may have served a guild
// before it serves a player, so parts hidden for one kind have to come back for the other.
TEST_F(RankingTest, RowsShowWhatTheirRankingGoesBy)
{
    Open(eRankingType::FIGHTING_ALL);
    Picture("RankingOfPower");
    EXPECT_TRUE(UIRankingLogic::IsActiveMyInfo());
    EXPECT_EQ(ListHeight(), 400);
    EXPECT_EQ(TextOf(0, "Description/Caption"), "总战力");
    // The first three places wear a medal instead of a number. Row(2) is the third place and the
    // last with a medal; Row(3) shows "4".
    EXPECT_TRUE(IsShown(Row(2), "Row/Medal"));
    EXPECT_FALSE(IsShown(Row(2), "Row/Rank"));
    EXPECT_FALSE(IsShown(Row(3), "Row/Medal"));
    EXPECT_EQ(TextOf(3, "Rank"), "4");

    Open(eRankingType::GANGS_FIGHTING);
    Picture("RankingOfGuilds");
    EXPECT_EQ(ListHeight(), 535) << "he is no guild";
    EXPECT_EQ(TextOf(0, "Plate/Info/Name"), "昆仑");
    EXPECT_EQ(TextOf(0, "Member"), "成员：13/30");
    EXPECT_FALSE(IsShown(Row(0), "Row/Plate/HeadFrame"));
    // A guild is not a player, so a touch on its row must not open the player's card. The same
    // touch on a player's row does so further down.
    UiDriver::Click(Row(0));
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIChatRoleInfo));

    Open(eRankingType::POPULARITY_RANK);
    EXPECT_EQ(TextOf(0, "Plate/Info/Name"), "云中子") << "residents have been praised, and the guilds are gone";
    Picture("RankingOfPopularity");

    Open(eRankingType::LEVEL_ALL);
    EXPECT_TRUE(IsShown(Row(0), "Row/Plate/HeadFrame")) << "the guild's row shows a player again";
    EXPECT_FALSE(IsShown(Row(0), "Row/GuildIcon"));
    UiDriver::Click(Row(0));
    EXPECT_EQ(UiDriver::Text("UI_ChatRoleInfo/offset/Info/Name"), "云中子");
}

TEST_F(RankingTest, TheOwnRowTellsHowThePlaceHasChanged)
{
    Open(eRankingType::AREN);
    const std::string mine = std::string(Column) + "MyInfo";
    // Pushes an own row with the given change and waits for its name to appear. Every call needs a
    // new name, since the name is what tells this message from the one before.
    const auto show = [&](int32_t rankCount, const std::string& name)
    {
        MsgRankResponse message = Message(RankService::RANK_LIST, eRankingType::AREN);
        message.mutable_myrankinfo()->set_rankcount(rankCount);
        message.mutable_myrankinfo()->set_heroname(name);
        Push(message);
        // Nobody asked for this message, so no waiting view marks its arrival and Settle alone
        // proves nothing.
        StepUntil([&] { return UiDriver::Text(mine + "/Plate/Info/Name") == name; });
    };
    show(0, "a");
    EXPECT_FALSE(UiDriver::IsShown(mine + "/Change"));
    // The sign picks the arrow and is left out of the number: -5 gives "5" with the arrow down, 2
    // gives the arrow up, and 0 hides the whole part. The brackets in the name look like colour
    // markup and must stay plain text.
    show(-5, "[ff0000]b");
    EXPECT_EQ(UiDriver::Text(mine + "/Change/Number"), "5");
    EXPECT_EQ(SceneObject::Find(mine + "/Change/Arrow")->Get<engine::Sprite>()->SpriteName(), "ect_down");
    EXPECT_EQ(UiDriver::Text(mine + "/Plate/Info/Name"), "[ff0000]b") << "as he typed it";
    show(2, "c");
    EXPECT_EQ(SceneObject::Find(mine + "/Change/Arrow")->Get<engine::Sprite>()->SpriteName(), "ect_up");
}

TEST_F(RankingTest, TheLastChampionStandsAboveTheArena)
{
    // The server's own answer has to be in first, or it could replace the list that the test sets
    // next.
    StepUntil([] { return UIWorshipDataMgr::Instance().GetWorshipInfo() != nullptr; });
    UIWorshipDataMgr::Instance().UpdateWorshipList({}); // the server has named somebody
    Open(eRankingType::AREN);
    // An empty list means a vacant place, which leaves the rows their 400.
    StepUntil([] { return SceneObject::Find("UI_Ranking/offset/Vacant") != nullptr; });
    EXPECT_EQ(ListHeight(), 400);

    const auto champion = std::make_shared<WorshipService::WorshipInfo>();
    champion->set_username("碧霄");
    champion->set_level(58);
    champion->set_imageid("head_1_0");
    champion->set_headframe("headbox_1");
    UIWorshipDataMgr::Instance().UpdateWorshipList({champion});
    // The ranking is opened again because the champion was set after the last opening.
    Open(eRankingType::AREN);
    Picture("RankingOfTheArena");
    EXPECT_FALSE(UiDriver::IsShown("UI_Ranking/offset/Vacant"));
    EXPECT_EQ(UiDriver::Text(std::string(Column) + "Champion/Plate/Info/Name"), "碧霄");
    EXPECT_EQ(ListHeight(), 265);
    UIWorshipDataMgr::Instance().UpdateWorshipState(false);
    UiDriver::Click(std::string(Column) + "Champion/WorshipButton");
    EXPECT_EQ(Toast(), "现在不能膜拜");

    Open(eRankingType::LEVEL_ALL);
    // The champion's part is gone altogether in another ranking, not just hidden, so this looks
    // for the object itself.
    StepUntil([] { return !SceneObject::Find(std::string(Column) + "Champion"); });
    EXPECT_FALSE(UiDriver::IsShown("UI_Ranking/offset/Vacant"));
}

// The first part starts a new list and the second part adds to what is kept: "ab", then "c" and
// "d" make "abcd", and the next first part leaves just "e".
TEST_F(RankingTest, PartsOfARankingAreKeptUntilTheNextOrTheLogout)
{
    const auto send = [&](ERankRequestType part, const std::string& players)
    {
        MsgRankResponse message = Message(part, eRankingType::AREN);
        for (const char player : players)
        {
            message.add_ranklist()->set_heroname(std::string(1, player));
        }
        Push(message);
    };
    // Joins the one-letter names in list order, so a missing, doubled or misplaced player shows up
    // as a different string.
    const auto await = [](const std::string& players)
    {
        StepUntil(
            [&]
            {
                std::string kept;
                for (const auto& row : RankingDataMgr::Instance().rankingList())
                {
                    kept += row->heroname();
                }
                return kept == players;
            });
    };
    send(RankService::RANK_LIST_PART1, "ab");
    await("ab");
    send(RankService::RANK_LIST_PART2, "c");
    await("abc");
    send(RankService::RANK_LIST_PART2, "d");
    await("abcd");
    send(RankService::RANK_LIST_PART1, "e");
    await("e");
    Logout();
    EXPECT_TRUE(RankingDataMgr::Instance().rankingList().empty());
}

TEST_F(RankingTest, APlayersDetailsShowHisPlacesAndTeams)
{
    std::string best;
    Open(eRankingType::FIGHTING_ALL);
    // The details are asked for by the player's id, which the list just opened supplies.
    best = RankingDataMgr::Instance().rankingList().front()->herouuid();
    NetMsg_Ranking::sendMainMsg(RankService::RANK_HERO_INFO, 101, best);
    Settle();
    StepFor(1);
    Picture("RankingDetails");
    const std::string view = "UI_RankingDetailInfo/offset/";
    EXPECT_EQ(UiDriver::Text(view + "Info/Name"), "云中子");
    EXPECT_EQ(UiDriver::Text(view + "Places/levelAll/Value"), "1");
    EXPECT_EQ(UiDriver::Text(view + "Places/endless/Value"), "未上榜");
    EXPECT_EQ(UiDriver::Text(view + "Teams/1/Magic/Level"), "Lv.1");
    EXPECT_TRUE(UiDriver::IsShown(view + "Teams/1/Heroes/4"));
    EXPECT_FALSE(UiDriver::IsShown(view + "Teams/1/Heroes/5"));
    EXPECT_FALSE(UiDriver::IsShown(view + "Teams/2"));
    // Saving, clearing and recovering the views stands for a change of scene. The recovered view
    // must fill itself again without a new touch by the player.
    Views().SaveCurrentShowViews(GameSceneType::MainCity);
    Views().ClearAllView(true);
    Views().RecoverShowingViews(GameSceneType::MainCity);
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text(view + "Info/Name"), "云中子") << "a battle lay between";
    UiDriver::Click(view + "BackButton");

    // An unknown id gets no empty view but a toast.
    NetMsg_Ranking::sendMainMsg(RankService::RANK_HERO_INFO, 101, "nobody");
    Settle();
    EXPECT_FALSE(Views().IsOnShowing(ViewID::RankingDetailInfo));
    EXPECT_EQ(Toast(), "对方没有可以查看的英雄");
}

TEST_F(RankingTest, TablesAndTasksLeadToRankings)
{
    GotoUtil::GoToView(GoToType::TO_ARENA_RANK);
    Settle();
    EXPECT_THAT(Asked(), ElementsAre(101, 101));
    // The way for power leads to the ranking of teams, not to FIGHTING_ALL.
    GotoUtil::GoToView(GoToType::TO_POWER_RANK);
    Settle();
    EXPECT_EQ(UIRankingLogic::Instance().curSelectRankType, eRankingType::TEAM_FIGHTING_ALL);
}
