#pragma once

#include "pve/TrialRecord.h"
#include "tables/pve/PveTables.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>
#include <vector>

class PveCardItemNormal;
enum class eMsgBoxType : int32_t;

/// What the lists of trials share: the difficulties of the trial that is shown, its tries, and buying them back.
class TrialListView : public UIBaseView
{
    COMPONENT(TrialListView, UIBaseView)

public:
    /// The tries of one of its trials were bought back, or a new day has begun. True when it has opened or closed.
    bool UpdateData(const TrialRecord& record);
    /// The trial that is shown was swept.
    void UpdateCopyCount(int32_t triesLeft);
    /// Asks whether to buy its tries back.
    void ShowReset();
    void ResetCopyCount();
    /// The answer to a box that speaks of VIP levels: no leads to them.
    static void ShowVipNotEnourgh(eMsgBoxType answer);

    static bool IsOpenToday(const CONFIG_pve::copyInfo& trial);
    /// The card on that object, if it is one.
    static PveCardItemNormal* CardOn(const SceneObject& object);
    /// 3 for "PART_Degree3".
    static int32_t NumberOf(const SceneObject& card);

protected:
    void InitViewProperty() override;

    using Click = std::function<void(SceneObject&)>;
    void BindList(const Click& onCard, const Click& onButton);

    TrialRecord RecordOf(int32_t trial) const;
    /// Shows that trial's tries and difficulties; false for one that the table lacks.
    bool ShowTrial(const TrialRecord& record);
    const CONFIG_pve::copyInfo& Shown() const { return *m_CopyInfoCfg; }

    TrialRecords m_ListTrialData;
    std::vector<Ref<PveCardItemNormal>> cardItemList; // the easiest first

private:
    void updateUICopyCount();
    void InitItems();

    Ref<SceneObject> m_BtnReset;
    Ref<Label> m_LblCount;
    TrialRecord m_TrialData;
    CONFIG_pve::copyInfo::Pointer m_CopyInfoCfg;
};
