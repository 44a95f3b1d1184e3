/*
 * Pushes raw input events and checks in which frame each one shows. Pushes only queue; a step
 * takes events until the next one would hide a change already taken, and leaves the rest for later
 * frames. NextFrame steps once and puts the state into one line of text, in which the touch with
 * the id -1 is the one made from pointer and button.
 */
#include "engine/input/Input.h"
#include "support/EngineTest.h"

#include <fmt/format.h>

using namespace engine;

namespace
{

/// The pointer, the button and the touches of one frame.
std::string NextFrame()
{
    App::Step(0.1f);
    std::string text = fmt::format("{},{}", Input::Pointer().x, Input::Pointer().y);
    text += Input::ButtonPressed() ? " pressed" : Input::ButtonReleased() ? " released" : "";
    text += Input::ButtonHeld() ? " held" : "";
    // Indexed by the number of the TouchPhase, so the order must be that of the enum.
    constexpr const char* Phases[] = {"began", "moved", "resting", "ended", "cancelled"};
    for (const Touch& touch : Input::Touches())
    {
        text += fmt::format(" {}:{}({})", touch.id, Phases[static_cast<int>(touch.phase)], touch.movement.x);
    }
    return text;
}

} // namespace

class Inputs : public EngineTest
{
};

TEST_F(Inputs, AQuickDragLosesNothing)
{
    // The first frame merges the moves up to the press at 10. The moves to 20 and 30 and the
    // release make the second, with a movement of 30 - 10 = 20. The move to 40 comes after the
    // release and gets a third frame, and the fourth has nothing new.
    Input::PushPointer({1, 1});
    Input::PushPointer({10, 10});
    Input::PushButton(true);
    Input::PushPointer({20, 10});
    Input::PushPointer({30, 10});
    Input::PushButton(false);
    Input::PushPointer({40, 10});
    for (const char* frame : {"10,10 pressed held -1:began(0)", "30,10 released -1:ended(20)", "40,10", "40,10"})
    {
        EXPECT_EQ(NextFrame(), frame);
    }
    Input::PushButton(true);
    EXPECT_EQ(NextFrame(), "40,10 pressed held -1:began(0)");
    EXPECT_EQ(NextFrame(), "40,10 held -1:resting(0)");
    // Moves the held button from 40 to 45, hence the movement of 5.
    Input::PushPointer({45, 10});
    EXPECT_EQ(NextFrame(), "45,10 held -1:moved(5)");

    Input::PushTouch(7, {1, 1}, TouchPhase::Began);
    // Began and ended between two steps, the touch still gets a frame for each phase and is gone
    // in the one after.
    Input::PushTouch(7, {1, 1}, TouchPhase::Cancelled);
    EXPECT_EQ(NextFrame(), "45,10 held -1:resting(0) 7:began(0)");
    EXPECT_EQ(NextFrame(), "45,10 held -1:resting(0) 7:cancelled(0)");
    EXPECT_EQ(NextFrame(), "45,10 held -1:resting(0)");
}

TEST_F(Inputs, KeysAreSeenGoingDownAndUp)
{
    Input::PushKey(Key::Escape, true);
    // The release may not share a frame with its press, or a quick tap would go unseen. The text
    // was pushed after the release and so waits with it, which keeps the order.
    Input::PushKey(Key::Escape, false);
    Input::PushText("é");
    Step();
    EXPECT_TRUE(Input::KeyPressed(Key::Escape) && Input::KeyHeld(Key::Escape) && !Input::KeyReleased(Key::Escape));
    EXPECT_EQ(Input::TextTyped(), "");
    Step();
    EXPECT_TRUE(!Input::KeyPressed(Key::Escape) && !Input::KeyHeld(Key::Escape) && Input::KeyReleased(Key::Escape));
    EXPECT_EQ(Input::TextTyped(), "é");

    Input::PushKey(Key::Backspace, true);
    // Pushed again without a release, the key counts as typed three times but as pressed once.
    Input::PushKey(Key::Backspace, true);
    Input::PushKey(Key::Backspace, true);
    Input::PushWheel(1);
    // Turns of the wheel within a frame add up, 1 + 0.5 = 1.5, and start from 0 in the next.
    Input::PushWheel(0.5f);
    Step();
    EXPECT_EQ(Input::KeysTyped().size(), 3u) << "a held key repeats";
    EXPECT_EQ(Input::Wheel(), 1.5f);
    Step();
    EXPECT_TRUE(Input::KeyHeld(Key::Backspace) && !Input::KeyPressed(Key::Backspace));
    EXPECT_EQ(Input::Wheel(), 0);
}
