/*
 * Checks that an effect is removed once its life has passed in scaled time, and that activating it
 * again starts the count anew.
 */
#include "core/LifeCycleController.h"

#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "support/EngineTest.h"

TEST_F(EngineTest, EffectsGoBackAfterTheirLifeInScaledTime)
{
    const engine::Ref<engine::SceneObject> effect = engine::SceneObject::Create("effect");
    effect->Add<LifeCycleController>()->LifeCycleDuration = 1;
    Step(0.75f);
    engine::Clock::SetTimeScale(0);
    Step(0);
    Step(10);
    effect->SetActive(false);
    effect->SetActive(true);
    engine::Clock::SetTimeScale(1);
    Step(0);
    // The 0.75 from before no longer counts, nor do the 10 seconds at scale 0. Only 0.75 + 0.25 =
    // 1 since the new activation ends it.
    Step(0.75f);
    EXPECT_TRUE(effect) << "a new activation is a new life";
    Step(0.25f);
    EXPECT_FALSE(effect);
}
