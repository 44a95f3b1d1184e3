#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <string>

/// Who struck a boss, as the log of his fights lists it.
struct BattleNewsData
{
    std::string roleID;
    int64_t damage = 0;
    bool finalHit = false; // it killed him
    int64_t battleTime = 0;
    std::string playerName;
};
RECORD_FIELDS(BattleNewsData, roleID, damage, finalHit, battleTime, playerName)
