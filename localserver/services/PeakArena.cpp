/*
 * Runs an arena in which players with three teams each fight series for places on a ladder. Each
 * player's teams, counts and score are in PeakFighter, while the places and the latest series are
 * shared by the whole world in PeakLadder. A series is opened against one rival, its battles get
 * their armies by team index, and a final report settles coins, places, log and score in that
 * order. Requests come in through Answer, which turns a refusal into a failed reply. A new day
 * mails unclaimed rewards, resets the counts and may let a resident challenge the player through
 * the same ending as a player's own series.
 */
#include "localserver/services/PeakArena.h"

#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "localserver/Armies.h"
#include "localserver/Days.h"
#include "localserver/Gifts.h"
#include "localserver/Ladder.h"
#include "localserver/OpenLevels.h"
#include "localserver/People.h"
#include "localserver/Updates.h"
#include "localserver/World.h"
#include "localserver/services/Arena.h"
#include "localserver/services/Emails.h"
#include "peakarena/PeakArenaScoreRewardCfg.h"
#include "playerdata/RewardText.h"
#include "playerdata/tagItemData.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "tables/PeakArena/PeakArenaTables.h"
#include "tables/items/ItemCfg.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <fmt/format.h>
#include <set>

using namespace PeakArenaService;

namespace localserver
{

namespace
{

// Team lists are indexed up to this number without further checks, so each fighter must keep
// exactly this many teams.
constexpr int32_t PeakTeams = 3;
constexpr int32_t PeakRivals = 3;

struct PeakTeam
{
    // FirstTeams gives 1 to 3. The id stays with the team when the order changes, so it is not an
    // index.
    int32_t id = 0;
    std::string weapon;                       // an item of his; empty for the one that he carries
    std::vector<EmbattleHeroPosition> heroes; // without the main role, who is in each
};
RECORD_FIELDS(PeakTeam, id, weapon, heroes)

struct PeakFighter
{
    std::vector<PeakTeam> teams; // in the order in which they fight
    int32_t bestPlace = 0;
    int32_t changes = 0; // of the rivals offered
    std::string enemy;   // of the series that he fights
    int64_t readyAt = 0; // for the next one
    // Hourly coins are paid up to this time. It moves on by whole hours only.
    int64_t paidUntil = 0;
    // Today.
    int32_t challenges = 0;
    // Each one raises today's limit of challenges by one, and the next one's price depends on it.
    int32_t bought = 0;
    int32_t resets = 0;
    int32_t score = 0;
    std::vector<int32_t> rewards; // taken for the score
};
RECORD_FIELDS(PeakFighter, teams, bestPlace, changes, enemy, readyAt, paidUntil, challenges, bought, resets, score,
              rewards)

struct PeakBattle
{
    // An id, kept because the defender may reorder his teams later.
    int32_t team = 0; // the defender's
    ArmyInfoSimple challenger;
    ArmyInfoSimple defender;
    std::map<std::string, int64_t> challengerHurt;
    std::map<std::string, int64_t> defenderHurt;
};
RECORD_FIELDS(PeakBattle, team, challenger, defender, challengerHurt, defenderHurt)

struct PeakSeries
{
    int32_t id = 0;
    int64_t time = 0;
    std::string challenger;
    std::string defender;
    bool isWon = false; // by the challenger
    // Stays 0 when the challenger loses. The defender's log shows the same number negated.
    int32_t placeUp = 0;
    std::vector<PeakBattle> battles;
};
RECORD_FIELDS(PeakSeries, id, time, challenger, defender, isWon, placeUp, battles)

struct PeakLadder
{
    LadderPlaces places;
    std::vector<PeakSeries> series; // the latest last
    // Goes on rising when old series are dropped, so an id never comes to mean another series.
    int32_t lastNumber = 0;
};
RECORD_FIELDS(PeakLadder, places, series, lastNumber)

Ladder LadderFor(const Player& player)
{
    return Ladder(player.world.states.Get<PeakLadder>().places, player, eOpenLevelType::PEAK_ARENA);
}

// --- teams

/// A resident's heroes are dealt out, the best ones first; a player begins alone.
std::vector<PeakTeam> FirstTeams(const Player& player)
{
    std::vector<PeakTeam> teams(PeakTeams);
    for (int32_t i = 0; i < PeakTeams; ++i)
    {
        teams[i].id = i + 1;
    }
    if (!IsResident(player))
    {
        return teams;
    }
    std::vector<std::string> heroes = player.records.Ids(DataSyn::ROLE_BASE_ITEM);
    // The main role is listed among the heroes but belongs to every team already, so he must not
    // be dealt out too.
    std::erase(heroes, player.id);
    std::ranges::stable_sort(heroes, std::ranges::greater(),
                             [&player](const std::string& hero)
                             { return player.records.Number(DataSyn::ROLE_ATTR_ITEM, hero, "fighting"); });
    heroes.resize(std::min(heroes.size(), HeroesInTeamOf(player) * PeakTeams));
    for (size_t i = 0; i < heroes.size(); ++i)
    {
        // With three teams, heroes 0, 1 and 2 get position 1 in teams 0, 1 and 2, and hero 3 gets
        // position 2 in team 0. The strength is thus spread over the teams.
        teams[i % PeakTeams].heroes.push_back({heroes[i], static_cast<int32_t>(i / PeakTeams) + 1});
    }
    return teams;
}

// An empty list of teams means that he has not been here before. He is set up then, and his coins
// start to count from that moment instead of from time zero. The result refers to the stored
// state, so callers change it directly.
PeakFighter& FighterFor(Player& player)
{
    PeakFighter& fighter = player.states.Get<PeakFighter>();
    if (fighter.teams.empty())
    {
        fighter.teams = FirstTeams(player);
        fighter.paidUntil = player.world.clock.Now();
    }
    return fighter;
}

/// Empty for the one that he carries, which also takes the place of one that is gone.
std::string WeaponFor(const Player& player, const PeakTeam& team)
{
    // Only a weapon whose model has this magicType may go with a team. The check is made at each
    // use, and the stored id stays unchanged even when the carried weapon steps in.
    constexpr int32_t WholeWeapon = 2;
    const auto model = static_cast<int32_t>(player.records.Number(DataSyn::USER_ITEM_BAG, team.weapon, "modelId"));
    const auto row = player.world.tables.Get<MagicCfg>(ConfigMgr::Instance().m_MagicCfg).Find(model);
    return row && row->magicType == WholeWeapon ? team.weapon : "";
}

ArmyInfo ArmyOfTeam(Player& player, const PeakTeam& team)
{
    // The main role takes place 0, which the heroes can't collide with because theirs begin at 1.
    Places places{{player.id, 0}};
    places.insert(places.end(), team.heroes.begin(), team.heroes.end());
    return ArmyOf(player, places, {}, WeaponFor(player, team));
}

void WriteHero(const ArmyHeroSimple& hero, HeroData& data)
{
    data.set_heroid(hero.id);
    data.set_templeteid(hero.TemplateId());
    data.set_level(hero.level);
    data.set_starlevel(hero.starLevel);
    data.set_fighting(hero.fighting);
    data.set_qualityid(hero.qualityId);
}

// Sets up the army as it is now, so levels and fighting power are current. The weapon fields stay
// unset when the army has none.
void WriteTeam(Player& owner, const PeakTeam& team, bool isEnemy, TeamInfo& info)
{
    const ArmyInfo army = ArmyOfTeam(owner, team);
    const ArmyInfoSimple simple = SimpleOf(army);
    info.set_teamid(team.id);
    WriteHero(*simple.player, *info.mutable_player());
    for (const auto& hero : simple.heroList)
    {
        WriteHero(*hero, *info.add_heros());
    }
    for (const EmbattleHeroPosition& hero : team.heroes)
    {
        info.add_heroids(hero.id);
        auto& position = *info.add_heropositions();
        position.set_heroid(hero.id);
        position.set_pos(hero.pos);
    }
    if (army.armyMagic)
    {
        const std::string weapon = WeaponFor(owner, team);
        // An empty id means the carried weapon, but the client needs a real id, so it is looked up
        // here.
        info.set_magicid(weapon.empty() ? owner.records.Get<tagItemData>(DataSyn::USER_MAGIC, owner.id).id : weapon);
        info.set_magiclevel(army.armyMagic->level);
        info.set_enemymagicmodelid(army.armyMagic->modelId);
    }
    // Only an enemy's team carries the whole army as text; the owner's own view goes without it.
    if (isEnemy)
    {
        info.set_armyinfo(TextOf(army));
    }
}

/// In series that are remembered.
int32_t WinsOf(const Player& player)
{
    // Each series is mapped to its winner's id, so a successful defence counts as well. The number
    // can fall when an old win drops out of the log.
    return static_cast<int32_t>(std::ranges::count(player.world.states.Get<PeakLadder>().series, player.id,
                                                   [](const PeakSeries& series)
                                                   { return series.isWon ? series.challenger : series.defender; }));
}

// Viewer and owner may be the same person. The place is read from the viewer's ladder, and the
// owner is set up if he has no teams yet.
void WriteFighter(Player& viewer, Player& owner, ArenaData& data)
{
    const PeakFighter& fighter = FighterFor(owner);
    WriteProfile(ProfileOf(owner), data);
    data.set_templeteid(owner.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, owner.id).TemplateId());
    data.set_place(LadderFor(viewer).PlaceOf(owner));
    data.set_maxplace(fighter.bestPlace);
    data.set_wincount(WinsOf(owner));
    for (const PeakTeam& team : fighter.teams)
    {
        WriteTeam(owner, team, &viewer != &owner, *data.add_teams());
    }
}

/// Nobody fights twice, and each is the player's own.
void StoreTeams(Player& player, const MsgArenaRequest& request)
{
    constexpr int32_t LastPosition = 4;
    std::vector<PeakTeam> teams;
    // Shared by all teams, so a hero can't be in two of them. It begins with the main role, who
    // therefore can't be given a position. Positions, in contrast, are checked within each team.
    std::set<std::string> heroes{player.id};
    for (const TeamInfo& team : request.teams())
    {
        PeakTeam& stored = teams.emplace_back(PeakTeam{.id = team.teamid(), .weapon = team.magicid(), .heroes = {}});
        std::set<int32_t> positions;
        for (const auto& hero : team.heropositions())
        {
            Require(player.records.Find(DataSyn::ROLE_BASE_ITEM, hero.heroid()) &&
                    heroes.insert(hero.heroid()).second && hero.pos() > 0 && hero.pos() <= LastPosition &&
                    positions.insert(hero.pos()).second);
            stored.heroes.push_back({hero.heroid(), hero.pos()});
        }
    }
    std::vector<PeakTeam>& before = FighterFor(player).teams;
    // The request must name each existing team id exactly once, in whatever order. That keeps the
    // number of teams, and as it is checked before the assignment, a refusal leaves the old teams
    // in place.
    Require(std::ranges::is_permutation(teams, before, {}, &PeakTeam::id, &PeakTeam::id));
    before = std::move(teams);
}

void ReorderTeams(Player& player, const MsgArenaRequest& request)
{
    std::vector<PeakTeam>& teams = FighterFor(player).teams;
    // Makes sure that the search below finds each id, and at a different index. For an order of 3,
    // 1, 2 the teams 1, 2 and 3 get the keys 1, 2 and 0, so team 3 comes first.
    Require(std::ranges::is_permutation(request.reorder(), teams, {}, {}, &PeakTeam::id));
    std::ranges::sort(teams, {},
                      [&request](const PeakTeam& team)
                      { return std::ranges::find(request.reorder(), team.id) - request.reorder().begin(); });
}

// --- counts and prices

auto PeakRules(const Player& player)
{
    // Callers use the row at once, so the table must have one with the key 1.
    return player.world.tables.Get<CONFIG_PeakArena::peakArenaInfo>().Find(1);
}

/// The row for a number or a place: "3~10", or one of them.
template <class Row>
std::shared_ptr<const Row> RowFor(const Player& player, std::string Row::*range, int32_t number)
{
    for (const auto& row : player.world.tables.Get<Row>())
    {
        // A cell with a single number has it as both front and back, so "5" matches 5 alone. The
        // first matching row wins, and a number outside all ranges gives null.
        const auto bounds = SplitCell((*row).*range, '~');
        if (!bounds.empty() && ParseInt(bounds.front()) <= number && number <= ParseInt(bounds.back()))
        {
            return row;
        }
    }
    return nullptr;
}

// For display only: 0 also stands for a number without a row, which PayFor refuses instead of
// giving it away.
template <class Row>
int32_t PriceOf(const Player& player, int32_t number)
{
    const auto row = RowFor(player, &Row::time, number);
    return row ? row->cost : 0;
}

// The count is of purchases already made, so the price is that of the next: after two, the row for
// 3 applies. The count rises only once the payment has gone through.
template <class Row>
void PayFor(Player& player, int32_t& count)
{
    const auto row = RowFor(player, &Row::time, count + 1);
    Require(row && player.Pay(static_cast<int32_t>(row->coinType), row->cost));
    ++count;
}

// The rate follows from the place held at this moment, so coins for past hours have to be paid
// before the place changes.
int32_t CoinsPerHour(const Player& player)
{
    const auto row = RowFor(player, &CONFIG_PeakArena::peakArenaPrize::range, LadderFor(player).PlaceOf(player));
    return row ? row->prizeCountPerHour : 0;
}

/// For each whole hour since the last time.
void PayCoins(Player& player)
{
    using TimeUtil::ONE_HOUR_MILLIS;
    int64_t& paidUntil = FighterFor(player).paidUntil;
    // A clock that has gone back gives 0 hours and not a negative payment.
    const int64_t hours = std::max<int64_t>(0, (player.world.clock.Now() - paidUntil) / ONE_HOUR_MILLIS);
    if (hours > 0)
    {
        // The time moves on by all whole hours, even those above the limit. After 2.5 hours he
        // gets 2 and the half hour remains; after 30 hours with a limit of 24 he gets 24, and the
        // other 6 are lost.
        paidUntil += hours * ONE_HOUR_MILLIS;
        const int64_t coins = std::min<int64_t>(hours, PeakRules(player)->prizeAccLimit) * CoinsPerHour(player);
        player.Give(static_cast<int32_t>(eSpecialItemId::PeakArenaCoin), coins);
        player.world.after({}, // the window that opens now would hide it
                           [&player, coins] { player.PushTip(fmt::format("巅峰竞技场积累的{}巅峰币已到账", coins)); });
    }
}

int32_t SecondsToWait(Player& player)
{
    return SecondsUntil(FighterFor(player).readyAt, player.world.clock.Now());
}

void WriteCounts(Player& player, MsgArenaResponse& reply)
{
    const PeakFighter& fighter = FighterFor(player);
    reply.set_maxchallengecount(PeakRules(player)->count);
    reply.set_buycount(fighter.bought);
    reply.set_challengecount(fighter.challenges);
    reply.set_currentbuycost(PriceOf<CONFIG_PeakArena::peakArenaBuyCost>(player, fighter.bought + 1));
    reply.set_resetcost(PriceOf<CONFIG_PeakArena::peakArenaResetCost>(player, fighter.resets + 1));
    reply.set_cdtime(SecondsToWait(player));
}

// More than a read: it updates the best place and pays waiting coins before it fills the reply.
void WriteMainData(Player& player, MsgArenaResponse& reply)
{
    PeakFighter& fighter = FighterFor(player);
    const int32_t place = LadderFor(player).PlaceOf(player);
    // A smaller place is better, and 0 means that none is known yet. With a best of 12, reaching 9
    // gives 9, and falling to 20 later leaves it there.
    fighter.bestPlace = fighter.bestPlace > 0 ? std::min(fighter.bestPlace, place) : place;
    PayCoins(player);
    WriteCounts(player, reply);
    reply.set_gaincurrencyperhour(CoinsPerHour(player));
    WriteFighter(player, player, *reply.mutable_arenadata());
}

// --- the series

Player& RivalOf(Player& player, const std::string& id)
{
    // Refuses an unknown id, the player himself and anyone without a place on the ladder, so
    // callers get a rival whom they can use at once.
    Player* const rival = FindPerson(player.world, id);
    Require(rival && rival != &player && LadderFor(player).PlaceOf(*rival) > 0);
    return *rival;
}

void WriteRivals(Player& player, MsgArenaResponse& reply)
{
    const Ladder ladder = LadderFor(player);
    // The running number goes up with each request, so the ladder is asked with a different one
    // every time, starting at 0.
    for (Player* const rival : ladder.RivalsOf(player, PeakRivals, FighterFor(player).changes++))
    {
        ArenaInfo& info = *reply.add_listinfo();
        WriteProfile(ProfileOf(*rival), info);
        info.set_place(ladder.PlaceOf(*rival));
        info.set_wincount(WinsOf(*rival));
        info.set_qualityid(rival->records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, rival->id).qualityId);
    }
}

