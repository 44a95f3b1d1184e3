/*
 * Runs guides from small tables written in the tests and checks what the player sees, what he may
 * touch and what the server hears. GuideRunTest enters the city with such tables, then looks for
 * the hand on its target; opening the store is replaced by a note in a string, and requests are
 * noted on the server's thread. GuideProgressTest moves a single guide through its steps without
 * entering the city. The last test leaves the made-up steps and walks through those of the
 * content, looking for their targets on the screens they belong to.
 */
#include "chat/ChatViewState.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceMgr.h"
#include "guide/GuidanceNet.h"
#include "guide/GuidanceView.h"
#include "guide/GuideTest.h"
#include "guide/Guides.h"
#include "localserver/services/Progress.h"
#include "playerdata/GameData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"
#include "support/Hex.h"
#include "support/ReplacedMethods.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIWaiting.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;

namespace
{

// Only the header, without a line end: a test can append further columns before its first row,
// which is why the rows begin with a line break.
const std::string StepColumns = "key,target,guideActType,viewID,openConditionalID,handDirection";
const std::string Buttons = StepColumns + "\n101,BtnRole,Hand,UI_MainViewNew,-1,Left"
                                          "\n102,BtnFormation,Hand,UI_MainViewNew,-1,Left";
// One guide, 20010, with steps 101 and 102 and priority 5; the columns are those UseTables puts in
// front. The step list is quoted because it contains a comma.
const std::string TwoButtons = "20010,r,\"101,102\",5,Force,ForceComplete,false\n";

class GuideRunTest : public GuideTest
{
protected:
    GuideRunTest()
    {
        // The store never really opens; the text grows by one word for each call, so a test sees
        // both whether and how often it was asked for.
        replaced.Add("StoreViewLogic", "ShowView", [this] { opened += "store "; });
    }
    ~GuideRunTest() override
    {
        // The handler set by NoteReports holds this fixture, so it is replaced on the server's
        // thread before the members it writes to are gone.
        server.Run([](LocalServer::World& world) { world.onRequest = [](const auto&, const auto&) {}; });
    }

    /// From now on what each request tells of the guides: "161: 32 08 ...", or "161: " for nothing.
    void NoteReports()
    {
        // The handler is set on the thread that will call it, so it cannot change in the middle of
        // a request.
        server.Run(
            [this](LocalServer::World& world)
            {
                world.onRequest = [this](const auto&, const request::Request& request)
                {
                    if (request.header().command() == MsgDef::MSG_NOTICE)
                    {
                        return; // the main screen asks for news whenever it likes
                    }
                    // Only the part the guides fill in is copied to an empty header. What else the
                    // header carries stays out of the text, and a request without reports gives an
                    // empty one.
                    request::RequestHeader header;
                    if (request.header().has_clientgenerated())
                    {
                        *header.mutable_clientgenerated() = request.header().clientgenerated();
                    }
                    reports.push_back(std::to_string(request.header().command()) + ": " +
                                      Hex(header.SerializePartialAsString()));
                };
            });
    }
    /// What has come since the last time.
    std::vector<std::string> Reports()
    {
        std::vector<std::string> come;
        // Taken and emptied in one go on the server's thread, so no report is lost or returned
        // twice between two calls.
        server.Run([&](LocalServer::World&) { come = std::exchange(reports, {}); });
        return come;
    }
    /// A request like any other, and its answer.
    void Ask()
    {
        // The flag is captured by reference, which holds because the function does not return
        // before the answer has set it. What the guides have to report travels along in such a
        // request.
        bool isAnswered = false;
        GuidanceNet::GetVerifyProgress([&] { isAnswered = true; });
        StepUntil([&] { return isAnswered; });
        GuidanceMgr::Instance().Resume();
    }

    // Clicks the place and not the button itself, so a guide or mask lying over it gets the touch
    // first. The tests of blocked touches depend on that.
    static void Touch(const std::string& button) { UiDriver::ClickAt(UiDriver::PointOf(button)); }

