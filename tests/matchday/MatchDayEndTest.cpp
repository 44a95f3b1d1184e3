/*
 * Checks what the server does when a match or a whole match day ends: rewards, bets, finals,
 * rankings and what can still be looked up days later. A test sets the world's clock, brings the
 * day to a status with Begin, counts fights for a player and moves the clock past the end.
 * Settling the world after each change of time is what makes the ends happen. The outcome is then
 * read from mailboxes, from the players' records and from the server's answers.
 */
#include "guild/competition/GCompRecords.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/Emails.h"
#include "localserver/services/MatchDay.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tests/matchday/MatchDayServiceTest.h"

#include <gmock/gmock.h>

using groupCompetition::CommonGetDataReqMsg;
using groupCompetition::CommonGetDataRspMsg;
using localserver::Player;
using testing::IsEmpty;
using testing::Not;
using testing::UnorderedElementsAre;

namespace
{

/// The player's guild fights, and the day ends.
class MatchDayEndTest : public MatchDayServiceTest
{
protected:
    // Jumps straight to the given time and then lets the world catch up once, so whatever lies in
    // between has to be worked off in that one go.
    void Date(const std::string& date)
    {
        world.clock.Set(date);
        world.Settle();
    }
    void Fight(Player& who, groupCompetition::GCBattleResult result, int32_t times = 1)
    {
        for (int32_t i = 0; i < times; ++i)
        {
            // Counts the result directly, without a battle message, against the first of the
            // enemies. There must be one, since front() of an empty list is undefined.
            localserver::CountFights(who, {{&who, localserver::EnemiesOf(who).front(), result}}, false);
        }
    }
    static std::vector<std::string> TakeGoods(Player& who)
    {
        std::vector<std::string> goods;
        // Takes the whole mailbox and leaves it empty, other mails included. A second call
        // therefore finds only what has come since.
        for (const localserver::Mail& mail : std::exchange(who.states.Get<localserver::Mailbox>().mails, {}))
        {
            if (mail.title.starts_with("帮派争霸"))
            {
                goods.push_back(mail.goods);
            }
        }
        return goods;
    }
    CommonGetDataRspMsg Get(int32_t type, const std::shared_ptr<GCompMatchData>& match)
    {
        CommonGetDataReqMsg request;
        request.set_reqtype(type);
        // The request's number is one above the enum's value, so a topType of 0 is asked for as 1.
        // Both parameters are filled in whatever the type is.
        request.mutable_getrankpara()->set_eventstype(static_cast<int32_t>(match->topType) + 1);
        request.mutable_livepara()->set_matchid(static_cast<uint32_t>(match->matchId));
        return Ask<CommonGetDataRspMsg>(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, request);
    }
};

} // namespace

TEST_F(MatchDayEndTest, EverybodyIsPaidForTheDayOnWhichHeFoughtWheneverItEnds)
{
    std::shared_ptr<Mate> mate = AddMate();
    // Refers to the player in the world and not to the connection, so it can still be used after
    // mate is reset.
    Player& away = mate->self;
    localserver::MakeLeader(*localserver::GuildOf(player), player.id);
    Date("2026-12-16T23:50:00"); // of the final
    Begin("4");
    Fight(player, groupCompetition::WIN, 20);
    Fight(away, groupCompetition::WIN, 12);
    // He leaves before the day ends, so his rewards have to reach somebody who isn't there.
    mate.reset();
    // Empties both mailboxes, so that what is found later was paid at the end of the day.
    TakeGoods(player);
    TakeGoods(away);
    Date("2026-12-17T10:00:00"); // the server was off meanwhile
    // Has to come before TakeGoods, which would take this mail away.
    EXPECT_THAT(Mails(player, "帮派争霸奖励", &localserver::Mail::content), testing::HasSubstr("冠军帮派的帮主"));
    // The order of the mails doesn't matter but their number does: "2~100,801003~3" has to come
    // twice. Twenty wins and the rank of leader bring the player more than twelve wins bring his
    // mate, while "2~300,801003~5" goes to both.
    EXPECT_THAT(TakeGoods(player), UnorderedElementsAre("2~150,801003~3", "2~100,801003~3", "2~100,801003~3",
                                                        "2~300,801003~5", "2~500,801003~10"));
    EXPECT_THAT(TakeGoods(away), UnorderedElementsAre("2~90,801002~3", "2~60,801002~3", "2~60,801002~3",
                                                      "2~300,801003~5", "2~100,801003~2"));
    EXPECT_EQ(localserver::SeasonOf(world).stage, GCompStageType::Selection);
    // Settling again at the same time must not pay a second time.
    world.Settle();
    EXPECT_THAT(TakeGoods(player), IsEmpty()) << "once";
}

