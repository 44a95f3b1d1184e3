#pragma once

#include "ui/BasePart.h"

#include <memory>
#include <string>

namespace CONFIG_battle
{
struct Monster;
}

/// A monster before the battle.
struct MonsterHeadVo
{
    std::shared_ptr<const CONFIG_battle::Monster> monsterCfg;
    bool isBoss = false;
};

/// His picture with its frame and stars, for screens that show whom a level is fought against.
class MonsterHeadPart : public BasePart
{
public:
    std::string PATH() const override { return "Assets/Prefab/UI/MainCity/Copy/Part/PART_MonsterHead.prefab"; }
    /// None before Init.
    engine::SceneObject* Object() const { return go.Get(); }

    void UpdateData(const MonsterHeadVo& vo);
    /// Shows his life bar, from 0 to 1.
    void SetCurrentHP(float percent);
};