    ReplacedMethods replaced;
    std::string opened;
    std::vector<std::string> reports; // belongs to the server's thread
};

TEST_F(GuideRunTest, ThePlayerCanOnlyTouchWhatTheGuideWants)
{
    Begin({.guides = TwoButtons, .steps = Buttons});
    ASSERT_TRUE(PointsAt("BtnRole"));
    EXPECT_TRUE(GuidanceView::isGuiding());
    Picture("GuideHand");

    Touch("BtnFormation");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::MsgTips));
    // The first tip is closed so that a new one would be noticed after the second wrong touch.
    Views().CloseViewOnly(ViewID::MsgTips);
    Touch("BtnStore");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MsgTips)) << "he is told once a second";
    EXPECT_EQ(opened, "");

    Touch("BtnRole");
    StepFor(0.2f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::RoleList));
    EXPECT_FALSE(UiDriver::IsShown("UI_Guidance/shou")) << "the next button is out of reach";
    Views().ReturnView();
    // Back on the main screen the second button can be reached again, and the guide goes on by
    // itself.
    StepFor(0.3f);
    ASSERT_TRUE(PointsAt("BtnFormation"));
    Touch("BtnFormation");
    StepFor(0.3f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::EmbattleView));
    Views().ReturnView();
    StepFor(0.3f);
    EXPECT_FALSE(UiDriver::IsShown("UI_Guidance/shou"));
    // The guide has no step left, so the same touch that was held back above now reaches the
    // store.
    Touch("BtnStore");
    EXPECT_EQ(opened, "store ");
}

TEST_F(GuideRunTest, ADoubleTapIsNoMistakeAtTheNextStep)
{
    Begin({.guides = TwoButtons,
           .steps = StepColumns + "\n101,BtnRole,Hand,UI_MainViewNew,-1,Left"
                                  "\n102,roleitem_201001,Hand,RoleList,-1,Left"});
    ASSERT_TRUE(PointsAt("BtnRole"));
    Touch("BtnRole");
    StepFor(0.25f);
    ASSERT_TRUE(PointsAt("roleitem_201001"));
    // The second tap lands where the first did, on BtnRole's place, while the guide already wants
    // roleitem_201001. It must not count as a wrong touch, so no tip may appear.
    UiDriver::ClickAgain();
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MsgTips));
}

TEST_F(GuideRunTest, NothingIsAskedTwiceWhileAnAnswerIsAwaited)
{
    Begin({});
    AwaitAnswers(); // one would close the mask
    UIWaiting::Show();
    UseTables({.guides = TwoButtons, .steps = Buttons}); // the step comes back above the mask
    // The city is entered already, so the new tables are brought in by hand: StartAll begins the
    // guides from them and the update makes the step appear.
    Guides::Instance().StartAll();
    AllPlayData::Update();
    StepFor(0.3f);
    ASSERT_TRUE(PointsAt("BtnRole"));
    Touch("BtnRole");
    // The hand is visible, but the touch must do nothing while the waiting window is up; the same
    // touch works once it is closed.
    EXPECT_FALSE(Views().IsOnShowing(ViewID::RoleList));
    UIWaiting::Close();
    Touch("BtnRole");
    StepFor(0.2f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::RoleList));
}

TEST_F(GuideRunTest, TheServerHearsOfEachStepOnce)
{
    Begin({.guides = TwoButtons, .steps = Buttons});
    NoteReports();
    // Refuses the request that carries the first report, which the client therefore may not count
    // as delivered.
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_NEW_GUIDE, .status = 500});
    Touch("BtnRole");
    Views().ReturnView();
    Ask(); // refused
    Ask();
    Ask();
    const std::string first = "161: 32 08 0a 06 08 aa 9c 01 10 01";
    // The refused request and the one after it carry the same report; the third carries nothing,
    // as the second was accepted.
    EXPECT_THAT(Reports(), ElementsAre(first, first, "161: "));

    StepFor(0.3f);
    ASSERT_TRUE(PointsAt("BtnFormation"));
    Touch("BtnFormation");
    // It is finished, so the client asks for what the server knows now.
    std::vector<std::string> last;
    // Reports empties the list, so the result is kept in the condition itself; calling it again
    // after the wait would find nothing.
    StepUntil([&] { return !(last = Reports()).empty(); }, Frame);
    EXPECT_THAT(last, ElementsAre("161: 32 11 0a 0f 08 aa 9c 01 10 ff ff ff ff ff ff ff ff ff 01"));
    log.Clear(); // the refusal
}

