/*
 * Plays through the guild's windows as a user would, from looking for or founding a guild to the
 * hall, its log, its ranking, a new name and the countdown to its end. A test arranges the guild
 * on the local server, waits until the client has the news, clicks and types, and then compares
 * texts, toasts, pictures and the bytes sent. Toasts have to be taken in the order in which they
 * appear, since reading one also closes it. Some client state is static and outlives a logout, so
 * a test that alters it has to put it back.
 */
#include "core/AppConst.h"
#include "core/AppFacade.h"
#include "core/GameController.h"
#include "core/GameManager.h"
#include "engine/ui/TextInput.h"
#include "guild/GroupCountLogic.h"
#include "guild/GroupCreationLogic.h"
#include "guild/GroupDataVersion.h"
#include "guild/GroupLogDataHolder.h"
#include "guild/GroupLogView.h"
#include "guild/GroupMainLogic.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupRankLogic.h"
#include "guild/GuildTest.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "script/LuaManager.h"
#include "support/GameEntry.h"
#include "support/PutAside.h"
#include "tables/Group/GroupCfgHelper.h"
#include "ui/UIMsgBox.h"
#include "util/TimeUtil.h"

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

namespace
{

constexpr const char* Hall = "UI_GuildMain";
const std::string Details = "UI_GuildMain/offset/LeftPanel/GroupDetails/";
const std::string Notice = "UI_GuildMain/offset/RightPanel/Notice/";
const std::string DonateDoor = "UI_GuildMain/offset/RightPanel/BtnList/BtnDonate";

// Starts in the hall's usual case, with the player leading guild 1001 of 13 members. Tests that
// need another situation call Change or LeaveGuild first, then Enter with the screen they expect.
class GuildHallTest : public GuildTest
{
protected:
    static void Enter(const char* screen)
    {
        // The same entry leads to the hall or to the creation window, depending on whether the
        // player has a guild, so the wait also checks which of them came. The extra half second
        // lets the window settle before it is clicked.
        GroupMainLogic::ShowGuildEntry();
        StepUntil([screen] { return IsShown(screen); });
        StepFor(0.5f);
    }
    static std::string Toast(std::source_location where = std::source_location::current())
    {
        // The caller's position is passed on, so that a wait that fails can be told apart by the
        // line that called Toast and not by this one.
        StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); }, 0.02f, where);
        const std::string text = Text("UI_MsgTips");
        // Closed at once, or the next call would find this toast still showing and return its old
        // text.
        Views().CloseView(ViewID::MsgTips);
        return text;
    }
    /// Has the server change the player's guild, and waits for it.
    void Change(const std::function<void(LocalServer::Player&, localserver::Guild&)>& change) const
    {
        AtServer(
            [&change](LocalServer::Player& player)
            {
                localserver::Guild& guild = *localserver::GuildOf(player);
                change(player, guild);
                // The raised token is how the client's copy is recognised as the new one, whatever
                // else the change touched, even if it set a value that was there before.
                ++guild.data.token;
                localserver::TellMembers(player.world, guild);
            });
        // Read after the server's change but before the client is stepped, so it is still the old
        // token. The player must be in a guild on both sides.
        const int32_t before = GroupBaseDataHolder::Instance().get()->token;
        StepUntil([before] { return GroupBaseDataHolder::Instance().get()->token > before; });
    }
    void LeaveGuild() const
    {
        AtServer(
            [](LocalServer::Player& player)
            {
                localserver::Leave(player);
                // Set after leaving, so that no recent departure stands in the record when a test
                // goes on to join or found a guild.
                player.records.Change(DataSyn::UserGroupAttributeData, player.id)["quitGroupTime"] = 0;
            });
        StepUntil([] { return !UserGroupDataHolder::Instance().hasGroup(); });
    }
};

} // namespace

