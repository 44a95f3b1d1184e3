/*
 * Runs a player's climb through a tower of 15 floors, each held by a resident. The climb is one
 * TowerClimb in the player's states, which ClimbOf hands out and fills with holders on first use.
 * A fight gets its two sides from SidesOf; the client's report of its end comes through Answer and
 * Do to Settle, which moves the climb on and keeps the wounds for the next fight. Gifts, sweeps
 * and fresh starts change the same record. WriteClimb then sends it whole, so a handler has to
 * finish its changes before it returns true.
 */
#include "localserver/services/Tower.h"

#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "localserver/Armies.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/BattleEntry.h"
#include "localserver/services/Privileges.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "pve/tower/TowerTables.h"
#include "tables/ConfigMgr.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

using namespace TowerService;

namespace localserver
{

namespace
{

// They count from 0 to 14 here; only the gift table counts from 1.
constexpr int32_t Floors = 15;
constexpr int32_t MostEnergy = 1000;

/// A player's way up.
struct TowerClimb
{
    std::vector<std::string> holders; // of the floors, the lowest first
    // Doubles as the index of the next floor: with 3 beaten, floors 0 to 2 are done and floor 3 is
    // up. At 15 there is no next floor, so that has to be ruled out before it serves as an index.
    int32_t beaten = 0;               // floors, since he last began
    // Not less than beaten: Settle raises both, Sweep stops at it, and BeginAnew leaves it alone.
    int32_t mostBeaten = 0;           // ever
    int32_t resets = 0;               // today
    std::vector<int32_t> opened;      // floors whose gift he has taken, since he last began
    std::vector<int32_t> everOpened;
    // Kept by the record id of each role, and carried from floor to floor until BeginAnew.
    Wounds own;
    Wounds enemy; // of the floor that is next
};
RECORD_FIELDS(TowerClimb, holders, beaten, mostBeaten, resets, opened, everOpened, own, enemy)

bool Has(const std::vector<int32_t>& floors, int32_t floor)
{
    return std::ranges::count(floors, floor) > 0;
}

// --- who holds the floors

/// On the lowest floors he stands alone, then with ever more of his heroes.
Places LineupOn(int32_t floor, const Player& holder)
{
    constexpr int32_t FloorsForOneMore = 4;
    Places places = StoredLineup(holder, "default");
    // Floors 0 to 3 have one fighter, 4 to 7 two, 8 to 11 three and 12 to 14 four: floor 9 gives 1
    // + 9 / 4 = 3. The minimum keeps resize from adding blank places to a shorter lineup.
    places.resize(std::min<size_t>(places.size(), 1 + floor / FloorsForOneMore));
    return places;
}

/// From the weakest one on, at even steps. The strongest one is only met in the arena.
std::vector<std::string> ChooseHolders(const Player& player)
{
    constexpr size_t Spared = 1;
    std::vector<Player*> residents = PeopleAround(player);
    std::erase_if(residents, [](const Player* person) { return !IsResident(*person); });
    std::ranges::stable_sort(residents, {}, [](Player* person) { return ProfileOf(*person).level; });
    std::vector<std::string> holders;
    for (size_t floor = 0; floor < Floors; ++floor)
    {
        // With 30 residents the index is floor * 28 / 14: floor 0 gets 0, floor 7 gets 14 and
        // floor 14 gets 28, while 29, the strongest, is spared.
        holders.push_back(residents[floor * (residents.size() - 1 - Spared) / (Floors - 1)]->id);
    }
    return holders;
}

// Gives the stored record itself, so changes to it last. Empty holders mean that none are chosen
// yet or that BeginAnew has cleared them; once chosen, they stay for the whole climb.
TowerClimb& ClimbOf(Player& player)
{
    TowerClimb& climb = player.states.Get<TowerClimb>();
    if (climb.holders.empty())
    {
        climb.holders = ChooseHolders(player);
    }
    return climb;
}

// The floor can come straight from a request, so it is checked here. One outside the list, or a
// holder who can't be found, ends in a refusal.
Player& HolderOf(Player& player, int32_t floor)
{
    const std::vector<std::string>& holders = ClimbOf(player).holders;
    Player* const holder =
        floor >= 0 && floor < std::ssize(holders) ? FindPerson(player.world, holders[floor]) : nullptr;
    return holder ? *holder : throw Refusal{400, "no such floor"};
}

// On a beaten floor a fighter gets a blank state with just his id, on the next floor the wounds
// that are stored for him. The unhurt there, and everybody on higher floors, keep what ArmyOf has
// set.
void SetState(const TowerClimb& climb, int32_t floor, ArmyHero& fighter)
{
    const std::string& role = fighter.roleBaseInfo->id;
    const auto left = climb.enemy.left.find(role);
    const bool isHurt = floor == climb.beaten && left != climb.enemy.left.end();
    if (floor < climb.beaten || isHurt)
    {
        fighter.curAttrData = std::make_shared<CurAttrData>(isHurt ? left->second : CurAttrData{.id = role});
        fighter.curAttrData->maxLife = fighter.attrData->life;
        // The stored life comes from a report, so it is held to the maximum that he has now.
        fighter.curAttrData->curLife = std::min(fighter.curAttrData->curLife, fighter.curAttrData->maxLife);
        fighter.curAttrData->maxEnergy = MostEnergy;
    }
}

/// To be looked at: with those who have fallen.
ArmyInfo HoldersOf(Player& player, int32_t floor)
{
    Player& holder = HolderOf(player, floor);
    // No wounds are passed here, unlike in SidesOf: SetState puts them on afterwards, so that the
    // fallen are still in the army.
    ArmyInfo army = ArmyOf(holder, LineupOn(floor, holder));
    const TowerClimb& climb = ClimbOf(player);
    SetState(climb, floor, *army.player);
    for (const auto& hero : army.heroList)
    {
        SetState(climb, floor, *hero);
    }
    return army;
}

// --- what fights leave

/// Reports name a hero by his model. Empty for one whom nobody has.
std::string RoleOf(const Player& owner, const std::string& name)
{
    // The main role is named by his id and heroes by their modeId, so both are compared.
    // WriteChanges goes the other way.
    const auto roles = owner.records.Ids(DataSyn::ROLE_BASE_ITEM);
    const auto role = std::ranges::find_if(
        roles, [&](const std::string& id)
        { return id == name || std::to_string(owner.records.Number(DataSyn::ROLE_BASE_ITEM, id, "modeId")) == name; });
    return role == roles.end() ? "" : *role;
}

/// Whoever fell in an earlier fight isn't in the report of this one.
template <class Changes>
void Merge(const Player& owner, const Changes& changes, float gauge, Wounds& wounds)
{
    for (const TagTowerHeroChange& change : changes)
    {
        const std::string role = RoleOf(owner, change.userid());
        const bool hasFallen = change.has_isdead() && change.isdead() == TOWER_DEAD;
        // What reducelife and reduceenegy bring is stored as what is left, not as what was lost.
        // The dead get 0 whatever the report says, and an energy of 1200 becomes 1000.
        wounds.left[role] = {.id = role,
                             .curLife = hasFallen ? 0 : std::max(change.reducelife(), 0),
                             .curEnergy = std::clamp(change.reduceenegy(), 0, MostEnergy)};
    }
    wounds.magicPer = gauge;
}

/// The main role always comes back.
Wounds WoundsForFight(const Player& player, Wounds wounds)
{
    // Works on a copy: the climb has him as fallen until the next report overwrites that.
    const auto own = wounds.left.find(player.id);
    if (own != wounds.left.end() && own->second.curLife < 1)
    {
        const int64_t model = player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "modeId");
        // The row of his model sets the life with which he returns; without one it is lifeReceive
        // from his attributes.
        const auto row =
            player.world.tables.Get<TowerRoleRevertCfg>(ConfigMgr::Instance().m_TowerRoleRevert).Find(model);
        own->second.curLife =
            row ? row->revert
                : player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, player.id).totalData.lifeReceive;
    }
    return wounds;
}

