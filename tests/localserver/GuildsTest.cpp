/*
 * Checks the rules of guilds: who starts in one, what members see of each other, ranking, saving,
 * donations, skills and the daily work of residents who lead. Many tests change guilds directly
 * through Join, Leave and the guild's data, then compare this with the records each player's
 * client reads. Donations and skills go through real requests instead. Days pass when the clock is
 * set and Settle is called, so the expected numbers depend on the four guilds the world starts
 * with and on how often it settles.
 */
#include "localserver/Guilds.h"

#include "localserver/People.h"
#include "localserver/ServiceTest.h"
#include "localserver/services/GuildDungeon.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RankService/RankService.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using namespace localserver;
using testing::ElementsAre;

class GuildsTest : public ServiceTest
{
protected:
    // The account's name also serves as the player's name. The level matters: from 10 on, a new
    // player starts in guild 1001.
    Player& Add(const std::string& account, int32_t level)
    {
        return world.AddPlayer(world.AddAccount(account, "1"), 1, account, 1, level);
    }
    // Gives 0 without a guild. Otherwise it relies on a player's guild listing him among its
    // members, since the result of Find isn't checked.
    static int32_t PostOf(const Player& player)
    {
        const Guild* const guild = GuildOf(player);
        return guild ? guild->Find(player.id)->post : 0;
    }
    /// Of all skills that have been researched: "3321".
    static std::string SkillLevels(const Guild& guild)
    {
        // One digit per skill, in the order the guild keeps them: nine skills of which the first
        // five are at level 1 give "111110000". It can be read only while levels stay below 10.
        std::string levels;
        for (const auto& [id, level] : guild.skills)
        {
            levels += std::to_string(level);
        }
        return levels;
    }
    /// What his client shows of a member.
    static int64_t Shown(const Player& reader, const Player& member, std::string_view field)
    {
        return reader.records.Number(DataSyn::GroupMemberData, member.id, field);
    }
    // A player's guild is kept in three places: his group record, his profile and the guild's base
    // record. This checks that they agree, and that all are empty without a guild, before it
    // returns the id.
    static std::string GuildShown(Player& player)
    {
        const auto own = player.records.Get<UserGroupData>(DataSyn::UserGroupAttributeData, player.id);
        EXPECT_EQ(own.groupId, ProfileOf(player).groupId);
        EXPECT_EQ(own.groupName, ProfileOf(player).groupName);
        EXPECT_EQ(player.records.Get<GroupBaseData>(DataSyn::GroupBaseData, player.id).id, own.groupId);
        return own.groupId;
    }
};

TEST_F(GuildsTest, WhoStartsWithExperienceIsInTheFirstGuild)
{
    Player& leader = Add("leader", 20);
    Player& member = Add("member", 10);
    Player& beginner = Add("beginner", 9);
    EXPECT_EQ(PostOf(leader), groupproto::LEADER);
    EXPECT_EQ(PostOf(member), groupproto::MEMBER);
    EXPECT_EQ(GuildShown(leader), "1001");
    EXPECT_EQ(GuildShown(member), "1001");
    EXPECT_EQ(GuildShown(beginner), "");
    // Both directions are checked: the leader must hear of the member who came after him, and the
    // newcomer must learn who was there already.
    EXPECT_EQ(Shown(leader, member, "level"), 10);
    EXPECT_EQ(Shown(member, leader, "post"), groupproto::LEADER);

    std::vector<size_t> members;
    for (const Guild* const guild : AllGuilds(world))
    {
        members.push_back(guild->members.size());
        // Each guild has exactly one member with post 1.
        EXPECT_EQ(std::ranges::count(guild->members, 1, [](const auto& each) { return each->post; }), 1);
    }
    // The first guild holds twelve residents and the two players added above; the beginner isn't
    // in it.
    EXPECT_THAT(members, ElementsAre(14, 3, 3, 2)) << "the rest looks for a guild";
}

