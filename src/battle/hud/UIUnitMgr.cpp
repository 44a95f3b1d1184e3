/*
 * Shared access point for the units' bars. The init, enable and disable calls leave the list of
 * weak pointers as it is.
 */
#include "battle/hud/UIUnitMgr.h"

#include "battle/hud/UIUnit.h"
#include "battle/hud/UIUnitsView.h"
#include "battle/units/Character.h"

UIUnitMgr& UIUnitMgr::Instance()
{
    static UIUnitMgr instance;
    return instance;
}

UIUnitsView* UIUnitMgr::ShowUIUnitsView()
{
    // Null, which callers must expect as the case without a view.
    return {};
}

void UIUnitMgr::InitUnitUI(const std::vector<engine::Ref<Character>>&) {}

void UIUnitMgr::InitUnitUI(Character&) {}

void UIUnitMgr::DisableAllUnitUI() {}

void UIUnitMgr::EnableAllUnitUI() {}
