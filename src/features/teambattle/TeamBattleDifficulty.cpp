/*
 * Answers what a difficulty's id means to the player by joining the tables with his own record.
 * The boss depends on that record, the level needed on the team table alone.
 */
#include "teambattle/TeamBattleDifficulty.h"

#include "hero/RoleCfgHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/role/RoleCfg.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "util/Numbers.h"

std::string TeamBattleDifficulty::BossName(const std::string& hardId)
{
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // The record gives the monster's id as text; a missing record and a missing offer both end as
    // an empty name.
    const std::string monster = player ? player->MonsterOf(hardId) : "";
    return monster.empty() ? "" : RoleCfgHelper::GetByModelId(ParseInt(monster))->name;
}

int32_t TeamBattleDifficulty::LimitLevel(const std::string& hardId)
{
    const auto row = TeamBattleTeamCfgHelper::Instance().GetCfg(hardId);
    return row ? row->level : 0;
}

bool TeamBattleDifficulty::IsLevelTooLow(const std::string& hardId)
{
    // Reaching the limit is enough: level 30 passes a limit of 30, 29 doesn't. An unknown
    // difficulty has limit 0 and so doesn't lock anybody out.
    return GameData::MainRole()->Level() < LimitLevel(hardId);
}
