#pragma once

#include "util/GameTypes.h"

#include <cstdint>
#include <string>

class FashionUsed;

/// What a worn set looks like. There may be no set, and then nothing of it is worn.
namespace FashionHelperExt
{
/// The suit's model for such a wearer, else the default.
int32_t GetSuitModelIdWithDefault(const FashionUsed* set, eCareerType career, eSex sex, int32_t defaultModelId);
/// The same for the main role; without a suit his own look.
int32_t GetMainRoleModelId(const FashionUsed* set);

struct Wing
{
    int32_t modelId = 0; // 0 for none
    std::string actionName;
};
Wing GetWingModelID(const FashionUsed* set);
/// 0 for none.
int32_t GetPetModelId(const FashionUsed* set);
} // namespace FashionHelperExt
