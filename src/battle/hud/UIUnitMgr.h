#pragma once

#include "engine/base/Object.h"

#include <memory>
#include <vector>

class Character;
class UIUnit;
class UIUnitsView;

/// Life bars and floating labels over the units. Each unit owns its own; here stands who has one.
class UIUnitMgr
{
public:
    static UIUnitMgr& Instance();

    /// None when there is no such view.
    UIUnitsView* ShowUIUnitsView();
    void InitUnitUI(const std::vector<engine::Ref<Character>>& units);
    /// Nothing for a unit that has one or has no place for it.
    void InitUnitUI(Character& unit);
    void DisableAllUnitUI();
    void EnableAllUnitUI();

private:
    std::vector<std::weak_ptr<UIUnit>> m_UnitTopList;
};
