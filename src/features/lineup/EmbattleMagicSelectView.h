#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>
#include <optional>
#include <string>

struct tagItemData;

/// The part of the lineup window that shows the magic weapon, with a button to choose another one.
class EmbattleMagicSelectView
{
public:
    using SceneObject = engine::SceneObject;

    /// On the window's root. The button is grey when the player has no magic weapons yet.
    explicit EmbattleMagicSelectView(SceneObject& window);

    void Show(bool isActive) const { m_MagicPanel->SetActive(isActive); }
    void SetMagicChangeCallback(std::function<void()> callback) { m_MagicClickCallback = std::move(callback); }
    /// None empties it.
    void SetMagicAttribute(const tagItemData* weapon) const;

private:
    void SetMagicChangeEvent() const;

    engine::Ref<SceneObject> m_MagicPanel;
    std::optional<std::string> m_MagicUnlockTips; // why there are none yet; nothing when there are
    std::function<void()> m_MagicClickCallback;
};