TEST_F(MatchDayEndTest, AMatchGoesOnPastMidnight)
{
    Date("2026-12-13T23:50:00");
    Begin("2");
    // The id is kept, because the day changes below and the match has to be recognised by it.
    const int32_t match = localserver::OwnMatchOf(player)->matchId;
    Date("2026-12-14T00:05:00");
    // Midnight has already moved the day on from the team events to the personal ones, but the
    // match begun at 23:50 is still the player's own.
    EXPECT_EQ(localserver::MatchDayOf(world).status, GCompEventsStatus::PersonalEvents);
    ASSERT_TRUE(localserver::OwnMatchOf(player));
    EXPECT_EQ(localserver::OwnMatchOf(player)->matchId, match);
    Fight(player, groupCompetition::WIN, 30);
    // Ten seconds before 00:12 the match has a winner and the day says Finish, yet the bracket
    // still shows the same match. Twenty seconds later the next one is being prepared, under a
    // higher id.
    Date("2026-12-14T00:11:50");
    EXPECT_NE(Pushed<groupCompetition::EventsResult>(MsgDef::MSG_GROUP_COMPETITION_EVENTS_FINISHED).wingroupid(), "");
    EXPECT_EQ(localserver::MatchDayOf(world).status, GCompEventsStatus::Finish);
    EXPECT_EQ(localserver::BracketOf(player).matchId, match) << "its end can be seen";
    Date("2026-12-14T00:12:10");
    EXPECT_EQ(localserver::MatchDayOf(world).status, GCompEventsStatus::Prepare);
    EXPECT_GT(localserver::OwnMatchOf(player)->matchId, match);
}

TEST_F(MatchDayEndTest, ATesterEndsAMatchAsTimeDoes)
{
    Date("2026-12-13T10:00:00");
    Begin("4");
    Fight(player, groupCompetition::WIN, 12);
    TakeGoods(player);
    // The clock stands still and the mailbox has just been emptied, so goods found now were paid
    // because of this status.
    Begin("5");
    EXPECT_THAT(TakeGoods(player), Not(IsEmpty()));
}

TEST_F(MatchDayEndTest, ABetIsPaidWhetherOrNotItsOwnerIsThere)
{
    std::shared_ptr<Mate> mate = AddMate();
    Player& away = mate->self;
    Date("2026-12-13T10:00:00");
    const auto match = localserver::OwnMatchOf(player);
    away.Give(1, 1000);
    player.Give(1, 1000);
    groupCompetition::ReqNewGuess bet;
    bet.set_reqtype(groupCompetition::NewGuess);
    bet.set_matchid(match->matchId);
    // Both bet on groupB, the other side, and the player's thirty defeats further down make that
    // side win.
    bet.set_groupid(match->groupB->groupId);
    bet.set_coin(100);
    mate->Ask(MsgDef::MSG_GROUP_COMPETITION_QUIZ, bet);
    // The mate's answer isn't read, so his record has to show that the bet was taken. The player's
    // own bet is checked by its empty tip.
    ASSERT_EQ(away.records.Ids(DataSyn::GCompSelfGuess).size(), 1U);
    EXPECT_EQ(Ask<groupCompetition::RsqNewGuess>(MsgDef::MSG_GROUP_COMPETITION_QUIZ, bet).tipmsg(), "");
    // The mate is gone before the match is decided, while the player stays: one of each kind for
    // the loop below.
    mate.reset();

    localserver::BeginSoon(world);
    Date("2026-12-13T10:13:00");
    Fight(player, groupCompetition::LOSE, 30);
    Date("2026-12-13T10:30:00");
    for (Player* const owner : {&away, &player})
    {
        // Exactly one mail each: none would be a lost bet, two a double payment.
        EXPECT_EQ(std::ranges::count(owner->states.Get<localserver::Mailbox>().mails, "帮派争霸竞猜奖励",
                                     &localserver::Mail::title),
                  1)
            << owner->name;
    }
}

TEST_F(MatchDayEndTest, TwoPlayersGuildsHaveTheirOwnFinalsAgainstTheSameEnemy)
{
    const std::shared_ptr<Mate> mate = AddMate();
    Player& other = mate->self;
    // Puts him into a guild of his own as its leader; AddMate had made him a member of the
    // player's guild.
    localserver::Join(other, localserver::NewGuild(world, "方丈", "1"), groupproto::LEADER);
    Date("2026-12-16T10:00:00");
    Begin("4");
    const std::string enemy = localserver::OwnMatchOf(player)->groupB->groupId;
    // Both finals name the same enemy, who must win one and lose the other. The result therefore
    // can't be kept with the enemy alone.
    ASSERT_EQ(localserver::OwnMatchOf(other)->groupB->groupId, enemy);
    Fight(player, groupCompetition::LOSE, 12);
    Fight(other, groupCompetition::WIN, 2);
    // Pairs the winners of the last match in each player's list, the player's first. The list
    // comes from the caller, because it is read from the bracket on the same day and from the
    // audition record afterwards.
    const auto winners = [&](const auto& matchesOf)
    { return std::pair(matchesOf(player).back()->winner, matchesOf(other).back()->winner); };
    // The player's guild loses to the enemy and the other guild wins its own final.
    const std::pair expected(enemy, localserver::GuildOf(other)->data.id);
    Date("2026-12-16T10:30:00");
    EXPECT_EQ(winners([](Player& who) { return localserver::BracketOf(who).matches; }), expected);
    Date("2026-12-17T10:00:00");
    EXPECT_EQ(winners([](const Player& who)
                      { return who.records.Get<GCompAuditionSyn>(DataSyn::GCompAudition, who.id).lastMatches; }),
              expected)
        << "a season later";
}

