/*
 * Lets a player search for a realm of another guild, beat its defenders one by one and collect a
 * share of its yield. The realm isn't one of those that players hold: it exists only in the
 * searcher's RealmPlunder state, with residents drawn as defenders. The order is SearchEnemy, then
 * BeginAttack, AgainstDefender and EndAttack for each defender, then CollectPlunder. The field
 * attacked ties the three steps of a fight together, and wounds on both sides last from one fight
 * to the next until a new search.
 */
#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/SecretRealms.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <utility>

using namespace groupSecret;

namespace localserver
{

namespace
{

// Searches after the first draw a resource id from 1 to 9, so the resource table has to know these
// ids.
constexpr int32_t Kinds = 9;

// --- finding a realm

/// Residents of other guilds, the weakest first.
std::vector<Player*> Enemies(const Player& player)
{
    std::vector<Player*> people = PeopleAround(player);
    const Guild* const own = GuildOf(player);
    // Those without a guild are dropped too, as the realm is shown under the guild of its main
    // defender. Comparing the guild pointers is enough to tell his own.
    std::erase_if(people,
                  [own](const Player* person)
                  {
                      const Guild* const guild = GuildOf(*person);
                      return !IsResident(*person) || !guild || guild == own;
                  });
    std::ranges::stable_sort(people, {}, [](Player* person) { return ProfileOf(*person).fighting; });
    return people;
}

/// The first one ever is held by one who stands alone and is wounded, so that beginners win; the next ones by residents
/// with their heroes. The more often he has searched, the stronger they can be.
std::map<int32_t, PlunderedDefender> Defenders(const Player& player, int32_t searches)
{
    const std::vector<Player*> enemies = Enemies(player);
    Require(!enemies.empty(), "没有找到秘境");
    std::map<int32_t, PlunderedDefender> defenders;
    if (searches == 0)
    {
        const Player& weakest = *enemies.front();
        // He is found with a quarter of his life: 1,000 becomes 250.
        const int64_t life = weakest.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, weakest.id).totalData.life;
        PlunderedDefender& defender = defenders[MAIN];
        defender = {.userId = weakest.id, .lineup = {{weakest.id, 0}}};
        defender.wounds.left[weakest.id] = {.id = weakest.id, .curLife = life / 4, .maxLife = life};
        return defenders;
    }
    // There can be fewer enemies than places, hence the smaller of the two.
    const size_t count = std::min<size_t>(enemies.size(), player.world.random.Range(MAIN, RIGHT + 1));
    // The window of count enemies must not run past the end. With 10 enemies, 3 defenders and 4
    // searches, first is drawn from 0 to 4; after 20 searches it is drawn from 0 to 7, and the
    // last defender is at most number 9.
    const auto strongest = std::min(searches, static_cast<int32_t>(enemies.size() - count));
    const size_t first = player.world.random.Range(0, strongest + 1);
    for (size_t i = 0; i < count; ++i)
    {
        const Player& enemy = *enemies[first + i];
        // Numbering starts at MAIN, so a found realm has a main defender, whom RecordOf looks up
        // without a check.
        defenders[static_cast<int32_t>(i) + MAIN] = {.userId = enemy.id, .lineup = StoredLineup(enemy, "default")};
    }
    return defenders;
}

// Names the realm that he has found; an empty name says that there is none.
void TellMatch(Player& player, const std::string& realm)
{
    UserGroupSecretBaseData keys = RealmKeysOf(player);
    keys.matchSecretId = realm;
    SetRealmKeys(player, keys);
}

void SearchEnemy(Player& player, SearchingSecretRspMsg& found)
{
    World& world = player.world;
    RealmPlunder& plunder = player.states.Get<RealmPlunder>();
    Require(GuildOf(player) != nullptr, "请先加入帮派");
    // A beaten realm has to be collected first, since the search would overwrite it. One that is
    // still defended may be given up for another.
    Require(plunder.realm.empty() || !IsPlundered(plunder), "请先领取奖励");
    // Comes before the payment because it can refuse: a search that finds nobody costs nothing.
    auto defenders = Defenders(player, plunder.searches);
    UserGroupSecretBaseData keys = RealmKeysOf(player);
    Require(player.Pay(static_cast<int32_t>(eSpecialItemId::Coin),
                       RealmRules(world)->CalMatchPriceByCount(keys.matchTimes)),
            "铜钱不足");
    // Has to happen before the assignment below, which loses the old name.
    ForgetRealm(player, plunder.realm);
    const int32_t searches = plunder.searches + 1;
    // The whole state is replaced, which also heals his own heroes and ends a started attack; only
    // the number of searches is carried over. The right side is built first, so plunder.searches
    // is still the old number there, and it is 0 for the very first search, which finds resource
    // 1.
    plunder = {.realm = "enemy" + player.id + "_" + std::to_string(searches),
               .resource = plunder.searches == 0 ? 1 : world.random.Range(1, Kinds + 1),
               .found = world.clock.Now(),
               .defenders = std::move(defenders),
               .searches = searches};
    ++keys.matchTimes;
    keys.matchSecretId = plunder.realm;
    // Saved before TellRealms, which reads the keys again and writes back what it finds.
    SetRealmKeys(player, keys);
    TellRealms(player);
    found.set_id(plunder.realm);
}

// --- fighting for it

/// The keys are gone, whatever comes of it.
std::string BeginAttack(Player& player, const AttackEnemyStartReqMsg& wish)
{
    World& world = player.world;
    RealmPlunder& plunder = player.states.Get<RealmPlunder>();
    const auto resource = RealmResource(world, plunder.resource);
    const auto defender = plunder.defenders.find(wish.index());
    Require(resource && defender != plunder.defenders.end(), "秘境已经消失");
    Require(!IsBeaten(defender->second), "该守卫已经被击败");
    // With a protectTime of 10, an attack may begin until just before ten minutes have passed
    // since the search.
    Require(world.clock.Now() - plunder.found < resource->protectTime * TimeUtil::ONE_MINUTE_MILLIS, "搜索时间已到");
    Require(IsLineup(player, PlacesOf(wish.herolist())), "阵容无效");
    Require(!HasFallen(plunder.own, player.id), "阵亡的英雄不能出战");
    // Stands last among the conditions, so that an attack refused for another reason takes no
    // keys.
    Require(TakeRealmKeys(player, resource->robNeedKeyNum), "钥匙不足");
    // AgainstDefender and EndAttack accept only this defender from now on.
    plunder.attacked = wish.index();
    Player& enemy = *FindPerson(world, defender->second.userId);
    // The client gets the defender with the wounds that he has from earlier attacks.
    return TextOf(ArmyOf(enemy, defender->second.lineup, defender->second.wounds));
}

BattleSides AgainstDefender(Player& player, const CopyCfg&, const BattleServer::BattleServerPara& battle)
{
    const RealmPlunder& plunder = player.states.Get<RealmPlunder>();
    const auto defender = plunder.defenders.find(plunder.attacked);
    // Without a begun attack, or with another defender named in the battle's parameter, there are
    // no sides to fight.
    if (defender == plunder.defenders.end() || ParseInt(battle.optpara()) != plunder.attacked)
    {
        return {};
    }
    Player& enemy = *FindPerson(player.world, defender->second.userId);
    // His own army comes from the lineup stored under the battle's key, not from the hero list
    // that BeginAttack has checked. Both armies start with their wounds.
    return {.type = BattleSceneType::PVP_NORMAL_SERVER,
            .ours = {ArmyOf(player, StoredLineup(player, battle.postypekey()), plunder.own)},
            .enemies = {ArmyOf(enemy, defender->second.lineup, defender->second.wounds)}};
}

/// Whoever had fallen before isn't in the report.
template <class Report>
void Merge(const Player& owner, const Report& report, Wounds& wounds)
{
    constexpr int32_t MostEnergy = 1000;

    for (const HeroLeftInfo& left : report)
    {
        // Units that the owner doesn't have as roles are passed over.
        if (owner.records.Find(DataSyn::ROLE_BASE_ITEM, left.id()))
        {
            // Full life is read from the owner's own records, and the report is held within it: of
            // 1,000, a reported 1,200 counts as 1,000 and a reported -5 as 0.
            const int64_t life = owner.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, left.id()).totalData.life;
            wounds.left[left.id()] = {.id = left.id(),
                                      .curLife = std::clamp<int64_t>(left.leftlife(), 0, life),
                                      .curEnergy = std::clamp(left.leftenergy(), 0, MostEnergy),
                                      .maxLife = life,
                                      .maxEnergy = MostEnergy};
        }
    }
}

