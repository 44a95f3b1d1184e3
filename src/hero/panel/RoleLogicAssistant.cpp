/*
 * The three entries for the assistant have empty bodies and open nothing.
 */
#include "hero/panel/RoleLogic.h"

void RoleLogic::ShowForAssistantUpgradeSkill() {}

void RoleLogic::ShowForAssistantUpgradeStar() {}

void RoleLogic::ShowForAssistantWearEquip() {}
