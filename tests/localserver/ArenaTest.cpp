/*
 * Climbs the arena as a client would and checks places, waiting time, rewards, records and mails.
 * A fight takes three steps in this order: Start names the enemy and the lineup, Enter fetches the
 * battle from the battle server, and Report brings the result, on which the places change. The
 * player begins at place 25 with five fights a day. Rivals are read anew from GET_INFO after a
 * win, because the list moves with him. Evenings and new days come by setting the clock, followed
 * by Settle or by a login with PlayAs.
 */
#include "localserver/services/Arena.h"
#include "lineup/ArmyInfo.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Lineups.h"
#include "localserver/services/Rankings.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PlayerSetting/PlayerSetting.pb.h"
#include "protocol/Task/Task.pb.h"
#include "protocol/WorshipService/WorshipService.pb.h"
#include "tests/localserver/ServiceTest.h"
#include "util/TimeUtil.h"
#include "welfare/fresher/FrshActDataHolder.h"

using namespace ArenaService;

namespace
{

class ArenaTest : public ServiceTest
{
protected:
    ArenaTest() { player.SetHero(player.id, "level", 20); }

    // The request is taken by value and the type is set on the copy, so a test can send one
    // request again with another type.
    MsgArenaResponse Send(eArenaType type, MsgArenaRequest request = {})
    {
        request.set_arenatype(type);
        return Ask<MsgArenaResponse>(MsgDef::MSG_ARENA, request);
    }
    // Prepare has to come before start. Only the answer to the second is returned, and the lineup
    // is the main role alone, at position 0.
    MsgArenaResponse Start(const std::string& enemy)
    {
        MsgArenaRequest request;
        request.set_userid(enemy);
        Send(ARENA_FIGHT_PREPARE, request);
        auto& place = *request.add_atkidlist();
        place.set_heroid(player.id);
        place.set_pos(0);
        return Send(ARENA_FIGHT_START, request);
    }
    BattleServer::BattleServerResponse Enter(const std::string& enemy)
    {
        BattleServer::BattleServerRequest request;
        request.set_requesttype(BattleServer::GetBattleInfo);
        request.set_copytype(21);
        request.mutable_paraforcopy()->set_copyid(190001);
        request.mutable_paraforcopy()->set_postypekey("default");
        request.mutable_paraforcopy()->set_enemyuserid(enemy);
        return Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request);
    }
    // Gives the same single entry for any fight. Its value of 70 is what Damage has to find again
    // under the record's id.
    MsgArenaResponse Report(const std::string& enemy, bool isWin)
    {
        MsgArenaRequest request;
        request.set_userid(enemy);
        request.set_win(isWin ? 1 : 0);
        auto& hurt = *request.add_hurtvalue();
        hurt.set_heroid(player.id);
        hurt.set_value(70);
        hurt.set_icon("");
        hurt.set_startlevel(1);
        hurt.set_level(20);
        hurt.set_isdead(false);
        hurt.set_playertype(0);
        hurt.set_camp(0);
        hurt.set_hp(1);
        hurt.set_sp(0);
        return Send(ARENA_FIGHT_FINISH, request);
    }
    // The checks on Start and Enter make a fight that was refused show up here and not as a
    // puzzling place later on.
    MsgArenaResponse Fight(const std::string& enemy, bool isWin)
    {
        EXPECT_EQ(Start(enemy).arenaresulttype(), ARENA_SUCCESS);
        EXPECT_EQ(Enter(enemy).resulttype(), BattleServer::Success);
        return Report(enemy, isWin);
    }
    MsgArenaResponse Damage(int32_t record)
    {
        MsgArenaRequest request;
        request.set_recordid(record);
        return Send(GET_HURT_VALUE, request);
    }
};

} // namespace

