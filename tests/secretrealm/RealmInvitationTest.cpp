/*
 * Follows invitations to defend a realm from both ends. As the inviting player, the tests choose
 * guild mates, write a message and compare the request that is sent; as the invited one, they open
 * a realm from a chat link and join its defenders. The link's extra text carries the time that
 * goes into the request. Several requests are compared as whole texts, so an extra or missing
 * field shows up too.
 */
#include "chat/text/HyperLinkFactory.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/secretrealm/GroupSecretAcceptInviteLogic.h"
#include "guild/secretrealm/GroupSecretInviteLogic.h"
#include "items/links/IHyperLink.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "secretrealm/RealmTest.h"
#include "support/UiDriver.h"
#include "util/Format.h"

#include <string>

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

namespace
{

// The paths end with a slash so that the name of a part can be put right behind them.
const std::string Invitation = "UI_GroupSecretInvite/offset/";
const std::string Choice = "UI_GroupSecretInviteDetails/offset/";
const std::string Invited = "UI_GroupSecretAcceptInvite/offset/";

// Rows count from 0 in the order in which the list shows them now, so a row can belong to another
// member after the list has changed.
std::string Row(size_t place)
{
    return Choice + "ScrollView/Grid/GroupSecretInviteItem_" + std::to_string(place) + "/";
}

// Uses the handler without checking it, so one for Treasure has to be registered by the time of
// the first call.
const IHyperLink& Link()
{
    return *HyperLinkFactory::GetHyperLinkHandler(ChatService::Treasure);
}

} // namespace

TEST_F(RealmTest, GuildMatesAreAskedToDefend)
{
    const auto realm = OpenRealm();
    GroupSecretInviteLogic::ShowView(realm->id);
    StepFor(0.5f);
    EXPECT_EQ(Text(Invitation + "SecretName"), "【小金矿】");
    EXPECT_EQ(Text(Invitation + "InviteMembers"), "全体成员");
    Picture("SecretRealmInvitation");

    // Taken before a record changes, so mates[0] goes on meaning the same member after the list
    // has a new order.
    const auto mates = GroupSecretInviteLogic::GetGroupMembers();
    ASSERT_GT(mates.size(), 3u);
    Click(Invitation + "btn_xiugai");
    StepFor(0.5f);
    // Confirming an empty choice gives a tip and leaves the window open, so the choice can go on
    // from there.
    Click(Choice + "btn_clear");
    Click(Choice + "btn_queren");
    EXPECT_EQ(Text("UI_MsgTips"), "请先选择成员");
    // The second tap on row 2 takes that choice back, which leaves the mates 0 and 1.
    for (const size_t place : {2, 0, 1, 2})
    {
        Click(Row(place) + "btn_Choice");
    }
    // A record that changes moves its member to the end, and he stays chosen.
    AtServer([&](LocalServer::Player& player)
             { player.records.Change(DataSyn::GroupMemberData, mates[0]->id)["level"] = 77; });
    StepUntil([&] { return GroupSecretInviteLogic::GetGroupMembers().back()->userId == mates[0]->userId; });
    // Mate 0 has moved to the end, so mate 1 is now in row 0 and mate 2, who isn't chosen, in row
    // 1. Marks that stuck to the rows instead of the members would show here.
    EXPECT_FALSE(IsShown(Row(1) + "btn_Choice/gou"));
    EXPECT_TRUE(IsShown(Row(0) + "btn_Choice/gou"));
    EXPECT_EQ(Text(Choice + "CurrentHasChoice"), "已选择2人");
    Picture("SecretRealmInvitationChoice");
    Click(Choice + "btn_queren");
    StepFor(0.5f);
    // The names are in the order of the choice from the old list, although mate 0 now stands last.
    EXPECT_EQ(Text(Invitation + "InviteMembers"), FormatText("{0}、{1}等2人", mates[0]->name, mates[1]->name));

    Click(Invitation + "input");
    UiDriver::Type("Go");
    UiDriver::Click(Invitation + "btn_queding");
    // The second tap comes before the answer. The text compared below holds a single request, so
    // it must not send another.
    UiDriver::ClickAgain();
    StepUntil([] { return Text("UI_MsgTips") == "邀请已发送"; });
    EXPECT_EQ(SentForRealms(),
              FormatText(R"(reqType: 5 inviteReqMsg {{ id: "{0}" memberId: "{1}" memberId: "{2}" message: "Go" }})",
                         realm->id, mates[0]->userId, mates[1]->userId));

    GroupSecretInviteLogic::ShowView(realm->id);
    Click(Invitation + "btn_queding");
    AwaitAnswers();
    // Nothing was typed this time, so the words already in the field are sent. They aren't ASCII,
    // and the text form of the message writes such bytes in octal, hence the search for \345.
    EXPECT_NE(SentForRealms().find("message: \"\\345"), std::string::npos) << "the words that stand there";
}

TEST_F(RealmTest, NobodyIsAskedWhenNobodyIsChosen)
{
    const auto realm = OpenRealm();
    GroupSecretInviteLogic::ShowView(realm->id);
    // The window opens with everybody chosen, so the choice is emptied first. FireData then has
    // the window draw the new state.
    GroupSecretInviteLogic::ClearSelected();
    GroupSecretInviteLogic::FireData();
    EXPECT_EQ(Text(Invitation + "InviteMembers"), "未选择成员");
    Click(Invitation + "btn_queding");
    EXPECT_EQ(Text("UI_MsgTips"), "请先选择要邀请的成员");
    AwaitAnswers();
    // The first request is of type 2, not the 5 of an invitation: the tip took the place of
    // sending.
    EXPECT_TRUE(SentForRealms().starts_with("reqType: 2"));
}