TEST_F(GuideRunTest, AHiddenTargetGivesTheScreenBack)
{
    Begin({.guides = TwoButtons, .steps = Buttons});
    ASSERT_TRUE(PointsAt("BtnRole"));
    // The parent is hidden and not the button, since a target has to count as hidden with whatever
    // contains it.
    SceneObject* around = SceneObject::Find("BtnRole")->Parent();
    SceneObjectExtension::SetVisible(around, false);
    // SetVisible takes the hand away within a single step; the bare SetActive further down is only
    // noticed a little later, hence the longer wait there.
    Step();
    EXPECT_FALSE(UiDriver::IsShown("UI_Guidance/shou"));
    StepFor(0.3f);
    Touch("BtnStore");
    EXPECT_EQ(opened, "store ");
    SceneObjectExtension::SetVisible(around, true);
    StepFor(0.3f);
    EXPECT_TRUE(PointsAt("BtnRole"));

    around->SetActive(false); // by somebody who tells nobody
    StepFor(0.3f);
    EXPECT_FALSE(GuidanceView::isGuiding());
    around->SetActive(true);
    StepFor(0.3f);
    EXPECT_TRUE(PointsAt("BtnRole"));
}

TEST_F(GuideRunTest, TheMostUrgentGuideThatCanGoOnDoes)
{
    // The guides with priorities 9, 8 and 7 cannot go on, which leaves two with 5. The earlier one
    // in the table wins the tie, so the hand stands on step 101's target; priority 3 comes too
    // late and a negative one is not considered.
    Begin({.guides = "1,,103,9,Force,DoNotSave,false\n" // its target isn't there
                     "2,,104,8,Force,DoNotSave,false\n" // its condition fails
                     "3,,105,7,Force,DoNotSave,false\n" // its view isn't one
                     "4,,101,5,Force,DoNotSave,false\n"
                     "5,,102,5,Force,DoNotSave,false\n"  // no more urgent
                     "6,,102,-1,Force,DoNotSave,false\n" // never
                     "7,,106,3,Force,DoNotSave,false\n",
           .steps = Buttons + "\n103,BtnNowhere,Hand,UI_MainViewNew,-1,Left"
                              "\n104,BtnFormation,Hand,UI_MainViewNew,1,Left"
                              "\n105,BtnFormation,Hand,NoView,-1,Left"
                              "\n106,,Send_Cmd,UI_MainViewNew,-1,Left",
           .conditions = "\n1,player.level"});
    EXPECT_TRUE(PointsAt("BtnRole"));
    EXPECT_THAT(log.Take(engine::LogKind::Error), ElementsAre("get view ID error,NoView"));
    GuidanceMgr& guides = GuidanceMgr::Instance();
    // Asks about a single step regardless of its guide's priority: 106 is ready although its guide
    // has lost to a more urgent one.
    EXPECT_TRUE(guides.isActionsReadyToRun(101));
    EXPECT_FALSE(guides.isActionsReadyToRun(103));
    EXPECT_FALSE(guides.isActionsReadyToRun(104));
    EXPECT_TRUE(guides.isActionsReadyToRun(106)) << "commands need no target";
}

TEST_F(GuideRunTest, NothingIsShownWhileTheServerHasClosedTheGuides)
{
    // Closed before the city is entered, and awaited at the client, so that the first look for a
    // step already finds the guides closed.
    AtServer([](LocalServer::Player& player) { localserver::CloseGuides(player, true); });
    StepUntil([] { return NewGuideClosureHolder::Instance().isClose(); });
    Begin({.guides = TwoButtons, .steps = Buttons});
    EXPECT_FALSE(UiDriver::IsShown("UI_Guidance/shou"));
    // Step 101 has its target on the screen, so only the closure can make it unready.
    EXPECT_FALSE(GuidanceMgr::Instance().isActionsReadyToRun(101));

    AtServer([](LocalServer::Player& player) { localserver::CloseGuides(player, false); });
    StepUntil([] { return !NewGuideClosureHolder::Instance().isClose(); });
    StepFor(0.3f);
    // Opening the guides is enough: neither the tables nor the city are loaded again.
    EXPECT_TRUE(UiDriver::IsShown("UI_Guidance/shou"));
}

