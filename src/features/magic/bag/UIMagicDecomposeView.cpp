/*
 * Shows what comes out of taking a weapon or its pieces apart, and lets the player set how many to
 * take. RefreshView stores the item, builds a row for each kind of goods with the count that one
 * unit yields, and then sets the number to 1. Every change of the number goes through
 * setItemCount, which updates the buttons and has the rows multiply their counts. Part of the
 * yield may come from the experience a weapon has gathered, converted into an item that carries
 * experience.
 */
#include "magic/bag/UIMagicDecomposeView.h"

#include "core/GameDebug.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "hero/RoleCfgHelper.h"
#include "items/rewards/PartRewardItem.h"
#include "items/widgets/ItemSlot.h"
#include "magic/MagicCells.h"
#include "magic/MagicUtil.h"
#include "magic/bag/MagicWeaponLogic.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UITableExtension.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

#include <cmath>

using engine::Button;
using engine::Label;
using engine::SceneObject;
using ItemNameSpace::ItemSlot;
using UIUtility::Find;

COMPONENT_TYPE(UIMagicDecomposeView) {}
COMPONENT_TYPE(MagicDecomposeItem) {}

namespace
{

constexpr const char* RowGrid = "Container/Scroll View/Grid";

/// All that the weapon has eaten.
int32_t ExperienceOf(const tagItemData& weapon)
{
    // A weapon without the attribute counts as level 1. Text that isn't a number is logged and
    // treated as level 1 too.
    const std::string levelText = weapon.getExtendAttr(ItemBag::Magic_Level).value_or("1");
    const auto level = TryParseInt(levelText);
    if (!level)
    {
        GameDebug::LogError("magic item data corrupted, invalid level property:" + levelText);
    }
    const int32_t experience = MagicItemExt::GetCurrentExp(weapon);
    if (level.value_or(1) <= 1)
    {
        return experience;
    }
    // The level is known to hold a number here, since a failed parse has already returned above.
    // With level 3, 40 gathered in it and a full total of 300 for level 2, the result is 340. If
    // that total is missing, just the 40 count.
    const auto before = ItemCfgHelper::GetMagicFullExp(*level - 1);
    if (!before)
    {
        GameDebug::LogError("can not find MagicExp of level:" + std::to_string(*level - 1));
    }
    return experience + before.value_or(0);
}

/// How many things that carry experience the weapon's own is worth.
int32_t ConvertedCount(const MagicCfg& row, const tagItemData& weapon)
{
    const auto carrier = ItemCfgHelper::getConsumeCfg(ParseInt(row.conversionGoods));
    // The carrier's value is the divisor below, so a missing row or a value of 0 or less has to
    // end here.
    if (row.coefficient == 0 || !carrier || carrier->value <= 0)
    {
        return 0;
    }
    const auto experience = static_cast<float>(ExperienceOf(weapon));
    // Fractions are lost: 340 experience with a coefficient of 0.5 and a carrier worth 50 makes
    // 6.8 halves of 25, which is 3.4 carriers, and 3 are given.
    return ToInt(std::floor(experience * row.coefficient / static_cast<float>(carrier->value)));
}

} // namespace

// --- the panel

void UIMagicDecomposeView::OnWake()
{
    // The handlers read m_tagData at the moment of the click, so one binding serves every item
    // shown later, but RefreshView must have set it first. The limits are checked here again and
    // don't depend on the look of the buttons. With 5 pieces and 4 chosen, a click gives 5 and
    // greys this button and the one for the maximum.
    UIUtility::SetClick(*Owner(), "Container/AddBtn",
                        [this]
                        {
                            if (m_currentNum < m_tagData->count)
                            {
                                const int32_t count = m_currentNum + 1;
                                setItemCount(count, count < m_tagData->count, true);
                            }
                        });
    UIUtility::SetClick(*Owner(), "Container/MinusBtn",
                        [this]
                        {
                            if (m_currentNum > 1)
                            {
                                const int32_t count = m_currentNum - 1;
                                setItemCount(count, true, count > 1);
                            }
                        });
    UIUtility::SetClick(*Owner(), "Container/MaxBtn", [this] { setItemCount(m_tagData->count, false, true); });
    UIUtility::SetClick(*Owner(), "FenjieAnniu",
                        [this] { MagicWeaponLogic::Instance().decomBtnClickHandler(m_tagData->id, m_currentNum); });
}

