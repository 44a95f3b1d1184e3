/*
 * Keeps the battle it is made for; effects and executors passed in are not stored, and the update
 * does nothing.
 */
#include "battle/flow/StageEffectMgr.h"

StageEffectMgr::StageEffectMgr(Battle& battle) : m_battle(battle) {}

StageEffectMgr::~StageEffectMgr() = default;

void StageEffectMgr::Reset() {}

void StageEffectMgr::OnUpdate() {}

void StageEffectMgr::AddUpdateExecutor(std::shared_ptr<UpdateExecuter>) {}

void StageEffectMgr::AddStageEffect(std::shared_ptr<IStageEffectInterface>) {}

void StageEffectMgr::AddLastStrawEffect() {}