TEST_F(GuildsTest, MembersHearOfEachOther)
{
    Player& leader = Add("leader", 20);
    Player& member = Add("member", 20);
    const std::string id = GuildOf(leader)->data.id;

    // Leaving has to clear both sides: his own records of the guild and its members, and the
    // record of him that the others keep.
    Leave(leader);
    EXPECT_EQ(GuildShown(leader), "");
    EXPECT_TRUE(leader.records.Ids(DataSyn::GroupMemberData).empty());
    EXPECT_FALSE(member.records.Find(DataSyn::GroupMemberData, leader.id));
    EXPECT_EQ(Shown(member, *FindPerson(world, "resident1_1"), "post"), groupproto::LEADER) << "the next in rank";

    Guild& own = NewGuild(world, "方丈", "2");
    // Copied because the guild ends at the bottom of this test. The reference own must not be used
    // after that; only the id may be looked up.
    const std::string ownId = own.data.id;
    Join(leader, own, groupproto::LEADER);
    Join(member, own, groupproto::MEMBER);
    EXPECT_EQ(GuildShown(member), ownId);
    // Only the two of them are left: joining the new guild has removed the records of all members
    // of the old one.
    EXPECT_EQ(member.records.Ids(DataSyn::GroupMemberData).size(), 2);

    // He earns 30 and spends 10. Spending lowers what he has to 20, but the total he has ever
    // contributed stays at 30.
    member.Give(7, 30);
    member.Pay(7, 10);
    // Set directly on the guild, so TellMembers has to carry it into the members' records.
    own.data.supplies = 70;
    TellMembers(world, own);
    EXPECT_EQ(Shown(leader, member, "contribution"), 20);
    EXPECT_EQ(Shown(leader, member, "totalContribution"), 30);
    EXPECT_EQ(leader.records.Number(DataSyn::GroupBaseData, leader.id, "supplies"), 70);
    Note(world, own, {.name = "first"});
    Note(world, own, {.name = "second"});
    for (const Player* const reader : {&leader, &member})
    {
        EXPECT_EQ(reader->records.Get<GroupLogData>(DataSyn::GroupLog, "1").name, "second");
    }

    // The leader changes guilds without leaving first; Join takes him out of the old one. The
    // member is then the last there, and the guild ends when he goes.
    Join(leader, *FindGuild(world, id), groupproto::MEMBER);
    Leave(member);
    EXPECT_FALSE(FindGuild(world, ownId)) << "nobody is left";
}

TEST_F(GuildsTest, GuildsAreRankedByTheirPower)
{
    Player& leader = Add("leader", 20);
    groupproto::GroupPersonalCommonReqMsg info;
    info.set_reqtype(groupproto::GET_GROUP_INFO_TYPE);
    EXPECT_FALSE(Ask<groupproto::GroupPersonalCommonRspMsg>(MsgDef::MSG_GROUP_PERSONAL, info).issuccess())
        << "he is a beginner";

    // With twelve residents in the first guild, the thirteenth belongs to another. The same
    // request now succeeds and gives that guild's place, second behind the stronger 1001.
    Join(player, *GuildOf(*FindPerson(world, "resident13_1")), groupproto::MEMBER);
    const auto reply = Ask<groupproto::GroupPersonalCommonRspMsg>(MsgDef::MSG_GROUP_PERSONAL, info);
    EXPECT_TRUE(reply.issuccess());
    EXPECT_EQ(reply.getgroupinforsp().rankindex(), 2);
    EXPECT_GT(PowerOf(world, *GuildOf(leader)), PowerOf(world, *GuildOf(player)));
}

TEST_F(GuildsTest, GuildsOutlastTheServer)
{
    Player& leader = Add("leader", 20);
    GuildOf(leader)->data.supplies = 70;
    // He starts in a guild because of his level and then leaves it. Loading must not take him for
    // a new player and put him back.
    Leave(Add("wanderer", 20));

    World next;
    next.Load(world.Save());
    const Guild* const guild = GuildOf(*next.FindPlayer("leader", 1));
    ASSERT_TRUE(guild);
    EXPECT_EQ(guild->data.supplies, 70);
    // Twelve residents and the leader.
    EXPECT_EQ(guild->members.size(), 13);
    EXPECT_FALSE(GuildOf(*next.FindPlayer("wanderer", 1))) << "he has begun already";
    EXPECT_EQ(AllGuilds(next).size(), 4);
}

