#pragma once

#include "pve/TrialRecord.h"
#include "tables/pve/PveTables.h"

#include <cstdint>

/// Opens UIPVECelesTialIntroView and does what its buttons ask for.
class UIPVECelesTialIntroLogic
{
public:
    static void show(const CONFIG_pve::copyLevel::Pointer& difficulty, const TrialRecord& record);
    static void CloseShow();
    static void OnBtnClickEnter();
    /// After a sweep, if the window is open.
    static void RefreshData(int32_t triesLeft);
};
