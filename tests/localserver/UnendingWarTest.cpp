/*
 * Follows the war service from the choice of a stage to its chests, buffs, sweeps and rankings. A
 * fight takes three messages in this order: ENTER_MS_FIGHT chooses one of the dungeons on offer,
 * BeginBattle starts the battle and Report brings the stars; Win sends all three. Chapter and
 * Warrior read what the server has stored afterwards. A new day comes with moving the clock and
 * then calling world.Settle.
 */
#include "ServiceTest.h"
#include "localserver/People.h"
#include "playerdata/MagicFamDataHolder.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/magicSecret/magicSecret.pb.h"
#include "unendingwar/MagicFamChapterDataHolder.h"

#include <algorithm>
#include <fmt/format.h>

using namespace magicSecret;

namespace
{

/// A player at level 30, for whom the war is open.
class UnendingWarServiceTest : public ServiceTest
{
protected:
    UnendingWarServiceTest()
    {
        // Given before the first request, so that the service meets the player as he is to be in
        // the tests.
        player.Give(4, 10'000'000);
        Send(GET_SELF_MS_RANK);
    }

    MagicSecretRspMsg Send(const MagicSecretReqMsg& request)
    {
        return Ask<MagicSecretRspMsg>(MsgDef::MSG_MAGIC_SECRET, request);
    }
    // A chapter or dungeon left out is still sent, as "0" or as an empty text.
    MagicSecretRspMsg Send(msRequestType type, int32_t chapter = 0, const std::string& dungeon = {})
    {
        MagicSecretReqMsg request;
        request.set_reqtype(type);
        request.set_chapterid(std::to_string(chapter));
        request.set_dungeonid(dungeon);
        return Send(request);
    }
    msResultType OpenChests(int32_t chapter, int32_t kind, int32_t count)
    {
        MagicSecretReqMsg request;
        request.set_reqtype(OPEN_REWARD_BOX);
        request.set_chapterid(std::to_string(chapter));
        request.mutable_rwdbox()->set_itemid(std::to_string(kind));
        request.mutable_rwdbox()->set_itemcount(count);
        return static_cast<msResultType>(Send(request).rsttype());
    }
    // A key such as "101_2" is made of the chapter, two digits for the stage and the choice within
    // it. Taking the first character as the chapter works only for chapters of one digit.
    BattleServer::BattleServerResponse BeginBattle(const std::string& dungeon)
    {
        BattleServer::BattleServerRequest request;
        request.set_requesttype(BattleServer::GetBattleInfo);
        request.set_copytype(6);
        BattleServer::BattleServerPara& battle = *request.mutable_paraforcopy();
        battle.set_copyid(170001);
        battle.set_chapterid(dungeon.substr(0, 1));
        battle.set_postypekey("magic_secret");
        battle.set_optpara(dungeon);
        return Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request);
    }
    // The stars travel as text, and 0 stars mean a lost fight.
    MagicSecretRspMsg Report(const std::string& dungeon, int32_t stars)
    {
        MagicSecretReqMsg request;
        request.set_reqtype(GET_MS_SINGLE_REWARD);
        request.set_dungeonid(dungeon);
        request.set_finishstate(std::to_string(stars));
        return Send(request);
    }
    // The dungeon must be on offer at this moment. A failed step is noted, but the report is still
    // sent.
    MagicSecretRspMsg Win(const std::string& dungeon, int32_t stars = 3)
    {
        EXPECT_EQ(Send(ENTER_MS_FIGHT, 0, dungeon).rsttype(), SUCCESS) << dungeon;
        EXPECT_EQ(BeginBattle(dungeon).resulttype(), BattleServer::Success) << dungeon;
        return Report(dungeon, stars);
    }
    // Returns a copy: a test that changes it has to store it again with records.Set.
    MagicChapterInfo Chapter(int32_t id) const
    {
        return player.records.Get<MagicChapterInfo>(DataSyn::MagicChapterData, fmt::format("{}_{}", player.id, id));
    }
    UserMagicSecretData Warrior() const
    {
        return player.records.Get<UserMagicSecretData>(DataSyn::MagicSecretData, player.id);
    }
    // Plays stages 1 to 7 with their first choice and stage 8 with "_3", the one dungeon offered
    // there. For chapter 1 the keys run from "101_1" to "107_1" and end with "108_3".
    void WinChapter(int32_t id)
    {
        for (int32_t stage = 1; stage <= 8; ++stage)
        {
            Win(fmt::format("{}0{}_{}", id, stage, stage == 8 ? 3 : 1));
        }
    }
};

} // namespace