TEST_F(GuildHallTest, TheHallShowsWhatTheGuildHasComeTo)
{
    Enter(Hall);
    EXPECT_EQ(Text(Details + "Number"), "1001");
    EXPECT_EQ(Text(Details + "Member"), "13/30");
    EXPECT_EQ(Text(Details + "ExpProgress/Num"), "200/1000");
    EXPECT_EQ(Text(Details + "Position"), "帮主");
    Picture("GuildHall");

    Click(Notice + "BtnRevise");
    Click(Notice + "Input");
    UiDriver::Type("!");
    Picture("GuildHallAnnouncement");
    // The news arrives while the "!" is still being typed. The hall must show the new numbers and
    // yet leave the input alone. Level 9 has no entry, so both limits fall to 0: "14/0" and
    // "200/0".
    Change(
        [](LocalServer::Player& player, localserver::Guild& guild)
        {
            localserver::Join(*localserver::FindPerson(player.world, "resident24_1"), guild, groupproto::MEMBER);
            guild.data.groupLevel = 9;
        });
    EXPECT_EQ(Text(Details + "Member"), "14/0") << "no such level";
    EXPECT_EQ(Text(Details + "ExpProgress/Num"), "200/0");
    EXPECT_EQ(Text(Notice + "Input").back(), '!') << "what others do leaves it";
    Click(Notice + "cancelInput");
    EXPECT_EQ(Text(Notice + "Scroll View/LblContent").find('!'), std::string::npos);

    Click(Notice + "BtnRevise");
    Click(Notice + "Input");
    // The announcement is typed with a markup tag in it; the "!" behind the tag must still be
    // shown after saving.
    UiDriver::Type("[b]!");
    Click(Notice + "confirmInput");
    EXPECT_EQ(Toast(), "公告已修改");
    EXPECT_NE(Text(Notice + "Scroll View/LblContent").find("!"), std::string::npos);
    EXPECT_FALSE(IsShown(Notice + "Input"));

    // Editing has to begin with the announcement as it is now, not with the text this player typed
    // last.
    Change([](auto&, auto& guild) { guild.data.announcement = "another leader's"; });
    Click(Notice + "BtnRevise");
    EXPECT_EQ(Text(Notice + "Input"), "another leader's");
    UIMsgBox::Show("box");
    StepFor(0.5f);
    Click("UI_MsgBox/offset/MiddleButton");
    StepFor(0.5f);
    EXPECT_TRUE(IsShown(Notice + "Input")) << "a box that closes ends no typing";
}

TEST_F(GuildHallTest, BeginnersHaveToGrowFirst)
{
    AtServer([](LocalServer::Player& player) { player.SetHero(player.id, "level", 9); });
    StepUntil([] { return Player().Level() == 9; });
    // Called directly and not through Enter, which would wait for a window that doesn't open. The
    // refusal is made on the client, so nothing is sent.
    GroupMainLogic::ShowGuildEntry();
    EXPECT_NE(Toast(), "");
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_PERSONAL), "");
}

TEST_F(GuildHallTest, MembersAreToldWhatOnlyLeadersMay)
{
    Change(
        [](auto& player, auto& guild)
        {
            localserver::MakeLeader(guild, "resident1_1");
            // Follows MakeLeader, so that the player ends as a plain member whatever post the
            // handover leaves him with.
            guild.Find(player.id)->post = groupproto::MEMBER;
        });
    Enter(Hall);
    EXPECT_FALSE(IsShown("UI_GuildMain/offset/LeftPanel/BtnManage"));
    const auto order = [](const char* target)
    {
        // Sends the order past the buttons, as the manage button is hidden from members. The
        // command has to check the post itself.
        GameFramework::AppFacade::Instance().SendMessageCommand("GroupWindowCommand", std::string(target));
        return Toast();
    };
    EXPECT_EQ(order("OpenManagerView"), "只有帮主和副帮主可以修改设置");
    EXPECT_EQ(order("OpenSkillDiscuss"), "只有帮主和副帮主可以研究技能");
    Click(Notice + "BtnRevise");
    EXPECT_EQ(Toast(), "你没有修改公告的权限");

    Click("UI_GuildMain/offset/LeftPanel/BtnSignOut");
    StepFor(0.5f);
    Click("UI_MsgBox/offset/RightButton");
    EXPECT_EQ(Toast(), "你已退出帮派");
    EXPECT_FALSE(IsShown(Hall));
    // After leaving, the version of the guild data goes back to -1, so data of the former guild
    // doesn't count as known.
    EXPECT_NE(GroupDataVersion::getVersionAsJson().find(R"("groupBaseData":-1)"), std::string::npos);
    Enter("UI_GuildCreation");
}