void EndAttack(Player& player, const AttackEnemyEndReqMsg& report)
{
    RealmPlunder& plunder = player.states.Get<RealmPlunder>();
    // Cleared before anything is checked, so one begun attack takes one report; a second one finds
    // 0 and is refused.
    const int32_t attacked = std::exchange(plunder.attacked, 0);
    Require(attacked != 0 && attacked == report.index(), "没有正在进行的战斗");
    PlunderedDefender& defender = plunder.defenders.at(attacked);
    // His own losses count in any case, also when time has run out.
    Merge(player, report.myleft(), plunder.own);
    // When time runs out, everybody is reported as fallen. That attack has failed: the defender stands as before.
    const auto isStanding = [](const HeroLeftInfo& unit) { return unit.leftlife() > 0; };
    if (std::ranges::any_of(report.myleft(), isStanding) || std::ranges::any_of(report.enemyleft(), isStanding))
    {
        Merge(*FindPerson(player.world, defender.userId), report.enemyleft(), defender.wounds);
    }
    // Sends the new wounds of both sides, and the realm as finished if this was the last defender.
    TellRealms(player);
    player.Did({Deed::Fight, CopyType::COPY_TYPE_GROUP_SECRET, IsBeaten(defender) ? 1 : 0});
}

SecretBaseInfoSynData RecordOf(Player& player, const RealmPlunder& plunder)
{
    constexpr int32_t Hundred = 100;

    SecretBaseInfoSynData record;
    record.id = plunder.realm;
    record.cfgId = plunder.resource;
    record.isFinish = IsPlundered(plunder);
    record.creatTime = record.isFinish ? 0 : plunder.found; // then it waits for him
    // The realm passes as one of the main defender's guild.
    if (const Guild* const guild = GuildOf(*FindPerson(player.world, plunder.defenders.at(MAIN).userId)))
    {
        record.groupId = guild->data.id;
    }
    if (const auto resource = RealmResource(player.world, plunder.resource))
    {
        // The level of the plunderer decides on the yield, not that of the defenders.
        const GroupSecretLevelGetResCfg yield = RealmYield(player.world, *resource, LevelOfRole(player, player.id));
        record.dropDiamond = yield.robDiamond;
        // The ratios are percentages, multiplied before the division: 2,000 at a ratio of 30 gives
        // 600.
        record.getRes = yield.totalProduct * yield.robRatio / Hundred;
        record.getGE = yield.totalGroupExp * yield.robGERatio / Hundred;
        record.getGS = yield.totalGroupSupply * yield.robGSRatio / Hundred;
    }
    return record;
}

