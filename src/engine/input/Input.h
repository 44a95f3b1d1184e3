#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine
{

/// Key codes are SDL's.
using KeyCode = int32_t;
namespace Key
{
constexpr KeyCode Escape = 27; // the phone's back key
constexpr KeyCode Return = 13;
constexpr KeyCode Backspace = 8;
constexpr KeyCode Tab = 9;
constexpr KeyCode Delete = 127;
constexpr KeyCode Home = 0x4000004A;
constexpr KeyCode End = 0x4000004D;
constexpr KeyCode Right = 0x4000004F;
constexpr KeyCode Left = 0x40000050;
} // namespace Key

enum class TouchPhase
{
    Began,
    Moved,
    Resting,
    Ended,
    Cancelled,
};

struct Touch
{
    int32_t id = 0;
    Vec2 position{0};
    Vec2 movement{0};
    TouchPhase phase = TouchPhase::Began;
};

/// Keys, pointer and touches as sampled at the frame's start. Screen pixels from the lower left corner.
///
/// Nothing gets lost between two frames: a button or key never goes down and up in the same one, and the pointer stands
/// where it was when the button changed. What would break that waits for the next frame, with all that came after it.
namespace Input
{
bool KeyPressed(KeyCode key); // in this frame
bool KeyHeld(KeyCode key);
bool KeyReleased(KeyCode key);
/// Keys pressed in this frame, and those that repeat while they are held.
const std::vector<KeyCode>& KeysTyped();
/// Text typed in this frame, UTF-8: before all of its keys that a text field heeds.
const std::string& TextTyped();
Vec2 Pointer();
bool ButtonPressed();
bool ButtonHeld();
bool ButtonReleased();
float Wheel(); // up is positive
Vec2 PointerMovement();
/// The mouse acts as one touch while its button is down; it has this id.
constexpr int32_t MouseTouch = -1;
const std::vector<Touch>& Touches();

// The queue that the window fills; tests fill it too. Sampled in step 1 of the next frame.
void PushKey(KeyCode key, bool down);
void PushText(std::string utf8);
void PushPointer(Vec2 position);
void PushButton(bool down);
void PushWheel(float movement);
void PushTouch(int32_t id, Vec2 position, TouchPhase phase);

/// Used by the frame loop: step 1.
void Sample();
/// Used by the frame loop: nothing pressed, nothing waiting.
void Reset();
} // namespace Input

} // namespace engine
