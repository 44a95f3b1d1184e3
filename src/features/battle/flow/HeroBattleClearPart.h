#pragma once

#include "ui/BasePart.h"

#include <memory>

namespace CONFIG_role
{
struct RoleCfg;
}
class tagRoleData;
struct BattleRoleData;
struct CopyCfg;
struct LevelCfg;

/// A hero who has fought, before and after the battle.
struct HeroBattleClearVo
{
    std::shared_ptr<const CopyCfg> copyCfg;
    std::shared_ptr<const CONFIG_role::RoleCfg> heroCfg;
    std::shared_ptr<const tagRoleData> hero;       // as he is now
    std::shared_ptr<const LevelCfg> levelCfg;      // of his level now
    std::shared_ptr<const BattleRoleData> heroOld; // as he went into battle
};

/// What a hero has gained, as the result screens show it.
class HeroBattleClearPart : public BasePart
{
public:
    std::string PATH() const override { return "Assets/Prefab/UI/MainCity/Copy/Part/PART_HeroBattleClear.prefab"; }
    void UpdateData(const HeroBattleClearVo& vo);
};
