/*
 * Runs the arena, where players fight for places on a ladder that the whole world shares.
 * AnswerArena handles the client's requests, and most of them read or change the player's own
 * ArenaState. A fight goes through four steps that rely on each other: Prepare stores the enemy,
 * Start stores the lineup, ArenaSides counts the fight when the battle asks for its armies, and
 * Finish settles places, score and log. Besides that, BeginArenaDay resets the daily counts, and
 * ShowNews pays for the evenings that have passed and sets the red points. The evenings must be
 * paid before places change, which is why Beat does it first.
 */
#include "localserver/services/Arena.h"

#include "arena/ArenaCfgHelper.h"
#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "localserver/Armies.h"
#include "localserver/Days.h"
#include "localserver/Gifts.h"
#include "localserver/Ladder.h"
#include "localserver/OpenLevels.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "localserver/services/PeakArena.h"
#include "localserver/services/Privileges.h"
#include "playerdata/RewardText.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/arena/ArenaTables.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <google/protobuf/text_format.h>
#include <ranges>

using namespace ArenaService;

namespace localserver
{

namespace
{

// How many rivals are asked of the ladder. WriteArena and Prepare must use the same number, or a
// rival shown to the player could be refused when he challenges him.
constexpr int32_t Offered = 3;
// Keys of two lineups stored apart under ArenaPos, so that arranging an attack leaves the defence
// as it was.
const std::string AttackKey = "1";
const std::string DefenceKey = "2";

// There is one for the whole world, held in world.states, while ArenaState belongs to a single
// player.
struct ArenaLadder
{
    LadderPlaces places;
};
RECORD_FIELDS(ArenaLadder, places)

struct ArenaFight
{
    // Counted per player, from lastFight. The client names a fight by it when it asks for the
    // damage.
    int32_t id = 0;
    std::string other;
    bool isWin = false;
    bool isChallenge = false; // by the player himself
    // Negative when the fight cost places, 0 when none changed hands.
    int32_t placeUp = 0;
    int64_t time = 0;
    // The camps in it are already turned to the view of the log's owner, so it can be sent as it
    // is.
    std::string damage; // a reply with it, as protobuf's text
};
RECORD_FIELDS(ArenaFight, id, other, isWin, isChallenge, placeUp, time, damage)

struct ArenaState
{
    int32_t fights = 0; // today
    int32_t bought = 0; // today
    // Requests for other rivals since he last gained places. RivalsOf takes it, so the same value
    // gives Prepare the list that WriteArena has shown.
    int32_t changes = 0;
    // In milliseconds of the world's clock. Nothing counts down: the wait is worked out from it
    // whenever it is needed.
    int64_t readyAt = 0; // for the next fight
    int32_t score = 0;   // today
    std::vector<int32_t> scoresTaken;
    int32_t bestPlace = 0; // ever; 0 before he first came
    std::vector<int32_t> stagesTaken;
    std::string enemy; // whom he has challenged
    // Set when the battle first gets its armies, cleared by the report or by preparing another
    // fight. While it is set, the fight has already been counted.
    bool isFighting = false;
    std::vector<ArenaFight> log; // the latest first
    int32_t lastFight = 0;
    bool hasNews = false; // in the log
    // Midnight of the last day whose evening payment is settled; 0 until PayForArenaPlaces has run
    // once.
    int64_t paidUntil = 0;
};
RECORD_FIELDS(ArenaState, fights, bought, changes, readyAt, score, scoresTaken, bestPlace, stagesTaken, enemy,
              isFighting, log, lastFight, hasNews, paidUntil)

using ArenaRules = CONFIG_arena::arenaInfo;

// The row is found by its copy type and not by its key. Without one the request is refused, so
// callers never get a null pointer.
std::shared_ptr<const ArenaRules> RulesOf(Player& player)
{
    const auto rows = player.world.tables.Get<ArenaRules>().ToList();
    const auto row =
        std::ranges::find(rows, CopyType::COPY_TYPE_ARENA, [](const auto& rules) { return rules->copyType; });
    return row != rows.end() ? *row : throw Refusal{500, "no arena"};
}

// Made anew for each use from the shared places; what lasts is in world.states.
Ladder LadderOf(const Player& player)
{
    return {player.world.states.Get<ArenaLadder>().places, player, eOpenLevelType::ARENA};
}

bool Has(const std::vector<int32_t>& keys, int32_t key)
{
    return std::ranges::count(keys, key) > 0;
}

// With 5 free fights, 2 bought and 6 fought, 1 is left. The lower bound keeps it from going
// negative, for instance when the table's count is lowered after he has fought.
int32_t FightsLeft(Player& player)
{
    const ArenaState& state = player.states.Get<ArenaState>();
    return std::max(RulesOf(player)->count + state.bought - state.fights, 0);
}

int32_t SecondsToWait(Player& player)
{
    return SecondsUntil(player.states.Get<ArenaState>().readyAt, player.world.clock.Now());
}

/// Whoever hasn't arranged it yet fights as in the campaign.
Places ArenaLineup(const Player& player, const std::string& key)
{
    const bool isStored = HasLineup(player, key, BattleCommon::ArenaPos);
    return isStored ? StoredLineup(player, key, BattleCommon::ArenaPos) : StoredLineup(player, "copy");
}

Places DefenceOf(const Player& player)
{
    Places places = ArenaLineup(player, DefenceKey);
    if (IsResident(player))
    {
        // Keeps the first place and as many after it as the resident has heroes in his team. The
        // minimum is needed because resize with a larger number would append empty places.
        places.resize(std::min(places.size(), 1 + HeroesInTeamOf(player)));
    }
    return places;
}

// Worked out from the defence, also for someone who attacks, and from his present army at each
// call.
int32_t PowerOf(Player& defender)
{
    return SimpleOf(ArmyOf(defender, DefenceOf(defender))).teamFighting;
}

// --- what the client hears

void WriteHero(const ArmyHero& fighter, HeroData& hero)
{
    const RoleBaseInfo& role = *fighter.roleBaseInfo;
    hero.set_heroid(role.id);
    hero.set_templeteid(role.TemplateId());
    hero.set_level(role.level);
    hero.set_starlevel(role.starLevel);
    hero.set_fighting(fighter.fighting);
    hero.set_qualityid(role.qualityId);
}

void WriteFighter(Player& player, const Ladder& ladder, ArenaData& data)
{
    const ArmyInfo army = ArmyOf(player, DefenceOf(player));
    WriteProfile(ProfileOf(player), data);
    data.set_place(ladder.PlaceOf(player));
    data.set_fighting(SimpleOf(army).teamFighting);
    for (const auto& hero : army.heroList)
    {
        WriteHero(*hero, *data.add_heros());
    }
    data.set_templeteid(player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, player.id).TemplateId());
    const ArenaState& state = player.states.Get<ArenaState>();
    // Counts the wins still in the log, defences included, so it can't exceed the number of fights
    // that Remember keeps.
    data.set_wincount(static_cast<int32_t>(std::ranges::count(state.log, true, &ArenaFight::isWin)));
    if (army.armyMagic)
    {
        // An army may come without a magic weapon; both fields then stay unset.
        data.set_magicid(army.armyMagic->modelId);
        data.set_magiclevel(army.armyMagic->level);
    }
}

void WriteRival(Player& rival, const Ladder& ladder, ArenaInfo& info)
{
    WriteProfile(ProfileOf(rival), info);
    info.set_place(ladder.PlaceOf(rival));
    info.set_fighting(PowerOf(rival));
    info.set_modelid(static_cast<int32_t>(rival.records.Number(DataSyn::ROLE_BASE_ITEM, rival.id, "modeId")));
    info.set_magicmodelid(static_cast<uint32_t>(rival.records.Number(DataSyn::USER_MAGIC, rival.id, "modelId")));
}

/// The client takes each list of rivals for the new one, so all of these replies have it.
void WriteArena(Player& player, MsgArenaResponse& reply)
{
    const Ladder ladder = LadderOf(player);
    ArenaState& state = player.states.Get<ArenaState>();
    if (state.bestPlace == 0)
    {
        // His first visit fixes where he began. It has to happen before the best place is written
        // below, or the client would be told 0.
        state.bestPlace = ladder.PlaceOf(player);
    }
    ArenaData& data = *reply.mutable_arenadata();
    WriteFighter(player, ladder, data);
    data.set_maxplace(state.bestPlace);
    data.set_remaincount(FightsLeft(player));
    data.set_cdtime(SecondsToWait(player));
    for (Player* const rival : ladder.RivalsOf(player, Offered, state.changes))
    {
        WriteRival(*rival, ladder, *reply.add_listinfo());
    }
    const auto rules = RulesOf(player);
    reply.set_resetcost(rules->cost);
    reply.set_buytimescost(rules->buyTimesCost);
    reply.set_buytimes(state.bought);
}

void WriteLog(Player& player, MsgArenaResponse& reply)
{
    ArenaState& state = player.states.Get<ArenaState>();
    // Reading the log is what ends the news; the red point goes out when ShowNews runs next.
    state.hasNews = false;
    for (const ArenaFight& fight : std::views::reverse(state.log)) // the latest one last
    {
        // A fight whose opponent can't be found is left out of the reply but stays in the log.
        // Profile and power are those of now, not of the time of the fight.
        if (Player* const other = FindPerson(player.world, fight.other))
        {
            ArenaRecord& record = *reply.add_listrecord();
            WriteProfile(ProfileOf(*other), record);
            record.set_fighting(PowerOf(*other));
            record.set_recordid(fight.id);
            record.set_win(fight.isWin ? 1 : 0);
            record.set_placeup(fight.placeUp);
            record.set_time(fight.time);
            record.set_challenge(fight.isChallenge ? 1 : 0);
        }
    }
}

// --- fights

void Remember(Player& player, ArenaFight fight)
{
    constexpr size_t Kept = 50;
    ArenaState& state = player.states.Get<ArenaState>();
    fight.id = ++state.lastFight;
    fight.time = player.world.clock.Now();
    // Only fights that others began are news, and they stay so when he fights himself afterwards.
    state.hasNews = state.hasNews || !fight.isChallenge;
    state.log.insert(state.log.begin(), std::move(fight));
    // The new one was put in front, so this drops the oldest. Without the minimum a short log
    // would be filled up with empty fights.
    state.log.resize(std::min(state.log.size(), Kept));
}

/// Of a report, as one side sees it.
std::string DamageOf(const MsgArenaRequest& report, bool isAttacker)
{
    MsgArenaResponse damage;
    // The text is later parsed as a whole reply, so it has to carry its own type.
    damage.set_arenatype(GET_HURT_VALUE);
    *damage.mutable_hurtvalue() = report.hurtvalue();
    for (HurtValue& hurt : *damage.mutable_hurtvalue())
    {
        // The report is written from the attacker's side. For him the camps stay; for the defender
        // they are swapped: an entry of the camp Enemy gives false == false, which is true, and
        // becomes Me.
        const bool isOwn = (hurt.camp() == BattleCommon::Me) == isAttacker;
        hurt.set_camp(isOwn ? BattleCommon::Me : BattleCommon::Enemy);
    }
    std::string text;
    google::protobuf::TextFormat::PrintToString(damage, &text);
    return text;
}

void Prepare(Player& player, const std::string& enemy, MsgArenaResponse& reply)
{
    const Ladder ladder = LadderOf(player);
    ArenaState& state = player.states.Get<ArenaState>();
    // The list is worked out again and not remembered. If the ladder has moved since the client
    // got it, the chosen enemy may be gone from it, and the challenge is refused before anything
    // is stored.
    const auto rivals = ladder.RivalsOf(player, Offered, state.changes);
    const auto rival = std::ranges::find(rivals, enemy, &Player::id);
    if (rival == rivals.end())
    {
        throw Refusal{500, "对手的名次已变化"};
    }
    state.enemy = enemy;
    // Gives up a fight that was never reported. It stays counted, and the new one will be counted
    // too; if the flag were kept, ArenaSides would let the new fight pass for free.
    state.isFighting = false;
    WriteFighter(**rival, ladder, *reply.mutable_arenadata());
    for (const EmbattleHeroPosition& place : ArenaLineup(player, AttackKey))
    {
        reply.add_atklist(place.id);
    }
}

// Attack and defence lists can have different message types; they only need to offer heroid and
// pos.
template <class Positions>
Places PlacesOf(const Positions& positions)
{
    Places places;
    for (const auto& position : positions)
    {
        places.push_back({position.heroid(), position.pos()});
    }
    return places;
}

/// The battle then asks for the usual lineup.
bool Start(Player& player, const MsgArenaRequest& request)
{
    const Places places = PlacesOf(request.atkidlist());
    // The user id must not be empty, because Finish clears the stored enemy and an empty one would
    // then match it. The lineups come last, so a refused start leaves them alone, and "default" is
    // stored only if the arena has accepted the places. Nothing is counted yet; ArenaSides does
    // that.
    return !request.userid().empty() && request.userid() == player.states.Get<ArenaState>().enemy &&
           FightsLeft(player) > 0 && SecondsToWait(player) == 0 &&
           StoreLineup(player, AttackKey, places, BattleCommon::ArenaPos) && StoreLineup(player, "default", places);
}

/// It comes without the main role, who takes the place that is left.
bool StoreDefence(Player& player, const MsgArenaRequest& request)
{
    Places places = PlacesOf(request.heroids());
    // Looks for the lowest position nobody has: with heroes at 0, 1 and 3 it ends at 2, with no
    // heroes at 0.
    int32_t free = 0;
    while (std::ranges::count(places, free, &EmbattleHeroPosition::pos) > 0)
    {
        ++free;
    }
    places.insert(places.begin(), {player.id, free});
    return StoreLineup(player, DefenceKey, places, BattleCommon::ArenaPos);
}

/// Whoever leaves the fight has lost it.
BattleSides ArenaSides(Player& player, const CopyCfg&, const BattleServer::BattleServerPara& battle)
{
    ArenaState& state = player.states.Get<ArenaState>();
    Player* const enemy = FindPerson(player.world, state.enemy);
    // Empty sides mean that there is no battle. It must be against the enemy whom Prepare has
    // stored.
    if (!enemy || battle.enemyuserid() != state.enemy)
    {
        return {};
    }
    // The battle may ask more than once for the same fight. Only the first time are the limits
    // checked and the fight counted; a second check could fail because of the wait set here.
    if (!state.isFighting)
    {
        if (FightsLeft(player) == 0 || SecondsToWait(player) > 0)
        {
            return {};
        }
        state.isFighting = true;
        ++state.fights;
        // The loser's wait holds from the start, so leaving doesn't shorten it. Finish replaces
        // it, counted from the moment of the report.
        state.readyAt = player.world.clock.Now() + RulesOf(player)->loseCdTime * TimeUtil::ONE_SECOND_MILLIS;
    }
    // The player fights with the lineup the battle names, the enemy with his defence, whatever he
    // himself attacks with.
    return {.type = BattleSceneType::PVP_NORMAL_SERVER,
            .ours = {ArmyOf(player, StoredLineup(player, battle.postypekey()))},
            .enemies = {ArmyOf(*enemy, DefenceOf(*enemy))}};
}

/// Gives the places gained.
int32_t Beat(Player& winner, Player& loser)
{
    // Payment goes by the place held at the moment of paying. Evenings still owed to either of
    // them must therefore be paid before the places change, or they would be paid for the new
    // place.
    PayForArenaPlaces(winner);
    PayForArenaPlaces(loser);
    return LadderOf(winner).Beat(winner, loser);
}

void Rise(Player& player, int32_t places, int32_t place, MsgArenaResponse& reply)
{
    constexpr int32_t GoldForPlace = 2;
    int32_t& best = player.states.Get<ArenaState>().bestPlace;
    // Without a best place yet, the one he held before this fight counts: now 40 after gaining 10
    // makes 50.
    const int32_t before = best > 0 ? best : place + places;
    HistoryRankingRise& rise = *reply.mutable_history();
    rise.set_historyranking(before);
    rise.set_currentranking(place);
    rise.set_rankingup(places);
    best = std::min(before, place);
    if (best < before)
    {
        // Gold is only for places better than his best. Whoever rises from 60 to 45 with a best of
        // 50 gets it for 5 places, so 10 gold; with a best of 30 he gets none.
        rise.set_goldaward((before - best) * GoldForPlace);
        player.Give(static_cast<int32_t>(eSpecialItemId::Gold), rise.goldaward());
    }
}

/// A report may come twice.
void Finish(Player& player, const MsgArenaRequest& report, MsgArenaResponse& reply)
{
    ArenaState& state = player.states.Get<ArenaState>();
    Player* const enemy = FindPerson(player.world, report.userid());
    // The first report clears isFighting and the enemy, so a second one ends here and brings
    // neither score nor places. The reply then has nothing but its type.
    if (!enemy || !state.isFighting || report.userid() != state.enemy)
    {
        return;
    }
    state.isFighting = false;
    state.enemy.clear();
    const bool isWin = report.win() == 1;
    const auto rules = RulesOf(player);
    state.readyAt =
        player.world.clock.Now() + (isWin ? rules->winCdTime : rules->loseCdTime) * TimeUtil::ONE_SECOND_MILLIS;
    // The table has the points as text. The sum stops at the day's maximum: with 95 points, 10
    // more and a maximum of 100, he has 100.
    state.score = std::min(state.score + ParseInt(isWin ? rules->winScore : rules->failScore), rules->maxScore);

    const int32_t places = isWin ? Beat(player, *enemy) : 0;
    // A win need not bring places. Then the best place and the count of changes stay, and so does
    // his offer of rivals unless the ladder moves otherwise.
    if (places > 0)
    {
        state.changes = 0;
        // The ladder is asked again after Beat, so this is the new place.
        Rise(player, places, LadderOf(player).PlaceOf(player), reply);
    }
    Remember(
        player,
        {.other = enemy->id, .isWin = isWin, .isChallenge = true, .placeUp = places, .damage = DamageOf(report, true)});
    // The defender gets the same fight mirrored: the other result, the places with the opposite
    // sign and the camps swapped. As isChallenge stays false, it is news for him.
    Remember(*enemy, {.other = player.id, .isWin = !isWin, .placeUp = -places, .damage = DamageOf(report, false)});
}

// Writes the report of a battle that wasn't played. The main role and the heroes of the army get
// the same damage, and nobody is shown as dead.
void WriteDamage(const ArmyInfo& army, int64_t damage, BattleCommon::ePlayerCamp camp, MsgArenaRequest& report)
{
    const auto write = [&](const ArmyHero& fighter, BattleCommon::ePlayerType type)
    {
        const RoleBaseInfo& role = *fighter.roleBaseInfo;
        HurtValue& hurt = *report.add_hurtvalue();
        hurt.set_heroid(role.TemplateId());
        hurt.set_value(static_cast<float>(damage));
        hurt.set_icon("");
        hurt.set_startlevel(role.starLevel);
        hurt.set_level(role.level);
        hurt.set_isdead(false);
        hurt.set_playertype(type);
        hurt.set_camp(camp);
        hurt.set_hp(0);
        hurt.set_sp(0);
        hurt.set_quality(role.qualityId);
    };
    write(*army.player, BattleCommon::MAINPLAYER);
    std::ranges::for_each(army.heroList, [&](const auto& hero) { write(*hero, BattleCommon::HIRE); });
}

/// A resident tries to take his place.
void BeChallenged(Player& player)
{
    // Nothing happens while the arena is closed to the player or when the ladder names no
    // resident.
    Player* const resident = IsOpen(player, eOpenLevelType::ARENA) ? LadderOf(player).NextResident(player) : nullptr;
    if (resident)
    {
        // Decided by the power of both defences. The result is turned round, since isWin is meant
        // for the player here.
        const bool isWin = !DoesResidentWin(player.world, PowerOf(*resident), PowerOf(player));
        // Beat gives what the resident gained, so the log below has it with a minus. If the player
        // has won, the ladder isn't touched.
        const int32_t places = isWin ? 0 : Beat(*resident, player);
        const ArmyInfo own = ArmyOf(player, DefenceOf(player));
        const ArmyInfo attackers = ArmyOf(*resident, DefenceOf(*resident));
        MsgArenaRequest report; // the resident's
        WriteDamage(attackers, DamageOfEach(attackers, own, !isWin), BattleCommon::Me, report);
        WriteDamage(own, DamageOfEach(own, attackers, isWin), BattleCommon::Enemy, report);
        // The report has the resident as the attacker, hence false to turn the camps. Only the
        // player gets an entry; the resident's log stays as it is.
        Remember(player,
                 {.other = resident->id, .isWin = isWin, .placeUp = -places, .damage = DamageOf(report, false)});
    }
}

// --- rewards

using Score = CONFIG_arena::arenaScore;

bool IsWaiting(const ArenaState& state, const Score& row)
{
    return state.score >= row.score && !Has(state.scoresTaken, row.key);
}

/// Saved players may have taken it when the stages were numbered from 1 to 7, the other way round.
bool IsTaken(const ArenaState& state, const ArenaHistoryRewardCfg& stage)
{
    // Numbers from 1 to 7 turned round this way belong to stages 11 to 17: stage 11 looks for 7,
    // stage 17 for 1. The two ranges don't overlap, so an old number can't be taken for a new one.
    return Has(state.stagesTaken, stage.stageId) || Has(state.stagesTaken, 18 - stage.stageId);
}

bool IsWaiting(const ArenaState& state, const ArenaHistoryRewardCfg& stage)
{
    // A smaller place is better. The first condition is needed because 0 means that he hasn't come
    // yet, and it would otherwise meet any positive limit.
    return state.bestPlace > 0 && state.bestPlace <= stage.GetRankLimit() && !IsTaken(state, stage);
}

auto StagesOf(Player& player)
{
    return player.world.tables.Get<ArenaHistoryRewardCfg>(ConfigMgr::Instance().m_ArenaHistoryRewardCfg).ToList();
}

// Gives nothing for an unknown key, too low a score or a reward already taken. The key is noted
// before the goods are given, so asking again fails until the new day clears the list.
bool TakeScore(Player& player, int32_t key)
{
    ArenaState& state = player.states.Get<ArenaState>();
    const auto row = player.world.tables.Get<Score>().Find(key);
    if (!row || !IsWaiting(state, *row))
    {
        return false;
    }
    state.scoresTaken.push_back(key);
    GiveAll(player, ParseRewards(row->reward, ',', '_'));
    return true;
}

// Measured by the best place he ever had, so falling back later costs him no stage. Unlike the
// scores, these are not cleared on a new day.
bool TakeStage(Player& player, int32_t id)
{
    ArenaState& state = player.states.Get<ArenaState>();
    for (const auto& stage : StagesOf(player))
    {
        if (stage->stageId == id && IsWaiting(state, *stage))
        {
            state.stagesTaken.push_back(id);
            GiveAll(player, ParseRewards(stage->reward, ',', '_'));
            return true;
        }
    }
    return false;
}

void WriteScore(Player& player, MsgArenaResponse& reply)
{
    const ArenaState& state = player.states.Get<ArenaState>();
    reply.set_currentscore(state.score);
    reply.mutable_getcount()->Add(state.scoresTaken.begin(), state.scoresTaken.end());
}

void WriteStages(Player& player, MsgArenaResponse& reply)
{
    WriteArena(player, reply);
    const ArenaState& state = player.states.Get<ArenaState>();
    std::map<int32_t, int32_t> sums;
    for (const auto& stage : StagesOf(player))
    {
        const bool isTaken = IsTaken(state, *stage);
        ArenaHisRewardView& view = *reply.mutable_historyreward()->add_rewardview();
        view.set_rewardid(stage->stageId);
        view.set_gainreward(isTaken);
        // Only stages already taken add to the sums; the others are listed without them. Two taken
        // stages with 100 and 50 of one item make a single entry of 150.
        for (const TagItemInfo& reward : isTaken ? ParseRewards(stage->reward, ',', '_') : std::vector<TagItemInfo>())
        {
            sums[reward.itemID] += reward.itemNum;
        }
    }
    for (const auto& [item, count] : sums)
    {
        ArenaHistoryRewardSum& sum = *reply.mutable_historyreward()->add_rewardsum();
        sum.set_itemid(item);
        sum.set_num(count);
    }
}

void PayForPlace(Player& player, const std::string& ladder, int32_t place)
{
    for (const auto& row :
         player.world.tables.Get<ArenaPrizeCfg>(ConfigMgr::Instance().m_ArenaPrizeCfg, "range").ToList())
    {
        // The first row that fits ends the search, so there is one mail for each call. A place
        // that no row covers brings none.
        if (row->IsFor(place))
        {
            return SendMail(player,
                            {.title = ladder + "排名奖励",
                             .content = "你在" + ladder + "中位列第" + std::to_string(place) + "名，请领取奖励。",
                             .goods = row->prize});
        }
    }
}

void ShowNews(Player& player)
{
    constexpr int32_t LogPoint = 127;
    constexpr int32_t ScorePoint = 128;
    constexpr int32_t StagePoint = 129;
    PayForArenaPlaces(player);
    const ArenaState& state = player.states.Get<ArenaState>();
    // The rows are of two types, and the overload of IsWaiting is chosen by them. That is why one
    // lambda serves both scores and stages.
    const auto isWaiting = [&state](const auto& row) { return IsWaiting(state, *row); };
    player.SetRedPoint(LogPoint, state.hasNews);
    player.SetRedPoint(ScorePoint, std::ranges::any_of(player.world.tables.Get<Score>().ToList(), isWaiting));
    player.SetRedPoint(StagePoint, std::ranges::any_of(StagesOf(player), isWaiting));
}

// --- requests

bool PayGold(Player& player, int32_t price)
{
    // A price of 0 or less counts as paid, without asking for gold.
    return price <= 0 || player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), price);
}

