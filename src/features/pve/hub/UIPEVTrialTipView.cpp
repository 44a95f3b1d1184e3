/*
 * Fills a popup from a trial's table row, found by the record's infoid: the opening text, the
 * title picture and the items it can drop.
 */
#include "pve/hub/UIPEVTrialTipView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/rewards/RewardCells.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "tables/CellParsers.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"

#include <ranges>

COMPONENT_TYPE(UIPEVTrialTipView) {}

UIPEVTrialTipView* UIPEVTrialTipView::Show()
{
    return UIManager::Instance().ShowView<UIPEVTrialTipView>();
}

void UIPEVTrialTipView::OnBindViewElements()
{
    OnClick("BtnClose", [this] { Close(); });
}

void UIPEVTrialTipView::UpdateView(const TrialRecord& record) const
{
    constexpr size_t MostItems = 9;

    std::vector<TagItemInfo> items;
    if (const auto trial = CopyInfoCfgHelper::Instance().GetCopyInfoCfg(record->infoid()))
    {
        Find<Label>("Bg/Label")->SetText(trial->timeDes);
        Find<Sprite>("Bg/Title")->SetSpriteName(trial->nameIcon);
        // DropItem is a comma list of item ids: "101,102,103" gives three cells. Ids after the
        // ninth are left out.
        for (const std::string_view item : SplitCell(trial->DropItem, ',') | std::views::take(MostItems))
        {
            items.push_back({.itemID = ParseInt(item)});
        }
    }
    // Also runs without a table row. The container then gets an empty list, while the text and the
    // title keep what they had.
    RewardCells::Show(*Find("Bg/Scroll View/Container"), items, Id);
}
