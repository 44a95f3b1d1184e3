#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>

/// A piece of equipment as a head with its name, for pop-ups.
class SimpleEquipItem : public engine::Component
{
    COMPONENT(SimpleEquipItem, engine::Component)

public:
    /// The parent's own, made at the first call.
    static SimpleEquipItem& Of(engine::SceneObject& parent);

    void UpdateView(const std::string& icon, const std::string& name, int32_t quality);
    void ShowStar(int32_t count);
};
