#pragma once

#include "pve/TrialRecord.h"
#include "tables/pve/PveTables.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>

class SweepPanel;
struct CopyCfg;

/// What the windows of a trial's difficulty share: its texts, and sweeps for players with a ticket or a VIP level, from
/// the trial's own level for sweeps on.
class TrialIntroView : public UIBaseView
{
    COMPONENT(TrialIntroView, UIBaseView)

public:
    using Difficulty = CONFIG_pve::copyLevel::Pointer;

    void ShowInfo(const Difficulty& difficulty, const TrialRecord& record);
    /// After a sweep; a closed window does nothing.
    void RefreshData(int32_t triesLeft);

    const Difficulty& ShownDifficulty() const { return m_copyLevel; }
    const TrialRecord& Record() const { return m_TrialData; }

protected:
    /// Where a window's template has what they share.
    struct Paths
    {
        std::string texts;
        std::string sweeps;
    };
    explicit TrialIntroView(Paths paths = {}) : m_paths(std::move(paths)) {}

    /// The rest of the window.
    virtual void ShowLevel(const CopyCfg&) {}
    virtual bool MaySweep() const;

private:
    void refreshSweepPanel();

    const Paths m_paths;
    Difficulty m_copyLevel;
    TrialRecord m_TrialData;
    Ref<SweepPanel> m_SweepPanel;
};
