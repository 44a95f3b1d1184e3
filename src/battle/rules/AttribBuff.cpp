/*
 * Attribute buff whose enable, disable and stacking hooks leave the sheet alone; both change lists
 * stay empty.
 */
#include "battle/rules/AttribBuff.h"

void AttribBuff::OnEnable() {}

void AttribBuff::OnDisable() {}

void AttribBuff::OnOverlappingChangeEvent() {}

void AttribBuff::changeAbility(bool, bool) {}

void AttribBuff::ParseData() {}

std::vector<AttribBuff::Change> AttribBuff::ParsePart(std::string_view, bool) const
{
    // An empty list, for points as for shares.
    return {};
}

void AttribBuff::applyAttrib() {}

void AttribBuff::showTips(bool, float) const {}
