#pragma once

#include <cstdint>
#include <string>

namespace BattleCommon
{

class BattleHeroPosition;

/// A unit's uuid and its lineup position.
struct HeroEmbattleInfo
{
    std::string id;
    int32_t pos = 0;
};

/// The same pair as a message, as lineups are stored and sent.
BattleHeroPosition CreateBattleHeroPosition(const std::string& id, int32_t pos);

} // namespace BattleCommon
