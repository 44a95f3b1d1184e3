#pragma once

#include "playerdata/TagItemInfo.h"

#include <vector>

/// The chests that a stage or a sweep has left.
class UIMagicFamChestLogic
{
public:
    static void Show(bool sweep);
    /// After some have been opened: shows what was in them, then what is left.
    static void getBoxReward(const std::vector<TagItemInfo>& rewards);
    static void UpdateShow();
    /// Opens what comes after the chests; false when nothing does.
    static bool ViewCloseOpenOther();
    /// One entry for each item, with all that the list has of it.
    static std::vector<TagItemInfo> MergeTagItemInfoData(const std::vector<TagItemInfo>& list);
};
