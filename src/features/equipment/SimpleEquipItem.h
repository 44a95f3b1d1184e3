#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>

/// The small picture of a piece of equipment, with name, frame and stars.
class SimpleEquipItem : public engine::Component
{
    COMPONENT(SimpleEquipItem, engine::Component)

public:
    static constexpr const char* PAHT = "Assets/Prefab/UI/MainCity/FixEquip/Part_FixEquipHead.prefab";

    /// The icon by its short name, as GameUtil::LoadHeadIcon takes it.
    void UpdateView(const std::string& icon, const std::string& name, int32_t quality) const;
    void ShowStar(int32_t count) const;
};
