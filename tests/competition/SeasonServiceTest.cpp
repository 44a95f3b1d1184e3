/*
 * Moves the clock of a local world through whole seasons of the competition and checks what the
 * service writes for a player: stage, bracket, scores, bets and mails. Date, Type and Pass all
 * finish with Settle, so the records are up to date when a test reads them with Base or Bracket.
 * Requests go through Get and Bet as a client would send them, while fights are counted directly
 * with CountFights. Seasons of sixteen and of eight guilds take turns, each with a day of audition
 * followed by one day per round, and the dates in the tests rest on that calendar.
 */
#include "guild/competition/GCompGuessRecords.h"
#include "guild/matchday/GCompMixRank.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/Emails.h"
#include "localserver/services/MatchDay.h"
#include "playerdata/RewardText.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tests/localserver/ServiceTest.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>
#include <set>

using groupCompetition::CommonGetDataReqMsg;
using groupCompetition::CommonGetDataRspMsg;
using localserver::Player;
using enum GCompEventsStatus;

namespace
{

constexpr int32_t Coin = 1;
constexpr int64_t Minute = 60 * 1000;

/// The player leads a guild with a dozen residents. A season of sixteen guilds began with the audition of 12 December.
class SeasonServiceTest : public ServiceTest
{
protected:
    // The player is made leader of guild 1001, whose id the tests compare with all along; 昆仑 is
    // its name.
    SeasonServiceTest()
    {
        localserver::PeopleAround(player);
        localserver::Join(player, *localserver::FindGuild(world, "1001"), groupproto::LEADER);
    }

    // Can jump over many days at once; Settle then has to catch up with all that should have
    // happened in between.
    void Date(const std::string& date)
    {
        world.clock.Set(date);
        world.Settle();
    }
    // The words are passed on unchecked, so that wrong ones reach the service too.
    void Type(const std::string& stage, const std::string& status)
    {
        world.services.chatLines["competition"](player, {stage, status});
        world.Settle();
    }
    void Pass(int64_t time)
    {
        world.clock.Set(world.clock.Now() + time);
        world.Settle();
    }

    GCompBaseInfoSyn Base() const { return player.records.Get<GCompBaseInfoSyn>(DataSyn::GCompBase, player.id); }
    GCompMatchSyn Bracket() const { return player.records.Get<GCompMatchSyn>(DataSyn::GCompMatch, player.id); }
    // Keeps the order of the matches and the sides in them, so two equal lists mean that nobody
    // has changed place.
    static std::vector<std::pair<std::string, std::string>> GuildsIn(const auto& matches)
    {
        std::vector<std::pair<std::string, std::string>> guilds;
        for (const auto& match : matches)
        {
            guilds.emplace_back(match->groupA->groupId, match->groupB->groupId);
        }
        return guilds;
    }
    // Asks about the match of the player's own guild. A guild that is not in it gives -1, which
    // cannot be mistaken for a score of 0.
    int32_t ScoreOf(const std::string& guild)
    {
        CommonGetDataReqMsg request;
        request.set_reqtype(groupCompetition::GetNewestScore);
        request.set_matchid(static_cast<uint32_t>(Bracket().matchId));
        const CommonGetDataRspMsg scores = Get(request);
        for (const auto& score : scores.groupscoredata())
        {
            if (score.groupid() == guild)
            {
                return static_cast<int32_t>(score.score());
            }
        }
        return -1;
    }
    CommonGetDataRspMsg Get(const CommonGetDataReqMsg& request)
    {
        return Ask<CommonGetDataRspMsg>(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, request);
    }
    CommonGetDataRspMsg Get(int32_t type)
    {
        CommonGetDataReqMsg request;
        request.set_reqtype(type);
        return Get(request);
    }
    // Joins the goods of all mails that give back a bet: an empty text means none, 1~100 one bet
    // of 100 coins, and a second such mail would make it 1~1001~100.
    std::string PaidBack()
    {
        std::string goods;
        for (const auto& mail : player.states.Get<localserver::Mailbox>().mails)
        {
            goods += mail.title == "帮派争霸竞猜退还" ? mail.goods : "";
        }
        return goods;
    }

