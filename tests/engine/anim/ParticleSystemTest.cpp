/*
 * Checks how long a particle system counts as alive, and how pausing it or moving it by hand also
 * reaches the system below it. Fire is the parent of smoke, and both age as the tests step the
 * engine's time.
 */
#include "engine/anim/ParticleSystem.h"

#include "engine/time/Clock.h"
#include "support/EngineTest.h"

using namespace engine;

class Particles : public EngineTest
{
protected:
    Particles()
    {
        object = SceneObject::Create("Fire");
        fire = object->Add<ParticleSystem>();
        smoke = SceneObject::Create("Smoke", object)->Add<ParticleSystem>();
        fire->duration = 1;
        fire->startLifetime = 1;
        smoke->duration = 2;
        smoke->startLifetime = 1;
        Step(0);
    }
    SceneObject* object;
    ParticleSystem* fire;
    ParticleSystem* smoke;
};

TEST_F(Particles, LiveUntilTheirLastParticleEnds)
{
    // Fire emits until 1 and its last particle ends at 1 + 1 = 2, smoke's at 2 + 1 = 3. The steps
    // land at 1.5, 2.5 and 3.5, between and after these ends.
    Step(1.5f);
    EXPECT_FALSE(fire->IsEmitting());
    EXPECT_TRUE(fire->IsAlive(false));
    Step(1);
    EXPECT_FALSE(fire->IsAlive(false));
    EXPECT_TRUE(fire->IsAlive()) << "the smoke below";
    Step(1);
    EXPECT_FALSE(fire->IsAlive());

    fire->looping = true;
    fire->Play();
    Step(100);
    EXPECT_TRUE(fire->IsEmitting());
    fire->Stop();
    EXPECT_FALSE(fire->IsEmitting());
    EXPECT_TRUE(fire->IsAlive());
    // Particles already out live up to 1 longer, so 1.1 outlasts them.
    Step(1.1f);
    EXPECT_FALSE(fire->IsAlive());
}

TEST_F(Particles, PauseRunByHandAndStartAnewWhenSwitchedOn)
{
    Step(0.5f);
    fire->Pause();
    Step(5);
    EXPECT_TRUE(fire->IsAlive());
    EXPECT_TRUE(smoke->IsPaused());
    EXPECT_TRUE(fire->IsEmitting()) << "else nobody would let it go on";
    fire->Play();
    EXPECT_FLOAT_EQ(fire->Age(), 0.5f);

    Clock::SetTimeScale(0);
    Step(1);
    EXPECT_FLOAT_EQ(fire->Age(), 0.5f);
    // This works even at time scale 0 and takes the smoke along: 0.5 + 0.25 = 0.75.
    fire->AdvanceBy(0.25f);
    Clock::SetTimeScale(1);
    Step(1);
    EXPECT_FLOAT_EQ(smoke->Age(), 0.75f) << "moved by hand it no longer moves by itself";

    EXPECT_EQ(ParticleSystem::Running().size(), 2u);
    object->SetActive(false);
    EXPECT_FALSE(fire->IsAlive());
    EXPECT_TRUE(ParticleSystem::Running().empty());
    object->SetActive(true);
    EXPECT_EQ(fire->Age(), 0);
    EXPECT_TRUE(fire->IsEmitting());
}