bool HasChallenge(Player& player)
{
    const PeakFighter& fighter = FighterFor(player);
    // With 5 a day and 2 bought, the seventh challenge is still allowed and the eighth is not.
    return fighter.challenges < PeakRules(player)->count + fighter.bought;
}

void BeginSeries(Player& player, const std::string& enemy)
{
    PeakFighter& fighter = FighterFor(player);
    Require(HasChallenge(player) && SecondsToWait(player) == 0);
    // The rival is checked before the challenge is counted, so a refusal costs nothing. The
    // challenge is spent at the start, whether or not the series is ever finished.
    fighter.enemy = RivalOf(player, enemy).id;
    ++fighter.challenges;
}

template <class Values>
std::map<std::string, int64_t> ReadHurt(const Values& values)
{
    std::map<std::string, int64_t> hurt;
    for (const HurtValue& value : values)
    {
        // If a hero is listed twice, the later value replaces the earlier one.
        hurt[value.heroid()] = static_cast<int64_t>(value.value());
    }
    return hurt;
}

void Remember(Player& player, Player& enemy, const MsgArenaRequest& report, int32_t placeUp)
{
    constexpr size_t Kept = 200;
    PeakLadder& all = player.world.states.Get<PeakLadder>();
    PeakSeries series{.id = ++all.lastNumber,
                      .time = player.world.clock.Now(),
                      .challenger = player.id,
                      .defender = enemy.id,
                      .isWon = report.win(),
                      .placeUp = placeUp,
                      .battles = {}};
    // Battle number i was fought by the teams at index i on both sides. The armies are stored as
    // copies taken at the end of the series, so later changes to heroes don't alter the log.
    const auto& own = FighterFor(player).teams;
    const auto& others = FighterFor(enemy).teams;
    // A series may be decided before all teams have fought, so there can be fewer records than
    // teams; surplus ones are ignored.
    for (int32_t i = 0; i < std::min(report.hurtrecord_size(), PeakTeams); ++i)
    {
        const HurtRecord& hurt = report.hurtrecord(i);
        series.battles.push_back({.team = others[i].id,
                                  .challenger = SimpleOf(ArmyOfTeam(player, own[i])),
                                  .defender = SimpleOf(ArmyOfTeam(enemy, others[i])),
                                  .challengerHurt = ReadHurt(hurt.myhurtvalue()),
                                  .defenderHurt = ReadHurt(hurt.enemyhurtvalue())});
    }
    all.series.push_back(std::move(series));
    // One is added at a time, so dropping the single oldest keeps the log at 200.
    if (all.series.size() > Kept)
    {
        all.series.erase(all.series.begin());
    }
}

