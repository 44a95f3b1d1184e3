/*
 * Holds what a player's own realms and the plundering of others' realms have in common: access to
 * the tables, the picture of a defender that the client shows, the keys and the handing out of a
 * yield. Keys come back with time, but no timer runs for them: RealmKeysOf works out the present
 * count from the last recovery time whenever somebody asks, and SetRealmKeys stores it. Whoever
 * changes keys therefore reads them with the first, alters the copy and writes it with the second.
 */
#include "localserver/Gifts.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/SecretRealms.h"
#include "playerdata/TagItemInfo.h"
#include "playerdata/tagItemData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>

namespace localserver
{

// --- tables

std::shared_ptr<const GroupSecretBaseCfg> RealmRules(World& world)
{
    // The rules are a single row. Callers use the result without a check, so the table must have
    // it.
    return world.tables.Get<GroupSecretBaseCfg>(ConfigMgr::Instance().m_GroupSecretBaseCfg).Find("1");
}

// Null for an unknown id; CreateRealm uses that to refuse a resource that the client has made up.
std::shared_ptr<const GroupSecretResourceCfg> RealmResource(World& world, int32_t id)
{
    return world.tables.Get<GroupSecretResourceCfg>(ConfigMgr::Instance().m_GroupSecretResourceCfg)
        .Find(std::to_string(id));
}

GroupSecretLevelGetResCfg RealmYield(World& world, const GroupSecretResourceCfg& resource, int64_t level)
{
    GroupSecretLevelGetResCfg yield;
    // The last row that fits wins, so the rows of a group have to stand in rising order of level.
    // With rows for 1, 30 and 60, a player of level 45 passes the first two and keeps the one for
    // 30. If none fits, the yield stays as it was constructed.
    for (const auto& row : world.tables.Get<GroupSecretLevelGetResCfg>())
    {
        if (row->levelGroupId == resource.levelGroupId && row->level <= level)
        {
            yield = *row;
        }
    }
    return yield;
}

int64_t LevelOfRole(const Player& player, const std::string& role)
{
    return player.records.Number(DataSyn::ROLE_BASE_ITEM, role, "level");
}

// --- what the client shows

Places PlacesOf(const google::protobuf::RepeatedPtrField<BattleCommon::BattleHeroPosition>& lineup)
{
    Places places;
    for (const BattleCommon::BattleHeroPosition& place : lineup)
    {
        places.push_back({place.heroid(), place.pos()});
    }
    return places;
}

// Without plundered the heroes are shown at full life and the defender as unbeaten, as for realms
// of one's own guild; with it, the wounds from earlier attacks are laid over that.
DefendUserInfoSynData DefenderInfo(Player& defender, int32_t index, const Places& lineup,
                                   const PlunderedDefender* plundered)
{
    constexpr int32_t MostEnergy = 1000;

    World& world = defender.world;
    const Profile profile = ProfileOf(defender);
    const auto weapon = defender.records.Get<tagItemData>(DataSyn::USER_MAGIC, defender.id);
    DefendUserInfoSynData info{.index = index, .isBeat = plundered && IsBeaten(*plundered)};
    DefendTeamInfoSynData& team = info.teamInfo;
    team.userId = defender.id;
    team.headImageId = profile.headImage;
    team.headBox = profile.headbox;
    team.name = profile.userName;
    team.level = profile.level;
    team.magicId = weapon.modelId;
    // No weapon means level 0, while a weapon without the attribute counts as level 1.
    team.magicLevel = weapon.modelId == 0 ? 0 : ParseInt(weapon.getExtendAttr(ItemBag::Magic_Level).value_or("1"));
    team.zoneId = defender.start.zone;
    team.zoneName = world.FindZone(defender.start.zone)->name;
    team.groupName = profile.groupName;
    for (const EmbattleHeroPosition& place : lineup)
    {
        const auto base = defender.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, place.id);
        const auto attributes = defender.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, place.id);
        const auto row = world.tables.Get<CONFIG_role::RoleCfg>().Find(base.TemplateId());
        HeroLeftInfoSynData left{.life = ToInt(static_cast<double>(attributes.totalData.life)),
                                 .maxLife = ToInt(static_cast<double>(attributes.totalData.life)),
                                 .maxEnergy = MostEnergy};
        if (plundered && plundered->wounds.left.contains(place.id))
        {
            // The wound keeps the life of the time of the fight. If the hero's full life has since
            // fallen from 1,000 to 600, a stored 800 is shown as 600, never more than the maximum.
            left.life = std::min(left.life, ToInt(static_cast<double>(plundered->wounds.left.at(place.id).curLife)));
            left.energy = plundered->wounds.left.at(place.id).curEnergy;
        }
        // The fallen count as well, so the figure doesn't sink while the team is being beaten.
        team.defendFighting += attributes.fighting;
        team.heroBaseInfo.push_back({.id = place.id,
                                     .headImageId = row ? row->battleIcon : std::string(),
                                     .headBox = profile.headbox,
                                     .qualityId = base.qualityId,
                                     .starLevel = base.starLevel,
                                     .level = base.level,
                                     .isMainRole = place.id == defender.id,
                                     .isDie = left.life <= 0,
                                     .pos = place.pos,
                                     .heroLeftInfo = std::make_shared<HeroLeftInfoSynData>(left)});
    }
    return info;
}

