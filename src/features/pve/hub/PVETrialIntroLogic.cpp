#include "pve/hub/PVETrialIntroLogic.h"

#include "core/ScriptOverride.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/hub/UIPVETrialIntroView.h"
#include "ui/UIManager.h"

void PVETrialIntroLogic::show(const Difficulty& difficulty, const TrialRecord& record)
{
    SCRIPT_OVERRIDE("PVETrialIntroLogic", "show", difficulty, record);
    UIManager::Instance().OpenView<UIPVETrialIntroView>([difficulty, record](UIPVETrialIntroView& view)
                                                        { view.ShowInfo(difficulty, record); });
}

void PVETrialIntroLogic::CloseShow()
{
    SCRIPT_OVERRIDE("PVETrialIntroLogic", "CloseShow");
    UIManager::Instance().CloseView<UIPVETrialIntroView>();
}

void PVETrialIntroLogic::RefreshData(int32_t triesLeft)
{
    SCRIPT_OVERRIDE("PVETrialIntroLogic", "RefreshData", triesLeft);
    auto* const view = UIManager::Instance().GetView<UIPVETrialIntroView>();
    if (view && view->IsOnShowing())
    {
        view->RefreshData(triesLeft);
    }
}
