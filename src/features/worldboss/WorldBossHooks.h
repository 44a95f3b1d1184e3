#pragma once

#include "battle/BattleHooks.h"

#include <cstdint>
#include <optional>

namespace WorldBoss
{
class CommonReqMsg;
}

/// What the fight against the world boss asks of the rest of its mode, which isn't there yet.
struct WorldBossHooks
{
    static WorldBossHooks& Instance()
    {
        static WorldBossHooks hooks;
        return hooks;
    }

    Hook<std::optional<int64_t>()> life;              // of the boss, as the server has it, from WBDataHolder
    Hook<void(WorldBoss::CommonReqMsg&)> addVersions; // of the mode's records, from NetMsg_WorldBoss
};
