#pragma once

#include "pve/TrialRecord.h"
#include "pve/hub/TrialSweep.h"
#include "tables/pve/PveTables.h"
#include "ui/UIBaseView.h"

#include <cstdint>

/// A difficulty of a celestial trial before its battle. UIPVECelesTialIntroLogic leads through it.
class UIPVECelesTialIntroView : public UIBaseView
{
    COMPONENT(UIPVECelesTialIntroView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPVECelesTialIntro;
    using Difficulty = CONFIG_pve::copyLevel::Pointer;

    /// None when it can't be shown.
    static UIPVECelesTialIntroView* Show();
    void ShowInfo(const Difficulty& difficulty, const TrialRecord& record);
    /// After a sweep; a closed window does nothing.
    void RefreshData(int32_t triesLeft);

    const Difficulty& ShownDifficulty() const { return m_copyLevel; }
    const TrialRecord& Record() const { return m_TrialData; }

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;

    void ShowHeroes() const;
    void ShowBoss(int32_t level) const;
    void refreshSweepPanel();

    Difficulty m_copyLevel;
    TrialRecord m_TrialData;
    TrialSweep m_sweep;
};
