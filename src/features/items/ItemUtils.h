#pragma once

#include "playerdata/ResourceData.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
class SceneObject;
}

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
/// The pieces themselves, each in its parts.
std::vector<std::vector<std::string>> GetDegreeFirstPrizeItems(std::string_view rewards);

/// False for what isn't coin, gold or power.
bool IsEnoughMoney(eSpecialItemId currency, int64_t amount);
/// What these three are called.
std::string GetSpecialByDes(eSpecialItemId currency);
} // namespace ItemUtils

namespace ItemUtilExt
{
/// An item's picture, below "Assets/Textures/"; empty for an unknown one. Some fashion looks different on women.
std::string PictureOf(int32_t itemId);
/// On whatever widget the object has for it; false when there is nothing to show.
bool LoadItemPic(engine::SceneObject* object, int32_t itemId);
} // namespace ItemUtilExt
