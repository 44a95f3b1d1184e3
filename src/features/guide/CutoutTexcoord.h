#pragma once

#include "engine/scene/SceneObject.h"

/// The dark layer over the screen, with a hole around the guide's hand.
class CutoutTexcoord : public engine::Component
{
    COMPONENT(CutoutTexcoord, engine::Component)

public:
    /// Moves the hole to an object of the same layer; none closes it.
    void SignalUpdatePosition(const engine::SceneObject* hand) const;
};