    // Gives the tip of the reply, which is empty when the bet was taken.
    std::string Bet(int32_t match, const std::string& guild, int32_t coin)
    {
        groupCompetition::ReqNewGuess request;
        request.set_reqtype(groupCompetition::NewGuess);
        request.set_matchid(match);
        request.set_groupid(guild);
        request.set_coin(coin);
        return Ask<groupCompetition::RsqNewGuess>(MsgDef::MSG_GROUP_COMPETITION_QUIZ, request).tipmsg();
    }
};

} // namespace

TEST_F(SeasonServiceTest, EachDayHasTheNextStep)
{
    // The matches add up: sixteen guilds have 8, then 8 + 4 = 12, 14 and 15; eight guilds have 4,
    // 6 and 7. The player's guild goes on every day although he does not fight, and its match is
    // the first of each new round: 1, 9, 13, 15.
    const struct
    {
        const char* date;
        GCompStageType stage;
        size_t matches;
        int32_t ownMatch; // its place
        bool isNew;       // season
    } days[] = {{"2026-12-12T10:00:00", GCompStageType::Selection, 0, 0, false},
                {"2026-12-13T10:00:00", GCompStageType::Events, 8, 1, false},
                {"2026-12-14T10:00:00", GCompStageType::Events, 12, 9, false},
                {"2026-12-15T10:00:00", GCompStageType::Events, 14, 13, false},
                {"2026-12-16T10:00:00", GCompStageType::Events, 15, 15, false},
                {"2026-12-17T10:00:00", GCompStageType::Selection, 0, 0, true},
                {"2026-12-18T10:00:00", GCompStageType::Events, 4, 1, false},
                {"2026-12-19T10:00:00", GCompStageType::Events, 6, 5, false},
                {"2026-12-20T10:00:00", GCompStageType::Events, 7, 7, false},
                {"2026-12-21T10:00:00", GCompStageType::Selection, 0, 0, true}};
    Date(days[0].date);
    int32_t session = Base().session;
    for (const auto& day : days)
    {
        SCOPED_TRACE(day.date);
        Date(day.date);
        EXPECT_EQ(Base().currentStageType, day.stage);
        EXPECT_EQ(Base().eventStatus, day.stage == GCompStageType::Events ? Prepare : None);
        // Adds to session while comparing. EXPECT_EQ evaluates its arguments once, so the expected
        // number grows by one at each new season and is kept for the following days.
        EXPECT_EQ(Base().session, session += day.isNew ? 1 : 0);
        const GCompMatchSyn bracket = Bracket();
        ASSERT_EQ(bracket.matches.size(), day.matches);
        std::set<int32_t> positions;
        for (const auto& match : bracket.matches)
        {
            positions.insert(match->position);
            // Only the matches of the newest round, recognised by the type of the last one, may be
            // without a winner. On audition days the bracket is empty, and the loop with its
            // back() is not entered.
            EXPECT_EQ(match->winner.empty(), match->topType == bracket.matches.back()->topType);
        }
        EXPECT_EQ(positions.size(), day.matches);
        const auto own = localserver::OwnMatchOf(player);
        EXPECT_EQ(own ? own->position : 0, day.ownMatch);
        EXPECT_EQ(own ? own->groupA->groupId : "1001", "1001") << "whatever became of it before";
    }
    const auto last = player.records.Get<GCompAuditionSyn>(DataSyn::GCompAudition, player.id);
    EXPECT_EQ(last.lastMatchNumType, GCompMatchNumType::Num8);
    EXPECT_EQ(last.lastMatches.size(), 7U);
}

TEST_F(SeasonServiceTest, LastsWholeDaysWhenSummerTimeBeginsOrEnds)
{
    // Clocks go forward on 28 March 2027 and back on 31 October, both inside a season. Days of 24
    // hours would miss its end: 72 hours from 27 March 00:00 reach 30 March 01:00, from 29 October
    // 00:00 only 31 October 23:00. tzset makes the C library read the new zone.
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    tzset();
    for (const auto& [date, first, last] : {std::tuple("2027-03-27", "2027/3/27 00:00", "2027/3/29 23:59"),
                                            {"2027-03-29", "2027/3/27 00:00", "2027/3/29 23:59"},
                                            {"2027-10-29", "2027/10/29 00:00", "2027/10/31 23:59"}})
    {
        Date(date);
        EXPECT_EQ(TimeUtil::GetTimeStr(Bracket().startTime), first) << date;
        EXPECT_EQ(TimeUtil::GetTimeStr(Bracket().endTime), last) << date;
    }
    // The zone belongs to the whole process, so it must not stay set for tests that run
    // afterwards.
    unsetenv("TZ");
    tzset();
}

