#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <string>

struct FettersInfoData
{
    int32_t HeroModelId = 0;
    int32_t FettersId = 0;
    std::string QualityIcon; // the frame's sprite
    std::string HeadIcon;
    bool IsActive = false;
};

/// A bond as an icon.
class PartFettersInfo : public engine::Component
{
    COMPONENT(PartFettersInfo, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_FettersItem.prefab";

    /// Grey while it isn't open. An empty name leaves the picture as it was.
    void SetFettersInfoData(const FettersInfoData& data);
    const FettersInfoData& GetFettersInfoData() const { return m_data; }
    /// In place of the one before.
    void SetClickAction(std::function<void(int32_t heroModelId, int32_t fettersId)> onClick);

private:
    FettersInfoData m_data;
};
