#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"
#include "util/TextKey.h"

#include <cstdint>
#include <vector>

class PartEquipCompose;
class PartEquipGain;

/// The panel of EquipComposeLogic: the way to an item, and below it its recipe or its sources.
class EquipComposeView : public engine::Component
{
    COMPONENT(EquipComposeView, engine::Component)

public:
    /// Shows where the player is now.
    void UpdateView();
    /// What he has had made.
    void PlayAction();
    /// Of all that has to be made for what is shown.
    int32_t Cost() const;

    void OnWake() override;

private:
    void ShowPath(const std::vector<int32_t>& path) const;
    void TxtShow(TextKey text) const;

    engine::Ref<PartEquipCompose> compose;
    engine::Ref<PartEquipGain> gain;
    RemovalActions subscriber;
};