TEST_F(SeasonServiceTest, AMatchIsFoughtUntilItsTimeIsOver)
{
    Date("2026-12-13T10:00:00");
    // Two hours change nothing: the day stays in Prepare until the start is brought on, here by
    // BeginSoon.
    Pass(120 * Minute);
    EXPECT_EQ(Base().eventStatus, Prepare) << "it waits for somebody";
    localserver::BeginSoon(world);
    const std::pair<int64_t, GCompEventsStatus> steps[] = {
        {Minute, TeamEvents}, {10 * Minute, Rest}, {Minute, PersonalEvents}};
    for (const auto& [time, status] : steps)
    {
        Pass(time);
        EXPECT_EQ(Base().eventStatus, status);
        EXPECT_EQ(Base().endTime, localserver::MatchDayOf(world).endTime);
        EXPECT_EQ(localserver::OwnMatchOf(player)->curStatus, status);
    }
    Player& enemy = *localserver::EnemiesOf(player).front();
    const int32_t before = ScoreOf("1001");
    // Takes the first fight of the report. It can be used only while matches are fought, since a
    // report counted after the end has none and front() would have nothing to give.
    const auto fight = [&](groupCompetition::GCBattleResult result) {
        return *localserver::CountFights(player, {{&player, &enemy, result}}, false)->personalFightingRecords.front();
    };
    // A first win brings the player 10 points and the next in a row 15, together 25; his guild
    // gets 11 for both. A defeat ends the row but takes no points, and the longest row stays at 2.
    EXPECT_EQ(fight(groupCompetition::WIN).personalScore, 10);
    const auto second = fight(groupCompetition::WIN);
    EXPECT_EQ(second.personalScore, 15) << "after another win";
    EXPECT_EQ(second.continueWin, 2);
    EXPECT_EQ(ScoreOf("1001"), before + 11);
    EXPECT_EQ(fight(groupCompetition::LOSE).battleResult, GCompBattleResult::Lose);
    const auto deeds = player.records.Get<GCompMember>(DataSyn::GCompMember, player.id);
    EXPECT_EQ(deeds.score, 25);
    EXPECT_EQ(deeds.totalWinTimes, 2);
    EXPECT_EQ(deeds.continueWins, 0);
    EXPECT_EQ(deeds.maxContinueWins, 2);
    // Asked for once. The record is kept up to date from then on: after 30 more wins it says 32
    // without another request.
    Get(groupCompetition::GetFightInfoInScene);
    EXPECT_EQ(player.records.Get<GCompMixRankSyn>(DataSyn::GCompFightInfoInScene, player.id).kill, 2);

    for (int32_t i = 0; i < 30; ++i)
    {
        fight(groupCompetition::WIN);
    }
    Pass(10 * Minute);
    EXPECT_EQ(Base().eventStatus, Finish);
    EXPECT_EQ(Bracket().matches.front()->winner, "1001");
    EXPECT_EQ(player.records.Get<GCompMixRankSyn>(DataSyn::GCompFightInfoInScene, player.id).kill, 32);
    EXPECT_EQ(Pushed<groupCompetition::EventsResult>(MsgDef::MSG_GROUP_COMPETITION_EVENTS_FINISHED).wingroupid(),
              "1001");
    const auto news = Pushed<MainMsg::MainMsgResponse>(MsgDef::MSG_MainMsg);
    EXPECT_EQ(news.type(), MainMsg::GroupCompetitionMsg);
    EXPECT_EQ(news.info1(), "昆仑");
    EXPECT_TRUE(localserver::CountFights(player, {{&player, &enemy, groupCompetition::WIN}}, false)
                    ->personalFightingRecords.empty());
}

