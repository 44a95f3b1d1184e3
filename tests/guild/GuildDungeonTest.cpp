/*
 * Plays the guild dungeon through its windows against the local server: opening and resetting
 * chapters, the map, donations, entering a level and the ranking. A test usually changes the guild
 * on the server with Prepare, which tells the members and opens the list anew, then clicks and
 * compares toasts, requests and texts. Open and Rest wait until the client has caught up. Toast
 * closes the message it reads, so the order of the checks matters. The last tests see to it that
 * losing the guild closes these windows and that opening them repeatedly leaves no widgets behind.
 */
#include "localserver/services/GuildDungeon.h"
#include "campaign/CopyCfg.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Widget.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupMainLogic.h"
#include "guild/GuildTest.h"
#include "guild/dungeon/GroupCopyDonateViewLogic.h"
#include "guild/dungeon/GroupCopyMainLogic.h"
#include "guild/dungeon/GroupCopyMapLogic.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "localserver/Guilds.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "script/LuaManager.h"
#include "support/ForegroundRequests.h"
#include "support/ReplacedMethods.h"
#include "util/TimeUtil.h"

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

namespace
{

// First is the row of chapter 401 and Second that of 402. Both end in a slash and take the name of
// a child; Levels takes a level id and then the child.
const std::string First = "UI_GroupCopyMain/offset/Scroll View/Table/GroupCopyMapItem_0/";
const std::string Second = "UI_GroupCopyMain/offset/Scroll View/Table/GroupCopyMapItem_1/";
const std::string Levels = "UI_GroupCopyMap/LevelButtonPanel/ButtonList/StagePart_";

/// The leader of guild 1001 looks at its dungeon.
class GuildDungeonTest : public GuildTest
{
protected:
    GuildDungeonTest() { Open(); }

    // Closes the list before showing it, so that it is built from the records of this moment even
    // if it was open already.
    static void Open()
    {
        Views().CloseView(ViewID::GroupCopyMainView);
        GroupCopyMainLogic::ShowGroupCopyUI();
        StepUntil([] { return IsShown("UI_GroupCopyMain"); });
        Rest();
    }
    // UIWaiting has to go first, for it stands while a request is under way. The half second after
    // it is for the windows to settle.
    static void Rest()
    {
        StepUntil([] { return !Views().IsOnShowing(ViewID::UIWaiting); });
        StepFor(0.5f);
    }
    // Reading takes the message away: a second call gives an empty string unless a new toast has
    // come, so an old one can't pass for the answer to a later click.
    static std::string Toast()
    {
        const std::string toast = Views().IsOnShowing(ViewID::MsgTips) ? Text("UI_MsgTips") : "";
        Views().CloseView(ViewID::MsgTips);
        return toast;
    }
    // The pause lets the question come up before its right button, the one that agrees, is
    // clicked.
    static void AnswerYes()
    {
        StepFor(0.3f);
        Click("UI_MsgBox/offset/RightButton");
    }
    /// The client has the records when it is back at the list.
    void Prepare(const std::function<void(localserver::Guild&, localserver::GuildDungeon&)>& change)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                // The change is made in full before the members are told, so the client doesn't
                // get a half-changed guild. The player must be in a guild, as the result of
                // GuildOf is used unchecked.
                localserver::Guild& guild = *localserver::GuildOf(player);
                change(guild, localserver::DungeonOf(player.world, guild));
                localserver::TellMembers(player.world, guild);
            });
        Open();
    }
};

} // namespace

