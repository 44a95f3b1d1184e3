/*
 * Picks a random remark for a level, with rows of greater weight drawn more often.
 */
#include "maincity/BattleBtnAniCfg.h"

#include "engine/base/Random.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

bool BattleBtnAniCfg::IsForLevel(int32_t level) const
{
    const std::vector<std::string> bounds = StringUtils::Split(LevelZone, ',');
    // A zone without exactly two parts fits no level.
    return bounds.size() == 2 && ParseInt(bounds[0]) <= level && level <= ParseInt(bounds[1]);
}

void BattleBtnAniCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_BattleBtnAniCfg);
}

BattleBtnAniCfgHelper::Pointer BattleBtnAniCfgHelper::RandomFor(int32_t level)
{
    std::vector<Pointer> rows = Instance().GetAllCfg();
    std::erase_if(rows, [level](const Pointer& row) { return row->Weight < 1 || !row->IsForLevel(level); });
    int32_t sum = 0;
    for (const Pointer& row : rows)
    {
        sum += row->Weight;
    }
    int32_t drawn = engine::Random::Instance().Range(0, sum);
    // Takes the weights off the drawn number until it falls below 0. With weights 2 and 3 a draw
    // of 1 stops at the first row, and a draw of 3 leaves 1, then -2, and stops at the second.
    const auto found = std::ranges::find_if(rows, [&drawn](const Pointer& row) { return (drawn -= row->Weight) < 0; });
    return found != rows.end() ? *found : nullptr;
}
