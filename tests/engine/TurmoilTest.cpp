/*
 * Lets components do random things to random objects from inside their own life cycle calls, and
 * checks that these calls still come in a lawful order. ActAtRandom is the hub: the test calls it
 * once per frame, and Brawler calls it again from its callbacks, so actions nest. The globals hold
 * the known objects, the number of living brawlers and the depth of nesting. Seeds are fixed, so a
 * failure can be repeated.
 */
#include "engine/base/Random.h"
#include "engine/scene/Collider.h"
#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"

using namespace engine;

namespace
{

// A Ref turns empty when its object is destroyed, so dead entries may stay here until the next
// action sweeps them out.
std::vector<Ref<SceneObject>> g_objects;
int32_t g_components = 0;
int32_t g_depth = 0;

void ActAtRandom();

/// Does anything to anybody from inside its own calls, and checks that these come when they may.
class Brawler : public Component
{
    COMPONENT(Brawler, Component)

public:
    Brawler() { ++g_components; }
    ~Brawler() override
    {
        // Either both calls came or neither: a component that never woke must not be told of its
        // end.
        EXPECT_EQ(m_woken, m_destroyed);
        --g_components;
    }
    void OnWake() override
    {
        EXPECT_FALSE(m_woken);
        // In these callbacks the flag changes before acting, because the action may disable or
        // destroy this very component and so call the next callback from inside this one.
        m_woken = true;
        ActAtRandom();
    }
    void OnEnabled() override
    {
        EXPECT_TRUE(m_woken && !m_enabled && !m_destroyed);
        m_enabled = true;
        ActAtRandom();
    }
    void OnFirstFrame() override
    {
        EXPECT_TRUE(m_enabled && !m_firstFrame);
        m_firstFrame = true;
        ActAtRandom();
    }
    void OnFrame() override { ActInFrame(); }
    void OnLateFrame() override { ActInFrame(); }
    void OnTriggerEntered(Collider&) override { ActAtRandom(); }
    void OnTriggerLeft(Collider&) override { ActAtRandom(); }
    void OnDisabled() override
    {
        EXPECT_TRUE(m_enabled);
        m_enabled = false;
        ActAtRandom();
    }
    void OnDestroyed() override
    {
        EXPECT_TRUE(m_woken && !m_enabled && !m_destroyed);
        m_destroyed = true;
        ActAtRandom();
    }
    // Waits in three ways, for time, for another routine and for the end of the frame. After each
    // wait the component must not have been destroyed.
    Routine Walk()
    {
        co_await Seconds(0.02f);
        ActInRoutine();
        co_await WaitForRoutine(StartRoutine([]() -> Routine { co_await NextFrame(); }));
        ActInRoutine();
        co_await EndOfFrame();
        ActInRoutine();
    }

private:
    void ActInFrame()
    {
        EXPECT_TRUE(m_enabled && m_firstFrame);
        ActAtRandom();
    }
    void ActInRoutine()
    {
        EXPECT_FALSE(m_destroyed);
        ActAtRandom();
    }

    bool m_woken = false;
    bool m_enabled = false;
    bool m_firstFrame = false;
    bool m_destroyed = false;
};
COMPONENT_TYPE(Brawler) {}

// The result is used as an index into g_objects, so the upper end must be excluded and sides must
// not be 0.
int32_t Roll(size_t sides)
{
    return Random::Instance().Range(0, static_cast<int32_t>(sides));
}

// The other object may be null or the same as the first, and an object may have lost its Brawler,
// so the brawler cases look first.
void ActOn(SceneObject& object, SceneObject* other)
{
    Brawler* brawler = object.Get<Brawler>();
    switch (Roll(15))
    {
    case 0:
        return object.SetActive(!object.IsActive());
    case 1:
        return object.SetActiveWithSubtree(Roll(2));
    case 2:
        return object.SetParent(other, static_cast<Attach>(Roll(3)));
    case 3:
        return object.Destroy();
    case 4:
        return object.DestroyAtOnce();
    case 5:
        return object.DestroyAfter(0.05f);
    case 6:
        // The sleeping copy enters the list before it wakes, so its own wake call can already
        // reach it there.
        return g_objects.emplace_back(SceneObject::CopyDormant(object, other))->Wake();
    case 7:
        object.Add<Brawler>();
        return;
    case 8:
        return brawler ? brawler->Remove() : void();
    case 9:
        return brawler ? brawler->RemoveAtOnce() : void();
    case 10:
        return brawler ? brawler->SetEnabled(!brawler->IsEnabled()) : void();
    case 11:
        return brawler ? brawler->CallLater(0.01f * Roll(5), ActAtRandom) : void();
    case 12:
        return brawler ? brawler->CancelAllCalls() : void();
    case 13:
        return brawler ? brawler->StopAllRoutines() : void();
    default:
        if (brawler && object.IsActiveInHierarchy())
        {
            brawler->StartRoutine(brawler->Walk());
        }
    }
}

void ActAtRandom()
{
    // Stops at four nested actions; otherwise one call in three acts. Without the limit, callbacks
    // could call each other without end.
    if (g_depth > 3 || Roll(3) > 0)
    {
        return;
    }
    ++g_depth;
    std::erase_if(g_objects, [](const Ref<SceneObject>& object) { return !object; });
    // Null only if the list is empty, and then the first branch below is taken, so the second can
    // use it unchecked.
    SceneObject* other = g_objects.empty() ? nullptr : g_objects[Roll(g_objects.size())].Get();
    if (g_objects.size() < 20)
    {
        const Ref<SceneObject> object = SceneObject::Create("brawler", other);
        g_objects.push_back(object);
        object->Add<BoxCollider>();
        object->Add<Brawler>();
    }
    else if (g_components > 200)
    {
        // Copies and added components could grow without bound; above 200 brawlers a whole subtree
        // goes instead.
        other->DestroyAtOnce();
    }
    else
    {
        ActOn(*g_objects[Roll(g_objects.size())], other);
    }
    --g_depth;
}

} // namespace

class Turmoil : public EngineTest
{
};

TEST_F(Turmoil, LifeCycleCallsStayInOrderWhateverHappensInsideThem)
{
    for (uint32_t seed = 0; seed < 40; ++seed)
    {
        Random::Instance().Seed(seed);
        for (int frame = 0; frame < 100; ++frame)
        {
            ActAtRandom();
            Step();
        }
        // Loops over a copy of the list, because destroying an object runs callbacks that add to
        // g_objects and erase from it.
        for (const Ref<SceneObject>& object : std::vector(g_objects))
        {
            if (object)
            {
                object->DestroyAtOnce();
            }
        }
    }
    App::Stop();
    // The Refs are still in the list at this point, so the check also proves that they keep no
    // component alive.
    EXPECT_EQ(g_components, 0) << "all memory is free again";
    g_objects.clear();
}

TEST_F(Turmoil, WhoeverEndsInsideItsOwnCreationIsAbsent)
{
    // Destroys its owner while Add is still at work on it. Both Refs must then be empty, even the
    // one made afterwards from the plain pointer.
    class Brief : public Component
    {
    public:
        const ComponentType& Type() const override { return Component::StaticType(); }
        void OnWake() override { Owner()->DestroyAtOnce(); }
    };
    SceneObject* object = SceneObject::Create("brief");
    const Ref<Component> component = object->Add<Brief>();
    EXPECT_FALSE(component);
    EXPECT_FALSE(Ref<SceneObject>(object));
}
