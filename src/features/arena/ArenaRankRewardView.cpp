/*
 * Fills the list of best-rank rewards and handles taps on its cards. The logic functions at the
 * end first put the place and the history into a shared store, and the view is then drawn from
 * that store, either when it opens or in place. Drawing sorts the configured stages, gives each
 * card one of three states and, on opening, scrolls to the first stage not yet taken. A tap on a
 * card shows a tip or sends a claim through ArenaMgr; the card itself changes only when newer data
 * is drawn.
 */
#include "arena/ArenaRankRewardView.h"

#include "arena/ArenaCfgHelper.h"
#include "arena/ArenaMgr.h"
#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "items/rewards/RewardCells.h"
#include "playerdata/RewardText.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

#include <algorithm>
#include <set>

COMPONENT_TYPE(ArenaRankRewardItem) {}
COMPONENT_TYPE(ArenaRankRewardView) {}

// --- a stage

void ArenaRankRewardItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "", [this] { OnBtnClick(); });
}

void ArenaRankRewardItem::SetData(const std::shared_ptr<const ArenaHistoryRewardCfg>& row, RewardStatus status)
{
    constexpr float Scale = 0.8f;
    cfg = row;
    m_status = status;
    // ScrollTo looks the card up by this name below the grid, so it has to stay the plain stage
    // id.
    Owner()->SetName(std::to_string(row->stageId));
    UIUtility::SetText(*Owner(), "Sprite/Label", std::to_string(row->GetRankLimit()));
    RewardCells::Show(*UIUtility::Find(*Owner(), "Table"), ParseRewards(row->reward, ',', '_'), ArenaRankRewardView::Id,
                      Scale);
    // This comes after RewardCells::Show, which fills the table walked here. A tap on a reward
    // icon then does the same as a tap on the card around it.
    for (engine::SceneObject* const cell : UIUtility::Find(*Owner(), "Table")->Children())
    {
        UIUtility::SetClick(*cell, "", [this] { OnBtnClick(); });
    }
    // A row without a colour of its own falls back to white. The button's pressed and disabled
    // states get the same colour as the background.
    const engine::Color color = row->frontBgColor.empty() ? engine::Color::White() : row->parsedFrontBgColor();
    UIUtility::Find<engine::Sprite>(*Owner(), "bg")->SetColor(color);
    UIUtility::Find<engine::Button>(*Owner(), "")->SetColor(engine::ButtonState::Pressed, color);
    UIUtility::Find<engine::Button>(*Owner(), "")->SetColor(engine::ButtonState::Disabled, color);
    UIUtility::Find(*Owner(), "GainedSprite")->SetActive(status == RewardStatus::Gained);
    UIUtility::Find(*Owner(), "fx_liu")->SetActive(status == RewardStatus::CanGain);
}

// Acts on the status from the last SetData. Until then the status is CanNotGain, so cfg, which is
// still null, isn't dereferenced. A claim leaves m_status as it is.
void ArenaRankRewardItem::OnBtnClick() const
{
    switch (m_status)
    {
    case RewardStatus::Gained:
        return UIMsgTips::Show(TextKey::RankRewardIsTaken);
    case RewardStatus::CanNotGain:
        return UIMsgTips::Show(TextKey::HighestRankTooLow);
    case RewardStatus::CanGain:
        return ArenaMgr::Instance().ReqArenaHistoryRankRewardGain(*cfg);
    }
}

// --- all

void ArenaRankRewardView::OnBindViewElements()
{
    OnClick("offset/ButtonBack", [this] { Close(); });
}

