/*
 * Keeps the player's bond steps as the server sends them, and beside them a map from a bond's type
 * and key to its step, which ActiveStep reads. Syn compares the steps before and after a message,
 * rebuilds the map, and passes a gain on to FetterIdChangeMgr once a first filled list has come
 * in.
 */
#include "hero/bonds/MagicEquipFetterDataHolder.h"

#include "playerdata/FetterIdChangeMgr.h"

#include <algorithm>

namespace
{

FetterMagicEquipConditionCfgHelper::Pointer RowOf(int32_t step)
{
    return FetterMagicEquipConditionCfgHelper::Instance().GetCfg(std::to_string(step));
}

/// The first one that the others lack; 0 for none.
int32_t FirstMissing(const std::vector<int32_t>& steps, const std::vector<int32_t>& others)
{
    const auto missing =
        std::ranges::find_if(steps, [&](int32_t step) { return std::ranges::find(others, step) == others.end(); });
    return missing == steps.end() ? 0 : *missing;
}

} // namespace

bool MagicEquipFetterDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    // A copy, taken before the list changes, as NoteChange needs the old steps.
    const Steps before = Held();
    if (!dataListHolder.Syn(record))
    {
        return false;
    }
    if (!dataListHolder.getItemList().empty())
    {
        const Steps now = Held();
        ResetFetterDict(now);
        // The exchange gives the old flag, so the first filled list only sets it and its steps
        // aren't noted as gains.
        if (std::exchange(isFirstInitFinish, true))
        {
            NoteChange(before, now);
        }
    }
    return true;
}

MagicEquipFetterDataHolder::Steps MagicEquipFetterDataHolder::Held()
{
    const auto& records = dataListHolder.getItemList();
    return records.empty() ? Steps() : records.front()->fetterIDs;
}

void MagicEquipFetterDataHolder::ResetFetterDict(const Steps& steps)
{
    m_activeSteps.clear();
    for (const int32_t step : steps)
    {
        if (const auto row = RowOf(step))
        {
            // Steps of one bond share a key, so the later one in the list stays.
            m_activeSteps[{row->type, row->DictKey()}] = step;
        }
    }
}

void MagicEquipFetterDataHolder::NoteChange(const Steps& before, const Steps& now)
{
    // Before {101, 201} and now {102, 201} give 102 as gained and 101 as the step it came from; a
    // bond that newly opens, with nothing lost, comes from 0.
    const int32_t gained = FirstMissing(now, before);
    if (const auto row = RowOf(gained))
    {
        const bool isFixEquip = row->type == FetterMagicEquipCfgType::FixEquip;
        FetterIdChangeMgr::Instance().AddFetterChange(
            {.ToFetterId = gained,
             .type = isFixEquip ? FetterType::HeroAndFixEquip : FetterType::HeroAndMagic,
             .fromFetterId = FirstMissing(before, now)});
    }
}

std::optional<int32_t> MagicEquipFetterDataHolder::ActiveStep(FetterMagicEquipCfgType type,
                                                              const std::string& bond) const
{
    const auto step = m_activeSteps.find({type, bond});
    return step == m_activeSteps.end() ? std::nullopt : std::optional(step->second);
}
