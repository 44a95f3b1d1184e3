/*
 * Lists the items in the bag that a feeding slot accepts, and hands the tapped one back to the
 * caller. Show passes the consume type as view data and sets the callback on the view it gets.
 * InitData takes off what the feeding slots already hold and makes a row for each stack that is
 * left; hiding the view drops the callback and returns the rows to the pool.
 */
#include "equipment/fix/FixConsumeListView.h"

#include "core/Pools.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "equipment/fix/ConsumeSimpleItem.h"
#include "equipment/fix/FixEquipMainData.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(FixConsumeListView) {}

namespace
{
constexpr const char* FoodPath = "Assets/Prefab/UI/MainCity/FixEquip/Part_FixEquipGoodsItems.prefab";
}

void FixConsumeListView::Show(int32_t consumeType, std::function<void(int32_t)> whenSelected)
{
    if (auto* const view = UIManager::Instance().ShowView<FixConsumeListView>({.data = consumeType}))
    {
        view->SelectOneItem = std::move(whenSelected);
    }
}

void FixConsumeListView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
}

void FixConsumeListView::OnBindViewElements()
{
    OnClick("offset/Btn_Challenge", [this] { Close(); });
}

void FixConsumeListView::InitData(const ViewData& data)
{
    // Works on clones, since the counts are lowered below and the bag's own stacks must not
    // change.
    GameData::ItemList left;
    for (const auto& stack : GameData::Instance().GetItemDataByConsumeType(Read<Data>(data)))
    {
        left.push_back(stack->Clone());
    }
    for (const auto& slot : FixEquipMainData::Instance().CurExpConsumeList())
    {
        const auto stack = std::ranges::find(left, slot->ItemId, &tagItemData::modelId);
        // The order matters: empty slots are skipped, the end is ruled out before the stack is
        // read, and only then is its count lowered. A stack of 3 with three slots holding 1 each
        // goes to 2, 1 and 0, and is then erased.
        if (slot->Count > 0 && stack != left.end() && ((*stack)->count -= slot->Count) < 1)
        {
            left.erase(stack);
        }
    }
    // Can be empty although the bag has such items, when the slots hold all of them.
    Find("offset/Bg/Tips")->SetActive(left.empty());
    for (const auto& stack : left)
    {
        AddRow(stack->modelId, stack->count);
    }
    Find<Grid>("offset/Scroll View/Grid")->LayOutNow();
}

void FixConsumeListView::AddRow(int32_t modelId, int32_t count)
{
    SceneObject* const row = Pools::CreateFromCommonPool(FoodPath, Find("offset/Scroll View/Grid"));
    const auto item = ItemCfgHelper::getConsumeCfg(modelId);
    if (!row || !item)
    {
        return;
    }
    GameUtil::LoadHeadIcon(UIUtility::Find<Picture>(*row, "head/icon"), item->icon);
    UIUtility::Find<Sprite>(*row, "head/kuang")->SetSpriteName(SpriteUtil::GetGoodsQuality(item->quality));
    UIUtility::Find<Label>(*row, "head/number")->SetText(std::to_string(count));
    UIUtility::Find<Label>(*row, "Expname")->SetText(item->name);
    UIUtility::Find<Label>(*row, "Exp/num")->SetText("+" + std::to_string(item->value));
    UIUtility::SetClick(*row, "",
                        [this, modelId]
                        {
                            // The callback is moved out before it is called, so a second tap finds
                            // none and can't choose twice.
                            if (const auto select = std::exchange(SelectOneItem, {}))
                            {
                                select(modelId);
                            }
                            Close();
                        });
}

void FixConsumeListView::OnHideView()
{
    // Closing without a choice leaves the callback set, and with it whatever it captured, so it is
    // released here. The rows go too, or the next opening would add its own below them.
    SelectOneItem = {};
    GameUtil::DeleteAllChildrenToCommonPool(Find("offset/Scroll View/Grid"));
}
