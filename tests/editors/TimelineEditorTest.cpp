/*
 * Works the timeline editor by clicks, drags, wheel turns and typed text, and compares what its
 * windows show with what PlotAnimationManager holds. A double click on the bar makes an anchor,
 * and one on the anchor opens the list of its events. An event gets its kind there, and the write
 * button of its window stores the fields in the event's data. Saving and loading go through JSON
 * files in a temporary project folder. The manager is one shared instance, so the fixture empties
 * its timeline when a test ends.
 */
#include "core/UIEventMgr.h"
#include "editors/ProjectFiles.h"
#include "editors/timeline/UIBaseEditorUI.h"
#include "engine/assets/Files.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextInput.h"
#include "story/timeline/AnimationControl.h"
#include "story/timeline/PlotAnimationLoader.h"
#include "story/timeline/PlotAnimationManager.h"
#include "support/SceneTest.h"
#include "support/ViewTest.h"

using engine::SceneObject;
using engine::Vec2;

/// The editor in its scene, with a project folder of its own.
class TimelineEditorTest : public SceneTest
{
protected:
    static constexpr const char* Files = "Assets/Config/plot/animation/";

    // The project folder is complete before the scene loads: first the path, then the directories,
    // without which the copy would fail, then the real prologue.json, which a test loads later.
    TimelineEditorTest()
    {
        ProjectFiles::content = folder.Path() / "project";
        std::filesystem::create_directories(ProjectFiles::content / Files);
        std::filesystem::copy(InSource("content/" + std::string(Files) + "prologue.json"),
                              ProjectFiles::content / Files);
        EXPECT_TRUE(engine::Scene::Load("TimelineEditor"));
        StepUntil([] { return UiDriver::IsShown(Window); }, Frame);
        StepFor(0.2f);
    }

    // Both the content path and the manager outlast the fixture. Left alone, later tests would
    // look into this test's folder and find its anchors.
    ~TimelineEditorTest() override
    {
        ProjectFiles::content = "content";
        PlotAnimationManager::Instance().LoadTimeLine(R"({"totalTime":"10","anchors":[]})");
    }

    static PlotAnimationManager& Timelines() { return PlotAnimationManager::Instance(); }
    // A reference to the manager's own list, so a new call after a click sees the new state.
    static const std::vector<PlotAnimationTimeLine::Anchor>& Anchors()
    {
        return Timelines().timeLine.listPlotEventAnchor;
    }
    static SceneObject& Bar() { return *UiDriver::Find("TimeLineBar"); }
    /// On the time bar, in screen pixels.
    static Vec2 PointAt(float progress)
    {
        // In the bar's own units, with its left end at 0: a progress of 0.25 is x 240. The way
        // through world space and the camera brings in how far the bar is stretched and pulled at
        // the moment.
        constexpr float Width = 960;
        const auto& camera = PlotAnimationCameraManager::Instance().uiCamera;
        return camera ? Vec2(camera->WorldToScreen(Bar().ToWorld({progress * Width, 0, 0}))) : Vec2(0);
    }
    static void DoubleClick(Vec2 point)
    {
        StepFor(0.6f); // not together with the clicks before
        UiDriver::ClickAt(point);
        UiDriver::ClickAt(point);
    }
    static std::string Pop(const std::string& label) { return UiDriver::Text("BtnEvent/Pop/" + label); }
    static void Fill(const std::string& input, const std::string& text)
    {
        // Emptied first, so that nothing of an earlier value mixes with the typed text. The typing
        // itself goes through the clicked field, as a user's would.
        UiDriver::Find(input)->Get<engine::TextInput>()->SetValue("");
        UiDriver::Click(input);
        UiDriver::Type(text);
    }
    static void MoveSlider(float progress)
    {
        UiDriver::Find("SliderTimeline")->Get<engine::Slider>()->SetValue(progress);
        StepFor(0.2f);
    }
    // Needs at least one row in the list, as back() has nothing to give for an empty one.
    static SceneObject& LastRow() { return *UiDriver::Find("GridEvents")->Children().back(); }
    // Takes the printed text of the labels in the grid, one for a row, in the order of the list.
    static std::vector<std::string> Rows()
    {
        std::vector<std::string> texts;
        for (const engine::Label* const label : UiDriver::Find("GridEvents")->GetAllInSubtree<engine::Label>())
        {
            texts.push_back(label->PrintedText());
        }
        return texts;
    }
    /// An empty event of the anchor in the list becomes one of this kind, whose window opens.
    static void AddEvent(const std::string& kindButton)
    {
        UiDriver::Click("ButtonEventsAdd");
        UiDriver::Click(LastRow());
        UiDriver::Click("ButtonEventsEdit");
        UiDriver::Click(kindButton);
        // The row is chosen again because ButtonEventsEdit is used twice: for an empty event it
        // leads to the choice of kinds, and for one with a kind to that kind's window.
        UiDriver::Click(LastRow());
        UiDriver::Click("ButtonEventsEdit");
    }
    /// The foremost window.
    static void Close()
    {
        StepFor(0.6f); // or the tap would count as one on the window before
        // Takes away one window at a time. From an event's window over the list, two calls lead
        // back to the bar.
        UiDriver::ClickAt({1000, 300});
    }

