/*
 * These calls have empty bodies and leave curRoleList as it is.
 */
#include "hero/roster/RoleListLogic.h"

void RoleListLogic::Show() {}

void RoleListLogic::RefreshList() {}

void RoleListLogic::HeroSummon(const std::string&) {}

void RoleListLogic::ResetCurList() {}