/// Whoever asks for one while he has some doesn't know yet that a new day has brought them.
bool BuyFight(Player& player)
{
    ArenaState& state = player.states.Get<ArenaState>();
    // Paying stands last, so no gold is taken from someone who still has fights or has reached the
    // limit of his privilege.
    if (FightsLeft(player) > 0 || state.bought >= PrivilegeOf(player, Privilege::arenaMaxCount) ||
        !PayGold(player, RulesOf(player)->buyTimesCost))
    {
        return false;
    }
    ++state.bought;
    return true;
}

bool EndWait(Player& player)
{
    // Without a wait this succeeds and costs nothing. Otherwise the privilege is checked before
    // the gold is taken.
    if (SecondsToWait(player) > 0)
    {
        if (PrivilegeOf(player, Privilege::isAllowResetArena) == 0 || !PayGold(player, RulesOf(player)->cost))
        {
            return false;
        }
        player.states.Get<ArenaState>().readyAt = 0;
    }
    return true;
}

void ShowDamage(Player& player, int32_t id, MsgArenaResponse& reply)
{
    const ArenaState& state = player.states.Get<ArenaState>();
    const auto fight = std::ranges::find(state.log, id, &ArenaFight::id);
    // The fight may have dropped out of the log meanwhile. Parsing clears the reply first, so the
    // type set by AnswerArena is lost and the stored text's own type takes its place.
    if (fight == state.log.end() || !google::protobuf::TextFormat::ParseFromString(fight->damage, &reply))
    {
        throw Refusal{500, "战报已过期"};
    }
}