TEST_F(GuildHallTest, NewMembersWaitUntilTheyCanDonate)
{
    // 590'000 ms is 9 minutes and 50 seconds ago, which leaves a little of the waiting time to
    // run, so the test can see both the refusal and its end.
    const int64_t joinTime = TimeUtil::GetServerTime() - 590'000;
    Change([joinTime](auto& player, auto& guild) { guild.Find(player.id)->joinTime = joinTime; });
    // A value means that donating is still refused, and an empty optional that it is allowed.
    StepUntil([] { return GroupMainLogic::CanOpenDonateView().has_value(); });
    Enter(Hall);
    Picture("GuildHallNewMember");
    Click(DonateDoor);
    EXPECT_NE(Toast().find("还要等"), std::string::npos);
    EXPECT_FALSE(IsShown("UI_GuildDonate"));

    const std::string left = Text(DonateDoor + "/time");
    // Between 10 and 19 seconds are left, so the 15 seconds stepped below are enough to see the
    // count finish.
    EXPECT_EQ(left.substr(0, 7), "00:00:1");
    // Two more updates in the middle of the count must neither stop it nor keep its text from
    // being emptied at the end.
    GroupMainLogic::fireDataUpdate();
    GroupMainLogic::fireDataUpdate();
    StepFor(15);
    EXPECT_FALSE(GroupMainLogic::CanOpenDonateView());
    EXPECT_EQ(Text(DonateDoor + "/time"), "");
}

