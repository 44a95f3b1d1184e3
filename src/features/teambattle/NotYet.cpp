// Windows of the team battle that aren't there yet. Each takes its lines along.

#include "teambattle/TeamBattleChallengeLogic.h"
#include "teambattle/TeamBattleMainLogic.h"
#include "teambattle/TeamBattleTipMessages.h"
#include "ui/GameUtil.h"

void TeamBattleMainLogic::Show()
{
    GameUtil::FunctionNotOpen();
}

void TeamBattleChallengeLogic::Show(const std::string&, const std::string&, int32_t)
{
    GameUtil::FunctionNotOpen();
}
void TeamBattleChallengeLogic::MemberChangeFreshViewData(const std::string&) {}

void TeamBattleTipMessages::InitEvent() {}
void TeamBattleTipMessages::AddFullMemberMessage(const TBTipsInfo&) {}
void TeamBattleTipMessages::CheckAndShowMessage() {}
