/*
 * The equipment calls have empty bodies; the numbers passed to them are ignored.
 */
#include "hero/panel/RoleLogic.h"

void RoleLogic::RefreshEquipView() {}

void RoleLogic::EquipItemOnClick(int32_t) {}

void RoleLogic::preEquipBtnOnClick() {}

void RoleLogic::SucceedWear(int32_t) {}

void RoleLogic::OneKeySucceedWear(int32_t) {}

void RoleLogic::PlayEquipSucceedWearVoice() {}