TEST_F(GuideRunTest, AWeakGuideLetsThePlayerDoAnythingElse)
{
    Begin({.guides = "1,,\"101,102\",5,NonForce,DoNotSave,false\n",
           .steps = StepColumns + ",skipConditionalID\n101,BtnRole,Hand,UI_MainViewNew,-1,Left,1"
                                  "\n102,BtnFormation,Hand,UI_MainViewNew,-1,Left,0",
           .conditions = "\n1,getItemCount(\"700001\") > 90"});
    ASSERT_TRUE(PointsAt("BtnRole"));
    // Under a Force guide this touch would be held back; here it reaches the store while the guide
    // remains active.
    Touch("BtnStore");
    EXPECT_EQ(opened, "store ");
    EXPECT_TRUE(GuidanceView::isGuiding());

    // Only the event is raised, the chat itself is not opened: the guide goes by the state it is
    // told of.
    UIEventMgr::Raise(GameMainEvent::ChatViewChangeState, ChatViewState::UnFold);
    StepFor(0.3f);
    EXPECT_FALSE(UiDriver::IsShown("UI_Guidance/shou")) << "the chat lies over it";
    UIEventMgr::Raise(GameMainEvent::ChatViewChangeState, ChatViewState::Fold);
    StepFor(0.3f);
    EXPECT_TRUE(PointsAt("BtnRole"));
}

TEST_F(GuideRunTest, AStepMakesRoomForTheNextAtOnce)
{
    Begin({.guides = "1,,101,9,NonForce,DoNotSave,false\n2,,102,5,NonForce,DoNotSave,false\n",
           .steps = StepColumns + ",skipConditionalID,skipable\n101,BtnRole,Hand,UI_MainViewNew,-1,Left,1,false"
                                  "\n102,BtnFormation,Hand,UI_MainViewNew,-1,Left,0,true",
           .conditions = "\n1,getItemCount(\"700041\") > 0"});
    ASSERT_TRUE(PointsAt("BtnRole"));
    AtServer([](LocalServer::Player& player) { player.Give(700041, 1); });
    // The skip condition is evaluated at the client, so the item has to arrive there before the
    // guides look again.
    StepUntil([] { return Owned(700041) > 0; });
    GuidanceMgr& guides = GuidanceMgr::Instance();
    guides.LookAgain(); // he has done it by himself
    // The first look ends guide 1, whose condition is now met. The second finds step 102 current,
    // and must leave it waiting for the player.
    guides.LookAgain();
    StepFor(0.3f);
    EXPECT_TRUE(PointsAt("BtnFormation"));
    EXPECT_FALSE(Guides::Instance().GetByKey(2)->isFinished());
}

TEST_F(GuideRunTest, ATouchAnywhereEndsWhatTheGirlSays)
{
    Begin({.guides = "1,,\"101,102,103\",5,Force,DoNotSave,false\n",
           .steps = StepColumns + ",extraParam,delayTime"
                                  "\n101,UI_Guidance/GuideCollider,MM_Dialog,UI_MainViewNew,-1,Left,7,0"
                                  "\n102,BtnStore,Send_Cmd,UI_MainViewNew,-1,Left,HitTarget(),1"
                                  "\n103,BtnRole,Hand_MM,UI_MainViewNew,-1,Left,8; ShowMainView() ,0",
           .lines = "key,tip,offsetX,offsetY,mmIcon,personName\n7,欢迎来到昆仑仙境，我来为你引路。,0,0,,龙吉公主"
                    "\n8,点击这里可以查看你的英雄。,0,0,Bust/204001,"});
    EXPECT_FALSE(UiDriver::IsShown("UI_Guidance/shou"));
    EXPECT_EQ(UiDriver::Text("UI_GuideMM(Clone)/Level"), "欢迎来到昆仑仙境，我来为你引路。");
    Picture("GuideTalk");
    // Far from any button: while she speaks, the whole screen counts as the target.
    UiDriver::ClickAt({30, 30});
    StepFor(0.8f);
    EXPECT_EQ(opened, "") << "there is a pause before the next step";
    // The command waits 1 s after the touch: nothing has happened at 0.8 s, and at 1.3 s HitTarget
    // has clicked the store's button.
    StepFor(0.5f);
    EXPECT_EQ(opened, "store ");
    ASSERT_TRUE(PointsAt("BtnRole"));
    Picture("GuideHandAndTalk");
    Touch("BtnRole");
    StepFor(0.2f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::RoleList)) << "the step's command took the click";
    EXPECT_TRUE(Guides::Instance().GetByKey(1)->isFinished());
}

