#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>

/// An item of a recipe whose picture is a sprite, for templates that scripts bring.
class PartCompose : public engine::Component
{
    COMPONENT(PartCompose, engine::Component)

public:
    /// On the way to a recipe.
    void SetItemData(int32_t item);
    /// A material, of which one is needed.
    void SetMateData(int32_t item);
    void SetNextActive(bool isShown) const;
    void SetSelected(bool isShown) const;
    void ItemOnClick() const;

    std::function<void(engine::SceneObject& cell)> Selected;
    int32_t Id() const { return m_id; }
    /// The bag has the material.
    bool IsEnough() const { return m_Enough; }

    void OnWake() override;

private:
    void SetIcon(int32_t item);

    int32_t m_id = 0;
    bool m_Enough = false;
};
