#pragma once

#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <string>
#include <vector>

/// A chapter was finished for the first time: the one before that which UnendingWarLogic names.
class UIMagicFamChapterPassLogic
{
public:
    static void Show();
    static std::string GetCurrentChapterName();
    static std::vector<TagItemInfo> GetChapterPassRewards(int32_t chapterId);
    /// Back to the city.
    static void Hide();
};
