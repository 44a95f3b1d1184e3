#pragma once

#include "playerdata/TagItemInfo.h"

#include <vector>

/// What a won fight has brought.
class UIMagicFamWinLogic
{
public:
    static void Show(const std::vector<TagItemInfo>& rewards);
};