TEST_F(GuildHallTest, AGuildThatWillEndSaysSoToWhoeverEnters)
{
    const int64_t wait = int64_t{1000} * GroupCfgHelper::Intance().dismissCoolingTimeInSecond();
    const auto endIn = [&](int64_t milliseconds)
    {
        // The guild ends at dismissTime plus the waiting time, so an order dated this far back
        // ends in the given number of milliseconds: with 5000 it was given five seconds less than
        // a full wait ago.
        const int64_t order = TimeUtil::GetServerTime() - wait + milliseconds;
        Change([order](auto&, auto& guild) { guild.data.dismissTime = order; });
    };
    const auto shown = [] { return Text("UI_GuildCount/offset/Label"); };
    // 40 days are 3'456'000'000 ms, above the 2'147'483'647 of a signed 32-bit number, and 960
    // hours. Of the 5.5 seconds on top, Enter uses at least half a second, which leaves "04".
    endIn(int64_t{40} * 24 * 3'600'000 + 5'500); // more milliseconds than 32 bits hold
    Enter(Hall);
    EXPECT_EQ(shown(), "960:00:04");
    Picture("GuildCount");
    // Showing the window again while it counts must not start further counts. In 2.05 seconds the
    // last digit may fall by two only, say from 4 to 2.
    GroupCountLogic::showView();
    GroupCountLogic::showView();
    const std::string before = shown();
    StepFor(2.05f);
    EXPECT_EQ(shown().back(), before.back() - 2) << "one count, not three";
    // An hour passes without the game being stepped. The count has to go by the clock and not by
    // frames, so 960 hours become 959.
    PutAside(3600);
    StepFor(0.1f);
    EXPECT_EQ(shown().substr(0, 3), "959") << "the phone was put aside";

    Click("UI_GuildCount/offset/Button2");
    StepFor(0.5f);
    EXPECT_FALSE(IsShown(Hall));
    Enter(Hall);
    Click("UI_GuildCount/offset/Button1");
    EXPECT_EQ(Toast(), "帮派不再解散");
    EXPECT_TRUE(IsShown(Hall));
    EXPECT_FALSE(IsShown("UI_GuildCount"));

    // With the dismissal called off there is nothing to count, and the window shows zeros instead
    // of a negative time.
    GroupCountLogic::showView();
    EXPECT_EQ(shown(), "00:00:00");
    Click("UI_GuildCount/offset/Button2");

    endIn(5000);
    Enter(Hall);
    EXPECT_TRUE(IsShown("UI_GuildCount"));
    // This time the dismissal is called off on the server and not by this player's button. The
    // countdown closes by itself and the hall stays.
    Change([](auto&, auto& guild) { guild.data.dismissTime = 0; });
    StepFor(0.5f);
    EXPECT_FALSE(IsShown("UI_GuildCount")) << "another leader has kept it";
    EXPECT_TRUE(IsShown(Hall));
    LeaveGuild();
    StepFor(0.5f);
    EXPECT_FALSE(IsShown(Hall)) << "nobody stays without a guild";
}

TEST_F(GuildHallTest, AnotherNameIsPaidFor)
{
    Enter(Hall);
    GroupCreationLogic::showGroupModifyNameView();
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_GuildModifyName/offset/Label1"), "改名需要花费200元宝，名字最多六个字");
    Click("UI_GuildModifyName/offset/NeiRong");
    // The field drops the space and the "!" as they are typed.
    UiDriver::Type("玉 虚!");
    EXPECT_EQ(Text("UI_GuildModifyName/offset/NeiRong"), "玉虚");
    Picture("GuildModifyName");
    Click("UI_GuildModifyName/offset/QueDing");
    EXPECT_EQ(Toast(), "这个名称已经有人用了");
    // The window has stayed open with "玉虚" in it, so the new letters are added to that. Six
    // characters fit, counted as characters and not as bytes: two and "Abcd", while "efg" is cut
    // off.
    Click("UI_GuildModifyName/offset/NeiRong");
    UiDriver::Type("Abcdefg");
    // Read after the refused attempt, so the 200 counts the successful one alone.
    const int64_t gold = Player().Gold();
    Click("UI_GuildModifyName/offset/QueDing");
    EXPECT_EQ(Toast(), "帮派已改名");
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP), "08 05 22 0c 0a 0a e7 8e 89 e8 99 9a 41 62 63 64");
    EXPECT_EQ(Player().Gold(), gold - 200);
    EXPECT_FALSE(IsShown("UI_GuildModifyName"));
    EXPECT_EQ(Text("UI_GuildMain/offset/LeftPanel/GroupHead/Name"), "玉虚Abcd");
}

