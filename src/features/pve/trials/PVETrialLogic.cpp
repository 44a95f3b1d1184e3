/*
 * Stands between the trial records and the list view. It keeps no pointer to UIPVETrialView but
 * asks UIManager for it in each call, so updates are dropped while there is no view. Opening goes
 * through an action that fills the view, and taps come back as scene objects.
 */
#include "pve/trials/PVETrialLogic.h"

#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/hub/PVEEntryLogic.h"
#include "pve/hub/PVETrialIntroLogic.h"
#include "pve/trials/PveCardItem.h"
#include "pve/trials/UIPVETrialView.h"
#include "ui/UIManager.h"

void PVETrialLogic::show(const TrialRecords& records)
{
    SCRIPT_OVERRIDE("PVETrialLogic", "show", records);
    // On the way back it is the same list again, whatever was asked for meanwhile.
    const auto fill = [records, type = Instance().showType](UIPVETrialView&)
    {
        Instance().showType = type;
        ShowInfo(records);
    };
    UIManager::Instance().OpenView<UIPVETrialView>(fill);
}

void PVETrialLogic::ShowInfo(const TrialRecords& records)
{
    SCRIPT_OVERRIDE("PVETrialLogic", "ShowInfo", records);
    if (auto* const view = UIManager::Instance().GetView<UIPVETrialView>())
    {
        view->ShowInfo(records, Instance().showType);
    }
    else
    {
        engine::Log::Error(" Init Items Fail ! ");
    }
}

void PVETrialLogic::UpdateData(const TrialRecord& record)
{
    SCRIPT_OVERRIDE("PVETrialLogic", "UpdateData", record);
    if (auto* const view = UIManager::Instance().GetView<UIPVETrialView>())
    {
        view->UpdateData(record);
    }
}

void PVETrialLogic::UpdateCopyCount(int32_t triesLeft)
{
    auto* const view = UIManager::Instance().GetView<UIPVETrialView>();
    // Stricter than UpdateData: the view must also be showing, not just exist.
    if (view && view->IsOnShowing())
    {
        view->UpdateCopyCount(triesLeft);
    }
}

void PVETrialLogic::OnitemClick(engine::SceneObject& card)
{
    SCRIPT_OVERRIDE("PVETrialLogic", "OnitemClick", &card);
    const auto* const item = TrialListView::CardOn(card);
    // Taps on objects without a card and on closed cards are ignored.
    if (item && item->IsOpen())
    {
        PVETrialIntroLogic::show(item->copyLevel(), item->Record());
    }
}

void PVETrialLogic::OnBtnClick(engine::SceneObject& button)
{
    SCRIPT_OVERRIDE("PVETrialLogic", "OnBtnClick", &button);
    auto* const view = UIManager::Instance().GetView<UIPVETrialView>();
    if (!view)
    {
        return;
    }
    // Buttons are told apart by the names of their scene objects, so renaming one there cuts it
    // off from its action.
    if (button.Name() == "BtnReset")
    {
        view->ShowReset();
    }
    else if (button.Name() == "BtnBack")
    {
        view->Close();
        PVEEntryLogic::PVEBackSend();
    }
}
