#pragma once

#include "engine/scene/SceneObject.h"
#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include <cstdint>

// Other players who have climbed the battle tower, as rows of its lists.

/// Somebody of a lineup.
class UIBattleTowerHeroItem : public engine::Component
{
    COMPONENT(UIBattleTowerHeroItem, engine::Component)

public:
    void UpdateItem(BattleTowerServer::IRankingHeroInfoMsg& fighter);
};

/// Who has passed some floors, with his weapon and lineup.
class BattleTowerStrategyItem : public engine::Component
{
    COMPONENT(BattleTowerStrategyItem, engine::Component)

public:
    static constexpr int32_t NUM = 5;

    void UpdateItem(BattleTowerServer::IRankingRoleInfoMsg& role);
};

/// The same with his rank among the player's friends.
class BattleTowerFriendItem : public BattleTowerStrategyItem
{
    COMPONENT(BattleTowerFriendItem, BattleTowerStrategyItem)

public:
    void UpdateItem(BattleTowerServer::IRankingRoleInfoMsg& role);
};