BattleSides SidesOf(Player& player, const CopyCfg&, const BattleServer::BattleServerPara& battle)
{
    TowerClimb& climb = ClimbOf(player);
    // Has to come before HolderOf, which would refuse floor 15.
    if (climb.beaten >= Floors)
    {
        return {};
    }
    Player& holder = HolderOf(player, climb.beaten);
    const Places enemies = LineupOn(climb.beaten, holder);
    const auto hasFallen = [&](const EmbattleHeroPosition& place)
    {
        const auto left = climb.enemy.left.find(place.id);
        return left != climb.enemy.left.end() && left->second.curLife <= 0;
    };
    // The wounds are dropped from the climb itself, not just for this fight, so the floor starts
    // afresh.
    if (std::ranges::all_of(enemies, hasFallen)) // and the player's with them, so that he had lost
    {
        climb.enemy = {};
    }
    return {.type = BattleSceneType::PVP_NORMAL_SERVER,
            .ours = {ArmyOf(player, StoredLineup(player, battle.postypekey(), BattleCommon::Tower),
                            WoundsForFight(player, climb.own))},
            .enemies = {ArmyOf(holder, enemies, climb.enemy)}};
}

// --- what the client hears

template <class Changes>
void WriteChanges(const Player& player, const Wounds& wounds, Changes& changes)
{
    for (const auto& [role, state] : wounds.left)
    {
        const bool isMainRole = role == player.id;
        TagTowerHeroChange& change = *changes.Add();
        change.set_userid(isMainRole ? role
                                     : std::to_string(player.records.Number(DataSyn::ROLE_BASE_ITEM, role, "modeId")));
        change.set_isdead(state.curLife > 0 ? TOWER_LIVING : TOWER_DEAD);
        change.set_reducelife(ToInt<int32_t>(static_cast<double>(state.curLife)));
        change.set_reduceenegy(state.curEnergy);
    }
}

