#pragma once

#include "battle/units/FightForce.h"
#include "lineup/ArmyInfo.h"
#include "playerdata/HeroRecords.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_role
{
struct RoleCfg;
}
struct tagMagicData;

struct BattleFashionData
{
    struct SuitFashion
    {
        int32_t modelId = 0; // shown in place of the unit's own model; 0 for none, as below
    };
    struct PetFashion
    {
        int32_t modelId = 0;
    };
    struct WingFashion
    {
        int32_t modelId = 0;
        std::string name; // of its animation
    };
    SuitFashion Suit;
    PetFashion Pet;
    WingFashion Wing;
};

/// A unit that is to be made. Once it is, it uses the sheet from here.
struct BattleRoleData
{
    using SkillList = std::vector<std::shared_ptr<SkillItem>>;

    BattleRoleData() = default;
    /// From the role table: heroes of the story, of the prologue and of tests. Sheet and weapon may be none.
    BattleRoleData(const CONFIG_role::RoleCfg& role, bool isMainPlayer, int32_t position,
                   std::shared_ptr<FightForce> fightForce, const tagMagicData* magic);
    /// A monster that the server sends.
    explicit BattleRoleData(const ArmyHero& monster);
    /// A fighter of an army, with what the army has of these.
    BattleRoleData(const ArmyHero& hero, bool isMainPlayer, std::shared_ptr<ArmyMagic> magic,
                   const ArmyFashion* fashion);

    bool IsMainPlayer = false;
    std::string UUID;
    std::string TemplateID; // key of its row in the role or monster table
    int32_t ModelID = 0;
    std::string Name;
    int32_t Position = 0; // in the lineup
    ArmyVector3 PositionOffset;
    SkillList SkillItems;
    std::shared_ptr<ArmyMagic> MagicData; // or none
    BattleFashionData FashionData;
    std::shared_ptr<FightForce> m_FightForce = std::make_shared<FightForce>();

    /// Skills by their ids; unknown and empty ones are left out but count for the order.
    static SkillList CreateSkillItems(const std::vector<std::string>& skillIds);

private:
    void TakeOver(const ArmyHero& fighter);
};
