/*
 * Plays the dungeon of a guild through its requests: entering and fighting levels, opening and
 * resetting chapters, donating and handing out loot. A fight takes three requests in a fixed
 * order, ENTER_APPLY, FIGHT_BEGIN and FIGHT_END, and whoever has entered holds the level against
 * all others, residents included. The tests change the guild's own state through Home and Bosses,
 * but mostly check the records that the player is sent, which follow once the world has settled.
 * Residents fight on their own as time passes, so the boss life expected after a wait includes
 * their hits.
 */
#include "localserver/services/GuildDungeon.h"

#include "lineup/ArmyInfo.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/ServiceTest.h"
#include "localserver/services/Emails.h"
#include "localserver/services/GuildLoot.h"
#include "net/DataSynHelper.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "util/Format.h"
#include "util/GameTypes.h"

using namespace localserver;
using GroupCopyBattle::GroupCopyBattleComRspMsg;

namespace
{

/// The player leads the first guild with its residents. Both bosses of level 41001 have 1000 life.
class GuildDungeonServiceTest : public ServiceTest
{
protected:
    // The people come first, since the guild has to be there before the player can join it, and
    // Home works only for a member. The life of 1000 makes the damage in the tests easy to follow.
    GuildDungeonServiceTest()
    {
        PeopleAround(player);
        Join(player, *FindGuild(world, "1001"), groupproto::MEMBER);
        MakeLeader(Home(), player.id);
        for (GroupCopyMonsterSynStruct& boss : Bosses())
        {
            boss.totalHP = boss.curHP = 1000;
        }
        Ask(GroupCopyCmd::GET_INFO);
    }

    Guild& Home() { return *GuildOf(player); }
    // The guild's own bosses, not the copies that Shown returns, so changes here take effect.
    std::vector<GroupCopyMonsterSynStruct>& Bosses()
    {
        return DungeonOf(world, Home()).levels["41001"].record.progress->mDatas;
    }
    /// "52 448", as members see it.
    std::string LifeShown()
    {
        world.Settle();
        std::string text;
        const auto level = Shown<GroupCopyLevelRecord>(DataSyn::GROUP_COPY_LEVEL, "41001");
        for (const auto& boss : level.progress->mDatas)
        {
            text += (text.empty() ? "" : " ") + std::to_string(boss.curHP);
        }
        return text;
    }
    // Always reads from the fixture's player, even while PlayAs lets somebody else send the
    // requests.
    template <Record T>
    T Shown(int32_t type, const std::string& id) const
    {
        return player.records.Get<T>(type, id);
    }
    int32_t FightsLeft() const
    {
        return Shown<UserGroupCopyMapRecord>(DataSyn::USE_GROUP_COPY_DATA, "401").leftFightCount;
    }
    GroupCopyMapRecord Chapter(const std::string& id) const
    {
        return Shown<GroupCopyMapRecord>(DataSyn::GROUP_COPY_MAP, id);
    }

