/*
 * Runs the fights of a guild competition match, pair by pair, from the first player who starts
 * until the match is counted. Players report their own life and result, while timers and chance
 * decide for residents. All of them end in EndPair, which fixes each result once and has the match
 * counted when the last pair is done. The fights are kept by match number and shared by pointer
 * with the timers. A finished match stays for a while, so that those who reconnect can hear again
 * how its fights ended.
 */
#include "campaign/CopyCfg.h"
#include "guild/competition/GCompRecords.h"
#include "localserver/Armies.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/CompetitionTeams.h"
#include "localserver/services/MatchDay.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <set>

using groupCompetition::GCBattleCommonReqMsg;
using groupCompetition::GCBattleCommonRspMsg;
using groupCompetition::GCBattleResult;

namespace localserver
{

namespace
{

constexpr int64_t Longest = 5 * TimeUtil::ONE_MINUTE_MILLIS; // of a fight; whoever hasn't reported it by then has lost
constexpr int64_t LongestAbsence = 30 * TimeUtil::ONE_SECOND_MILLIS; // so has whoever was away for so long

/// Those who were found together fight at the same time, and see how the others of their team are doing.
struct PairFights
{
    // A player's place in ours is also the index of his opponent in theirs, of his result and of
    // the time when he was last seen.
    CompetitionPairs pairs;
    std::vector<GCBattleResult> results; // of ours; NONE while they fight
    int64_t until = 0;
    std::vector<int64_t> seenAt;            // when ours were last there
    std::vector<GCBattleCommonRspMsg> told; // how they have ended
    std::set<const Player*> returned;       // they had lost their connection, and may have missed that
};
using PairFightsPtr = std::shared_ptr<PairFights>;

/// By their match. They end with the server.
using FightsUnderWay = std::map<int32_t, PairFightsPtr>;

size_t PlaceOf(const std::vector<Player*>& people, const Player& player)
{
    // For somebody who isn't in the list this is its size, so the result is an index only for
    // members.
    return static_cast<size_t>(std::ranges::find(people, &player) - people.begin());
}

GCBattleCommonRspMsg MessageOf(groupCompetition::GCBattleReqType type)
{
    GCBattleCommonRspMsg message;
    message.set_reqtype(type);
    message.set_issuccess(true);
    return message;
}

/// To the players of the team, but not to the one whom it is about, nor to those who have gone on to another match:
/// their clients would take it for news of that one.
void PushToTeam(const PairFights& fights, const GCBattleCommonRspMsg& message, const Player* except = nullptr)
{
    for (Player* const member : fights.pairs.ours)
    {
        if (member != except && PairsOf(*member).match == fights.pairs.match)
        {
            member->Push(MsgDef::MSG_GROUP_COMPETITION_BATTLE, message);
        }
    }
}

void TellEnd(PairFights& fights, const GCBattleCommonRspMsg& message)
{
    // Kept as well as pushed, so that TellScores can repeat it to whoever was disconnected.
    // Changes of life go straight to PushToTeam and aren't repeated.
    fights.told.push_back(message);
    PushToTeam(fights, message);
}

bool IsOver(const PairFights& fights)
{
    return std::ranges::count(fights.results, groupCompetition::NONE) == 0;
}

void PushLife(const PairFights& fights, size_t pair, float ours, float theirs)
{
    GCBattleCommonRspMsg message = MessageOf(groupCompetition::PUSH_HP_INFO);
    message.mutable_pushhpinforsp()->set_index(static_cast<int32_t>(pair));
    message.mutable_pushhpinforsp()->set_minehppercent(ours);
    message.mutable_pushhpinforsp()->set_enemyhppercent(theirs);
    PushToTeam(fights, message, fights.pairs.ours[pair]);
}

// --- how they end

/// The side that has won more of them.
GCBattleResult ResultOf(const std::vector<GCBattleResult>& results)
{
    // Draws count for neither side: two wins, a loss and a draw make WIN, while a win, a loss and
    // a draw make DRAW.
    const auto won = std::ranges::count(results, groupCompetition::WIN);
    const auto lost = std::ranges::count(results, groupCompetition::LOSE);
    if (won == lost)
    {
        return groupCompetition::DRAW;
    }
    return won > lost ? groupCompetition::WIN : groupCompetition::LOSE;
}

// Runs once for a match, because EndPair calls it only for the result that completes the set and
// ignores those that come later.
void CountAll(PairFights& fights)
{
    for (Player* const member : fights.pairs.ours)
    {
        // Start refuses the match whose number is stored here. If he has already fought match 12
        // when match 11 is counted, the larger number stays and 12 can't be started again.
        int32_t& last = member->states.Get<CompetitionFought>().match;
        last = std::max(last, fights.pairs.match); // he may have been through another one meanwhile
    }
    std::vector<CompetitionDuel> duels;
    for (size_t i = 0; i < fights.results.size(); ++i)
    {
        duels.push_back({fights.pairs.ours[i], fights.pairs.theirs[i], fights.results[i]});
    }
    // The fights are counted in the name of the first player among ours, so at least one of them
    // has to be no resident.
    Player& player = **std::ranges::find_if_not(fights.pairs.ours, [](const auto* each) { return IsResident(*each); });
    const auto report = CountFights(player, duels, !fights.pairs.isPersonal);
    // Personal fights have been counted by now, but there is no team score to push for them.
    if (fights.pairs.isPersonal)
    {
        return;
    }
    GCBattleCommonRspMsg message = MessageOf(groupCompetition::PUSH_MEMBER_SCORE);
    groupCompetition::GCPushMemberScoreRspMsg& scores = *message.mutable_pushmemeberscorersp();
    scores.set_result(ResultOf(fights.results));
    for (size_t i = 0; i < report->personalFightingRecords.size(); ++i)
    {
        const bool isWon = fights.results[i] == groupCompetition::WIN; // else the line has the enemy's gain
        const GCompPersonalFightingRecord& line = *report->personalFightingRecords[i];
        groupCompetition::GCMemberScore& score = *scores.add_memberscore();
        score.set_index(static_cast<int32_t>(i));
        score.set_personalscore(isWon ? line.personalScore : 0);
        score.set_groupscore(isWon ? line.groupScore : 0);
    }
    TellEnd(fights, message);
}

void EndPair(const PairFightsPtr& fights, size_t pair, GCBattleResult result)
{
    // The first result stands. Clients, timers, chance and the deadline can all reach the same
    // pair, and without this check a late one would change a result that the team has already
    // heard and count the match again.
    if (fights->results[pair] != groupCompetition::NONE)
    {
        return;
    }
    fights->results[pair] = result;
    GCBattleCommonRspMsg message = MessageOf(groupCompetition::PUSH_BATTLE_RESULT);
    message.mutable_pushbattleresultrsp()->set_index(static_cast<int32_t>(pair));
    message.mutable_pushbattleresultrsp()->set_result(result);
    TellEnd(*fights, message);
    // The pair's own result is set and pushed by now, so the scores that CountAll sends come after
    // it.
    if (IsOver(*fights))
    {
        CountAll(*fights);
    }
}

/// Clients tell a team each second how their fights stand. One that has been put aside doesn't, though it keeps its
/// connection.
void NoteSeen(PairFights& fights, const Player& player)
{
    fights.seenAt[PlaceOf(fights.pairs.ours, player)] = player.world.clock.Now();
}

/// Our share of the power of both, by which residents win.
float ShareOfPower(const PairFights& fights, size_t pair)
{
    const auto ours = static_cast<float>(ProfileOf(*fights.pairs.ours[pair]).fighting);
    const auto theirs = static_cast<float>(ProfileOf(*fights.pairs.theirs[pair]).fighting);
    // A power of 3000 against 1000 gives 0.75. When neither side has any, 0.5 makes the fight even
    // and avoids dividing by zero.
    return ours + theirs > 0 ? ours / (ours + theirs) : 0.5f;
}

GCBattleResult ByChance(World& world, float share)
{
    // With a share of 0.75, about three draws in four are wins. A fight decided this way never
    // ends in DRAW.
    return world.random.Range(0.0f, 1.0f) < share ? groupCompetition::WIN : groupCompetition::LOSE;
}

/// Residents don't keep players waiting who have fought.
void FinishOwn(const PairFightsPtr& fights, const Player& player, GCBattleResult result)
{
    const auto& ours = fights->pairs.ours;
    EndPair(fights, PlaceOf(ours, player), result);
    const auto hasFought = [&](const Player* member)
    { return IsResident(*member) || fights->results[PlaceOf(ours, *member)] != groupCompetition::NONE; };
    // With two players and a resident in the team, the first player's result leaves the others
    // alone. The second one's has the resident's fight decided at once by chance, even if his
    // blows are still being exchanged.
    if (std::ranges::all_of(ours, hasFought))
    {
        for (size_t i = 0; i < fights->results.size(); ++i)
        {
            // Pairs that have a result pass through EndPair unchanged, so only residents who are
            // still fighting are affected.
            EndPair(fights, i, ByChance(player.world, ShareOfPower(*fights, i)));
        }
    }
}

// --- what residents do

/// One blow after another, until somebody has nothing left.
void LetFight(const PairFightsPtr& fights, size_t pair, float ours, float theirs)
{
    constexpr std::chrono::seconds Pause{2};
    World& world = fights->pairs.ours[pair]->world;
    // The pointer is captured by value and keeps the fights alive until the timer fires, even if
    // Start has removed them from the map by then. Each call only schedules the next blow, so the
    // calls don't nest.
    world.after(Pause,
                [=, &world]
                {
                    constexpr float Weak = 0.05f;
                    constexpr float Strong = 0.3f;
                    // The pair may have been decided by chance or by the deadline since the last
                    // blow. The chain of timers then ends here.
                    if (fights->results[pair] != groupCompetition::NONE)
                    {
                        return;
                    }
                    // Doubled, an even share is 1. A share of 0.75 becomes 1.5, so ours lose 0.5
                    // times their draw and theirs 1.5 times: 0.025 to 0.15 against 0.075 to 0.45.
                    // The weaker side loses at least 0.05 with each blow, so a fight is over after
                    // about 20 blows, or 40 seconds, at the latest.
                    const float share = 2 * ShareOfPower(*fights, pair);
                    float oursLeft = ours - (2 - share) * world.random.Range(Weak, Strong);
                    float theirsLeft = theirs - share * world.random.Range(Weak, Strong);
                    // Only one of them falls.
                    (oursLeft > theirsLeft ? oursLeft : theirsLeft) = std::max({oursLeft, theirsLeft, Weak});
                    // If the blows leave -0.1 and -0.02, the step above has lifted the second to
                    // 0.05 and the first becomes 0 here. So one side is still standing when the
                    // fight ends.
                    oursLeft = std::max(0.0f, oursLeft);
                    theirsLeft = std::max(0.0f, theirsLeft);
                    PushLife(*fights, pair, oursLeft, theirsLeft);
                    if (oursLeft > 0 && theirsLeft > 0)
                    {
                        return LetFight(fights, pair, oursLeft, theirsLeft);
                    }
                    EndPair(fights, pair, oursLeft > 0 ? groupCompetition::WIN : groupCompetition::LOSE);
                });
}

// --- the messages

/// All of these are false when they can't be done.
class CompetitionBattles
{
public:
    bool Answer(Player& player, const GCBattleCommonReqMsg& request, GCBattleCommonRspMsg& reply);
    /// He hasn't ended it.
    void BreakOff(Player& player);
    /// What he may have missed he hears again when he next asks for the scores.
    void Return(Player& player);
    void EndOverdue(int64_t now);

private:
    bool Start(Player& player, GCBattleCommonRspMsg& reply);
    bool TellOthers(Player& player, const groupCompetition::GCUploadHpInfoReqMsg& life) const;
    bool End(Player& player, int32_t result);
    bool TellScores(Player& player, GCBattleCommonRspMsg& reply) const;
    PairFightsPtr FindLastFights(Player& player) const;
    PairFightsPtr FindFights(Player& player) const;