    static constexpr const char* Window = "UIPlotAnimationEditor";
};

TEST_F(TimelineEditorTest, TheBarMakesMovesAndDeletesAnchors)
{
    ViewTest::Picture("TimelineEditor");
    DoubleClick(PointAt(0.25f));
    ASSERT_EQ(Anchors().size(), 1u);
    StepFor(0.6f);
    UiDriver::Click("BtnEvent");
    // A quarter of the default total time of 10 seconds.
    EXPECT_EQ(Pop("TextTime"), "2.50s");
    EXPECT_EQ(Pop("TextEventNum"), "事件总数:0");
    UiDriver::Click("BtnEvent/Pop/ButtonBtnColor");
    ViewTest::Picture("TimelineAnchor");
    UiDriver::Click("ButtonBtnColor3");
    EXPECT_EQ(Anchors()[0]->ColorID, 3);

    // From the middle to the end the bar has 480 of its 960 units left, so a pull of 700 beyond
    // the middle goes past the end and the progress has to stop at 1. The drift of 60 across the
    // bar doesn't matter.
    UiDriver::Drag(PointAt(0.25f), PointAt(0.5f) + Vec2(700, 60));
    EXPECT_EQ(Anchors()[0]->anchorProgress, 1);
    EXPECT_FALSE(UiDriver::IsShown("BtnEvent/Pop"));
}

TEST_F(TimelineEditorTest, TheWheelStretchesTheBarWhichIsThenPulledSideways)
{
    const auto scale = [] { return Bar().LocalScale().x; };
    const auto turn = [](int steps)
    {
        for (int i = 0; i < std::abs(steps); ++i)
        {
            // One push for one frame, so that several turns aren't taken together as a single one.
            engine::Input::PushWheel(steps < 0 ? -1.0f : 1.0f);
            Step();
        }
    };
    const Vec2 start = PointAt(0);
    turn(3);
    // Each turn stretches by a tenth: 1.1 x 1.1 x 1.1 = 1.331.
    EXPECT_FLOAT_EQ(scale(), 1.331f);
    UiDriver::Drag(PointAt(0.5f), PointAt(0.5f) - Vec2(200, 0));
    // The stretched bar is 960 x 1.331, about 1278 units long and so some 318 longer than its
    // place, which leaves room for a pull of 200. The check asks for 150, to allow for what the
    // start of a drag may take.
    EXPECT_LT(PointAt(0).x, start.x - 150);
    DoubleClick(PointAt(0.9f));
    ASSERT_EQ(Anchors().size(), 1u);
    // Stretched and pulled aside, the bar still has to turn the clicked point into the progress
    // under it.
    EXPECT_NEAR(Anchors()[0]->anchorProgress, 0.9f, 0.01f);
    // Twice as far back as it was pulled before, so the bar has to stop at its left end.
    UiDriver::Drag(PointAt(0.5f), PointAt(0.5f) + Vec2(400, 0));
    EXPECT_FLOAT_EQ(PointAt(0).x, start.x) << "the bar always fills its place";
    // One turn back more than there were forth: the scale has to end at 1 and not below it.
    turn(-4);
    EXPECT_FLOAT_EQ(scale(), 1);
}