    // For wishes that need nothing else. The other overload adds the donation only if there is
    // one.
    bool Ask(int32_t wish) { return Ask(wish, {}).issuccess(); }
    GroupCopyCmd::GroupCopyCmdRspMsg Ask(int32_t wish, const std::string& id, int32_t donations = 0,
                                         const std::string& level = "41001")
    {
        GroupCopyCmd::GroupCopyCmdReqMsg request;
        request.set_reqtype(wish);
        request.set_id(id);
        if (donations > 0)
        {
            request.mutable_donatedata()->set_level(level);
            request.mutable_donatedata()->set_donatetime(donations);
        }
        return ServiceTest::Ask<GroupCopyCmd::GroupCopyCmdRspMsg>(MsgDef::MSG_GROUP_COPY_CMD, request);
    }
    // Names the chapter in the parts for opening and for resetting; the type of the request tells
    // which of them is meant.
    bool Change(int32_t wish, const std::string& chapter)
    {
        GroupCopyAdmin::GroupCopyAdminComReqMsg request;
        request.set_reqtype(wish);
        request.mutable_openreqmsg()->set_mapid(chapter);
        request.mutable_resetreqmsg()->set_mapid(chapter);
        return ServiceTest::Ask<GroupCopyAdmin::GroupCopyAdminComRspMsg>(MsgDef::MSG_GROUP_COPY_ADMIN, request)
            .issuccess();
    }
    // Fights on the level that chapter 401 has reached, as the player's records show it. left is
    // the life of the bosses after the fight, in their order, and may not have more entries than
    // there are bosses. Without it no monsters are reported, as for entering and beginning.
    GroupCopyBattleComRspMsg Fight(int32_t wish, const std::vector<int32_t>& left = {})
    {
        GroupCopyBattle::GroupCopyBattleComReqMsg request;
        request.set_reqtype(wish);
        request.set_level(Chapter("401").curLevelID);
        const auto& bosses = DungeonOf(world, Home()).levels[request.level()].record.progress->mDatas;
        for (size_t i = 0; i < left.size(); ++i)
        {
            request.mutable_mdata()->add_monsterdata(FormatText(
                R"({"id":"{0}","totalHP":"1000","curHP":"{1}","totalMP":"0","curMP":"0"})", bosses[i].id, left[i]));
        }
        return ServiceTest::Ask<GroupCopyBattleComRspMsg>(MsgDef::MSG_GROUP_COPY_BATTLE, request);
    }
    // A whole fight on the current level. It stops at the first step that is refused, so false
    // doesn't tell which one it was.
    bool Beat(const std::vector<int32_t>& left)
    {
        return Fight(GroupCopyBattle::ENTER_APPLY).issuccess() && Fight(GroupCopyBattle::FIGHT_BEGIN).issuccess() &&
               Fight(GroupCopyBattle::FIGHT_END, left).issuccess();
    }
    // Asks for the armies of the battle itself, which are handed out only while a fight is going
    // on.
    BattleServer::BattleServerResponse EnterBattle(int32_t level = 41001)
    {
        BattleServer::BattleServerRequest request;
        request.mutable_paraforcopy()->set_copyid(level);
        request.mutable_paraforcopy()->set_postypekey("group_copy");
        return ServiceTest::Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request);
    }
    void Wait(int64_t seconds) { world.clock.Set(world.clock.Now() + seconds * 1000); }
};

} // namespace

TEST_F(GuildDungeonServiceTest, NothingHappensInAChapterThatIsClosed)
{
    EXPECT_EQ(EnterBattle(42001).resulttype(), BattleServer::Fail);
    EXPECT_FALSE(Ask(GroupCopyCmd::BUFF_DONATE, {}, 1, "42001").issuccess());
}

TEST_F(GuildDungeonServiceTest, BossesKeepTheirWoundsForTheNextFight)
{
    EXPECT_EQ(EnterBattle().resulttype(), BattleServer::Fail) << "nobody has begun";
    ASSERT_TRUE(Fight(GroupCopyBattle::ENTER_APPLY).issuccess());
    const GroupCopyBattleComRspMsg begun = Fight(GroupCopyBattle::FIGHT_BEGIN);
    ASSERT_EQ(begun.mdata().monsterdata_size(), 2);
    EXPECT_EQ(EnterBattle().resulttype(), BattleServer::Success);

    const GroupCopyBattleComRspMsg ended = Fight(GroupCopyBattle::FIGHT_END, {52, 448});
    ASSERT_TRUE(ended.issuccess());
    EXPECT_EQ(ended.dropinfo().drop_size(), 1);
    EXPECT_EQ(LifeShown(), "52 448");
    EXPECT_EQ(FightsLeft(), 1);
    EXPECT_FALSE(Fight(GroupCopyBattle::FIGHT_END, {0, 0}).issuccess()) << "it was over";

    // A resident has come in meanwhile, and the refusal names him as the one who holds the level.
    const GroupCopyBattleComRspMsg refused = Fight(GroupCopyBattle::ENTER_APPLY);
    EXPECT_FALSE(refused.issuccess());
    EXPECT_TRUE(IsResident(*FindPerson(world, refused.battlerole().roleid())));
    Wait(20);
    // The resident took 50 from each: 52 - 50 and 448 - 50.
    EXPECT_EQ(LifeShown(), "2 398");

    // The report claims more life for the first boss than the 2 it has left, and that part must be
    // ignored.
    ASSERT_TRUE(Beat({1000, 380}));
    EXPECT_EQ(LifeShown(), "2 380") << "no report heals";
    Wait(20);
    // Another 50 from the second boss. The first had only 2 and stays at 1, so that the final blow
    // is left to a player.
    EXPECT_EQ(LifeShown(), "1 330") << "a resident never ends it";

    const auto ranking = Ask(GroupCopyCmd::GET_GROUP_HURT_RANK, "401").hurtrank();
    const auto own = std::ranges::find(ranking.rankdata(), player.name,
                                       [](const GroupCopyCmd::ArmyHurtStruct& entry) { return entry.rolename(); });
    ASSERT_NE(own, ranking.rankdata().end());
    // (1000 - 52) + (1000 - 448) = 1,500 from the first fight, and 398 - 380 = 18 from the second.
    // What the residents did isn't counted.
    EXPECT_EQ(own->damage(), 1518);
}