void ArenaRankRewardView::UpdateView(int32_t arenaMaxPlace, const ArenaService::ArenaHistoryResponse& historyReward,
                                     bool resetScroll)
{
    constexpr const char* Card = "Assets/Prefab/UI/MainCity/Arena/Part_ArenaReward.prefab";
    using enum ArenaRankRewardItem::RewardStatus;

    Find<Label>("offset/BG/RankInfo/Rank")->SetText(std::to_string(arenaMaxPlace));
    std::vector<TagItemInfo> sums;
    for (const auto& sum : historyReward.rewardsum())
    {
        sums.push_back({.itemID = sum.itemid(), .itemNum = sum.num()});
    }
    constexpr float Scale = 0.8f;
    RewardCells::Show(*Find("offset/GainedReward/grid"), sums, Id, Scale);
    Find<engine::ScrollView>("offset/GainedReward")->ResetPosition();

    // Only stages whose flag is set count as taken. A stage that the reply lists without the flag,
    // or doesn't list, is judged by its rank limit further down.
    std::set<int32_t> gained;
    for (const auto& stage : historyReward.rewardview())
    {
        if (stage.gainreward())
        {
            gained.insert(stage.rewardid());
        }
    }
    // What he has taken comes first, then the nearest places.
    auto rows = ArenaHistoryRewardCfgHelper::Instance().GetAllCfg();
    // Read before the sort, so this is the first row in the order of the table, not of the list on
    // screen. It is where the list scrolls once all stages are taken.
    const int32_t first = rows.empty() ? 0 : rows.front()->stageId;
    // Pairs compare by the taken flag first and by id second, both descending. With stages 1 to 4
    // and 2 and 4 taken, the order becomes 4, 2, 3, 1.
    std::ranges::stable_sort(rows, std::ranges::greater(),
                             [&gained](const auto& row)
                             { return std::pair(gained.contains(row->stageId), row->stageId); });
    UITableExtension::UpdateContainer<ArenaRankRewardItem>(
        Find<Grid>("offset/RewardStage/grid"), rows, UIPoolManager::Instance().GetUITemplate(Card, Id),
        [&](const auto& row, ArenaRankRewardItem& item)
        {
            // A smaller place is a better one. With a limit of 100, a best place of 150 can't
            // claim, while 100 or 80 can. The taken check goes first, so a taken stage never shows
            // as claimable.
            item.SetData(row, gained.contains(row->stageId)         ? Gained
                              : row->GetRankLimit() < arenaMaxPlace ? CanNotGain
                                                                    : CanGain);
        },
        true);
    // The taken stages are at the front, so this finds the highest id among the rest: stage 3 in
    // the order 4, 2, 3, 1.
    const auto next = std::ranges::find_if(rows, [&gained](const auto& row) { return !gained.contains(row->stageId); });
    if (resetScroll && !rows.empty())
    {
        ScrollTo(next != rows.end() ? (*next)->stageId : first);
    }
}

/// It becomes the last one in sight.
void ArenaRankRewardView::ScrollTo(int32_t stageId)
{
    auto& list = *Find<engine::ScrollView>("offset/RewardStage");
    const auto& grid = *Find<Grid>("offset/RewardStage/grid");
    const engine::Vec3 place = Find("offset/RewardStage/grid/" + std::to_string(stageId))->LocalPosition();
    // The x at which a card touches the right edge of the visible area. With a clip width of 800
    // and cells of 200 it is 600: a card at 1000 shifts the list by -400, while one at 400 gives 0
    // and the list stays at its start.
    const float room = list.GetPanel()->FinalClipRegion().z - grid.cellWidth;
    // MoveBy is relative, so the list has to be back at its start before the offset is applied.
    list.ResetPosition();
    list.MoveBy({std::min(room - place.x, 0.0f), 0, 0});
    list.KeepWithinBounds(true);
}

// --- controller

namespace
{

// Holds the last data outside the view, so that the callback of OpenView can fetch it when it
// runs. It shares ownership of the history, and nothing here empties it when the view closes.
struct ShownRankRewards : PSingleton<ShownRankRewards>
{
    int32_t maxPlace = 0;
    ArenaRankRewardLogic::History history;
};

// Without a history nothing is drawn and the view stays as it is.
void FillRankRewards(ArenaRankRewardView& view, bool resetScroll)
{
    const ShownRankRewards& shown = ShownRankRewards::Instance();
    if (shown.history)
    {
        view.UpdateView(shown.maxPlace, *shown.history, resetScroll);
    }
}

void KeepRankRewards(int32_t maxPlace, const ArenaRankRewardLogic::History& history)
{
    ShownRankRewards::Instance().maxPlace = maxPlace;
    ShownRankRewards::Instance().history = history;
}

} // namespace

void ArenaRankRewardLogic::ShowView(int32_t arenaMaxPlace, const History& historyReward)
{
    SCRIPT_OVERRIDE("ArenaRankRewardLogic", "ShowView", arenaMaxPlace, historyReward);
    // Has to come before OpenView, because the callback reads the store and captures no data
    // itself.
    KeepRankRewards(arenaMaxPlace, historyReward);
    UIManager::Instance().OpenView<ArenaRankRewardView>([](ArenaRankRewardView& view) { FillRankRewards(view, true); });
}

void ArenaRankRewardLogic::UpdateView(int32_t arenaMaxPlace, const History& historyReward)
{
    SCRIPT_OVERRIDE("ArenaRankRewardLogic", "UpdateView", arenaMaxPlace, historyReward);
    // Stored even when there is no view to redraw.
    KeepRankRewards(arenaMaxPlace, historyReward);
    if (auto* const view = UIManager::Instance().GetView<ArenaRankRewardView>())
    {
        FillRankRewards(*view, false);
    }
}
