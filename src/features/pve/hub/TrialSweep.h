#pragma once

#include "engine/base/Object.h"
#include "pve/TrialRecord.h"

#include <string>

class SweepPanel;
class UIBaseView;

/// The sweeps in the windows of a trial's difficulty. They are for players with a ticket or a VIP level, from the
/// trial's own level for sweeps on.
class TrialSweep
{
public:
    /// For a difficulty that wasn't shown before.
    void Hide();
    /// Puts them where the view's template has the place for them, or brings what they show up to date.
    void Refresh(const UIBaseView& view, const std::string& place, const TrialRecord& record,
                 const std::string& levelId);

private:
    engine::Ref<SweepPanel> m_panel;
};
