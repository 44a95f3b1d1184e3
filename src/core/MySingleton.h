#pragma once

#include "engine/scene/Component.h"

/// Base of a component class of which one object in the scene speaks for all:
///     class SkillManager : public MySingleton<SkillManager> { COMPONENT(SkillManager, MySingleton<SkillManager>) ...
/// The first to wake is the instance until it is destroyed. Whoever overrides OnWake calls this one first.
template <class T>
class MySingleton : public engine::Component
{
public:
    /// None while no such component lives.
    static T* Instance() { return s_instance.Get(); }

    void OnWake() override
    {
        if (!s_instance)
        {
            s_instance = static_cast<T*>(this);
        }
    }

private:
    static inline engine::Ref<T> s_instance;
};
