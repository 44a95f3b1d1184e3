/*
 * Checks the two games of chance: the limited hero activity with its free draws, points, chests
 * and ranking, and the fortune cat with its costs and VIP limits. The fixture sends requests for
 * both and reads the points back from the player's records. Since draws are random, the tests give
 * exactly the gold that a draw costs and check bounds or guarantees instead of single results. To
 * end a round they move the world's clock and call Settle, which carries out what has come due.
 */
#include "ServiceTest.h"
#include "activity/fortunecat/FortuneCatItem.h"
#include "activity/limithero/ActivityLimitHeroTypeItem.h"
#include "localserver/services/Emails.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/fortuneCatType/fortuneCatType.pb.h"
#include "protocol/limitHeroType/limitHeroType.pb.h"
#include "tables/CellParsers.h"

#include <gmock/gmock.h>

class Luck : public ServiceTest
{
protected:
    static constexpr int32_t Gold = 2;

    // Pays away the whole balance before giving the new one, so the result is exact whatever the
    // player had: with 30 left, SetGold(280) ends at 280 and not at 310.
    void SetGold(int64_t gold)
    {
        player.Pay(Gold, player.Amount(Gold));
        player.Give(Gold, gold);
    }
    // One request type serves several purposes: the number of draws matters to GAMBLE, the chest
    // to GET_REWARDS, and VIEW_RANK needs neither.
    limitHeroType::ActivityCommonRspMsg Heroes(int32_t kind, int32_t draws = 0, int32_t chest = 0)
    {
        limitHeroType::ActivityCommonReqMsg request;
        request.set_reqtype(kind);
        request.set_gambletype(draws);
        request.set_boxcfgid(chest);
        return Ask<limitHeroType::ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_LimitHero_TYPE, request);
    }
    // Reads the record afresh at each call, so it shows the state after the latest draw.
    auto Draws() const { return player.records.Get<ActivityLimitHeroTypeItem>(DataSyn::ActivityLimitHeroType, "1131"); }
    fortuneCatType::ActivityCommonRspMsg Cat(int32_t kind)
    {
        fortuneCatType::ActivityCommonReqMsg request;
        request.set_reqtype(kind);
        return Ask<fortuneCatType::ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_FORTUNECAT_TYPE, request);
    }
};

TEST_F(Luck, OneDrawAnHourIsFreeAndTenBringAHero)
{
    using namespace limitHeroType;
    // Exactly the price of one draw. The free draw leaves it alone, the second takes it all, and
    // the third is refused.
    SetGold(280);
    EXPECT_EQ(Heroes(GAMBLE, SINGLE).gameblereward_size(), 1);
    EXPECT_EQ(player.Amount(Gold), 280) << "the first one is free";
    EXPECT_TRUE(Heroes(GAMBLE, SINGLE).issuccess());
    EXPECT_EQ(player.Amount(Gold), 0);
    EXPECT_EQ(Heroes(GAMBLE, SINGLE).tipmsg(), "元宝不足");
    // One hour in milliseconds. There is no gold left, so success means that the free draw is
    // back.
    world.clock.Set(world.clock.Now() + 3'600'000);
    EXPECT_TRUE(Heroes(GAMBLE, SINGLE).issuccess());
    // Three draws have succeeded, at 10 points each. The refused one adds nothing.
    EXPECT_EQ(Draws().integral, 30);

    // One set of ten could contain the hero by luck; five in a row make a missing guarantee likely
    // to show. Each set costs 2500.
    for (int i = 0; i < 5; ++i)
    {
        SetGold(2500);
        const ActivityCommonRspMsg ten = Heroes(GAMBLE, TEN);
        EXPECT_EQ(player.Amount(Gold), 0);
        EXPECT_EQ(ten.gameblereward_size(), 10);
        EXPECT_TRUE(std::ranges::any_of(ten.gameblereward(),
                                        [](const GamebleReward& reward) { return reward.rewardid().ends_with("_1"); }));
    }
}

TEST_F(Luck, EachHeroThatIsShownCanComeForSure)
{
    const ConfigMgr& paths = ConfigMgr::Instance();
    const auto activity = world.tables.Get<ActivityLimitHeroCfg>(paths.m_ActivityLimitHeroCfg).Find(1131);
    // Goes through the tables themselves: a hero on show that a plan's guarantee lacks would be a
    // promise the draws don't keep.
    for (const auto& plan : world.tables.Get<ActivityLimitGamblePlanCfg>(paths.m_ActivityLimitHeroGamblePlanCfg))
    {
        for (const std::string_view hero : SplitCell(activity->showHeroes, ','))
        {
            EXPECT_THAT(plan->guaranteePlan, testing::HasSubstr(std::string(hero)));
        }
    }
}