TEST_F(SeasonServiceTest, TestersSetStageAndStatus)
{
    Date("2026-12-12T10:00:00");
    Type("1", "2");
    EXPECT_EQ(Base().currentStageType, GCompStageType::Events);
    EXPECT_EQ(Base().eventStatus, TeamEvents);
    EXPECT_EQ(localserver::OwnMatchOf(player)->position, 1);
    // Stage 2 keeps the bracket of eight first matches but takes away the player's own match;
    // stage 3 ends the season as a whole, so isStart is false.
    Type("2", "0");
    EXPECT_EQ(Bracket().matches.size(), 8U) << "between two match days it can be looked at";
    EXPECT_FALSE(localserver::OwnMatchOf(player));
    Type("3", "0");
    EXPECT_FALSE(Base().isStart);
    EXPECT_FALSE(localserver::OwnMatchOf(player));
    // Beyond the last stage, below the first and no number at all: each is refused with an
    // exception instead of being set.
    for (const char* stage : {"4", "-1", "x"})
    {
        EXPECT_THROW(Type(stage, "0"), localserver::Refusal);
    }
}

TEST_F(SeasonServiceTest, WhoLeavesAMatchAndComesBackFollowsItOnce)
{
    Type("1", "2");
    int32_t waiting = 0;
    // Counts the work put off and does not run it. All three visits therefore happen before the
    // first report is due, and must share one timer instead of starting one each, or reports would
    // come several times over.
    world.after = [&waiting](std::chrono::milliseconds, const std::function<void()>&) { ++waiting; };
    CommonGetDataReqMsg watch;
    watch.set_reqtype(groupCompetition::LiveMsg);
    watch.mutable_livepara()->set_matchid(static_cast<uint32_t>(Bracket().matchId));
    for (int32_t i = 0; i < 3; ++i)
    {
        EXPECT_EQ(Get(watch).rsttype(), groupCompetition::SUCCESS);
        Get(groupCompetition::LeaveLivePage);
    }
    EXPECT_EQ(waiting, 1);
}

TEST_F(SeasonServiceTest, WhoLosesHisConnectionFollowsHisMatchAgainAfterwards)
{
    Type("1", "2");
    std::vector<std::function<void()>> later;
    world.after = [&later](std::chrono::milliseconds, const std::function<void()>& work) { later.push_back(work); };
    CommonGetDataReqMsg watch;
    watch.set_reqtype(groupCompetition::LiveMsg);
    watch.mutable_livepara()->set_matchid(static_cast<uint32_t>(Bracket().matchId));
    Get(watch);
    ASSERT_EQ(later.size(), 1U);
    // Without a session the work finds nobody to tell and must not put itself off again. It must
    // not count as still running either: after PlayAs the next look at the match starts it anew,
    // which is the second entry in later.
    player.session.reset();
    later[0]();
    EXPECT_EQ(later.size(), 1U) << "nobody is there to be told";
    PlayAs(player);
    Get(groupCompetition::GetMatchView);
    EXPECT_EQ(later.size(), 2U);
}

TEST_F(SeasonServiceTest, GuildsThatComeAndGoChangeNobodysEnemies)
{
    Player& founder = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1, 20);
    // Moves the founder to a new guild of his own, which empties the one he led before.
    const auto found = [&](const char* name)
    {
        localserver::Leave(founder);
        localserver::Join(founder, localserver::NewGuild(world, name, "1"), groupproto::LEADER);
    };
    player.Give(Coin, 1000);
    for (const char* const date : {"2026-12-22T10:00:00", "2026-12-27T10:00:00"}) // of sixteen guilds, and of eight
    {
        SCOPED_TRACE(date);
        found("方丈");
        Date(date);
        const auto before = GuildsIn(Bracket().matches);
        const auto match = Bracket().matches[2];
        // The bet is a witness: had its guild lost its place, the coins would be given back and
        // PaidBack would not stay empty.
        EXPECT_EQ(Bet(match->matchId, match->groupB->groupId, 100), "");
        found("瀛洲"); // the one before has lost its last member
        localserver::NewGuild(world, "员峤", "1");
        Type("1", "2");
        EXPECT_EQ(GuildsIn(Bracket().matches), before);
        EXPECT_EQ(PaidBack(), "");
        EXPECT_EQ(localserver::OwnMatchOf(founder) != nullptr, Bracket().matchNumType == GCompMatchNumType::Num16);
    }
}

