/*
 * Checks the lifetimes of two kinds of shared instance. Pooled ones are made on first use and
 * dropped with their own pool, leaving other pools untouched. Component ones follow the scene: the
 * first living component is the instance.
 */
#include "core/PSingleton.h"
#include "core/MySingleton.h"

#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"

#include <gtest/gtest.h>

namespace
{

struct Logic : PSingleton<Logic>
{
    int32_t value = 0;
};
struct Statistics : Battle_PSingleton<Statistics>
{
    ~Statistics() { ended = true; }
    // Empties the pool that holds this very object and then writes to it. That works only because
    // the pool puts off the destruction until the next step.
    void Leave()
    {
        BattleSingletonPool::Clean();
        value = 7;
    }
    int32_t value = 0;
    // Static, because it is read after the object has gone.
    static inline bool ended = false;
};

class SkillManager : public MySingleton<SkillManager>
{
    COMPONENT(SkillManager, MySingleton<SkillManager>)
};
COMPONENT_TYPE(SkillManager) {}

} // namespace

class PSingletonTest : public EngineTest
{
};

TEST_F(PSingletonTest, APoolForgetsItsOwn)
{
    Logic::Instance().value = 5;
    Statistics& before = Statistics::Instance();
    before.Leave();
    EXPECT_EQ(before.value, 7) << "it lives until its own call has returned";
    EXPECT_EQ(Statistics::Instance().value, 0);
    EXPECT_EQ(Logic::Instance().value, 5);
    EXPECT_FALSE(Statistics::ended);
    Step(0);
    EXPECT_TRUE(Statistics::ended);
    DefaultSingletonPool::Clean();
    EXPECT_EQ(Logic::Instance().value, 0);
}

TEST_F(PSingletonTest, TheFirstLivingComponentIsTheInstance)
{
    SkillManager* first = engine::SceneObject::Create()->Add<SkillManager>();
    engine::SceneObject::Create()->Add<SkillManager>();
    EXPECT_EQ(SkillManager::Instance(), first);
    first->Owner()->DestroyAtOnce();
    // The second component still lives but does not move up; only one added after the first has
    // ended becomes the instance.
    EXPECT_EQ(SkillManager::Instance(), nullptr);
    SkillManager* third = engine::SceneObject::Create()->Add<SkillManager>();
    EXPECT_EQ(SkillManager::Instance(), third);
}
