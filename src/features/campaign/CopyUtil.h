#pragma once

#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace CopyUtil
{
/// An item as the campaign's messages write it: "806001,10". Nothing, and a line in the log, for any other text.
std::optional<TagItemInfo> DepartStringToItemInfo(const std::string& text);

// --- lineups that are kept on this phone, for each player and kind of level; the team only matters in the peak arena

/// Empty for a kind that keeps none.
std::string GetLocalKey(int32_t levelType, int32_t team);
/// Ids of heroes; nothing when no lineup was stored.
std::optional<std::vector<std::string>> GetLocalTeam(int32_t levelType, int32_t team);
void SetLocalTeam(int32_t levelType, int32_t team, const std::vector<std::string>& listHeroId);
} // namespace CopyUtil
