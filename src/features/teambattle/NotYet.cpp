// Windows of the team battle that aren't there yet. Each takes its lines along.

#include "core/ScriptOverride.h"
#include "teambattle/TeamBattleChallengeLogic.h"
#include "ui/GameUtil.h"

void TeamBattleChallengeLogic::Show(const std::string& hardId, const std::string& monsterId, int32_t curWave)
{
    SCRIPT_OVERRIDE("TeamBattleChallengeLogic", "Show", hardId, monsterId, curWave);
    GameUtil::FunctionNotOpen();
}
void TeamBattleChallengeLogic::MemberChangeFreshViewData(const std::string&) {}
