/*
 * Lets a player find bosses, fight them, invite others and be invited, and checks the boss's
 * record after each step. A fight is a pair of requests: APPLY_BATTLE opens it, and END_BATTLE
 * reports the life the boss has left. What residents do later is held back in a queue that the
 * fixture fills through world.after, so a test decides when they strike. The clock decides when a
 * boss leaves and to which day a fight belongs.
 */
#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "localserver/Armies.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RandomBoss/RandomBoss.pb.h"
#include "randomboss/RandomBossData.h"
#include "tests/localserver/ServiceTest.h"

#include <algorithm>

using namespace RandomBoss;

namespace
{

class RandomBosses : public ServiceTest
{
protected:
    RandomBosses()
    {
        localserver::PeopleAround(player); // the residents come
        // From here on delayed work is kept instead of timed, including what entering the game
        // below may schedule. Without this the residents' blows would not come at a moment the
        // test chooses.
        world.after = [this](std::chrono::milliseconds, std::function<void()> work)
        { later.push_back(std::move(work)); };
        player.SetHero(player.id, "level", 20);
        player.Did({localserver::Deed::EnterGame});
    }

    // The callback adds the fields that only some requests need, after type and boss are set.
    RandomBossMsgResponse Request(MsgType type, const std::string& boss = "randomboss1",
                                  const std::function<void(RandomMsgRequest&)>& complete = {})
    {
        RandomMsgRequest request;
        request.set_msgtype(type);
        request.set_bossid(boss);
        if (complete)
        {
            complete(request);
        }
        return Ask<RandomBossMsgResponse>(MsgDef::MSG_RANDOM_BOSS, request);
    }
    /// Its tips; empty for a success.
    std::string Fight(int64_t left)
    {
        // A refused application ends here with its tips, and reward keeps the value of the fight
        // before.
        const RandomBossMsgResponse begun = Request(APPLY_BATTLE);
        if (!begun.issuccess())
        {
            return begun.tips();
        }
        // The number is the life the boss has left, not the damage done.
        reward = Request(END_BATTLE, "randomboss1", [left](RandomMsgRequest& request) { request.set_curhp(left); });
        return reward.tips();
    }
    // Brings a boss by a chat line, without the wins that EachThirdWinInTheCampaignFindsOne needs.
    void Find() { world.services.chatLines.at("boss")(player, {}); }
    RandomBossData Record(const std::string& boss = "randomboss1")
    {
        return player.records.Get<RandomBossData>(DataSyn::RANDOM_BOSS_DATA, boss);
    }
    void LetOthersAct()
    {
        // The queue is emptied before the work runs. Work that schedules more can then add to it
        // without disturbing this loop, and the new work waits for the next call.
        for (const auto& work : std::exchange(later, {}))
        {
            work();
        }
    }

    std::vector<std::function<void()>> later;
    // The reply to the latest END_BATTLE, for tests that look at what a fight paid.
    RandomBossMsgResponse reward;
};

} // namespace

TEST_F(RandomBosses, EachThirdWinInTheCampaignFindsOne)
{
    using localserver::Deed;
    for (const Deed& deed : {Deed{Deed::WinLevel, 110101, 3},
                             {Deed::WinLevel, 130101, 3},
                             {Deed::SweepLevel, 110102, 5},
                             {Deed::WinLevel, 120101, 3}})
    {
        // This is checked before each deed, so the first three together must find nothing and the
        // fourth brings the boss.
        EXPECT_EQ(Record().id, "") << deed.what;
        player.Did(deed);
    }
    EXPECT_EQ(Record().ownerID, player.id);
    EXPECT_EQ(Pushed<RandomBossPushMsg>(MsgDef::MSG_RANDOM_BOSS).bossid(), Record().bossTemplateId);
}

