#pragma once

#include "engine/scene/Component.h"
#include "hero/bonds/IBaseFetter.h"

#include <cstdint>
#include <string>
#include <string_view>

/// A bond as a card: its members, what it gives, and what its next level would.
class PartFettersItem : public engine::Component
{
    COMPONENT(PartFettersItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_Fetter.prefab";

    /// All but its level and the colours.
    void SetFetter(const IBaseFetter& bond);
    void SetLevel(int32_t level, bool isActive, bool withEffect);

private:
    void SetMembers(const IBaseFetter& bond);
    void SetColor(std::string_view path, std::string_view color);

    bool m_isFullLv = false;
};
