/*
 * Runs the demo components in a stepped engine, where time passes only as the tests ask for it.
 * They load scenes, press buttons by name, and read the results from labels, object references and
 * the log. The checks of resources, the release of memory, the frame counter and the reading of a
 * record each have a test, with step lengths chosen around the components' own delays.
 */
#include "core/UIEventMgr.h"
#include "editors/demo/CheckResources.h"
#include "editors/demo/SimpleShowFps.h"
#include "editors/demo/TestMemRelease.h"
#include "editors/demo/TestScene.h"
#include "engine/ui/Label.h"
#include "support/SceneTest.h"
#include "support/ViewTest.h"
#include "tables/AutoConfigMgr.h"

#include <stdexcept>

class DemoScenesTest : public SceneTest
{
protected:
    ~DemoScenesTest() override { ConfigHelper::AutoConfigMgr::Release(); } // the scene has made it
};

TEST_F(DemoScenesTest, ChecksRunOneAFrameAndTheButtonsWork)
{
    std::vector<int> checked;
    // Constructing one is enough to have its check run, as the object is handed to nobody below.
    // The functions are added through AddResourceChecker instead.
    struct First : ResourceChecker
    {
        explicit First(std::vector<int>& list) : checked(list) {}
        void check() override { checked.push_back(1); }
        std::vector<int>& checked;
    };
    First first(checked);
    const RemovalAction second = AutoCheckResource::AddResourceChecker(
        [&]
        {
            // It notes its number before it throws, so the list shows that it ran. The exception
            // goes to the log and the third check still gets its turn.
            checked.push_back(2);
            throw std::runtime_error("a broken picture");
        });
    const RemovalAction third = AutoCheckResource::AddResourceChecker([&] { checked.push_back(3); });
    ASSERT_TRUE(engine::Scene::Load("TestDemo"));
    for (int32_t count = 1; count <= 3; ++count)
    {
        // Only the first round has to wait. After that the list is no longer empty, and the single
        // Step at the end of each round brings exactly one more check.
        StepUntil([&] { return !checked.empty(); }, Frame);
        EXPECT_EQ(checked.size(), static_cast<size_t>(count));
        Step();
    }
    EXPECT_EQ(checked, (std::vector<int>{1, 2, 3}));
    EXPECT_EQ(log.Take(engine::LogKind::Exception),
              std::vector<std::string>{"checking the resources: a broken picture"});
    second();
    third();

    StepFor(1.5f);
    ViewTest::Picture("TestDemo");
    const auto heard = [&] { return log.Count("called with eT1,test middleBtnPressed"); };
    UiDriver::Click("MBTN");
    UiDriver::Click("MBTN");
    EXPECT_EQ(heard(), 2) << "both handlers, and only once";
    UiDriver::Click("RBTN");
    EXPECT_TRUE(UiDriver::IsShown("500013"));
    ViewTest::Picture("TestDemoChest");
    UiDriver::Click("LBTN");
    EXPECT_EQ(engine::Scene::ActiveName(), "Battle_Horizontal");
    EXPECT_TRUE(UiDriver::IsShown("LBTN"));
    ViewTest::Picture("Battle_Horizontal");
}

TEST_F(DemoScenesTest, MemoryIsReleasedInThreeSteps)
{
    engine::SceneObject* const object = engine::SceneObject::Create("Release");
    object->Add<TestMemRelease>();
    object->Add<TestMemRelease2>();
    const engine::Ref<engine::SceneObject> watched(engine::SceneObject::Create("Watched"));
    // All slots refer to the same object, so destroying it empties every one of them. The
    // reference held here turns false in the same way and doesn't keep the object alive.
    TestMemRelease::obj.fill(watched);
    StepFor(3.1f);
    EXPECT_FALSE(watched) << "destroyed after a second";
    // The further four seconds give a component that repeats its message the time to push the
    // count past 6.
    StepFor(4);
    EXPECT_EQ(log.Count("obj  null"), 6) << "each is told once";
}

TEST_F(EngineTest, FramesAreCountedOverAWhile)
{
    engine::SceneObject* const object = engine::SceneObject::Create("Fps");
    auto* const label = object->Add<engine::Label>();
    object->Add<SimpleShowFps>()->label = label;
    object->Get<SimpleShowFps>()->updateInterval = 1.15f;
    // The 29 short steps make 1.16 seconds and leave the label empty. The longer one then brings
    // the text, whose two figures agree: 1000 / 40.0 ms is 25 frames a second.
    for (int i = 0; i < 29; ++i)
    {
        Step(0.04f);
    }
    EXPECT_EQ(label->Text(), "");
    Step(0.08f);
    EXPECT_EQ(label->Text(), "40.0ms 25.00FPS");
}

TEST_F(EngineTest, ARecordIsReadByItsPlace)
{
    LogLines log;
    auto* const reader = engine::SceneObject::Create("Reader")->Add<TestScene>();
    reader->index = InSource("content/Assets/Demo/SkillIndex.txt");
    reader->table = InSource("content/Assets/Demo/Skills.txt");
    StepFor(10.2f);
    EXPECT_EQ(log.Take(engine::LogKind::Information),
              std::vector<std::string>{"str  50002002_83,万剑诀,召唤漫天飞剑。"});

    // Each of these index texts, the empty one included, must end in exactly one warning. Nothing
    // here destroys the readers of earlier rounds, so the count also shows that they don't warn
    // again.
    for (const char* const index :
         {"", "50002002_83,58", "50002002_83,x,1|,,", "50002002_83,58,4300", "50002002_83,-1,2"})
    {
        auto* const other = engine::SceneObject::Create("Reader")->Add<TestScene>();
        other->index = folder.Write("index.txt", index);
        other->table = reader->table;
        StepFor(10.2f);
        EXPECT_EQ(log.Take(engine::LogKind::Warning).size(), 1u) << index;
    }
}
