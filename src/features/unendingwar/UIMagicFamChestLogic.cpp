#include "unendingwar/UIMagicFamChestLogic.h"

#include "playerdata/RewardText.h"

std::vector<TagItemInfo> UIMagicFamChestLogic::MergeTagItemInfoData(const std::vector<TagItemInfo>& list)
{
    return MergeRewards(list);
}