TEST_F(UnendingWarServiceTest, AWonStagePaysAndLeavesChestsAndBuffs)
{
    // Kept from before the fight, since winning replaces the dungeons on offer and the team shown
    // here is compared with the one met in battle.
    const MagicChapterInfo before = Chapter(1);
    ASSERT_EQ(before.selectableDungeons.size(), 3u);
    // Stage 2 can't be entered before stage 1 is won.
    EXPECT_EQ(Send(ENTER_MS_FIGHT, 0, "102_1").rsttype(), CONDITION_UNREACH);

    EXPECT_EQ(Send(ENTER_MS_FIGHT, 0, "101_2").rsttype(), SUCCESS);
    // The index counts from 0, so the dungeon "101_2" is number 1.
    EXPECT_EQ(Chapter(1).selectedDungeonIndex, 1);
    EXPECT_EQ(Send(ENTER_MS_FIGHT, 0, "101_1").rsttype(), CONDITION_UNREACH) << "he has chosen already";
    const auto battle = BeginBattle("101_2");
    EXPECT_EQ(battle.battletype(), 2);
    const auto enemies = ArmyInfo::fromJson(battle.enemyarmyinfo(0));
    const MagicFamTeamInfo::TeamInfo& shown = *before.selectableDungeons[1].enimyTeam;
    EXPECT_EQ(enemies->playerName, shown.name);
    // The team shown includes the main role, whereas heroList leaves him out: 2 shown, 1 in the
    // list.
    EXPECT_EQ(shown.hero.size(), 2U);
    EXPECT_EQ(enemies->heroList.size(), 1U) << "beside the main role";

    EXPECT_EQ(Report("101_2", 0).rewarddata_size(), 0) << "lost";
    // Any report ends the fight, even a lost one, so a better result can't be sent after it.
    EXPECT_EQ(Report("101_2", 3).rsttype(), NO_REWARD_CAN_GET) << "reported twice";
    // With no fight going on, an empty dungeon id must not pass for the current one.
    EXPECT_EQ(Report("", 3).rsttype(), NO_REWARD_CAN_GET) << "he fights nothing, but not there";
    const int64_t coins = player.Amount(8);
    // After a loss the same dungeon may be tried again.
    const auto reply = Win("101_2");
    EXPECT_EQ(reply.rewarddata_size(), 3);
    EXPECT_EQ(player.Amount(8), coins + 10);
    // 25 times 2.5 is 62.5, and the fraction is dropped.
    EXPECT_EQ(Warrior().todayScore, 62); // 25 times 2.5
    const MagicChapterInfo chapter = Chapter(1);
    EXPECT_EQ(chapter.selectableDungeons.front().dungeonKey, "102_1");
    // -1 says that nothing is chosen yet on the new stage.
    EXPECT_EQ(chapter.selectedDungeonIndex, -1);
    EXPECT_EQ(chapter.unselectedBuff.size(), 3u);

    // There is one chest of this kind. Asking for two opens none, so the next request still finds
    // it.
    EXPECT_EQ(OpenChests(1, 1, 2), NO_REWARD_BOX);
    EXPECT_EQ(OpenChests(1, 1, 1), SUCCESS);
    EXPECT_EQ(OpenChests(1, 1, 1), NO_REWARD_BOX);
    // The second kind of chest costs gold, so he is left without any.
    player.Pay(2, player.Amount(2));
    EXPECT_EQ(OpenChests(1, 2, 1), NOT_ENOUGH_GOLD);
}

