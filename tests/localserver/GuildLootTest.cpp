/*
 * Checks who receives what a guild's dungeon has dropped. The tests call the functions behind
 * applying and handing out directly, without sending messages, and supply the damage figures
 * themselves. The results are read from the player's records after Settle, in which residents
 * apply by themselves and what is left at midnight is given away. Two pieces face three members,
 * one of whom has never fought.
 */
#include "localserver/services/GuildLoot.h"

#include "guild/dungeon/GroupCopyRecords.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/ServiceTest.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/groupproto/groupproto.pb.h"

using namespace localserver;

/// In a guild whose chapter 401 has brought two of the item 804003. Its leader and the first resident have fought
/// there.
class GuildLootTest : public ServiceTest
{
protected:
    // The members have to be in the guild before the loot comes and the world settles. During
    // Settle the first resident applies on his own, so he heads the queue in each test.
    GuildLootTest()
    {
        Join(player, guild, groupproto::LEADER);
        Join(resident, guild, groupproto::MEMBER);
        Join(*FindPerson(world, "resident2_1"), guild, groupproto::MEMBER);
        AddLoot(world, guild, "401", 804003, 2);
        world.Settle();
    }

    bool AskFor(int32_t wish, const std::string& item) const
    {
        GroupCopyCmd::GroupCopyCmdReqMsg request;
        request.set_reqtype(wish);
        request.set_id("401");
        request.set_itemid(item);
        return AnswerApplicant(player, guild, request)->isDone;
    }
    GroupCopyAdmin::GroupCopyAdminComRspMsg Distribute(int32_t wish, const std::string& receiver = "") const
    {
        GroupCopyAdmin::GroupCopyAdminComReqMsg request;
        request.set_reqtype(wish);
        // Choosing a receiver carries the item in another part of the request than the other
        // requests do. Both parts use the same item type, so one reference can fill either.
        auto& item =
            receiver.empty() ? *request.mutable_damagereqmsg() : *request.mutable_chosedistreward()->mutable_itemdata();
        item.set_mapid("401");
        item.set_itemid(804003);
        request.mutable_chosedistreward()->set_roleid(receiver);
        // Stands in for the dungeon's own count, whatever the chapter: the resident dealt 900, the
        // player 700 and anybody else 0. Whoever has 0 can't be given loot.
        const DamageOf damageOf = [this](const std::string&, const std::string& user) {
            return user == player.id ? 700 : user == resident.id ? 900 : 0;
        };
        GroupCopyAdmin::GroupCopyAdminComRspMsg reply;
        AnswerDistributor(player, guild, damageOf, request, reply)->WriteTo(reply);
        return reply;
    }
    /// "804003:2 resident1_1 u1", in the order of the items.
    std::string Shown()
    {
        world.Settle();
        std::string text;
        for (const auto& [item, loot] :
             player.records.Get<CopyItemDropAndApplyRecord>(DataSyn::GROUP_ITEM_DROP_APPLY, "401").daMap)
        {
            text += text.empty() ? "" : ", ";
            // An item can be applied for before any has dropped. Its drop list is empty then and
            // it shows as 0, as in "805002:0 I".
            text += item + ":" + std::to_string(loot.dropInfoList.empty() ? 0 : loot.dropInfoList.front().count);
            for (const ApplyInfo& applicant : loot.applyData)
            {
                text += applicant.roleID == player.id ? " I" : " " + applicant.roleID;
            }
        }
        return text;
    }

    // Made once the base class has set up the world and before the constructor's body runs, which
    // needs both the guild and the resident.
    Guild& guild = NewGuild(world, "方丈", "1");
    Player& resident = *FindPerson(world, "resident1_1");
};

