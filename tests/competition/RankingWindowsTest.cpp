/*
 * Opens the competition's smaller windows, for rewards, players, guilds, a guild's card and
 * passing messages, and reads back what they show. Ranking data does not come from a season:
 * Answer and Refuse fix the server's reply to the data request, which must happen before the
 * window or the tab that asks is used. ShownTexts turns the rows of a list into one string, so a
 * single comparison covers order, number of rows and hidden texts. Lists reuse their rows, hence
 * the tests also change pages and look for leftovers.
 */
#include "guild/competition/GCompGroupInfoLogic.h"
#include "guild/competition/GCompGroupRankLogic.h"
#include "guild/competition/GCompPersonalRankLogic.h"
#include "guild/competition/GCompRecords.h"
#include "guild/competition/GCompRewardLogic.h"
#include "guild/competition/GCompRuleLogic.h"
#include "net/MessageMonitor.h"
#include "playerdata/GameData.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/ServerTest.h"

using groupCompetition::CommonGetDataRspMsg;

namespace
{

class CompetitionWindowsTest : public ServerTest
{
protected:
    CompetitionWindowsTest() { ShowMainScreen(); }

    void Answer(const CommonGetDataRspMsg& reply) { server.SetReply(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, reply); }
    void Refuse()
    {
        CommonGetDataRspMsg refusal;
        refusal.set_rsttype(groupCompetition::DATA_ERROR);
        refusal.set_tipmsg("稍后再来");
        Answer(refusal);
    }
};

/// "1 2 3" for the places of a list, with what is written there.
std::string ShownTexts(const std::string& list, const std::string& cell, std::initializer_list<const char*> texts)
{
    std::string all;
    for (int32_t place = 0;; ++place)
    {
        // Rows are counted from _0 and the first one missing or hidden ends the list, so rows
        // after a gap would not be noticed. Every row begins with | and each visible text is
        // followed by a space; a row whose texts are all hidden gives a bare |.
        const std::string row = list + "/" + cell + "_" + std::to_string(place);
        if (!UiDriver::IsShown(row))
        {
            return all;
        }
        all += "|";
        for (const char* text : texts)
        {
            all += UiDriver::IsShown(row + "/" + text) ? UiDriver::Text(row + "/" + text) + " " : "";
        }
    }
}

} // namespace

TEST_F(CompetitionWindowsTest, RewardsPageByPage)
{
    const auto rows = []
    {
        return ShownTexts("UI_GCompReward/offset/Scroll View/Grid", "GCompRewardItem",
                          {"Desc", "RankSingle", "RankTable/RankLabel", "RankTable/RankLabel2"});
    };
    GCompRewardLogic::ShowView(GCompRewardType::Score);
    StepFor(1);
    // Five rows. The first three, for the places 1 to 3, have no visible text here; then follow 4
    // to 10 and 11 to 50.
    EXPECT_EQ(rows(), "||||4 10 |11 50 ");
    Picture("CompetitionRewards");
    UiDriver::Click("UI_GCompReward/offset/LeftButtonList/Toggle_4");
    StepFor(0.5f);
    // One row fewer than before: the fifth must be hidden, and the others must drop the places
    // they showed.
    EXPECT_EQ(rows(), "|帮主 |副帮主 |官员 |成员 ");
    EXPECT_FALSE(UiDriver::IsShown("UI_GCompReward/offset/Scroll View/Grid/GCompRewardItem_0/RankSign"))
        << "the same row had the mark of the first rank";
    Picture("CompetitionRewardsOfChampion");
    UiDriver::Click("UI_GCompReward/offset/BtnClose");
    StepFor(0.5f);
    GCompRewardLogic::ShowView(GCompRewardType::GroupRank);
    StepFor(0.5f);
    EXPECT_EQ(rows(), "|||3 4 |5 8 |9 16 ");
    EXPECT_TRUE(UiDriver::IsShown("UI_GCompReward/offset/LeftButtonList/Toggle_3/Mark")) << "the tab follows";
}

