/*
 * Turns a queue of input events into one consistent state per frame. The Push functions only
 * append to g_queue; Sample clears what belonged to the last frame, then feeds events from the
 * front to the matching State::Take until one is refused. The refused event stays at the front, so
 * it and everything behind it wait for the next Sample in their old order. The query functions
 * read g_state, whose content changes only in Sample and Reset. Nothing here locks, so all of it
 * belongs on one thread.
 */
#include "engine/input/Input.h"

#include "engine/input/EditingKeys.h"

#include <algorithm>
#include <deque>
#include <set>
#include <variant>

namespace engine
{

namespace
{

struct KeyEvent
{
    KeyCode key;
    bool down;
};
struct TextEvent
{
    std::string text;
};
struct PointerEvent
{
    Vec2 position;
};
struct ButtonEvent
{
    bool down;
};
struct WheelEvent
{
    float movement;
};
struct TouchEvent
{
    int32_t id;
    Vec2 position;
    TouchPhase phase;
};
using Event = std::variant<KeyEvent, TextEvent, PointerEvent, ButtonEvent, WheelEvent, TouchEvent>;

std::deque<Event> g_queue;

bool IsOver(const Touch& touch)
{
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
}

struct State
{
    std::set<KeyCode> held;
    std::set<KeyCode> pressed;
    std::set<KeyCode> released;
    std::vector<KeyCode> typed;
    std::string text;
    Vec2 pointer{0};
    Vec2 pointerMovement{0};
    bool buttonHeld = false;
    bool buttonChanged = false;
    float wheel = 0;
    std::vector<Touch> touches;

    // Held keys, the pointer's place, the button and live touches outlast the frame and stay as
    // they are.
    void BeginFrame()
    {
        pressed.clear();
        released.clear();
        typed.clear();
        text.clear();
        pointerMovement = Vec2(0);
        buttonChanged = false;
        wheel = 0;
        // Touches that are over were kept for one frame so that it could see their end. Erasing
        // them also frees their ids.
        std::erase_if(touches, IsOver);
        for (Touch& touch : touches)
        {
            touch.movement = Vec2(0);
            touch.phase = TouchPhase::Resting;
        }
    }

    bool IsHeld(KeyCode left, KeyCode right) const { return held.contains(left) || held.contains(right); }

    /// What a key says together with those that are held when it goes down. By the time that somebody asks, they may be
    /// up again.
    KeyCode Meaning(KeyCode key) const
    {
        // held already counts earlier events of this frame. Ctrl down and then C down put Copy
        // into typed, while pressed gets the plain 'c'.
        const bool withControl = IsHeld(Key::LeftControl, Key::RightControl);
        const bool withShift = IsHeld(Key::LeftShift, Key::RightShift);
        return withControl && key == 'a'                                          ? Key::SelectAll
               : withControl && key == 'x'                                        ? Key::Cut
               : withControl && key == 'c'                                        ? Key::Copy
               : (withControl && key == 'v') || (withShift && key == Key::Insert) ? Key::Paste
                                                                                  : key;
    }

    /// A frame's text does its work first, then Tab and Return, then all other keys. Whatever was typed in another
    /// order takes several frames.
    bool IsBehindHeededKey() const { return std::ranges::find_first_of(typed, Key::HeededByFields) != typed.end(); }

    // Each takes an event into this frame, or leaves it for the next.

    bool Take(const KeyEvent& event)
    {
        // A second down without an up is the key's repeat: typed again, but not pressed again.
        if (event.down && held.contains(event.key))
        {
            typed.push_back(Meaning(event.key));
            return true;
        }
        const bool leadsAway = event.down && (event.key == Key::Tab || event.key == Key::Return);
        // Down, up, down of one key between two samples takes three frames: the up finds the key
        // in pressed and waits, then the last down finds it in released and waits again.
        if (pressed.contains(event.key) || released.contains(event.key) || (leadsAway && IsBehindHeededKey()))
        {
            return false;
        }
        if (event.down)
        {
            held.insert(event.key);
            pressed.insert(event.key);
            typed.push_back(Meaning(event.key));
        }
        else if (held.erase(event.key))
        {
            // An up for a key that is not held, as after Reset, is taken without a trace.
            released.insert(event.key);
        }
        return true;
    }

