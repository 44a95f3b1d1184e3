#pragma once

#include "engine/ui/CallbackList.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/Widget.h"

#include <functional>

namespace engine
{

/// On or off, by click or by code.
class Toggle : public Component, public UIEventReceiver
{
    COMPONENT(Toggle, Component)

public:
    bool Value() const { return m_value; }
    void SetValue(bool value);
    /// Called only when the value changes, and once, with its value, when the toggle first comes alive.
    CallbackList onChanged;
    /// Asked with the wanted value before a change; false keeps the old one, and nobody is called.
    std::function<bool(bool)> validator;
    /// 0: none. At most one of a group is on; the one going off is told before the one going on. Groups of different
    /// views have nothing to do with each other: what counts is the outermost panel below the root.
    int32_t group = 0;
    /// Whether a click may switch off the last one of its group.
    bool canBeNone = false;
    /// Shown while it is on; its child "Mark" when none is set.
    Ref<Widget> mark;

    /// The one of this toggle's group that is on, or none.
    Toggle* ActiveOfGroup() const;
    /// The toggle whose change list is running.
    static Toggle* Current();

    void OnWake() override;
    void OnFirstFrame() override;

private:
    void OnClick() override;
    void Change(bool value);
    void Tell();
    void ShowMark();

    bool m_value = false;
    bool m_alive = false; // told its first value
};

} // namespace engine