TEST_F(RandomBosses, HeKeepsHisWoundsAndTheLastBlowPaysMore)
{
    Find();
    const int64_t life = Record().leftHp;
    EXPECT_EQ(Fight(life - 1000), "");
    EXPECT_EQ(Record().leftHp, life - 1000);
    EXPECT_EQ(Record().battleTime, 1);
    EXPECT_EQ(reward.reward().items_size(), 2);
    EXPECT_EQ(Pushed<RandomBossPushMsg>(MsgDef::MSG_RANDOM_BOSS).battlecount().curcount(), 1);
    // More life is reported than he has left. The fight is accepted, but the record keeps the
    // smaller number.
    EXPECT_EQ(Fight(life), "") << "nobody heals him";
    EXPECT_EQ(Record().leftHp, life - 1000);

    const int64_t gold = player.Amount(2);
    EXPECT_EQ(Fight(0), "");
    EXPECT_EQ(reward.reward().items_size(), 4);
    EXPECT_EQ(Record().finalHitRoleName, player.name);
    EXPECT_EQ(player.Amount(2), gold) << "the finder's part comes by mail";
    EXPECT_EQ(Fight(0), "首领已经被击败");
    // One entry for each of the three fights that ended; the refused one adds none.
    EXPECT_EQ(Request(GET_BATTLE_INFO).battleinfo_size(), 3);
    EXPECT_FALSE(Request(END_BATTLE).issuccess()) << "no fight was begun";

    world.clock.Set(world.clock.Now() + 3'600'000);
    // The record is gone once the list has been answered, and a later application finds no boss.
    EXPECT_TRUE(Request(GET_BOSS_LIST).issuccess());
    EXPECT_FALSE(player.records.Find(DataSyn::RANDOM_BOSS_DATA, "randomboss1"));
    EXPECT_EQ(Request(APPLY_BATTLE).tips(), "首领已经离开");
}

