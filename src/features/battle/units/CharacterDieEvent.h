#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Object.h"

class Character;

/// Sees to the end of a unit.
class IDieControl
{
public:
    virtual ~IDieControl() = default;
    /// No longer.
    virtual void Destroy() = 0;
};

/// Lets a dead unit fade out, then takes it from the scene.
class CharacterDieEvent : public IDieControl
{
public:
    explicit CharacterDieEvent(Character& unit);
    void Destroy() override { m_listeners.Run(); }

private:
    void OnDie();

    engine::Ref<Character> m_unit;
    RemovalActions m_listeners;
};
