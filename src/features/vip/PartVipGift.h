#pragma once

#include "engine/scene/SceneObject.h"
#include "vip/VipLogic.h"

#include <cstdint>
#include <memory>

struct VipGiftCfg;

/// The gift pack of a VIP level, and the button that buys it for gold.
class PartVipGift
{
public:
    explicit PartVipGift(engine::SceneObject& root);

    /// A level without a pack leaves the one before.
    void UpdateView(int32_t curViewVip);

private:
    void ShowButton(VipGiftStatus status) const;
    void OnBuyClick();
    void AskToBuy(int32_t cost);

    engine::Ref<engine::SceneObject> m_root;
    int32_t m_curViewVip = 1;
};