TEST_F(GuideRunTest, ASceneThatEndsTheLayerLeavesTheGuideAlive)
{
    Begin({.guides = TwoButtons, .steps = Buttons});
    GuidanceMgr::Instance().ShutDown(); // or news from the server would bring the step back meanwhile
    // The first pass destroys the layer under the step the manager shows, the second under one
    // shown here with callbacks of its own.
    for (const bool isStepShown : {true, false})
    {
        int32_t fired = 0;
        int32_t cancelled = 0;
        if (!isStepShown)
        {
            ASSERT_FALSE(GuidanceView::isGuiding());
            // The callbacks refer to counters of this pass, and the layer is destroyed before the
            // pass ends.
            GuidanceView::Show({.guide = Guides::Instance().GetByKey(20010),
                                .target = GuideSupporter::Instance().FindTarget("BtnRole"),
                                .onFire = [&] { ++fired; },
                                .onCancel = [&] { ++cancelled; }});
        }
        EXPECT_TRUE(GuidanceView::isGuiding());
        Views().DestroyView(GuidanceView::Id);
        Step();
        EXPECT_FALSE(GuidanceMgr::IsNewGuidanceRunning());
        // In the first pass the counter belongs to nobody and stays 0; in the second, losing the
        // layer has to cancel the step exactly once, and not fire it.
        EXPECT_EQ(cancelled, isStepShown ? 0 : 1);
        EXPECT_EQ(fired, 0);
    }
    // The step comes back, so its guide was neither finished nor moved on by the loss of the
    // layer.
    GuidanceMgr::Instance().Resume();
    AllPlayData::Update();
    StepFor(0.3f);
    EXPECT_TRUE(PointsAt("BtnRole"));
}

TEST_F(GuideRunTest, ATargetBesideTheScreenIsAwaited)
{
    Begin({});
    SceneObject* button = SceneObject::Find("BtnRole");
    const engine::Vec3 place = button->LocalPosition();
    // Far enough to lie outside the screen while the button still exists and is active.
    button->SetLocalPosition(place + engine::Vec3(3000, 0, 0));
    UseTables({.guides = TwoButtons, .steps = Buttons});
    Guides::Instance().StartAll();
    AllPlayData::Update();
    StepFor(10);
    EXPECT_FALSE(UiDriver::IsShown("UI_Guidance/shou"));
    EXPECT_FALSE(Views().IsOnShowing(GuidanceView::Id)) << "it doesn't try for ever";
    // Nobody is told of the move back: the step has to be found again although its layer was
    // closed meanwhile.
    button->SetLocalPosition(place);
    StepFor(0.3f);
    EXPECT_TRUE(PointsAt("BtnRole"));
}

// --- how far the player is

class GuideProgressTest : public GuideTest
{
protected:
    // Tables passed here must contain a guide with the key 1, because the result is dereferenced
    // at once.
    static Guidance& Guide(const Tables& tables)
    {
        UseTables(tables);
        Guides::Instance().StartAll();
        return *Guides::Instance().GetByKey(1);
    }
};

TEST_F(GuideProgressTest, APauseComesBeforeItsStep)
{
    Guidance& guide =
        Guide({.guides = "1,,\"1,x,2\",1,Force,DoNotSave,false\n",
               .steps = StepColumns + ",delayTime\n1,a,Hand,Role,-1,Left,5\n2,b,Hand,Role,-1,Left,0.034"});
    // The pause is an act of its own with the key -1, put before the step. The table's 5 is read
    // back as 2 here.
    EXPECT_EQ(guide.getCurrentAct()->guideActType, CONFIG_Guidance::ActTypeEnum::DelayTime);
    EXPECT_EQ(guide.getCurrentAct()->delayTime, 2);
    guide.updateProgress();
    EXPECT_EQ(guide.getCurrentAct()->key, 1);
    guide.resetCurAct(ViewID::Role);
    EXPECT_EQ(guide.getCurrentAct()->key, 1);
    guide.resetCurAct(ViewID::MainView);
    EXPECT_EQ(guide.getCurrentAct()->key, -1) << "the player has left the view meanwhile";
    // The first call passes the pause, the second step 1, which leads to progress 1 and the entry
    // x, for which there is no step.
    guide.updateProgress();
    guide.updateProgress();
    EXPECT_EQ(guide.progress(), 1);
    EXPECT_FALSE(guide.getCurrentAct()) << "a step that isn't there";
    EXPECT_TRUE(guide.setProgress(2));
    // A delay of 0.034 makes no pause: the step itself is current at once.
    EXPECT_EQ(guide.getCurrentAct()->key, 2);
    // There are three entries, 0 to 2, so 3 is refused and leaves the guide finished.
    EXPECT_FALSE(guide.setProgress(3));
    EXPECT_TRUE(guide.isFinished());
    EXPECT_FALSE(guide.updateProgress());
    EXPECT_TRUE(guide.setProgress(-5));
}

