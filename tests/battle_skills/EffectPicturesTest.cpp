/*
 * Plays sixteen skill effects side by side, takes a picture of them at two moments and checks that
 * each has living particles at the first. The effects are loaded one after another but switched on
 * together, so that they have the same age in both pictures.
 */
#include "core/Pools.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/scene/Camera.h"
#include "support/ViewTest.h"
#include "ui/SceneObjectExtension.h"

#include <algorithm>
#include <fmt/format.h>

using engine::SceneObject;

/// What skills show, each effect on a hero's middle.
TEST_F(ViewTest, EffectsOfSkillsAreSeen)
{
    auto* const camera = SceneObject::Create("camera")->Add<engine::Camera>();
    camera->depth = 100;
    camera->clearMode = engine::ClearMode::SolidColor;
    camera->backgroundColor = {0.3f, 0.36f, 0.42f, 1};
    camera->fieldOfView = 30;
    camera->Owner()->SetPosition({0, 5, -13});
    camera->Owner()->LookAt({0, 1.6f, 0});

    constexpr const char* Names[] = {"fx_blow",  "fx_cast",  "fx_aura",  "fx_hit",   "fx_heal",   "fx_bolt",
                                     "fx_knock", "fx_pull",  "fx_dash",  "fx_lunge", "fx_charge", "fx_shoved",
                                     "fx_blink", "fx_burst", "fx_quake", "fx_ring"};
    std::vector<SceneObject*> effects;
    for (size_t i = 0; i < std::size(Names); ++i)
    {
        SceneObject* const hero = Pools::CreateFromModelPool("Assets/Prefab/Model/Role/201001.prefab");
        // Two rows of eight, centred on x = 0 from -5.25 to 5.25, with the first eight above.
        // Number 10, for example, stands at x = -2.25 in the lower row.
        hero->SetPosition({1.5f * static_cast<float>(i % 8) - 5.25f, i < 8 ? 2.1f : 0, 0});
        hero->SetLocalAngles({0, 90, 0});
        Step();
        SceneObject* const effect =
            Pools::CreateFromBattlePool(fmt::format("Assets/Prefab/Effect/Common/{}.prefab", Names[i]));
        ASSERT_TRUE(effect) << Names[i];
        // Every further hero costs a step, so without this the first effect would be fifteen steps
        // ahead of the last.
        effect->SetActive(false);
        effect->SetParent(SceneObjectExtension::FindChildRecursive(hero, "hit", true), engine::Attach::Reset);
        effects.push_back(effect);
    }
    for (SceneObject* const effect : effects)
    {
        effect->SetActive(true);
    }
    StepFor(0.12f);
    Picture("EffectsBegin");
    for (size_t i = 0; i < effects.size(); ++i)
    {
        const auto systems = effects[i]->GetAllInSubtree<engine::ParticleSystem>();
        // One living system is enough, since the parts of an effect may start late or end early.
        EXPECT_TRUE(std::ranges::any_of(systems, [](const auto* system) { return system->IsAlive(); })) << Names[i];
    }
    StepFor(0.15f);
    Picture("EffectsLater");
}
