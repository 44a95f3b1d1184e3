/*
 * Builds the display above a unit and switches all displays off and on together. InitUnitUI makes
 * a root below the battle's UI, fills it with pooled parts and stores the display in the unit. The
 * list here holds weak pointers, so it does not keep a display alive once the unit lets go of it.
 */
#include "battle/hud/UIUnitMgr.h"

#include "battle/Battle.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/hud/UIUnit.h"
#include "battle/hud/UIUnitsView.h"
#include "battle/units/Character.h"
#include "battle/units/UnitInfo.h"
#include "core/Pools.h"
#include "engine/base/Log.h"
#include "ui/UIManager.h"

#include <fmt/format.h>

using engine::SceneObject;

namespace
{

const std::string HudFolder = "Assets/Prefab/UI/Battle/HUD/";

SceneObject* TakeHudPart(const std::string& name, SceneObject* parent, std::string_view error)
{
    const std::string path = HudFolder + name + ".prefab";
    SceneObject* const part = Pools::CreateFromBattlePool(path, parent);
    if (!part)
    {
        // A missing part is only logged: the null goes on to UIUnit, which does without that part.
        engine::Log::Error("[UIUnitTopShowMgr] InitUnitUI NO {}{}", error, path);
    }
    return part;
}

/// His life stands on the battle's screen.
bool HasBossBar(const Character& unit)
{
    return unit.m_playerType == ePlayerType::MONSTER_LARGE_BOSS && Battle::Current().info.IsBossMode;
}

} // namespace

UIUnitMgr& UIUnitMgr::Instance()
{
    static UIUnitMgr instance;
    return instance;
}

UIUnitsView* UIUnitMgr::ShowUIUnitsView()
{
    return UIManager::Instance().ShowView<UIUnitsView>();
}

void UIUnitMgr::InitUnitUI(Character& unit)
{
    // The first check keeps a repeated call from building a second display; the others guard the
    // bone that the display follows.
    if (unit.m_UIUnit || !unit.m_UnitInfo || !unit.m_UnitInfo->FindBoneByName(UnitInfo::HpName))
    {
        return;
    }
    const bool isOurs = unit.m_playerCamp == ePlayerCamp::Me;
    SceneObject* const root = SceneObject::Create(fmt::format("{}_{}_UI", isOurs ? "Player" : "Enemy", unit.ModelId));
    UIBattleMgr::Instance().AddUIChild(*root);
    SceneObject* const bubble = TakeHudPart("TopTextLevel1", root, "hpTxtUI_1 Error, path:");
    SceneObject* const heartBeat = TakeHudPart("TopTextLevel2", root, "hpTxtUI_2 Error, path:");
    SceneObject* const bar =
        HasBossBar(unit) ? nullptr : TakeHudPart(isOurs ? "HUDGreenBar" : "HUDRedBar", root, "hpBar ");
    const auto display = std::make_shared<UIUnit>(unit, *root, bubble, heartBeat, bar);
    unit.m_UIUnit = display;
    // Each new display clears out the ended ones, so the list does not grow from battle to battle.
    std::erase_if(m_UnitTopList, [](const auto& other) { return other.expired(); });
    m_UnitTopList.push_back(display);
}

template <class F>
void UIUnitMgr::ForAll(F action)
{
    for (const std::weak_ptr<UIUnit>& display : m_UnitTopList)
    {
        // The lock keeps the display alive during the action. An action must not add displays,
        // since growing the vector would break this loop.
        if (const std::shared_ptr<UIUnit> live = display.lock())
        {
            action(*live);
        }
    }
}

void UIUnitMgr::DisableAllUnitUI()
{
    // Reaches only the displays that exist now; one built later starts enabled.
    ForAll([](UIUnit& display) { display.Disable(); });
}

void UIUnitMgr::EnableAllUnitUI()
{
    ForAll([](UIUnit& display) { display.Enable(); });
}
