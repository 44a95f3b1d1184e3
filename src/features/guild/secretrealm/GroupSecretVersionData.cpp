/*
 * Packs the versions of the team records, the guild's members and the defend records into one JSON
 * text. The plundered realm's version leaves the map and goes apart as enemyVersion.
 */
#include "guild/secretrealm/GroupSecretVersionData.h"

#include "guild/GroupMemberDataHolder.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "util/Json.h"

#include <cstdint>
#include <map>
#include <utility>

std::string GroupSecretVersionData::getVersionAsJson()
{
    // A copy, so the erase below doesn't touch the holder.
    std::map<std::string, int32_t> versions = SecretTeamInfoSynDataHolder::Instance().GetVersionMap();
    int32_t enemyVersion = 0;
    const auto enemy =
        versions.find(UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData().matchSecretId);
    // With a at 3, b at 5 and b plundered, the map keeps a and enemyVersion is 5. Without a match
    // it stays 0.
    if (enemy != versions.end())
    {
        enemyVersion = enemy->second;
        versions.erase(enemy);
    }
    versions["memberVersion"] = GroupMemberDataHolder::Instance().getVersion();

    Json::Object map;
    for (const auto& [id, version] : versions)
    {
        map[id] = version;
    }
    return Json::Write({{"map", std::move(map)},
                        {"enemyVersion", enemyVersion},
                        {"defendRecordVersion", GroupSecretDefendRecordDataHolder::Instance().Version()}});
}
