#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

struct tagItemData;

/// A material in the window where a weapon is strengthened. Holding it down feeds it to the weapon; what an advance
/// takes is only shown.
class MagicStrengthItem : public engine::Component
{
    COMPONENT(MagicStrengthItem, engine::Component)

public:
    /// None when the player has none of it.
    void UpdateItemToEnhance(int32_t item, const std::shared_ptr<tagItemData>& material);
    void UpdateItemToUpgrade(int32_t item, int64_t heldCount, int32_t needCount);
    void SetCount(int32_t count) const;
    /// An item has given so many times its experience.
    void TweenPlay(int32_t critical) const;

private:
    void OnWake() override;
    void setIcon(int32_t item);
    void OnPress(bool isPressed);
    void PlayEffect();
    void OnClickItem() const;
    void RestEffect() const;

    std::shared_ptr<tagItemData> m_materialItem;
    int32_t m_modelId = 0;
    bool m_isAdvance = false;
};
