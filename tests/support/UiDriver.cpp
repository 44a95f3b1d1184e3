/*
 * Turns taps, drags, keys and text into queued input and steps frames so that the client handles
 * it. A touch on a named object first passes CanTouch, which waits out passing hindrances and
 * fails the test if one remains; touches at bare points skip this. Clicks, holds and drags are
 * built from Press and Release, and Release notes in g_lastTap what the next wait is reckoned
 * from.
 */
#include "support/UiDriver.h"

#include "engine/scene/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Label.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/UIRoot.h"
#include "support/EngineTest.h"

#include <chrono>
#include <glm/geometric.hpp>
#include <gtest/gtest.h>
#include <thread>

using namespace engine;

namespace
{

struct LastTap
{
    const testing::TestInfo* test = nullptr; // each begins with a screen that nobody has touched
    Vec2 place{0};
    double time = 0; // shown
};

LastTap g_lastTap;

/// While the client waits for the server, a mask takes all taps. A player waits, too.
void AwaitServer(const Ref<const SceneObject>& object)
{
    using namespace std::chrono;
    // The limit is in real time, since the server answers from its own thread. Each round steps a
    // millisecond and sleeps as long, so the client's time does not rush ahead. If the mask is
    // still there after 20 seconds, CanTouch reports it as the obstacle.
    const auto limit = steady_clock::now() + seconds(20);
    while (object && Finger::ObstacleTo(*object).find("UI_Waiting") != std::string::npos && steady_clock::now() < limit)
    {
        EngineTest::Step(0.001f);
        std::this_thread::sleep_for(milliseconds(1));
    }
}

/// A player sees what his last tap has changed before he taps again, and aims meanwhile: no quicker one would count.
void Look(const Ref<const SceneObject>& object)
{
    constexpr double Seconds = 0.6;
    constexpr float AimingSpeed = 200; // UI units a second
    const auto isSoon = [&object]
    {
        const double passed = UIEvents::TimeShown() - g_lastTap.time; // less than none when the client began anew
        const float way = glm::distance(Finger::PointOf(*object), g_lastTap.place) * UIRoot::PixelSizeAdjustment();
        // Aiming counts towards the pause: at the same place the full 0.6 seconds must pass, 60
        // units away 0.3 are enough, and from about 120 units on there is no wait.
        return passed >= 0 && passed + way / AimingSpeed < Seconds;
    };
    while (object && g_lastTap.test == testing::UnitTest::GetInstance()->current_test_info() && isSoon())
    {
        EngineTest::Step();
    }
}

/// The guide covers each view that comes up, for a moment in which nobody taps.
void AwaitGuide(const Ref<const SceneObject>& object)
{
    constexpr int32_t Frames = 5;
    // A guide that still covers the object after five frames is no passing one, and CanTouch then
    // reports it.
    for (int32_t i = 0; i < Frames && object && Finger::ObstacleTo(*object).find("UI_Guidance") != std::string::npos;
         ++i)
    {
        EngineTest::Step();
    }
}

/// False, with a failure, when a player could not touch it.
bool CanTouch(const SceneObject& touched)
{
    // The waits below step frames in which the object may be destroyed. The handle shows that, so
    // after them the object is reached only through it.
    const Ref<const SceneObject> handle(&touched);
    AwaitServer(handle);
    Look(handle);
    AwaitGuide(handle);
    if (!handle)
    {
        ADD_FAILURE() << "What was to be touched is gone";
        return false;
    }
    const SceneObject& object = *handle;
    const std::string reason = Finger::ObstacleTo(object);
    if (!reason.empty())
    {
        ADD_FAILURE() << object.Path() << " cannot be touched: " << reason;
    }
    return reason.empty();
}

void Press(Vec2 point)
{
    Input::PushPointer(point);
    Input::PushButton(true);
    EngineTest::Step();
}

void Release()
{
    Input::PushButton(false);
    EngineTest::Step();
    // Noted after the step, when the client has had a frame to handle the release.
    g_lastTap = {testing::UnitTest::GetInstance()->current_test_info(), Input::Pointer(), UIEvents::TimeShown()};
}

} // namespace