TEST_F(CompetitionWindowsTest, PlayersByScoreStreakAndKills)
{
    const std::string window = "UI_GCompPersonalRank/offset/";
    const auto rows = [&]
    {
        return ShownTexts(window + "Scroll View/Table", "GCompPersonalRankItem",
                          {"RankLabel", "Head/Name", "PersonalPoint"});
    };
    const std::string self = GameData::GetMainRoleUserIDbyDataHolder();
    CommonGetDataRspMsg reply;
    reply.set_rsttype(groupCompetition::SUCCESS);
    const auto add = [&](groupCompetition::GCompRankItem& row, const std::string& id, const std::string& name,
                         int32_t value, int32_t rank)
    {
        row.set_userid(id);
        row.set_username(name);
        row.set_headimage("10001");
        row.set_groupname("天机阁");
        row.set_value(value);
        row.set_rank(rank);
    };
    // Sent with rank 0, which alone would read 未上榜 as for 癸 below. He is second in the list, and
    // so his row at the top has no such text, like the other places up to the third.
    add(*reply.mutable_selfrankdata(), self, "我", 70, 0);
    // The colour mark in the name has to appear as written instead of colouring it.
    add(*reply.add_rankdata(), "u1", "甲[ff0000]", 90, 1);
    add(*reply.add_rankdata(), self, "我", 70, 2);
    add(*reply.add_rankdata(), "u3", "丙", 60, 3);
    add(*reply.add_rankdata(), "u4", "丁", 50, 4);
    Answer(reply);
    // The stage of this match gives the title 半决赛排名. The window keeps the match, so the end of the
    // request is the same on all three tabs.
    const auto match = std::make_shared<GCompMatchData>(GCompMatchData{.topType = GCompMatchTopType::Top4});
    GCompPersonalRankLogic::ShowView(match);
    StepUntil([] { return Views().IsOnShowing(ViewID::GCompPersonalRank); });
    StepFor(0.5f);
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_GET_DATA), "08 1c 1a 02 08 03");
    EXPECT_EQ(rows(), "|我 70 |甲[ff0000] 90 |我 70 |丙 60 |4 丁 50 ") << "the player first, and again at his place";
    EXPECT_TRUE(UiDriver::IsShown(window + "Scroll View/Table/GCompPersonalRankItem_2/Own"));
    EXPECT_FALSE(UiDriver::IsShown(window + "Scroll View/Table/GCompPersonalRankItem_1/Own"));
    EXPECT_EQ(UiDriver::Text(window + "Background/Title1/TitleLabel1"), "半决赛排名");
    Picture("CompetitionPlayers");

    // The click fails: neither heading nor mark may move to the tab that was pressed, because the
    // old list is still there.
    Refuse();
    UiDriver::Click(window + "BtnPersonalKill");
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_GET_DATA), "08 1a 1a 02 08 03");
    EXPECT_EQ(UiDriver::Text(window + "Background/Labellast"), "积分");
    EXPECT_TRUE(UiDriver::IsShown(window + "BtnPersonalPoint/Mark")) << "the tab goes with the list";

    // The message is used again, so the earlier rows must be cleared. Without selfrankdata no row
    // of the player stands at the top.
    reply.clear_rankdata();
    reply.clear_selfrankdata();
    add(*reply.add_rankdata(), "u9", "壬", 3, 12);
    add(*reply.add_rankdata(), "u0", "癸", 0, 0);
    Answer(reply);
    UiDriver::Click(window + "BtnHighest");
    StepUntil([&] { return UiDriver::Text(window + "Background/Labellast") == "连胜"; });
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_GET_DATA), "08 1b 1a 02 08 03");
    EXPECT_EQ(rows(), "|12 壬 3 |未上榜 癸 0 ");
}