TEST_F(RealmTest, LinksToRealmsTellTheirTime)
{
    // The time is the value under key 1 among pairs parted by semicolons. It is 0 without that
    // key, a piece without a colon is passed over, and the last pair with the key counts: 1:7
    // followed by 1:soon gives 0, not 7. The third time is too large for 32 bits.
    const std::pair<std::string, std::string> cases[] = {{"0:5;1:345", " time: 345"},
                                                         {"0:12", " time: 0"},
                                                         {"1:7;x;1:1766534400000", " time: 1766534400000"},
                                                         {"1:7;1:soon", " time: 0"}};
    for (const auto& [extraInfo, time] : cases)
    {
        Link().OnClickHandler("r2", extraInfo);
        // Neighbouring cases have different times, so the request of the case before can't end
        // this wait.
        StepUntil([&] { return SentForRealms().find(time) != std::string::npos; });
        AwaitAnswers();
        EXPECT_EQ(SentForRealms(), "reqType: 9 inviteSecretInfoReqMsg { id: \"r2\"" + time + " }");
    }
    EXPECT_EQ(Text("UI_MsgTips"), "秘境已经消失");
    Link().OnClickHandler("r2", cases[0].first);
    AwaitAnswers();
    // The first case once more, this time compared as the bytes that were sent.
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_SECRET), "08 09 4a 07 0a 02 72 32 10 d9 02");
    EXPECT_FALSE(IsShown("UI_GroupSecretAcceptInvite"));

    const auto link = Link().Decode("r2", "0:5;1:345");
    EXPECT_EQ(link->markup, "[url=id:r2;type:5&0:5;1:345][ff0000][帮派秘境][-][/url]");
    // The player has no realm r2, so there is nothing to make a link from. For a realm he has
    // opened there is a result.
    EXPECT_FALSE(Link().Encode("r2"));
    EXPECT_EQ(Link().Encode(OpenRealm()->id)->Value, "");
}

TEST_F(RealmTest, WhoIsAskedForHelpJoinsTheDefenders)
{
    const std::string called = "realm1"; // the first one since the server's start
    // Has the server do delayed work at once instead of later. This has to be in place before the
    // request that follows.
    server.Run([](LocalServer::World& world) { world.after = [](auto, const auto& work) { work(); }; });
    NetMsg_GroupSecret::Send(NetMsg_GroupSecret::NewRequest(groupSecret::OPEN_MAIN_VIEW));
    AwaitAnswers();
    Link().OnClickHandler(called, "0:2;1:345");
    StepUntil([] { return IsShown("UI_GroupSecretAcceptInvite"); });
    StepFor(0.5f);
    const auto place = [](const std::string& point)
    { return Invited + "TagDefen/" + point + "/Part_GroupSecretDropHead(Clone)"; };
    // The middle is taken and shows a head, the left place is free and shows an arrow. This tells
    // which places can be tapped below.
    EXPECT_TRUE(IsShown(place("MidPoint") + "/SpriteBack/PointMid"));
    EXPECT_TRUE(IsShown(place("LeftPoint") + "/Arrow"));
    EXPECT_EQ(Text(Invited + "TagDefen/bg_topright/CurResNum"), "1");
    EXPECT_EQ(Text(Invited + "TagDefen/bg_topright/SpeedNum"), "0%");
    // Only the hours are compared, as the rest of the time runs on.
    EXPECT_EQ(Text(Invited + "TagDefen/bg_topright/TimeEndDesc").substr(0, 2), "02");
    EXPECT_EQ(Text(Invited + "Base/icon_fire"), "5/20");
    EXPECT_EQ(Text(Invited + "Base/Title"), "中金矿");
    EXPECT_EQ(Text(Invited + "Base/Display/Gold/num"), "?");
    Picture("SecretRealmCall");

    // The place that was tapped last counts.
    Click(place("LeftPoint"));
    // Tapping the left place opens the team window. Going back and tapping the right one must
    // replace the remembered place, and the request below has index 3 for it.
    StepFor(0.5f);
    Views().ReturnView();
    StepFor(0.5f);
    Click(place("RightPoint"));
    StepFor(0.5f);
    Click("SingleTeamOperate/AutoEmbattle");
    UiDriver::Click("SingleTeamOperate/FuncKey");
    UiDriver::ClickAgain();
    StepUntil([&] { return Text(Invited + "TagDefen/bg_topright/CurResNum") == "2"; });
    AwaitAnswers();
    // Compares the beginning only: the player's own hero comes first at pos 0, and the automatic
    // line-up adds at least one more behind him.
    EXPECT_TRUE(SentForRealms().starts_with(R"(reqType: 8 joinReqMsg { id: "realm1" index: 3 heroId { heroId: ")" +
                                            Player().UUID() + R"(" pos: 0 } heroId)"))
        << SentForRealms();
    EXPECT_EQ(DefenderOf(called, groupSecret::RIGHT)->teamInfo.userId, Player().UUID());
    // The answer to joining also renews the open window: the question mark becomes a number, and
    // the second defender raises the speed from 0% to 10%.
    EXPECT_EQ(Text(Invited + "Base/Display/Gold/num"), "0") << "now he knows";
    EXPECT_EQ(Text(Invited + "TagDefen/bg_topright/SpeedNum"), "10%");
    Picture("SecretRealmJoined");
    Click(Invited + "Base/Btn_Close");
    EXPECT_FALSE(IsShown("UI_GroupSecretAcceptInvite"));
}
