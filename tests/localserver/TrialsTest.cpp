/*
 * Checks the rules for trial levels: the tries of a day, the days and player levels that open
 * them, what a sweep needs and what the fortune level pays. AskFor sends a request about a level
 * and Result keeps only its result code, while BattleBegins asks the battle service whether a
 * fight may start and Tip reads the message pushed to the player. SetDay moves the clock, on which
 * both the open days and the fresh tries depend.
 */
#include "localserver/services/Trials.h"
#include "ServiceTest.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using namespace CopyService;

namespace
{

constexpr int32_t Coin = 1;
constexpr int32_t Gold = 2;
constexpr int32_t SweepTicket = 806001;
// Trial + 1 is a harder difficulty of the same trial, and Trial + 4 needs a higher level than the
// fixture's player has.
constexpr int32_t Trial = 130101;
constexpr int32_t Fortune = 140101;
constexpr int32_t OnEvenDays = 150201;

class LocalServerTrials : public ServiceTest
{
protected:
    LocalServerTrials()
    {
        // SetDay writes a 0 before the number, so only days 1 to 9 give a valid date.
        SetDay(1);
        player.records.Change(DataSyn::ROLE_BASE_ITEM, player.id)["level"] = 20;
    }

    /// Of March 2027, which begins with a Monday.
    void SetDay(int32_t day) { world.clock.Set("2027-03-0" + std::to_string(day)); }

    // The level goes into the request and into its battle data. The times are how many sweeps are
    // wanted at once, and the gold is what the player claims to have picked up in the fight.
    MsgCopyResponse AskFor(ERequestType type, int32_t level, int32_t times = 1, int32_t gold = 0)
    {
        MsgCopyRequest request;
        request.set_requesttype(type);
        request.set_levelid(level);
        TagBattleData& battle = *request.mutable_tagbattledata();
        battle.set_levelid(level);
        battle.set_battleclearingtime(times);
        battle.mutable_fortuneresult()->set_gaingoldcount(gold);
        return Ask<MsgCopyResponse>(MsgDef::MSG_CopyService, request);
    }
    int32_t Result(ERequestType type, int32_t level, int32_t times = 1)
    {
        return AskFor(type, level, times).eresulttype();
    }
    std::string Tip() { return Pushed<CommonMsg::CommonMsgResponse>(MsgDef::MSG_COMMON_MESSAGE).message(); }
    bool BattleBegins(int32_t level)
    {
        BattleServer::BattleServerRequest request;
        request.mutable_paraforcopy()->set_copyid(level);
        request.mutable_paraforcopy()->set_postypekey("copy_type_trial");
        return Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request).resulttype() ==
               BattleServer::Success;
    }
};

} // namespace

TEST_F(LocalServerTrials, AllDifficultiesShareTriesAndEachIsWonByItself)
{
    EXPECT_EQ(Result(SWEEP_LEVEL_TICKET, Trial), NOT_OPEN) << "not won yet";
    EXPECT_EQ(Result(BATTLE_CLEARING, Trial), BATTLE_CLEAR);
    // A win opens the sweep for its own difficulty only, though the tries are shared.
    EXPECT_EQ(Result(SWEEP_LEVEL_TICKET, Trial + 1), NOT_OPEN) << "only the easier one is won";
    EXPECT_EQ(Tip(), "请先亲自挑战一次该难度，再来扫荡");
    // The win took one of the two tries. Asking for two sweeps is refused as a whole and uses
    // nothing, so the single one after it still succeeds and leaves 0.
    EXPECT_EQ(Result(SWEEP_LEVEL_TICKET, Trial, 2), NOT_ENOUGH_TIMES);
    const MsgCopyResponse swept = AskFor(SWEEP_LEVEL_TICKET, Trial);
    EXPECT_EQ(swept.eresulttype(), SWEEP_SUCCESS);
    EXPECT_EQ(swept.copycount(), 0);
    for (const ERequestType type : {BATTLE_ITEMS_BACK, BATTLE_CLEARING, SWEEP_LEVEL_DIAMOND})
    {
        EXPECT_EQ(Result(type, Trial), NOT_ENOUGH_TIMES) << type;
    }
    EXPECT_FALSE(BattleBegins(Trial));
}