TEST_F(GuildHallTest, TheLogTellsWhatHasHappened)
{
    const int64_t now = TimeUtil::GetServerTime();
    // The four lines stand for a name with markup, a name that looks like a placeholder, a missing
    // post and an unknown type.
    const GroupLogData lines[] = {
        {.time = now - 61'000, .name = "[b]阿福", .logType = groupproto::NEW_JOIN_GROUP},
        {.time = now - 40 * TimeUtil::ONE_DAY_MILLIS, .name = "{opName}", .post = 2, .logType = 3, .opName = "帮主甲"},
        {.time = now, .name = "阿福", .logType = 3, .opName = "甲"},
        {.time = now, .logType = 99},
    };
    std::vector<std::string> texts;
    for (const GroupLogData& line : lines)
    {
        texts.push_back(GroupLogView::TextOf(line).value_or("none"));
    }
    EXPECT_EQ(texts[0].substr(0, texts[0].find("，")), TimeUtil::GetTimeDesc(61));
    EXPECT_EQ(texts[0].find("[b]"), std::string::npos);
    // The name "{opName}" must come through as it is: what is put into the text is not searched
    // for placeholders again.
    EXPECT_EQ(texts[1], TimeUtil::GetTimeDesc(40 * 86400) + "，帮主甲任命{opName}为副帮主");
    // Without a post the placeholder stays visible in the text.
    EXPECT_NE(texts[2].find("{post}"), std::string::npos);
    EXPECT_EQ(texts[3], "none");

    // Each accepted resident adds a line to the log, which makes the two lines expected in the
    // first round.
    Change(
        [](LocalServer::Player& player, localserver::Guild& guild)
        {
            localserver::Accept(*localserver::FindPerson(player.world, "resident23_1"), guild);
            localserver::Accept(*localserver::FindPerson(player.world, "resident24_1"), guild);
        });
    Enter(Hall);
    for (const size_t count : {2, 3})
    {
        Click("UI_GuildMain/offset/LeftPanel/BtnLog");
        StepUntil([] { return IsShown("UI_GuildLog"); });
        EXPECT_EQ(GroupLogDataHolder::Instance().getList().size(), count);
        Picture("GuildLog");
        Click("UI_GuildLog/offset/BtnClose");
        // Adds a third line while the log is closed, so the second round shows whether opening it
        // again fetches the newer list.
        Change([](LocalServer::Player& player, localserver::Guild& guild)
               { localserver::Note(player.world, guild, {.groupLevel = 2, .logType = groupproto::GROUP_UPGRADE}); });
    }
}

TEST_F(GuildHallTest, AScriptShowsHowGuildsAreRanked)
{
    StartScripts();
    // Goes through Lua, which shows that ShowGroupRank can be reached from a script under this
    // name.
    EXPECT_TRUE(RunScriptFile(folder.Write("rank.lua", "Quillmere.GroupRankLogic.ShowGroupRank()")));
    StepUntil([] { return IsShown("UI_GuildRank"); });
    StepFor(0.5f);
    const std::string row = "UI_GuildRank/offset/Scroll View/Grid/GroupRankItem_";
    // Rows count from 0, so row 2 is third place. The first three places have a sign of their own,
    // and from row 3 on the place is written as a number, here "4".
    EXPECT_TRUE(IsShown(row + "2/PaiMing/Ming_1"));
    EXPECT_FALSE(IsShown(row + "3/PaiMing/Ming_1"));
    EXPECT_EQ(Text(row + "3/PaiMing/Ming_2"), "4");
    EXPECT_EQ(Text("UI_GuildRank/offset/Label2/Label"), "13/30");
    EXPECT_EQ(Text("UI_GuildRank/offset/Label3/Label"), "1");
    Picture("GuildRank");

    groupproto::GroupPersonalCommonRspMsg unranked;
    unranked.set_issuccess(true);
    // Creates the ranking part and leaves it empty, so the client gets an answer that names no
    // guild. Old rows must go and the player's own place reads "未上榜".
    unranked.mutable_getgrouprankrsp();
    server.SetReply(MsgDef::MSG_GROUP_PERSONAL, unranked);
    GroupRankLogic::ShowGroupRank();
    StepUntil([] { return Text("UI_GuildRank/offset/Label3/Label") == "未上榜"; });
    EXPECT_FALSE(IsShown(row + "0"));
}

// --- without a guild

TEST_F(GuildHallTest, APlayerFoundsAGuild)
{
    LeaveGuild();
    // Leaves 499, one short of the 500 that founding costs, so the client must offer a recharge
    // and send nothing.
    AtServer([](LocalServer::Player& player) { player.Pay(2, player.Amount(2) - 499); });
    StepUntil([] { return Player().Gold() == 499; });
    Enter("UI_GuildCreation");
    Click("UI_GuildCreation/offset/AnNiu/chuanzjian");
    const std::string panel = "UI_GuildCreation/offset/BangPai_2/";
    Click(panel + "Label3/ChuangJian");
    EXPECT_EQ(Toast(), "请输入帮派名称");
    Click(panel + "Label1/input");
    UiDriver::Type("昆仑");
    // Another name is kept behind the window's back. Coming back from the icon window must not
    // write it over what was typed.
    GroupCreationLogic::setCreateName("old");
    Click(panel + "Label2/XiuGai");
    StepFor(0.5f);
    Picture("GuildModifyIcon");
    // Widgets count from 0 and icons from 1, so Widget_2 gives icon "3", which createIcon returns
    // below.
    Click("UI_GuildModifyIcon/offset/Scroll View/Grid/Widget_2");
    EXPECT_EQ(Text(panel + "Label1/input"), "昆仑") << "what he has typed stays";
    UiDriver::Find(panel + "Label1/input")->Get<engine::TextInput>()->SetValue("");
    Click(panel + "Label1/input");
    UiDriver::Type("Ab1");
    Picture("GuildCreation");
    Click(panel + "Label3/ChuangJian");
    StepFor(0.5f);
    EXPECT_EQ(Text("UI_MsgBox/offset/content"), "元宝不足，是否前往充值？");
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP), "");
    Views().CloseView(ViewID::UIMsgBox);

    AtServer([](LocalServer::Player& player) { player.Give(2, 1); });
    StepUntil([] { return Player().Gold() == 500; });
    Click(panel + "Label3/ChuangJian");
    StepUntil([] { return IsShown(Hall); });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP), "08 01 1a 08 0a 03 41 62 31 12 01 33");
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_PERSONAL), "08 02");
    EXPECT_EQ(Player().Gold(), 0);
    EXPECT_EQ(Text(Details + "Member"), "1/30");
    EXPECT_EQ(GroupCreationLogic::createIcon(), "3");
    StepFor(0.5f);
    Click("UI_GuildMain/offset/BtnClose");
    StepFor(0.5f);
    EXPECT_FALSE(IsShown("UI_GuildCreation"));

    Logout();
    EXPECT_EQ(GroupCreationLogic::createIcon(), "3") << "it outlives the logout";
    // Puts the static choice back, or the tests that run after this one would start with icon "3".
    GroupCreationLogic::setCreateIcon("1");
}

