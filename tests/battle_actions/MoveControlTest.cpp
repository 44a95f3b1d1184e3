/*
 * Moves a fighter by commands and compares its position after each step, then drives a timed
 * BaseMove by hand. The fixture's speed of 4 gives 0.5 per Frame of 0.125 s, the distance on which
 * the expected positions rest.
 */
#include "battle/actions/MoveControl.h"

#include "ActionTest.h"
#include "battle/actions/BaseMove.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/units/FightForce.h"

using engine::Vec3;

class MoveControlTest : public ActionTest
{
protected:
    MoveControlTest()
    {
        unit.Force().moveSpeed = 4;
        // Faces along x, the axis on which the runs to a goal are measured.
        unit.Owner()->SetForward({1, 0, 0});
    }
    float X() const { return unit.Position().x; }

    Character& unit = AddFighter();
};

TEST_F(MoveControlTest, AUnitRunsAlongTheAxisAndStaysThereRunning)
{
    BehaviourCommandControl::ExecuteRunCommand(unit, {1.25f, 0, 7});
    EXPECT_EQ(StateOf(unit), CharacterEvent::Run);
    Step(Frame);
    EXPECT_NEAR(X(), 0.5f, 0.01f);
    for (int i = 0; i < 10; ++i)
    {
        Step(Frame);
    }
    // Steps of 0.5 lead to 0.5, 1.0 and 1.5. Only the third passes the goal at 1.25, and the unit
    // isn't set back. The goal's z of 7 plays no part.
    EXPECT_NEAR(X(), 1.5f, 0.01f) << "the last step may pass the goal";
    EXPECT_EQ(unit.Position().z, 0);
    // Once the goal is reached it is cleared to zero, though the state remains Run.
    EXPECT_EQ(unit.animatorControl->GetRunTargetPosition(), Vec3(0));
    EXPECT_EQ(StateOf(unit), CharacterEvent::Run);
}

TEST_F(MoveControlTest, ItRunsInADirectionUntilItIsStopped)
{
    BehaviourCommandControl::ExecuteSummmonRunCommand(unit, {0, 0, -3}, 8);
    Step(Frame);
    Step(Frame);
    // The given speed of 8 replaces the unit's own, and the vector's length of 3 doesn't count: 2
    // * 8 * 0.125 = 2.
    EXPECT_NEAR(unit.Position().z, -2, 0.01f);
    BehaviourCommandControl::ExecuteStopCommand(unit);
    Step(Frame);
    EXPECT_NEAR(unit.Position().z, -2, 0.01f);
    EXPECT_EQ(StateOf(unit), CharacterEvent::Stop);
}

TEST_F(MoveControlTest, WithoutItsWillItStandsStill)
{
    BehaviourCommandControl::ExecuteRunCommand(unit, {5, 0, 0});
    battle.statusPool.SetStatus(unit, CharacterStatus::StopAI, true);
    Step(Frame);
    EXPECT_EQ(X(), 0);
    battle.statusPool.ResumeAI(unit);
    // Set only after the AI was resumed, so each flag is seen to hold the unit on its own.
    battle.statusPool.SetStatus(unit, CharacterStatus::Paused, true);
    Step(Frame);
    EXPECT_EQ(X(), 0);
    battle.statusPool.SetStatus(unit, CharacterStatus::Paused, false);
    // No new command is given: the run outlasts both halts and simply goes on.
    Step(Frame);
    EXPECT_NEAR(X(), 0.5f, 0.01f);
}

TEST_F(MoveControlTest, ATimedMoveTellsOfItsSteps)
{
    struct Move : BaseMove
    {
        Move() { FlyDuration = 0.5f; }
        void Prepare() { moveStatus = MoveStatus::MOVE_PREPARE; }
        void OnMove() override { ++moves; }
        int moves = 0;
    } move;
    move.Init(&unit, *unit.Owner());
    int ends = 0;
    move.MoveEndHandler.emplace_back([&] { ++ends; });
    move.Prepare();
    for (int i = 0; i < 6; ++i)
    {
        Step(Frame);
        // No unit drives this move, so the test updates it itself, after the step has advanced the
        // time.
        move.OnUpdate();
    }
    EXPECT_EQ(move.GetStatus(), MoveStatus::MOVE_END);
    EXPECT_EQ(move.moves, 2) << "one frame to prepare, one to start, then until its time is over";
    // One handler was added and it is called twice within the six updates, so a handler can't
    // count on a single call.
    EXPECT_EQ(ends, 2);
}
