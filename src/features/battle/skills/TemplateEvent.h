#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

/// On an effect: does something to the battle while it is shown, each time anew.
class TemplateEvent : public engine::Component
{
    COMPONENT(TemplateEvent, engine::Component)

public:
    /// Nothing more until it is shown again.
    void Deactive() { m_active = false; }
    /// A hit's effect is shown.
    void ReActive() { OnReActive(); }
    /// A clip of the effect calls this by name: the event is over before its effect.
    void OnDestoryed() { OnDestory(); }
    /// The nearest object above that is a unit, or else the topmost.
    engine::SceneObject* FindRoot() const;

    void OnEnabled() final;
    void OnFrame() final;
    void OnDisabled() final;

protected:
    TemplateEvent() = default;

    virtual void OnResume() {}
    virtual void OnReActive() {}
    virtual void OnDestory() {}
    virtual void OnUpdate(float) {} // scaled seconds
    virtual void OnPause() {}

private:
    bool m_active = false;
    int64_t m_resumedIn = 0; // frame
};