TEST_F(MatchDayEndTest, TheNextDayStillKnowsWhoHasFought)
{
    Date("2026-12-13T10:00:00");
    Begin("4");
    // Kept for the whole test, since the questions on later days are about this match and not
    // about the one the player then has.
    const auto match = localserver::OwnMatchOf(player);
    Fight(player, groupCompetition::WIN, 12);
    // Reads the course anew at each call, so a score lost or changed by the next day would show.
    const auto scores = [&] { return localserver::CourseOf(player, *match).scoreA; };
    const int32_t before = scores();
    Date("2026-12-14T10:00:00");
    EXPECT_EQ(scores(), before);
    EXPECT_GT(Get(groupCompetition::GetScoreRank, match).selfrankdata().rank(), 0);
    // The answer itself isn't needed: asking fills the player's detail record, which the next line
    // reads.
    Get(groupCompetition::PlaybackMsg, match);
    EXPECT_EQ(player.records.Get<GCompDetailInfoSyn>(DataSyn::GCompDetailInfo, player.id).mvp->name, player.name);
    Begin("4");
    EXPECT_EQ(scores(), before) << "whatever a tester begins anew";
    // The course of an old match isn't kept for ever: sixteen days later the player is no longer
    // among its fighters.
    Date("2026-12-30T10:00:00");
    EXPECT_FALSE(localserver::CourseOf(player, *match).fighters.contains(player.id)) << "two seasons later";
}

TEST_F(MatchDayEndTest, TheFinalIsRankedUntilTheNextOne)
{
    Date("2026-12-16T10:00:00");
    Begin("4");
    const auto final = localserver::OwnMatchOf(player);
    Fight(player, groupCompetition::WIN, 12);
    for (const char* const day : {"2026-12-17T10:00:00", "2026-12-18T10:00:00"}) // an audition, and a day of matches
    {
        Date(day);
        // The old match's id goes with the question, so the rank must come from the final, even
        // though other days have begun since.
        EXPECT_EQ(Get(groupCompetition::GetScoreRank, final).selfrankdata().rank(), 1) << day;
    }
}

TEST_F(MatchDayEndTest, ADefeatIsStillSeenOnTheNextDay)
{
    Date("2026-12-13T10:00:00");
    Begin("4");
    const auto match = localserver::OwnMatchOf(player);
    Fight(player, groupCompetition::LOSE, 12);
    Date("2026-12-14T10:00:00");
    Get(groupCompetition::PlaybackMsg, match);
    const auto sides = player.records.Get<GCompDetailInfoSyn>(DataSyn::GCompDetailInfo, player.id).groupScores;
    // Side 0 is the player's own. The scores are compared first, so that the results below are
    // known to agree with them.
    ASSERT_LT(sides[0]->score, sides[1]->score);
    EXPECT_EQ(sides[0]->battleResult, GCompBattleResult::Lose);
    EXPECT_EQ(sides[1]->battleResult, GCompBattleResult::Win);
}

TEST_F(MatchDayEndTest, WhatHasBeenSeenOfOthersStays)
{
    Date("2026-12-13T10:00:00");
    Begin("2");
    Date("2026-12-13T10:09:00");
    // Collects the first twenty reports of one match in the bracket, and of each the result of its
    // first fight. Nothing checks the size, so there must be at least twenty by the time it is
    // called.
    const auto resultsOf = [this](size_t match)
    {
        std::vector<GCompBattleResult> results;
        const auto course = localserver::CourseOf(player, *localserver::BracketOf(player).matches[match]);
        for (size_t i = 0; i < 20; ++i)
        {
            results.push_back(course.reports[i]->personalFightingRecords[0]->battleResult);
        }
        return results;
    };
    // Taken at 10:09 and compared with 10:30. What was already reported must not be rolled anew
    // when the course is worked out later.
    const auto before = std::pair(resultsOf(1), resultsOf(2));
    Date("2026-12-13T10:30:00");
    EXPECT_EQ(std::pair(resultsOf(1), resultsOf(2)), before);
}

TEST_F(MatchDayEndTest, AFinalBringsNothingToAGuildThatNobodyCameFor)
{
    Player& other = world.AddPlayer(world.AddAccount("other", "1"), 1, "阿宁", 0, 20);
    localserver::Join(other, localserver::NewGuild(world, "方丈", "1"), groupproto::LEADER);
    PlayAs(other);
    Date("2026-12-16T10:00:00");
    localserver::BeginSoon(world);
    Date("2026-12-16T10:13:00");
    // Nobody fights for the player's own guild, so the same final brings goods to the other player
    // and none to him.
    Fight(other, groupCompetition::WIN, 2);
    Date("2026-12-16T10:30:00");
    EXPECT_THAT(TakeGoods(other), Not(IsEmpty()));
    EXPECT_THAT(TakeGoods(player), IsEmpty());
}