TEST_F(SeasonServiceTest, TheLastSeasonKeepsItsGuilds)
{
    // On the day of the final the bracket is complete with 15 matches; the same pairs have to come
    // back as lastMatches.
    Date("2026-12-16T10:00:00");
    const auto before = GuildsIn(Bracket().matches);
    Player& founder = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1, 20);
    localserver::Join(founder, localserver::NewGuild(world, "方丈", "1"), groupproto::LEADER);
    for (const char* const date : {"2026-12-17T10:00:00", "2026-12-18T10:00:00"}) // an audition, and a day of matches
    {
        Date(date);
        const auto last = player.records.Get<GCompAuditionSyn>(DataSyn::GCompAudition, player.id);
        EXPECT_EQ(GuildsIn(last.lastMatches), before) << date;
    }
}

TEST_F(SeasonServiceTest, ABetIsPaidWhenItsMatchIsDecided)
{
    Date("2026-12-13T10:00:00");
    player.Give(Coin, 1000 - player.Amount(Coin));
    Ask<groupCompetition::RspAllGuessInfo>(MsgDef::MSG_GROUP_COMPETITION_QUIZ_SYN, groupCompetition::ReqAllGuessInfo());
    EXPECT_EQ(player.records.Ids(DataSyn::GCompCanGuessItem).size(), 8U);
    // A copy, because Bracket() gives a new object with each call, and guild refers into it. Index
    // 2 is not the player's own match, which is the first.
    const GCompMatchData match = *Bracket().matches[2];
    const std::string& guild = match.groupA->groupId;
    // Refused in turn: a guild that is not in this match, an amount that is not offered, more than
    // the player has, and a second bet on the same match. Only the accepted one costs coins, 1000
    // - 100 = 900.
    EXPECT_EQ(Bet(match.matchId, "1001", 100), "这场比赛不能竞猜");
    EXPECT_EQ(Bet(match.matchId, guild, 7), "请选择竞猜金额");
    EXPECT_EQ(Bet(match.matchId, guild, 10000), "铜钱不足");
    EXPECT_EQ(Bet(match.matchId, guild, 100), "");
    EXPECT_EQ(Bet(match.matchId, guild, 100), "每场比赛只能竞猜一次");
    EXPECT_EQ(player.Amount(Coin), 900);
    Bet(match.matchId + 1, Bracket().matches[3]->groupB->groupId, 100);

    const size_t mails = player.states.Get<localserver::Mailbox>().mails.size();
    Type("1", "5");
    EXPECT_TRUE(player.records.Ids(DataSyn::GCompCanGuessItem).empty()) << "no more bets";
    // Who wins is not fixed, so the number of reward mails is taken from the bets themselves: with
    // two bets 0, 1 or 2.
    size_t won = 0;
    for (const std::string& id : player.records.Ids(DataSyn::GCompSelfGuess))
    {
        const auto bet = player.records.Get<GCompGuessTotalInfoSyn>(DataSyn::GCompSelfGuess, id);
        const auto info = player.records.Get<GCompGuessBaseInfoSyn>(DataSyn::GCompSelfGuessDetail, id);
        EXPECT_NE(info.winGroupId, "");
        EXPECT_EQ(bet.isGetReward, info.winGroupId == bet.groupId);
        won += bet.isGetReward ? 1 : 0;
    }
    EXPECT_EQ(player.states.Get<localserver::Mailbox>().mails.size(), mails + won);
    world.Settle();
    EXPECT_EQ(player.states.Get<localserver::Mailbox>().mails.size(), mails + won) << "once";
}

TEST_F(SeasonServiceTest, ABetComesBackWhenItsMatchIsLongForgotten)
{
    Date("2026-12-13T10:00:00");
    player.Give(Coin, 1000);
    const GCompMatchData match = *Bracket().matches[2];
    EXPECT_EQ(Bet(match.matchId, match.groupA->groupId, 100), "");
    // Removes earlier mails, so what PaidBack finds must have come with the jump of two months.
    player.states.Get<localserver::Mailbox>().mails.clear();
    Date("2027-02-13T10:00:00");
    EXPECT_TRUE(player.records.Ids(DataSyn::GCompSelfGuess).empty());
    EXPECT_EQ(PaidBack(), "1~100");
}