// Takes the realm out of what the client is shown; the state of the realm itself is left to the
// caller.
void ForgetRealm(Player& player, const std::string& realm)
{
    player.records.Remove(DataSyn::SECRETAREA_BASE_INFO, realm);
    player.records.Remove(DataSyn::SECRETAREA_DEFEND_TEAM_INFO, realm);
}

// --- what he has

UserGroupSecretBaseData RealmKeysOf(Player& player)
{
    World& world = player.world;
    auto keys = player.records.Get<UserGroupSecretBaseData>(DataSyn::SECRETAREA_USER_INFO, player.id);
    const auto row = world.tables.Get<PublicDataCfg>(ConfigMgr::Instance().m_PublicDataCfg)
                         .Find(std::to_string(PublicData::SECRET_REVERT_TIME));
    // At least one minute: a period of 0 would fill the keys to the limit at once.
    const int64_t period = std::max(1, row ? row->value : 1) * TimeUtil::ONE_MINUTE_MILLIS;
    const int32_t limit = RealmRules(world)->keyRecoveryLimit;
    // Moving the time on by whole periods keeps the started one. With 30 minutes for a key, 3 keys
    // at 10:00 are 5 at 11:10, and the time becomes 11:00, so the next is due at 11:30. Keys above
    // the limit, such as bought ones, stay but don't grow.
    while (keys.keyCount < limit && world.clock.Now() - keys.lastRecoveryTime >= period)
    {
        ++keys.keyCount;
        keys.lastRecoveryTime += period;
    }
    return keys;
}

void SetRealmKeys(Player& player, const UserGroupSecretBaseData& keys)
{
    player.records.SetIfNew(DataSyn::SECRETAREA_USER_INFO, player.id, keys);
}

bool TakeRealmKeys(Player& player, int32_t count)
{
    UserGroupSecretBaseData keys = RealmKeysOf(player);
    if (keys.keyCount < count)
    {
        return false;
    }
    const int32_t limit = RealmRules(player.world)->keyRecoveryLimit;
    // While the keys are full, the recovery time stands still. Without a new start here, a player
    // who was full since morning would get back at once what he spends in the evening.
    if (keys.keyCount >= limit) // from now on they come again
    {
        keys.lastRecoveryTime = player.world.clock.Now();
    }
    keys.keyCount -= count;
    SetRealmKeys(player, keys);
    return true;
}

void GiveRealmYield(Player& player, const SecretBaseInfoSynData& realm)
{
    SecretBaseInfoSynData own = realm;
    // Experience and supplies are for the guild. They are taken out of the copy before Rewards
    // reads it, so that the player isn't given them too.
    const int32_t experience = std::exchange(own.getGE, 0);
    const int32_t supplies = std::exchange(own.getGS, 0);
    GiveAll(player, own.Rewards(RealmResource(player.world, realm.cfgId)->reward));
    // Without a guild this part of the yield is dropped; the player keeps his own.
    if (Guild* const guild = GuildOf(player))
    {
        GainForGuild(player.world, *guild, experience, supplies);
        TellMembers(player.world, *guild);
    }
}

void AddSecretRealmCommon(Services& services)
{
    services.forEveryPlayer.push_back(
        [](Player& player)
        {
            // Only a player without a record starts with full keys; for others this would be a
            // refill at every call.
            if (!player.records.Find(DataSyn::SECRETAREA_USER_INFO, player.id))
            {
                SetRealmKeys(player, {.userId = player.id,
                                      .keyCount = RealmRules(player.world)->keyRecoveryLimit,
                                      .lastRecoveryTime = player.world.clock.Now()});
            }
        });
    services.onNewDay.push_back(
        [](Player& player)
        {
            // Reading through RealmKeysOf also stores the keys that have come back by now. The two
            // counters set the prices of keys and searches, so both start low again.
            UserGroupSecretBaseData keys = RealmKeysOf(player);
            keys.buyKeyTimes = 0;
            keys.matchTimes = 0;
            SetRealmKeys(player, keys);
        });
}

} // namespace localserver