// Keeps the client's copy in step with the state, so the score should change only through here. A
// negative amount is allowed: the new day uses one to get back to 0.
void AddScore(Player& player, int32_t score)
{
    int32_t& sum = FighterFor(player).score;
    sum += score;
    player.records.Change(DataSyn::USER_GAME_DATA, player.id)["peakArenaScore"] = sum;
}

/// For an open window.
void TellNews(Player& player)
{
    if (IsOnline(player))
    {
        MsgArenaResponse news;
        // Looks like the answer to a request for the main data. As that is filled by
        // WriteMainData, waiting coins are paid on the way.
        news.set_arenatype(GET_DATA);
        WriteMainData(player, news);
        player.Push(MsgDef::MSG_PEAK_ARENA, news);
    }
}

void EndSeries(Player& player, const MsgArenaRequest& report, MsgArenaResponse& reply)
{
    PeakFighter& fighter = FighterFor(player);
    // Only the series that was begun can be ended, and only against the same rival. The name is
    // cleared below, so the same report can't be counted a second time.
    Require(!fighter.enemy.empty() && fighter.enemy == report.userid());
    Player& enemy = RivalOf(player, fighter.enemy);
    fighter.enemy.clear();
    fighter.readyAt = player.world.clock.Now() + PeakRules(player)->cdTime * TimeUtil::ONE_SECOND_MILLIS;

    // A win can swap places and with them the hourly rate, so hours spent at the old place are
    // paid first, for both sides.
    for (Player* const each : {&player, &enemy}) // by the places that they have had
    {
        PayCoins(*each);
        PayForArenaPlaces(*each);
    }
    Ladder ladder = LadderFor(player);
    // A lost series moves nobody on the ladder.
    const int32_t placeUp = report.win() ? ladder.Beat(player, enemy) : 0;
    Remember(player, enemy, report, placeUp);
    // Losing earns a point too.
    AddScore(player, report.win() ? 2 : 1);
    WriteCounts(player, reply);
    reply.set_place(ladder.PlaceOf(player));
    reply.set_placeup(placeUp);
    reply.set_gaincurrencyperhour(CoinsPerHour(player));
    // The rival's window is out of date only if the places have changed.
    if (placeUp > 0)
    {
        TellNews(enemy);
    }
}

