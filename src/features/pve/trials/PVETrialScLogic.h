#pragma once

#include "pve/TrialRecord.h"

#include <cstdint>

/// The list of the celestial trials' difficulties.
class PVETrialScLogic
{
public:
    static void show(const TrialRecords& records, const TrialTarget& target = {});
    /// The tries were bought back.
    static void UpdateData(const TrialRecord& record);
    /// After a sweep.
    static void UpdateCopyCount(int32_t triesLeft);
};
