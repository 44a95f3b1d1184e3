/*
 * Joins the celestial intro window to what follows from it: a line-up for the fight, a toast or a
 * close. The window keeps the difficulty and record given to show, and a later click reads them
 * back from there, so this class holds no state of its own.
 */
#include "pve/trials/UIPVECelesTialIntroLogic.h"

#include "core/ScriptOverride.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/hub/UIPVECelesTialIntroView.h"
#include "pve/trials/TRIALEmbattleLogic.h"
#include "pve/trials/TrialRefusals.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"

namespace
{

UIPVECelesTialIntroView* OpenIntro()
{
    return UIManager::Instance().GetView<UIPVECelesTialIntroView>();
}

} // namespace

void UIPVECelesTialIntroLogic::show(const CONFIG_pve::copyLevel::Pointer& difficulty, const TrialRecord& record)
{
    SCRIPT_OVERRIDE("UIPVECelesTialIntroLogic", "show", difficulty, record);
    if (auto* const view = UIPVECelesTialIntroView::Show())
    {
        view->ShowInfo(difficulty, record);
    }
}

void UIPVECelesTialIntroLogic::CloseShow()
{
    SCRIPT_OVERRIDE("UIPVECelesTialIntroLogic", "CloseShow");
    UIManager::Instance().CloseView<UIPVECelesTialIntroView>();
}

void UIPVECelesTialIntroLogic::OnBtnClickEnter()
{
    SCRIPT_OVERRIDE("UIPVECelesTialIntroLogic", "OnBtnClickEnter");
    const auto* const view = OpenIntro();
    // Both are dereferenced below, so a click does nothing unless the window is open and filled.
    if (!view || !view->Record() || !view->ShownDifficulty())
    {
        return;
    }
    // A count of 1 still goes on to the line-up; at 0 the toast takes its place.
    if (view->Record()->copycount() < 1)
    {
        return TrialRefusals::TellNoTries();
    }
    TRIALEmbattleLogic::ShowView(ParseInt(view->ShownDifficulty()->levelID), view->Record());
}

void UIPVECelesTialIntroLogic::RefreshData(int32_t triesLeft)
{
    SCRIPT_OVERRIDE("UIPVECelesTialIntroLogic", "RefreshData", triesLeft);
    if (auto* const view = OpenIntro())
    {
        view->RefreshData(triesLeft);
    }
}