/// The keys are places in the lists of teams.
BattleSides TeamAgainstTeam(Player& player, const CopyCfg&, const BattleServer::BattleServerPara& battle)
{
    const PeakFighter& fighter = FighterFor(player);
    Player* const enemy = FindPerson(player.world, fighter.enemy);
    const auto own = TryParseInt(battle.postypekey());
    const auto other = TryParseInt(battle.postypekeyofenemy());
    // Indices run from 0 to 2, whereas the team ids begin at 1.
    const auto isTeam = [](const std::optional<int32_t>& key) { return key && *key >= 0 && *key < PeakTeams; };
    // The battle must be against the rival of the open series, so ARENA_FIGHT_START has to come
    // first. Otherwise the sides stay empty.
    if (!enemy || enemy->id != battle.enemyuserid() || !isTeam(own) || !isTeam(other))
    {
        return {};
    }
    return {.type = BattleSceneType::PVP_NORMAL_SERVER,
            .ours = {ArmyOfTeam(player, fighter.teams[*own])},
            .enemies = {ArmyOfTeam(*enemy, FighterFor(*enemy).teams[*other])}};
}

// --- the log

void WriteLog(Player& player, MsgArenaResponse& reply)
{
    for (const PeakSeries& series : player.world.states.Get<PeakLadder>().series)
    {
        const bool isChallenger = series.challenger == player.id;
        Player* const other = FindPerson(player.world, isChallenger ? series.defender : series.challenger);
        // Skips series of other people and those whose opponent can no longer be found.
        if (!other || (!isChallenger && series.defender != player.id))
        {
            continue;
        }
        ArenaRecord& record = *reply.add_listrecord();
        WriteProfile(ProfileOf(*other), record);
        // True for a challenger who won and for a defender whose challenger lost.
        record.set_win(series.isWon == isChallenger);
        record.set_placeup(isChallenger ? series.placeUp : -series.placeUp);
        record.set_time(series.time);
        record.set_challenge(isChallenger);
        record.set_recordid(static_cast<uint32_t>(series.id));
    }
}

