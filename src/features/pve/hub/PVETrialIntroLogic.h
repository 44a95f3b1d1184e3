#pragma once

#include "pve/TrialRecord.h"
#include "tables/pve/PveTables.h"

#include <cstdint>

/// A difficulty of a trial before its battle: enemies, drops, and the ways to lineup and sweep.
class PVETrialIntroLogic
{
public:
    using Difficulty = CONFIG_pve::copyLevel::Pointer;

    static void show(const Difficulty& difficulty, const TrialRecord& record);
    /// For the open window.
    static void ShowInfo(const Difficulty& difficulty, const TrialRecord& record);
    static void CloseShow();
    /// After a sweep, if the window is open.
    static void RefreshData(int32_t triesLeft);
};
