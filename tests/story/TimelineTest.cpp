/*
 * Builds timelines as JSON text and checks what they do when an editor moves through them, when
 * they are saved and loaded again, and when a player watches them. The helpers put together a
 * head, anchors and events with ids, and the ids then serve to look up an event in the one
 * PlotAnimationManager that the tests share. The scrubbing test sets the progress directly, while
 * the playing test hands its text to a PlotAnimationLoader and lets frames pass.
 */
#include "PlotTest.h"
#include "engine/scene/Camera.h"
#include "story/timeline/AnimationControl.h"
#include "story/timeline/PlotAnimationLoader.h"
#include "story/timeline/PlotAnimationManager.h"

using engine::SceneObject;

namespace
{
// Opens the object and its list of anchors, so whoever uses it has to close both with "]}".
constexpr const char* Head = R"({"totalTime":"10","anchors":[)";

std::string Anchor(const std::string& progress, const std::string& events)
{
    return R"({"progress":")" + progress + R"(","colorID":"3","plotEvents":[)" + events + "]}";
}

std::string Event(const std::string& type, int32_t id, const std::string& data = "")
{
    // The data comes as bare members, because the braces around it are added here. The ending
    // closes first the data and then the event.
    return R"({"plotEventType":")" + type + R"(","name":"","id":")" + std::to_string(id) + R"(","data":{)" + data +
           "}}";
}

const std::string Fox = Event("addActor", 1,
                              R"("actorID":"309001","pathActor":"","occupation":"0","posX":"2","posY":"0","posZ":"-3",)"
                              R"("rotationX":"0","rotationY":"90","rotationZ":"0")");
} // namespace

class TimelineTest : public PlotTest
{
protected:
    TimelineTest() { Timelines().isPlayMode = false; }
    // The manager outlives the test, so an empty timeline replaces the test's events before the
    // base class is torn down.
    ~TimelineTest() override { Timelines().LoadTimeLine(R"({"totalTime":"10","anchors":[]})"); }

    static PlotAnimationManager& Timelines() { return PlotAnimationManager::Instance(); }
    // Looks the event up anew each time, so after another load it gives the one of the new
    // timeline. The id has to exist.
    static PlotEventBase& At(int32_t id) { return *Timelines().GetPlotEventByID(id); }
    /// As the editor's slider does it, with frames for the clips to be measured.
    static void ScrubTo(float progress)
    {
        for (int i = 0; i < 4; ++i)
        {
            Timelines().timeLine.Tick(progress, false);
            Step();
        }
    }
};

TEST_F(TimelineTest, TheEditorGoesForthAndBack)
{
    const auto motion = [](int32_t id, const char* clip, bool isCycle)
    {
        // The closing quote comes with the chosen value, which makes it "cycle":"1" or
        // "cycle":"0".
        return Event("changeMotion", id,
                     std::string(R"("bindid":"1","bindmotion":")") + clip + R"(","cycle":")" +
                         (isCycle ? "1\"" : "0\""));
    };
    ASSERT_TRUE(Timelines().LoadTimeLine(Head + Anchor("0.1", Fox) + "," + Anchor("0.2", motion(2, "idle", true)) +
                                         "," + Anchor("0.6", motion(3, "skill01", false)) + "," +
                                         Anchor("0.7", Event("hideShowObj", 4, R"("bindid":"1","show":"0")")) + "]}"));
    // The ids go up to 4, and the expected value is one past them.
    EXPECT_EQ(Timelines().GetMaxEventID(), 5);
    ScrubTo(0.5f);
    EXPECT_EQ(At(2).state, PlotEventState::Running);
    ASSERT_TRUE(At(1).object);
    EXPECT_EQ(At(1).object->Position(), engine::Vec3(2, 0, -3));
    ScrubTo(0.65f);
    EXPECT_EQ(At(2).state, PlotEventState::Finished);
    // The end is noted where the slider stood, at 0.65, and not at 0.6, where the next motion is
    // anchored.
    EXPECT_FLOAT_EQ(At(2).endProgress, 0.65f);
    EXPECT_EQ(At(3).state, PlotEventState::Running);
    // From 0.6 to 0.9 of ten seconds there are 3 seconds.
    ScrubTo(0.9f); // the clip takes less
    EXPECT_EQ(At(3).state, PlotEventState::Finished);
    EXPECT_FALSE(At(1).object->IsActive());
    // This is before the anchors at 0.6 and 0.7, so both are undone: the fox is visible again, and
    // the idle motion from 0.2 runs once more.
    ScrubTo(0.55f);
    EXPECT_TRUE(At(1).object->IsActive());
    EXPECT_EQ(At(2).state, PlotEventState::Running);
    EXPECT_EQ(At(3).state, PlotEventState::BeforeRun);
    // Before 0.1 even the event that added the actor is undone, and its object is gone.
    ScrubTo(0.05f);
    EXPECT_FALSE(At(1).object);
    EXPECT_EQ(At(1).state, PlotEventState::BeforeRun);
}