void ShowFighter(Player& player, const std::string& id, MsgArenaResponse& reply)
{
    Player* const other = FindPerson(player.world, id);
    if (!other)
    {
        throw Refusal{400, "no such player"};
    }
    // The place is looked up in the ladder of the player who asks.
    WriteFighter(*other, LadderOf(player), *reply.mutable_arenadata());
}

void AnswerArena(Player& player, const MsgArenaRequest& request, MsgArenaResponse& reply)
{
    if (const std::string why = WhyClosed(player, eOpenLevelType::ARENA); !why.empty())
    {
        throw Refusal{503, why}; // the client shows this one whatever has asked
    }
    reply.set_arenatype(request.arenatype());
    // For requests that can fail without an error: the client gets the result and, in most cases,
    // the present state with it. The change is made before the state is written, so the reply
    // already shows it.
    const auto tell = [&reply](bool isDone) { reply.set_arenaresulttype(isDone ? ARENA_SUCCESS : ARENA_FAIL); };
    switch (request.arenatype())
    {
    case CHANGE_ENEMY:
        ++player.states.Get<ArenaState>().changes;
        return WriteArena(player, reply);
    case GET_INFO:
        return WriteArena(player, reply);
    case CLEAR_TIME:
        tell(EndWait(player));
        return WriteArena(player, reply);
    case BUY_TIMES:
        tell(BuyFight(player));
        return WriteArena(player, reply);
    case CHANGE_HERO:
        tell(StoreDefence(player, request));
        return WriteFighter(player, LadderOf(player), *reply.mutable_arenadata());
    case ARENA_RECORD:
        return WriteLog(player, reply);
    case GET_HURT_VALUE:
        return ShowDamage(player, request.recordid(), reply);
    case ENEMY_INFO:
        return ShowFighter(player, request.userid(), reply);
    case ARENA_FIGHT_PREPARE:
        return Prepare(player, request.userid(), reply);
    case ARENA_FIGHT_START:
        return tell(Start(player, request));
    case ARENA_FIGHT_FINISH:
        return Finish(player, request, reply);
    case GET_REWARD:
        tell(TakeScore(player, request.rewardid()));
        return WriteScore(player, reply);
    case SCORE:
        return WriteScore(player, reply);
    case HIS_RANK_GET_REWARD:
        // The result of a stage has a field of its own, apart from the one that tell fills.
        reply.set_gainrewardresult(TakeStage(player, request.historyrewardid()) ? ARENA_SUCCESS : ARENA_FAIL);
        return WriteStages(player, reply);
    case HIS_RANK_REWARD_VIEW:
        return WriteStages(player, reply);
    default:
        throw Refusal{400, "unknown request"};
    }
}