TEST_F(GuildDungeonServiceTest, WhoLeavesALevelComesBackToIt)
{
    ASSERT_TRUE(Fight(GroupCopyBattle::ENTER_APPLY).issuccess());
    Wait(30);
    // Refused, but with his own id and the time left, by which the client can tell that he is the
    // one inside. Of 120 seconds 30 are gone.
    const GroupCopyBattleComRspMsg open = Fight(GroupCopyBattle::ENTER_APPLY);
    EXPECT_FALSE(open.issuccess());
    EXPECT_EQ(open.battlerole().roleid(), player.id);
    EXPECT_NEAR(open.battlerole().lefttime(), 90, 1);
    Wait(90);
    EXPECT_FALSE(Fight(GroupCopyBattle::FIGHT_BEGIN).issuccess()) << "too late";
    // Entering alone costs nothing; a fight is counted when it begins.
    EXPECT_EQ(FightsLeft(), 2);

    for (int32_t left = 1; left >= 0; --left)
    {
        // In the second round this succeeds although the fight before was never ended: his own
        // unfinished fight doesn't lock him out.
        ASSERT_TRUE(Fight(GroupCopyBattle::ENTER_APPLY).issuccess());
        ASSERT_TRUE(Fight(GroupCopyBattle::FIGHT_BEGIN).issuccess());
        EXPECT_EQ(FightsLeft(), left) << "he breaks it off, but it counts";
        EXPECT_FALSE(Fight(GroupCopyBattle::FIGHT_BEGIN).issuccess()) << "he has to come in again";
    }
    // Both fights are used up, so already the entry is refused.
    EXPECT_FALSE(Fight(GroupCopyBattle::ENTER_APPLY).issuccess());
    world.clock.Set("2026-12-17T10:00:00");
    world.Settle();
    EXPECT_EQ(FightsLeft(), 2);
}

TEST_F(GuildDungeonServiceTest, ChaptersAreFinishedAndBeginAnew)
{
    EXPECT_EQ(Chapter("402").status, GroupCopyCmd::LOCKING);
    EXPECT_FALSE(Change(GroupCopyAdmin::OPEN_COPY, "402"));
    // Gives the guild the level and the supplies that opening requires. It costs 400 of the 600.
    Home().data.groupLevel = 2;
    Home().data.supplies = 600;
    ASSERT_TRUE(Change(GroupCopyAdmin::OPEN_COPY, "402"));
    EXPECT_FALSE(Change(GroupCopyAdmin::OPEN_COPY, "402")) << "it is open";
    EXPECT_EQ(Chapter("402").status, GroupCopyCmd::ONGOING);
    EXPECT_EQ(Home().data.supplies, 200);

    // Both bosses of the first level fall, which moves the chapter on to the second of its two
    // levels.
    ASSERT_TRUE(Beat({0, 0}));
    EXPECT_EQ(Chapter("401").curLevelID, "41002");
    EXPECT_EQ(Chapter("401").progress, 0.5);
    player.Give(static_cast<int32_t>(eSpecialItemId::Gold), 1000);
    EXPECT_FALSE(Ask(GroupCopyCmd::BUFF_DONATE, {}, 1, "41001").issuccess()) << "nobody fights there any more";
    EXPECT_TRUE(Ask(GroupCopyCmd::BUFF_DONATE, {}, 1, "41002").issuccess());
    // Fight reads the current level anew, so this one goes to 41002, which has a single boss.
    ASSERT_TRUE(Beat({0}));
    EXPECT_EQ(Chapter("401").status, GroupCopyCmd::FINISH);
    EXPECT_EQ(player.states.Get<Mailbox>().mails.back().goods, "7~50") << "it was in time";
    const auto members = localserver::MembersOf(world, Home());
    // Used unchecked below, so the guild needs at least one resident.
    const auto resident =
        std::ranges::find_if(members, [](const auto* each) { return localserver::IsResident(*each); });
    EXPECT_TRUE((*resident)->states.Get<Mailbox>().mails.empty()) << "he would never read it";

    Ask(GroupCopyCmd::APPLY_SERVER_RANK, "41002");
    const auto ranking = Shown<ServerGroupCopyDamageRecord>(DataSyn::GROUP_COPY_SERVER_RANK, "41002");
    ASSERT_TRUE(ranking.firstKillInfo);
    EXPECT_EQ(ranking.firstKillInfo->army.playerName, player.name);

    ASSERT_TRUE(Change(GroupCopyAdmin::RESET_COPY, "401"));
    EXPECT_EQ(Chapter("401").curLevelID, "41001");
    EXPECT_EQ(Chapter("401").progress, 0);
    // The first reset has used the supplies that opening the other chapter had left.
    EXPECT_FALSE(Change(GroupCopyAdmin::RESET_COPY, "401")) << "no supplies are left";
}

