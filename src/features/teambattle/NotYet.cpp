// Windows of the team battle that aren't there yet. Each takes its lines along.

#include "teambattle/TeamBattleChallengeLogic.h"
#include "ui/GameUtil.h"

void TeamBattleChallengeLogic::Show(const std::string&, const std::string&, int32_t)
{
    GameUtil::FunctionNotOpen();
}
void TeamBattleChallengeLogic::MemberChangeFreshViewData(const std::string&) {}