TEST_F(UnendingWarServiceTest, OfSeveralWeaponsTheChosenOneFights)
{
    player.Give(0, 0); // an empty stack, as older files may have it
    Send(ENTER_MS_FIGHT, 0, "101_1");
    EXPECT_EQ(ArmyInfo::fromJson(BeginBattle("101_1").myarmyinfo(0))->armyMagic->level, 1) << "he has chosen none";

    player.Give(602101, 2);
    // Only the last entry of the bag is raised to level 6. The line-up below names the weapon by
    // kind and level, as the kind alone wouldn't tell it from another.
    player.records.Change(DataSyn::USER_ITEM_BAG, player.records.Ids(DataSyn::USER_ITEM_BAG).back())["allExtendAttr"]
        .as_object()["2"] = "6";
    MagicSecretReqMsg lineup;
    lineup.set_reqtype(CHANGE_ARMY);
    lineup.set_armyinfo("602101|6");
    EXPECT_EQ(Send(lineup).rsttype(), SUCCESS);
    // The dungeon chosen above still stands, so a battle can begin again without entering it anew.
    EXPECT_EQ(ArmyInfo::fromJson(BeginBattle("101_1").myarmyinfo(0))->armyMagic->level, 6);
}

TEST_F(UnendingWarServiceTest, ABoughtBuffMakesTheNextArmyStronger)
{
    // Puts 102_1 on offer, the stage whose battles are used to measure the attack.
    Win("101_1");
    // Starts a battle only to read the army the server sends and leaves it unreported, so the
    // stage stays open and can be measured again.
    const auto attackOf = [this]
    { return ArmyInfo::fromJson(BeginBattle("102_1").myarmyinfo(0))->player->attrData->Attack(); };
    const int32_t before = attackOf();
    MagicChapterInfo chapter = Chapter(1);
    chapter.unselectedBuff = {2, 5, 8}; // attack, defence and life, 20 per cent each
    // Enough for one of these buffs but not for two: after buying 2 he can't pay for 5.
    chapter.starCount = 5;
    player.records.Set(DataSyn::MagicChapterData, chapter.id, chapter);
    MagicSecretReqMsg request;
    request.set_reqtype(EXCHANGE_BUFF);
    request.set_chapterid("1");
    const auto buy = [&](const char* buff)
    {
        request.set_buffid(buff);
        return Send(request).rsttype();
    };
    // Buff 1 isn't among the three on offer, and the refusal costs no stars.
    EXPECT_EQ(buy("1"), NO_EXCHANGE_BUFF);
    EXPECT_EQ(buy("2"), SUCCESS);
    EXPECT_EQ(buy("5"), NOT_ENOUGH_STAR);
    // 2000 of 10'000 is a fifth, rounded down: an attack of 1234 gains 246 and becomes 1480.
    EXPECT_EQ(attackOf(), before + before * 2000 / 10'000);
    EXPECT_EQ(Send(GIVE_UP_BUFF, 1).rsttype(), SUCCESS);
    EXPECT_TRUE(Chapter(1).unselectedBuff.empty());
}

TEST_F(UnendingWarServiceTest, ASweepGoesAsFarAsThePlayerHasEverBeen)
{
    WinChapter(1);
    EXPECT_EQ(Chapter(2).selectableDungeons.size(), 3u) << "the next chapter has opened";
    // Three stages of chapter 2 are won, which is how far the sweep of the next day will go.
    Win("201_1");
    Win("202_1");
    Win("203_1");
    EXPECT_EQ(Send(GET_MS_SWEEP_REWARD, 2).rsttype(), TIMES_NOT_ENOUGH) << "won by hand today";
    const int32_t today = Warrior().todayScore;

    world.clock.Set("2026-12-17T10:00:00");
    world.Settle();
    // The score of the day before is kept as history, while the finished stages start again from
    // none.
    EXPECT_EQ(Warrior().historyScore, today);
    EXPECT_TRUE(Chapter(2).finishedStages.empty());
    // Begun but not reported, to see that the sweep ends this battle: its late report must not pay
    // for stage 1 a second time.
    ASSERT_EQ(BeginBattle("201_1").resulttype(), BattleServer::Success); // and leaves it
    const auto reply = Send(GET_MS_SWEEP_REWARD, 2);
    EXPECT_EQ(reply.rsttype(), SUCCESS);
    EXPECT_EQ(reply.rewarddata().rbegin()->itemid(), "-302");
    EXPECT_EQ(Report("201_1", 3).rsttype(), NO_REWARD_CAN_GET) << "the sweep has paid for that stage";
    MagicChapterInfo chapter = Chapter(2);
    EXPECT_EQ(chapter.finishedStages, (std::vector<int32_t>{1, 2, 3}));
    // The sweep stops after stage 3, the furthest he had come, and the next one is to be fought by
    // hand.
    EXPECT_EQ(chapter.selectableDungeons.front().dungeonKey, "204_1");
    EXPECT_EQ(chapter.canOpenBoxes.front().itemNum, 3);
    // One entry for each stage swept; the first is read by index below.
    ASSERT_EQ(chapter.sweepBuffData.size(), 3u);

    chapter.starCount = 20; // for any buff, and some are left
    player.records.Set(DataSyn::MagicChapterData, chapter.id, chapter);
    MagicSecretReqMsg request;
    request.set_reqtype(EXCHANGE_SWEEP_BUFF);
    // A swept stage is named by a number without the choice: 201 is stage 1 of chapter 2.
    request.mutable_exchangereq()->set_dungeonid(201);
    request.mutable_exchangereq()->set_buffid(chapter.sweepBuffData[0].buffList[0]);
    EXPECT_EQ(Send(request).rsttype(), SUCCESS);
    // A bought buff leaves a 0 in its place, so the others keep their positions. Giving up the
    // rest empties the list.
    EXPECT_EQ(Chapter(2).sweepBuffData[0].buffList[0], 0);
    request.set_reqtype(GIVE_UP_SWEEP_BUFF);
    request.mutable_giveupreq()->set_dungeonid(201);
    EXPECT_EQ(Send(request).rsttype(), SUCCESS);
    EXPECT_TRUE(Chapter(2).sweepBuffData[0].buffList.empty());
}

TEST_F(UnendingWarServiceTest, ScoresAreRankedAndPaid)
{
    // Rank 0 means that he isn't ranked, as he has no score yet.
    EXPECT_EQ(Send(GET_SELF_MS_RANK).selfrank(), 0);
    Win("101_3");
    const auto ranking = Send(GET_MS_RANK).msrankdata();
    const auto own = std::ranges::find(ranking, player.id, &MSScoreRankItem::userid);
    ASSERT_NE(own, ranking.end());
    // Ranks begin with 1 and positions with 0, so the entry at position 2 has rank 3.
    EXPECT_EQ(own - ranking.begin() + 1, Send(GET_SELF_MS_RANK).selfrank());
    EXPECT_TRUE(std::ranges::is_sorted(ranking, std::ranges::greater(), &MSScoreRankItem::totalscore));

    MagicSecretReqMsg request;
    request.set_reqtype(GET_SCORE_REWARD);
    // The first reward is within reach of the score from one win and can be taken once; the eighth
    // isn't.
    request.set_scorerewardid(1);
    EXPECT_EQ(Send(request).rewarddata_size(), 2);
    EXPECT_EQ(Send(request).rsttype(), NO_REWARD_CAN_GET) << "he has it";
    request.set_scorerewardid(8);
    EXPECT_EQ(Send(request).rsttype(), NO_REWARD_CAN_GET) << "he hasn't the score";
}

TEST_F(UnendingWarServiceTest, ADayEndsForAllWhoHaveFoughtOnIt)
{
    localserver::Player& mate = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1);
    // Writes the score into the record, which spares the fights and settles the order: the player
    // comes first, his mate second.
    const auto fight = [](localserver::Player& fighter, int32_t score)
    { fighter.records.Change(DataSyn::MagicSecretData, fighter.id)["todayScore"] = score; };
    const auto rewards = [](localserver::Player& fighter)
    { return Mails(fighter, "无尽战火排名奖励", &localserver::Mail::content); };
    fight(player, 20'000'000);
    fight(mate, 10'000'000);
    // A save without the day it was made on must not count as one from an earlier day, or loading
    // it would pay the ranking too early.
    Json::Object older = world.Save();
    older.erase("today"); // which not all files have
    localserver::World next;
    // The new world gets the same time before it loads, so that no day passes between saving and
    // loading.
    next.clock.Set(world.clock.Now());
    next.Load(older);
    EXPECT_EQ(rewards(*next.FindPlayer("a", 1)), "") << "the day isn't over";

    world.clock.Set("2026-12-17T10:00:00");
    world.Settle();
    // His day is begun after the ranking was settled, and he still gets the mails for his rank and
    // his score.
    mate.BeginDay(); // he was away
    EXPECT_EQ(rewards(player), "你在无尽战火中排名第1，这是你的奖励。 ");
    EXPECT_EQ(rewards(mate), "你在无尽战火中排名第2，这是你的奖励。 ");
    const std::string waiting = Mails(mate, "无尽战火积分奖励", &localserver::Mail::goods);
    EXPECT_TRUE(waiting.starts_with("801001~5,1~2000 ")) << waiting;
}