TEST_F(CompetitionWindowsTest, GuildsByScoreAndChampions)
{
    const std::string window = "UI_GCompGroupRank/offset/";
    const auto rows = [&]
    {
        return ShownTexts(window + "Scroll View/Grid", "GCompGroupRankItem",
                          {"RankLabel", "NoData", "HasGroupInfo/ThePrevious", "HasGroupInfo/Group/Name",
                           "HasGroupInfo/Fighting", "HasGroupInfo/SinglePoint", "HasGroupInfo/Total"});
    };
    Refuse();
    GCompGroupRankLogic::ShowView(GCompGroupRankType::RankBattle);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "稍后再来");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::GCompGroupRank));

    CommonGetDataRspMsg reply;
    reply.set_rsttype(groupCompetition::SUCCESS);
    auto& ranking = *reply.mutable_groupscorerankrspdata();
    // Five places are announced but only three guilds sent, out of order: 4, 1 and 2. The window
    // has to sort them and fill the gaps, so 3 and 5 read 虚位以待, while the guild without a name at
    // place 2 gets dashes. Places 1 to 3 show no number as text.
    ranking.set_totalscorerankitemcount(5);
    for (const auto& [rank, name] : {std::pair(4, "丁"), {1, "甲"}, {2, ""}})
    {
        auto& guild = *ranking.add_scorerankitem();
        guild.set_ranking(rank);
        guild.set_groupname(name);
        // Larger than 32 bits can hold, so a narrower type anywhere on the way would change the
        // number.
        guild.set_fighting(5'000'000'000);
        guild.set_currentscore(100);
        guild.set_totalscore(300);
    }
    for (const int32_t session : {1, 2})
    {
        auto& champion = *ranking.add_historychampion();
        champion.set_session(session);
        champion.set_groupname("甲");
        champion.set_leadername("子");
        champion.set_score(400);
    }
    for (const char* name : {"丑", "寅", "卯"})
    {
        // Index 1 is the second session. It was added last and is shown first, with its assistants
        // on a line each; the first session has none, which leaves two spaces before 400.
        ranking.mutable_historychampion(1)->add_assistantname(name);
    }
    Answer(reply);
    GCompGroupRankLogic::ShowView(GCompGroupRankType::RankBattle);
    StepUntil([] { return Views().IsOnShowing(ViewID::GCompGroupRank); });
    StepFor(0.5f);
    const std::string byScore = "|甲 5000000000 100 300 |- - - |虚位以待 |4 丁 5000000000 100 300 |5 虚位以待 ";
    EXPECT_EQ(rows(), byScore);
    Picture("CompetitionGuilds");
    UiDriver::Click(window + "BtnChampion");
    StepFor(0.5f);
    EXPECT_EQ(rows(), "|第2届帮派争霸 甲 子 丑\n寅\n卯 400 |第1届帮派争霸 甲 子  400 ");
    Picture("CompetitionChampions");
    UiDriver::Click(window + "BtnGroupRank");
    StepFor(0.5f);
    // Both lists use the same grid and cell name: two rows must become five again with their own
    // columns.
    EXPECT_EQ(rows(), byScore) << "no champion's row is left";
}

