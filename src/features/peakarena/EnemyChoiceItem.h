#pragma once

#include "engine/scene/Component.h"

#include <functional>

namespace PeakArenaService
{
class ArenaInfo;
}

/// A row of the list from which the player chooses his enemy.
class EnemyChoiceItem : public engine::Component
{
    COMPONENT(EnemyChoiceItem, engine::Component)

public:
    void UpdateWithInfo(const PeakArenaService::ArenaInfo& enemy);

    std::function<void()> ClickCallback; // on the row or the head
    std::function<void()> ChallengeCallback;

    void OnWake() override;
};
