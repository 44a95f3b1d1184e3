#include "engine/ui/UIEvents.h"

#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/scene/RayCast.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/DrawOrder.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/KeyNavigation.h"
#include "engine/ui/Panel.h"
#include "engine/ui/PopupList.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/UIRoot.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <memory>
#include <optional>

namespace engine
{

namespace
{

constexpr float DoubleClickTime = 0.35f;
constexpr float TooltipTime = 1;

/// One touch, from its beginning to its end.
struct TouchTrack
{
    int32_t id;
    Vec2 start{0};
    Ref<SceneObject> object; // that was pressed
    Ref<SceneObject> over;   // under the touch while it drags
    bool isPressed = false;  // the object has still to hear of its release
    bool isDrag = false;     // and of the end of the drag
    bool wasDrag = false;
    bool isUsedUp = false;
    bool isEnough = false; // the same object hears no other without a pause
    double endedAt = -1;   // by the time shown
};

struct Taps
{
    std::shared_ptr<const TouchTrack> heard = std::make_shared<TouchTrack>(); // the last one that was
    std::shared_ptr<const TouchTrack> last = heard;                           // or wasn't
    double foundAt = 0; // since when they have found the last one's object
};

struct State
{
    // Shared, since a handler may end all of them while one is followed.
    std::vector<std::shared_ptr<TouchTrack>> touches;
    std::shared_ptr<TouchTrack> present; // the one that is followed
    std::function<void()> clickSound;

    Vec2 lastPosition{0};
    Vec3 lastPoint{0};
    Ref<EventCamera> camera; // while its events are delivered
    InputKind kind = InputKind::Mouse;

    Ref<SceneObject> selected;
    Ref<SceneObject> clicked;
    float clickedAt = 0;
    double timeShown = 0;
    Taps taps;

