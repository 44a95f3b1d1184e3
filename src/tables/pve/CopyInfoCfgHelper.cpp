/*
 * Answers questions about battle entries, trials and difficulties straight from their tables.
 * Single rows are fetched by key, lists by a scan that builds a new vector at each call, so the
 * helper itself holds no state.
 */
#include "tables/pve/CopyInfoCfgHelper.h"

#include <algorithm>

using namespace CONFIG_pve;

namespace
{

// Types 11 to 20 fall between the two bounds and appear in neither entry list.
constexpr int32_t LastAgainstMonsters = 10;
constexpr int32_t BeforeAgainstPlayers = 20;

template <class Row, class Matches>
std::vector<std::shared_ptr<const Row>> RowsThat(Matches matches)
{
    std::vector<std::shared_ptr<const Row>> found;
    std::ranges::copy_if(Row::Values(), std::back_inserter(found), [&](const auto& row) { return matches(*row); });
    return found;
}

template <class Matches>
CopyInfoCfgHelper::Entries EntriesByType(Matches matches)
{
    auto entries = RowsThat<copyEntry>([&](const copyEntry& entry) { return matches(entry.copyType); });
    // Sorted by type, not by sortNum; being stable, it leaves entries of the same type in table
    // order.
    std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry->copyType; });
    return entries;
}

} // namespace

const CopyInfoCfgHelper& CopyInfoCfgHelper::Instance()
{
    static const CopyInfoCfgHelper instance;
    return instance;
}

CopyInfoCfgHelper::Entries CopyInfoCfgHelper::GetPVECopyEntryList() const
{
    return EntriesByType([](int32_t type) { return type <= LastAgainstMonsters; });
}

CopyInfoCfgHelper::Entries CopyInfoCfgHelper::GetPVPCopyEntryList() const
{
    return EntriesByType([](int32_t type) { return type > BeforeAgainstPlayers; });
}

copyInfo::Pointer CopyInfoCfgHelper::GetCopyInfoCfg(int32_t id) const
{
    return copyInfo::GetByKey(std::to_string(id));
}

copyLevel::Pointer CopyInfoCfgHelper::GetcopyLevel(const std::string& degreeId) const
{
    // Takes a single key such as "2", not a trial's whole degreeID list "1,2,3".
    return copyLevel::GetByKey(degreeId);
}

CopyInfoCfgHelper::Trials CopyInfoCfgHelper::GetCopyInfoByType(int32_t type) const
{
    return RowsThat<copyInfo>([type](const copyInfo& trial) { return trial.type == type; });
}