TEST_F(ArenaTest, WhoWinsTakesThePlaceAndBothRememberIt)
{
    const MsgArenaResponse before = Send(GET_INFO);
    EXPECT_EQ(before.arenadata().place(), 25);
    ASSERT_EQ(before.listinfo_size(), 3);
    const std::string enemy = before.listinfo(0).userid();
    EXPECT_EQ(Enter(enemy).resulttype(), BattleServer::Fail) << "he hasn't challenged him";

    const MsgArenaResponse won = Fight(enemy, true);
    EXPECT_EQ(won.history().historyranking(), 25);
    // The first rival on the list stood at 22, so the winner goes up 25 - 22 = 3 places.
    EXPECT_EQ(won.history().currentranking(), 22);
    EXPECT_EQ(won.history().rankingup(), 3);
    // The first report has ended the fight. The second finds none, brings no history and leaves
    // the place at 22.
    EXPECT_FALSE(Report(enemy, true).has_history()) << "a report may come twice";

    const MsgArenaResponse after = Send(GET_INFO);
    EXPECT_EQ(after.arenadata().place(), 22);
    EXPECT_EQ(after.arenadata().maxplace(), 22);
    EXPECT_EQ(after.arenadata().remaincount(), 4);
    EXPECT_EQ(after.arenadata().cdtime(), 0);

    const MsgArenaResponse log = Send(ARENA_RECORD);
    ASSERT_EQ(log.listrecord_size(), 1);
    EXPECT_EQ(log.listrecord(0).userid(), enemy);
    EXPECT_EQ(log.listrecord(0).placeup(), 3);
    ASSERT_EQ(Damage(log.listrecord(0).recordid()).hurtvalue_size(), 1);
    EXPECT_EQ(Damage(log.listrecord(0).recordid()).hurtvalue(0).value(), 70);
}

TEST_F(ArenaTest, WhoLosesOrLeavesWaitsOrPays)
{
    const std::string enemy = Send(GET_INFO).listinfo(0).userid();
    // Nothing is reported here: entering is enough to use up one fight and to start the wait of
    // 300, just as a defeat would. Entering again continues that fight and takes no second one, so
    // 4 remain.
    Start(enemy);
    Enter(enemy);
    Enter(enemy); // the same fight
    EXPECT_EQ(Send(GET_INFO).arenadata().cdtime(), 300);
    EXPECT_EQ(Send(GET_INFO).arenadata().remaincount(), 4);
    // Fights are left, so it's the wait that refuses him.
    EXPECT_EQ(Start(enemy).arenaresulttype(), ARENA_FAIL);

    player.SetVip(15);
    const int64_t gold = player.Amount(2);
    EXPECT_EQ(Send(CLEAR_TIME).arenadata().cdtime(), 0);
    EXPECT_EQ(player.Amount(2), gold - 10);
    EXPECT_FALSE(Fight(enemy, false).has_history());
    EXPECT_EQ(Send(GET_INFO).arenadata().place(), 25);
}

TEST_F(ArenaTest, FightsAreSoldToWhoHasNone)
{
    player.SetVip(15);
    const std::string enemy = Send(GET_INFO).listinfo(0).userid();
    // A defeat changes no places, so the same enemy serves for all five fights. The wait has to be
    // cleared after each, or the next Start would fail.
    for (int32_t left = 4; left >= 0; --left)
    {
        Fight(enemy, false);
        EXPECT_EQ(Send(CLEAR_TIME).arenadata().remaincount(), left);
    }
    // Read only after the loop, so that what clearing the wait has cost doesn't mix with the price
    // of 20.
    const int64_t gold = player.Amount(2);
    EXPECT_EQ(Send(BUY_TIMES).arenadata().remaincount(), 1);
    EXPECT_EQ(player.Amount(2), gold - 20);

    // One second past midnight he has five fights again. The purchase then answers with the 5 and
    // takes no gold.
    world.clock.Set("2026-12-17T00:00:01");
    world.Settle();
    EXPECT_EQ(Send(BUY_TIMES).arenadata().remaincount(), 5) << "his window still shows yesterday";
    EXPECT_EQ(player.Amount(2), gold - 20);
}