    bool mouseSeen = false;
    Ref<SceneObject> hovered;
    float hoveredSince = 0;
    bool tooltip = false;
};

State g_state;

// --- who is under a point

/// The one that counts: a 2D collider only where there is no other.
Collider* ColliderOf(const SceneObject& object)
{
    Collider* collider = object.Get<BoxCollider>();
    return collider ? collider : object.Get<Collider>();
}

bool HasEnabledCollider(const SceneObject& object)
{
    const Collider* collider = ColliderOf(object);
    return collider && collider->IsRunning();
}

struct Target
{
    SceneObject* object;
    Vec3 point;
    EventCamera* camera;
};

std::optional<Target> Pick(EventCamera& eventCamera, Vec2 screenPoint)
{
    const Camera& camera = *eventCamera.GetCamera();
    if (camera.target || !camera.PixelRect().Contains(screenPoint))
    {
        return std::nullopt;
    }
    std::optional<Target> front;
    std::optional<DrawPlace> frontPlace; // none for what belongs to no panel
    for (const RayHit& hit : RayCast::All(camera.ScreenRay(screenPoint)))
    {
        SceneObject& object = *hit.collider->Owner();
        if (!camera.DrawsLayer(object.GetLayer()) || hit.collider != ColliderOf(object))
        {
            continue;
        }
        const Panel* panel = Panel::Nearest(object);
        if (panel && (!panel->IsRunning() || !panel->IsVisible(hit.point)))
        {
            continue;
        }
        const std::optional<DrawPlace> place = panel ? std::optional(DrawOrder::PlaceOf(object)) : std::nullopt;
        if (!front || place > frontPlace) // without panels the nearest one comes first
        {
            front = {&object, hit.point, &eventCamera};
            frontPlace = place;
        }
    }
    return front;
}

std::optional<Target> Pick(Vec2 screenPoint)
{
    for (EventCamera* camera : EventCamera::All())
    {
        if (const std::optional<Target> target = Pick(*camera, screenPoint))
        {
            return target;
        }
    }
    return std::nullopt;
}

/// The same for an event that is about to be delivered.
SceneObject* Hit(Vec2 screenPoint)
{
    const std::optional<Target> target = Pick(screenPoint);
    g_state.camera = target ? target->camera : nullptr;
    g_state.lastPoint = target ? target->point : g_state.lastPoint;
    return target ? target->object : nullptr;
}

// --- delivery

template <class... Args>
void SendAlways(const Ref<SceneObject>& object, const char* name, void (UIEventReceiver::*event)(Args...),
                std::type_identity_t<Args>... args)
{
    const std::vector<Component*> components = object ? object->Components() : std::vector<Component*>();
    for (const Ref<Component>& component : detail::RefsTo(components))
    {
        if (auto* receiver = dynamic_cast<UIEventReceiver*>(component.Get()))
        {
            World::Guard(*component, name, [&] { (receiver->*event)(args...); });
        }
    }
}

template <class... Args>
void Send(const Ref<SceneObject>& object, const char* name, void (UIEventReceiver::*event)(Args...),
          std::type_identity_t<Args>... args)
{
    if (!object || !HasEnabledCollider(*object))
    {
        return;
    }
    for (const Ref<Component>& component : detail::RefsTo(object->Components()))
    {
        auto* receiver = dynamic_cast<UIEventReceiver*>(component.Get());
        if (receiver && component->IsRunning())
        {
            World::Guard(*component, name, [&] { (receiver->*event)(args...); });
        }
    }
}

/// A tap that does something is heard.
bool Reacts(const SceneObject& object)
{
    const EventListener* listener = object.Get<EventListener>();
    return object.Get<Button>() || object.Get<Toggle>() || object.Get<PopupList>() || (listener && listener->onClick);
}

void ClickOn(const Ref<SceneObject>& object)
{
    const Button* button = object->Get<Button>();
    if (button && !button->IsEnabled())
    {
        return;
    }
    const PlaySound* sound = object->Get<PlaySound>();
    if (g_state.clickSound && Reacts(*object) && !(sound && sound->clip))
    {
        g_state.clickSound();
    }
    const bool isSecond = g_state.clicked == object &&
                          Clock::RealTime() - std::exchange(g_state.clickedAt, Clock::RealTime()) <= DoubleClickTime;
    g_state.clicked = isSecond ? nullptr : object;
    Send(object, "OnClick", &UIEventReceiver::OnClick);
    if (object)
    {
        object->Call("OnClick");
    }
    if (isSecond)
    {
        Send(object, "OnDoubleClick", &UIEventReceiver::OnDoubleClick);
    }
}

// --- touches

/// Whether the player means what he taps. He can't yet when it has come under his finger since his last tap that was
/// heard, or has asked the server with that one. Then he has to look: to pause, where aiming anew counts as a pause,
/// or to tap on it for long enough. A tap on nothing is asked, too: whoever taps on while the screen changes hasn't
/// paused.
bool IsMeant(const std::shared_ptr<TouchTrack>& tap)
{
    constexpr double Look = 0.6; // an impatient player's second tap comes in less
    constexpr double LookOnTheWayBack = 0.3;
    constexpr double LongLook = 1.5;
    constexpr float AimingSpeed = 200; // UI units a second

    Taps& taps = g_state.taps;
    const TouchTrack& heard = *taps.heard;
    const std::shared_ptr<const TouchTrack> last = std::exchange(taps.last, tap);
    tap->endedAt = g_state.timeShown;
    if (last == taps.heard || last->object != tap->object)
    {
        taps.foundAt = tap->endedAt;
    }
    // Another button is chosen when it lies beside the last one, which is still there, as when he has missed it.
    const Ref<SceneObject> there = UIEvents::ObjectAt(heard.start);
    const bool isChosen = tap->object && (tap->object == heard.object ? !heard.isEnough : there == heard.object);
    const float way = glm::length(tap->start - last->start) * UIRoot::PixelSizeAdjustment();
    const double pause = tap->endedAt - last->endedAt + way / AimingSpeed;
    const Button* button = tap->object ? tap->object->Get<Button>() : nullptr;
    const bool leadsBack = button && button->leadsBack;
    const bool hasLooked = pause >= (leadsBack ? LookOnTheWayBack : Look) || tap->endedAt - taps.foundAt >= LongLook;
    if (!isChosen && !hasLooked)
    {
        return false;
    }
    taps.heard = tap;
    return true;
}

void EndDrag(TouchTrack& touch)
{
    if (std::exchange(touch.isDrag, false))
    {
        Send(std::exchange(touch.over, nullptr), "OnDragOut", &UIEventReceiver::OnDragOut);
        SendAlways(touch.object, "OnDragEnd", &UIEventReceiver::OnDragEnd);
    }
}

void EndPress(TouchTrack& touch)
{
    EndDrag(touch);
    if (std::exchange(touch.isPressed, false))
    {
        SendAlways(touch.object, "OnPress", &UIEventReceiver::OnPress, false);
    }
}

/// Whether the pressed object can go on without its touch being released.
bool CanGoOn(const TouchTrack& touch)
{
    return touch.object && touch.object->IsActiveInHierarchy() && (touch.isDrag || HasEnabledCollider(*touch.object));
}

void Begin(TouchTrack& touch)
{
    touch.object = Hit(touch.start);
    if (g_state.selected && g_state.selected != touch.object)
    {
        UIEvents::Select(nullptr);
    }
    touch.isPressed = static_cast<bool>(touch.object);
    Send(touch.object, "OnPress", &UIEventReceiver::OnPress, true);
}

void Move(TouchTrack& touch, const Touch& input)
{
    const Vec2 way = input.position - touch.start;
    touch.wasDrag |= glm::length(way) > UIEvents::DragThreshold; // over nothing, too
    if (!touch.wasDrag || (!touch.isPressed && !touch.isDrag))
    {
        return;
    }
    const Vec2 movement = touch.isDrag ? input.movement : way;
    if (!std::exchange(touch.isDrag, true))
    {
        SendAlways(touch.object, "OnDragStart", &UIEventReceiver::OnDragStart);
    }
    const Ref<SceneObject> over = Hit(input.position);
    if (touch.isDrag && over != touch.over)
    {
        Send(std::exchange(touch.over, over), "OnDragOut", &UIEventReceiver::OnDragOut);
        Send(over, "OnDragOver", &UIEventReceiver::OnDragOver);
    }
    if (touch.isDrag && movement != Vec2(0))
    {
        SendAlways(touch.object, "OnDrag", &UIEventReceiver::OnDrag, movement * UIRoot::PixelSizeAdjustment());
    }
}

void End(const std::shared_ptr<TouchTrack>& track, const Touch& input)
{
    TouchTrack& touch = *track;
    const bool wasPressed = touch.isPressed;
    const bool wasDrag = touch.isDrag;
    const Ref<SceneObject> over = Hit(input.position); // the handlers of the release may change what lies there
    EndPress(touch);
    if (input.phase == TouchPhase::Cancelled)
    {
        return;
    }
    if (wasDrag && touch.object && over && over != touch.object)
    {
        Send(over, "OnDrop", &UIEventReceiver::OnDrop, *touch.object);
    }
    if (touch.wasDrag || touch.isUsedUp)
    {
        return;
    }
    if (!wasPressed || over != touch.object || !CanGoOn(touch))
    {
        touch.object = nullptr; // nothing was there, or it has gone
    }
    if (IsMeant(track) && touch.object)
    {
        UIEvents::Select(over.Get());
        if (over)
        {
            ClickOn(over);
        }
    }
}

void Follow(const Touch& input)
{
    g_state.kind = input.id == Input::MouseTouch ? InputKind::Mouse : InputKind::Touch;
    g_state.lastPosition = input.position;
    if (input.phase == TouchPhase::Began)
    {
        const auto touch = std::make_shared<TouchTrack>(TouchTrack{input.id, input.position});
        g_state.touches.push_back(touch);
        g_state.present = touch;
        Begin(*touch);
        return;
    }
    const auto found = std::find_if(g_state.touches.begin(), g_state.touches.end(),
                                    [&](const auto& touch) { return touch->id == input.id; });
    if (found == g_state.touches.end())
    {
        return; // it was ended by a pause
    }
    const std::shared_ptr<TouchTrack> touch = g_state.present = *found;
    if (input.movement != Vec2(0))
    {
        Move(*touch, input);
    }
    if (input.phase == TouchPhase::Ended || input.phase == TouchPhase::Cancelled)
    {
        std::erase(g_state.touches, touch);
        End(touch, input);
    }
}

// --- mouse and keys

void ShowTooltip(bool shown)
{
    if (shown != g_state.tooltip)
    {
        g_state.tooltip = shown;
        Send(g_state.hovered, "OnTooltip", &UIEventReceiver::OnTooltip, shown);
    }
}

void FollowMouse()
{
    const bool moved = Input::PointerMovement() != Vec2(0);
    g_state.mouseSeen |= moved;
    if (!g_state.mouseSeen || g_state.kind != InputKind::Mouse || !g_state.touches.empty())
    {
        ShowTooltip(false);
        return;
    }
    const std::optional<Target> target = Pick(Input::Pointer());
    const Ref<SceneObject> over = target ? target->object : nullptr;
    if (moved || over != g_state.hovered)
    {
        ShowTooltip(false);
        g_state.hoveredSince = Clock::RealTime();
    }
    if (over != g_state.hovered)
    {
        Send(std::exchange(g_state.hovered, over), "OnHover", &UIEventReceiver::OnHover, false);
        Send(over, "OnHover", &UIEventReceiver::OnHover, true);
    }
    if (Clock::RealTime() - g_state.hoveredSince >= TooltipTime)
    {
        ShowTooltip(true);
    }
    if (Input::Wheel() != 0)
    {
        Send(over, "OnScroll", &UIEventReceiver::OnScroll, Input::Wheel());
    }
}

void SendText()
{
    if (g_state.selected && !g_state.selected->IsActiveInHierarchy())
    {
        UIEvents::Select(nullptr);
    }
    const std::string text = Input::TextTyped();
    if (!text.empty())
    {
        Send(g_state.selected, "OnText", &UIEventReceiver::OnText, text);
    }
}

void SendKeys()
{
    for (const KeyCode key : std::vector(Input::KeysTyped()))
    {
        Send(g_state.selected, "OnKey", &UIEventReceiver::OnKey, key);
        if (key == Key::Return)
        {
            Send(g_state.selected, "OnSubmit", &UIEventReceiver::OnSubmit);
        }
    }
}

} // namespace

void UIEvents::Run()
{
    constexpr float LongestFrame = 0.1f;
    g_state.timeShown += std::min(Clock::UnscaledFrameTime(), LongestFrame);
    for (const std::shared_ptr<TouchTrack>& touch : std::vector(g_state.touches))
    {
        if (!CanGoOn(*touch))
        {
            EndPress(*touch);
        }
    }
    for (const Touch& touch : std::vector(Input::Touches()))
    {
        Follow(touch);
    }
    g_state.present = nullptr;
    FollowMouse();
    SendText(); // before a key leads away from its field
    KeyNavigation::Run();
    SendKeys();
    g_state.camera = nullptr;
}

void UIEvents::EndPresses()
{
    for (const std::shared_ptr<TouchTrack>& touch : std::exchange(g_state.touches, {}))
    {
        EndPress(*touch);
    }
}

void UIEvents::EndPressesIn(const SceneObject& tree)
{
    for (const std::shared_ptr<TouchTrack>& touch : std::vector(g_state.touches))
    {
        if (touch->object && (touch->object == &tree || touch->object->IsBelow(tree)))
        {
            EndPress(*touch);
        }
    }
}

void UIEvents::Reset()
{
    g_state = State();
}

Vec3 UIEvents::LastWorldPoint()
{
    return g_state.lastPoint;
}

Vec2 UIEvents::LastPosition()
{
    return g_state.lastPosition;
}

InputKind UIEvents::Kind()
{
    return g_state.kind;
}

SceneObject* UIEvents::ObjectAt(Vec2 screenPoint)
{
    const std::optional<Target> target = Pick(screenPoint);
    return target ? target->object : nullptr;
}

void UIEvents::UseUpTouch()
{
    for (const std::shared_ptr<TouchTrack>& touch : g_state.touches)
    {
        touch->isUsedUp |= !g_state.present || touch == g_state.present;
    }
    if (g_state.present)
    {
        g_state.present->isUsedUp = true;
    }
}

void UIEvents::OneTapIsEnough()
{
    if (g_state.present)
    {
        g_state.present->isEnough = true;
    }
}

void UIEvents::EachTapIsMeant()
{
    if (g_state.present)
    {
        g_state.present->isEnough = false;
    }
}

double UIEvents::TimeShown()
{
    return g_state.timeShown;
}

void UIEvents::Click(SceneObject& object)
{
    ClickOn(&object);
}

SceneObject* UIEvents::Selected()
{
    return g_state.selected.Get();
}

void UIEvents::Select(SceneObject* object)
{
    if (g_state.selected == object)
    {
        return;
    }
    const Ref<SceneObject> selected = object;
    Send(std::exchange(g_state.selected, selected), "OnSelect", &UIEventReceiver::OnSelect, false);
    if (g_state.selected == selected) // the other one's handler may have chosen again
    {
        Send(selected, "OnSelect", &UIEventReceiver::OnSelect, true);
    }
}

void UIEvents::SetClickSound(std::function<void()> play)
{
    g_state.clickSound = std::move(play);
}

EventCamera* EventCamera::Current()
{
    return g_state.camera ? g_state.camera.Get() : Main();
}

} // namespace engine
