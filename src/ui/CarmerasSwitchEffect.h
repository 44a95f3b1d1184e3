#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

/// Shows one camera after the other, each for its own time, round and round.
class CarmerasSwitchEffect : public engine::Component
{
    COMPONENT(CarmerasSwitchEffect, engine::Component)

public:
    /// Shown first, whenever this is switched on, but for the very first time in the process.
    engine::Ref<engine::SceneObject> entry;
    float entyeDuration = 0;
    std::vector<engine::Ref<engine::SceneObject>> cameraObjList;
    std::vector<float> durationList; // one for each of them

    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    void ShowNext();

    engine::Ref<engine::SceneObject> m_current;
    float m_duration = 0; // of the current one
    float m_shown = 0;
    size_t m_nextIndex = 0;
};