TEST_F(TimelineEditorTest, EachKindOfEventHasItsWindow)
{
    DoubleClick(PointAt(0.5f));
    // The first double click made the anchor. The second one hits that anchor and opens its
    // events.
    DoubleClick(PointAt(0.5f));
    ASSERT_TRUE(UiDriver::IsShown("EventsEditorUI"));
    // The button that chooses the kind, the window it leads to, the button in there that writes,
    // and the row expected in the list afterwards.
    struct Kind
    {
        const char* button;
        const char* window;
        const char* write;
        const char* row;
    };
    // The order belongs to the test: an event gets the next number when its kind is chosen, so the
    // rows count from ID 1 to ID 8.
    for (const Kind& kind : {
             Kind{"ButtonActorAdd", "EventAddActorUI", "ButtonActorInfoWrite", "ID: 1 添加演员事件，请进一步编辑"},
             Kind{"ButtonMotionAdd", "EventMotionChangeUI", "ButtonWrite", "ID: 2 切换动作事件，请进一步编辑"},
             Kind{"ButtonCameraAdd", "EventAddCameraUI", "ButtonCameraWrite", "ID: 3 添加摄像机，请进一步编辑"},
             Kind{"ButtonCameraChange", "EventChangeCameraUI", "ButtonWrite", "ID: 4 切换摄像机 "},
             Kind{"ButtonHideShowObj", "EventShowHideObjUI", "ButtonWrite", "ID: 5 显示/隐藏物件 "},
             Kind{"ButtonAddFX", "EventAddFXUI", "ButtonActorInfoWrite", "ID: 6 添加特效事件，请进一步编辑"},
             Kind{"ButtonAddSound", "EventAddSoundUI", "ButtonSoundInfoWrite", "ID: 7 添加声音事件，请进一步编辑"},
             Kind{"ButtonEndPlotAnimation", "EventEndPlotAnimationUI", "ButtonWrite", "ID: 8 结束动画 已编辑"},
         })
    {
        SCOPED_TRACE(kind.window);
        AddEvent(kind.button);
        ASSERT_TRUE(UiDriver::IsShown(kind.window));
        ViewTest::Picture(kind.window);
        // Without a preview, a bound event or a path there is nothing to write, and it is no harm.
        UiDriver::Click(std::string(kind.window) + "/Content/" + kind.write);
        Close();
        EXPECT_FALSE(UiDriver::IsShown(kind.window));
        EXPECT_EQ(Rows().back(), kind.row);
    }
    AddEvent("ButtonActorDelete");
    EXPECT_TRUE(UiDriver::IsShown("ButtonEventsEdit")) << "it has no window";
    ViewTest::Picture("EventsEditorUI");
}

