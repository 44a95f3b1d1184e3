/*
 * Draws the window of score rewards from the reward table and from what PeakArenaScoreRewardLogic
 * knows of the player. Showing the window hands the logic a redraw callback; each redraw writes
 * the score, the button that takes everything, and one cell per table row. Clicks go back to the
 * logic, so the window keeps no score or list of taken rewards of its own.
 */
#include "peakarena/PeakArenaScoreRewardView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "items/rewards/RewardCells.h"
#include "peakarena/PeakArenaScoreRewardCfg.h"
#include "peakarena/PeakArenaScoreRewardLogic.h"
#include "playerdata/RewardText.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "ui/UIExtensions.h"
#include "ui/UITableExtension.h"
#include "welfare/tasks/OneKeyButton.h"

#include <algorithm>

using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(PeakArenaScoreRewardView) {}

namespace
{

// Exactly one of three marks is active in a cell: not reached, taken, or ready to take. With a
// current score of 120, a row for 100 shows the button until it is taken, a row for 120 is reached
// as well, and a row for 150 is not.
void ShowScoreReward(const PeakArenaScoreRewardCfg& row, SceneObject& cell)
{
    constexpr float IconScale = 0.8f;
    const PeakArenaScoreRewardLogic& logic = PeakArenaScoreRewardLogic::Instance();
    const bool isReached = row.score <= logic.CurScore();
    const bool isTaken = logic.IsTaken(row);
    UIUtility::SetText(cell, "Number/Label", std::to_string(row.score));
    Find(cell, "Shanweidaoda")->SetActive(!isReached);
    Find(cell, "Yiwancheng")->SetActive(isReached && isTaken);
    Find(cell, "BtnReward")->SetActive(isReached && !isTaken);
    // The click keeps its own copy of the typeId and the parsed rewards, so it does not depend on
    // the row reference after this call.
    UIUtility::SetClick(cell, "BtnReward",
                        [typeId = row.typeId, rewards = ParseRewards(row.reward, ',', '_')]
                        { PeakArenaScoreRewardLogic::Instance().ClickGetEvent(typeId, rewards); });
    RewardCells::Show(*Find(cell, "Table"), ParseRewards(row.reward, ',', '_'), PeakArenaScoreRewardView::Id,
                      IconScale);
}

/// At any level.
bool HasReward()
{
    const PeakArenaScoreRewardLogic& logic = PeakArenaScoreRewardLogic::Instance();
    return std::ranges::any_of(PeakArenaScoreRewardCfgHelper::Instance().GetAllCfg(), [&logic](const auto& row)
                               { return row->score <= logic.CurScore() && !logic.IsTaken(*row); });
}

} // namespace

void PeakArenaScoreRewardView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [this] { Close(); };
}

void PeakArenaScoreRewardView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    // HasReward is asked at the click, not when the window was drawn, so rewards taken in between
    // count.
    OnClick("offset/BtnFastGet", [] { PeakArenaScoreRewardLogic::Instance().ClickFastGetEvetn(HasReward()); });
}

void PeakArenaScoreRewardView::OnShowView()
{
    // The callback stays with a singleton that can outlive this window, so it holds a Ref and
    // tests it instead of using a bare this.
    PeakArenaScoreRewardLogic::Instance().InitViewEvent(
        [window = Ref<PeakArenaScoreRewardView>(this)]
        {
            if (window)
            {
                window->UpdateView();
            }
        });
}

void PeakArenaScoreRewardView::UpdateView() const
{
    Find<Label>("offset/Jifen/Jifen")->SetText(std::to_string(PeakArenaScoreRewardLogic::Instance().CurScore()));
    OneKeyButton::Show(*Find<Button>("offset/BtnFastGet"), PublicData::ONEKEYREWARD_ARENASCORE, HasReward());
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/Scroll View/Grid"), PeakArenaScoreRewardCfgHelper::Instance().GetAdjustAllCfg(),
        Find("offset/Scroll View/Item"),
        [](const auto& row, const Widget& cell) { ShowScoreReward(*row, *cell.Owner()); });
}