void CollectPlunder(Player& player)
{
    RealmPlunder& plunder = player.states.Get<RealmPlunder>();
    Require(IsPlundered(plunder), "没有可以领取的奖励");
    // Comes first, as RecordOf still needs the main defender and the resource.
    GiveRealmYield(player, RecordOf(player, plunder));
    // The exchange empties the name in the state and hands the old one over to be forgotten.
    ForgetRealm(player, std::exchange(plunder.realm, {}));
    // Without defenders IsPlundered is false, so the reward can't be collected twice. The number
    // of searches stays and makes later enemies stronger.
    plunder.defenders.clear();
    TellMatch(player, {});
}

// --- requests

void Do(Player& player, const GroupSecretMatchCommonReqMsg& request, GroupSecretMatchCommonRspMsg& reply)
{
    switch (request.reqtype())
    {
    case SEARCHING_ENEMY:
        return SearchEnemy(player, *reply.mutable_searchingrspmsg());
    case ATTACK_ENEMY_START:
        return reply.mutable_attackstartrsp()->set_armyinfo(BeginAttack(player, request.attackstartreq()));
    case ATTACK_ENEMY_END:
        return EndAttack(player, request.attackendreq());
    case GET_REWARD:
        return CollectPlunder(player);
    default:
        throw Refusal{.text = "请求无效"};
    }
}

void Answer(Player& player, const GroupSecretMatchCommonReqMsg& request, GroupSecretMatchCommonRspMsg& reply)
{
    AnswerForRealm(request, reply, [&] { Do(player, request, reply); });
}

} // namespace

bool IsBeaten(const PlunderedDefender& defender)
{
    // A defender whose lineup is empty counts as beaten, which can happen when RenewDefenders has
    // removed all his heroes.
    return std::ranges::all_of(defender.lineup,
                               [&](const EmbattleHeroPosition& place) { return HasFallen(defender.wounds, place.id); });
}

bool IsPlundered(const RealmPlunder& plunder)
{
    // The check for emptiness is needed because all_of is true for an empty map: somebody who has
    // never searched would otherwise have a reward waiting.
    return !plunder.defenders.empty() &&
           std::ranges::all_of(plunder.defenders, [](const auto& entry) { return IsBeaten(entry.second); });
}

void TellPlunder(Player& player)
{
    RealmPlunder& plunder = player.states.Get<RealmPlunder>();
    // He has searched for nothing yet, or has collected it already.
    if (plunder.realm.empty())
    {
        return;
    }
    // The version rises with each telling, whether or not the team has changed.
    SecretTeamInfoSynData team{.id = plunder.realm, .version = ++plunder.version};
    for (const auto& [index, defender] : plunder.defenders)
    {
        team.map[index] = std::make_shared<DefendUserInfoSynData>(
            DefenderInfo(*FindPerson(player.world, defender.userId), index, defender.lineup, &defender));
    }
    // Add goes before Set for both records, as an update alone would be taken for an invitation.
    player.records.Add(DataSyn::SECRETAREA_BASE_INFO, plunder.realm);
    player.records.Set(DataSyn::SECRETAREA_BASE_INFO, plunder.realm, RecordOf(player, plunder));
    player.records.Add(DataSyn::SECRETAREA_DEFEND_TEAM_INFO, plunder.realm);
    player.records.Set(DataSyn::SECRETAREA_DEFEND_TEAM_INFO, plunder.realm, team);
}

void AddSecretRealmPlunder(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_SECRET_MATCH, Answer);
    services.battles[CopyType::COPY_TYPE_GROUP_SECRET] = AgainstDefender;
}

} // namespace localserver