void UIMagicDecomposeView::RefreshView(const std::shared_ptr<tagItemData>& item)
{
    // Stored first, because showItem takes the weapon's experience from it. The item must have a
    // config row, as the row is used below without a check.
    m_tagData = item;
    const auto row = MagicUtil::RowOf(item);
    auto& cell = MagicCells::GetOrMake(*Find(*Owner(), "GoodContainer"), "Weapon",
                                       PartRewardItem::GetPartItemTemplate(), ViewID::New_UI_MagicWeapon);
    cell.SetLocalPosition({-57, 71, 0});
    cell.GetOrAdd<PartRewardItem>()->SetData(item, false, false, false, true);
    cell.GetOrAdd<PartRewardItem>()->SetStateShow(false);
    Find<Label>(*Owner(), "GoodContainer/LableName")->SetText(row->name);
    Find<engine::Sprite>(*Owner(), "GoodContainer/attackType")
        ->SetSpriteName(RoleCfgHelper::GetAttackTypeStr(row->attackType));
    showItem(*row);
    // Follows showItem, since it writes the numbers into the rows made there. Only pieces start
    // with the buttons for more lit.
    setItemCount(1, MagicUtil::IsPiece(*row), false);
    Find<engine::ScrollView>(*Owner(), "Container/Scroll View")->ResetPosition();
}

void UIMagicDecomposeView::showItem(const MagicCfg& row)
{
    m_rows = 0;
    int32_t converted = row.decomposeGoods.empty() ? 0 : ConvertedCount(row, *m_tagData);
    const int32_t carrier = ParseInt(row.conversionGoods);
    for (const TagItemInfo& goods : MagicUtil::GetItemsByString(row.decomposeGoods))
    {
        // The converted experience joins the row of the same goods, and the exchange sets it to 0
        // so that it is added once. With 2 carriers among the goods and 3 converted, one row shows
        // 5; if the carrier isn't among the goods, the 3 get a row of their own below.
        AddRow(goods.itemID, goods.itemNum + (goods.itemID == carrier ? std::exchange(converted, 0) : 0));
    }
    if (converted >= 1)
    {
        AddRow(carrier, converted);
    }
    UITableExtension::HideFrom(*Find(*Owner(), RowGrid), m_rows);
    Find<engine::Grid>(*Owner(), RowGrid)->LayOutNow();
}

void UIMagicDecomposeView::AddRow(int32_t item, int32_t countOfOne)
{
    SceneObject* const grid = Find(*Owner(), RowGrid);
    // Lines from an earlier item are reused by position, and the template is copied only when they
    // run out. A reused line may have been hidden by showItem, so it is switched on again.
    SceneObject* const line = m_rows < static_cast<size_t>(grid->ChildCount())
                                  ? grid->Child(static_cast<int32_t>(m_rows))
                                  : SceneObject::Copy(*Find(*Owner(), "Container/Scroll View/item"), grid);
    ++m_rows;
    line->SetActive(true);
    line->GetOrAdd<MagicDecomposeItem>()->UpdateItem(item, countOfOne);
}

void UIMagicDecomposeView::setItemCount(int32_t count, bool isMoreLit, bool isLessLit)
{
    m_currentNum = count;
    // The buttons for one more and for the maximum share one state, as both are of use only below
    // the limit.
    GameUtil::GrayBtn(Find<Button>(*Owner(), "Container/AddBtn"), !isMoreLit);
    GameUtil::GrayBtn(Find<Button>(*Owner(), "Container/MaxBtn"), !isMoreLit);
    GameUtil::GrayBtn(Find<Button>(*Owner(), "Container/MinusBtn"), !isLessLit);
    Find<Label>(*Owner(), "Container/bg/Label")->SetText(std::to_string(m_currentNum));
    for (const auto* const line : Find(*Owner(), RowGrid)->GetAllInSubtree<MagicDecomposeItem>())
    {
        line->SetCount(m_currentNum);
    }
}

// --- its rows

void MagicDecomposeItem::UpdateItem(int32_t item, int32_t countOfOne)
{
    constexpr float Scale = 0.8f;
    m_count = countOfOne;
    ItemSlot* slot = Owner()->GetInSubtree<ItemSlot>(true);
    // The slot is made on the first use of the line and scaled just then; later updates find it
    // again. If none can be made, the name is still shown.
    if (!slot && (slot = ItemSlot::Create(Owner())))
    {
        slot->SetScale(Scale);
    }
    const ItemNameSpace::ItemInfo info(item);
    if (slot)
    {
        slot->UpdateWithData(info);
        // The slot's own name is blanked because the line has a separate label for it.
        slot->SetName("");
    }
    Find<Label>(*Owner(), "labelName")->SetText(info.getName());
}

void MagicDecomposeItem::SetCount(int32_t count) const
{
    // The stored count is for a single unit: 3 pieces that yield 5 each show x15.
    Find<Label>(*Owner(), "labelNum")->SetText("x" + std::to_string(count * m_count));
}