void BeginArenaDay(Player& player)
{
    ArenaState& state = player.states.Get<ArenaState>();
    for (const auto& row : player.world.tables.Get<Score>().ToList())
    {
        // What was earned and not claimed is mailed first, because the score and the list of taken
        // rewards are wiped below. A fight still going on is left alone, so its points count for
        // the new day.
        if (IsWaiting(state, *row))
        {
            MailScoreReward(player, "竞技场", row->score, row->reward);
        }
    }
    state.fights = state.bought = state.score = 0;
    state.scoresTaken.clear();
    BeChallenged(player);
}

} // namespace

std::vector<Player*> ArenaFighters(const Player& player)
{
    return LadderOf(player).Players();
}

int32_t BestArenaPlace(Player& player)
{
    return player.states.Get<ArenaState>().bestPlace;
}

// May be called as often as one likes: it pays once for each evening passed since the last call.
// ShowNews calls it regularly, Beat before places change.
void PayForArenaPlaces(Player& player)
{
    using TimeUtil::ONE_DAY_MILLIS;
    constexpr int64_t Nine = 21 * TimeUtil::ONE_HOUR_MILLIS;
    int64_t& paidUntil = player.states.Get<ArenaState>().paidUntil;
    // Midnight of the day whose 21:00 came last. At 20:00 on the 5th, 21 hours back is the 4th, so
    // the 5th isn't due yet; at 22:00 it is 1:00 on the 5th, and it is.
    const int64_t evening = Midnight(player.world.clock.Now() - Nine);
    const int64_t before = std::exchange(paidUntil, evening);
    // The first call only sets the mark, so a new player isn't paid for the time before. Residents
    // keep their mark up to date but get no mail.
    if (before == 0 || IsResident(player))
    {
        return;
    }
    // Half a day is added so that the division rounds to the nearest: 23 hours and 12 make 35, by
    // 24 gives 1, and 25 hours also give 1.
    const int64_t evenings = (evening - before + ONE_DAY_MILLIS / 2) / ONE_DAY_MILLIS; // some days have 23 hours
    constexpr int64_t Most = 30; // whoever was away for years needs no thousand mails
    for (int64_t left = std::min(evenings, Most); left > 0; --left)
    {
        if (IsOpen(player, eOpenLevelType::ARENA))
        {
            // The place of now stands for all the evenings owed, which holds because Beat settles
            // them before it moves anyone.
            PayForPlace(player, "竞技场", LadderOf(player).PlaceOf(player));
        }
        if (IsOpen(player, eOpenLevelType::PEAK_ARENA))
        {
            PayForPlace(player, "巅峰竞技场", PeakArenaPlace(player));
        }
    }
}

// TakeScore has already given the goods. The sums only collect what they were, added to whatever
// the caller has in them.
void TakeArenaScoreRewards(Player& player, RewardSums& sums)
{
    for (const auto& row : player.world.tables.Get<Score>().ToList())
    {
        if (TakeScore(player, row->key))
        {
            for (const TagItemInfo& reward : ParseRewards(row->reward, ',', '_'))
            {
                sums[reward.itemID] += reward.itemNum;
            }
        }
    }
}

// The battle is registered under the same copy type by which RulesOf finds its row.
void AddArena(Services& services)
{
    services.Add(MsgDef::MSG_ARENA, AnswerArena);
    services.battles[CopyType::COPY_TYPE_ARENA] = ArenaSides;
    services.onNewDay.push_back(BeginArenaDay);
    services.onSettle.push_back(ShowNews);
}

} // namespace localserver
