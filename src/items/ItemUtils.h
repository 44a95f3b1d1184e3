#pragma once

#include "playerdata/ResourceData.h"

#include <cstdint>
#include <string_view>
#include <vector>

struct ItemData
{
    int32_t itemId = 0;
    int32_t count = 0;
};

/// What a reward text holds: currencies apart from everything else.
struct RewardData
{
    std::vector<ResourceData> resourceList;
    std::vector<ItemData> itemList;
};

namespace ItemUtils
{
/// Of a text such as "1~500,801001~2"; pieces that aren't two numbers are left out.
RewardData GetRewardData(std::string_view rewards);
} // namespace ItemUtils
