#pragma once

#include "playerdata/TagItemInfo.h"

#include <vector>

/// What a sweep has brought.
class UIMagicFamSweepLogic
{
public:
    /// The integral stands among the rewards as UnendingWarLogic::SCOREID.
    static void Show(const std::vector<TagItemInfo>& rewards);
};