TEST_F(GuildsTest, MembersDonate)
{
    const auto ask = [this](groupproto::RequestType type, int32_t donation = 0)
    {
        groupproto::GroupPersonalCommonReqMsg request;
        request.set_reqtype(type);
        request.mutable_groupdonatereq()->set_donateid(donation);
        return Ask<groupproto::GroupPersonalCommonRspMsg>(MsgDef::MSG_GROUP_PERSONAL, request);
    };
    Join(player, *FindGuild(world, "1001"), groupproto::MEMBER);
    EXPECT_FALSE(ask(groupproto::GROUP_DONATE_TYPE, 1).issuccess()) << "he has just joined";
    // Whoever joins has to wait before he may donate; the next day he can.
    world.clock.Set("2026-12-17T10:00:00");

    const auto offer = ask(groupproto::OPEN_DONATE_VIEW_TYPE).opendonateviewrsp();
    EXPECT_THAT(offer.opendonateid(), ElementsAre(1, 4)) << "others need a higher guild";
    EXPECT_EQ(offer.leftdonatetimes(), 3);
    EXPECT_FALSE(ask(groupproto::GROUP_DONATE_TYPE, 2).issuccess());

    GroupBaseData& guild = GuildOf(player)->data;
    // A donation of the first kind brings 10 experience: 995 + 10 = 1005 passes 1000, so the guild
    // rises to level 2 and keeps the remaining 5.
    guild.groupExp = 995; // of 1000
    const int32_t supplies = guild.supplies;
    const int64_t coin = player.Amount(1);
    const auto reply = ask(groupproto::GROUP_DONATE_TYPE, 1);
    EXPECT_EQ(reply.groupdonatersp().leftdonatetimes(), 2);
    EXPECT_EQ(reply.groupdonatersp().privatecontribution(), 10);
    EXPECT_EQ(player.Amount(1), coin - 10'000);
    EXPECT_EQ(guild.supplies, supplies + 20);
    EXPECT_EQ(guild.groupLevel, 2);
    EXPECT_EQ(guild.groupExp, 5);

    // Only one more point fits into the day. The next donation raises the experience from 5 to 6
    // and the one after it adds nothing, yet both are accepted and use up his three for the day.
    guild.dayExp = 1999; // of 2000
    EXPECT_TRUE(ask(groupproto::GROUP_DONATE_TYPE, 1).issuccess());
    EXPECT_TRUE(ask(groupproto::GROUP_DONATE_TYPE, 1).issuccess());
    EXPECT_EQ(guild.groupExp, 6);
    EXPECT_FALSE(ask(groupproto::GROUP_DONATE_TYPE, 1).issuccess()) << "the day's last is made";
    EXPECT_FALSE(ask(groupproto::GROUP_DONATE_TYPE, 4).issuccess()) << "he has no token";

    const auto today = [this]
    { return player.records.Number(DataSyn::UserGroupAttributeData, player.id, "dayContribution"); };
    EXPECT_EQ(today(), 0) << "coins don't count for the limit of tokens";
    player.Give(806006, 30);
    // The limit is checked before the donation, not after: 460 is below 500, so the full 50 counts
    // and brings him to 510. The next donation is still accepted but earns him nothing.
    player.records.Change(DataSyn::UserGroupAttributeData, player.id)["dayContribution"] = 460; // of 500
    const int64_t contribution = player.Amount(7);
    EXPECT_TRUE(ask(groupproto::GROUP_DONATE_TYPE, 5).issuccess());
    EXPECT_EQ(player.Amount(7), contribution + 50) << "nobody has asked him whether a part may be lost";
    EXPECT_TRUE(ask(groupproto::GROUP_DONATE_TYPE, 5).issuccess());
    EXPECT_EQ(player.Amount(7), contribution + 50);

    world.clock.Set("2026-12-18T10:00:00");
    // The new day clears both the guild's experience of the day and the count of his donations.
    world.Settle();
    EXPECT_EQ(guild.dayExp, 0);
    EXPECT_EQ(ask(groupproto::OPEN_DONATE_VIEW_TYPE).opendonateviewrsp().leftdonatetimes(), 3);
}

TEST_F(GuildsTest, WhatLeadersResearchMembersStudy)
{
    const auto ask = [this](groupproto::RequestType type, int32_t level)
    {
        groupproto::GroupSkillCommonReqMsg request;
        request.set_reqtype(type);
        request.set_skillid(1);
        request.set_skilllevel(level);
        return Ask<groupproto::GroupSkillCommonRspMsg>(MsgDef::MSG_GROUP_SKILL, request).issuccess();
    };
    using groupproto::RESEARCH_GROUP_SKILL_TYPE;
    using groupproto::STUDY_GROUP_SKILL_TYPE;
    EXPECT_FALSE(ask(STUDY_GROUP_SKILL_TYPE, 1)) << "without a guild";
    Guild& guild = *FindGuild(world, "1001");
    // Marks the guild as already led today. Otherwise a Settle further down would let the resident
    // who leads research skills and spend supplies, and the numbers here would no longer hold.
    guild.lastLed = world.clock.Today();
    Join(player, guild, groupproto::MEMBER);
    EXPECT_TRUE(player.records.Find(DataSyn::GroupResearchSkill, "1")) << "at level 0";
    EXPECT_FALSE(ask(RESEARCH_GROUP_SKILL_TYPE, 1));
    guild.Find(player.id)->post = groupproto::ASSISTANT_LEADER;

    // Given before the first attempt, so that it fails for want of research and not of
    // contribution.
    player.Give(7, 30);
    EXPECT_FALSE(ask(STUDY_GROUP_SKILL_TYPE, 1)) << "nobody has researched it";
    const int32_t supplies = guild.data.supplies;
    EXPECT_TRUE(ask(RESEARCH_GROUP_SKILL_TYPE, 1));
    EXPECT_EQ(guild.data.supplies, supplies - 300);
    EXPECT_EQ(player.records.Number(DataSyn::GroupResearchSkill, "1", "level"), 1);
    EXPECT_FALSE(ask(RESEARCH_GROUP_SKILL_TYPE, 2)) << "the guild's level";

    const auto isLit = [this]
    {
        constexpr int32_t CanStudy = 131;
        // The mark is brought up to date by Settle, so it has to run before each look.
        world.Settle();
        return IsLit(CanStudy);
    };
    EXPECT_TRUE(isLit());
    const auto attack = [this]
    { return player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, player.id).totalData.Attack(); };
    const int32_t before = attack();
    EXPECT_TRUE(ask(STUDY_GROUP_SKILL_TYPE, 1));
    EXPECT_EQ(attack(), before + 20);
    // Studying level 1 costs 20 of his 30. The 10 left don't pay for level 2, so the mark stays
    // dark until he gets 30 more.
    EXPECT_EQ(player.Amount(7), 10);
    const auto own = player.records.Get<UserGroupData>(DataSyn::UserGroupAttributeData, player.id);
    EXPECT_EQ(own.studySkill.at("1")->level, 1);
    EXPECT_FALSE(ask(STUDY_GROUP_SKILL_TYPE, 2));
    EXPECT_FALSE(isLit());
    // A skill can't rise above the guild's level, so the level is raised by hand along with the
    // supplies the research needs.
    guild.data.groupLevel = 2;
    guild.data.supplies = 600;
    EXPECT_TRUE(ask(RESEARCH_GROUP_SKILL_TYPE, 2));
    EXPECT_FALSE(isLit()) << "he can't pay for it";
    player.Give(7, 30);
    EXPECT_TRUE(isLit());
}