    bool Take(const TextEvent& event)
    {
        // With "ab", Backspace, "c" in the queue, the first two share a frame and "c" waits;
        // otherwise Backspace would seem to follow "abc".
        if (IsBehindHeededKey())
        {
            return false;
        }
        text += event.text;
        return true;
    }

    bool Take(const PointerEvent& event)
    {
        // Moving on would part the pointer from the place where the button changed.
        if (buttonChanged)
        {
            return false;
        }
        pointerMovement += event.position - pointer;
        pointer = event.position;
        return !buttonHeld || Take(TouchEvent{Input::MouseTouch, pointer, TouchPhase::Moved});
    }

    bool Take(const ButtonEvent& event)
    {
        if (event.down == buttonHeld)
        {
            return true;
        }
        if (buttonChanged)
        {
            return false;
        }
        buttonHeld = event.down;
        buttonChanged = true;
        return Take(TouchEvent{Input::MouseTouch, pointer, event.down ? TouchPhase::Began : TouchPhase::Ended});
    }

    bool Take(const WheelEvent& event)
    {
        wheel += event.movement;
        return true;
    }

    bool Take(const TouchEvent& event)
    {
        auto touch = std::find_if(touches.begin(), touches.end(), [&](const Touch& t) { return t.id == event.id; });
        if (touch == touches.end())
        {
            // Only Began makes a touch known; moves and ends of an unknown id are dropped.
            if (event.phase == TouchPhase::Began)
            {
                touches.push_back({event.id, event.position, Vec2(0), TouchPhase::Began});
            }
            return true;
        }
        // A beginning and an end must each be seen for a frame, so later events of this id wait.
        if (touch->phase == TouchPhase::Began || IsOver(*touch))
        {
            return false;
        }
        // Several moves in one frame add up, while position and phase are those of the last.
        touch->movement += event.position - touch->position;
        touch->position = event.position;
        touch->phase = event.phase;
        return true;
    }
};

State g_state;

} // namespace

void Input::Sample()
{
    g_state.BeginFrame();
    while (!g_queue.empty() && std::visit([](const auto& event) { return g_state.Take(event); }, g_queue.front()))
    {
        g_queue.pop_front();
    }
}

void Input::Reset()
{
    g_queue.clear();
    // Held keys and live touches vanish without being reported as released or ended.
    g_state = State();
}

bool Input::KeyPressed(KeyCode key)
{
    return g_state.pressed.contains(key);
}

bool Input::KeyHeld(KeyCode key)
{
    return g_state.held.contains(key);
}

bool Input::KeyReleased(KeyCode key)
{
    return g_state.released.contains(key);
}

const std::vector<KeyCode>& Input::KeysTyped()
{
    // The next Sample or Reset changes what this reference shows.
    return g_state.typed;
}

const std::string& Input::TextTyped()
{
    return g_state.text;
}

Vec2 Input::Pointer()
{
    return g_state.pointer;
}

bool Input::ButtonPressed()
{
    return g_state.buttonChanged && g_state.buttonHeld;
}

bool Input::ButtonHeld()
{
    return g_state.buttonHeld;
}

bool Input::ButtonReleased()
{
    return g_state.buttonChanged && !g_state.buttonHeld;
}

float Input::Wheel()
{
    return g_state.wheel;
}

Vec2 Input::PointerMovement()
{
    return g_state.pointerMovement;
}

const std::vector<Touch>& Input::Touches()
{
    return g_state.touches;
}

void Input::PushKey(KeyCode key, bool down)
{
    g_queue.push_back(KeyEvent{key, down});
}

void Input::PushText(std::string utf8)
{
    g_queue.push_back(TextEvent{std::move(utf8)});
}

void Input::PushPointer(Vec2 position)
{
    g_queue.push_back(PointerEvent{position});
}

void Input::PushButton(bool down)
{
    g_queue.push_back(ButtonEvent{down});
}

void Input::PushWheel(float movement)
{
    g_queue.push_back(WheelEvent{movement});
}

void Input::PushTouch(int32_t id, Vec2 position, TouchPhase phase)
{
    g_queue.push_back(TouchEvent{id, position, phase});
}

} // namespace engine
