/*
 * Checks the pool that keeps copies of templates for reuse. Copies are taken, given back to rest
 * under an object with the pool's name, and handed out again, the longest rested first.
 * TakeInFront adds a condition: the copy must be younger than the given parent, which is told by a
 * greater instance id. Clearing the pool destroys idle and used copies alike.
 */
#include "engine/assets/Pool.h"

#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "support/EngineTest.h"

using namespace engine;

namespace
{

/// Runs a call when its object is given back.
class Leaver : public Component
{
    COMPONENT(Leaver, Component)

public:
    // May be empty, as it is on the template; the test sets it on the copy alone.
    std::function<void()> onLeft;
    void OnDisabled() override
    {
        if (onLeft)
        {
            onLeft();
        }
    }
};
COMPONENT_TYPE(Leaver) {}

} // namespace

TEST_F(EngineTest, AWidgetFromThePoolIsYoungerThanItsParent)
{
    Pool pool("Common");
    SceneObject& icon = *Template::FromXml("<Object name=\"Icon\"/>", "icon");
    SceneObject& first = *SceneObject::Create("First");
    SceneObject& a = pool.TakeInFront(icon, first);
    SceneObject& b = pool.TakeInFront(icon, first);
    SceneObject& second = *SceneObject::Create("Second");
    pool.GiveBack(a);
    pool.GiveBack(b);

    const Ref<SceneObject> replaced = &a;
    // Both idle copies are older than second, so neither will do. The longest rested one, a, is
    // destroyed and a new copy takes its place.
    SceneObject& c = pool.TakeInFront(icon, second);
    EXPECT_GT(c.InstanceId(), second.InstanceId());
    Step();
    EXPECT_FALSE(replaced) << "they would become more with each window";
    // b was created after first, so here it fits as it is.
    EXPECT_EQ(&pool.TakeInFront(icon, first), &b);
    pool.GiveBack(b);
    pool.GiveBack(c);
    // b has rested longer but is older than second, so c is chosen.
    EXPECT_EQ(&pool.TakeInFront(icon, second), &c) << "though the other has rested longer";
}

TEST_F(EngineTest, PoolGivesTheOldestIdleCopyAsItWas)
{
    Pool pool("Common");
    SceneObject& icon = *Template::FromXml("<Object name=\"Icon\"><Object name=\"Frame\"/></Object>", "icon");
    SceneObject& view = *SceneObject::Create("View");
    pool.Add(icon, {.preload = 2});
    ASSERT_EQ(SceneObject::Find("Common")->ChildCount(), 2);

    SceneObject* const first = pool.Take(icon, &view);
    SceneObject* const second = pool.Take(icon, &view);
    // Only two copies were preloaded, so the third is made on demand.
    SceneObject* const third = pool.Take(icon);
    EXPECT_EQ(view.ChildCount(), 2);
    EXPECT_EQ(third->Parent(), nullptr);
    EXPECT_TRUE(first->IsActiveInHierarchy());
    EXPECT_EQ(pool.TemplateOf(*third), &icon);
    EXPECT_EQ(pool.TemplateOf(view), nullptr);

    first->SetLocalPosition({1, 2, 3});
    pool.GiveBack(*second);
    pool.GiveBack(*first);
    // Giving back twice must not enter the copy twice, or two users would later share it. The view
    // is not from this pool and is left alone.
    pool.GiveBack(*first);
    pool.GiveBack(view);
    EXPECT_TRUE(view.IsActive());
    EXPECT_FALSE(first->IsActive());
    EXPECT_EQ(view.ChildCount(), 0);

    second->DestroyAtOnce();
    EXPECT_EQ(pool.Take(icon, &view), first) << "the one destroyed elsewhere is forgotten";
    // The pool does not reset a copy, so whoever takes it finds the position its last user left.
    EXPECT_EQ(first->LocalPosition(), Vec3(1, 2, 3));
    EXPECT_NE(pool.Take(icon, &view), first) << "given back twice, idle once";

    const Ref<SceneObject> idle = pool.Take(icon);
    // At the time of clearing, one copy is idle and the other is still in use below the view.
    const Ref<SceneObject> used = first;
    pool.GiveBack(*idle);
    pool.Clear();
    Step();
    EXPECT_FALSE(idle);
    EXPECT_FALSE(used);
    EXPECT_FALSE(pool.Has(icon));
    // A template the pool does not know is added by taking from it.
    EXPECT_TRUE(pool.Take(icon));
}

TEST_F(EngineTest, PoolDropsIdleCopiesAboveItsLimit)
{
    Pool pool("Battle");
    SceneObject& effect = *Template::FromXml("<Object name=\"Effect\"/>", "effect");
    pool.Add(effect, {.preload = 5, .cull = true, .cullAbove = 2});
    const SceneObject* const home = SceneObject::Find("Battle");
    // Idle copies above the limit are not dropped at once: after 29 all five are there, and by 31
    // only two.
    StepFor(29);
    EXPECT_EQ(home->ChildCount(), 5);
    StepFor(2);
    EXPECT_EQ(home->ChildCount(), 2);
}

TEST_F(EngineTest, PoolMayBeClearedByWhatIsGivenBack)
{
    Pool pool("Common");
    SceneObject& effect = *SceneObject::Create("Effect");
    effect.Add<Leaver>();
    const Ref<SceneObject> copy = pool.Take(effect);
    // Giving back disables the copy, which runs this call while GiveBack is still at work.
    // Whatever GiveBack does afterwards must not rely on the pool's entry for the template, since
    // it is gone by then.
    copy->Get<Leaver>()->onLeft = [&] { pool.Clear(); };
    pool.GiveBack(*copy);
    EXPECT_FALSE(pool.Has(effect));
    Step();
    EXPECT_FALSE(copy);
}
