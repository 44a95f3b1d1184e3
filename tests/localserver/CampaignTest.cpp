/*
 * Plays campaign levels as one player, from the question what a level offers through the reported
 * result to what is then in his purse and his records. An offer can bind a later report: the drops
 * told before a battle are the ones paid, and the day of the offer is the day the try counts for,
 * so a BATTLE_ITEMS_BACK request in front of a Report is not idle. Some tests move world.clock to
 * cross hours and days.
 */
#include "ServiceTest.h"

#include "campaign/CopyDataMgr.h"
#include "lineup/ArmyInfo.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using namespace CopyService;

namespace
{

constexpr int32_t Coin = 1;
constexpr int32_t Gold = 2;
constexpr int32_t Power = 3;
constexpr int32_t Experience = 4;
constexpr int32_t FirstLevel = 110101;
constexpr int32_t EliteLevel = 120101;

class LocalServerCampaign : public ServiceTest
{
protected:
    // Hides the template of the base class, which is why calls to that one are written
    // ServiceTest::Ask.
    MsgCopyResponse Ask(ERequestType type, int32_t level)
    {
        MsgCopyRequest request;
        request.set_requesttype(type);
        request.set_levelid(level);
        return ServiceTest::Ask<MsgCopyResponse>(MsgDef::MSG_CopyService, request);
    }

    // The result is stated by the caller, no battle is played out. Hero is the only one named as
    // having fought, and the tests look at his experience and level.
    MsgCopyResponse Report(int32_t level, EBattleStatus status, int32_t stars = 0)
    {
        MsgCopyRequest request;
        request.set_requesttype(BATTLE_CLEARING);
        TagBattleData& data = *request.mutable_tagbattledata();
        data.set_levelid(level);
        data.set_battleclearingtime(1);
        data.set_battlestatus(status);
        data.set_starlevel(stars);
        data.add_heroid(Hero);
        return ServiceTest::Ask<MsgCopyResponse>(MsgDef::MSG_CopyService, request);
    }

    TagCopyLevelRecord Record(int32_t level) const
    {
        return player.records.Get<TagCopyLevelRecord>(DataSyn::COPY_LEVEL_RECORD, std::to_string(level));
    }

    const std::string Hero = player.id + "_201001";
};

} // namespace

TEST_F(LocalServerCampaign, WinsBringWhatWasToldBefore)
{
    player.SetHero(player.id, "level", 20); // far from the next one, which would bring power
    const MsgCopyResponse offer = Ask(BATTLE_ITEMS_BACK, FirstLevel);
    ASSERT_EQ(offer.eresulttype(), ITEM_BACK);
    ASSERT_EQ(offer.tagitemlist_size(), 5);
    EXPECT_EQ(offer.tagitemlist(4), "802001,1") << "for the first win";
    const int64_t coin = player.Amount(Coin);
    const int64_t chests = player.Amount(802001);

    // A win costs 6 of 120 power, and the chest promised as the fifth item is paid once: the next
    // offer has four.
    const MsgCopyResponse result = Report(FirstLevel, WIN, 2);
    EXPECT_EQ(result.eresulttype(), BATTLE_CLEAR);
    EXPECT_TRUE(result.tagbattleclearingresult().upheroid().empty()) << "no hero has risen";
    EXPECT_EQ(player.Amount(Coin), coin + 1000);
    EXPECT_EQ(player.Amount(Experience), 60);
    EXPECT_EQ(player.Amount(Power), 114);
    EXPECT_EQ(player.Amount(802001), chests + 1);
    EXPECT_EQ(player.records.Number(DataSyn::ROLE_BASE_ITEM, Hero, "exp"), 55);
    EXPECT_EQ(Record(FirstLevel).passStar, 2);
    EXPECT_EQ(Ask(BATTLE_ITEMS_BACK, FirstLevel).tagitemlist_size(), 4);

    Report(FirstLevel, WIN, 1);
    EXPECT_EQ(Record(FirstLevel).passStar, 2) << "the best result stays";
    EXPECT_EQ(Report(FirstLevel, FAIL).eresulttype(), BATTLE_CLEAR);
    EXPECT_EQ(Record(FirstLevel).state, -1);
    // 120 less 6 for each of the two wins is 108; the loss takes 1.
    EXPECT_EQ(player.Amount(Power), 107) << "a loss costs less";
}

