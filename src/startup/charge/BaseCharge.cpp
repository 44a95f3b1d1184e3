/*
 * Fills in the part of a purchase that doesn't depend on the product, and writes the whole record
 * as JSON.
 */
#include "startup/charge/BaseCharge.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "startup/ZoneListMgr.h"
#include "util/CodeText.h"
#include "util/JsonRecord.h"

void BaseCharge::InitBaseData()
{
    // Needs a main role, as the result is dereferenced at once.
    const tagPlayerData& player = *GameData::MainRole();
    const std::optional<tagZoneInfo>& zone = ZoneListMgr::Instance().LastZone;
    gameName = Text(TextKey::GameName);
    // 0 stands for no chosen zone.
    serverId = zone ? zone->zoneId : 0;
    roleId = GameData::GetMainRoleUserIDbyDataHolder();
    roleName = player.Name();
    roleLevel = player.Level();
}

std::string BaseCharge::DataToJson() const
{
    return JsonUtil::ToJson(*this);
}