TEST_F(TimelineEditorTest, AnActorIsPlacedWrittenSavedAndPlays)
{
    DoubleClick(PointAt(0.1f));
    DoubleClick(PointAt(0.1f));
    AddEvent("ButtonActorAdd");
    Fill("InputFieldActorID", "309001");
    Fill("InputFieldTestAnimation", "idle");
    UiDriver::Click("ButtonActorFromOccupation");
    // The button takes the path from the occupation. Filling in the ID once more turns back to a
    // path made from a prefab.
    EXPECT_EQ(UiDriver::Text("TextActorPath"), "来自职业");
    Fill("InputFieldActorID", "309001");
    EXPECT_EQ(UiDriver::Text("TextActorPath"), ".prefab") << "what was chosen last counts";
    UiDriver::Click("ButtonActorCreate");
    UiDriver::Click("ButtonActorCreate");
    // Counts the running ones, so an actor that has been stopped or cleared away isn't taken for
    // one on stage.
    const auto actors = []
    {
        const auto all = SceneObject::FindAll<AnimationControl>();
        return std::ranges::count_if(all, [](const AnimationControl* actor) { return actor->IsRunning(); });
    };
    EXPECT_EQ(actors(), 1) << "the second one takes the place of the first";
    Fill("posX", "-2.5");
    Fill("posZ", "-3");
    Fill("rotationY", "-120");
    StepFor(0.3f);
    ASSERT_TRUE(UiDriver::IsShown("UISliderForTest")) << "it shows the clip that was named";
    UiDriver::Click("UISliderForTest/Top/ButtonPlay");
    StepFor(0.5f);
    EXPECT_NE(UiDriver::Text("TextTest"), "0.00s");
    ViewTest::Picture("TimelineActor");
    UiDriver::Click("UISliderForTest/Top/ButtonHide");
    EXPECT_FALSE(UiDriver::IsShown("EventAddActorUI"));
    StepFor(0.6f);
    UiDriver::Click("UISliderForTest/Top/ButtonShow");
    // Until now the values stood in the window and the preview. Writing stores them as text in the
    // event's data, from where saving and playing take them.
    UiDriver::Click("EventAddActorUI/Content/ButtonActorInfoWrite");
    Close();
    EXPECT_EQ(Rows(), std::vector<std::string>{"ID: 1 添加演员 309001"});
    EXPECT_EQ(Anchors()[0]->listPlotEvents[0]->data.at("rotationY"), "-120");
    EXPECT_FALSE(UiDriver::IsShown("UISliderForTest"));
    EXPECT_EQ(actors(), 0) << "the anchor comes later";
    // Goes into the same anchor at 0.1 of 10 seconds, so the saved animation ends after one
    // second.
    AddEvent("ButtonEndPlotAnimation");
    UiDriver::Click("EventEndPlotAnimationUI/Content/ButtonWrite");
    Close();
    // The first call closed the event's window, and this one closes the list, so that the slider
    // can be used.
    Close();

    // Moving past the anchor at 0.1 brings the actor on, and moving back before it takes him away.
    // The third move leaves him on stage, so that loading another file has something to clear.
    MoveSlider(0.5f);
    EXPECT_EQ(actors(), 1);
    MoveSlider(0);
    EXPECT_EQ(actors(), 0);
    MoveSlider(0.5f);

    Fill("TextFileFrom", "fox");
    UiDriver::Click("ButtonSave");
    // Kept in memory, because the editor now loads another timeline and this one is played from
    // its text afterwards.
    const auto saved = engine::Files::Read(ProjectFiles::content / Files / "fox.json");
    ASSERT_TRUE(saved);

    // Another one takes its place, and what it has shown goes.
    Fill("TextFileFrom", "prologue");
    UiDriver::Click("ButtonLoad");
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Find("TimeLineEventBtns")->Children().size(), 4u);
    EXPECT_EQ(UiDriver::Find("InputFieldTime")->Get<engine::TextInput>()->Value(), "5");
    EXPECT_EQ(actors(), 1) << "its camera";

    // As a plot plays it after the next start.
    UiDriver::Find("GameMain")->SetActive(false);
    // A counter and not a flag, so that a second call of the callback would show.
    int ended = 0;
    auto* const stage = SceneObject::Create("SceneCtrl")->Add<PlotAnimationLoader>();
    stage->Load(*saved, [&] { ++ended; });
    StepFor(0.9f);
    // The end event lies at 0.1 x 10 = 1 second: not yet reached after 0.9, and passed after 1.2.
    EXPECT_EQ(ended, 0);
    StepFor(0.3f);
    EXPECT_EQ(ended, 1);
    // The position typed into the window has come through writing, saving and loading. The height
    // was left empty and counts as 0.
    EXPECT_EQ(Timelines().GetPlotEventByID(1)->object->Position(), engine::Vec3(-2.5f, 0, -3));
}

TEST_F(TimelineEditorTest, AFileThatIsNoTimelineChangesNothing)
{
    // The one anchor is the witness: it has to be there after each refused file.
    DoubleClick(PointAt(0.5f));
    // Readable JSON, but with a total time of 0, which isn't accepted as a timeline.
    folder.Write("project/" + std::string(Files) + "broken.json", R"({"totalTime":"0","anchors":[]})");
    // Four ways to be refused, each with its own message: no name, a name that leads out of the
    // folder, a file that isn't there, and one without a usable timeline.
    for (const auto& [name, answer] :
         {std::pair("", "请先填写文件名"), std::pair("../110102_0", "文件名不可用：../110102_0"),
          std::pair("missing", "没有这个文件：missing"), std::pair("broken", "不是时间轴文件：broken")})
    {
        Fill("TextFileFrom", name);
        UiDriver::Click("ButtonLoad");
        EXPECT_EQ(UiDriver::Text("UI_MsgTips"), answer);
        EXPECT_EQ(Anchors().size(), 1u);
        // Keeps the messages of two rounds apart, so that the text read next belongs to the next
        // name.
        StepFor(5);
    }
}

