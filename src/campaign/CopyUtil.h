#pragma once

#include "playerdata/TagItemInfo.h"

#include <optional>
#include <string>

namespace CopyUtil
{
/// An item as the campaign's messages write it: "806001,10". Nothing, and a line in the log, for any other text.
std::optional<TagItemInfo> DepartStringToItemInfo(const std::string& text);
} // namespace CopyUtil
