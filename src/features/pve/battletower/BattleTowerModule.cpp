/*
 * Forwards calls from the rest of the game to the tower's view and fight logic, so that callers
 * need to include neither, and looks up two texts about the top floor.
 */
#include "pve/battletower/BattleTowerModule.h"

#include "pve/battletower/BattleTowerFightLogic.h"
#include "pve/battletower/BattleTowerMainViewLogic.h"
#include "tables/chineseString/ChineseString.h"
#include "util/CodeText.h"

using CONFIG_chineseString::ChineseString;

void BattleTowerModule::ShowMain()
{
    BattleTowerMainViewLogic::ShowBattleTowerMainView();
}

void BattleTowerModule::HandleBattleTowerResult(bool isWin, int32_t remainTime)
{
    BattleTowerFightLogic::HandleBattleTowerResult(isWin, remainTime);
}

void BattleTowerModule::HandleBattleTowerBossResult(bool isWin, int32_t remainTime)
{
    BattleTowerFightLogic::HandleBattleTowerBossResult(isWin, remainTime);
}

std::string BattleTowerModule::ChallengeTopLevel()
{
    // The string table is asked by key first, and the built-in text is the default handed along
    // with it.
    return ChineseString::GetWithDefault("ChallengeTopLevelTag", Text(TextKey::TopFloorReached));
}

std::string BattleTowerModule::ChallengeTopLevelReset()
{
    return ChineseString::GetWithDefault("ChallengeTopLevelReset", Text(TextKey::AskToResetFromTop));
}
