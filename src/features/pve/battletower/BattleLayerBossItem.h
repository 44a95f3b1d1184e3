#pragma once

#include "engine/scene/SceneObject.h"

#include <memory>

namespace CONFIG_battle
{
struct Monster;
}
namespace CONFIG_battleTower
{
struct BattleTowerFloorCfg;
}

/// A monster who stands on a floor.
class BattleTowerMonsterPart : public engine::Component
{
    COMPONENT(BattleTowerMonsterPart, engine::Component)

public:
    void UpdatePart(const CONFIG_battle::Monster& monster);
};

/// A floor of the battle tower: its number, and up to four monsters.
class BattleLayerBossItem : public engine::Component
{
    COMPONENT(BattleLayerBossItem, engine::Component)

public:
    static constexpr int32_t NUM = 4;

    void UpdateItem(const std::shared_ptr<const CONFIG_battleTower::BattleTowerFloorCfg>& floorCfg);
};
