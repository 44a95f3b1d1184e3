/*
 * Loads the table of item sources and splits its trial cells into triples of numbers.
 */
#include "items/ItemGainCfg.h"

#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"

std::vector<ItemGainCfg::Trial> ItemGainCfg::GetTrialList() const
{
    std::vector<Trial> trials;
    for (const std::string_view source : SplitCell(trial, ','))
    {
        const auto parts = SplitCell(source, '_');
        // Shorter pieces are dropped, so "2_1" yields nothing; parts after the third are ignored.
        if (parts.size() >= 3)
        {
            trials.push_back({ParseInt(parts[0]), ParseInt(parts[1]), ParseInt(parts[2])});
        }
    }
    return trials;
}

void ItemGainCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_ItemGain);
}
