#pragma once

#include "engine/scene/SceneObject.h"
#include "vip/PartVipGift.h"

#include <cstdint>

/// The tab of the VIP window with what each level gives, one page a level, and the level's gift pack below it.
class PartPrivilege
{
public:
    PartPrivilege(engine::SceneObject& root, engine::SceneObject& giftPanel);

    void Active(bool isShown) const { m_root->SetActive(isShown); }
    /// The page of the player's own level.
    void UpdateUI();
    void SetVipIndexAndShow(int32_t vipLevel);

private:
    void UpdateIndex();
    void ShowLines() const;
    void UpdateLeftAndRightStatus() const;

    engine::Ref<engine::SceneObject> m_root;
    PartVipGift m_partVipGift;
    int32_t m_nIndex = 1; // the page's level
};
