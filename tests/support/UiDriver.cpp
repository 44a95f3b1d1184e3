#include "support/UiDriver.h"

#include "engine/App.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Label.h"
#include "engine/ui/UIEvents.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <gtest/gtest.h>

using namespace engine;

namespace
{

constexpr float Frame = 1.0f / 30;

/// Smaller than any finger, or the mouse's patience.
bool IsTiny(const SceneObject& object, const Collider& collider)
{
    constexpr float Pixels = 4;
    const Camera* camera = Camera::OfLayer(object.GetLayer());
    const WorldBox box = collider.Box();
    const Vec3 middle = camera ? camera->WorldToScreen(box.center) : Vec3(0);
    return camera &&
           std::all_of(std::begin(box.halves), std::end(box.halves),
                       [&](Vec3 half) {
                           return glm::distance(Vec2(camera->WorldToScreen(box.center + half)), Vec2(middle)) < Pixels;
                       });
}

/// False, with a failure, when a player could not touch it.
bool CanTouch(const SceneObject& object)
{
    const SceneObject* hit = UIEvents::ObjectAt(UiDriver::PointOf(object));
    const Collider* collider = object.Get<Collider>();
    const std::string reason = !object.IsActiveInHierarchy()         ? "it is hidden"
                               : !collider || !collider->IsRunning() ? "it has no enabled collider"
                               : IsTiny(object, *collider) ? "its collider has no size, nor a widget beside it"
                               : !hit                      ? "it is out of sight"
                               : hit != &object            ? hit->Path() + " lies in front of it"
                                                           : "";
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
    App::Step(Frame);
}

void Release()
{
    Input::PushButton(false);
    App::Step(Frame);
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
    const Collider* collider = object.Get<Collider>();
    const Vec3 middle = collider ? collider->center : Widget::BoundsOf(object, object).center;
    const Camera* camera = Camera::OfLayer(object.GetLayer());
    if (!camera)
    {
        ADD_FAILURE() << "No camera shows " << object.Path();
        return Vec2(0);
    }
    return Vec2(camera->WorldToScreen(object.ToWorld(middle)));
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
    ClickAt(PointOf(object));
    return true;
}

void UiDriver::ClickAt(Vec2 screenPoint)
{
    Press(screenPoint);
    Release();
}

bool UiDriver::Hold(std::string_view path, float seconds)
{
    const SceneObject* object = Find(path);
    if (!object || !CanTouch(*object))
    {
        return false;
    }
    Press(PointOf(*object));
    for (float passed = 0; passed < seconds; passed += Frame)
    {
        App::Step(Frame);
    }
    Release();
    return true;
}

bool UiDriver::Drag(std::string_view from, std::string_view to)
{
    const SceneObject* start = Find(from);
    const SceneObject* end = Find(to);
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
        MoveTo(from + (to - from) * (static_cast<float>(step) / Steps));
    }
    App::Step(Frame); // the finger rests before it leaves
    Release();
}

void UiDriver::MoveTo(Vec2 screenPoint)
{
    Input::PushPointer(screenPoint);
    App::Step(Frame);
}

void UiDriver::Type(std::string_view text)
{
    Input::PushText(std::string(text));
    App::Step(Frame);
}

void UiDriver::PressKey(KeyCode key)
{
    Input::PushKey(key, true);
    App::Step(Frame);
    Input::PushKey(key, false);
    App::Step(Frame);
}

std::string UiDriver::Text(std::string_view path)
{
    const SceneObject* object = Find(path);
    const Label* label = object ? object->GetInSubtree<Label>() : nullptr;
    if (object && !label)
    {
        ADD_FAILURE() << path << " shows no text";
    }
    return label ? label->PrintedText() : std::string();
}
