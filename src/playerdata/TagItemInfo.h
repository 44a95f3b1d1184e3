#pragma once

#include "util/RecordFields.h"

#include <cstdint>

/// Something that the player gets, as all features pass it on.
struct TagItemInfo
{
    int32_t itemID = 0; // of a hero his model id
    int32_t itemNum = 0;
    int32_t star = 0;
    bool isHero = false;
};
RECORD_FIELDS(TagItemInfo, itemID, itemNum, star, isHero)