TEST_F(GuildDungeonTest, LeadersOpenChapters)
{
    EXPECT_EQ(Text(First + "Button"), "管理");
    EXPECT_EQ(Text(First + "Progress Bar/ProgressDesc"), "0.00%");
    EXPECT_EQ(Text(Second + "Button/Label"), "2级开放");
    Picture("GuildDungeon");
    Click(Second + "Cover");
    EXPECT_EQ(Toast(), "帮派达到2级后开放");

    // Level 2 is what chapter 402 needs, and 399 is one short of its price of 400. The question
    // still comes; the refusal follows the yes, and nothing is sent to the server.
    Prepare([](auto& guild, auto&) { guild.data.groupLevel = 2, guild.data.supplies = 399; });
    EXPECT_FALSE(IsShown(Second + "Cover"));
    Click(Second + "Button");
    AnswerYes();
    StepFor(0.3f);
    EXPECT_EQ(Toast(), "帮派物资不足：399/400");
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COPY_ADMIN), "");

    Prepare([](auto& guild, auto&) { guild.data.supplies = 400; });
    Click(Second + "Button");
    EXPECT_EQ(Text("UI_MsgBox/offset/content"), "是否花费400帮派物资开启本章？（现有400）");
    AnswerYes();
    // The progress text stands where "opens at level 2" stood and so shows that the chapter is
    // open. The effect belongs to the new chapter alone, and 400 - 400 leaves no supplies.
    StepUntil([] { return Text(Second + "Progress Bar/ProgressDesc") == "0.00%"; });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_COPY_ADMIN), "08 01 1a 05 0a 03 34 30 32");
    EXPECT_TRUE(IsShown(Second + "Fx_Mainviewitem"));
    EXPECT_FALSE(IsShown(First + "Fx_Mainviewitem"));
    EXPECT_EQ(GroupBaseDataHolder::Instance().get()->supplies, 0);
}

TEST_F(GuildDungeonTest, LeadersBeginAnew)
{
    // The chapter is at its second level, so the reset has something to undo: curLevelID must go
    // back to 41001.
    Prepare([](auto& guild, auto& dungeon)
            { guild.data.supplies = 500, dungeon.chapters["401"].record.curLevelID = "41002"; });
    // A chapter under way offers a choice between going on and starting over. A finished one,
    // further down, comes straight to the question.
    Click(First + "Button");
    StepFor(0.3f);
    Picture("GuildDungeonGoOrReset");
    Click("UI_GroupCopyGoOrReset/offset/Button2");
    EXPECT_EQ(Text("UI_MsgBox/offset/content"),
              "当前进度0.00%，重置会清除成员捐献的加成。是否花费200帮派物资重置？（现有500）");
    AnswerYes();
    StepUntil([] { return !IsShown("UI_GroupCopyGoOrReset"); });
    EXPECT_EQ(Toast(), "重置成功");
    EXPECT_TRUE(IsShown(First + "Fx_Mainviewitem"));
    EXPECT_EQ(GroupCopyMapRecordHolder::Instance().GetRecord("401")->curLevelID, "41001");

    Prepare([](auto&, auto& dungeon) { dungeon.chapters["401"].record.status = GroupCopyCmd::FINISH; });
    EXPECT_EQ(Text(First + "Progress Bar/ProgressDesc"), "已通关");
    Picture("GuildDungeonFinished");
    Click(First + "Button");
    AnswerYes();
    StepUntil([] { return Text(First + "Progress Bar/ProgressDesc") == "0.00%"; });
    // Two resets at 200 each: 500 - 200 = 300, then 300 - 200 = 100.
    EXPECT_EQ(GroupBaseDataHolder::Instance().get()->supplies, 100);
}

TEST_F(GuildDungeonTest, ScriptsOpenChaptersInTheirOwnWay)
{
    StartScripts();
    Prepare([](auto& guild, auto& dungeon)
            { guild.data.supplies = 199, dungeon.chapters["401"].record.status = GroupCopyCmd::NOTSTART; });
    // The script hands over two callbacks with different toasts, so the text tells which of them
    // the player is left with: the one given last, "redraw".
    const std::string script = folder.Write("open.lua", R"(
        local chapter = Quillmere.GroupCopyMapRecordHolder.GetRecordWithCfg("401")
        local function tell(text) return function() Quillmere.UIMsgTips.Show(text) end end
        Quillmere.GroupCopyMapOpenLogic.Show(tell("effect"), chapter, tell("redraw")))");
    ASSERT_TRUE(RunScriptFile(script));
    // Here the supplies are checked before the question: with 199 of 200 the refusal is there as
    // soon as the script has run.
    EXPECT_EQ(Toast(), "帮派物资不足：199/200");
    Prepare([](auto& guild, auto&) { guild.data.supplies = 200; });
    ASSERT_TRUE(RunScriptFile(script));
    AnswerYes();
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(Toast(), "redraw");
}

