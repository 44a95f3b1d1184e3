/*
 * Traces in which frame each delayed action runs, with frames of an eighth of a second, and what a
 * failing or cancelling action does to the rest.
 */
#include "functional/DelayTween.h"

#include "support/EngineTest.h"

using MultiTasks::DelayTween;

TEST_F(EngineTest, ActionsAreSpreadOverTheTime)
{
    std::string trace;
    const auto note = [&](char action) { return [&trace, action] { trace += action; }; };
    const auto frames = [&](int count)
    {
        for (int frame = 0; frame < count; ++frame)
        {
            Step(0.125f);
            trace += '|';
        }
        return std::exchange(trace, {});
    };
    engine::SceneObject& object = *engine::SceneObject::Create("list");
    const std::vector<DelayTween::Action> four = {note('a'), [] { throw std::runtime_error("expected"); }, note('c'),
                                                  note('d')};
    Step();
    // Four actions over one second are due at 0, 0.25, 0.5 and 0.75: c comes in frame 5 (0.625), d
    // in frame 7 (0.875) and z in frame 8. The failure of the second one stops none of them.
    DelayTween::StartDelay(object, 1, note('z'), four);
    EXPECT_EQ(frames(10), "a||||c||d|z|||");
    EXPECT_FALSE(object.Get<DelayTween>());

    RemovalAction cancel;
    // After a cancel from inside, neither c nor z follows.
    cancel = DelayTween::StartDelay(object, 0.25f, note('z'), {note('a'), [&] { cancel(); }, note('c')});
    EXPECT_EQ(frames(4), "a||||");
    DelayTween::StartDelay(object, 0, note('z'), four);
    EXPECT_EQ(frames(2), "acdz||");
}