TEST_F(ArenaTest, ScoreAndBestPlaceBringRewardsOnce)
{
    // Both ids go into one request, as each of the two reward types is sent with it. At place 25
    // and before any fight neither reward is due.
    MsgArenaRequest first;
    first.set_rewardid(1);
    first.set_historyrewardid(17);
    Send(GET_INFO);
    EXPECT_EQ(Send(GET_REWARD, first).arenaresulttype(), ARENA_FAIL);
    EXPECT_EQ(Send(HIS_RANK_GET_REWARD, first).gainrewardresult(), ARENA_FAIL);
    for (int32_t fight = 0; fight < 3; ++fight)
    {
        Fight(Send(GET_INFO).listinfo(0).userid(), true);
    }
    // Three wins of three places each: 25, 22, 19, 16.
    EXPECT_EQ(Send(GET_INFO).arenadata().place(), 16);

    const int64_t coins = player.Amount(5);
    const MsgArenaResponse score = Send(GET_REWARD, first);
    EXPECT_EQ(score.currentscore(), 6);
    EXPECT_EQ(score.getcount_size(), 1);
    EXPECT_EQ(player.Amount(5), coins + 50);
    EXPECT_EQ(Send(GET_REWARD, first).arenaresulttype(), ARENA_FAIL);

    Task::OneKeyGetRewardRequest all;
    all.set_onekeytype(Task::BATTLE_SCORE);
    // Takes all that the score of 6 has reached and that isn't taken yet: one was taken above, two
    // more make the 3 below. Asked again, it finds nothing.
    EXPECT_EQ(Ask<Task::OneKeyGetRewardResponse>(MsgDef::MSG_ONE_KEY_REWARD, all).result(), Task::OneKey_SUCCESS);
    EXPECT_EQ(Send(SCORE).getcount_size(), 3);
    EXPECT_EQ(Ask<Task::OneKeyGetRewardResponse>(MsgDef::MSG_ONE_KEY_REWARD, all).result(), Task::NO_REWARD);

    // Counted anew, because the rewards taken at once may have brought coins as well.
    const int64_t before = player.Amount(5);
    const MsgArenaResponse stage = Send(HIS_RANK_GET_REWARD, first);
    EXPECT_EQ(stage.gainrewardresult(), ARENA_SUCCESS);
    EXPECT_TRUE(stage.historyreward().rewardview(0).gainreward());
    EXPECT_EQ(stage.historyreward().rewardsum(0).num(), 100);
    EXPECT_EQ(player.Amount(5), before + 100);
    EXPECT_EQ(Send(HIS_RANK_GET_REWARD, first).gainrewardresult(), ARENA_FAIL);
}

TEST_F(ArenaTest, TheFirstTenKeepAFrameOfTheirOwn)
{
    const auto wear = [this]
    {
        PlayerSetting::MsgSettingRequest request;
        request.set_requesttype(PlayerSetting::CHANGE_HEADBOX);
        request.set_content("headbox_2");
        return Ask<PlayerSetting::MsgSettingResponse>(MsgDef::MSG_SETTING, request).resulttype();
    };
    // No day begins in this loop, so he has to come from 25 to the tenth place within five wins.
    // Before each of them the frame is still refused.
    while (Send(GET_INFO).arenadata().place() > 10)
    {
        EXPECT_EQ(wear(), PlayerSetting::FAIL);
        Fight(Send(GET_INFO).listinfo(0).userid(), true);
    }
    EXPECT_EQ(wear(), PlayerSetting::SUCCESS);
}

