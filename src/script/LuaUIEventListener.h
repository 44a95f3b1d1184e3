/*
 * Turns the UI events of its object into calls of the script functions stored for them. Scripts
 * fill the public fields of the listener that Get returns; events arrive at the overrides, which
 * pass the matching field on to Call or CallIfHit. While a field is empty, its event is dropped.
 */
#pragma once

#include "core/ScriptValue.h"
#include "engine/scene/Component.h"
#include "engine/ui/UIEvents.h"

/// Hands the touches and keys on its object to functions of the scripts, which get the object first. All but those of
/// dragging need an enabled collider.
class LuaUIEventListener : public engine::Component, public engine::UIEventReceiver
{
    COMPONENT(LuaUIEventListener, engine::Component)

public:
    using Function = ScriptValue::Function;

    /// The object's listener, added when missing.
    static LuaUIEventListener* Get(engine::SceneObject* object);

    Function onSubmit;
    Function onClick;
    Function onDoubleClick;
    Function onHover;
    Function onPress;
    Function onSelect;
    Function onScroll;
    Function onDragStart;
    Function onDrag;
    Function onDragOver;
    Function onDragOut;
    Function onDragEnd;
    Function onDrop;
    Function onKey;
    Function onTooltip;

    void OnSubmit() override { CallIfHit(onSubmit); }
    void OnClick() override { CallIfHit(onClick); }
    void OnDoubleClick() override { CallIfHit(onDoubleClick); }
    // The state follows the object in the arguments, so OnHover(true) calls the function with
    // (object, true).
    void OnHover(bool over) override { CallIfHit(onHover, over); }
    void OnPress(bool pressed) override { CallIfHit(onPress, pressed); }
    void OnSelect(bool selected) override { CallIfHit(onSelect, selected); }
    void OnScroll(float movement) override { CallIfHit(onScroll, movement); }
    // Start, movement and end are reported without a collider, so one switched off during a drag
    // doesn't cut it short; OnDragOver, OnDragOut and OnDrop do need it.
    void OnDragStart() override { Call(onDragStart); }
    void OnDrag(engine::Vec2 movement) override { Call(onDrag, movement); }
    void OnDragOver() override { CallIfHit(onDragOver); }
    void OnDragOut() override { CallIfHit(onDragOut); }
    void OnDragEnd() override { Call(onDragEnd); }
    void OnDrop(engine::SceneObject& dropped) override { CallIfHit(onDrop, &dropped); }
    void OnKey(engine::KeyCode key) override { CallIfHit(onKey, key); }
    void OnTooltip(bool shown) override { CallIfHit(onTooltip, shown); }

private:
    void Call(Function function, const ScriptValue& value = {}) const;
    void CallIfHit(const Function& function, const ScriptValue& value = {}) const;
};