TEST_F(GuildHallTest, TheNextPlayerFindsNothingOfTheLastOnesGuild)
{
    Enter(Hall);
    // Leaves a found guild, a member list and guild data behind on the client, for the logout to
    // clear.
    GroupCreationLogic::InquiryGuildHandler("1002");
    StepUntil([this] { return SentInGuild(MsgDef::MSG_GROUP_PERSONAL).starts_with("08 07"); });
    StepFor(0.5f);
    Logout();
    Login();

    // The second player is taken out of his guild before he enters the game, so whatever guild
    // data the client holds afterwards could only come from the first.
    server.Run([](LocalServer::World& world)
               { localserver::Leave(world.AddPlayer(world.AddAccount("other", "1"), 1, "阿寿", 1, 20)); });
    bool isIn = false;
    EnterGame(server, "other", [&] { isIn = true; });
    StepUntil([&] { return isIn; });
    KnowFeatures();
    log.Clear();
    Enter("UI_GuildCreation");
    EXPECT_TRUE(GroupMemberDataHolder::Instance().getList().empty());
    EXPECT_FALSE(GroupBaseDataHolder::Instance().get());
    Click("UI_GuildCreation/offset/AnNiu/chazhao");
    EXPECT_FALSE(IsShown("UI_GuildCreation/offset/BangPai_3/ShenQingJiaRu")) << "what the last one had found";
}