TEST_F(GuildLootTest, EachHasOneApplicationInAChapter)
{
    EXPECT_EQ(Shown(), "804003:2 resident1_1");
    EXPECT_FALSE(AskFor(GroupCopyCmd::APPLY_WAR_PRICE, "801001")) << "it can't drop there";
    EXPECT_FALSE(AskFor(GroupCopyCmd::CANCEL_APPLY_ITEM, "804003"));
    EXPECT_TRUE(AskFor(GroupCopyCmd::APPLY_WAR_PRICE, "804003"));
    EXPECT_EQ(Shown(), "804003:2 resident1_1 I");
    // A new application replaces the old one in the same chapter, so he disappears from the queue
    // for 804003. Cancelling it later doesn't bring the first one back.
    EXPECT_TRUE(AskFor(GroupCopyCmd::APPLY_WAR_PRICE, "805002"));
    EXPECT_EQ(Shown(), "804003:2 resident1_1, 805002:0 I");
    EXPECT_TRUE(AskFor(GroupCopyCmd::CANCEL_APPLY_ITEM, "805002"));
    EXPECT_EQ(Shown(), "804003:2 resident1_1, 805002:0");

    // Who leaves the guild no longer sees any of its loot in his records.
    Leave(player);
    EXPECT_EQ(Shown(), "");
}

TEST_F(GuildLootTest, LeadersHandItOutToThoseWhoHaveFought)
{
    const auto members = Distribute(GroupCopyAdmin::GET_CHATER_DAMAGE).damageinfo();
    EXPECT_EQ(members.applyrolelist(0).useid(), resident.id);
    // The player and the second resident haven't applied. The player comes first with 700; the
    // other has no damage and is marked as unable to receive.
    ASSERT_EQ(members.unapplyrolelist_size(), 2);
    EXPECT_EQ(members.unapplyrolelist(0).damage(), 700);
    EXPECT_FALSE(members.unapplyrolelist(1).candist());

    const int64_t owned = player.Amount(804003);
    EXPECT_FALSE(Distribute(GroupCopyAdmin::CHOSE_DIST_ROLE, "resident2_1").issuccess());
    EXPECT_FALSE(Distribute(GroupCopyAdmin::CHOSE_DIST_ROLE, "resident3_1").issuccess()) << "no member";
    // The leader may choose anybody who has fought, even himself without having applied. One piece
    // is left after this, and the resident is still its one applicant.
    EXPECT_TRUE(Distribute(GroupCopyAdmin::CHOSE_DIST_ROLE, player.id).issuccess());
    EXPECT_EQ(player.Amount(804003), owned + 1);
    EXPECT_EQ(Distribute(GroupCopyAdmin::GET_APPLY_REWARD_INFO).applyinfo().chaterdata(0).itemdata(0).applycount(), 1);
    EXPECT_TRUE(Distribute(GroupCopyAdmin::CHOSE_DIST_ROLE, resident.id).issuccess());
    EXPECT_FALSE(Distribute(GroupCopyAdmin::CHOSE_DIST_ROLE, player.id).issuccess()) << "nothing is left";
    EXPECT_TRUE(Distribute(GroupCopyAdmin::GET_APPLY_REWARD_INFO).applyinfo().chaterdata().empty());
    // With both pieces gone, the resident's application has been cleared as well. Each handout has
    // left a record.
    EXPECT_EQ(Shown(), "804003:0");
    EXPECT_EQ(player.records.Ids(DataSyn::GROUP_COPY_REWARD).size(), 2u);

    // His post is lowered by hand, so that only his rank can explain the refusal.
    guild.Find(player.id)->post = groupproto::MEMBER;
    EXPECT_FALSE(Distribute(GroupCopyAdmin::GET_APPLY_REWARD_INFO).issuccess());
}

TEST_F(GuildLootTest, AtMidnightTheFirstApplicantsGetTheRest)
{
    AskFor(GroupCopyCmd::APPLY_WAR_PRICE, "804003");
    // The hours from ten in the morning until midnight. The clock below is set one second past it.
    EXPECT_EQ(Distribute(GroupCopyAdmin::GET_APPLY_REWARD_INFO).applyinfo().nexttime(), 14);
    const int64_t owned = player.Amount(804003);
    world.clock.Set("2026-12-17T00:00:01");
    EXPECT_EQ(Shown(), "804003:0");
    EXPECT_EQ(player.Amount(804003), owned + 1);
    // There are as many pieces as applicants, so each gets one. The order shows only in the
    // records, where entry 0 names the resident, who applied first.
    EXPECT_EQ(player.records.Get<DistRewRecordItem>(DataSyn::GROUP_COPY_REWARD, "0").roleName, resident.name);
}
