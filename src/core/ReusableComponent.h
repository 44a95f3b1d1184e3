#pragma once

#include "engine/scene/Component.h"

/// Base of what lives on objects of the pools and has something to forget when they go back.
class ReusableComponent : public engine::Component
{
    COMPONENT(ReusableComponent, engine::Component)

public:
    /// Drops callbacks and state: the object has gone back to its pool.
    virtual void OnGC() {}
};

/// The same for widgets of the common pool that others send back.
class RecycleComponent : public ReusableComponent
{
    COMPONENT(RecycleComponent, ReusableComponent)

public:
    virtual void Recycle();
};
