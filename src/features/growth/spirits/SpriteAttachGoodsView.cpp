/*
 * Lists the goods for a spirit in rows of six icons and turns taps and holds into AddOne and
 * MinusOne events. The list pulls its contents through CountOfRows and CellForRow, which read the
 * goods from SpriteAttachUpgradeLogic; the picked counts come from there too. UpdateView refreshes
 * the rows and ends a hold, while UpdateCounts rewrites just the numbers, so that a hold can go on
 * through it.
 */
#include "growth/spirits/SpriteAttachGoodsView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Layout.h"
#include "engine/ui/UIEvents.h"
#include "growth/spirits/SpriteAttachHolder.h"
#include "growth/spirits/SpriteAttachUpgradeLogic.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

#include <fmt/format.h>

using engine::SceneObject;

COMPONENT_TYPE(SpriteAttachGoodsView) {}

namespace
{

constexpr const char* GoodsRow = "Assets/Prefab/UI/MainCity/SpiritOf/Part_SpriteAttachContainer.prefab";
constexpr size_t GoodsPerRow = 6;
constexpr const char* HoldCall = "hold";

} // namespace

void SpriteAttachGoodsView::OnWake()
{
    Owner()->Get<ListView>()->Init(*this);
}

void SpriteAttachGoodsView::UpdateView()
{
    // A refresh may give the held icon another item, while the repeating call still carries the
    // old one.
    CancelCalls(HoldCall);
    Owner()->Get<ListView>()->Refresh();
}

void SpriteAttachGoodsView::ResetScroller()
{
    Owner()->Get<ListView>()->ScrollToRow(0);
}

void SpriteAttachGoodsView::UpdateCounts() const
{
    for (const auto& cell : Owner()->Get<ListView>()->ShownCells())
    {
        for (SceneObject* const child : UIUtility::Find(*cell->Content(), "offset")->Children())
        {
            ShowCount(*child->Get<PartItemIcon>());
        }
    }
}

uint32_t SpriteAttachGoodsView::CountOfRows(ListView&)
{
    // Rounds up so that a part-filled row counts: 12 goods give 17 / 6 = 2 rows, 13 give 18 / 6 =
    // 3, and none give 5 / 6 = 0.
    return static_cast<uint32_t>((SpriteAttachUpgradeLogic::Instance().Goods().size() + GoodsPerRow - 1) / GoodsPerRow);
}

std::shared_ptr<Cell> SpriteAttachGoodsView::CellForRow(ListView& list, int32_t row)
{
    auto cell =
        list.GetCell("goodsContainer",
                     [] { return UIPoolManager::Instance().GetUITemplate(GoodsRow, ViewID::UI_SpriteAttachUpgrade); });
    if (!cell)
    {
        return cell;
    }
    const auto& goods = SpriteAttachUpgradeLogic::Instance().Goods();
    SceneObject* const grid = UIUtility::Find(*cell->Content(), "offset");
    for (size_t i = 0; i < GoodsPerRow; ++i)
    {
        const SceneObject* const child = grid->Child(static_cast<int32_t>(i));
        // A reused cell still has its icons; they are created only where the grid has no child at
        // that place yet.
        PartItemIcon* const icon = child ? child->Get<PartItemIcon>() : PartItemIcon::GetItemIcon(grid, true, false);
        // Row 2 with i = 3 is place 15. With 16 goods that is the last one, and the two icons
        // after it are hidden.
        const size_t place = static_cast<size_t>(row) * GoodsPerRow + i;
        icon->Owner()->SetActive(place < goods.size());
        if (place < goods.size())
        {
            InitPartItemIcon(*icon, *goods[place]);
        }
    }
    UIUtility::Find<engine::Grid>(*cell->Content(), "offset")->LayOutNow();
    return cell;
}

void SpriteAttachGoodsView::InitPartItemIcon(PartItemIcon& icon, const tagItemData& stack)
{
    const int32_t goods = stack.modelId;
    icon.Owner()->SetName(std::to_string(goods));
    icon.SetData(stack.id, goods, stack.count);
    // The handlers replace those of the item shown before. They keep the id by value, because the
    // icon is reused and the stack is just a reference for this call.
    icon.ItemOnClick = [this, goods] { AddOne(goods); };
    icon.ItemOnPress = [this, goods](bool isPressed) { Hold(isPressed, [this, goods] { AddOne(goods); }); };
    icon.CutOnClick = [this, goods] { MinusOne(goods); };
    icon.CutOnPress = [this, goods](bool isPressed) { Hold(isPressed, [this, goods] { MinusOne(goods); }); };
    ShowCount(icon);
}

// Shows picked and stack count, such as 3/20. At 0 picked the minus button is hidden, as there is
// nothing to put back.
void SpriteAttachGoodsView::ShowCount(PartItemIcon& icon)
{
    const int32_t picked = SpriteAttachUpgradeLogic::Instance().GetCount(icon.ModelId());
    icon.SetCount(fmt::format("{}/{}", picked, icon.Count()));
    icon.CutActive(picked > 0);
}

// --- picking

void SpriteAttachGoodsView::Hold(bool isPressed, const std::function<void()>& step)
{
    constexpr float PressDelay = 0.5f;
    constexpr float PressInterval = 0.1f;
    // Runs on press and release alike: a release stops the steps, and a new press replaces any
    // hold still going.
    CancelCalls(HoldCall);
    if (isPressed)
    {
        // The first step comes after half a second, then one every tenth, so a short press never
        // reaches a step. The step is copied because it runs long after this call has returned.
        CallRepeatedly(HoldCall, PressDelay, PressInterval,
                       [step]
                       {
                           engine::UIEvents::UseUpTouch();
                           step();
                       });
    }
}

void SpriteAttachGoodsView::AddOne(int32_t goods)
{
    // No more can be picked than the bag holds. A hold that reaches the limit keeps running but
    // raises no more events.
    if (SpriteAttachUpgradeLogic::Instance().GetCount(goods) < GameData::Instance().GetItemCountByModelId(goods))
    {
        UIEventMgr::Raise(SpriteAttachToLogicEvent::AddOne, goods);
    }
}

void SpriteAttachGoodsView::MinusOne(int32_t goods)
{
    UIEventMgr::Raise(SpriteAttachToLogicEvent::MinusOne, goods);
    // Nothing here lowers the count itself, so it is read again after the event to see whether the
    // last one went back.
    if (SpriteAttachUpgradeLogic::Instance().GetCount(goods) < 1)
    {
        CancelCalls(HoldCall); // the button is gone, and with it the end of its press
    }
}
