#pragma once

#include "tables/GeneratedTable.h"

// Strengthening a magic weapon is a critical success now and then, as scripted here.

namespace CONFIG_MagicWeapon
{

/// Which sequences of results a strengthening material draws from, by its item id.
struct CriticalEnhance : GeneratedTable<CriticalEnhance, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/MagicWeapon/CriticalEnhance.csv",
                                    .capacity = 8,
                                    .remarks = "remarks",
                                    .required = "criticalPlans"};
    int32_t matID = 0;
    std::string criticalPlans; // "1,2,4", keys of CriticalSeq

    void WhenConstructed();
    int32_t PlanGroupCount() const { return static_cast<int32_t>(m_planGroups.size()); }
    int32_t operator[](size_t index) const { return m_planGroups[index]; }

private:
    std::vector<int32_t> m_planGroups;
};
RECORD_FIELDS(CriticalEnhance, matID, criticalPlans)

/// The results of materials used one after the other: each is the critical level plus 1.
struct CriticalSeq : GeneratedTable<CriticalSeq, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/MagicWeapon/CriticalSeq.csv",
                                    .capacity = 8,
                                    .remarks = "remarks",
                                    .required = "sequence"};
    std::string sequence; // "1,1,2,1,3"

    void WhenConstructed();
    int32_t SeqListCount() const { return static_cast<int32_t>(m_seqList.size()); }
    int32_t operator[](size_t index) const { return m_seqList[index]; }

private:
    std::vector<int32_t> m_seqList;
};
RECORD_FIELDS(CriticalSeq, sequence)

} // namespace CONFIG_MagicWeapon
