#pragma once

#include "util/GameTypes.h"

#include <cstdint>
#include <string_view>
#include <tsl/ordered_map.h>

/// What a buff changes, as screens of heroes tell it.
namespace BuffToAttri
{
using Attributes = tsl::ordered_map<eAttrIdDef, float>;

/// In the order of the buff's text; nothing for an unknown buff.
Attributes parseDataToAttri(int32_t buffId, int32_t level);
/// Of a text such as "att:10,peratt:5". What isn't raised is lowered.
Attributes changeAbility(std::string_view text, bool raise = true);
/// NULL_ for a word that stands for no attribute.
eAttrIdDef swichBuffAttrToEnum(std::string_view key);
} // namespace BuffToAttri