TEST_F(RandomBosses, HeDoesntLeaveWhileHeIsFought)
{
    Find();
    // He applies one second before the boss would leave and reports 89 seconds after that time.
    // Settling in between must not remove the boss, because the fight is still open.
    world.clock.Set(Record().excapeTime - 1000);
    EXPECT_TRUE(Request(APPLY_BATTLE).issuccess());
    world.clock.Set(world.clock.Now() + 90'000);
    world.Settle();
    EXPECT_EQ(Request(END_BATTLE, "randomboss1", [](RandomMsgRequest& request) { request.set_curhp(0); }).tips(), "");
    EXPECT_EQ(Record().finalHitRoleName, player.name);
}

TEST_F(RandomBosses, EachPlayerHasFiveFightsAgainstOne)
{
    Find();
    for (int32_t i = 0; i < 5; ++i)
    {
        // The boss loses nothing here, and each fight still uses up one of the five.
        EXPECT_EQ(Fight(Record().leftHp), "");
    }
    EXPECT_EQ(Fight(0), "对该首领的讨伐次数已用完");
}

TEST_F(RandomBosses, AFightOverMidnightIsOneOfTheDayBefore)
{
    world.clock.Set("2026-12-16T23:59:50");
    Find();
    EXPECT_TRUE(Request(APPLY_BATTLE).issuccess());
    world.clock.Set("2026-12-17T00:00:10");
    EXPECT_TRUE(Request(END_BATTLE).issuccess());
    // The fight was begun on the 16th, so the new day's count stays at 0.
    EXPECT_EQ(Pushed<RandomBossPushMsg>(MsgDef::MSG_RANDOM_BOSS).battlecount().curcount(), 0);
}

TEST_F(RandomBosses, TheBattleHasHimAsHeIs)
{
    Find();
    // This fight is finished, so its application is used up and the maker below returns empty
    // sides until he applies again.
    EXPECT_EQ(Fight(1234), "");
    const auto level = std::make_shared<CopyCfg>();
    BattleServer::BattleServerPara battle;
    battle.set_enemyuserid("randomboss1");
    battle.set_postypekey("copy");
    const auto& maker = world.services.battles.at(CopyType::COPY_RANDOM_BOSS);
    EXPECT_TRUE(maker(player, *level, battle).ours.empty()) << "he hasn't applied";
    EXPECT_TRUE(Request(APPLY_BATTLE).issuccess());
    const localserver::BattleSides sides = maker(player, *level, battle);
    EXPECT_EQ(sides.type, BattleSceneType::PVE_NORMAL_SERVER);
    ASSERT_EQ(sides.enemies.size(), 1U);
    EXPECT_EQ(sides.enemies[0].player->curAttrData->curLife, 1234);
    ASSERT_EQ(sides.ours.size(), 1U);
    EXPECT_TRUE(sides.ours[0].player);
}

TEST_F(RandomBosses, WhatOthersStruckBeforeTheBattleIsTheirs)
{
    Find();
    const auto invite = [](RandomMsgRequest& request)
    {
        request.mutable_friends()->set_type(1);
        request.mutable_friends()->add_friendid("resident1_1");
    };
    EXPECT_TRUE(Request(INVITE_FRIEND_BATTLE, "randomboss1", invite).issuccess());
    const int64_t life = Record().leftHp;
    EXPECT_TRUE(Request(APPLY_BATTLE).issuccess());
    // The residents strike after he has applied but before his battle is made, so the battle
    // begins with less life than the application saw.
    LetOthersAct();
    const int64_t left = Record().leftHp;
    ASSERT_LT(left, life);
    BattleServer::BattleServerPara battle;
    battle.set_enemyuserid("randomboss1");
    battle.set_postypekey("copy");
    world.services.battles.at(CopyType::COPY_RANDOM_BOSS)(player, CopyCfg(), battle);
    Request(END_BATTLE, "randomboss1", [left](RandomMsgRequest& request) { request.set_curhp(left - 100); });
    // With made-up numbers: life 1000, struck down to 900, reported as 800. His own part is 100
    // and 800 remain. Counted from the application it would be 200, and the others' 100 would be
    // taken off twice, leaving 700.
    EXPECT_EQ(Record().leftHp, left - 100);
}

TEST_F(RandomBosses, ThoseWhoAreInvitedStrikeHim)
{
    Find();
    const int64_t life = Record().leftHp;
    const auto invite = [](RandomMsgRequest& request)
    {
        request.mutable_friends()->set_type(1);
        request.mutable_friends()->add_friendid("resident1_1");
        // An id that belongs to nobody doesn't spoil the invitation for the other one.
        request.mutable_friends()->add_friendid("nobody");
    };
    EXPECT_TRUE(Request(INVITE_FRIEND_BATTLE, "randomboss1", invite).issuccess());
    EXPECT_GT(Record().lastFriendInvitedTime, 0);
    EXPECT_FALSE(Request(INVITE_FRIEND_BATTLE, "randomboss1", invite).issuccess()) << "too soon";
    LetOthersAct();
    EXPECT_LT(Record().leftHp, life);
    // Blows of those he invited lower the boss's life without using up his fights.
    EXPECT_EQ(Record().battleTime, 0) << "his own fights";
}

TEST_F(RandomBosses, AResidentInvitesThePlayer)
{
    Find();
    EXPECT_EQ(Request(ACCEPTED_INVITED, "randomboss2").tips(), "首领已经离开");
    LetOthersAct();
    const auto message = Pushed<ChatService::MsgChatResponse>(MsgDef::MSG_CHAT);
    EXPECT_EQ(message.chattype(), ChatService::CHAT_RANDOM_BOSS);
    ASSERT_EQ(message.listmessage_size(), 1);
    EXPECT_EQ(message.listmessage(0).attachitem(0).id(), "randomboss2");
    // The message alone gives him no record of the boss; accepting does, and the sender becomes
    // its owner.
    EXPECT_EQ(Record("randomboss2").id, "");
    EXPECT_TRUE(Request(ACCEPTED_INVITED, "randomboss2").issuccess());
    EXPECT_EQ(Record("randomboss2").ownerName, message.listmessage(0).sendmessageuserinfo().username());
    const auto invite = [](RandomMsgRequest& request)
    {
        request.mutable_friends()->set_type(1);
        request.mutable_friends()->add_friendid("resident1_1");
    };
    EXPECT_EQ(Request(INVITE_FRIEND_BATTLE, "randomboss2", invite).tips(), "只有发现者可以邀请");
}
