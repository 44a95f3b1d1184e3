/*
 * Prepares a hero whose shots can be followed from launch to damage. A test adds targets with a
 * body, describes the shot as a row, and Shoot hands an EffectFly made from it to a new effect
 * manager of the hero. Damage comes back through the showUnitHpDamage hook into hits, which HitsOn
 * counts for one unit. The hooks are shared by the whole process, so the fixture puts them back
 * when it ends.
 */
#pragma once

#include "battle/BattleHooks.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DefaultDamageMode.h"
#include "battle/skills/EffectMgr.h"
#include "battle/skills/EffectStages.h"
#include "battle/skills/SkillEffectEnum.h"
#include "battle/skills/SkillMgr.h"
#include "battle/skills/TargetTypes.h"
#include "battle/units/FightForceControl.h"
#include "battle_skills/SkillTest.h"
#include "engine/scene/Collider.h"

#include <algorithm>

/// A hero who shoots at monsters with bodies. A hit takes about 100 of their 1000 life.
class ShotTest : public SkillTest
{
protected:
    using FlyType = SkillEffectEnum::FlyType;

    struct HitSeen
    {
        Character* target = nullptr;
        int64_t damage = 0;
        bool isCritical = false;
    };

    ShotTest()
    {
        battle.damageMode.SetMode(std::make_unique<DefaultDamageMode>());
        // The function holds this, so it must not outlive the fixture; the destructor replaces it.
        BattleHooks::Instance().showUnitHpDamage = [this](Character& target, int64_t damage, bool isCritical,
                                                          const std::string&) {
            hits.push_back({&target, damage, isCritical});
        };
        hero.Force().physiqueAttack = 100;
    }
    ~ShotTest() override { BattleHooks::Instance() = m_originalHooks; }

    Character& AddTarget(float x)
    {
        Character& monster = AddMonster(x);
        monster.ModelObject()->Add<engine::BoxCollider>()->size = {1, 2, 1};
        return monster;
    }

    /// A level shot at speed 20 that hits its target alone.
    static Row ShotRow(FlyType type)
    {
        Row row;
        row.EffectFlyType = static_cast<int32_t>(type);
        row.EffectFlyName = "Common/fx_bolt";
        row.EffectFlySpeed = 20;
        row.BulletTargetType = static_cast<int32_t>(BulletType::Single);
        return row;
    }
    static Skill SkillOf(Row row)
    {
        // The id has to stay "shot", because Projectile looks for an object whose name ends in it.
        Skill skill = Make(std::move(row), "shot");
        skill->SkillRate = 1;
        skill->HitRate = 1; // it never misses
        return skill;
    }

    /// It leaves in the next frame.
    void Shoot(const Row& row, Character& target, int32_t index = 0) { Shoot(SkillOf(row), target, index); }
    void Shoot(const Skill& skill, Character& target, int32_t index = 0)
    {
        // Each shot gets a manager of its own and doesn't join the effects of an earlier one.
        auto effects = std::make_shared<EffectMgr>(hero);
        hero.m_SkillMgr->switchEffectMgr(effects);
        effects->AddEffect(std::make_shared<EffectFly>(hero, hero, UnitRefs{&target}, skill,
                                                       skill->GetEffectCfg()->EffectFlyName, 0.0f, index));
    }
    /// None once it is gone.
    static engine::SceneObject* Projectile() { return engine::SceneObject::Find("Bullet_201001_shot"); }

    int64_t HitsOn(const Character& unit) const
    {
        // Units are compared by address, so equal monsters are still told apart.
        return std::ranges::count(hits, &unit, [](const HitSeen& hit) -> const Character* { return hit.target; });
    }

    std::vector<HitSeen> hits;
    Character& hero = AddHero();

private:
    // Copied while the members are initialised, before the constructor's body installs its own
    // hook. Copying it later would keep the wrong one.
    const BattleHooks m_originalHooks = BattleHooks::Instance();
};
