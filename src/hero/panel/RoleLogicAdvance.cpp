/*
 * These calls on advancing and evolving have empty bodies and change no state.
 */
#include "hero/panel/RoleLogic.h"

void RoleLogic::advanceBtnOnClick() {}

void RoleLogic::evolutionBtnOnClick() {}

void RoleLogic::RefreshStrong() {}

void RoleLogic::SucceedAdvance(const std::string&) {}

void RoleLogic::SuccessEvolution() {}