TEST_F(TimelineEditorTest, EventsAreAddedInsertedAndDeleted)
{
    DoubleClick(PointAt(0.5f));
    DoubleClick(PointAt(0.5f));
    const auto top = [] { return UiDriver::Find("GridEvents")->Child(0)->Position().y; };
    AddEvent("ButtonActorDelete");
    const float first = top();
    UiDriver::Click("ButtonEventsAdd");
    EXPECT_FLOAT_EQ(top(), first) << "a short list begins at its top";
    // The row just added is still an empty event with ID 0. Deleting it uses up no number, so the
    // event added next gets ID 2.
    UiDriver::Click(LastRow());
    UiDriver::Click("ButtonEventsDelete");
    AddEvent("ButtonActorDelete");
    // AddEvent has left the last row chosen, and the new empty event goes in before it. It shows
    // ID 0 until it is given a kind.
    UiDriver::Click("ButtonEventsInsert");
    EXPECT_EQ(Rows(),
              (std::vector<std::string>{"ID: 1 删除演员,请进一步编辑", "ID: 0 空事件", "ID: 2 删除演员,请进一步编辑"}));
    EXPECT_FALSE(UiDriver::IsShown("ButtonEventsDelete")) << "nothing is chosen now";
    UiDriver::Click(*UiDriver::Find("GridEvents")->Child(0));
    UiDriver::Click("ButtonEventsDelete");
    // The numbers stay as they are when a row goes, so what is bound to event 2 by its ID still
    // finds it.
    EXPECT_EQ(Rows(), (std::vector<std::string>{"ID: 0 空事件", "ID: 2 删除演员,请进一步编辑"}));
    UiDriver::Click("ButtonRefresh");
    Close();
    UiDriver::Click("BtnEvent");
    EXPECT_EQ(Pop("TextEventNum"), "事件总数:2");
}

TEST_F(TimelineEditorTest, AnEventActsOnAnotherOnceThatOneIsFound)
{
    DoubleClick(PointAt(0.05f));
    DoubleClick(PointAt(0.05f));
    AddEvent("ButtonActorDelete");
    // This kind has no window in which a name could be written, so the event gets it directly.
    // Binding shows this name for the ID.
    Timelines().GetPlotEventByID(1)->name = "狐";
    AddEvent("ButtonMotionAdd");
    // A reference into the event, so the checks below see each write without looking the event up
    // again.
    const auto& data = Timelines().GetPlotEventByID(2)->data;
    Fill("InputFieldMotionPlay", "idle");
    // Nothing, no number, and a number that no event has: the binding finds nothing, and the write
    // then has to leave the data empty.
    for (const char* const unknown : {"", "x", "7"})
    {
        Fill("InputFieldEventID", unknown);
        UiDriver::Click("EventMotionChangeUI/Content/ButtonBind");
        UiDriver::Click("EventMotionChangeUI/Content/ButtonWrite");
        EXPECT_TRUE(data.empty());
    }
    Fill("InputFieldEventID", "1");
    UiDriver::Click("EventMotionChangeUI/Content/ButtonBind");
    EXPECT_EQ(UiDriver::Text("TextBindReslutChangeMotion"), "狐");
    UiDriver::Click("EventMotionChangeUI/Content/ButtonWrite");
    // The cycle field wasn't filled in and is stored as an empty text, not left out.
    EXPECT_EQ(data, (std::map<std::string, std::string>{{"bindid", "1"}, {"bindmotion", "idle"}, {"cycle", ""}}));
    Close();
    EXPECT_EQ(Rows().back(), "ID: 2 切换动作事件 狐  idle");

    // What is stored is found again, but has to be found once more before it is written.
    UiDriver::Click(LastRow());
    UiDriver::Click("ButtonEventsEdit");
    EXPECT_EQ(UiDriver::Text("TextBindReslutChangeMotion"), "狐");
    Fill("InputFieldMotionPlay", "show");
    UiDriver::Click("EventMotionChangeUI/Content/ButtonWrite");
    EXPECT_EQ(data.at("bindmotion"), "idle");
    Close();

    AddEvent("ButtonCameraChange");
    // The original camera isn't an event, so this choice takes the place of an ID. It is still
    // confirmed with ButtonBind before the write, like a bound event.
    UiDriver::Click("ButtonOrginCamera");
    UiDriver::Click("EventChangeCameraUI/Content/ButtonBind");
    EXPECT_EQ(UiDriver::Text("TextBindReslutCamera"), "切换原相机");
    UiDriver::Click("EventChangeCameraUI/Content/ButtonWrite");
    const auto& camera = Timelines().GetPlotEventByID(3)->data;
    EXPECT_EQ(camera.at("isorigin"), "1");
    Close();
    UiDriver::Click(LastRow());
    UiDriver::Click("ButtonEventsEdit");
    EXPECT_EQ(UiDriver::Text("TextBindReslutCamera"), "切换原相机");
    // Giving an ID afterwards undoes the choice of the original camera: isorigin goes back to 0
    // and bindid names the event.
    Fill("InputFieldEventID", "1");
    UiDriver::Click("EventChangeCameraUI/Content/ButtonBind");
    UiDriver::Click("EventChangeCameraUI/Content/ButtonWrite");
    EXPECT_EQ(camera, (std::map<std::string, std::string>{{"bindid", "1"}, {"isorigin", "0"}}));
    Close();

    AddEvent("ButtonHideShowObj");
    Fill("InputFieldEventID", "1");
    Fill("InputFieldHideShow", "0");
    UiDriver::Click("EventShowHideObjUI/Content/ButtonBind");
    UiDriver::Click("EventShowHideObjUI/Content/ButtonWrite");
    EXPECT_TRUE(UiDriver::IsShown("TextBindReslutHide"));
    Close();
    // A second event of the same kind opens the same window, in which the 0 typed for the first
    // one must not be left standing.
    AddEvent("ButtonHideShowObj");
    EXPECT_EQ(UiDriver::Find("InputFieldHideShow")->Get<engine::TextInput>()->Value(), "") << "it is another event";
}