void WriteHolder(Player& player, int32_t floor, TagTowerHeadInfo& info)
{
    Player& holder = HolderOf(player, floor);
    const Profile profile = ProfileOf(holder);
    info.set_userid(holder.id);
    info.set_templeteid(holder.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, holder.id).TemplateId());
    info.set_headimage(profile.headImage);
    info.set_towerid(floor);
    info.set_level(profile.level);
    info.set_name(profile.userName);
    info.set_isdead(floor < ClimbOf(player).beaten);
}

/// Where he has to do something next: open the gift of the floor that he has just beaten, or fight.
int32_t PresentFloor(const TowerClimb& climb)
{
    // Only the gift of the last beaten floor counts. With 3 beaten this gives floor 2 until its
    // gift is open, then floor 3; with all 15 beaten it stays at 14.
    const bool isGiftWaiting = climb.beaten > 0 && !Has(climb.opened, climb.beaten - 1);
    return std::min(isGiftWaiting ? climb.beaten - 1 : climb.beaten, Floors - 1);
}

void WriteClimb(Player& player, MsgTowerResponse& reply)
{
    const TowerClimb& climb = ClimbOf(player);
    TagTowerData& data = *reply.mutable_towerdata();
    data.set_userid(player.id);
    data.set_currtowerid(PresentFloor(climb));
    data.set_refreshtimes(climb.resets);
    WriteChanges(player, climb.own, *data.mutable_herochagemap());
    for (int32_t floor = 0; floor < Floors; ++floor)
    {
        // Each list gets one entry per floor, so that an index means the same floor in all of
        // them. With 3 beaten, floors 0 to 3 are open and 0 to 2 beaten.
        data.add_toweropenlist(floor <= climb.beaten);
        data.add_towerbeatlist(floor < climb.beaten);
        data.add_towergetarardlist(Has(climb.opened, floor));
        data.add_towerfirstlist(!Has(climb.everOpened, floor));
        WriteHolder(player, floor, *data.add_headinfos());
    }
    if (climb.beaten < Floors)
    {
        data.set_enemytowerid(climb.beaten);
        data.set_enemyarmyinfo(TextOf(HoldersOf(player, climb.beaten)));
    }
    data.set_magicpercent(std::max(climb.own.magicPer, 0.0f));
    data.set_cansweepfloor(climb.mostBeaten - climb.beaten);
}

