/*
 * Draws the star boxes of the chapter that CopyChapterBoxLogic holds, with a progress bar and the
 * stars needed for the next box. Refresh does the drawing, once when the view is shown and again
 * when CopyDataMgr's data is synced: it picks a row made for the number of boxes and fills it.
 * Clicks go back to CopyChapterBoxLogic.
 */
#include "campaign/CopyChapterBoxView.h"

#include "campaign/CopyChapterBoxLogic.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/MapGiftPartLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "net/DataSynHelper.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

COMPONENT_TYPE(CopyChapterBoxView) {}

void CopyChapterBoxView::OnBindViewElements()
{
    nextRewardStar = Find<Label>("offset/content/next");
    boxRoot = Find("offset/content/mapgift");
    OnClick("offset/BtnClose", [this] { Close(); });
}

void CopyChapterBoxView::OnShowView()
{
    untilHidden += DataSynHelper::WhenSynced<CopyDataMgr>([this] { Refresh(); });
    Refresh();
}

void CopyChapterBoxView::OnHideView()
{
    MainCopyLogic::UpdateChapterSelectSate();
}

void CopyChapterBoxView::Refresh()
{
    const CopyChapterBoxLogic::Chapter chapter = CopyChapterBoxLogic::Instance().CurMap();
    SceneObject* const row = chapter ? RowFor(chapter->rewardStarList.size()) : nullptr;
    // This covers a missing chapter and one without boxes, so the list of steps has a last element
    // when back() is called below.
    if (!row)
    {
        return;
    }
    const auto onClick = [](int32_t box)
    {
        CopyChapterBoxLogic& boxes = CopyChapterBoxLogic::Instance();
        box == 1 ? boxes.OnClickBtnFirst() : box == 2 ? boxes.OnClickBtnSecond() : boxes.OnClickBtnThird();
    };
    MapGiftPartView::ShowBoxes(*row, *chapter, onClick);
    MapGiftPartView::ShowStars(*row, *chapter);
    const int32_t stars = CopyDataMgr::Instance().GetCountStar(*chapter);
    UIUtility::Find<Slider>(*row, "ExpProgress")
        ->SetValue(static_cast<float>(stars) / static_cast<float>(std::max(chapter->rewardStarList.back(), 1)));
    SetNextRewardStar(*chapter, stars);
}

engine::SceneObject* CopyChapterBoxView::RowFor(size_t boxes)
{
    constexpr size_t Most = 3;
    // A chapter may need another row than the one before it, so all are hidden and the right one
    // is switched on again below.
    for (SceneObject* const row : boxRoot->Children())
    {
        row->SetActive(false);
    }
    if (boxes == 0)
    {
        return nullptr;
    }
    // There are rows for up to three boxes; a longer list uses PART_MapGift_3.
    boxes = std::min(boxes, Most);
    const std::string name = FormatText("PART_MapGift_{0}", boxes);
    SceneObject* row = boxRoot->FindChild(name);
    if (!row)
    {
        row = UIUtility::AddChildToTarget(
            boxRoot.Get(), UIPoolManager::Instance().GetUITemplate(MapGiftPartView::PathFor(boxes), Id), Id);
    }
    if (row)
    {
        // The name is what FindChild looks for, so the next refresh reuses this row instead of
        // adding another.
        row->SetName(name);
        row->SetActive(true);
    }
    return row;
}

void CopyChapterBoxView::SetNextRewardStar(const WorldMapCfg& chapter, int32_t stars)
{
    const std::vector<int32_t>& steps = chapter.rewardStarList;
    // Steps must ascend, since the first one above the star count is taken. With 10, 20 and 30, 12
    // stars show "20/30", 20 stars show "30/30", and at 30 the text says that all is complete.
    const auto next = std::ranges::find_if(steps, [stars](int32_t step) { return stars < step; });
    nextRewardStar->SetText(next == steps.end() ? Text(TextKey::StarRewardsAreComplete)
                                                : FormatText("{0}/{1}", *next, steps.back()));
}