TEST_F(SeasonServiceTest, ABetComesBackWhenItsGuildIsOutOfTheBracket)
{
    Date("2026-12-14T10:00:00");
    player.Give(Coin, 1000);
    const std::string own = "1001";
    const auto matches = Bracket().matches;
    // The first eight places are the round before, already decided, so the bet needs a match
    // behind them. Its guild must be the player's own, since he can make it leave the bracket by
    // going himself.
    const auto match = std::ranges::find_if(matches, [&own](const auto& each)
                                            { return each->position > 8 && each->groupA->groupId == own; });
    ASSERT_NE(match, matches.end());
    EXPECT_EQ(Bet((*match)->matchId, own, 100), "");
    world.Settle();
    EXPECT_EQ(PaidBack(), "");
    localserver::Leave(player);
    localserver::Join(player, *localserver::FindGuild(world, "1002"), groupproto::MEMBER);
    world.Settle();
    EXPECT_EQ(PaidBack(), "1~100");
    world.Settle();
    EXPECT_EQ(PaidBack(), "1~100") << "once";
}

TEST_F(SeasonServiceTest, ABetComesBackWhenNobodyCameToItsMatch)
{
    Date("2026-12-13T10:00:00");
    player.Give(Coin, 1000);
    // Here matchId is the match of the player's own guild. Nobody enters it all day; his guild
    // goes on all the same, but without a fight the bet is neither won nor lost.
    EXPECT_EQ(Bet(Bracket().matchId, "1001", 100), "");
    Date("2026-12-14T10:00:00");
    EXPECT_EQ(PaidBack(), "1~100");
    EXPECT_TRUE(player.records.Ids(DataSyn::GCompSelfGuess).empty());
}

TEST_F(SeasonServiceTest, RanksGuildsAndFighters)
{
    Date("2026-12-14T10:00:00");
    const auto selection = Get(groupCompetition::GetSelectionData).selectiondata();
    EXPECT_EQ(selection.rankings_size(), 16);
    EXPECT_EQ(selection.owngroupdata().name(), "昆仑");
    const auto guilds = Get(groupCompetition::GetGroupScoreRank).groupscorerankrspdata();
    EXPECT_EQ(guilds.totalscorerankitemcount(), 16U);
    ASSERT_EQ(guilds.historychampion_size(), 1);
    EXPECT_EQ(guilds.historychampion(0).score(), 300U) << "in a season of eight";

    CommonGetDataReqMsg request;
    request.set_reqtype(groupCompetition::GetWinRank);
    request.mutable_getrankpara()->set_eventstype(1);
    const CommonGetDataRspMsg fighters = Get(request);
    ASSERT_GT(fighters.rankdata_size(), 10);
    EXPECT_GE(fighters.rankdata(0).value(), fighters.rankdata(1).value());
    EXPECT_EQ(fighters.rankdata(1).rank(), 2);
    EXPECT_EQ(fighters.selfrankdata().userid(), player.id);
    // He has not fought yet; rank 0 is what the window of players writes as 未上榜.
    EXPECT_EQ(fighters.selfrankdata().rank(), 0);
}

TEST_F(SeasonServiceTest, TheFirstEightOfTheAuditionFightInASeasonOfEight)
{
    Date("2026-12-17T10:00:00");
    std::set<std::string> first;
    const auto selection = Get(groupCompetition::GetSelectionData).selectiondata();
    for (const auto& guild : selection.rankings())
    {
        if (guild.ranking() <= 8)
        {
            first.insert(guild.name());
        }
    }
    Date("2026-12-18T10:00:00");
    // Compared as sets of names: it matters who takes part, not who meets whom.
    std::set<std::string> fighting;
    for (const auto& match : Bracket().matches)
    {
        fighting.insert({match->groupA->groupName, match->groupB->groupName});
    }
    EXPECT_EQ(fighting, first);
}

