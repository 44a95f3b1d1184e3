#pragma once

#include "engine/base/Math.h"
#include "engine/input/Input.h"

#include <string>
#include <string_view>

namespace engine
{
class SceneObject;
}

/// Uses the screen as a player does: every touch and key goes through the queue that the window fills, and frames pass
/// meanwhile. What cannot be done, since the object is missing, hidden, covered by another one or out of sight, fails
/// the test and says why. Before he taps near the same place again he looks. Paths are names of active objects, from
/// any of them down: "UI_Login/offset/BtnLogin".
namespace UiDriver
{
/// The object that a path names; a failure and none when it is not there.
engine::SceneObject* Find(std::string_view path);
/// The middle of the object's collider, else of its widgets, in screen pixels.
engine::Vec2 PointOf(const engine::SceneObject& object);
engine::Vec2 PointOf(std::string_view path);

bool Click(std::string_view path);
bool Click(const engine::SceneObject& object);
/// Whatever lies there, if anything does.
void ClickAt(engine::Vec2 screenPoint);
/// Once more where he tapped last, at once: the second tap of a double tap.
void ClickAgain();
/// Presses and keeps the finger down for so long.
bool Hold(std::string_view path, float seconds);
/// From one object's middle to another's.
bool Drag(std::string_view from, std::string_view to);
void Drag(engine::Vec2 from, engine::Vec2 to);
/// Moves the mouse there without pressing.
void MoveTo(engine::Vec2 screenPoint);

/// For whatever was clicked last and takes text.
void Type(std::string_view text);
void PressKey(engine::KeyCode key);

/// An active object has this path. What only the player's screen leaves out, since it is covered, is shown all the
/// same.
bool IsShown(std::string_view path);
/// What is printed on the object or by the first label below it.
std::string Text(std::string_view path);
} // namespace UiDriver
