/*
 * Keeps the auto-battle switch as an integer preference, 1 for on, under a key made of the
 * player's id and the level type. Players on one device therefore don't share a setting.
 */
#include "battle/ai/AutoBattleLogic.h"

#include "core/ScriptOverride.h"
#include "engine/base/Preferences.h"
#include "playerdata/GameData.h"

#include <fmt/format.h>

static std::string AutoBattleKey(int32_t levelType)
{
    constexpr int32_t Usual = 0;
    constexpr int32_t Elite = 1;
    const std::string player = GameData::GetMainRoleUserIDbyDataHolder();
    // Type 0 is stored as type 1: for player "42" both give "42_1_AutoBattle", while type 3 gives
    // "42_3_AutoBattle".
    return fmt::format("{}_{}_AutoBattle", player.empty() ? "test" : player, levelType == Usual ? Elite : levelType);
}

namespace AutoBattleLogic
{

void SetAutoBattle(int32_t levelType, bool isOn)
{
    SCRIPT_OVERRIDE("AutoBattleLogic", "SetAutoBattle", levelType, isOn);
    engine::Preferences::SetInt(AutoBattleKey(levelType), isOn ? 1 : 0);
}

bool GetAutoBattle(int32_t levelType)
{
    SCRIPT_OVERRIDE_RESULT("AutoBattleLogic", "GetAutoBattle", levelType);
    return engine::Preferences::GetInt(AutoBattleKey(levelType)) == 1;
}

} // namespace AutoBattleLogic
