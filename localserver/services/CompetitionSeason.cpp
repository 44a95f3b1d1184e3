/*
 * Derives the season, its stage and its level from the day's number, draws sixteen guilds and
 * builds each player's bracket from them. CalendarOf holds the shared state and moves it to a new
 * day, so readers go through SeasonOf. TellSeason turns that state into the player's records, and
 * only when something has changed; BracketOf, FindMatch and OwnMatchOf call it before they read
 * those records. Winners come from the fights that players have had, or from chance. A player's
 * own guild stands first among the competitors, and the bracket and the fights rely on that.
 */
#include "localserver/services/CompetitionSeason.h"

#include "localserver/Days.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/MatchDay.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/Group/GroupCfgHelper.h"
#include "util/Numbers.h"

#include <algorithm>

namespace localserver
{

namespace
{

using Competitors = std::vector<std::shared_ptr<GCompGroupInfo>>;
using Matches = std::vector<std::shared_ptr<GCompMatchData>>;

// A season of sixteen guilds lasts five days, and the one of eight that follows lasts four.
constexpr int32_t LongSeason = 5;
// One day is for the audition, and the others for one level each: four levels from sixteen guilds,
// three from eight.
constexpr int32_t BothSeasons = 9;
constexpr size_t MostGuilds = 16;

struct CompetitionCalendar
{
    int32_t day = 0;
    // One less than the earliest season seen, counted from day 0; 0 means that none has been seen
    // yet.
    int32_t firstSeason = 0; // before this server knew of any
    CompetitionSeason season;
    // Tells DrawnGuilds whether the guilds still belong to the current session.
    int32_t drawn = 0;  // the session that the guilds are for
    Competitors guilds; // as they were then
};
RECORD_FIELDS(CompetitionCalendar, day, firstSeason, season, drawn, guilds)

/// What a player's client has been told.
struct CompetitionNews
{
    // Edition, times and guild as of the last telling, in one string; TellSeason does nothing
    // while it stays the same.
    std::string known;
    // The day's status at the last telling, by which the end of the personal events is noticed.
    GCompEventsStatus status{};
};
RECORD_FIELDS(CompetitionNews, known, status)

GCompMatchTopType FirstLevelOf(GCompMatchNumType size)
{
    return size == GCompMatchNumType::Num16 ? GCompMatchTopType::Top16 : GCompMatchTopType::Top8;
}

GCompMatchTopType Next(GCompMatchTopType level, int32_t steps = 1)
{
    // Works only as long as the levels have consecutive values, from the first round towards the
    // final.
    return static_cast<GCompMatchTopType>(static_cast<int32_t>(level) + steps);
}

/// Each day has the next step: the audition, then one level of the bracket after the other.
CompetitionSeason SeasonOn(int32_t day, int32_t& firstSeason)
{
    // Day 20000 has place 2 of 9, so it is the third day of a long season with step 2, which means
    // the second level, Top8. Its season began on day 19998 and has number 4444.
    const int32_t place = day % BothSeasons;
    const bool isLong = place < LongSeason;
    const int32_t step = isLong ? place : place - LongSeason;
    const int32_t number = day / BothSeasons * 2 + (isLong ? 0 : 1);
    // The first season that is seen becomes session 2, which leaves number 1 for the season before
    // it, since players are shown that one too. A clock set back beyond the known seasons starts
    // the count again.
    if (firstSeason == 0 || number <= firstSeason)
    {
        firstSeason = number - 1;
    }
    const auto size = isLong ? GCompMatchNumType::Num16 : GCompMatchNumType::Num8;
    // The audition and the first day of matches both have the first level, as the step is held at
    // 0. The level is thus valid even when the command turns an audition day into a match day.
    return {.session = number - firstSeason + 1,
            .stage = step == 0 ? GCompStageType::Selection : GCompStageType::Events,
            .size = size,
            .level = Next(FirstLevelOf(size), std::max(step - 1, 0)),
            .firstDay = day - step};
}

/// A match that goes on past midnight is still that of its own day.
CompetitionCalendar& CalendarOf(World& world)
{
    CompetitionCalendar& calendar = world.states.Get<CompetitionCalendar>();
    if (calendar.day != world.clock.Today() && !IsMatchDayUnderWay(world))
    {
        // The day is stored before the match day is set, so a call that comes back here meanwhile
        // finds nothing left to do.
        calendar.day = world.clock.Today();
        // SeasonOn builds a whole new season, so the edition has to be carried over. It rises by
        // one to show the fights and the players that something is new.
        const int32_t edition = calendar.season.edition + 1;
        calendar.season = SeasonOn(calendar.day, calendar.firstSeason);
        calendar.season.edition = edition;
        SetMatchDay(world, calendar.season.stage == GCompStageType::Events ? GCompEventsStatus::Prepare
                                                                           : GCompEventsStatus::None);
    }
    return calendar;
}

// --- who takes part

std::shared_ptr<GCompGroupInfo> Describe(World& world, const Guild& guild, int32_t rank = 0)
{
    auto info = std::make_shared<GCompGroupInfo>();
    info->groupId = guild.data.id;
    info->groupName = guild.data.groupName;
    info->groupIcon = guild.data.iconId;
    info->gCompPower = PowerOf(world, guild);
    info->rank = rank;
    info->groupLv = guild.data.groupLevel;
    info->memberNum = static_cast<int32_t>(guild.members.size());
    const auto level =
        world.tables.Get<GroupLevelCfg>(ConfigMgr::Instance().m_GroupLevelCfg).Find(guild.data.groupLevel);
    // For a level that the table doesn't have, the guild counts as full.
    info->maxMemberNum = level ? level->maxMemberLimit : info->memberNum;
    for (const auto& member : guild.members)
    {
        const Player* const person = FindPerson(world, member->userId);
        // For an ordinary member this also refers to the assistant's name, but the condition below
        // keeps it from being written. With several assistants, the last one in the list is shown.
        std::string& name = member->post == groupproto::LEADER ? info->leaderName : info->assistantName;
        if (person && (member->post == groupproto::LEADER || member->post == groupproto::ASSISTANT_LEADER))
        {
            name = person->name;
        }
    }
    return info;
}

/// Guilds that are nothing but this.
std::shared_ptr<GCompGroupInfo> NameOnly(int32_t place)
{
    // There is one name for each of the sixteen places, so place has to stay between 0 and 15.
    constexpr const char* Guilds[] = {"天机阁", "凌霄殿", "金鳌岛", "青鸾宫", "紫霄宫", "玄武堂", "落霞峰", "听雨楼",
                                      "沧海盟", "问剑山", "御风门", "丹霞洞", "星宿海", "太虚观", "雪月城", "龙吟谷"};
    constexpr const char* Leaders[] = {"沈青崖", "陆听澜", "顾长歌", "苏映雪", "叶惊鸿", "江晚舟", "楚云飞", "白若溪"};
    constexpr int32_t Icons = 4;
    auto info = std::make_shared<GCompGroupInfo>();
    info->groupId = "c" + std::to_string(place + 1);
    info->groupName = Guilds[place];
    info->groupIcon = std::to_string(place % Icons + 1);
    info->leaderName = Leaders[place % std::size(Leaders)];
    // Three places further on among eight names is a different one, so nobody is his own
    // assistant.
    info->assistantName = Leaders[(place + 3) % std::size(Leaders)];
    // Falls from 180000 at the first place to 45000 at the sixteenth. The level falls likewise
    // from 5 to 2, and the members from 28 to 13.
    info->gCompPower = 180'000 - place * 9'000;
    info->groupLv = 5 - place / 4;
    info->memberNum = 28 - place;
    info->maxMemberNum = 30;
    return info;
}

/// Those that are there, and names. Their power ranks them.
Competitors Draw(World& world)
{
    std::vector<Guild*> guilds = AllGuilds(world);
    // The order decides who meets whom, so it must not depend on the order in which the guilds are
    // kept.
    std::ranges::sort(guilds, {}, [](const Guild* guild) { return guild->data.id; });
    // At least half of the field is left for names. The player of a guild that is cut here still
    // gets it into his own bracket through CompetitorsOf.
    guilds.resize(std::min(guilds.size(), MostGuilds / 2));
    Competitors drawn;
    for (const Guild* const guild : guilds)
    {
        drawn.push_back(Describe(world, *guild));
    }
    // With three real guilds, the names c1 to c13 fill the field.
    for (int32_t i = 0; drawn.size() < MostGuilds; ++i)
    {
        drawn.push_back(NameOnly(i));
    }
    // Only the pointers are copied, so the ranks written below also appear in the list that is
    // returned, which keeps its own order. Equal power favours whoever was drawn first.
    Competitors ranked = drawn;
    std::ranges::stable_sort(ranked, std::greater(), &GCompGroupInfo::gCompPower);
    for (size_t i = 0; i < ranked.size(); ++i)
    {
        ranked[i]->rank = static_cast<int32_t>(i) + 1;
    }
    return drawn;
}

/// The audition's end decides. Whoever founds or ends a guild later changes no other's enemies: the same take part all
/// season long.
const Competitors& DrawnGuilds(World& world)
{
    CompetitionCalendar& calendar = CalendarOf(world);
    // During the audition the guilds are drawn anew at each call, so ranks follow the current
    // power. Afterwards the last draw stays, and a new one is made only if there is none for this
    // session.
    if (calendar.drawn != calendar.season.session || calendar.season.stage == GCompStageType::Selection)
    {
        calendar.drawn = calendar.season.session;
        calendar.guilds = Draw(world);
    }
    return calendar.guilds;
}

// --- the bracket

/// The first half of the ranking, where there is room for no more. They keep their order.
Competitors Qualified(const Competitors& sixteen, GCompMatchNumType size)
{
    if (size == GCompMatchNumType::Num16)
    {
        return sixteen;
    }
    Competitors first = sixteen;
    // Ranks 1 to 8 go through. A player's own guild gets no exception, so with rank 12 it is
    // missing from a bracket of eight.
    std::ranges::stable_sort(first, {}, &GCompGroupInfo::rank);
    first.resize(MostGuilds / 2);
    Competitors qualified = sixteen;
    // Compares pointers, which works because both lists share the same objects.
    std::erase_if(qualified, [&first](const auto& guild) { return std::ranges::count(first, guild) == 0; });
    return qualified;
}

/// Positions are counted level by level. A match to which nobody has come doesn't stop the player's own guild, which
/// is the first one while it is in.
Matches Bracket(Competitors guilds, const std::string& own, const CompetitionSeason& season, World& world,
                GCompEventsStatus status)
{
    // False for last season's bracket, whose session is one lower.
    const bool isPresent = season.session == SeasonOf(world).session;
    Matches matches;
    // Pairs are neighbours in the list, so each level needs an even number of guilds. From
    // sixteen, the positions are 1 to 8, 9 to 12, 13 and 14, and 15.
    for (GCompMatchTopType level = FirstLevelOf(season.size); level <= season.level; level = Next(level))
    {
        Competitors winners;
        for (size_t i = 0; i < guilds.size(); i += 2)
        {
            GCompMatchData& match = *matches.emplace_back(std::make_shared<GCompMatchData>());
            match.position = static_cast<int32_t>(matches.size());
            // Position 9 of session 2 gives 209. The fights get the session back by dividing by
            // 100, so positions have to stay below 100.
            match.matchId = season.session * 100 + match.position;
            match.groupA = guilds[i];
            match.groupB = guilds[i + 1];
            match.topType = level;
            match.curStatus = level == season.level ? status : GCompEventsStatus::Finish;
            // Only the last level can be unfinished, so no later level misses the winners that are
            // skipped here.
            if (match.curStatus != GCompEventsStatus::Finish)
            {
                continue;
            }
            // The id and both guilds must be set by now: the stored match is found by them, and
            // chance uses the id as its seed.
            const std::string winner = WinnerOf(world, match);
            // Applies only where no played match is stored. In this season the own guild then wins
            // at each finished level. In last season's it gets as far as the final, which chance
            // decides.
            const bool goesOn = match.groupA->groupId == own && (isPresent || level < season.level);
            const bool winsA = winner.empty() ? goesOn || WinsByChance(match) : winner == match.groupA->groupId;
            winners.push_back(winsA ? match.groupA : match.groupB);
            match.winner = winners.back()->groupId;
        }
        // Winners keep their order, so the own guild stays at the front and is group A again on
        // the next level.
        guilds = std::move(winners);
    }
    return matches;
}

int64_t StartOf(const World& world, int32_t day)
{
    // Turns a day's number into a time by its distance from today, so days before and after work
    // alike.
    return Midnight(world.clock.Now(), day - world.clock.Today());
}

GCompMatchSyn ThisSeason(Player& player, const CompetitionSeason& season, const Competitors& sixteen)
{
    const int32_t days = season.size == GCompMatchNumType::Num16 ? LongSeason : BothSeasons - LongSeason;
    // The times cover the days with matches, without the audition: from the start of the second
    // day to the last millisecond of the last one.
    GCompMatchSyn bracket{.id = player.id,
                          .matchNumType = season.size,
                          .startTime = StartOf(player.world, season.firstDay + 1),
                          .endTime = StartOf(player.world, season.firstDay + days) - 1,
                          .session = season.session};
    if (season.stage == GCompStageType::Selection || season.stage == GCompStageType::Empty)
    {
        return bracket;
    }
    // The competitors' first guild is the player's own, if he has one. Without a guild it is
    // simply the first of the draw, and matchId stays unset below.
    bracket.matches = Bracket(Qualified(sixteen, season.size), sixteen.front()->groupId, season, player.world,
                              MatchDayOf(player.world).status);
    const Guild* const guild = GuildOf(player);
    for (const auto& match : bracket.matches)
    {
        // Looks at today's level only, since the own guild also has finished matches on the
        // earlier ones. Once it is out, no match fits.
        if (guild && match->topType == season.level && match->groupA->groupId == guild->data.id)
        {
            bracket.matchId = match->matchId;
        }
    }
    return bracket;
}

/// With the guilds that he saw in it. For whoever saw none of it, today's stand in.
GCompAuditionSyn LastSeason(Player& player, const CompetitionSeason& season, const GCompMatchSyn& seen,
                            const Competitors& sixteen)
{
    // Long and short seasons alternate, so the size of this one tells that of the last. The first
    // day stays this season's, and the times below count back from it.
    CompetitionSeason last = season;
    const bool wasLong = last.size == GCompMatchNumType::Num8;
    const int32_t days = wasLong ? LongSeason : BothSeasons - LongSeason;
    last.session -= 1;
    last.size = wasLong ? GCompMatchNumType::Num16 : GCompMatchNumType::Num8;
    last.level = GCompMatchTopType::Top2;
    Competitors guilds;
    for (const auto& match : seen.matches)
    {
        // Only the first level has all guilds. Putting its pairs back one after the other restores
        // the order from which the same bracket grows again.
        if (seen.session == last.session && match->topType == FirstLevelOf(last.size))
        {
            guilds.insert(guilds.end(), {match->groupA, match->groupB});
        }
    }
    if (guilds.empty())
    {
        guilds = Qualified(sixteen, last.size);
    }
    // If this season began on day 20003, the long one before it had its audition on day 19998, so
    // its matches lasted from day 19999 until just before 20003.
    return {.id = player.id,
            .lastMatches =
                Bracket(std::move(guilds), sixteen.front()->groupId, last, player.world, GCompEventsStatus::Finish),
            .lastMatchNumType = last.size,
            .startTime = StartOf(player.world, last.firstDay - days + 1),
            .endTime = StartOf(player.world, last.firstDay) - 1};
}

// --- what the players hear

void AnnounceWinner(Player& player, const GCompMatchSyn& bracket)
{
    const auto own = std::ranges::find(bracket.matches, bracket.matchId, &GCompMatchData::matchId);
    // Without a guild in today's matches there is no result to announce.
    if (own == bracket.matches.end())
    {
        return;
    }
    MainMsg::MainMsgResponse message;
    message.set_id(30);
    message.set_type(MainMsg::GroupCompetitionMsg);
    message.set_info1((*own)->WinnerGroup()->groupName);
    message.set_info2(((*own)->WinnerIsA() ? (*own)->groupB : (*own)->groupA)->groupName);
    player.Push(MsgDef::MSG_MainMsg, message);
}

void TellSeason(Player& player)
{
    // Comes before the match day is read, because asking for the season may begin a new day and
    // set its match day.
    const CompetitionSeason& season = SeasonOf(player.world);
    const MatchDay& day = MatchDayOf(player.world);
    const Guild* const guild = GuildOf(player);
    CompetitionNews& news = player.states.Get<CompetitionNews>();
    // The edition covers a new day or a command, the times a new phase, and the guild's id
    // somebody who joins, leaves or changes guilds.
    std::string state = std::to_string(season.edition) + " " + std::to_string(day.startTime) + " " +
                        std::to_string(day.endTime) + " " + (guild ? guild->data.id : "");
    if (IsResident(player) || news.known == state)
    {
        return;
    }
    // Stored before the records are written, so that a nested call returns at once instead of
    // starting the same work again.
    news.known = std::move(state);
    const Competitors sixteen = CompetitorsOf(player);
    const GCompMatchSyn bracket = ThisSeason(player, season, sixteen);
    // The old bracket has to be read before the new one replaces it, because it holds the guilds
    // that this player saw last season.
    const auto seen = player.records.Get<GCompMatchSyn>(DataSyn::GCompMatch, player.id);
    if (seen.session != season.session)
    {
        player.records.SetIfNew(DataSyn::GCompAudition, player.id, LastSeason(player, season, seen, sixteen));
    }
    player.records.SetIfNew(DataSyn::GCompMatch, player.id, bracket);
    player.records.SetIfNew(DataSyn::GCompBase, player.id,
                            GCompBaseInfoSyn{.id = player.id,
                                             .isStart = season.stage != GCompStageType::Empty,
                                             .currentStageType = season.stage,
                                             .eventStatus = day.status,
                                             .startTime = day.startTime,
                                             .endTime = day.endTime,
                                             .session = season.session});
    // The winner is announced only if this player was last told of the personal events, so
    // somebody who comes later isn't told again of a finished match.
    const GCompEventsStatus before = std::exchange(news.status, day.status);
    if (day.status == GCompEventsStatus::Finish && before == GCompEventsStatus::PersonalEvents)
    {
        AnnounceWinner(player, bracket);
    }
}

/// "* competition 1 2": the stage and the day's status, as the client numbers them.
void SetSeason(Player& player, const Words& words)
{
    // A missing word counts as 0, while one that isn't a number becomes -1 and is refused below.
    // "* competition 1" alone therefore means status 0.
    const auto numberAt = [&words](size_t place)
    { return place < words.size() ? TryParseInt(words[place]).value_or(-1) : 0; };
    const int32_t stage = numberAt(0);
    const int32_t status = numberAt(1);
    if (words.empty() || stage < 0 || stage > static_cast<int32_t>(GCompStageType::Empty) || status < 0 ||
        status > static_cast<int32_t>(GCompEventsStatus::Finish))
    {
        throw Refusal{400, "* competition 1 2"};
    }
    World& world = player.world;
    CompetitionCalendar& calendar = CalendarOf(world);
    const bool isMatchDay = static_cast<GCompStageType>(stage) == GCompStageType::Events;
    const auto wanted = static_cast<GCompEventsStatus>(status);
    // A match day that is under way is only ended here. The edition stays, because raising it
    // would make the fights of this level disappear before they count.
    if (isMatchDay && wanted == GCompEventsStatus::Finish && MatchDayOf(world).endTime != 0)
    {
        return SetMatchDay(world, wanted); // whoever has fought is paid
    }
    calendar.season.stage = static_cast<GCompStageType>(stage);
    // Both FightsOf and TellSeason compare the edition: the first drops the matches of the current
    // level, the second tells each player anew.
    ++calendar.season.edition;
    SetMatchDay(world, isMatchDay ? GCompEventsStatus::Prepare : GCompEventsStatus::None); // nothing is left of before
    if (isMatchDay && wanted != GCompEventsStatus::Prepare)
    {
        // Reached by way of Prepare, so the wanted phase starts from a fresh match day.
        SetMatchDay(world, wanted);
    }
    else if (isMatchDay)
    {
        for (Player* const person : PeopleAround(player))
        {
            person->Push(MsgDef::MSG_GROUP_COMPETITION_EVENTS_START, groupCompetition::CommonRsp());
        }
    }
}

} // namespace

const CompetitionSeason& SeasonOf(World& world)
{
    return CalendarOf(world).season;
}

Competitors CompetitorsOf(Player& player)
{
    World& world = player.world;
    // A copy of the list, so replacing its entries and moving the own guild leaves the shared draw
    // untouched for other players.
    Competitors competitors = DrawnGuilds(world);
    for (auto& each : competitors)
    {
        if (const Guild* const guild = FindGuild(world, each->groupId)) // it may have ended meanwhile
        {
            // Power, names and members are current, while the rank stays that of the draw, because
            // the chances to win depend on it. A guild that is gone keeps its last description.
            each = Describe(world, *guild, each->rank);
        }
    }
    if (const Guild* const own = GuildOf(player))
    {
        auto place = std::ranges::find(competitors, own->data.id, &GCompGroupInfo::groupId);
        if (place == competitors.end())
        {
            --place; // one that was founded since takes the weakest name's place, and the others keep theirs
        }
        *place = Describe(world, *own, (*place)->rank);
        // If the own guild is third of a, b, c and d, the order becomes c, a, b, d. At the front
        // it is group A of the first match, and the others keep their sequence.
        std::rotate(competitors.begin(), place, place + 1);
    }
    return competitors;
}

GCompMatchSyn BracketOf(Player& player)
{
    // Brings the record up to date first, so a caller can't get the bracket of an earlier phase.
    // For a resident nothing is renewed, and the record is read as it is.
    TellSeason(player);
    return player.records.Get<GCompMatchSyn>(DataSyn::GCompMatch, player.id);
}

std::shared_ptr<GCompMatchData> FindMatch(Player& player, int32_t matchId)
{
    Matches matches = BracketOf(player).matches;
    const auto last = player.records.Get<GCompAuditionSyn>(DataSyn::GCompAudition, player.id).lastMatches;
    matches.insert(matches.end(), last.begin(), last.end());
    // The two seasons have different sessions and therefore no id in common, so the order of the
    // search doesn't matter. An unknown id gives null.
    const auto match = std::ranges::find(matches, matchId, &GCompMatchData::matchId);
    return match == matches.end() ? nullptr : *match;
}

std::shared_ptr<GCompMatchData> OwnMatchOf(Player& player)
{
    using enum GCompEventsStatus;
    const GCompMatchSyn bracket = BracketOf(player);
    const auto match = std::ranges::find(bracket.matches, bracket.matchId, &GCompMatchData::matchId);
    // A match in Prepare counts as on too, so a caller that needs running fights has to check the
    // status itself, as CountFights does.
    const bool isOn = match != bracket.matches.end() && (*match)->curStatus != None && (*match)->curStatus != Finish;
    return isOn ? *match : nullptr;
}

void AddCompetitionSeason(Services& services)
{
    services.chatLines["competition"] = SetSeason;
    // Calls to BracketOf renew the records as well, so it doesn't matter whether the fights'
    // Follow runs before or after this.
    services.onSettle.push_back(TellSeason);
}

} // namespace localserver