TEST_F(GuildDungeonTest, OthersOnlyLook)
{
    Prepare(
        [&](auto& guild, auto& dungeon)
        {
            guild.data.groupLevel = 2;
            // Takes the post from whoever leads the guild, the player among them. Other posts stay
            // as they are.
            for (const auto& member : guild.members)
            {
                member->post = member->post == groupproto::LEADER ? groupproto::MEMBER : member->post;
            }
            dungeon.chapters["401"].record.status = GroupCopyCmd::FINISH;
        });
    EXPECT_FALSE(IsShown("UI_GroupCopyMain/offset/WarPrice"));
    EXPECT_FALSE(IsShown(First + "Shuxing"));
    // The same button depends on the chapter's state: finished, it sends a member to the leaders,
    // but under way, it takes him to the map like anybody else.
    Click(First + "Button");
    EXPECT_EQ(Toast(), "请联系帮主或副帮主重置");
    Click(Second + "Button");
    EXPECT_EQ(Toast(), "请联系帮主或副帮主开启");
    Prepare([](auto&, auto& dungeon) { dungeon.chapters["401"].record.status = GroupCopyCmd::ONGOING; });
    Click(First + "Button");
    StepFor(0.5f);
    EXPECT_TRUE(IsShown("UI_GroupCopyMap"));
}

TEST_F(GuildDungeonTest, AMapLeadsToThePresentLevelAndToOtherChapters)
{
    GroupCopyMapLogic::Show("401");
    StepFor(0.5f);
    const auto fightsLeft = [] { return Text("UI_GroupCopyMap/bangpaifuben/Label/Label"); };
    EXPECT_EQ(fightsLeft(), "2/2");
    AtServer([](LocalServer::Player& player) { localserver::UseDungeonFight(player, "401"); });
    StepUntil([&] { return fightsLeft() == "1/2"; });
    // A whole day in seconds, so the daily renewal lies within it at whatever hour the test
    // begins.
    PassTime(24 * 60 * 60);
    StepUntil([&] { return fightsLeft() == "2/2"; });
    EXPECT_FALSE(IsShown("UI_GroupCopyMap/Background/RightArrow"));
    EXPECT_FALSE(IsShown("UI_GroupCopyMap/Background/LeftArrow"));
    // The arrows are hidden at guild level 1 and can't be clicked, so the handlers are called
    // directly. They have to refuse by themselves.
    GroupCopyMapLogic::Instance().NextMapButtonCallBack();
    EXPECT_EQ(Toast(), "帮派等级不足，下一章尚未开放");
    GroupCopyMapLogic::Instance().PrevButtonCallBack();
    EXPECT_EQ(Toast(), "已经是第一章");
    Click(Levels + "41002/Button/Down");
    EXPECT_EQ(Toast(), "请先通过前面的关卡");

    // Sets up a chapter in its second half: 41001 is passed, 41002 is the present level at 0.4
    // with a bonus of 15, and level 2 of the guild lets the map turn to 402.
    Prepare(
        [](auto& guild, auto& dungeon)
        {
            guild.data.groupLevel = 2;
            dungeon.chapters["401"].record.curLevelID = "41002";
            dungeon.chapters["401"].record.rewardTime = 0;
            dungeon.levels["41001"].record.progress->progress = 1;
            dungeon.levels["41002"].record.progress->progress = 0.4;
            dungeon.levels["41002"].record.buffInfo->totalBuff = 15;
        });
    GroupCopyMapLogic::Show("401");
    StepFor(0.5f);
    Picture("GuildDungeonMap");
    EXPECT_FALSE(IsShown("UI_GroupCopyMap/bangpaifuben/Label1")) << "too late for more";
    EXPECT_EQ(Text(Levels + "41002/Button/Label"), "全队属性+15%");
    Click(Levels + "41001/Button/Down");
    EXPECT_EQ(Toast(), "该关卡已经通过");
    Click("UI_GroupCopyMap/Background/RightArrow");
    EXPECT_EQ(Text("UI_GroupCopyMap/NameOfMapLabel"), "诛仙阵");
    EXPECT_TRUE(IsShown("UI_GroupCopyMap/bangpaifuben/Label3")) << "it hasn't begun";
    EXPECT_FALSE(IsShown("UI_GroupCopyMap/bangpaifuben/paiming"));
    Picture("GuildDungeonMapClosed");
    // In a chapter that hasn't been opened a level does nothing when clicked, not even a toast.
    Click(Levels + "42001/Button/Down");
    EXPECT_EQ(Toast(), "");
    GroupCopyMapLogic::Instance().NextMapButtonCallBack();
    EXPECT_EQ(Toast(), "已经是最后一章");
    Click("UI_GroupCopyMap/Background/LeftArrow");
    // The same click was refused before; now that 41002 is the present level, it opens the
    // details.
    Click(Levels + "41002/Button/Down");
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_GroupCopyDetails/LevelNameLabel"), "地烈阵");
}

