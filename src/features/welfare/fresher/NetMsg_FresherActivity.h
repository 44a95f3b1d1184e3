#pragma once

#include <cstdint>

/// The messages about the goals for new roles.
class NetMsg_FresherActivity
{
public:
    /// Once per login: who holds them.
    static void Init();
    /// Claims a goal's reward, or the next stage of the final one, and shows it.
    static void SendReceive(int32_t cfgId);
};
