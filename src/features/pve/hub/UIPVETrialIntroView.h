#pragma once

#include "pve/TrialRecord.h"
#include "pve/hub/TrialSweep.h"
#include "tables/pve/PveTables.h"
#include "ui/UIBaseView.h"

#include <cstdint>

struct CopyCfg;

/// The window of PVETrialIntroLogic.
class UIPVETrialIntroView : public UIBaseView
{
    COMPONENT(UIPVETrialIntroView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPVETrialIntro;

    void ShowInfo(const CONFIG_pve::copyLevel::Pointer& difficulty, const TrialRecord& record);
    /// After a sweep; a closed window does nothing.
    void RefreshData(int32_t triesLeft);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    void ShowDrops(int32_t level) const;
    void ShowEnemies(int32_t level) const;
    void refreshSweepPanel();
    void OnBtnClickEnter() const;

    CONFIG_pve::copyLevel::Pointer m_copyLevel;
    TrialRecord m_TrialData;
    TrialSweep m_sweep;
};