    FightsUnderWay m_underWay;
};

bool CompetitionBattles::Answer(Player& player, const GCBattleCommonReqMsg& request, GCBattleCommonRspMsg& reply)
{
    switch (request.reqtype())
    {
    case groupCompetition::BATTLE_START:
        return Start(player, reply);
    case groupCompetition::UPLOAD_HP_INFO:
        return TellOthers(player, request.uploadhpinforeq());
    case groupCompetition::BATTLE_END:
        return End(player, request.battleendreq().result());
    case groupCompetition::MATCH_GROUP_SOCRE:
        return TellScores(player, reply);
    default:
        return false;
    }
}

/// None when they are long over.
PairFightsPtr CompetitionBattles::FindLastFights(Player& player) const
{
    const auto found = m_underWay.find(PairsOf(player).match);
    return found == m_underWay.end() ? nullptr : found->second;
}

/// None when he doesn't fight.
PairFightsPtr CompetitionBattles::FindFights(Player& player) const
{
    const PairFightsPtr fights = FindLastFights(player);
    // Once his result is known he no longer counts as fighting, so whatever he still reports about
    // this match is refused.
    const bool isFighting = fights && fights->results[PlaceOf(fights->pairs.ours, player)] == groupCompetition::NONE;
    return isFighting ? fights : nullptr;
}

PairFightsPtr Begin(const CompetitionPairs& pairs, int64_t now)
{
    // Three of ours against two of theirs make two pairs.
    const size_t count = std::min(pairs.ours.size(), pairs.theirs.size());
    auto fights = std::make_shared<PairFights>(PairFights{.pairs = pairs,
                                                          .results = std::vector(count, groupCompetition::NONE),
                                                          .until = now + Longest,
                                                          .seenAt = std::vector(count, now)});
    for (size_t i = 0; i < count; ++i)
    {
        // Residents start at once, with full life on both sides. Players get no timer, because
        // their clients report for them.
        if (IsResident(*pairs.ours[i]))
        {
            LetFight(fights, i, 1, 1);
        }
    }
    return fights;
}

bool CompetitionBattles::Start(Player& player, GCBattleCommonRspMsg& reply)
{
    const CompetitionPairs pairs = PairsOf(player);
    const auto match = OwnMatchOf(player);
    const MatchDay& day = MatchDayOf(player.world);
    const auto round = pairs.isPersonal ? GCompEventsStatus::PersonalEvents : GCompEventsStatus::TeamEvents;
    const size_t pair = PlaceOf(pairs.ours, player);
    const int64_t now = player.world.clock.Now();
    // Refuses whoever has no match, comes outside the round of its kind, has no opponent at his
    // place, or has had this match counted already. The last condition keeps a match from
    // beginning anew after it has been removed from the map.
    if (!match || day.status != round || pair >= pairs.theirs.size() ||
        pairs.match == player.states.Get<CompetitionFought>().match)
    {
        return false;
    }
    // Finished fights stay until their five minutes are up, so that Return and TellScores still
    // find them. Unfinished ones are kept however old they are, for EndOverdue to end.
    std::erase_if(m_underWay, [now](const auto& each) { return IsOver(*each.second) && now > each.second->until; });
    PairFightsPtr& fights = m_underWay[pairs.match];
    // The first of the team to start begins the fights for all, and the others join them. Starting
    // again is answered as long as his own fight has no result, and does not begin a new one.
    if (!fights)
    {
        fights = Begin(pairs, now);
        BeginTeamMatch(player);
    }
    if (fights->results[pair] != groupCompetition::NONE)
    {
        return false;
    }
    NoteSeen(*fights, player);
    Player& enemy = *pairs.theirs[pair];
    groupCompetition::GCBattleStartRspMsg& sides = *reply.mutable_battlestartrsp();
    sides.set_minearmyinfo(TextOf(ArmyOf(player, CompetitionLineupOf(player))));
    sides.set_enemyarmyinfo(TextOf(ArmyOf(enemy, CompetitionLineupOf(enemy))));
    groupCompetition::GCMatchGroupInfo& groups = *sides.mutable_matchgroupinfo();
    groups.set_mygroupname(match->groupA->groupName);
    groups.set_enemygroupname(match->groupB->groupName);
    groups.set_mygroupicon(match->groupA->groupIcon);
    groups.set_enemygroupicon(match->groupB->groupIcon);
    const CompetitionMatch course = CourseOf(player, *match);
    groups.set_mygroupscore(course.scoreA);
    groups.set_enemygroupscore(course.scoreB);
    return true;
}

bool CompetitionBattles::TellOthers(Player& player, const groupCompetition::GCUploadHpInfoReqMsg& life) const
{
    const PairFightsPtr fights = FindFights(player);
    // A report of life also shows that he is there, which gives him another 30 seconds. Once his
    // fight has a result this returns false and the team hears nothing.
    if (fights)
    {
        NoteSeen(*fights, player);
        PushLife(*fights, PlaceOf(fights->pairs.ours, player), life.minehppercent(), life.enemyhppercent());
    }
    return fights != nullptr;
}

bool CompetitionBattles::End(Player& player, int32_t result)
{
    const PairFightsPtr fights = FindFights(player);
    // A result outside WIN to DRAW is refused, and so is a second report, since FindFights no
    // longer finds an open fight after the first.
    if (!fights || result < groupCompetition::WIN || result > groupCompetition::DRAW)
    {
        return false;
    }
    FinishOwn(fights, player, static_cast<GCBattleResult>(result));
    // The deed has 1 for a win and 0 for a loss or a draw. Fights that end by BreakOff or by
    // absence don't report it.
    player.Did({Deed::Fight, CopyType::COPY_TYPE_GROUP_COMPETITION, result == groupCompetition::WIN ? 1 : 0});
    return true;
}

bool CompetitionBattles::TellScores(Player& player, GCBattleCommonRspMsg& reply) const
{
    const PairFightsPtr fights = FindLastFights(player);
    // Erasing tells whether he had returned and clears the mark in the same step, so the earlier
    // results are pushed to him once for each return and not with every request for scores.
    if (fights && fights->returned.erase(&player) > 0)
    {
        for (const GCBattleCommonRspMsg& message : fights->told)
        {
            player.Push(MsgDef::MSG_GROUP_COMPETITION_BATTLE, message);
        }
    }
    const auto match = OwnMatchOf(player);
    if (match)
    {
        const CompetitionMatch course = CourseOf(player, *match);
        reply.mutable_matchgroupscorersp()->set_mygroupscore(course.scoreA);
        reply.mutable_matchgroupscorersp()->set_enemygroupscore(course.scoreB);
    }
    return match != nullptr;
}

void CompetitionBattles::BreakOff(Player& player)
{
    // Without an open fight nothing happens. Otherwise it is a loss, and if he was the last player
    // still fighting, FinishOwn settles the residents' fights as well.
    if (const PairFightsPtr fights = FindFights(player))
    {
        FinishOwn(fights, player, groupCompetition::LOSE);
    }
}

void CompetitionBattles::Return(Player& player)
{
    if (const PairFightsPtr fights = FindLastFights(player))
    {
        fights->returned.insert(&player);
    }
}

void CompetitionBattles::EndOverdue(int64_t now)
{
    for (const auto& [match, fights] : m_underWay)
    {
        // IsOver is asked again before each pair, because FinishOwn can settle the whole match
        // over one absent player and the remaining pairs then need nothing.
        for (size_t i = 0; i < fights->results.size() && !IsOver(*fights); ++i)
        {
            Player& member = *fights->pairs.ours[i];
            // Residents send no reports, so they are marked as seen here, and in personal fights
            // being online is enough. In team fights a player has to keep reporting life himself.
            // This must come before the check of absence below.
            if (IsResident(member) || (fights->pairs.isPersonal && IsOnline(member)))
            {
                NoteSeen(*fights, member);
            }
            // After the deadline every pair still open is lost, those of residents too, and chance
            // has no part in it.
            if (now > fights->until)
            {
                EndPair(fights, i, groupCompetition::LOSE);
            }
            else if (now > fights->seenAt[i] + LongestAbsence && fights->results[i] == groupCompetition::NONE)
            {
                member.PushTip("离开战斗太久，本场判负"); // he may come back and win what no longer counts
                // If he was last seen at 100000, he still fights at 130000 and has lost at 130001.
                // Going through FinishOwn keeps residents from holding up a team whose last player
                // is the absent one.
                FinishOwn(fights, member, groupCompetition::LOSE);
            }
        }
    }
}

} // namespace

void AddCompetitionBattles(Services& services)
{
    // The handlers below share this one object, and their copies of the pointer keep it alive.
    const auto battles = std::make_shared<CompetitionBattles>();
    services.Add(MsgDef::MSG_GROUP_COMPETITION_BATTLE,
                 [battles](Player& player, const GCBattleCommonReqMsg& request, GCBattleCommonRspMsg& reply)
                 {
                     reply.set_reqtype(request.reqtype());
                     reply.set_issuccess(battles->Answer(player, request, reply));
                 });
    services.onEntry.push_back([battles](Player& player) { battles->Return(player); });
    // The player only supplies the clock: each call goes through the fights of all matches, not
    // just his own.
    services.onSettle.push_back([battles](Player& player) { battles->EndOverdue(player.world.clock.Now()); });
    services.onDeed.push_back(
        [battles](Player& player, const Deed& deed)
        {
            if (deed.kind == Deed::EnterGame) // his client has forgotten the fight
            {
                battles->BreakOff(player);
            }
        });
}

} // namespace localserver
