/*
 * Loads small scenes written out as text and checks how the end of the old objects and the waking
 * of the new ones interleave, for loading at once and in the background. Witness adds the name of
 * the active scene to each call it notes, so the trace also shows on which side of the change a
 * call came. The fixture supplies the scenes by name and stops the engine after each test.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>

using namespace engine;

namespace
{

std::string g_calls;

class Witness : public Component
{
    COMPONENT(Witness, Component)

public:
    void OnWake() override { Note("wake"); }
    void OnEnabled() override { Note("enabled"); }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }

private:
    void Note(const char* call) const { g_calls += Name() + "." + call + "(" + Scene::ActiveName() + ") "; }
};
COMPONENT_TYPE(Witness) {}

} // namespace

class Scenes : public EngineTest
{
protected:
    Scenes()
    {
        // Scene text names components by their tag, so Witness has to be known before a scene with
        // it is read.
        ComponentType::Register(Witness::StaticType());
        Scene::SetSource(
            [](const std::string& name) -> std::optional<std::string>
            {
                if (name == "City")
                {
                    return R"(<Scene><Object name="a"><Witness/></Object><Object name="b"><Witness/></Object></Scene>)";
                }
                if (name == "Field")
                {
                    return R"(<Scene><Object name="c"><Witness/></Object></Scene>)";
                }
                return name == "Broken" ? std::optional("<Scene>\n<Nothing/></Scene>") : std::nullopt;
            });
        g_calls.clear();
    }
    ~Scenes() override
    {
        App::Stop();
        Scene::SetSource({});
    }
    static std::string TakeCalls() { return std::exchange(g_calls, {}); }
};

TEST_F(Scenes, LoadAtOnceLeavesTheOldObjectsToTheDestroyQueue)
{
    EXPECT_TRUE(Scene::Load("City"));
    EXPECT_EQ(TakeCalls(), "a.wake(City) b.wake(City) a.enabled(City) b.enabled(City) ");
    const Ref<SceneObject> a = SceneObject::Find("a");
    const Ref<SceneObject> b = SceneObject::Find("b");
    const Ref<SceneObject> kept = SceneObject::Create("kept", b.Get());
    // As a child of b it would go with the old scene. It can stay active only if this call takes
    // it out from under b.
    kept->SurviveSceneLoads();

    EXPECT_TRUE(Scene::Load("Field"));
    // The old objects are switched off while City is still the active scene, and only then do the
    // new ones wake in Field. Their destruction waits for the next step and therefore already
    // bears the name Field.
    EXPECT_EQ(TakeCalls(), "a.disabled(City) b.disabled(City) c.wake(Field) c.enabled(Field) ");
    EXPECT_TRUE(a && !a->IsActive());
    Step();
    EXPECT_EQ(TakeCalls(), "a.destroyed(Field) b.destroyed(Field) ");
    EXPECT_FALSE(a || b);
    EXPECT_TRUE(kept && kept->IsActiveInHierarchy());

    LogLines log;
    EXPECT_FALSE(Scene::Load("Broken"));
    EXPECT_THAT(log.Take(LogKind::Error),
                testing::ElementsAre("Scene Broken cannot load: Broken:2: there is no component <Nothing>"));
    // A scene that cannot be read changes nothing: the active one and its objects stay as they
    // are.
    EXPECT_EQ(Scene::ActiveName(), "Field");
    EXPECT_TRUE(SceneObject::Find("c"));
}

TEST_F(Scenes, LoadInTheBackgroundWaitsForItsActivation)
{
    Scene::Load("City");
    SceneLoad load = Scene::LoadInBackground("Field");
    // Holds the finished load back: its progress stays at 0.9 and the old scene gets no calls
    // until activation is allowed.
    load.AllowActivation(false);
    EXPECT_EQ(load.Progress(), 0);
    TakeCalls();
    for (int i = 0; i < 3; ++i)
    {
        Step();
        EXPECT_EQ(load.Progress(), 0.9f);
        EXPECT_FALSE(load.IsDone());
    }
    EXPECT_EQ(TakeCalls(), "");
    load.AllowActivation(true);
    Step();
    EXPECT_TRUE(load.IsDone());
    EXPECT_EQ(load.Progress(), 1);
    // Unlike with Load, each old object is destroyed right after being disabled, all within one
    // step and before the first new one wakes.
    EXPECT_EQ(TakeCalls(), "a.disabled(City) a.destroyed(City) b.disabled(City) b.destroyed(City) "
                           "c.wake(Field) c.enabled(Field) ");

    // A missing scene is no exception here: the load ends with an error text, and the active scene
    // stays.
    const SceneLoad missing = Scene::LoadInBackground("Nowhere");
    Step();
    EXPECT_TRUE(missing.IsDone());
    EXPECT_EQ(missing.Error(), "there is no such scene");
    EXPECT_EQ(Scene::ActiveName(), "Field");
}