TEST_F(LocalServerCampaign, EachReportedBattleIsToldOf)
{
    std::vector<std::pair<int32_t, int64_t>> fights;
    world.services.onDeed.push_back(
        [&](localserver::Player&, const localserver::Deed& deed)
        {
            if (deed.kind == localserver::Deed::Fight)
            {
                fights.emplace_back(deed.what, deed.count);
            }
        });
    Report(FirstLevel, FAIL);
    Report(190001, WIN, 3);
    Report(110102, WIN, 3); // closed
    // The count is 1 for a win and 0 for a loss; the report on the closed level is refused and
    // tells nothing.
    EXPECT_EQ(fights, (std::vector<std::pair<int32_t, int64_t>>{{0, 0}, {21, 1}}));
}

TEST_F(LocalServerCampaign, OtherServicesPayForTheirOwnLevels)
{
    constexpr int32_t TowerBoss = 181001;
    constexpr int32_t Pill = 801001;
    const int64_t pills = player.Amount(Pill);
    // The report is accepted, but no pills are paid for it and the level cannot be swept here; its
    // goods come from the service it belongs to.
    EXPECT_EQ(Report(TowerBoss, WIN, 3).eresulttype(), BATTLE_CLEAR) << "daily tasks count it";
    EXPECT_EQ(Ask(SWEEP_LEVEL_DIAMOND, TowerBoss).eresulttype(), NOT_OPEN);
    EXPECT_EQ(player.Amount(Pill), pills);
}

TEST_F(LocalServerCampaign, HeroesRiseUpToTheMainRole)
{
    player.SetHero(player.id, "level", 20);
    player.SetHero(Hero, "level", 19);
    player.SetHero(Hero, "exp", 1'500);
    EXPECT_EQ(Report(FirstLevel, WIN, 3).tagbattleclearingresult().upheroid(0), Hero);
    EXPECT_EQ(player.records.Number(DataSyn::ROLE_BASE_ITEM, Hero, "level"), 20);
    // The win adds 55 to 1500; 1520 of the 1555 are spent on rising from level 19 to 20, and 35
    // stay.
    EXPECT_EQ(player.records.Number(DataSyn::ROLE_BASE_ITEM, Hero, "exp"), 35);
    player.SetHero(Hero, "exp", 1'500);
    // Five more wins add 275, yet the hero stays at 20, the level of the main role.
    for (int32_t i = 0; i < 5; ++i)
    {
        Report(FirstLevel, WIN, 3);
    }
    EXPECT_EQ(player.records.Number(DataSyn::ROLE_BASE_ITEM, Hero, "level"), 20);
}

TEST_F(LocalServerCampaign, ClosedLevelsAndAnEmptyPurseKeepPlayersOut)
{
    EXPECT_EQ(Ask(BATTLE_ITEMS_BACK, 110102).eresulttype(), NOT_OPEN);
    EXPECT_EQ(Report(110102, WIN, 3).eresulttype(), NOT_OPEN);
    EXPECT_EQ(Record(110102).passStar, 0);
    // Leaves 5 of 120, one less than a win costs.
    player.Pay(Power, 115);
    EXPECT_EQ(Ask(BATTLE_ITEMS_BACK, FirstLevel).eresulttype(), NOT_ENOUGH_HP);
}

TEST_F(LocalServerCampaign, EliteBattlesAreCountedAndSold)
{
    player.SetVip(15);
    player.SetHero(player.id, "level", 20);
    player.Give(Power, 200);
    for (const int32_t level : {110101, 110102, 110103})
    {
        Report(level, WIN, 3);
    }
    for (int32_t i = 0; i < 3; ++i)
    {
        EXPECT_EQ(Report(EliteLevel, WIN, 3).eresulttype(), BATTLE_CLEAR);
    }
    EXPECT_EQ(Ask(BATTLE_ITEMS_BACK, EliteLevel).eresulttype(), NOT_ENOUGH_TIMES);
    const int64_t gold = player.Amount(Gold);
    // The purchase sets the count of tries back to 0 rather than raising the limit of three, and
    // buyCount notes it.
    EXPECT_EQ(Ask(BUY_LEVEL, EliteLevel).eresulttype(), PURCHASE_SUCCESS);
    EXPECT_EQ(player.Amount(Gold), gold - 50);
    EXPECT_EQ(Record(EliteLevel).currentCount, 0);
    EXPECT_EQ(Record(EliteLevel).buyCount, 1);

    world.clock.Set(world.clock.Now() + 24 * 3'600'000);
    world.Settle();
    // The new day has already cleared the tries, so a purchase still asked for is granted but
    // neither charged nor counted; the stars outlast the day.
    EXPECT_EQ(Ask(BUY_LEVEL, EliteLevel).eresulttype(), PURCHASE_SUCCESS) << "he was asked on the day before";
    EXPECT_EQ(player.Amount(Gold), gold - 50);
    EXPECT_EQ(Record(EliteLevel).buyCount, 0);
    EXPECT_EQ(Record(EliteLevel).passStar, 3);

    // The offer has to be asked for before the clock moves on: the report that follows is counted
    // on the day of the offer, so the new day's count stays 0.
    EXPECT_EQ(Ask(BATTLE_ITEMS_BACK, EliteLevel).eresulttype(), ITEM_BACK);
    world.clock.Set(world.clock.Now() + 24 * 3'600'000);
    EXPECT_EQ(Report(EliteLevel, WIN, 3).eresulttype(), BATTLE_CLEAR);
    EXPECT_EQ(Record(EliteLevel).currentCount, 0) << "it was a try of the day before";
}

TEST_F(LocalServerCampaign, BattlesBeginWithTheStoredLineup)
{
    BattleServer::BattleServerRequest request;
    request.set_requesttype(BattleServer::GetBattleInfo);
    request.set_copytype(0);
    request.mutable_paraforcopy()->set_copyid(FirstLevel);
    request.mutable_paraforcopy()->set_postypekey("copy");
    // Captures request by reference, so changes to it below take effect at the next call. It
    // expects success; that is why the refused level at the end is asked for without it.
    const auto ask = [&]
    {
        const auto reply = ServiceTest::Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request);
        EXPECT_EQ(reply.resulttype(), BattleServer::Success);
        EXPECT_EQ(reply.battletype(), 1);
        EXPECT_TRUE(reply.enemyarmyinfo().empty());
        return ArmyInfo::fromJson(reply.myarmyinfo(0));
    };
    const auto army = ask();
    ASSERT_EQ(army->heroList.size(), 2u);
    EXPECT_TRUE(army->Verify());
    EXPECT_EQ(army->player->roleBaseInfo->id, player.id);
    EXPECT_EQ(army->heroList[0]->position, 1);
    EXPECT_GT(army->heroList[0]->attrData->life, 0);
    ASSERT_EQ(army->heroList[0]->skillList.size(), 6u);
    EXPECT_FALSE(army->heroList[0]->skillList[3]->skillListeners.empty()) << "what his passive skill does";
    for (const auto& fighter : {army->player, army->heroList[0], army->heroList[1]})
    {
        // The id is the modeId with two zeros and _1 behind it: a modeId of 7 gives 700_1. The
        // blow stands last in the list and is one of the six skills counted above.
        const std::string blow = std::to_string(fighter->roleBaseInfo->modeId * 100) + "_1";
        EXPECT_EQ(fighter->skillList.back()->skillId, blow) << "what he strikes between his skills";
    }
    EXPECT_EQ(army->armyMagic->modelId, 602001);

    // An unknown key is no error, it only yields an army without heroes.
    request.mutable_paraforcopy()->set_postypekey("never stored");
    EXPECT_TRUE(ask()->heroList.empty());
    request.mutable_paraforcopy()->set_copyid(110102);
    EXPECT_EQ(ServiceTest::Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request).resulttype(),
              BattleServer::Fail);
}

