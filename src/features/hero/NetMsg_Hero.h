#pragma once

#include <cstdint>
#include <string>

/// The hero service: summoning heroes, raising their stars, feeding them experience.
class NetMsg_Hero
{
public:
    /// Once per login: who holds the player's roles and all that belongs to them, and who hears of changes.
    static void Init();

    /// By his model id. The new hero is presented.
    static void SendSummonHero(const std::string& heroModelId);
    static void SendUpgradeStar(const std::string& heroId);
    /// Experience items of one kind. The windows that feed heroes hear of it once he has had them.
    static void UseExp(const std::string& heroId, int32_t item, int32_t count, bool isAddBtnUse);
    /// Of all kinds, as many as he can take.
    static void UseMaxExp(const std::string& heroId);
};