SceneObject* UiDriver::Find(std::string_view path)
{
    SceneObject* object = SceneObject::Find(path);
    if (!object)
    {
        ADD_FAILURE() << "No active object " << path;
    }
    return object;
}

Vec2 UiDriver::PointOf(const SceneObject& object)
{
    if (!Camera::OfLayer(object.GetLayer()))
    {
        ADD_FAILURE() << "No camera shows " << object.Path();
    }
    return Finger::PointOf(object);
}

Vec2 UiDriver::PointOf(std::string_view path)
{
    const SceneObject* object = Find(path);
    return object ? PointOf(*object) : Vec2(0);
}

bool UiDriver::Click(std::string_view path)
{
    const SceneObject* object = Find(path);
    return object && Click(*object);
}

bool UiDriver::Click(const SceneObject& object)
{
    if (!CanTouch(object))
    {
        return false;
    }
    // The point is worked out only now, as the object may have moved during the waits in CanTouch.
    ClickAt(PointOf(object));
    return true;
}

void UiDriver::ClickAt(Vec2 screenPoint)
{
    Press(screenPoint);
    Release();
}

void UiDriver::ClickAgain()
{
    // Goes past CanTouch, whose pause at the same place would pull the two taps apart.
    ClickAt(g_lastTap.place);
}

bool UiDriver::Hold(std::string_view path, float seconds)
{
    const SceneObject* object = Find(path);
    if (!object || !CanTouch(*object))
    {
        return false;
    }
    Press(PointOf(*object));
    // Press has already taken one frame with the finger down, so this adds to it; with zero
    // seconds that one frame is the whole hold.
    for (float passed = 0; passed < seconds; passed += EngineTest::Frame)
    {
        EngineTest::Step();
    }
    Release();
    return true;
}

bool UiDriver::Drag(std::string_view from, std::string_view to)
{
    const SceneObject* start = Find(from);
    const SceneObject* end = Find(to);
    // Only the start must be touchable. The end has to exist, but merely gives the place to let
    // go.
    if (!start || !end || !CanTouch(*start))
    {
        return false;
    }
    Drag(PointOf(*start), PointOf(*end));
    return true;
}

void UiDriver::Drag(Vec2 from, Vec2 to)
{
    constexpr int Steps = 6;
    Press(from);
    for (int step = 1; step <= Steps; ++step)
    {
        // From 0 to 60 the finger passes 10, 20 and so on up to 60. Without the cast the integer
        // division would give 0 for all steps but the last.
        MoveTo(from + (to - from) * (static_cast<float>(step) / Steps));
    }
    EngineTest::Step(); // the finger rests before it leaves
    Release();
}

void UiDriver::MoveTo(Vec2 screenPoint)
{
    Input::PushPointer(screenPoint);
    EngineTest::Step();
}

void UiDriver::Type(std::string_view text)
{
    Input::PushText(std::string(text));
    EngineTest::Step();
}

void UiDriver::PressKey(KeyCode key)
{
    // Down and up get a frame each, so that they do not fall into the same one.
    Input::PushKey(key, true);
    EngineTest::Step();
    Input::PushKey(key, false);
    EngineTest::Step();
}

bool UiDriver::IsShown(std::string_view path)
{
    path.remove_suffix(path.ends_with('/') ? 1 : 0); // as the beginnings of paths have it
    return SceneObject::Find(path) != nullptr;
}

std::string UiDriver::Text(std::string_view path)
{
    const SceneObject* object = Find(path);
    const Label* label = object ? object->GetInSubtree<Label>() : nullptr;
    // A missing object has already failed in Find, so only an object without a label is reported
    // here.
    if (object && !label)
    {
        ADD_FAILURE() << path << " shows no text";
    }
    return label ? label->PrintedText() : std::string();
}