TEST_F(LocalServerCampaign, NormalLevelsDropTwiceAsMuchAtTheAnnouncedHours)
{
    constexpr int32_t Pill = 801001;
    player.SetHero(player.id, "level", 20);
    const auto drops = [this](int32_t level) { return Ask(BATTLE_ITEMS_BACK, level).tagitemlist(0); };
    world.clock.Set("2026-12-16T13:59:00");
    EXPECT_EQ(drops(FirstLevel), "801001,2");
    EXPECT_EQ(Ask(BATTLE_ITEMS_BACK, FirstLevel).tagitemlist(4), "802001,1") << "only for the first win";
    world.clock.Set("2026-12-16T14:01:00");
    const int64_t pills = player.Amount(Pill);
    // The double hours ended between offer and report, but the offer of 13:59 stands and pays 2
    // pills; a new question at 14:01 gets the usual 1.
    Report(FirstLevel, WIN, 3);
    EXPECT_EQ(player.Amount(Pill), pills + 2) << "as he was told";
    EXPECT_EQ(drops(FirstLevel), "801001,1");
    Report(110102, WIN, 3);
    Report(110103, WIN, 3);
    world.clock.Set("2026-12-16T18:00:00");
    EXPECT_EQ(drops(110102), "801001,2");
    EXPECT_EQ(drops(EliteLevel), "801001,2") << "as on the whole day";
}