// Refuses series that he took no part in and those that have dropped out of the log. The reference
// points into the shared list, so it must not be kept while series are added.
const PeakSeries& SeriesOf(const Player& player, uint32_t id)
{
    const auto& all = player.world.states.Get<PeakLadder>().series;
    const auto found = std::ranges::find(all, static_cast<int32_t>(id), &PeakSeries::id);
    Require(found != all.end() && (found->challenger == player.id || found->defender == player.id));
    return *found;
}

void WriteLogSide(const ArmyInfoSimple& army, PeakArenaUserData& side)
{
    const auto add = [&side](const ArmyHeroSimple& hero)
    {
        PeakArenaHeroData& data = *side.add_herodata();
        data.set_heroid(hero.id);
        data.set_headimage("");
        data.set_level(static_cast<uint32_t>(hero.level));
        data.set_starlv(static_cast<uint32_t>(hero.starLevel));
        data.set_qualityid(hero.qualityId);
        data.set_modelid(static_cast<uint32_t>(hero.modeId));
    };
    side.set_name(army.playerName);
    // Must be added before the heroes, because the head image below goes to the entry at index 0.
    add(*army.player);
    side.mutable_herodata(0)->set_headimage(army.playerHeadImage);
    std::ranges::for_each(army.heroList, [&add](const auto& hero) { add(*hero); });
    // Zeros tell of a side without a weapon.
    side.mutable_magicdata()->set_modelid(army.armyMagic ? static_cast<uint32_t>(army.armyMagic->modelId) : 0);
    side.mutable_magicdata()->set_level(army.armyMagic ? static_cast<uint32_t>(army.armyMagic->level) : 0);
}

