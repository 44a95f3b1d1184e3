#pragma once

#include "core/PSingleton.h"
#include "pve/TrialRecord.h"

#include <cstdint>

namespace engine
{
class SceneObject;
}

/// The list of the trial copy's and of the fortune copy's difficulties.
class PVETrialLogic : public PSingleton<PVETrialLogic>
{
public:
    /// Which list the next reply of NetMsg_Trial opens: a CopyType, 4 is the celestial one.
    int32_t showType = 0;

    static void show(const TrialRecords& records);
    /// Fills the open list.
    static void ShowInfo(const TrialRecords& records);
    /// The tries were bought back.
    static void UpdateData(const TrialRecord& record);
    /// After a sweep.
    static void UpdateCopyCount(int32_t triesLeft);

    // What its view hears.

    static void OnitemClick(engine::SceneObject& card);
    static void OnBtnClick(engine::SceneObject& button);
};
