#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>

/// What is known of someone who holds the stage, over his head, and the button that leads to the fight with him.
class MagicFamChallengeChallageItem : public engine::Component
{
    COMPONENT(MagicFamChallengeChallageItem, engine::Component)

public:
    /// Whether the player may choose him, the dungeon's key, his fighting power, and whether there are others beside
    /// him.
    void UpdateItem(bool isSelectable, const std::string& dungeonKey, int32_t fighting, bool showsDifficulty);

    void OnWake() override;

private:
    void OnClickChallage() const;

    bool m_canSelect = false;
    std::string m_dungeonKey;
};
