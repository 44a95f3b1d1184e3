/*
 * Checks the goals of the activity for new players: what moves them on, from which day they can be
 * claimed, and when the activity ends. Deeds change the player directly or through requests, and
 * world.Settle has to run before the goals are read. Goal reads the player's record anew each
 * time.
 */
#include "ServiceTest.h"

#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FrshAct/FrshAct.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "util/TimeUtil.h"
#include "welfare/fresher/FrshActDataHolder.h"

#include <algorithm>

class FresherGoals : public ServiceTest
{
protected:
    FrshActItem Goal(int32_t id) const
    {
        return player.records.Get<FrshActItem>(DataSyn::FRESHER_ATIVITY_DATA, player.id + "_goal" + std::to_string(id));
    }
    // A result of 1 means that the reward was given.
    int32_t Claim(int32_t id)
    {
        FrshAct::FrshActRequest request;
        request.set_cfgid(id);
        return Ask<FrshAct::FrshActResponse>(MsgDef::MSG_FRSH_ACT, request).result();
    }
    void OpenBoxes(int32_t box, int32_t count)
    {
        const auto stacks = player.records.Ids(DataSyn::USER_ITEM_BAG);
        // Looks for the first stack with the model of the box. The result is used unchecked, so
        // the box has to be in the bag.
        const auto stack = std::ranges::find(stacks, box,
                                             [&](const std::string& id)
                                             { return player.records.Number(DataSyn::USER_ITEM_BAG, id, "modelId"); });
        ItemBag::MsgItemBagRequest request;
        request.set_requesttype(ItemBag::UseItem);
        request.mutable_useiteminfo()->set_dbid(*stack);
        request.mutable_useiteminfo()->set_count(count);
        Ask<ItemBag::MsgItemBagResponse>(MsgDef::MSG_ItemBag, request);
    }
    void Pass(int32_t days)
    {
        world.clock.Set(world.clock.Now() + days * TimeUtil::ONE_DAY_MILLIS);
        world.Settle();
    }
};

TEST_F(FresherGoals, MoveOnWithWhatThePlayerDoes)
{
    // Goals with a deed that finishes each. All run on the same player one after another, so no
    // deed may finish a goal further down, or the check before its own deed fails.
    const std::pair<int32_t, std::function<void()>> ways[] = {
        {1, [&] { player.Give(4, 100'000); }},
        {6, [&] { player.SetHero(player.records.Ids(DataSyn::ROLE_BASE_ITEM).back(), "qualityId", "4_2"); }},
        {7, [&] { player.SetHero(player.records.Ids(DataSyn::ROLE_BASE_ITEM).back(), "starLevel", 2); }},
        {8, [&] { player.Give(205001, 1); }},
        {12, [&] { player.Give(602001, 3); }},
        {13, [&] { player.Give(800005, 1); }},
        {16,
         [&]
         {
             player.Give(802001, 3);
             OpenBoxes(802001, 3);
         }},
    };
    world.Settle();
    for (const auto& [goal, deed] : ways)
    {
        EXPECT_FALSE(Goal(goal).IsFinish()) << goal << " " << Goal(goal).currentValue;
        deed();
        world.Settle();
        EXPECT_TRUE(Goal(goal).IsFinish()) << goal << " " << Goal(goal).currentValue;
    }
}

TEST_F(FresherGoals, AreClaimedFromTheirDayOnAndOnce)
{
    // Finishes goal 12, as in the test above, so only the day can be the reason for the refusal.
    player.Give(602001, 3);
    world.Settle();
    EXPECT_NE(Claim(12), 1) << "its tab is still closed";
    Pass(2);
    EXPECT_EQ(Claim(12), 1);
    EXPECT_NE(Claim(12), 1);
    EXPECT_NE(Claim(99), 1);
    EXPECT_NE(Claim(12345), 1);
    // Nine days have passed in all. The same gift finished goal 13 above, but no longer counts.
    Pass(7);
    player.Give(800005, 1);
    world.Settle();
    EXPECT_FALSE(Goal(13).IsFinish()) << "the activity is over";
}