TEST_F(GuildHallTest, WhoLooksForAGuildHearsOfTheAnswer)
{
    LeaveGuild();
    Enter("UI_GuildCreation");
    const auto button = []
    {
        const std::string guild = "UI_GuildCreation/offset/BangPai_1/Grid/GroupJoinGuildItem_";
        int32_t row = 0;
        // Looks the guild up by name, as its row may change between two calls. The guild has to be
        // in the list for the loop to end.
        while (Text(guild + std::to_string(row) + "/Label1") != "碧游")
        {
            ++row;
        }
        return Text(guild + std::to_string(row) + "/JiaRu/Label");
    };
    using Decision = void (*)(LocalServer::Player&, localserver::Guild&);
    // Apply, EndApplication and Accept share one signature, so each can be run on guild 1003 as if
    // its leaders had decided. The window is left open and must follow each decision by itself.
    const auto decide = [this](Decision decision)
    {
        AtServer([decision](LocalServer::Player& player)
                 { decision(player, *localserver::FindGuild(player.world, "1003")); });
    };
    decide(localserver::Apply);
    StepUntil([&] { return button() == "已申请"; });
    decide(localserver::EndApplication);
    StepUntil([&] { return button() == "申请"; });
    decide(localserver::Accept);
    StepUntil([] { return IsShown(Hall); });
    StepFor(0.5f);
    EXPECT_EQ(Toast(), "你已经加入帮派碧游");
    EXPECT_FALSE(IsShown("UI_GuildCreation"));
}

TEST_F(GuildHallTest, APlayerJoinsAGuild)
{
    LeaveGuild();
    Enter("UI_GuildCreation");
    // Entering already asks for a list; the ranking tab then asks again with a different request
    // and puts "昆仑" first.
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_PERSONAL), "08 17 3a 02 08 02");
    Click("UI_GuildCreation/offset/BangPai_1/PaiHangBang");
    StepUntil([this] { return SentInGuild(MsgDef::MSG_GROUP_PERSONAL) == "08 17 3a 02 08 01"; });
    StepFor(0.5f);
    const std::string guild = "UI_GuildCreation/offset/BangPai_1/Grid/GroupJoinGuildItem_";
    EXPECT_EQ(Text(guild + "0/Label1"), "昆仑");
    EXPECT_EQ(Text(guild + "0/Label3"), "12/30");
    const auto apply = [&](const std::string& name)
    {
        int32_t row = 0;
        while (Text(guild + std::to_string(row) + "/Label1") != name)
        {
            ++row;
        }
        Click(guild + std::to_string(row) + "/JiaRu");
        const std::string answer = Toast();
        // The answer and the button's label are returned together: a refusal has to leave the
        // label at "申请", while a sent application changes it to "已申请".
        return answer + " " + Text(guild + std::to_string(row) + "/JiaRu/Label");
    };
    EXPECT_EQ(apply("玉虚"), "该帮派暂不招收成员 申请");
    EXPECT_EQ(apply("碧游"), "申请已发送，请等待答复 已申请");
    Picture("GuildJoin");

    Click("UI_GuildCreation/offset/AnNiu/chazhao");
    const std::string panel = "UI_GuildCreation/offset/BangPai_3/";
    Click(panel + "ChuangJian");
    EXPECT_EQ(Toast(), "请输入帮派编号");
    Click(panel + "GulidIdLabel");
    UiDriver::Type("1002");
    Click(panel + "ChuangJian");
    StepUntil([&] { return IsShown(panel + "ShenQingJiaRu"); });
    Picture("GuildFind");
    Click(panel + "ShenQingJiaRu/JiaRu");
    StepUntil([] { return IsShown(Hall); });
    EXPECT_EQ(Text(Details + "Number"), "1002");
    StepFor(0.5f);
    EXPECT_FALSE(IsShown("UI_GuildCreation"));
    // The application to "碧游" was still open when the other guild took him in, and joining has to
    // remove it.
    EXPECT_TRUE(UserGroupDataHolder::Instance().get()->applyGroupIdList.empty());
}