TEST_F(TimelineEditorTest, PathsAreTakenByTheirButtonsAndNameTheEvents)
{
    DoubleClick(PointAt(0.5f));
    DoubleClick(PointAt(0.5f));
    AddEvent("ButtonAddFX");
    Fill("InputFieldFXPath", "fx/ui/hit_01");
    // The typed path is taken over with this button, before the write. Nothing is bound here, so
    // bindID and bindName stay blank in the answer.
    UiDriver::Click("ButtonFXPath");
    UiDriver::Click("EventAddFXUI/Content/ButtonActorInfoWrite");
    EXPECT_EQ(UiDriver::Text("TextFXInfoWriteResult"), "bindID fxPath fx/ui/hit_01 bindName ");
    Close();
    AddEvent("ButtonAddSound");
    Fill("InputFieldSoundPath", "enter.mp3");
    UiDriver::Click("ButtonSoundPath");
    UiDriver::Click("ButtonSoundInfoWrite");
    Close();
    AddEvent("ButtonCameraAdd");
    Fill("InputFieldCameraPath", "Assets/Prefab/Model/Scenes/PrologueCamera.prefab");
    UiDriver::Click("ButtonCameraPath");
    UiDriver::Click("ButtonCameraCreate");
    UiDriver::Click("ButtonCameraWrite");
    Close();
    // Effects and cameras are named by the last part of their path without its ending. A sound
    // keeps its ending.
    EXPECT_EQ(Rows(), (std::vector<std::string>{"ID: 1 添加特效 hit_01", "ID: 2 添加声音 enter.mp3",
                                                "ID: 3 添加摄像机 PrologueCamera"}));
    UiDriver::Click(*UiDriver::Find("GridEvents")->Child(1));
    UiDriver::Click("ButtonEventsEdit");
    // The window was last used before the camera event was made, so the text has to come from what
    // the event stored.
    EXPECT_EQ(UiDriver::Text("TextSoundPath"), "enter.mp3");
}

