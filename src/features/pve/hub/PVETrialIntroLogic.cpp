/*
 * Opens, fills, updates and closes the window for one difficulty of a trial. It keeps no data
 * itself: ShowInfo and RefreshData look the view up in UIManager and do nothing when there is
 * none.
 */
#include "pve/hub/PVETrialIntroLogic.h"

#include "core/ScriptOverride.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/hub/UIPVETrialIntroView.h"
#include "ui/UIManager.h"

void PVETrialIntroLogic::show(const Difficulty& difficulty, const TrialRecord& record)
{
    SCRIPT_OVERRIDE("PVETrialIntroLogic", "show", difficulty, record);
    // The callback holds its own copies of both arguments, so it does not depend on the caller's
    // references.
    UIManager::Instance().ShowView<UIPVETrialIntroView>({},
                                                        [difficulty, record](View&) { ShowInfo(difficulty, record); });
    // Fills a view that exists already; with none yet, this call has no effect and the callback
    // does the filling.
    ShowInfo(difficulty, record);
}

void PVETrialIntroLogic::ShowInfo(const Difficulty& difficulty, const TrialRecord& record)
{
    SCRIPT_OVERRIDE("PVETrialIntroLogic", "ShowInfo", difficulty, record);
    if (auto* const view = UIManager::Instance().GetView<UIPVETrialIntroView>())
    {
        view->ShowInfo(difficulty, record);
    }
}

void PVETrialIntroLogic::CloseShow()
{
    SCRIPT_OVERRIDE("PVETrialIntroLogic", "CloseShow");
    UIManager::Instance().CloseView<UIPVETrialIntroView>();
}

void PVETrialIntroLogic::RefreshData(int32_t triesLeft)
{
    SCRIPT_OVERRIDE("PVETrialIntroLogic", "RefreshData", triesLeft);
    if (auto* const view = UIManager::Instance().GetView<UIPVETrialIntroView>())
    {
        view->RefreshData(triesLeft);
    }
}