template <class Values>
void WriteLogHurt(const std::map<std::string, int64_t>& hurt, Values& values)
{
    for (const auto& [hero, value] : hurt)
    {
        HurtValue& entry = *values.Add();
        entry.set_heroid(hero);
        entry.set_value(static_cast<uint64_t>(value));
    }
}

/// Whoever asks sees his own side's as his.
void WriteBattleHurt(const Player& player, const MsgArenaRequest& request, HurtRecord& record)
{
    const PeakSeries& series = SeriesOf(player, request.recordid());
    // The index counts the battles that were stored, which can be fewer than the teams.
    Require(request.hurtindex() < series.battles.size());
    const PeakBattle& battle = series.battles[request.hurtindex()];
    const bool isChallenger = series.challenger == player.id;
    record.set_teamid(static_cast<uint32_t>(battle.team));
    WriteLogHurt(isChallenger ? battle.challengerHurt : battle.defenderHurt, *record.mutable_myhurtvalue());
    WriteLogHurt(isChallenger ? battle.defenderHurt : battle.challengerHurt, *record.mutable_enemyhurtvalue());
}

// --- rewards for score

std::vector<std::shared_ptr<const PeakArenaScoreRewardCfg>> WaitingRewards(const Player& player, PeakFighter& fighter)
{
    const auto level = player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level");
    auto rows = player.world.tables.Get<PeakArenaScoreRewardCfg>(ConfigMgr::Instance().m_PeakArenaScoreRewardCfg, "key")
                    .ToList();
    std::erase_if(rows,
                  [&](const auto& row)
                  {
                      return level < row->minLevel || row->maxLevel < level || fighter.score < row->score ||
                             std::ranges::count(fighter.rewards, row->typeId) > 0;
                  });
    return rows;
}