// Loot goes to those who took part. That must still be known after a reset, and after a second one
// without a fight in between.
TEST_F(GuildDungeonServiceTest, WhoHasWonLootCanGetItAfterResets)
{
    GroupCopyAdmin::GroupCopyAdminComReqMsg request;
    request.set_reqtype(GroupCopyAdmin::CHOSE_DIST_ROLE);
    request.mutable_chosedistreward()->set_roleid(player.id);
    request.mutable_chosedistreward()->mutable_itemdata()->set_mapid("401");
    request.mutable_chosedistreward()->mutable_itemdata()->set_itemid(700011);
    // Finishes the chapter with both fights of the day, which makes the player one of those who
    // took part.
    ASSERT_TRUE(Beat({0, 0}));
    ASSERT_TRUE(Beat({0}));
    for (const char* const reset : {"first", "second"})
    {
        AddLoot(world, Home(), "401", 700011, 1);
        ASSERT_TRUE(Change(GroupCopyAdmin::RESET_COPY, "401"));
        using Reply = GroupCopyAdmin::GroupCopyAdminComRspMsg;
        EXPECT_TRUE(ServiceTest::Ask<Reply>(MsgDef::MSG_GROUP_COPY_ADMIN, request).issuccess()) << reset;
        // A reset is refused until this time has come, so the second round needs the clock to be
        // there.
        world.clock.Set(Chapter("401").rewardTime); // nobody has fought meanwhile
        world.Settle();
    }
}

TEST_F(GuildDungeonServiceTest, NobodyLosesHisFightToAReset)
{
    // A second real player, because fights of residents don't prevent a reset.
    Player& mate = world.AddPlayer(world.AddAccount("mate", "1"), 1, "阿宁", 0, 20);
    PlayAs(mate);
    ASSERT_TRUE(Fight(GroupCopyBattle::ENTER_APPLY).issuccess());
    PlayAs(player);
    EXPECT_FALSE(Change(GroupCopyAdmin::RESET_COPY, "401")) << "he arranges his team";
    PlayAs(mate);
    ASSERT_TRUE(Fight(GroupCopyBattle::FIGHT_BEGIN).issuccess());
    PlayAs(player);
    EXPECT_FALSE(Change(GroupCopyAdmin::RESET_COPY, "401"));
    // Only the one who began the fight can end it.
    PlayAs(mate);
    EXPECT_TRUE(Fight(GroupCopyBattle::FIGHT_END, {500, 500}).issuccess());
    PlayAs(player);
    EXPECT_TRUE(Change(GroupCopyAdmin::RESET_COPY, "401")) << "residents fight at any time";
    const int32_t supplies = Home().data.supplies;
    // Nothing may be paid for a reset that is refused, hence the look at the supplies.
    EXPECT_FALSE(Change(GroupCopyAdmin::RESET_COPY, "401")) << "somebody else who leads wanted it at the same time";
    EXPECT_EQ(Home().data.supplies, supplies);
    world.clock.Set(Chapter("401").rewardTime);
    EXPECT_TRUE(Change(GroupCopyAdmin::RESET_COPY, "401")) << "there is time for the extra reward again";
}

