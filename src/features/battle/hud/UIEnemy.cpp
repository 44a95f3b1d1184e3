/*
 * Sends an effect object from an enemy to the magic button and credits the main hero when it
 * lands. SpurtMagicEnergy starts the flight and lists the point, Arrive takes it off the list and
 * pays out, and ClearMagicEnergyList gives the points still listed back to the pool without
 * paying.
 */
#include "battle/hud/UIEnemy.h"

#include "battle/BattleHooks.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"
#include "core/Pools.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Tween.h"
#include "engine/ui/UIRoot.h"

#include <algorithm>

using engine::SceneObject;
using engine::Vec3;

namespace
{

const std::string FlyPath = "Assets/Prefab/Effect/Common/fx_magic_power_receive.prefab";
const std::string GainPath = "Assets/Prefab/Effect/Common/fx_magic_power_receive_end.prefab";
constexpr float Speed = 2400;
constexpr float SecondsOfGain = 1;

/// Where the unit is seen, in the root's own units.
Vec3 PlaceOnScreen(const Character& unit, const SceneObject& root)
{
    const engine::Camera* const game = BattleHooks::Instance().mainCamera();
    const engine::Camera* const ui = UIBattleMgr::GetUICamera();
    if (!game || !ui)
    {
        return Vec3(0);
    }
    // The viewport is the space both cameras share: the game camera maps the unit into it, and the
    // UI camera maps it back out into the UI's world.
    Vec3 place = root.ToLocal(ui->ViewportToWorld(game->WorldToViewport(unit.Position())));
    place.z = 0;
    return place;
}

} // namespace

void UIEnemy::SpurtMagicEnergy(const Character& unit)
{
    const SceneObject* const button = UIBattleMgr::Instance().GetUIItemMagic();
    engine::UIRoot* const root = engine::UIRoot::Current();
    if (!UIBattleMgr::Instance().IsUIBattleEnable() || unit.IsHide || unit.m_playerCamp != ePlayerCamp::Enemy ||
        !UIBattleMgr::GetMainHero() || !button || !root)
    {
        return;
    }
    SceneObject* const point = Pools::CreateFromBattlePool(FlyPath, root->Owner());
    if (!point)
    {
        return;
    }
    point->SetName("MagicPoint");
    const Vec3 start = PlaceOnScreen(unit, *root->Owner());
    Vec3 target = root->Owner()->ToLocal(button->Position());
    target.z = 0;
    point->SetLocalPosition(start);
    // Dividing by Speed keeps the average pace equal over any distance: 1200 units take 0.5
    // seconds.
    engine::Tween* const flight = engine::TweenPosition::Begin(*point, glm::distance(start, target) / Speed, target);
    flight->curve = engine::Curve({{0, 0, 0, 0}, {1, 1, 2, 2}});
    flight->onFinished.Set([this, point = engine::Ref(point)] { Arrive(point); });
    m_MaigcEnergyList.emplace_back(point);
}

void UIEnemy::Arrive(const engine::Ref<SceneObject>& point)
{
    // A point no longer listed was already given back by ClearMagicEnergyList; going on would
    // return it twice and pay for it.
    if (std::erase(m_MaigcEnergyList, point) == 0 || !point)
    {
        return;
    }
    if (SceneObject* const gain = Pools::CreateFromBattlePool(GainPath, point->Parent()))
    {
        gain->SetLocalPosition(point->LocalPosition());
        gain->DestroyAfter(SecondsOfGain);
    }
    // The hero may have died during the flight; the point then lands without adding magic.
    if (Character* const hero = UIBattleMgr::GetMainHero())
    {
        hero->fightForceControl->UpdateMagic(hero->Force().MagicReceiveValue);
    }
    Pools::DeleteFromBattlePool(point.Get());
}

void UIEnemy::ClearMagicEnergyList()
{
    for (const engine::Ref<SceneObject>& point : m_MaigcEnergyList)
    {
        if (point)
        {
            Pools::DeleteFromBattlePool(point.Get());
        }
    }
    m_MaigcEnergyList.clear();
}
