#pragma once

#include "engine/scene/SceneObject.h"
#include "protocol/BattleTowerServer/BattleTowerReplies.h"

/// Who is next above the player in the tower.
class FriendItem : public engine::Component
{
    COMPONENT(FriendItem, engine::Component)

public:
    /// None hides it.
    void UpdateItem(BattleTowerServer::IOverFriendInfoMsg* ahead);
};
