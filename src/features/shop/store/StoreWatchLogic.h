#pragma once

#include "core/PSingleton.h"
#include "shop/store/StoreTables.h"

#include <vector>

/// What the awakening draw can give, on two tabs: goods and pieces. StoreWatchView shows it.
class StoreWatchLogic : public PSingleton<StoreWatchLogic>
{
public:
    /// Begins with the goods.
    void ShowView();
    static std::vector<StoreHelper::Reward> FilterRewardType(bool pieces);
};