TEST_F(UnendingWarServiceTest, OnlyTheFirstPassOpensAChapter)
{
    for (int32_t stage = 1; stage < 8; ++stage)
    {
        // Stages 1 to 7 don't count as finishing the chapter; only stage 8 does.
        EXPECT_FALSE(Win(fmt::format("10{}_1", stage)).isfirstfinish());
    }
    ASSERT_EQ(Chapter(1).selectableDungeons.size(), 1u);
    EXPECT_TRUE(Win("108_3").isfirstfinish());
    // After the last stage the chapter offers nothing more.
    EXPECT_TRUE(Chapter(1).selectableDungeons.empty());
    EXPECT_EQ(Send(ENTER_MS_FIGHT, 0, "nonsense").rsttype(), CONDITION_UNREACH);
    // Chapter 9 has no data for him, which is a different error from a stage that can't be
    // entered.
    EXPECT_EQ(Send(GIVE_UP_REWARD_BOX, 9).rsttype(), DATA_ERROR);
}

TEST_F(UnendingWarServiceTest, AFightOverMidnightCounts)
{
    // Chooses and begins a fight, lets 24 hours pass and only then reports it. The win still pays
    // and counts as the furthest stage, but the new day's list of finished stages stays empty.
    const auto winOverMidnight = [this](const char* dungeon)
    {
        Send(ENTER_MS_FIGHT, 0, dungeon);
        BeginBattle(dungeon);
        world.clock.Set(world.clock.Now() + 24 * 3'600'000);
        world.Settle();
        EXPECT_EQ(Report(dungeon, 3).rewarddata_size(), 3);
        EXPECT_EQ(Warrior().maxStageID, dungeon);
        EXPECT_TRUE(Chapter(1).finishedStages.empty()) << "the new day begins with the first stage";
    };
    winOverMidnight("101_1");
    // The day before last left him at stage 1 again, so it has to be won anew before 102_1 can be
    // chosen.
    Win("101_1");
    winOverMidnight("102_1");
}
