#pragma once

#include "engine/scene/SceneObject.h"

struct ChargeCfg;

/// The tab of the VIP window with what the server sells for money.
class PartRecharge
{
public:
    explicit PartRecharge(engine::SceneObject& root) : m_root(&root) {}

    void Active(bool isShown) const { m_root->SetActive(isShown); }
    void UpdateUI() const;

    static void SendChargeRequest(const ChargeCfg& cfg);
    /// The card for life: it is sold once.
    static bool HasBuyLonglifeCard();

private:
    engine::Ref<engine::SceneObject> m_root;
};
