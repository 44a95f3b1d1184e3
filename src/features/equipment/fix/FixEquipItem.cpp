/*
 * Draws one cell of the row of fix-equips and passes on its clicks. Each update first copies the
 * record into the cell's data object, then decides on the arrow and redraws, because the lock, the
 * arrow and the icon are all read from that object. The object is refilled in place, so whoever
 * holds it sees the new piece after an update.
 */
#include "equipment/fix/FixEquipItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "equipment/fix/FixEquipItemData.h"
#include "equipment/fix/FixEquipWidgets.h"
#include "items/ItemUtils.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(FixEquipItem) {}

using engine::SceneObject;
using UIUtility::Find;

namespace
{

/// The two places for pieces that eat open one after the other.
bool IsLeft(const FixEquipItemData& item)
{
    // Counted among all pieces of the hero, those of the normal kind first.
    // FixEquipItemData::ConsumeItemType uses the same number and has to change with it.
    constexpr int32_t LeftPlace = 4;
    return item.Index() == LeftPlace;
}

// A normal piece is open whatever its place; for the other kind the place alone picks the limit to
// check.
bool IsPlaceOpen(const FixEquipItemData& item)
{
    return item.IsNormEquip() ||
           OpenLevelLimitHelper::CheckOpenIsTips(
               IsLeft(item) ? eOpenLevelType::FIX_EXP_LEFT : eOpenLevelType::FIX_EXP_RIGHT, false);
}

} // namespace

// Made once and never replaced, so ItemData is not null even before the first update.
FixEquipItem::FixEquipItem() : m_ItemData(std::make_shared<FixEquipItemData>()) {}

FixEquipItem* FixEquipItem::Create(SceneObject* parent)
{
    SceneObject* const cell = UIPoolManager::Instance().GetUITemplate(PAHT, ViewID::UIFixEquip);
    return UIUtility::AddPartToTarget<FixEquipItem>(parent, cell);
}

void FixEquipItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "",
                        [this]
                        {
                            // Looked up at the click, so the event may be set or changed after the
                            // cell has been created.
                            if (m_ItemClickEvent)
                            {
                                m_ItemClickEvent(*this);
                            }
                        });
}

void FixEquipItem::UpdateByNormalData(const FixNormEquipDataItem& item, int32_t index)
{
    m_ItemData->UpdateByNormData(item, index);
    const auto cost = FixNormEquipCostData::GetLevelCostCfg(m_ItemData->EquipCfg().levelCostPlanId, item.level);
    // Without a cost row for the level there is no arrow. The cost type has to be turned into a
    // currency before the player's money can be compared.
    const bool canPay = cost && ItemUtils::IsEnoughMoney(FixEquipPlans::CurrencyOf(cost->costType), cost->costCount);
    Find(*Owner(), "Arrow")->SetActive(canPay && !m_ItemData->IsReachMaxLv());
    UpdateItemView();
}

void FixEquipItem::UpdateByExpData(const FixExpEquipDataItem& item, int32_t index)
{
    m_ItemData->UpdateByExpData(item, index);
    // The index decides which items it eats, so the data must be updated first. One fitting item
    // is enough for the arrow, even if it does not fill a level.
    const bool hasFood = !GameData::Instance().GetItemDataByConsumeType(m_ItemData->ConsumeItemType()).empty();
    Find(*Owner(), "Arrow")->SetActive(IsPlaceOpen(*m_ItemData) && hasFood && !m_ItemData->IsReachMaxLv());
    UpdateItemView();
}

// A closed place shows the lock instead of the level, but icon, quality frame and stars are filled
// either way.
void FixEquipItem::UpdateItemView()
{
    const bool isOpen = IsPlaceOpen(*m_ItemData);
    Find(*Owner(), "lock")->SetActive(!isOpen);
    Find(*Owner(), "Label")->SetActive(isOpen);
    GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "icon"), m_ItemData->IconPath());
    Find<engine::Sprite>(*Owner(), "Sprite")->SetSpriteName(SpriteUtil::GetGoodsQuality(m_ItemData->Quality()));
    FixEquipWidgets::ShowStars(*Find(*Owner(), "Table"), m_ItemData->Star());
    Find<engine::Label>(*Owner(), "Label")
        ->SetText(FormatText(Text(TextKey::FixEquipLevel), {m_ItemData->CurrentLevel()}));
}

// Shows a toast on each call for a closed place, so it suits a player's action; IsPlaceOpen is the
// test for drawing.
bool FixEquipItem::CheckIsOpen() const
{
    const bool isOpen = IsPlaceOpen(*m_ItemData);
    if (!isOpen)
    {
        UIMsgTips::Show(
            ChineseCfgHelper::Instance().GetString(IsLeft(*m_ItemData) ? "FixEquipLvLimit1" : "FixEquipLvLimit2"));
    }
    return isOpen;
}

void FixEquipItem::SetSelected(bool isSelected)
{
    Find(*Owner(), "xuanzhong")->SetActive(isSelected);
}

void FixEquipItem::SetRedPointState(bool isShown)
{
    Find(*Owner(), "HotPoint")->SetActive(isShown);
}

void FixEquipItem::GrayItem(bool isGray)
{
    GameUtil::GrayTexture(Find<engine::Picture>(*Owner(), "icon"), isGray);
}

// UpdateItemView does not touch the name, so this must be called again after the cell gets another
// piece or its first star, which brings another name.
void FixEquipItem::ShowName()
{
    Find(*Owner(), "desc")->SetActive(true);
    Find<engine::Label>(*Owner(), "desc")->SetText(m_ItemData->Name());
}