TEST_F(SeasonServiceTest, ADefeatedGuildIsOutUntilTheNextSeason)
{
    Date("2026-12-13T10:00:00");
    const std::string enemy = Bracket().matches.front()->groupB->groupId;
    // Fifty defeats in the personal events leave the rival's guild in front; ten minutes later the
    // match is over.
    Type("1", "4");
    Player& rival = *localserver::EnemiesOf(player).front();
    for (int32_t i = 0; i < 50; ++i)
    {
        localserver::CountFights(player, {{&player, &rival, groupCompetition::LOSE}}, false);
    }
    Pass(10 * Minute);
    EXPECT_EQ(Bracket().matches.front()->winner, enemy);
    EXPECT_THAT(Mails(player, "帮派争霸奖励", &localserver::Mail::content), testing::HasSubstr("十六强"));

    Date("2026-12-14T10:00:00");
    // 0 stands for no match of his own. Index 8 is the first match of the second round, where the
    // winner of the first match takes side A.
    EXPECT_EQ(Bracket().matchId, 0);
    EXPECT_EQ(Bracket().matches[8]->groupA->groupId, enemy) << "it goes on";
    groupCompetition::CommonReqMsg enter;
    enter.set_reqtype(groupCompetition::EnterPrepareArea);
    EXPECT_EQ(Ask<groupCompetition::CommonRspMsg>(MsgDef::MSG_GROUP_COMPETITION, enter).tipmsg(),
              "你的帮派现在没有比赛");

    // He can bet and watch.
    player.Give(Coin, 1000);
    // Looking and betting are enough for the day to begin: he has no match to enter, yet five
    // minutes later Prepare is over.
    Get(groupCompetition::GetMatchView);
    EXPECT_EQ(Bet(Bracket().matches[8]->matchId, enemy, 100), "");
    Pass(5 * Minute);
    EXPECT_EQ(Base().eventStatus, TeamEvents);

    Date("2026-12-17T10:00:00");
    const auto last = player.records.Get<GCompAuditionSyn>(DataSyn::GCompAudition, player.id).lastMatches;
    EXPECT_EQ(last.front()->winner, enemy);
    EXPECT_TRUE(std::ranges::none_of(last, [](const auto& match) { return match->winner == "1001"; }));
    Date("2026-12-22T10:00:00");
    EXPECT_TRUE(localserver::OwnMatchOf(player));
}

TEST_F(SeasonServiceTest, AlwaysToBetOnTheWeakerGuildBringsNothing)
{
    Date("2026-12-13T10:00:00");
    constexpr int32_t Stake = 100;
    int32_t staked = 0;
    for (int32_t day = 0; day < 180; ++day)
    {
        // Enough for the largest day, the 8 matches in the first round of sixteen guilds, so no
        // bet fails for lack of coins.
        player.Give(Coin, 8 * Stake);
        Ask<groupCompetition::RspAllGuessInfo>(MsgDef::MSG_GROUP_COMPETITION_QUIZ_SYN,
                                               groupCompetition::ReqAllGuessInfo());
        for (const std::string& id : player.records.Ids(DataSyn::GCompCanGuessItem))
        {
            const auto match = player.records.Get<GCompGuessBaseInfoSyn>(DataSyn::GCompCanGuessItem, id);
            if (match.groupA.groupId != "1001") // that one he can decide himself
            {
                // The higher rate marks the weaker guild. A guild that wins one match in four is a
                // fair bet if it pays four times the stake: 100 spent four times, 400 won once.
                const auto& weaker = match.BetRateA() > match.BetRateB() ? match.groupA : match.groupB;
                EXPECT_EQ(Bet(match.matchId, weaker.groupId, Stake), "");
                staked += Stake;
            }
        }
        // Also after the last day, so that its bets are decided before the mails are counted.
        Pass(TimeUtil::ONE_DAY_MILLIS);
    }
    int32_t won = 0;
    // Sums up the reward mails only; bets given back come under another title.
    for (const TagItemInfo& coins : ParseRewards(Mails(player, "帮派争霸竞猜奖励"), ' ', '~'))
    {
        won += coins.itemNum;
    }
    EXPECT_NEAR(static_cast<double>(won) / staked, 1, 0.15);
}
