/*
 * Adds up the fighting power of the heroes in the stored campaign lineup.
 */
#include "hero/FightPowerHelper.h"

#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroRecords.h"

int64_t FightPowerHelper::GetNormalCopyFiveRoleFightPower()
{
    constexpr int32_t Campaign = 5;
    const GameData& data = GameData::Instance();
    const auto powerOf = [&data](const std::string& role)
    {
        // A role without attributes counts as 0.
        const auto attributes = data.GetAttrDatabyDataHolder(role);
        return attributes ? int64_t{attributes->fighting} : 0;
    };
    const auto lineup = data.GetEmbattlePositionInfo(Campaign, "copy");
    // The main role stands in only when there is no lineup; a stored one without places adds up to
    // 0.
    if (!lineup)
    {
        return powerOf(GameData::GetMainRoleUserIDbyDataHolder());
    }
    int64_t power = 0;
    for (const EmbattleHeroPosition& place : lineup->pos)
    {
        power += powerOf(place.id);
    }
    return power;
}
