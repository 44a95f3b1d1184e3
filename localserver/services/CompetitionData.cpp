/*
 * Answers what the competition pages ask for: live matches, scores and the rankings of guilds and
 * fighters. AnswerData sends each request to its handler, which works out the answer from the
 * bracket and from the course of a match as CourseOf gives it. Two things go on after the answer:
 * a watched match is told again every two seconds by a timer that renews itself, and the fighters
 * of the player's own match are refreshed whenever he is settled. CompetitionWatch remembers both
 * for each player, and entering the game clears it.
 */
#include "guild/matchday/GCompMixRank.h"
#include "localserver/Days.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/CompetitionTeams.h"
#include "localserver/services/MatchDay.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "util/JsonRecord.h"

#include <algorithm>

using groupCompetition::CommonGetDataReqMsg;
using groupCompetition::CommonGetDataRspMsg;

namespace localserver
{

namespace
{

/// What a player looks at, and hears more of.
struct CompetitionWatch
{
    int32_t matchId = 0; // 0 for none
    // Time of the newest report that his client has. Watch takes it from the request, and
    // PushReports moves it on.
    int64_t toldUntil = 0;
    // Set by his first request for the list. From then on each settling calls TellOwnMatch.
    bool hasRanking = false; // of his own match
    bool isFollowed = false; // more of the match comes by itself; not saved
};
// The field isFollowed stands for a waiting timer, and no timer outlives the program. Loaded as
// true, it would keep TellLiveLater from ever starting a new one.
RECORD_FIELDS(CompetitionWatch, matchId, toldUntil, hasRanking)

// --- live reports

/// They are worth something at this moment alone, so they aren't among the player's own records.
void PushReports(Player& player, const CompetitionMatch& course, CompetitionWatch& watch)
{
    DataSyn::MsgDataSynList list;
    DataSyn::MsgDataSyn& record = *list.add_msgdatasyn();
    record.set_syntype(DataSyn::GCompFightingRecord);
    record.set_synoptype(DataSyn::UPDATE_LIST);
    record.set_version(1);
    for (const auto& report : course.reports)
    {
        // A report with exactly the time of the mark counts as told.
        if (report->time > watch.toldUntil)
        {
            DataSyn::SynData& data = *record.add_syndata();
            data.set_id(report->id);
            data.set_jsondata(Json::Write(JsonRecord::WriteValues(RecordTypeOf<GCompFightingRecord>(), report.get())));
        }
    }
    if (record.syndata_size() > 0)
    {
        // The last report gives the new mark for all, which relies on reports being in order of
        // time. With reports at 10, 20 and 30 and a mark of 20, only the last is sent and the mark
        // becomes 30. The list can't be empty here, because at least one report was added.
        watch.toldUntil = course.reports.back()->time;
        player.Push(MsgDef::MSG_DATA_SYN, list);
    }
}

std::shared_ptr<GCompPersonalRecord> BestOf(const CompetitionMatch& course)
{
    // Among equal scores the first fighter in the order of the container wins. If nobody has
    // fought yet, the result is the end, and the match has no best player.
    const auto best =
        std::ranges::max_element(course.fighters, {}, [](const auto& fighter) { return fighter.second->deeds.score; });
    if (best == course.fighters.end())
    {
        return nullptr;
    }
    const CompetitionFighter& fighter = *best->second;
    return std::make_shared<GCompPersonalRecord>(GCompPersonalRecord{.name = fighter.name,
                                                                     .headIcon = fighter.headImage,
                                                                     .score = fighter.deeds.score,
                                                                     .continueWin = fighter.deeds.maxContinueWins,
                                                                     .groupScore = fighter.deeds.groupScore});
}

GCompBattleResult StateOf(const GCompMatchData& match, bool isSideA)
{
    using enum GCompEventsStatus;
    if (match.curStatus == None || match.curStatus == Prepare)
    {
        return GCompBattleResult::NotStart;
    }
    // The winner is compared only once there is one. If A has won, side A asks with true and gets
    // Win, while side B asks with false and gets Lose.
    return match.winner.empty()           ? GCompBattleResult::Fighting
           : match.WinnerIsA() == isSideA ? GCompBattleResult::Win
                                          : GCompBattleResult::Lose;
}

void TellLive(Player& player, const GCompMatchData& match)
{
    const CompetitionMatch course = CourseOf(player, match);
    const auto side = [&](const GCompGroupInfo& guild, int32_t score, bool isSideA)
    {
        return std::make_shared<GCompGroupScore>(GCompGroupScore{.groupId = guild.groupId,
                                                                 .score = score,
                                                                 .groupIcon = guild.groupIcon,
                                                                 .groupName = guild.groupName,
                                                                 .battleResult = StateOf(match, isSideA)});
    };
    // The record has the player's own id and not that of the match, so he has a single one, and
    // watching another match replaces it.
    player.records.SetIfNew(DataSyn::GCompDetailInfo, player.id,
                            GCompDetailInfoSyn{.id = player.id,
                                               .groupScores = {side(*match.groupA, course.scoreA, true),
                                                               side(*match.groupB, course.scoreB, false)},
                                               .mvp = BestOf(course)});
    PushReports(player, course, player.states.Get<CompetitionWatch>());
}

/// As long as he watches it.
void TellLiveLater(Player& player)
{
    CompetitionWatch& watch = player.states.Get<CompetitionWatch>();
    // The order matters: without a watched match the flag stays as it is. Otherwise it becomes
    // true, and a flag that was true already means that a timer is waiting, so a second request
    // doesn't double the reports.
    if (watch.matchId == 0 || std::exchange(watch.isFollowed, true))
    {
        return;
    }
    // The callback holds a reference, so the player object has to be there when the two seconds
    // are over.
    player.world.Later(std::chrono::seconds(2),
                       [&player]
                       {
                           CompetitionWatch& watch = player.states.Get<CompetitionWatch>();
                           // Cleared before anything else. The call at the end can then start the
                           // next timer, and if the chain stops here, a later request or entry can
                           // begin a new one.
                           watch.isFollowed = false;
                           // The match is looked up anew each time, because he may have left the
                           // page or changed to another match in the meantime.
                           const auto match = watch.matchId == 0 ? nullptr : FindMatch(player, watch.matchId);
                           if (match && !player.session.expired())
                           {
                               TellLive(player, *match);
                               // The timer runs outside of any request, so the changed records are
                               // pushed explicitly.
                               player.PushChanges();
                               TellLiveLater(player);
                           }
                       });
}

void Watch(Player& player, const CommonGetDataReqMsg& request, CommonGetDataRspMsg& reply)
{
    const auto match = FindMatch(player, static_cast<int32_t>(request.livepara().matchid()));
    if (!match)
    {
        reply.set_rsttype(groupCompetition::DATA_ERROR);
        reply.set_tipmsg("没有这场比赛");
        return;
    }
    CompetitionWatch& watch = player.states.Get<CompetitionWatch>();
    // A playback is told once: with 0 here, TellLiveLater returns at once, and a live match that
    // he followed before is dropped as well.
    watch.matchId = request.reqtype() == groupCompetition::LiveMsg ? match->matchId : 0;
    // The client says how far its reports go, so after a reconnection or a change of match it gets
    // just those that it lacks.
    watch.toldUntil = static_cast<int64_t>(request.livepara().latesttime());
    TellLive(player, *match);
    TellLiveLater(player);
}

// --- rankings

void TellSelection(Player& player, groupCompetition::SelectionRspData& data)
{
    auto guilds = CompetitorsOf(player);
    // Strongest first. Guilds of equal power keep the order in which CompetitorsOf gives them.
    std::ranges::stable_sort(guilds, std::greater(), &GCompGroupInfo::gCompPower);
    const Guild* const own = GuildOf(player);
    int32_t ranking = 0;
    for (const auto& guild : guilds)
    {
        groupCompetition::SelectionGroupData& row = *data.add_rankings();
        row.set_ranking(static_cast<uint32_t>(++ranking));
        row.set_name(guild->groupName);
        row.set_fighting(static_cast<uint64_t>(guild->gCompPower));
        // The movement follows from the place alone, not from an earlier ranking: place 3 gives 1,
        // place 4 gives -1, and place 12 gives -1 because the division by 4 is asked first.
        row.set_upnum(static_cast<uint32_t>(ranking % 4 == 0 ? -1 : ranking % 3 == 0 ? 1 : 0));
        // A player without a guild has no own row, and neither has one whose guild isn't among the
        // competitors.
        if (own && guild->groupId == own->data.id)
        {
            *data.mutable_owngroupdata() = row;
        }
    }
    const int32_t daysSince = player.world.clock.Today() - SeasonOf(player.world).firstDay;
    // The offset shrinks by one each day, from 1 on the first day of the season to -2 three days
    // later, so the end stays at the same midnight.
    data.set_selectionendtime(static_cast<uint64_t>(Midnight(player.world.clock.Now(), 1 - daysSince)));
}

/// One on each level of the bracket. Seasons of sixteen and of eight guilds take turns.
int32_t WinsOfChampion(const CompetitionSeason& season, int32_t session)
{
    const bool isLikeThis = (season.session - session) % 2 == 0;
    // Equal truth values mean sixteen guilds. If session 10 has sixteen, session 8 is two back and
    // also gives 4 wins, while session 9 gives 3. If session 10 has eight, session 9 gives 4.
    return isLikeThis == (season.size == GCompMatchNumType::Num16) ? 4 : 3;
}

/// Wins count for a guild's total, in this season and in those before.
void TellGuilds(Player& player, groupCompetition::GCompGroupScoreRankRspData& data)
{
    constexpr int32_t ScoreOfWin = 100;
    constexpr int32_t Champions = 5;
    const auto bracket = BracketOf(player);
    const auto last = player.records.Get<GCompAuditionSyn>(DataSyn::GCompAudition, player.id);
    // Undecided matches have an empty winner, so they count for no guild.
    const auto winsIn = [](const auto& matches, const GCompGroupInfo& guild)
    { return static_cast<int32_t>(std::ranges::count(matches, guild.groupId, &GCompMatchData::winner)); };
    std::vector<groupCompetition::GCompGroupScoreRankItem> rows;
    for (const auto& guild : CompetitorsOf(player))
    {
        groupCompetition::GCompGroupScoreRankItem& row = rows.emplace_back();
        const int32_t score = winsIn(bracket.matches, *guild) * ScoreOfWin;
        row.set_groupname(guild->groupName);
        row.set_groupicon(guild->groupIcon);
        row.set_fighting(static_cast<uint64_t>(guild->gCompPower));
        row.set_currentscore(static_cast<uint32_t>(score));
        // A guild with two wins in this bracket and one among the last matches has a current score
        // of 200 and a total of 300.
        row.set_totalscore(static_cast<uint32_t>(score + winsIn(last.lastMatches, *guild) * ScoreOfWin));
    }
    std::ranges::stable_sort(rows, std::greater(), [](const auto& row) { return row.totalscore(); });
    for (size_t i = 0; i < rows.size(); ++i)
    {
        // Places can be given only after sorting, and they start at 1.
        rows[i].set_ranking(static_cast<uint32_t>(i + 1));
        *data.add_scorerankitem() = rows[i];
    }
    data.set_totalscorerankitemcount(static_cast<uint32_t>(rows.size()));

    const int32_t session = SeasonOf(player.world).session;
    // The final is the only level that tells the champion. The record may hold no last matches,
    // and then the search gives the end.
    const auto final = std::ranges::find(last.lastMatches, GCompMatchTopType::Top2, &GCompMatchData::topType);
    const auto guilds = CompetitorsOf(player);
    // Goes over at most five earlier sessions, the oldest first: session 7 lists 2 to 6, session 3
    // lists 1 and 2, and session 1 lists none.
    for (int32_t before = std::max(1, session - Champions); before < session; ++before)
    {
        // Only the session just before this one can have a real final. For the others a guild is
        // picked by the session number, so each request names the same one: session 4 among
        // sixteen guilds takes index 20 % 16 = 4. Steps of 5 keep neighbouring sessions on
        // different guilds with eight or sixteen of them. The list of guilds must not be empty.
        const auto champion = before == session - 1 && final != last.lastMatches.end()
                                  ? (*final)->WinnerGroup()
                                  : guilds[static_cast<size_t>(before * 5) % guilds.size()];
        groupCompetition::GCompHistoryChampion& row = *data.add_historychampion();
        row.set_groupname(champion->groupName);
        row.set_groupiconid(champion->groupIcon);
        row.set_leadername(champion->leaderName);
        if (!champion->assistantName.empty())
        {
            row.add_assistantname(champion->assistantName);
        }
        row.set_score(static_cast<uint32_t>(WinsOfChampion(SeasonOf(player.world), before) * ScoreOfWin));
        row.set_session(static_cast<uint32_t>(before));
    }
}

/// Of all who have fought on a level of the bracket.
void TellFighters(Player& player, const CommonGetDataReqMsg& request, CommonGetDataRspMsg& reply)
{
    // The chosen field serves twice: RankingOf sorts by it, and each row shows it as its value.
    // Any other request type that comes here ranks by score.
    const auto deed = request.reqtype() == groupCompetition::GetKillRank  ? &GCompMember::totalWinTimes
                      : request.reqtype() == groupCompetition::GetWinRank ? &GCompMember::maxContinueWins
                                                                          : &GCompMember::score;
    const auto describe = [deed](const CompetitionFighter& fighter, int32_t rank)
    {
        groupCompetition::GCompRankItem row;
        row.set_rank(rank);
        row.set_userid(fighter.id);
        row.set_username(fighter.name);
        row.set_headimage(fighter.headImage);
        row.set_groupname(fighter.groupName);
        row.set_value(fighter.deeds.*deed);
        return row;
    };
    // His own row is filled first, with rank 0 and no deeds, for the case that he hasn't fought on
    // this level. The loop replaces it if he is found in the ranking.
    const Profile profile = ProfileOf(player);
    *reply.mutable_selfrankdata() = describe(
        {.id = player.id, .name = player.name, .headImage = profile.headImage, .groupName = profile.groupName}, 0);
    int32_t rank = 0;
    // The client counts levels from 1 and the enum from 0, so an events type of 1 asks for the
    // round of sixteen.
    for (const CompetitionFighter& fighter :
         RankingOf(player, static_cast<GCompMatchTopType>(request.getrankpara().eventstype() - 1), deed))
    {
        const groupCompetition::GCompRankItem& row = *reply.add_rankdata() = describe(fighter, ++rank);
        if (fighter.id == player.id)
        {
            *reply.mutable_selfrankdata() = row;
        }
    }
}

/// Everybody who has fought in the match of the player's guild. He still sees them when it is over, until the next one
/// is prepared.
void TellOwnMatch(Player& player)
{
    const auto match = FindMatch(player, BracketOf(player).matchId);
    // Without a match the list is left as it is, which keeps the fighters of the last one in view.
    if (!match)
    {
        return;
    }
    const CompetitionMatch course = CourseOf(player, *match);
    for (const std::string& id : player.records.Ids(DataSyn::GCompFightInfoInScene))
    {
        // Lines of fighters who are in this match stay, since the second loop updates them. The
        // rest come from an earlier match and have to go.
        if (course.fighters.contains(id))
        {
            continue;
        }
        if (id == player.id) // his client shows his own line until it gets another one
        {
            // An empty line takes the place of his old deeds. If he has fought in this match, the
            // check above has already spared his line.
            player.records.SetIfNew(DataSyn::GCompFightInfoInScene, id,
                                    GCompMixRankSyn{.userId = id, .userName = player.name});
        }
        else
        {
            player.records.Remove(DataSyn::GCompFightInfoInScene, id);
        }
    }
    for (const auto& [id, fighter] : course.fighters)
    {
        player.records.SetIfNew(DataSyn::GCompFightInfoInScene, id,
                                GCompMixRankSyn{.userId = id,
                                                .userName = fighter->name,
                                                .score = fighter->deeds.score,
                                                .kill = fighter->deeds.totalWinTimes,
                                                .continueWin = fighter->deeds.maxContinueWins});
    }
}

void TellScores(Player& player, int32_t matchId, CommonGetDataRspMsg& reply)
{
    const auto match = FindMatch(player, matchId);
    // An unknown match adds no scores, but the reply keeps the success that AnswerData has set.
    if (!match)
    {
        return;
    }
    const CompetitionMatch course = CourseOf(player, *match);
    // Side A comes before side B, each guild paired with its own score.
    for (const auto& [guild, score] : {std::pair(match->groupA, course.scoreA), {match->groupB, course.scoreB}})
    {
        groupCompetition::GroupScoreData& data = *reply.add_groupscoredata();
        data.set_groupid(guild->groupId);
        data.set_score(static_cast<uint32_t>(score));
    }
}

void AnswerData(Player& player, const CommonGetDataReqMsg& request, CommonGetDataRspMsg& reply)
{
    // Success is assumed before the switch, so a handler sets a result only when it fails, as
    // Watch does.
    reply.set_rsttype(groupCompetition::SUCCESS);
    switch (request.reqtype())
    {
    case groupCompetition::GetMatchView: // he has the bracket already
        return BeginForWatchers(player);
    case groupCompetition::GetSelectionData:
        return TellSelection(player, *reply.mutable_selectiondata());
    case groupCompetition::GetGroupScoreRank:
        return TellGuilds(player, *reply.mutable_groupscorerankrspdata());
    case groupCompetition::GetKillRank:
    case groupCompetition::GetWinRank:
    case groupCompetition::GetScoreRank:
        return TellFighters(player, request, reply);
    case groupCompetition::LiveMsg:
    case groupCompetition::PlaybackMsg:
        return Watch(player, request, reply);
    case groupCompetition::LeaveLivePage:
        // Nothing has to be cancelled: the waiting timer finds 0, tells nothing and doesn't renew
        // itself.
        player.states.Get<CompetitionWatch>().matchId = 0;
        break;
    case groupCompetition::GetNewestScore: // asked again and again on the meeting ground
        BeginSoon(player.world);           // he may have stayed there since yesterday
        OfferTeam(player);
        return TellScores(player, static_cast<int32_t>(request.matchid()), reply);
    case groupCompetition::GetFightInfoInScene:
        // From here on he gets the list again at each settling, without asking.
        player.states.Get<CompetitionWatch>().hasRanking = true;
        return TellOwnMatch(player);
    default:
        reply.set_rsttype(groupCompetition::DATA_ERROR);
        reply.set_tipmsg("未知请求");
        break;
    }
}

} // namespace

void AddCompetitionData(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, AnswerData);
    services.onEntry.push_back(TellLiveLater); // he may still watch when he has lost his connection
    services.onSettle.push_back(
        [](Player& player)
        {
            // Players who have never asked for the list since entering the game are spared the
            // work.
            if (player.states.Get<CompetitionWatch>().hasRanking)
            {
                TellOwnMatch(player);
            }
        });
    services.onDeed.push_back(
        [](Player& player, const Deed& deed)
        {
            if (deed.kind == Deed::EnterGame) // his client looks at nothing yet
            {
                CompetitionWatch& watch = player.states.Get<CompetitionWatch>();
                // Forgets the match, the mark and the ranking, but keeps the flag, because a timer
                // may still be waiting. Cleared, it would let a second timer start beside the
                // first.
                watch = {.isFollowed = watch.isFollowed};
            }
        });
}

} // namespace localserver
