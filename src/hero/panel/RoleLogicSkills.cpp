/*
 * The skill calls have empty bodies: a response or new skill points passed in here leave no trace.
 */
#include "hero/panel/RoleLogic.h"

void RoleLogic::RefreshSkillList() {}

void RoleLogic::RefreshSkillBtnEffect() {}

void RoleLogic::SkillGradeOnClick(int32_t) {}

void RoleLogic::buyBtnOnClick() {}

void RoleLogic::HandleUpgradeSkillResponse(const SkillService::SkillResponse&) {}

void RoleLogic::UpdateSkillPoint(int32_t, int32_t, int32_t) {}