TEST_F(TimelineTest, ComesBackFromItsText)
{
    ASSERT_TRUE(
        Timelines().LoadTimeLine(Head + Anchor("0.5", Fox) + "," + Anchor("0.25", Event("delActor", 7)) + "]}"));
    EXPECT_EQ(At(1).GetDes(), "ID: 1 添加演员事件，请进一步编辑");
    At(1).name = "狐";
    EXPECT_EQ(At(1).GetDes(), "ID: 1 添加演员 狐");
    const std::string text = Timelines().SaveTimeLine();
    ASSERT_TRUE(Timelines().LoadTimeLine(text));
    EXPECT_EQ(Timelines().SaveTimeLine(), text);
    EXPECT_EQ(Timelines().timeLine.listPlotEventAnchor[1]->ColorID, 3);
    EXPECT_EQ(At(1).data.at("actorID"), "309001");

    // The new anchor has the same progress as the one that adds the fox. It is expected in front,
    // so a tie goes to the newcomer.
    const auto early = std::make_shared<PlotEventAnchor>();
    early->anchorProgress = 0.5f;
    Timelines().timeLine.InsertPlotEventAnchor(early);
    EXPECT_EQ(Timelines().timeLine.listPlotEventAnchor[0], early);
}

TEST_F(TimelineTest, PlaysUntilItsEndEventOrASkip)
{
    SceneObject::Create("camera")->Add<engine::Camera>()->isMain = true;
    auto* const loader = SceneObject::Create("SceneCtrl")->Add<PlotAnimationLoader>();
    const std::string text =
        Head +
        Anchor("0", Fox + "," +
                        Event("addCamera", 2,
                              R"("path":"Assets/Prefab/Model/Scenes/PrologueCamera.prefab","posX":"0","posY":"0",)"
                              R"("posZ":"-9","rotationX":"0","rotationY":"0","rotationZ":"0")") +
                        "," + Event("changeCamera", 3, R"("isorigin":"0","bindid":"2")")) +
        "," + Anchor("1", Event("endPlotAnimation", 4)) + "]}";
    int ended = 0;
    const auto count = [&] { ++ended; };
    loader->Load(text, count);
    StepFor(1);
    EXPECT_FALSE(UiDriver::IsShown("camera"));
    EXPECT_TRUE(At(1).object);
    // Together with the second before, this is 10.5 seconds, just past the ten of the timeline.
    StepFor(9.5f);
    EXPECT_EQ(ended, 1) << "its last event stands at the very end";
    EXPECT_TRUE(UiDriver::IsShown("camera"));

    loader->Load(text, count);
    StepFor(1);
    UIEventMgr::Raise("SkipPlot");
    EXPECT_TRUE(UiDriver::IsShown("camera"));
    // Long enough for the whole timeline if it still ran. The count stays at 1, so a skip neither
    // calls back nor lets the end event come later.
    StepFor(11);
    EXPECT_EQ(ended, 1);

    // Text that can't be read calls back from within Load, before any frame has passed.
    loader->Load("no timeline", count);
    EXPECT_EQ(ended, 2);
    log.Clear();
}