TEST_F(GuildDungeonServiceTest, WhoeverIsSentAwayHoldsNoLevel)
{
    Player& mate = world.AddPlayer(world.AddAccount("mate", "1"), 1, "阿宁", 0, 20);
    PlayAs(mate);
    ASSERT_TRUE(Fight(GroupCopyBattle::ENTER_APPLY).issuccess());
    ASSERT_TRUE(Fight(GroupCopyBattle::FIGHT_BEGIN).issuccess());
    PlayAs(player);
    // Refused because the mate is still fighting. Nothing but his leaving changes before the next
    // attempt, so that alone must free the level.
    EXPECT_FALSE(Fight(GroupCopyBattle::ENTER_APPLY).issuccess());
    Leave(mate);
    EXPECT_TRUE(Fight(GroupCopyBattle::ENTER_APPLY).issuccess());
}

TEST_F(GuildDungeonServiceTest, DonationsMakeStronger)
{
    // Reads the life of the first hero in the army that the server sends into the battle. It needs
    // a fight that has begun, so entering and beginning come before the first call.
    const auto life = [&]
    {
        const auto army = ArmyInfo::fromJson(EnterBattle().myarmyinfo(0));
        return army->player->attrData->life;
    };
    player.Give(static_cast<int32_t>(eSpecialItemId::Gold), 1000);
    ASSERT_TRUE(Fight(GroupCopyBattle::ENTER_APPLY).issuccess());
    ASSERT_TRUE(Fight(GroupCopyBattle::FIGHT_BEGIN).issuccess());
    const int64_t before = life();
    // Each donation adds 5 percent: twice ten make 100, and one more is refused.
    EXPECT_TRUE(Ask(GroupCopyCmd::BUFF_DONATE, {}, 10).issuccess());
    EXPECT_TRUE(Ask(GroupCopyCmd::BUFF_DONATE, {}, 10).issuccess());
    EXPECT_FALSE(Ask(GroupCopyCmd::BUFF_DONATE, {}, 1).issuccess()) << "100 % is the most";
    EXPECT_EQ(life(), 2 * before);
    const auto level = Shown<GroupCopyLevelRecord>(DataSyn::GROUP_COPY_LEVEL, "41001");
    // Kept under the name of the player, not under his id.
    EXPECT_EQ(level.buffInfo->buffMap.at(player.name), 100);
}

TEST_F(GuildDungeonServiceTest, WhoLeavesTheGuildForgetsItsDungeon)
{
    EXPECT_FALSE(player.records.Ids(DataSyn::GROUP_COPY_LEVEL).empty());
    // The records disappear for him only; settling is what takes them away.
    Leave(player);
    world.Settle();
    EXPECT_TRUE(player.records.Ids(DataSyn::GROUP_COPY_LEVEL).empty());
    EXPECT_TRUE(player.records.Ids(DataSyn::GROUP_COPY_MAP).empty());
    EXPECT_FALSE(Ask(GroupCopyCmd::GET_INFO));
}

TEST_F(GuildDungeonServiceTest, ADungeonOutlastsTheServer)
{
    player.Give(static_cast<int32_t>(eSpecialItemId::Gold), 1000);
    ASSERT_TRUE(Ask(GroupCopyCmd::BUFF_DONATE, {}, 10).issuccess());
    // 1000 + 900 = 1,900 damage, checked again below in the loaded world.
    ASSERT_TRUE(Beat({0, 100}));

    World next;
    next.clock.Set(world.clock.Now());
    // Goes through text rather than handing the object over, so whatever can't be written and
    // parsed again would be noticed. The clock is set before, so no time passes between the two
    // worlds.
    next.Load(*Json::ParseObject(Json::Write(world.Save())));
    GuildDungeon& dungeon = DungeonOf(next, *FindGuild(next, "1001"));
    const DungeonLevel& level = dungeon.levels["41001"];
    EXPECT_EQ(level.record.progress->mDatas[1].curHP, 100);
    // Ten donations at 5 percent each.
    EXPECT_EQ(level.record.buffInfo->buffMap.at(player.name), 50);
    // Who holds the level is saved as well, or a restart would let two fight on it at once.
    EXPECT_TRUE(level.hold.isFighting);
    EXPECT_EQ(dungeon.chapters["401"].hurts.at(player.id).damage, 1900);
}