/// All that wait for him, or the one named.
void TakeScoreRewards(Player& player, std::optional<int32_t> reward)
{
    PeakFighter& fighter = FighterFor(player);
    auto rows = WaitingRewards(player, fighter);
    // Without a named reward each row is compared with its own typeId, so none is removed. With
    // one, only its row is left, and only if it was waiting; a reward already taken ends in a
    // refusal below.
    std::erase_if(rows, [reward](const auto& row) { return reward.value_or(row->typeId) != row->typeId; });
    Require(!rows.empty());
    for (const auto& row : rows)
    {
        fighter.rewards.push_back(row->typeId);
        GiveAll(player, ParseRewards(row->reward, ',', '_'));
    }
}

void WriteScore(Player& player, MsgArenaResponse& reply)
{
    const PeakFighter& fighter = FighterFor(player);
    reply.set_currentscore(static_cast<uint32_t>(fighter.score));
    for (const int32_t reward : fighter.rewards)
    {
        reply.add_alreadygetrewardid(static_cast<uint32_t>(reward));
    }
}

void Handle(Player& player, const MsgArenaRequest& request, MsgArenaResponse& reply)
{
    PeakFighter& fighter = FighterFor(player);
    switch (request.arenatype())
    {
    case GET_DATA:
        return WriteMainData(player, reply);
    case CHANGE_ENEMY:
        return WriteRivals(player, reply);
    case CHANGE_HERO:
        return StoreTeams(player, request);
    case ENEMY_INFO:
    case ARENA_FIGHT_PREPARE:
        return WriteFighter(player, RivalOf(player, request.userid()), *reply.mutable_arenadata());
    case CLEAR_TIME:
        // Without this he could pay for clearing a wait that is already over.
        Require(SecondsToWait(player) > 0);
        PayFor<CONFIG_PeakArena::peakArenaResetCost>(player, fighter.resets);
        fighter.readyAt = 0;
        return WriteCounts(player, reply);
    case ARENA_FIGHT_START:
        BeginSeries(player, request.userid());
        return reply.set_challengecount(fighter.challenges);
    case ARENA_FIGHT_FINISH:
        EndSeries(player, request, reply);
        // Comes after EndSeries, so a report that is refused doesn't count as a fight.
        return player.Did({Deed::Fight, CopyType::COPY_TYPE_PEAK_ARENA, request.win()});
    case GET_PLACE:
        return reply.set_place(LadderFor(player).PlaceOf(player));
    case SWITCH_OVER:
        return ReorderTeams(player, request);
    case BUY_CHALLENGE_COUNT:
        if (!HasChallenge(player)) // else a new day has brought some, of which he hears now
        {
            PayFor<CONFIG_PeakArena::peakArenaBuyCost>(player, fighter.bought);
        }
        return WriteCounts(player, reply);
    case FIGHT_CONTINUE:
        // Changes nothing: it only confirms that this series is still open.
        return Require(!fighter.enemy.empty() && fighter.enemy == request.userid());
    case GET_SCORE_REWARD:
        TakeScoreRewards(player, static_cast<int32_t>(request.scorerewardid()));
        return WriteScore(player, reply);
    case GET_ALL_SCORE_REWARD:
        TakeScoreRewards(player, {});
        return WriteScore(player, reply);
    case GET_SCORE_REWARD_VIEW:
        return WriteScore(player, reply);
    case ARENA_RECORD:
    case GET_RECORD:
        return WriteLog(player, reply);
    case GET_RECORD_DETAIL:
        for (const PeakBattle& battle : SeriesOf(player, request.recordid()).battles)
        {
            PeakArenaDetailRecord& record = *reply.add_challengerecords();
            WriteLogSide(battle.challenger, *record.mutable_challenger());
            WriteLogSide(battle.defender, *record.mutable_defender());
        }
        return;
    case GET_HURT_DETAIL:
        return WriteBattleHurt(player, request, *reply.mutable_hurtdetail());
    default:
        Require(false);
    }
}

void Answer(Player& player, const MsgArenaRequest& request, MsgArenaResponse& reply)
{
    try
    {
        Require(IsOpen(player, eOpenLevelType::PEAK_ARENA));
        Handle(player, request, reply);
    }
    catch (const Refusal&)
    {
        // Removes whatever was written before the refusal. Only the reply is undone, not the
        // player's state, so a handler has to make its checks before its changes.
        reply.Clear();
        reply.set_arenaresulttype(ARENA_FAIL);
    }
    // Set after the clearing, which would wipe it, so the client can match a failure to its
    // request as well.
    reply.set_arenatype(request.arenatype());
}

