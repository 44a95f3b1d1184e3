/*
 * Ties RandomSeqGenerator to the tables of the arts: the level decides which plans a number is
 * drawn from, and the number decides the next level.
 */
#include "growth/taoist/RandomSeqHelpter.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/TaoistMagic/TaoistTables.h"

#include <algorithm>

using CONFIG_TaoistMagic::SeqPlanHelper;
using CONFIG_TaoistMagic::TaoistMagicCfg;

int32_t RandomSeqHelpter::LevelAfter(int32_t number, int32_t level, int32_t highest)
{
    // 0 and 1 both bring one level, 3 brings three, -1 none. At level 8 of at most 10, a 5 gives
    // 10.
    const int32_t gain = number < 0 ? 0 : std::max(number, 1);
    return std::min(level + gain, highest);
}

int32_t RandomSeqHelpter::HighestLevel(int32_t taoistID)
{
    return std::min(GameData::MainRole()->Level(), TaoistMagicCfg::getMaxCfgLevel(taoistID));
}

RandomSeqGenerator RandomSeqHelpter::CreateRandomSeqGenerator(int32_t seed, int32_t taoistID, int32_t level)
{
    return {seed, TaoistMagicCfg::getCriticalPlanIdList(taoistID, level), std::make_shared<SeqPlanHelper>(), SeedRange};
}

std::pair<int32_t, int32_t> RandomSeqHelpter::GetRandomCriticalResult(RandomSeqGenerator& generator, int32_t taoistID,
                                                                      int32_t level)
{
    const int32_t number = generator.nextNum();
    const int32_t newLevel = LevelAfter(number, level, HighestLevel(taoistID));
    // Only after the draw: this number belongs to the plans of the old level, the next one to
    // those of the new level.
    generator.ChangeSeqPlanIdList(TaoistMagicCfg::getCriticalPlanIdList(taoistID, newLevel));
    return {number, newLevel};
}