TEST_F(GuildDungeonTest, DonationsEndAtTheirLimit)
{
    AtServer([](LocalServer::Player& player) { player.Give(static_cast<int32_t>(eSpecialItemId::Gold), 100); });
    bool isTold = false;
    // The window starts from the 95 it is given. Button1 would go beyond the limit and is refused
    // without a question, while Button brings it to exactly 100.
    GroupCopyDonateViewLogic::ShowView(95, 41001, [&] { isTold = true; });
    StepFor(0.5f);
    Click("UI_GroupCopyDonate/offset/Button1");
    EXPECT_EQ(Toast(), "捐献后将超过加成上限");
    EXPECT_FALSE(IsShown("UI_MsgBox"));
    Click("UI_GroupCopyDonate/offset/Button");
    // The callback tells that the donation went through, so the request, the new text and the
    // toast can be checked after it.
    StepUntil([&] { return isTold; });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_COPY_CMD), "08 03 1a 09 0a 05 34 31 30 30 31 10 01");
    EXPECT_EQ(Text("UI_GroupCopyDonate/offset/Shuxing"), "全队属性+100%");
    EXPECT_EQ(Toast(), "捐献成功");
    // The gold is read only when the first donation has settled. Otherwise its late payment could
    // look like a charge for the refused one.
    Rest();
    const int32_t gold = Player().Gold();
    Click("UI_GroupCopyDonate/offset/Button");
    EXPECT_EQ(Toast(), "加成已达上限");
    StepFor(0.3f);
    EXPECT_EQ(Player().Gold(), gold);
}

