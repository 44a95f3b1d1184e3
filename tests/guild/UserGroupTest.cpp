/*
 * These tests cover the guild data the client holds and the rules for using it. Logging in fills
 * the holders for the player's guild, the guild itself and its members, and logging out must empty
 * them together with their versions. The other tests check how a reply from the guild's service
 * becomes a callback or a tip, how long a dissolving guild has left, and which picture stands in
 * for a missing one.
 */
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupDataVersion.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupUtil.h"
#include "guild/NetMsg_GroupPersonal.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "support/ServerTest.h"
#include "tables/Group/GroupCfgHelper.h"
#include "util/TimeUtil.h"

using groupproto::GroupPersonalCommonRspMsg;

namespace
{

// This is the JSON when all three versions are zero. It is compared as text, so the order of the
// keys and the lack of spaces count.
constexpr const char* NothingKnown = R"({"groupBaseData":0,"groupMemberData":0,"applyMemberData":0})";

GroupMemberDataHolder& Members()
{
    return GroupMemberDataHolder::Instance();
}

} // namespace

TEST_F(ServerTest, ThePlayerKnowsHisGuild)
{
    const UserGroupDataHolder& guild = UserGroupDataHolder::Instance();
    EXPECT_TRUE(guild.hasGroup());
    EXPECT_EQ(guild.GetGroupName(), "昆仑");
    EXPECT_EQ(guild.GetGroupId(), Player().GuildId());
    EXPECT_EQ(GroupBaseDataHolder::Instance().get()->id, guild.GetGroupId());
    EXPECT_TRUE(Members().isLeader());
    EXPECT_FALSE(Members().isAssistantLeader());
    EXPECT_EQ(Members().getSelf()->name, Player().Name());
    // The list by me leaves out one member, the player himself.
    EXPECT_EQ(Members().GetMemberListByMe().size() + 1, Members().getList().size());

    AtServer([](LocalServer::Player& player) { player.Give(7, 30); });
    // One gift shows in two places: the player's coins and the contribution in his member entry.
    // Each has its own wait, as one may be in before the other.
    StepUntil([] { return Player().AmountOf(eSpecialItemId::GuildCoin) == 30; });
    StepUntil([] { return Members().getSelf()->contribution == 30; });
    EXPECT_NE(GroupDataVersion::getVersionAsJson(), NothingKnown);

    Logout();
    EXPECT_FALSE(UserGroupDataHolder::Instance().hasGroup());
    EXPECT_FALSE(GroupBaseDataHolder::Instance().get());
    EXPECT_FALSE(Members().getSelf());
    EXPECT_EQ(GroupDataVersion::getVersionAsJson(), NothingKnown);
}

TEST_F(ServerTest, AGuildsServiceSaysWhyNot)
{
    // With a callback, success calls it and keeps the tip back, even when there is one. Without a
    // callback, success shows the tip. A failure shows the tip and never calls back.
    const struct
    {
        bool isSuccess;
        bool isWaitedFor;
        const char* tip;
        const char* shown;
        int32_t calls;
    } cases[] = {
        {true, true, "", "", 1},
        {true, true, "quiet", "", 1},
        {true, false, "done", "done", 0},
        {false, true, "no", "no", 0},
    };
    for (const auto& [isSuccess, isWaitedFor, tip, shown, calls] : cases)
    {
        GroupPersonalCommonRspMsg reply;
        reply.set_issuccess(isSuccess);
        reply.set_tipmsg(tip);
        server.SetReply(MsgDef::MSG_GROUP_PERSONAL, reply);
        int32_t called = 0;
        const auto count = [&called](const GroupPersonalCommonRspMsg&) { ++called; };
        const auto request = NetMsg_GroupPersonal::getCommonReqMsg(groupproto::QUIT_GROUP_TYPE);
        NetMsg_GroupPersonal::Send(request,
                                   isWaitedFor ? count : std::function<void(const GroupPersonalCommonRspMsg&)>());
        const auto toast = [] { return Views().IsOnShowing(ViewID::MsgTips) ? UiDriver::Text("UI_MsgTips") : ""; };
        // Each case ends in either a call or a tip, so waiting for whichever comes first cannot
        // hang on the case that lacks the other.
        StepUntil([&] { return called > 0 || !toast().empty(); });
        EXPECT_EQ(toast(), shown) << tip;
        EXPECT_EQ(called, calls) << tip;
        // A tip left open would end the next case's wait at once and be read as its answer.
        Views().CloseView(ViewID::MsgTips);
    }
}

TEST_F(PlayerTest, AGuildEndsAtItsTime)
{
    // The cooling time is in seconds, while server time and the time left are in milliseconds,
    // hence the factor 1000 below.
    const int64_t wait = GroupCfgHelper::Intance().dismissCoolingTimeInSecond();
    ASSERT_GT(wait, 0);
    EXPECT_EQ(GroupBaseData().DismissLeftTime(), 0);
    const int64_t now = TimeUtil::GetServerTime();
    // The clock may move on between taking now and asking, so two seconds of difference are
    // allowed.
    EXPECT_NEAR(static_cast<double>(GroupBaseData{.dismissTime = now}.DismissLeftTime()), wait * 1000, 2000);
    // Exactly at the end of the wait nothing is left.
    EXPECT_EQ(GroupBaseData{.dismissTime = now - wait * 1000}.DismissLeftTime(), 0);
}

TEST_F(PlayerTest, AGuildWithoutAPictureGetsTheUsualOne)
{
    engine::Texture* usual = GroupUtil::LoadDefaultGroupIcon();
    ASSERT_NE(usual, nullptr);
    // An empty id, zero, a word and a number without a picture all lead to the same texture
    // object, compared by its address.
    for (const char* id : {"", "0", "none", "99"})
    {
        EXPECT_EQ(GroupUtil::LoadGroupIcon(id), usual) << id;
    }
    EXPECT_NE(GroupUtil::LoadGroupIcon("2"), usual);
}
