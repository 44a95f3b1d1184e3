#pragma once

#include "playerdata/TagItemInfo.h"

#include <string_view>
#include <vector>

/// The rewards that a table or the server writes as "801001,5;2,100": items or currencies with their counts, here with
/// ';' between them and ',' within. Pieces of anything but two numbers are passed over.
std::vector<TagItemInfo> ParseRewards(std::string_view text, char listSeparator, char countSeparator);
/// One entry for each item, with all that the list has of it, in the order in which they first come.
std::vector<TagItemInfo> MergeRewards(const std::vector<TagItemInfo>& rewards);
