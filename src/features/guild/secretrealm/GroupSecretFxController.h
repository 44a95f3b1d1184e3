#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

#include <functional>

/// Fog rolls in and a glass searches, until the fog clears. Nothing can be touched meanwhile. It sits on the effect
/// below a screen's "FxParent", and ends with the screen.
class GroupSecretFxController : public engine::Component
{
    COMPONENT(GroupSecretFxController, engine::Component)

public:
    /// That of the screen; its effect is made when the template lacks it.
    static GroupSecretFxController* Of(engine::SceneObject& fxParent);

    /// The action comes once the glass has looked around. It has to see to MatchEnd, whatever comes of the search.
    void MatchStart(std::function<void()> action);
    /// The action comes when all is clear again.
    void MatchEnd(std::function<void()> action = {});

    void OnWake() override { Clear(); }
    void OnDisabled() override { Clear(); }

private:
    engine::Routine DoMatchStartEffect();
    engine::Routine DoMatchEndEffect();
    void Begin(std::function<void()> action);
    void RunAfterEffect();
    void Show(const char* part, bool isShown) const;
    void Clear() const;

    std::function<void()> afterEffect;
};
