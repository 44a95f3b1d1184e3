/*
 * Plays small JSON plots that put actors on stage, then checks the scene at chosen moments.
 * StepFor moves the time on, so the expectations follow the steps' own durations: a step that
 * waits holds back those after it. An actor that a plot brings in is found as "plot_" plus its
 * model id plus "_1", while a unit already in the battle is moved itself. The later cases end a
 * plot early and look at what is left behind.
 */
#include "PlotTest.h"
#include "battle/units/BattlePositionHelper.h"
#include "engine/anim/Animator.h"
#include "engine/ui/Tween.h"
#include "story/RoleActionCheck.h"

using engine::SceneObject;

namespace
{
std::string StateOf(const char* object)
{
    return SceneObject::Find(object)->GetInSubtree<engine::Animator>()->Current().name;
}
} // namespace

TEST_F(PlotTest, AnActorComesWalksActsAndGoes)
{
    ASSERT_TRUE(Play(R"([
        {"stepId":1,"actionType":11,"modelId":"201001","actionName":"attack","cameraPZ":"-3"},
        {"stepId":2,"actionType":34,"emptyTime":1.5},
        {"stepId":3,"actionType":43,"modelId":"201001","movedesPosId":"4,6","isInstant":false},
        {"stepId":4,"actionType":42,"modelId":"201001","playAngle":30},
        {"stepId":5,"actionType":34,"emptyTime":1},
        {"stepId":6,"actionType":12,"modelId":"201001","roleModelIsInBattle":false},
        {"stepId":7,"actionType":32,"modelId":"201001"},
        {"stepId":8,"actionType":34,"emptyTime":1}])"));
    // Step 1 runs within Play, so the attack is visible before time has passed.
    EXPECT_EQ(StateOf("plot_201001_1"), "attack");
    StepFor(1.4f);
    EXPECT_EQ(StateOf("plot_201001_1"), "idle");
    // 1.4 and 0.5 make 1.9 seconds: the wait of step 2 ended at 1.5, so the walk has been going
    // for 0.4.
    StepFor(0.5f);
    EXPECT_EQ(StateOf("plot_201001_1"), "run");
    const engine::Vec3 place = BattlePositionHelper::GetPosition(4, 6);
    // The time allowed grows with the target's x, so the check holds if the grid's measures
    // change. The turn in step 4 waits for his arrival, because the walk has isInstant false.
    StepFor(place.x * 0.5f);
    SceneObject* const actor = SceneObject::Find("plot_201001_1");
    EXPECT_LT(glm::distance(actor->Position(), place), 0.01f);
    EXPECT_EQ(StateOf("plot_201001_1"), "idle");
    StepFor(0.5f);
    EXPECT_NEAR(actor->LocalAngles().y, 30, 0.1f);
    StepFor(1);
    EXPECT_FALSE(UiDriver::IsShown("plot_201001_1"));
    // The wait of step 8 keeps the plot going, so it was step 7 that took the actor away and not
    // the end of the plot.
    EXPECT_TRUE(Plots().IsPlaying());
}

TEST_F(PlotTest, AnActorLeavesNothingOfThePlotInThePool)
{
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":11,"modelId":"201001","actionName":"enter"},
        {"stepId":2,"actionType":43,"modelId":"201001","movedesPosId":"20,0"},{"stepId":3,"actionType":34,"emptyTime":9}])"));
    StepFor(1);
    // A Ref turns false once its object is destroyed, which lets the assertion below tell a kept
    // actor from a deleted one.
    const engine::Ref<SceneObject> actor = SceneObject::Find("plot_201001_1");
    Plots().EndPlot();
    Step();
    ASSERT_TRUE(actor) << "the pool keeps it";
    EXPECT_FALSE(actor->Get<RoleActionCheck>());
    EXPECT_FALSE(actor->Get<engine::TweenPosition>());
    EXPECT_FALSE(actor->Get<engine::TweenRotation>());
}

TEST_F(PlotTest, AUnitOfTheBattleTakesItsPlaceInThePlot)
{
    // The hero has the model id that the steps name, so they move him and no second figure is
    // made.
    Character& hero = AddHero();
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":11,"modelId":"201001","cameraPX":"3"},
        {"stepId":2,"actionType":34,"emptyTime":1},
        {"stepId":3,"actionType":11,"modelId":"201001","cameraPX":"5"}])"));
    EXPECT_FLOAT_EQ(hero.Position().x, 3);
    EXPECT_FALSE(UiDriver::IsShown("plot_201001_1"));
    // Step 3 still lies behind the wait of step 2. Ending by force must run it all the same,
    // taking x from 3 to 5.
    Plots().ForceEndPlot();
    EXPECT_FLOAT_EQ(hero.Position().x, 5) << "also when the plot is skipped";
}

TEST_F(PlotTest, ABubbleGoesAfterItsTimeOrWithThePlot)
{
    const char* const Steps = R"([{"stepId":1,"actionType":11,"modelId":"201001","actionName":"idle"},
        {"stepId":2,"actionType":21,"modelId":"201001","sayText":"来","sayDelayTime":3,"isInstant":false},
        {"stepId":3,"actionType":34,"emptyTime":9}])";
    ASSERT_TRUE(Play(Steps));
    const auto bubble = [] { return SceneObject::Find("UI_Bubble_Left(Clone)"); };
    // The bubble has three seconds: it is there at 2.9 and gone at 3.1, though the plot waits on
    // for nine.
    StepFor(2.9f);
    EXPECT_TRUE(bubble());
    StepFor(0.2f);
    EXPECT_FALSE(bubble());
    ASSERT_TRUE(Play(Steps));
    EXPECT_TRUE(bubble());
    Plots().EndPlot();
    EXPECT_FALSE(bubble());
}