TEST_F(LocalServerTrials, DaysAndLevelsCloseThem)
{
    EXPECT_EQ(Result(BATTLE_ITEMS_BACK, Trial + 4), NOT_OPEN) << "for a higher level";
    EXPECT_EQ(Result(BATTLE_ITEMS_BACK, OnEvenDays), NOT_OPEN);
    // The battle service keeps to the same days as the copy service.
    EXPECT_FALSE(BattleBegins(OnEvenDays));
    SetDay(2);
    EXPECT_EQ(Result(BATTLE_ITEMS_BACK, OnEvenDays), ITEM_BACK);
    EXPECT_TRUE(BattleBegins(OnEvenDays));
}

TEST_F(LocalServerTrials, AFightThatEndsAfterMidnightCounts)
{
    SetDay(2);
    EXPECT_TRUE(BattleBegins(OnEvenDays));
    SetDay(3);
    // The day on which the battle began decides, not the day of the report. The battle is used up
    // by this, so the second report finds the level closed.
    EXPECT_EQ(Result(BATTLE_CLEARING, OnEvenDays), BATTLE_CLEAR);
    EXPECT_EQ(Result(BATTLE_CLEARING, OnEvenDays), NOT_OPEN) << "once";
    EXPECT_FALSE(BattleBegins(OnEvenDays));
}

TEST_F(LocalServerTrials, AFightOverMidnightUsesNoTryOfTheNewDay)
{
    EXPECT_EQ(Result(BATTLE_ITEMS_BACK, Trial), ITEM_BACK);
    EXPECT_TRUE(BattleBegins(Trial));
    SetDay(2);
    EXPECT_EQ(Result(BATTLE_CLEARING, Trial), BATTLE_CLEAR);
    // Two sweeps need both tries of day 2, so the fight begun on day 1 can't have taken one of
    // them.
    EXPECT_EQ(AskFor(SWEEP_LEVEL_TICKET, Trial, 2).eresulttype(), SWEEP_SUCCESS) << "both tries are left";
}

TEST_F(LocalServerTrials, WhoeverCantSweepReadsWhy)
{
    SetDay(2);
    // This win leaves a try and allows sweeping, so that the missing gold is the only obstacle on
    // this day.
    EXPECT_EQ(Result(BATTLE_CLEARING, OnEvenDays), BATTLE_CLEAR);
    player.Pay(SweepTicket, player.Amount(SweepTicket));
    player.Pay(Gold, player.Amount(Gold));
    EXPECT_EQ(Result(SWEEP_LEVEL_DIAMOND, OnEvenDays), NOT_ENOUGH_DIAMOND);
    EXPECT_EQ(Tip(), "元宝不足");
    SetDay(3);
    // On a closed day he is told about the day, not about the gold.
    EXPECT_EQ(Result(SWEEP_LEVEL_DIAMOND, OnEvenDays), NOT_OPEN);
    EXPECT_EQ(Tip(), "今日不开放");
}

TEST_F(LocalServerTrials, TheFortuneLevelPaysWhatWasPickedUp)
{
    EXPECT_EQ(AskFor(BATTLE_ITEMS_BACK, Fortune).tagitemlist_size(), 0) << "it would fall twice";
    int64_t coins = player.Amount(Coin);
    AskFor(BATTLE_CLEARING, Fortune, 1, 1500);
    EXPECT_EQ(player.Amount(Coin), coins + 1500);
    const std::vector<std::string> bag = player.records.Ids(DataSyn::USER_ITEM_BAG);
    AskFor(SWEEP_LEVEL_TICKET, Fortune);
    // A sweep pays what his own fight brought, up to 3000: 1500 gives 1500 here, and 6000 gives
    // 3000 on the next day.
    EXPECT_EQ(player.Amount(Coin), coins + 1500 + 1500) << "no more than his own fight";
    EXPECT_EQ(player.records.Ids(DataSyn::USER_ITEM_BAG), bag) << "nothing but coins";

    SetDay(2);
    world.Settle();
    // Read again after Settle, so that nothing the new day may bring is counted as pay.
    coins = player.Amount(Coin);
    AskFor(BATTLE_CLEARING, Fortune, 1, 2'147'483'647);
    // The amount claimed is cut to 6000, however large it is.
    EXPECT_EQ(player.Amount(Coin), coins + 6000) << "more than can lie there";
    AskFor(SWEEP_LEVEL_TICKET, Fortune);
    EXPECT_EQ(player.Amount(Coin), coins + 6000 + 3000) << "as much as it asks for";
}
