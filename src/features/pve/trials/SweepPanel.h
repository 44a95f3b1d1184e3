#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>

/// Sweeps of a trial, in the windows that show a difficulty. It goes on an instance of its template.
class SweepPanel : public engine::Component
{
    COMPONENT(SweepPanel, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Pve/SweepPanel.prefab";

    void SetData(int32_t triesLeft, const std::string& levelId);
};