TEST_F(GuideProgressTest, TheGuideMayGoOnWithALaterStep)
{
    const struct
    {
        std::string steps; // that may be left out: 1 and 2; not 3
        std::vector<int32_t> possible;
    } cases[] = {{"1,2,3,3", {2, 3}}, {"1,2", {2}}, {"3,1", {}}, {"1", {}}, {"1,x,3", {0}}};
    // In 1,2,3,3 step 1 may be left out, so 2 is possible; 2 may be too, so 3 is; 3 may not, and
    // the search ends. With 3 in front nothing is possible. An entry without a step is listed as 0
    // and also ends the search.
    for (const auto& [steps, possible] : cases)
    {
        const Guidance& guide =
            Guide({.guides = "1,,\"" + steps + "\",1,Force,DoNotSave,false\n",
                   .steps = StepColumns +
                            ",jumpNext\n1,a,Hand,Role,0,Left,-1\n2,a,Hand,Role,0,Left,-1\n3,a,Hand,Role,0,Left,0"});
        std::vector<int32_t> found;
        for (const Guidance::Step& step : guide.GetJumpPossibles())
        {
            found.push_back(step ? step->key : 0);
        }
        EXPECT_EQ(found, possible) << steps;
    }
}

// --- the real guides

/// A button that was renamed breaks a guide without a word, so each step's target is looked for on its screen.
TEST_F(GuideTest, EveryStepOfTheContentFindsItsTarget)
{
    AtServer([](LocalServer::Player& player) { player.AddHero(202001); }); // as the first steps have him do
    StepUntil([] { return GameData::Instance().GetHeroByModelID(202001) != nullptr; });
    // Empty tables, so that no guide holds back the clicks below.
    Begin({});
    CONFIG_Guidance::Actions::UnLoad(); // the test's own
    Views().LoadView(GuidanceView::Id);
    StepUntil([] { return SceneObject::Find("UI_FetterActive/closeBt") != nullptr; }, Frame);
    StepFor(1);
    UiDriver::Click("UI_FetterActive/closeBt"); // the bonds that he opens
    StepFor(0.5f);
    // How to reach each view from the main screen, where the loop returns after a step. A view
    // that the content newly uses needs an entry here.
    const std::map<ViewID, std::function<void()>> ways = {
        {ViewID::UI_MainViewNew, [] {}},
        {ViewID::RoleList, [] { UiDriver::Click("BtnRole"); }},
        {ViewID::Role,
         []
         {
             UiDriver::Click("BtnRole");
             StepFor(0.5f);
             UiDriver::Click("roleitem_201001");
         }},
        {ViewID::UIGamble, [] { UiDriver::Click("BtnGamble"); }},
        {ViewID::EmbattleView, [] { UiDriver::Click("BtnFormation"); }},
        {ViewID::MainCopyView, [] { UiDriver::Click("BtnBattle"); }},
        {ViewID::CopyLevelDetailsView,
         []
         {
             UiDriver::Click("BtnBattle");
             StepFor(0.5f);
             UiDriver::Click("StagePart_110101/Button/Down");
         }},
    };
    for (const auto& step : CONFIG_Guidance::Actions::Values())
    {
        // A step without a valid view name falls back to Invaild, which has no entry, and stops
        // the test at the assertion too.
        const auto way = ways.find(step->mapViewID().value_or(ViewID::Invaild));
        ASSERT_NE(way, ways.end()) << "how does the player come to the view of step " << step->key << "?";
        way->second();
        StepUntil([&] { return GuideSupporter::Instance().CheckClickableView(way->first); }); // it may ask the server
        StepFor(1);
        const TargetOnScreen target = GuideSupporter::Instance().FindTarget(step->target);
        EXPECT_TRUE(target.object) << step->target;
        EXPECT_TRUE(SceneObjectExtension::isInsideScreen(target.object.Get())) << step->target;
        Views().ShowDefaultView();
        StepFor(0.5f);
    }
}

} // namespace