TEST_F(ArenaTest, EveningsPayAndDaysBeginAnew)
{
    Fight(Send(GET_INFO).listinfo(0).userid(), true);
    // Returns a copy, so each call shows the mailbox as it is at that moment.
    const auto mails = [this] { return player.states.Get<localserver::Mailbox>().mails; };
    const size_t before = mails().size();
    world.clock.Set("2026-12-16T21:00:01");
    world.Settle();
    // The second call finds the evening already paid: two mails are expected, not four.
    world.Settle();
    ASSERT_EQ(mails().size(), before + 2) << "for the peak arena too";
    EXPECT_EQ(mails().at(before).goods, "5~50,801001~2");
    EXPECT_EQ(mails().back().title, "巅峰竞技场排名奖励");

    world.clock.Set("2026-12-17T10:00:00");
    world.Settle();
    EXPECT_EQ(Send(GET_INFO).arenadata().remaincount(), 5);
    // The score starts again at 0 with the day. One win had earned the first reward of 50, and as
    // he left it, it comes by mail.
    EXPECT_EQ(Send(SCORE).currentscore(), 0);
    EXPECT_EQ(Mails(player, "竞技场积分奖励"), "5~50 ") << "he hasn't taken it";
    const MsgArenaResponse log = Send(ARENA_RECORD);
    ASSERT_EQ(log.listrecord_size(), 2);
    EXPECT_EQ(log.listrecord(1).challenge(), 0) << "a resident has challenged him";
    // A resident brings several heroes, so this record has more than the one entry that Report
    // sends.
    EXPECT_GT(Damage(log.listrecord(1).recordid()).hurtvalue_size(), 1);
}

TEST_F(ArenaTest, WhoWasAwayIsPaidForEachEveningByThePlaceThatHeHadThen)
{
    localserver::Player& other = world.AddPlayer(world.AddAccount("b", "1"), 1, "小明", 1, 20);
    const auto prizes = [](localserver::Player& who)
    {
        std::vector<std::string> contents;
        for (const localserver::Mail& mail : who.states.Get<localserver::Mailbox>().mails)
        {
            if (mail.title == "竞技场排名奖励")
            {
                contents.push_back(mail.content);
            }
        }
        return contents;
    };
    // The mail names the place, so the text tells at which place an evening was paid.
    const auto at = [](int32_t place) { return "你在竞技场中位列第" + std::to_string(place) + "名，请领取奖励。"; };
    PlayAs(other);
    const int32_t place = Send(GET_INFO).arenadata().place();
    // The evenings of the 16th and 17th have passed and nobody has settled them yet. Both have to
    // be paid to the other at his old place before the fight takes it from him.
    world.clock.Set("2026-12-18T10:00:00");
    PlayAs(player);
    Fight(other.id, true);
    EXPECT_EQ(prizes(other), std::vector(2, at(place))) << "before he loses it";
    // The fight above was the first of this day's five, so four are left.
    for (int32_t fight = 0; fight < 4; ++fight)
    {
        Fight(Send(GET_INFO).listinfo(0).userid(), true);
    }
    const int32_t best = Send(GET_INFO).arenadata().place();
    const size_t before = prizes(player).size();

    // Six evenings lie between, from the 18th to the 23rd, and all are paid at the place he held.
    // The place lost to the new day's challenger shows in GET_INFO but not in these mails.
    world.clock.Set("2026-12-24T10:00:00");
    PlayAs(player);
    EXPECT_EQ(Send(GET_INFO).arenadata().place(), best + 1) << "the new day's challenger is stronger";
    std::vector<std::string> paid = prizes(player);
    paid.erase(paid.begin(), paid.begin() + static_cast<std::ptrdiff_t>(before));
    EXPECT_EQ(paid, std::vector(6, at(best)));

    // Half a year has passed, but only 30 evenings are paid. The six mails from before are still
    // in the box and count too.
    world.clock.Set("2027-06-24T10:00:00");
    PlayAs(player);
    EXPECT_EQ(prizes(player).size(), before + 6 + 30) << "older mails would have ended";
}

TEST_F(ArenaTest, TheDefenceKeepsAPlaceForTheMainRole)
{
    const std::string hero = localserver::BestHeroes(player).at(0);
    MsgArenaRequest request;
    // A reference into the request: changing it further down changes what is sent the second time.
    auto& place = *request.add_heroids();
    place.set_heroid(hero);
    place.set_pos(1);
    EXPECT_EQ(Send(GET_INFO).arenadata().heros_size(), 2) << "as in the campaign";
    const MsgArenaResponse arena = Send(CHANGE_HERO, request);
    EXPECT_EQ(arena.arenaresulttype(), ARENA_SUCCESS);
    // The lineup names no main role and is accepted all the same. The list in the answer holds
    // only the other heroes.
    ASSERT_EQ(arena.arenadata().heros_size(), 1);
    EXPECT_EQ(arena.arenadata().heros(0).heroid(), hero);

    place.set_heroid("nobody");
    EXPECT_EQ(Send(CHANGE_HERO, request).arenaresulttype(), ARENA_FAIL);
    // The refused change has left the defence as it was.
    EXPECT_EQ(Send(GET_INFO).arenadata().heros_size(), 1);
}

