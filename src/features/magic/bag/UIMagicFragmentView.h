#pragma once

#include "engine/scene/Component.h"

#include <memory>

struct tagItemData;

/// A piece in the bag of magic weapons: how many of them the player has and needs, and what their weapon will know.
class UIMagicFragmentView : public engine::Component
{
    COMPONENT(UIMagicFragmentView, engine::Component)

public:
    void RefreshView(const std::shared_ptr<tagItemData>& piece) const;

private:
    void OnWake() override;
};