// --- requests

void Settle(Player& player, const MsgTowerRequest& report)
{
    // Without a tower battle to take, the report changes nothing. Do still returns true, so the
    // client gets the climb as it stands.
    if (!TakeBattle(player, CopyType::COPY_TYPE_TOWER))
    {
        return;
    }
    TowerClimb& climb = ClimbOf(player);
    const int32_t floor = report.towerdata().currtowerid();
    // A floor can't be beaten twice or passed over: only a report for the next one counts.
    if (floor != climb.beaten || floor >= Floors)
    {
        return;
    }
    // His own wounds count whether he has won or lost. The enemy's are kept only without a win,
    // looked up among the holder's roles; a win clears them, because the record then speaks of the
    // next floor.
    Merge(player, report.towerdata().herochagemap(), report.towerdata().magicpercent(), climb.own);
    if (report.win() != 1)
    {
        return Merge(HolderOf(player, floor), report.enemyherochangelist(), report.magicpercent(), climb.enemy);
    }
    climb.enemy = {};
    ++climb.beaten;
    climb.mostBeaten = std::max(climb.mostBeaten, climb.beaten);
}

using Rewards = std::map<int32_t, int32_t>; // items with their counts

/// The item comes with the first gift of a floor only.
void OpenGift(Player& player, int32_t floor, Rewards& rewards)
{
    TowerClimb& climb = ClimbOf(player);
    const auto rows = player.world.tables.Get<TowerAwardCfg>(ConfigMgr::Instance().m_TowerAwardCfg).ToList();
    const auto level = static_cast<int32_t>(player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level"));
    const auto gift = TowerAwardCfgHelper::Find(TowerAwardCfgHelper::ParseTowerAwardMapByLevel(rows), level, floor + 1);
    // Noted before the row is checked, so a floor without a gift counts as opened too and doesn't
    // hold up PresentFloor. Callers make sure that the floor isn't in the list yet.
    climb.opened.push_back(floor);
    if (!gift)
    {
        return;
    }
    // Adds up, since one map can gather the gifts of several floors: 100 and 150 coins are paid as
    // 250.
    rewards[static_cast<int32_t>(eSpecialItemId::Coin)] += gift->gold;
    rewards[static_cast<int32_t>(eSpecialItemId::BraveCoin)] += gift->towerCoin;
    if (!Has(climb.everOpened, floor))
    {
        rewards[ParseInt(gift->awardId)] += gift->count;
        climb.everOpened.push_back(floor);
    }
}

void Give(Player& player, const Rewards& rewards)
{
    for (const auto& [item, count] : rewards)
    {
        player.Give(item, count);
    }
}

bool GiveAward(Player& player, int32_t floor, MsgTowerResponse& reply)
{
    const TowerClimb& climb = ClimbOf(player);
    if (floor < 0 || floor >= climb.beaten || Has(climb.opened, floor))
    {
        return false;
    }
    Rewards rewards;
    OpenGift(player, floor, rewards);
    Give(player, rewards);
    // Pairs of item and count, by ascending item: 500 of item 1 and 20 of item 7 give
    // "1_500,7_20".
    for (const auto& [item, count] : rewards)
    {
        *reply.mutable_awardliststr() += fmt::format("{}{}_{}", reply.awardliststr().empty() ? "" : ",", item, count);
    }
    return true;
}

/// Those of the floors that he has beaten. False when he has opened them all.
bool OpenWaitingGifts(Player& player)
{
    Rewards rewards;
    for (int32_t floor = 0; floor < ClimbOf(player).beaten; ++floor)
    {
        if (!Has(ClimbOf(player).opened, floor))
        {
            OpenGift(player, floor, rewards);
        }
    }
    Give(player, rewards);
    return !rewards.empty();
}

bool BeginAnew(Player& player, MsgTowerResponse& reply)
{
    if (TowerClimbsLeft(player) <= 0)
    {
        reply.set_tipmsg("今日重置次数已用完");
        return false;
    }
    TowerClimb& climb = ClimbOf(player);
    // A reset isn't spent on a climb without a beaten floor or a recorded wound.
    if (climb.beaten == 0 && climb.own.left.empty())
    {
        reply.set_tipmsg("还没有挑战过，不需要重置");
        return false;
    }
    // Has to come before beaten and opened are cleared, for they tell which gifts still wait.
    if (OpenWaitingGifts(player))
    {
        reply.set_tipmsg("未打开的宝箱已经自动领取");
    }
    ++climb.resets;
    // ClimbOf chooses new holders at its next call. What he has ever beaten and opened stays, so
    // he can sweep at once and gets no floor's item twice.
    climb.holders.clear();
    climb.beaten = 0;
    climb.opened.clear();
    climb.own = {};
    climb.enemy = {};
    return true;
}

/// Beats all floors that he has beaten before, and opens their gifts.
bool Sweep(Player& player, MsgTowerResponse& reply)
{
    TowerClimb& climb = ClimbOf(player);
    if (climb.beaten >= climb.mostBeaten)
    {
        reply.set_tipmsg("没有可以扫荡的层数");
        return false;
    }
    Rewards rewards;
    // With 2 beaten and 9 as his best, floors 2 to 8 are opened. None of them can be in opened
    // yet, as GiveAward stops below beaten. A gift that waits further down goes on waiting.
    for (; climb.beaten < climb.mostBeaten; ++climb.beaten)
    {
        OpenGift(player, climb.beaten, rewards);
    }
    // These were of the floor that was next before the sweep.
    climb.enemy = {};
    Give(player, rewards);
    for (const auto& [item, count] : rewards)
    {
        RewardInfoMsg& reward = *reply.mutable_sweeprspmsg()->add_rewardinfolist();
        reward.set_type(item);
        reward.set_count(count);
    }
    return true;
}

bool Do(Player& player, const MsgTowerRequest& request, MsgTowerResponse& reply)
{
    switch (request.towertype())
    {
    case TOWER_PANEL_INFO:
        return true;
    case TOWER_END_FIGHT:
        Settle(player, request);
        return true;
    case TOWER_GET_REWARD:
        return GiveAward(player, request.towerid(), reply);
    case TOWER_RESET_DATA:
        return BeginAnew(player, reply);
    case TOWER_SWEEP:
        return Sweep(player, reply);
    default:
        return false;
    }
}

void Answer(Player& player, const MsgTowerRequest& request, MsgTowerResponse& reply)
{
    reply.set_towertype(request.towertype());
    reply.set_towerid(request.towerid());
    if (request.towertype() == TOWER_REQUIRE_ENEMY)
    {
        return reply.set_armyinfo(TextOf(HoldersOf(player, request.towerid())));
    }
    if (Do(player, request, reply))
    {
        WriteClimb(player, reply);
    }
    else
    {
        reply.set_towerresulttype(TOWER_FAIL);
    }
}

/// An open window would offer him a higher VIP level in place of the new day's climb.
void BeginTowerDay(Player& player)
{
    // Set to 0 before WriteClimb reads it. The climb itself goes on over midnight, and a player
    // who has used no reset hears nothing.
    if (std::exchange(player.states.Get<TowerClimb>().resets, 0) > 0)
    {
        MsgTowerResponse news;
        news.set_towertype(TOWER_END_FIGHT); // which opens no window
        WriteClimb(player, news);
        player.Push(MsgDef::MSG_TOWER, news);
    }
}

} // namespace

int32_t TowerClimbsLeft(Player& player)
{
    // Read from the states directly, as ClimbOf would choose holders just for this question. The
    // result falls below 0 if the privilege shrinks after use, which BeginAnew treats like 0.
    const int32_t used = player.states.Get<TowerClimb>().resets;
    return PrivilegeOf(player, Privilege::arrayMaxResetCnt) - used;
}

void AddTower(Services& services)
{
    services.Add(MsgDef::MSG_TOWER, Answer);
    // Found by the copy type, the same one by which Settle takes the battle.
    services.battles[CopyType::COPY_TYPE_TOWER] = SidesOf;
    services.onNewDay.push_back(BeginTowerDay);
}

} // namespace localserver
