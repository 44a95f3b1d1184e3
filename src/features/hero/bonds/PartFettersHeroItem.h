#pragma once

#include "hero/bonds/PartFettersCell.h"

#include <functional>

/// A hero or the main role. Lists of heroes use it too.
class PartFettersHeroItem : public PartFettersCell
{
    COMPONENT(PartFettersHeroItem, PartFettersCell)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_FettersHeroItem.prefab";

    void Show(const IBaseFetter&, int32_t modelId) override { ShowHero(modelId); }
    void ShowHero(int32_t modelId);
    /// In place of the one before.
    void SetClickAction(std::function<void()> onClick);

private:
    std::string LevelText(int32_t level) const override;
    EStarSizeType StarSize() const override { return EStarSizeType::STAR_MIDDLE2; }
};