TEST_F(GuildDungeonTest, OneMemberAtATimeEntersALevel)
{
    // Declared before `replaced` and so destroyed after it: the replacement below writes to this
    // string by reference. It stands in for the lineup screen and notes the seconds and the bonus
    // that screen would get.
    std::string lineup;
    ReplacedMethods replaced;
    replaced.Add("GroupCopyEmBattleLogic", "ShowView",
                 [&](const std::shared_ptr<const CopyCfg>&, int32_t seconds, double buff)
                 { lineup = std::to_string(seconds) + " " + std::to_string(static_cast<int32_t>(buff)); });
    Prepare(
        [](auto&, auto& dungeon)
        {
            auto& level = dungeon.levels["41001"];
            level.record.buffInfo->totalBuff = 5;
            level.record.buffInfo->buffMap["[b]甲"] = 5;
            level.record.progress->mDatas[0].curHP /= 4;
            // Somebody else holds the level for another minute, which is what turns the player
            // away. The bonus of 5 will come back as the second number of the lineup.
            level.hold = {"resident1_1", TimeUtil::GetServerTime() + 60'000, true};
        });
    GroupCopyMapLogic::Show("401");
    StepFor(0.5f);
    Click(Levels + "41001/Button/Down");
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_GroupCopyDetails/bangpaifuben/zhanzhu/Label"), "全队属性+5.00%");
    Click("UI_GroupCopyDetails/EnterMercConfig");
    StepUntil([] { return IsShown("UI_GroupCopyDetails/BG/offset"); });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_COPY_BATTLE), "08 03 1a 05 34 31 30 30 31");
    EXPECT_EQ(Toast(), "其他帮众正在挑战该关卡");
    EXPECT_EQ(lineup, "");
    Picture("GuildDungeonLevel");

    // Clears the old result first, or the wait would end at once with the values of the entry
    // before.
    const auto enter = [&](const std::string& expected)
    {
        lineup.clear();
        Click("UI_GroupCopyDetails/EnterMercConfig");
        StepUntil([&] { return !lineup.empty(); });
        EXPECT_EQ(lineup, expected);
    };
    // With the hold emptied the level is free, and the player gets the full 120 seconds.
    AtServer([](LocalServer::Player& player)
             { localserver::DungeonOf(player.world, *localserver::GuildOf(player)).levels["41001"].hold = {}; });
    enter("120 5");
    AtServer(
        [](LocalServer::Player& player)
        {
            // The hold is now the player's own, so he may come back, but only for the time that is
            // left. 30.9 seconds are counted as 30 whole ones, and the odd 900 ms keep the result
            // at 30 if a moment passes before the click.
            localserver::DungeonOf(player.world, *localserver::GuildOf(player)).levels["41001"].hold.until =
                player.world.clock.Now() + 30'900;
        });
    enter("30 5"); // he had left the lineup

    // No fights are left in this record, and the client says so itself, without waiting for the
    // server.
    Sync({{DataSyn::USE_GROUP_COPY_DATA, R"({"id":"401","chaterID":"401","leftFightCount":0})", 1'000}});
    Click("UI_GroupCopyDetails/EnterMercConfig");
    EXPECT_EQ(Toast(), "本章挑战次数已用完");
}

TEST_F(GuildDungeonTest, TheBestFightsOfAllGuildsAreShown)
{
    const auto show = [](const std::string& ranking, int32_t version)
    {
        Sync({{DataSyn::GROUP_COPY_SERVER_RANK, ranking, version}});
        StepFor(0.3f);
    };
    GroupCopyMapLogic::Show("401");
    StepFor(0.5f);
    Click(Levels + "41001/Button/Down");
    StepFor(0.5f);
    Click("UI_GroupCopyDetails/bangpaifuben/paihang");
    StepUntil([] { return IsShown("UI_ServerDamageRank"); });
    Rest();
    const std::string Rows = "UI_ServerDamageRank/offset/Scroll View/Grid/Rows/ServerRankItemCompoment_";
    EXPECT_TRUE(IsShown(Rows + "2"));
    EXPECT_FALSE(IsShown("UI_ServerDamageRank/offset/Scroll View/Grid/First Blood"));
    // An empty ranking arrives while the window is open; it has to get through this without levels
    // or records to show.
    show("{}", 1);
    Views().CloseView(ViewID::ServerDamageRank);

    // A fight of the player's own enters the ranking, and with it the First Blood part appears.
    // His 1,000,000 is the best and stands in row 0, written without separators.
    AtServer([](LocalServer::Player& player) { localserver::RankDungeonFight(player, "41001", 1'000'000, true); });
    Click("UI_GroupCopyDetails/bangpaifuben/paihang");
    StepUntil([] { return IsShown("UI_ServerDamageRank/offset/Scroll View/Grid/First Blood"); });
    Rest();
    EXPECT_EQ(Text(Rows + "0/shanghai/value"), "1000000");
    Picture("GuildDungeonRanking");
}

TEST_F(GuildDungeonTest, FightsAndOfficersRequestsGoInTheBackground)
{
    int32_t masks = 0;
    // Counts the requests that hold up the player. It must live as long as the sends below, since
    // it stops counting when it goes.
    const ForegroundRequests listener([&masks] { ++masks; });
    std::string refusal;
    auto request = NetMsg_GroupCopyBattle::getBattleReqMsg(GroupCopyBattle::FIGHT_END);
    request.set_level("41001");
    // SendAndReturn gives the refusal to its caller and shows nothing; Send, used next, has no
    // caller to tell and shows the toast itself.
    NetMsg_GroupCopyBattle::SendAndReturn(request, [&](const GroupCopyBattle::GroupCopyBattleComRspMsg& reply)
                                          { refusal = reply.tipmsg(); });
    StepUntil([&] { return !refusal.empty(); });
    EXPECT_EQ(Toast(), "") << "whoever asks tells the player";

    request = NetMsg_GroupCopyBattle::getBattleReqMsg(GroupCopyBattle::FIGHT_BEGIN);
    request.set_level("41001");
    NetMsg_GroupCopyBattle::Send(request);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(Toast(), "布阵时间已过，请重新进入");
    auto reset = NetMsg_GroupCopyAdmin::getCommonReqMsg(GroupCopyAdmin::OPEN_COPY);
    reset.mutable_openreqmsg()->set_mapid("401");
    NetMsg_GroupCopyAdmin::Send(reset);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(masks, 0);
    // The counterpart to the zero above: an ordinary request does count, and already when it is
    // sent, before an answer could come.
    NetMsg_GroupCopyCmd::send(NetMsg_GroupCopyCmd::getCmdReqMsg(GroupCopyCmd::GET_INFO));
    EXPECT_EQ(masks, 1);
}

TEST_F(GuildDungeonTest, WhoIsSentAwayLeavesIt)
{
    ShowMainScreen();
    GroupMainLogic::ShowGuildEntry();
    StepUntil([] { return Views().IsOnShowing(ViewID::GroupMainView); });
    Open();
    GroupCopyMapLogic::Show("401");
    StepFor(0.5f);
    Click(Levels + "41001/Button/Down");
    StepFor(0.5f);
    // He leaves with the list, the map and the details lying over the guild's own window, and all
    // four must be gone.
    AtServer([](LocalServer::Player& player) { localserver::Leave(player); });
    StepUntil([] { return !IsShown("UI_GroupCopyDetails"); });
    StepFor(0.5f);
    EXPECT_FALSE(IsShown("UI_GroupCopyMap"));
    EXPECT_FALSE(IsShown("UI_GroupCopyMain"));
    EXPECT_FALSE(IsShown("UI_GuildMain"));
    // Only works if nothing is left over the main screen.
    Click("BtnRole");
}

TEST_F(GuildDungeonTest, WhoIsSentAwayLeavesTheListOfItsChapters)
{
    ShowMainScreen();
    // Once the list is opened straight from the main screen and once with the guild's window
    // beneath it, as closing the list may uncover that window.
    for (const bool isFromHall : {false, true})
    {
        if (isFromHall)
        {
            GroupMainLogic::ShowGuildEntry();
            StepUntil([] { return Views().IsOnShowing(ViewID::GroupMainView); });
        }
        Open();
        AtServer([](LocalServer::Player& player) { localserver::Leave(player); });
        StepUntil([] { return !IsShown("UI_GroupCopyMain"); });
        StepFor(0.5f);
        EXPECT_FALSE(IsShown("UI_GuildMain"));
        // He joins again as leader, since the next round needs a guild. The wait is for the client
        // to know of it, not just the server.
        AtServer([](LocalServer::Player& player)
                 { localserver::Join(player, *localserver::FindGuild(player.world, "1001"), groupproto::LEADER); });
        StepUntil([] { return UserGroupDataHolder::Instance().hasGroup(); });
    }
    Click("BtnRole");
}

TEST_F(GuildDungeonTest, ItsWindowsGrowByNothing)
{
    size_t afterTheSecond = 0;
    for (int32_t time = 1; time <= 5; ++time)
    {
        // The windows are opened one on top of another and closed in reverse, the donation first
        // and the list last, so the next round starts from the same screen.
        Open();
        GroupCopyMapLogic::Show("401");
        StepFor(0.3f);
        Click(Levels + "41001/Button/Down");
        StepFor(0.3f);
        Click("UI_GroupCopyDetails/bangpaifuben/zhanzhu/zhanzhu");
        StepFor(0.3f);
        Click("UI_GroupCopyDonate/offset/Exit");
        StepFor(0.3f);
        Click("UI_GroupCopyDetails/Intro_BackBt");
        StepFor(0.3f);
        Click("UI_GroupCopyMap/BackPanel/BackBtn");
        StepFor(0.3f);
        Click("UI_GroupCopyMain/offset/Exit");
        StepFor(1);
        const size_t objects = engine::SceneObject::FindAll<engine::Widget>().size();
        // Only round 2 sets the measure. If it ends with 300 widgets, rounds 3 to 5 must also end
        // with 300; what the first two rounds create and keep is allowed.
        afterTheSecond = time == 2 ? objects : afterTheSecond;
        EXPECT_TRUE(time <= 2 || objects == afterTheSecond) << time << ": " << objects << " " << afterTheSecond;
    }
}
