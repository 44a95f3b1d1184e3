#pragma once

#include "pve/TrialRecord.h"

#include <cstdint>

/// The lineup of all trials.
class TRIALEmbattleLogic
{
public:
    static void ShowView(int32_t levelId, const TrialRecord& record);
};
