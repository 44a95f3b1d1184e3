/*
 * A one-line view of a bond, whose name reaches the screen with the next SetLevel.
 */
#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>

/// A bond in one line.
class PartFettersDesc : public engine::Component
{
    COMPONENT(PartFettersDesc, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_FetterDesc.prefab";

    void SetName(const std::string& name) { m_name = name; }
    void SetLevel(int32_t level, bool isActive, bool withEffect);

private:
    // Without colour, so that SetLevel can paint it for either state.
    std::string m_name;
};
