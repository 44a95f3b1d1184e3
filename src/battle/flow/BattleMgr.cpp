/*
 * Puts the component in the battle manager's frame group; its frame hooks are empty, and the mode
 * check answers false for any battle.
 */
#include "battle/flow/BattleMgr.h"

COMPONENT_TYPE(BattleMgr)
{
    type.Group(engine::FrameGroup::BattleManager);
}

bool BattleMgr::IsPVEMode(const Battle&)
{
    return {};
}

void BattleMgr::OnWake() {}

void BattleMgr::OnFirstFrame() {}

void BattleMgr::OnFrame() {}

void BattleMgr::OnDestroyed() {}

void BattleMgr::BattleEnd() {}
