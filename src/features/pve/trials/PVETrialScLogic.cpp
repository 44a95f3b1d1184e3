/*
 * Runs the list in which each trial is a card with its own difficulties. The index of the shown
 * card is kept outside the view, and ChangeCard is the one place that sets it. Opening passes from
 * show through ShowInfo to ChooseCard and ChangeCard, and later updates end in ChangeCard too.
 * Throughout, a negative passstar stands for a locked trial, 0 for one that is open but not
 * passed, and more for a passed one.
 */
#include "pve/trials/PVETrialScLogic.h"

#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/hub/PVEEntryLogic.h"
#include "pve/hub/PVETrialIntroLogic.h"
#include "pve/hub/UIPEVTrialTipView.h"
#include "pve/trials/PVETrialScMemory.h"
#include "pve/trials/PveCardItem.h"
#include "pve/trials/UIPVETrialScView.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <optional>

namespace
{

struct CelestialState
{
    size_t card = 0; // which of both trials the player looks at
};

// Returns a reference, so that ChangeCard can assign through it.
size_t& ShownCard()
{
    return DefaultSingletonPool::Get<CelestialState>().card;
}

UIPVETrialScView* OpenList()
{
    return UIManager::Instance().GetView<UIPVETrialScView>();
}

// The target wins if it is in the list. Otherwise the first trial still to be passed is taken,
// then the shown card, or the first open one if the shown card is locked. With stars of 3 and 0
// and card 0 shown, the result is card 1; with 3 and 2 it stays 0.
size_t ChooseCard(const TrialRecords& records, const TrialTarget& target)
{
    const auto find = [&](auto&& isWanted) -> std::optional<size_t>
    {
        const auto found = std::ranges::find_if(records, isWanted);
        return found == records.end() ? std::nullopt : std::optional<size_t>(found - records.begin());
    };
    const auto wanted =
        target ? find([&](const TrialRecord& record) { return record->infoid() == target->subId; }) : std::nullopt;
    if (wanted)
    {
        return *wanted;
    }
    const size_t present = ShownCard();
    // A remembered index beyond the list is treated like a locked trial.
    const int32_t stars = present < records.size() ? records[present]->passstar() : -1;
    // An open trial not yet passed keeps its place, even if an earlier one is unpassed too. This
    // doesn't hold when a target was asked for but not found.
    if (stars == 0 && !target)
    {
        return present;
    }
    const auto toPass = find([](const TrialRecord& record) { return record->passstar() == 0; });
    const auto open = find([](const TrialRecord& record) { return record->passstar() >= 0; });
    return toPass.value_or(stars < 0 ? open.value_or(present) : present);
}

} // namespace

void PVETrialScLogic::show(const TrialRecords& records, const TrialTarget& target)
{
    SCRIPT_OVERRIDE("PVETrialScLogic", "show", records, target);
    UIManager::Instance().OpenView<UIPVETrialScView>([records, target](UIPVETrialScView&)
                                                     { ShowInfo(records, target); });
}

void PVETrialScLogic::ShowInfo(const TrialRecords& records, const TrialTarget& target)
{
    SCRIPT_OVERRIDE("PVETrialScLogic", "ShowInfo", records, target);
    if (auto* const view = OpenList())
    {
        // The view gets the records before a card is chosen from them and shown.
        view->ShowInfo(records);
        ChangeCard(ChooseCard(records, target));
    }
    else
    {
        engine::Log::Error(" Init Items Fail ! ");
    }
}

void PVETrialScLogic::ChangeCard(size_t card)
{
    if (auto* const view = OpenList())
    {
        // Each card has its own last difficulty, written by RememberPlayerLastChoice.
        view->ChangeCard(card, PVETrialScLastChoice::GetLastDifficulty(card));
        ShownCard() = card;
    }
}

void PVETrialScLogic::UpdateData(const TrialRecord& record)
{
    SCRIPT_OVERRIDE("PVETrialScLogic", "UpdateData", record);
    auto* const view = OpenList();
    if (view && view->UpdateData(record))
    {
        const TrialRecord shown = view->RecordOn(ShownCard());
        // Only a card that is now locked makes way for another, chosen without a target. Otherwise
        // the same card is set again, which also restores its remembered difficulty.
        ChangeCard(shown && shown->passstar() < 0 ? ChooseCard(view->Records(), {}) : ShownCard());
    }
}

void PVETrialScLogic::UpdateCopyCount(int32_t triesLeft)
{
    SCRIPT_OVERRIDE("PVETrialScLogic", "UpdateCopyCount", triesLeft);
    auto* const view = OpenList();
    if (view && view->IsOnShowing())
    {
        view->UpdateCopyCount(triesLeft);
    }
}

void PVETrialScLogic::RememberPlayerLastChoice(int32_t difficulty)
{
    SCRIPT_OVERRIDE("PVETrialScLogic", "RememberPlayerLastChoice", difficulty);
    PVETrialScLastChoice::Remember(ShownCard(), difficulty);
}

UIPEVTrialTipView* PVETrialScLogic::showTipView()
{
    return UIPEVTrialTipView::Show();
}

void PVETrialScLogic::OnitemClick(engine::SceneObject& card)
{
    SCRIPT_OVERRIDE("PVETrialScLogic", "OnitemClick", &card);
    auto* const view = OpenList();
    const auto* const item = TrialListView::CardOn(card);
    if (!view || !item)
    {
        return;
    }
    const int32_t difficulty = TrialListView::NumberOf(card);
    // The first tap selects a difficulty and remembers it, even a closed one; a tap on the
    // selected one opens its intro, provided it is open.
    if (difficulty != view->SelectedItem())
    {
        view->setSelectItem(difficulty);
        RememberPlayerLastChoice(difficulty);
    }
    else if (item->IsOpen())
    {
        PVETrialIntroLogic::show(item->copyLevel(), item->Record());
    }
}

void PVETrialScLogic::OnBtnClick(engine::SceneObject& button)
{
    SCRIPT_OVERRIDE("PVETrialScLogic", "OnBtnClick", &button);
    auto* const view = OpenList();
    if (!view)
    {
        return;
    }
    if (button.Name() == "BtnReset")
    {
        return view->ShowReset();
    }
    if (button.Name() == "BtnBack")
    {
        view->Close();
        return PVEEntryLogic::PVEBackSend();
    }
    // Any other button may stand for a trial. A locked trial shows its tip and leaves the shown
    // card as it is, another open one becomes the shown card, and a tap on the present one does
    // nothing.
    const auto card = view->CardOfTrial(button);
    const TrialRecord record = card ? view->RecordOn(*card) : nullptr;
    if (record && record->passstar() < 0)
    {
        if (auto* const tip = showTipView())
        {
            tip->UpdateView(record);
        }
    }
    else if (card && *card != ShownCard())
    {
        ChangeCard(*card);
    }
}