TEST_F(Luck, PointsOpenChestsAndRankThePlayers)
{
    using namespace limitHeroType;
    // Without points the chest stays shut.
    EXPECT_FALSE(Heroes(GET_REWARDS, 0, 11).issuccess());
    SetGold(2500);
    Heroes(GAMBLE, TEN);
    const int64_t stones = player.Amount(805001);
    // Ten draws have brought 100 points, enough for chest 11 but not for 12. A chest opens once:
    // the second try is refused and gives no more stones.
    EXPECT_TRUE(Heroes(GET_REWARDS, 0, 11).issuccess());
    EXPECT_EQ(player.Amount(805001), stones + 10);
    EXPECT_FALSE(Heroes(GET_REWARDS, 0, 11).issuccess());
    EXPECT_FALSE(Heroes(GET_REWARDS, 0, 12).issuccess());
    EXPECT_FALSE(Heroes(GET_REWARDS, 0, 99).issuccess());

    const ActivityCommonRspMsg ranking = Heroes(VIEW_RANK);
    ASSERT_GT(ranking.record_size(), 3);
    EXPECT_TRUE(std::ranges::is_sorted(ranking.record(), std::greater(), &RankRecord::getintegral));
    EXPECT_TRUE(std::ranges::any_of(ranking.record(), [this](const RankRecord& record)
                                    { return record.uid() == player.id && record.getintegral() == 100; }));

    localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1);
    // One point less than the 100 of the first player, so the two must end up on neighbouring
    // places.
    other.records.Change(DataSyn::ActivityLimitHeroType, "1131")["integral"] = 99;
    world.clock.Set(world.clock.Now() + int64_t{7} * 24 * 60 * 60 * 1000);
    world.Settle();
    EXPECT_EQ(Draws().integral, 0) << "it has begun anew";
    other.BeginDay(); // he comes later
    // Both places earn the same goods, but each mail must name the reader's own place.
    for (const auto& [each, place] : {std::pair(&player, "第25名"), {&other, "第26名"}})
    {
        const auto& mails = each->states.Get<localserver::Mailbox>().mails;
        const auto mail = std::ranges::find(mails, "限时神将排名奖励", &localserver::Mail::title);
        ASSERT_NE(mail, mails.end());
        EXPECT_EQ(mail->goods, "2~200,704002~10");
        EXPECT_NE(mail->content.find(place), std::string::npos) << mail->content;
    }
}

TEST_F(Luck, TheCatGivesEachDrawOnce)
{
    using namespace fortuneCatType;
    // Without VIP the cat allows three draws. 49 is one short of the first price.
    player.SetVip(0);
    SetGold(49);
    EXPECT_EQ(Cat(GET_GOLD).tipmsg(), "元宝不足");
    // Price, smallest and largest win of the draws in order. The win lies between 40% and 160% of
    // the price: 50 gives 20 to 80. As the player owns just the price, what is left afterwards is
    // the win.
    for (const auto& [cost, least, most] : {std::tuple(50, 20, 80), {100, 40, 160}, {300, 120, 480}})
    {
        SetGold(cost);
        const int32_t win = Cat(GET_GOLD).getgold();
        EXPECT_TRUE(least <= win && win <= most) << win;
        EXPECT_EQ(player.Amount(Gold), win);
    }
    // Plenty of gold, so that the refusal can come from the VIP level alone.
    SetGold(50'000);
    EXPECT_EQ(Cat(GET_GOLD).tipmsg(), "VIP等级不足");
    player.SetVip(9);
    // Four more draws after the three above; then even a high VIP level has used them up.
    for (int i = 0; i < 4; ++i)
    {
        EXPECT_TRUE(Cat(GET_GOLD).issuccess());
    }
    EXPECT_EQ(Cat(GET_GOLD).tipmsg(), "抽奖次数已用完");

    // The list shows what others have won. The player has drawn seven times by now and still must
    // not find himself in it.
    const ActivityCommonRspMsg wins = Cat(VIEW_OTHER_PLAYER);
    EXPECT_TRUE(wins.issuccess());
    EXPECT_GE(wins.getrecord_size(), 3);
    EXPECT_TRUE(
        std::ranges::none_of(wins.getrecord(), [this](const getRecord& record) { return record.uid() == player.id; }));

    world.clock.Set(world.clock.Now() + int64_t{3} * 24 * 60 * 60 * 1000);
    world.Settle();
    EXPECT_TRUE(Cat(GET_GOLD).issuccess()) << "it has begun anew";
}