TEST_F(CompetitionWindowsTest, AGuildsCardStaysBesideItsPlaceAndOnTheScreen)
{
    using engine::SceneObject;
    using engine::Vec3;

    const auto guild = std::make_shared<GCompGroupInfo>(GCompGroupInfo{.groupId = "g1",
                                                                       .groupName = "天机阁",
                                                                       .leaderName = "云中子",
                                                                       .gCompPower = 5'000'000'000,
                                                                       .groupLv = 7,
                                                                       .memberNum = 28,
                                                                       .maxMemberNum = 30});
    SceneObject* const place = SceneObject::Create("Place", Views().Roots().Of(UIViewType::Normal));
    // The card lies 210 beside the pressed place: x = 10 still sends it to the right, 11 to the
    // left. At the edges it is pushed back: 560 - 210 = 350 fits, but y = 300 becomes 195, and
    // -700 + 210 = -490 becomes -409.
    const std::pair<Vec3, Vec3> cases[] = {
        {{10, 0, 0}, {220, 0, 0}},
        {{11, 0, 0}, {-199, 0, 0}},
        {{560, 300, 0}, {350, 195, 0}},
        {{-700, -300, 0}, {-409, -195, 0}},
    };
    for (const auto& [pressed, card] : cases)
    {
        place->SetLocalPosition(pressed);
        // From the second case on the card is open already and has to move within the call, as no
        // step comes before its position is read.
        GCompGroupInfoLogic::ShowView(place, guild);
        const Vec3 shown = UiDriver::Find("UI_GCompGroupInfo/offset")->LocalPosition();
        EXPECT_NEAR(shown.x, card.x, 0.01f);
        EXPECT_NEAR(shown.y, card.y, 0.01f);
    }
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_GCompGroupInfo/offset/Members/Value"), "28/30");
    Picture("CompetitionGuildCard");
    GCompRewardLogic::ShowView(GCompRewardType::Score);
    // The card comes over the reward window without becoming the current one, and hiding it must
    // leave that window open.
    GCompGroupInfoLogic::ShowView(place, guild);
    EXPECT_EQ(Views().GetCurrentShownViewId(), ViewID::GCompReward);
    GCompGroupInfoLogic::HideView();
    EXPECT_FALSE(Views().IsOnShowing(ViewID::GCompGroupInfo));
    EXPECT_TRUE(Views().IsOnShowing(ViewID::GCompReward));
}

TEST_F(CompetitionWindowsTest, MessagesPassOverItsWindowsAlone)
{
    constexpr float Passing = 15; // seconds
    const auto announce = [](const std::string& winner)
    {
        MainMsg::MainMsgResponse message;
        message.set_type(MainMsg::GroupCompetitionMsg);
        message.set_id(30);
        message.set_info1(winner);
        message.set_info2("玉虚宫");
        MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_MainMsg, ProtobufHelper::Serialize(message));
    };
    const auto isPassing = [] { return UiDriver::IsShown("UI_GCompPMD/Top/Strip/PART_Pmd(Clone)"); };

    announce("天机阁");
    // No competition window is open, so the message has nowhere to pass and is dropped; the rounds
    // below check that it is not kept for later.
    EXPECT_FALSE(Views().IsOnShowing(ViewID::GCompPMD));
    for (int32_t time = 0; time < 3; ++time)
    {
        GCompRuleLogic::ShowView(GCompRuleViewType::MainRule);
        StepFor(0.3f);
        EXPECT_TRUE(Views().IsOnShowing(ViewID::GCompPMD));
        EXPECT_FALSE(isPassing()) << "what came before is gone";
        EXPECT_EQ(Views().GetCurrentShownViewId(), ViewID::GCompRule);
        Views().CloseView(ViewID::GCompRule);
        StepFor(0.3f);
        EXPECT_FALSE(Views().IsOnShowing(ViewID::GCompPMD));
    }
    GCompRuleLogic::ShowView(GCompRuleViewType::MainRule);
    announce("碧游宫");
    EXPECT_TRUE(isPassing());
    EXPECT_TRUE(Views().IsOnShowing(ViewID::GCompPMD));
    // Half of the time is 7.5 seconds, when it still passes; 15 more make 22.5, past its end, and
    // it must not start again.
    StepFor(Passing / 2);
    EXPECT_EQ(UiDriver::Text("UI_GCompPMD/Top/Strip/PART_Pmd(Clone)/Scroll View/Label"),
              "今日的帮派争霸中碧游宫战胜了玉虚宫！");
    Picture("CompetitionMessage");
    StepFor(Passing);
    EXPECT_FALSE(isPassing()) << "once";
}