TEST_F(GuildsTest, ResidentsLeadTheirGuildsEachDay)
{
    PeopleAround(player);
    Guild& guild = *FindGuild(world, "1001");
    Join(player, guild, groupproto::MEMBER);
    world.Settle();
    EXPECT_EQ(SkillLevels(guild), "111110000") << "of 1000 supplies, and what twelve have donated on the first day";
    // 1000 + 720 - 1500 leaves 220, too little for a sixth skill at 300. Settling again on the
    // same day must not donate or research once more.
    EXPECT_EQ(guild.data.supplies, 1000 + 12 * 60 - 5 * 300);
    world.Settle();
    EXPECT_EQ(SkillLevels(guild), "111110000");

    GuildDungeon& dungeon = DungeonOf(world, guild);
    const auto status = [&dungeon](const char* chapter) { return dungeon.chapters[chapter].record.status; };
    // Finishing the first chapter alone doesn't unlock the second. That is left to the guild's
    // leader, who after the jump has both chapters going, the finished one anew.
    dungeon.chapters["401"].record.status = GroupCopyCmd::FINISH;
    EXPECT_EQ(status("402"), GroupCopyCmd::LOCKING);
    world.clock.Set("2026-12-19T10:00:00");
    world.Settle();
    EXPECT_EQ(guild.data.groupLevel, 2);
    EXPECT_EQ(status("401"), GroupCopyCmd::ONGOING);
    EXPECT_EQ(status("402"), GroupCopyCmd::ONGOING);
    EXPECT_EQ(SkillLevels(guild), "111111111");

    // Once a player leads, residents no longer spend the supplies, however many days pass.
    MakeLeader(guild, player.id);
    const int32_t supplies = guild.data.supplies;
    world.clock.Set("2027-01-19T10:00:00");
    world.Settle();
    EXPECT_EQ(guild.data.supplies, supplies) << "it is his now";
    EXPECT_EQ(SkillLevels(guild), "111111111");
}

TEST_F(GuildsTest, ASmallGuildResearchesThoughItWinsItsDungeonEachDay)
{
    PeopleAround(player);
    Guild& guild = *FindGuild(world, "1002");
    Join(player, guild, groupproto::MEMBER);
    for (int32_t day = 0; day < 30; ++day)
    {
        // Wins each chapter every day, so that the dungeon keeps asking for supplies. The skills
        // must still get their share: after thirty days none may be left at level 0.
        for (auto& [id, chapter] : DungeonOf(world, guild).chapters)
        {
            chapter.record.status = GroupCopyCmd::FINISH;
        }
        world.clock.Set(world.clock.Now() + TimeUtil::ONE_DAY_MILLIS);
        world.Settle();
    }
    EXPECT_EQ(std::ranges::count(SkillLevels(guild), '0'), 0) << SkillLevels(guild);
}

TEST_F(GuildsTest, GuildsFromBeforeResidentsLedThemCatchUp)
{
    PeopleAround(player);
    Guild& guild = *FindGuild(world, "1001");
    Join(player, guild, groupproto::MEMBER);
    world.clock.Set("2027-01-06T10:00:00"); // three weeks later
    // A single Settle has to make up for all 21 days, which brings each of the nine skills to
    // level 3.
    world.Settle();
    EXPECT_EQ(SkillLevels(guild), "333333333");
}