TEST_F(TimelineEditorTest, PlaysToItsEndAndThenFromTheBeginning)
{
    const auto label = [] { return UiDriver::Text("ButtonStartAndPause"); };
    // Zero, a negative number, no number and nothing at all: the total time keeps its 10 seconds.
    for (const char* const wrong : {"0", "-1", "x", ""})
    {
        Fill("InputFieldTime", wrong);
        EXPECT_EQ(Timelines().timeLine.totalTime, 10) << wrong;
    }
    Fill("InputFieldTime", "2");
    UiDriver::Click("ButtonStartAndPause");
    // The button names what a click would do next: pause while it plays, play while it stands.
    EXPECT_EQ(label(), "暂停");
    DoubleClick(PointAt(0.5f));
    EXPECT_TRUE(Anchors().empty()) << "not while it plays";
    // The double click has already used 0.6 of the 2 seconds, so this goes past the end, where the
    // time has to stop at 2.00s.
    StepFor(2);
    EXPECT_EQ(label(), "播放");
    EXPECT_EQ(UiDriver::Text("TextTimeProgress"), "2.00s");
    UiDriver::Click("ButtonStartAndPause");
    StepFor(0.5f);
    // Half a second of two is a progress of about 0.25. Had it gone on from the end, the slider
    // would stand near 1.
    EXPECT_LT(UiDriver::Find("SliderTimeline")->Get<engine::Slider>()->Value(), 0.5f);
    UIEventMgr::Raise(PlotAnimationEnum::PlotAnimationEnd);
    EXPECT_EQ(label(), "播放");
}

TEST_F(TimelineEditorTest, GoingBackTurnsToTheCameraThatWasOnThen)
{
    // Three small builders for the JSON: an anchor with its events, an event that adds a camera,
    // and one that switches to a camera. The ID of a camera is also its posX, so the two don't
    // stand in the same place. Switching to "0" means the scene's own camera and sets isorigin.
    const auto text = [](const std::string& progress, const std::string& events)
    { return R"({"progress":")" + progress + R"(","colorID":"1","plotEvents":[)" + events + "]}"; };
    const auto add = [](const std::string& id)
    {
        return R"({"plotEventType":"addCamera","id":")" + id +
               R"(","data":{"path":"Assets/Prefab/Model/Scenes/PrologueCamera.prefab","posX":")" + id + R"("}})";
    };
    const auto change = [](const std::string& id, const std::string& camera)
    {
        return R"({"plotEventType":"changeCamera","id":")" + id + R"(","data":{"bindid":")" + camera +
               R"(","isorigin":")" + (camera == "0" ? "1" : "0") + "\"}}";
    };
    // At 0.2 cameras 1 and 2 are added and 1 is turned on, at 0.4 it is 2, and at 0.6 the scene's
    // own again.
    folder.Write("project/" + std::string(Files) + "cameras.json",
                 R"({"totalTime":"10","anchors":[)" + text("0.2", add("1") + "," + add("2") + "," + change("3", "1")) +
                     "," + text("0.4", change("4", "2")) + "," + text("0.6", change("5", "0")) + "]}");
    Fill("TextFileFrom", "cameras");
    UiDriver::Click("ButtonLoad");
    // Taken while the slider stands before the first anchor, so it is the scene's own camera that
    // later results are compared with.
    const SceneObject* const own = engine::Camera::Main()->Owner();
    const auto isSeen = [&](float progress, int32_t camera)
    {
        MoveSlider(progress);
        const SceneObject* const main = engine::Camera::Main() ? engine::Camera::Main()->Owner() : nullptr;
        // A camera made from a prefab may sit on a child, so it is looked for below the event's
        // object. Without a main camera the answer is false.
        return main && (camera == 0 ? main == own : main->IsBelow(*Timelines().GetPlotEventByID(camera)->object));
    };
    // Back from 0.7 to 0.5 the last switch before that time counts, which is the one at 0.4. At
    // 0.1 no switch has happened yet. The last two moves jump over two anchors at once, forth and
    // back.
    for (const auto& [progress, camera] :
         {std::pair(0.3f, 1), std::pair(0.5f, 2), std::pair(0.7f, 0), std::pair(0.5f, 2), std::pair(0.3f, 1),
          std::pair(0.1f, 0), std::pair(0.5f, 2), std::pair(0.1f, 0)})
    {
        EXPECT_TRUE(isSeen(progress, camera)) << progress;
    }
}
