/*
 * Gives several trial classes bodies that do next to nothing: PVETrialLogic, PVETrialScLogic and
 * TRIALEmbattleLogic answer a request to open with the notice that the function isn't open, and
 * the other methods are empty.
 */
#include "pve/trials/PVETrialLogic.h"
#include "pve/trials/PVETrialScLogic.h"
#include "pve/trials/SweepPanel.h"
#include "pve/trials/TRIALEmbattleLogic.h"
#include "pve/trials/UIPVECelesTialIntroLogic.h"
#include "ui/GameUtil.h"

// The hub already calls these. Each line goes when its class comes.

void PVETrialLogic::show(const TrialRecords&)
{
    GameUtil::FunctionNotOpen();
}
void PVETrialLogic::UpdateData(const TrialRecord&) {}
void PVETrialLogic::UpdateCopyCount(int32_t) {}

void PVETrialScLogic::show(const TrialRecords&, const TrialTarget&)
{
    GameUtil::FunctionNotOpen();
}
void PVETrialScLogic::UpdateData(const TrialRecord&) {}
void PVETrialScLogic::UpdateCopyCount(int32_t) {}

void TRIALEmbattleLogic::ShowView(int32_t, const TrialRecord&)
{
    GameUtil::FunctionNotOpen();
}

// Unlike the three above, this one gives no notice, so a tap that DegreeItem passes on for a
// celestial copy shows nothing.
void UIPVECelesTialIntroLogic::show(const CONFIG_pve::copyLevel::Pointer&, const TrialRecord&) {}
void UIPVECelesTialIntroLogic::CloseShow() {}
void UIPVECelesTialIntroLogic::OnBtnClickEnter() {}
void UIPVECelesTialIntroLogic::RefreshData(int32_t) {}

COMPONENT_TYPE(SweepPanel) {}
void SweepPanel::SetData(int32_t, const std::string&) {}
