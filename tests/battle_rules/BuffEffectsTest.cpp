/*
 * Gives eight heroes one buff each and checks that particles live on a unit for as long as its
 * buff holds. The heroes stand before a fixed camera, so that one picture shows the eight effects
 * side by side. Each unit is looked at without a buff, then with it, then after it has been
 * disabled, with time stepped in between.
 */
#include "battle/rules/BuffMgr.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DefaultDamageMode.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/HeroCreator.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/scene/Camera.h"
#include "hero/RoleCfgHelper.h"
#include "support/BattleTest.h"

#include <algorithm>

/// Whether something shines or burns on the unit.
static bool HasParticles(const Character& unit)
{
    // Searches the whole subtree, as an effect may hang anywhere below the unit's object. A system
    // that is present but no longer alive doesn't count.
    return std::ranges::any_of(unit.Owner()->GetAllInSubtree<engine::ParticleSystem>(),
                               [](const auto* system) { return system->IsAlive(); });
}

TEST_F(BattleTest, BuffsAreSeenOnTheirUnitsAsLongAsTheyHold)
{
    auto* const camera = engine::SceneObject::Create("camera")->Add<engine::Camera>();
    camera->depth = 100;
    camera->clearMode = engine::ClearMode::SolidColor;
    camera->backgroundColor = {0.3f, 0.36f, 0.42f, 1};
    camera->fieldOfView = 30;
    camera->Owner()->SetPosition({0, 5, -13});
    camera->Owner()->LookAt({0, 1.6f, 0});

    battle.damageMode.SetMode(std::make_unique<DefaultDamageMode>());
    constexpr int32_t FirstBuff = 1001;
    std::vector<Character*> heroes;
    for (int32_t i = 0; i < 8; ++i)
    {
        Character& hero =
            *HeroCreator::create(battle, {*RoleCfgHelper::GetCfg("201001_1"), false, 0, nullptr, nullptr});
        // Four to a row: i % 4 gives x of -3.6, -1.2, 1.2 and 3.6, with heroes 0 to 3 at height
        // 2.3 and 4 to 7 at 0.
        hero.Owner()->SetPosition({2.4f * static_cast<float>(i % 4) - 3.6f, i < 4 ? 2.3f : 0, 0});
        ASSERT_FALSE(HasParticles(hero));
        hero.m_BuffMgr->AddBuffer(&hero, FirstBuff + i, 1);
        heroes.push_back(&hero);
    }
    StepFor(0.7f);
    Picture("Buffs");
    for (size_t i = 0; i < heroes.size(); ++i)
    {
        EXPECT_TRUE(HasParticles(*heroes[i])) << FirstBuff + i;
        heroes[i]->m_BuffMgr->DisableAllBuffers();
    }
    StepFor(0.2f);
    EXPECT_TRUE(std::ranges::none_of(heroes, [](const Character* hero) { return HasParticles(*hero); }));
}
