#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>
#include <string>

namespace ArenaService
{
class HurtValue;
}

namespace battle
{

/// What became of a unit.
struct HurtValue
{
    std::string roleId; // its template, or else its model
    std::string uuid;
    float value = 0;  // damage that it dealt
    std::string icon; // left to those who show it
    int32_t starlevel = 0;
    int32_t level = 0;
    std::string quality;
    bool isDead = false; // for good
    ePlayerType m_PlayerType = ePlayerType::MAINPLAYER;
    ePlayerCamp m_Camp = ePlayerCamp::Me;
    float Hp = 0; // what it has left; 0 for the dead
    float Sp = 0;

    /// As the arena's messages carry it.
    static ArenaService::HurtValue createServiceHurtValue(const HurtValue& record);
    static HurtValue createWithServiceData(const ArenaService::HurtValue& message);
};

} // namespace battle
