/*
 * Draws the precision market window: the score, the time until which it counts, and one cell for
 * each bundle in the player's record. UpdateView rebuilds all of it from the shared data, so it
 * can be called after any change. Cells are kept in the grid and used again by their place, and
 * new ones are made only when there are too few.
 */
#include "shop/market/PrecisionMarketMainView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "shop/market/PrecisionMarketPartItem.h"
#include "shop/market/PrecisionMarketRuleLogic.h"
#include "shop/market/TargetSellRecord.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <fmt/format.h>

COMPONENT_TYPE(PrecisionMarketMainView) {}

namespace
{

std::string ClearingTime(int64_t stamp)
{
    const LocalTime time = TimeUtil::GetDateByStamp(stamp);
    // Only the clock gets leading zeros: 9:05:07 becomes "09", "05" and "07", while month and day
    // are passed as plain numbers.
    const auto twoDigits = [](int32_t number) { return fmt::format("{:02}", number); };
    return FormatText(Text(TextKey::MarketScoreEndsAt), time.year, time.month, time.day, twoDigits(time.hour),
                      twoDigits(time.minute), twoDigits(time.second));
}

} // namespace

void PrecisionMarketMainView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void PrecisionMarketMainView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnRule", PrecisionMarketRuleLogic::Show);
}

void PrecisionMarketMainView::UpdateView()
{
    ShowItemList();
    const auto& score = PrecisionMarketRefreshData::Instance();
    Find<Label>("offset/Deductibles")->SetText(FormatText(Text(TextKey::MarketScore), score.CurScore()));
    Find<Label>("offset/GoldCleanTime")->SetText(ClearingTime(score.NextRefreshTime()));
}

void PrecisionMarketMainView::ShowItemList()
{
    auto* const grid = Find<Grid>("offset/Scroll View/Grid");
    // Cells are hidden, not removed. When five are there and three bundles come, the first three
    // are filled again and the last two stay hidden.
    for (SceneObject* const cell : grid->Owner()->Children())
    {
        cell->SetActive(false);
    }
    const auto record = TargetSellRecordHolder::Instance().get();
    int32_t place = 0;
    // Without a record the loop runs over an empty map, and the list stays blank.
    for (const auto& [group, bundle] : record ? record->itemMap : decltype(record->itemMap)())
    {
        if (auto* const cell = CellAt(*grid->Owner(), place++))
        {
            cell->ShowItem(bundle);
        }
    }
    // The layout comes last, when it is settled which cells are in use.
    grid->LayOutNow();
}

PrecisionMarketPartItem* PrecisionMarketMainView::CellAt(SceneObject& grid, int32_t place)
{
    SceneObject* cell = grid.Child(place);
    if (!cell)
    {
        // It scrolls by itself, so its panel has to lie above the list's.
        cell = UIUtility::AddChildToTarget(
            &grid, UIPoolManager::Instance().GetUITemplate(PrecisionMarketPartItem::Path, Id), Id);
    }
    if (!cell)
    {
        return nullptr;
    }
    cell->SetName("Part_PreferentialItem_" + std::to_string(place));
    // A cell used before keeps its component; only a new one without it gets one added.
    return cell->GetOrAdd<PrecisionMarketPartItem>();
}
