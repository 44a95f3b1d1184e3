/*
 * Keeps the battle it is made for and gives the steps of a battle mode, from the start through the
 * updates to the end, empty bodies.
 */
#include "battle/flow/PorcessModeBase.h"

#include "battle/flow/BattleCheckers.h"
#include "battle/flow/PorcessBase.h"

PorcessModeBase::~PorcessModeBase() = default;

void PorcessModeBase::Start() {}

void PorcessModeBase::Update() {}

void PorcessModeBase::AlwaysUpdate() {}

void PorcessModeBase::OnEnd() {}

PorcessModeBase::PorcessModeBase(Battle& battle) : m_battle(battle) {}

// Ownership moves into the parameter, so the process is destroyed by the end of the call and a raw
// pointer to it must not be used afterwards.
void PorcessModeBase::AddProcess(std::unique_ptr<PorcessBase>) {}

void PorcessModeBase::SetCheckers(std::unique_ptr<IBattleStatusChecker>, std::unique_ptr<IBattleTimeUpChecker>) {}

void PorcessModeBase::InitConfig(int32_t) {}

void PorcessModeBase::InitExtModule() {}

void PorcessModeBase::InitBeginData() {}

void PorcessModeBase::InitCheckers() {}

void PorcessModeBase::UpdateObjects() {}

void PorcessModeBase::RoundBegin() {}

void PorcessModeBase::BeginBattle() {}

void PorcessModeBase::OutBattle() {}

void PorcessModeBase::TimesUp() {}

void PorcessModeBase::DirectlyWin() {}

void PorcessModeBase::CheckEnd() {}