TEST_F(ArenaTest, TheLadderRanksNamesTheChampionAndCountsForGoals)
{
    // Settle comes first, so that the goals are up to date when the record is read. The text is
    // what is done and what is needed, such as "2/5".
    const auto goal = [this](int32_t id)
    {
        world.Settle();
        return player.records.Get<FrshActItem>(DataSyn::FRESHER_ATIVITY_DATA, player.id + "_goal" + std::to_string(id))
            .currentValue;
    };
    Send(GET_INFO);
    EXPECT_EQ(goal(9), "0/1");
    for (int32_t fight = 1; fight <= 2; ++fight)
    {
        Fight(Send(GET_INFO).listinfo(0).userid(), true);
        // Sent after each arena fight to show that it doesn't count a second time: two fights give
        // "2/5" and not "4/5".
        CopyService::MsgCopyRequest report; // which all kinds of battles send
        report.set_requesttype(CopyService::BATTLE_CLEARING);
        report.mutable_tagbattledata()->set_levelid(190001);
        report.mutable_tagbattledata()->set_battlestatus(CopyService::WIN);
        Ask<CopyService::MsgCopyResponse>(MsgDef::MSG_CopyService, report);
    }
    // Two wins of three places lead from 25 to 19.
    EXPECT_EQ(localserver::PlaceOf(player, eRankingType::AREN), 19);
    EXPECT_EQ(goal(9), "1/1");
    EXPECT_EQ(goal(10), "2/5");
}

TEST_F(ArenaTest, WhoeverIsFirstWhenADayBeginsIsWorshippedUntilItEnds)
{
    const auto beginDay = [this]
    {
        world.clock.Set(world.clock.Now() + TimeUtil::ONE_DAY_MILLIS);
        world.Settle();
    };
    const auto champion = [this]
    {
        WorshipService::WorshipRequest request;
        request.set_requesttype(WorshipService::WORSHIP_STATE);
        return Ask<WorshipService::WorshipResponse>(MsgDef::MSG_Worship, request).byworshippedlist(0).userid();
    };
    localserver::Player& worshipper = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿宁", 0);
    const std::string first = localserver::ArenaFighters(player).front()->id;
    EXPECT_EQ(champion(), first);
    // Fighters are compared by address, as the list points to the players themselves. When the
    // day's fights are used up a new day begins, and the limit of 20 ends the loop even if he
    // never gets to the top; the check after it tells the two endings apart.
    for (int32_t fight = 0; fight < 20 && localserver::ArenaFighters(player).front() != &player; ++fight)
    {
        if (Send(GET_INFO).arenadata().remaincount() == 0)
        {
            beginDay();
        }
        Fight(Send(GET_INFO).listinfo(0).userid(), true);
    }
    ASSERT_EQ(localserver::ArenaFighters(player).front(), &player);
    PlayAs(worshipper);
    EXPECT_EQ(champion(), first) << "he was it this morning";
    beginDay();
    EXPECT_EQ(champion(), player.id);
}

TEST_F(ArenaTest, BeginnersAreOfferedRivalsWhomTheyCanBeat)
{
    // The fixture has raised the main role to 20. All roles go down to 5, so that his power is a
    // beginner's.
    for (const std::string& role : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        player.SetHero(role, "level", 5);
    }
    const MsgArenaResponse arena = Send(GET_INFO);
    ASSERT_EQ(arena.listinfo_size(), 3);
    for (const ArenaInfo& rival : arena.listinfo())
    {
        EXPECT_LT(rival.fighting(), arena.arenadata().fighting()) << rival.place();
    }
}
