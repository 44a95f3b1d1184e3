#pragma once

#include "engine/base/Object.h"

#include <memory>
#include <vector>

class Character;
class UIUnit;
class UIUnitsView;

/// Gives units their bars and labels. Each unit owns its own; here stands who has one.
class UIUnitMgr
{
public:
    static UIUnitMgr& Instance();

    /// None when there is no such view.
    static UIUnitsView* ShowUIUnitsView();
    /// Nothing for a unit that has one or has no place for it.
    void InitUnitUI(Character& unit);
    void DisableAllUnitUI();
    void EnableAllUnitUI();

private:
    template <class F>
    void ForAll(F action);

    std::vector<std::weak_ptr<UIUnit>> m_UnitTopList;
};