// The main role counts once for each team, as he fights in all of them.
int32_t PowerOfTeams(Player& player)
{
    int32_t power = 0;
    for (const PeakTeam& team : FighterFor(player).teams)
    {
        power += SimpleOf(ArmyOfTeam(player, team)).teamFighting;
    }
    return power;
}

// Each fighter of the army, the main role included, is given the same amount.
template <class Values>
void WriteDamage(const ArmyInfo& army, int64_t damage, Values& values)
{
    const auto write = [&](const ArmyHero& fighter)
    {
        HurtValue& hurt = *values.Add();
        hurt.set_heroid(fighter.roleBaseInfo->id);
        hurt.set_value(static_cast<uint64_t>(damage));
    };
    write(*army.player);
    std::ranges::for_each(army.heroList, [&](const auto& hero) { write(*hero); });
}

/// He wins if he is the stronger one today, in two battles.
void LetResidentChallenge(Player& player)
{
    constexpr int32_t Battles = 2;
    Player* const next = LadderFor(player).NextResident(player);
    if (!next)
    {
        return;
    }
    Player& resident = *next;
    // The result is put in the form of a client's report with the resident as the challenger, so
    // that EndSeries can treat both alike.
    MsgArenaRequest report;
    report.set_userid(player.id);
    report.set_win(DoesResidentWin(player.world, PowerOfTeams(resident), PowerOfTeams(player)));
    for (int32_t i = 0; i < Battles; ++i)
    {
        const ArmyInfo attackers = ArmyOfTeam(resident, FighterFor(resident).teams[i]);
        const ArmyInfo defenders = ArmyOfTeam(player, FighterFor(player).teams[i]);
        HurtRecord& hurt = *report.add_hurtrecord();
        WriteDamage(attackers, DamageOfEach(attackers, defenders, report.win()), *hurt.mutable_myhurtvalue());
        WriteDamage(defenders, DamageOfEach(defenders, attackers, !report.win()), *hurt.mutable_enemyhurtvalue());
    }
    // EndSeries demands an open series against the reported rival. Setting it here bypasses
    // BeginSeries, so the resident spends no challenge and needs no waiting time to be over.
    FighterFor(resident).enemy = player.id;
    MsgArenaResponse reply;
    EndSeries(resident, report, reply);
}

void BeginDay(Player& player)
{
    if (!IsOpen(player, eOpenLevelType::PEAK_ARENA))
    {
        return; // his coins count from his first visit on
    }
    PeakFighter& fighter = FighterFor(player);
    // Read before the counts are reset, as it decides at the end whether he gets the news.
    const bool hasFought = fighter.challenges > 0;
    // Must run while the old score and the list of taken rewards still stand; after the reset
    // nothing would be waiting.
    for (const auto& row : WaitingRewards(player, fighter))
    {
        MailScoreReward(player, "巅峰竞技场", row->score, row->reward);
    }
    fighter.challenges = fighter.bought = fighter.resets = 0;
    fighter.rewards.clear();
    // Brings the score to 0 in both the state and the client's record.
    AddScore(player, -fighter.score);
    LetResidentChallenge(player);
    if (hasFought)
    {
        TellNews(player);
    }
}

void LightScoreReward(Player& player)
{
    constexpr int32_t ScoreReward = 156;
    // Reads the state without FighterFor, so settling doesn't set up teams or start the coins for
    // someone who has never come here.
    player.SetRedPoint(ScoreReward, !WaitingRewards(player, player.states.Get<PeakFighter>()).empty());
}

} // namespace

std::vector<Player*> PeakArenaFighters(const Player& player)
{
    return LadderFor(player).Players();
}

int32_t PeakArenaPlace(const Player& player)
{
    return LadderFor(player).PlaceOf(player);
}

// Compares the stored ids, even if WeaponFor would now choose the carried weapon. Someone without
// teams gets false and is not set up by the question.
bool IsInPeakTeam(Player& player, const std::string& weapon)
{
    return std::ranges::count(player.states.Get<PeakFighter>().teams, weapon, &PeakTeam::weapon) > 0;
}

/// Residents have other heroes than before.
void RenewPeakTeams(Player& player)
{
    if (IsResident(player))
    {
        // Only the teams are replaced; score, counts and place stay as they were.
        player.states.Get<PeakFighter>().teams = FirstTeams(player);
    }
}

void AddPeakArena(Services& services)
{
    services.Add(MsgDef::MSG_PEAK_ARENA, Answer);
    services.battles[CopyType::COPY_TYPE_PEAK_ARENA] = TeamAgainstTeam;
    services.onNewDay.push_back(BeginDay);
    services.onSettle.push_back(LightScoreReward);
}

} // namespace localserver
