#pragma once

#include "pve/TrialRecord.h"

#include <cstdint>

namespace engine
{
class SceneObject;
}
class UIPEVTrialTipView;

/// The list of the celestial trials' difficulties.
class PVETrialScLogic
{
public:
    /// With a target its trial comes first.
    static void show(const TrialRecords& records, const TrialTarget& target = {});
    /// Fills the open list: the trial that the player comes for, else one that he has yet to pass, else one that is
    /// open.
    static void ShowInfo(const TrialRecords& records, const TrialTarget& target);
    /// The tries were bought back, or a new day has begun: then a closed trial gives way to the one that is open.
    static void UpdateData(const TrialRecord& record);
    /// After a sweep.
    static void UpdateCopyCount(int32_t triesLeft);

    /// Which of both trials is shown, from 0, with the difficulty that the player chose there last.
    static void ChangeCard(size_t card);
    static void RememberPlayerLastChoice(int32_t difficulty);
    /// The tip of closed trials; none when it can't be shown.
    static UIPEVTrialTipView* showTipView();

    // What its view hears.

    static void OnitemClick(engine::SceneObject& card);
    static void OnBtnClick(engine::SceneObject& button);
};
