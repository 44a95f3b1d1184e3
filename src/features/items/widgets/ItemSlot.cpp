/*
 * Fills a small cell from an ItemInfo: name, quality, count, picture, selection mark and corner
 * flag. Create makes the cell from its template, OnWake hides the marks, and UpdateWithData stores
 * the item, binds the handlers and draws. With SHOP_STYLE the drawing is skipped, but item,
 * handlers and tip are still set. ItemInfo looks up its table row once, when it is built from an
 * ID, and without a row its name and icon are empty and its quality is 0.
 */
#include "items/widgets/ItemSlot.h"

#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/ItemUtils.h"
#include "items/widgets/PartItemIcon.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/CommonTipsLogic.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

#include <algorithm>
#include <cmath>

using engine::SceneObject;
using SceneObjectExtension::FastVisible;
using UIUtility::Find;

namespace ItemNameSpace
{

COMPONENT_TYPE(ItemSlot) {}

namespace
{

// Indexed by SlotSelectType, so the order has to follow that enum, and a new value there needs an
// entry here.
constexpr const char* SelectSprites[] = {"", "Gezi_Target", "ect_ranks_choice_LvSe"};

void ShrinkText(engine::Label& label, float factor)
{
    constexpr int32_t Smallest = 18;
    // Rounds down and stops at 18: a size of 24 becomes 21 at a factor of 0.9, and 18 instead of
    // 12 at 0.5.
    label.SetFontSize(std::max(Smallest, static_cast<int32_t>(std::floor(label.FontSize() * factor))));
}

} // namespace

// --- the item

ItemInfo::ItemInfo(int32_t itemID, int32_t num, int32_t slotIndex, std::string playerID)
    : itemID(itemID), num(num), slotIndex(slotIndex), playerID(std::move(playerID)),
      cfg(itemID > 0 ? ItemCfgHelper::GetConfig(itemID) : nullptr)
{
}

std::string ItemInfo::GetNameWithPostfix() const
{
    // The row is checked first, so an unknown item gives an empty string and not a postfix alone.
    return getName() + (cfg && GetItemType() == ItemBag::Piece ? Text(TextKey::Piece) : "");
}

ItemBag::EItemTypeDef ItemInfo::GetItemType() const
{
    return ItemCfgHelper::GetItemTypeById(itemID);
}

// --- the slot

ItemSlot* ItemSlot::Create(SceneObject* parent)
{
    return UIUtility::AddPartToTarget<ItemSlot>(parent, UIPoolManager::Instance().GetUITemplate(Path));
}

void ItemSlot::OnWake()
{
    // setSelectState brings back the first of these. Nothing in this class shows the other two, so
    // whoever sets a cut handler has to show bg/Reduce himself.
    for (const char* part : {"bg/Select", "bg/Reduce", "bg/Hot"})
    {
        FastVisible(Owner()->FindChild(part), false);
    }
}

void ItemSlot::UpdateWithData(ItemInfo item, const ItemShowInfo& show, BtnEventHandler onSelect, BtnEventHandler onCut)
{
    m_item = std::move(item);
    SetItemClickedDelegate(std::move(onSelect));
    SetCutClickedHandler(std::move(onCut));
    if (show.showType != SlotShowType::SHOP_STYLE)
    {
        ShowBasicElements(show.selectType);
    }
    // Outside the check above, so slots in SHOP_STYLE can have a tip as well.
    if (show.isShowTip)
    {
        UIItemTipsMgr::AddItemTip(Owner(), std::to_string(m_item.itemID));
    }
}

void ItemSlot::ShowBasicElements(SlotSelectType selectType)
{
    SetName(m_item.getName());
    Find<engine::Sprite>(*Owner(), "bg/Quality")->SetSpriteName(SpriteUtil::GetGoodsQuality(m_item.GetQuality()));
    // A count of 0 or less clears the label, which also removes the number of an item shown
    // before.
    Find<engine::Label>(*Owner(), "Count")->SetText(m_item.num > 0 ? std::to_string(m_item.num) : "");
    GameUtil::LoadPic(Owner()->FindChild("bg/Icon"), m_item.cfg ? ItemUtilExt::PictureOf(m_item.itemID) : "");
    // This only chooses the picture of the mark; whether it is visible is up to setSelectState.
    Find<engine::Sprite>(*Owner(), "bg/Select")->SetSpriteName(SelectSprites[static_cast<int32_t>(selectType)]);
    ShowFlag();
}

void ItemSlot::ShowFlag()
{
    const bool isPiece = PartItemIcon::IsShowDebris(m_item.itemID);
    const bool isSoulStone = m_item.GetItemType() == ItemBag::SoulStone;
    auto* flag = Find<engine::Sprite>(*Owner(), "bg/Flag");
    // A piece goes before a soul stone. Sprite and visibility are set for plain items too, so a
    // slot that is filled again loses the flag of its former item.
    flag->SetSpriteName(isPiece ? "JiaoBiao_SuiPian" : isSoulStone ? "JiaoBiao_LingHunShi" : "");
    flag->Owner()->SetActive(isPiece || isSoulStone);
}

void ItemSlot::SetItemClickedDelegate(BtnEventHandler handler)
{
    if (handler)
    {
        // Assigning replaces the former callback instead of adding to it. The lambda keeps its own
        // copy of the handler but only a pointer to the slot, so the slot has to live as long as
        // its clicks can arrive.
        engine::EventListener::Get(*Owner()).onClick = [this, handler](SceneObject&) { handler(*this); };
    }
}

void ItemSlot::SetCutClickedHandler(BtnEventHandler handler)
{
    SceneObject* minus = Owner()->FindChild("bg/Reduce");
    if (minus && handler)
    {
        engine::EventListener::Get(*minus).onClick = [this, handler](SceneObject&) { handler(*this); };
    }
}

bool ItemSlot::isSelected() const
{
    const SceneObject* mark = Owner()->FindChild("bg/Select");
    return mark && mark->IsActive();
}

void ItemSlot::setSelectState(bool isSelected)
{
    FastVisible(Owner()->FindChild("bg/Select"), isSelected);
}

void ItemSlot::SetName(const std::string& name)
{
    Find<engine::Label>(*Owner(), "Name")->SetText(name);
}

void ItemSlot::SetScale(float factor)
{
    constexpr float Smallest = 0.1f;
    // The present scale is checked as well: a slot already at 0.1 or less stays as it is, whatever
    // the factor.
    if (factor <= Smallest || Owner()->LocalScale().x <= Smallest)
    {
        return;
    }
    Owner()->SetLocalScale({factor, factor, 1});
    ShrinkText(*Find<engine::Label>(*Owner(), "Name"), factor);
    ShrinkText(*Find<engine::Label>(*Owner(), "Count"), factor);
}

void ItemSlot::SetSize(float width, float height)
{
    constexpr float Nothing = 0.01f;
    const auto* widget = Owner()->Get<engine::Widget>();
    // All four sizes have to exceed 0.01, which rules out a division by zero below.
    if (widget && std::min({width, height, widget->Width(), widget->Height()}) > Nothing)
    {
        // The smaller ratio keeps the proportions and fits both sides: a widget of 100 by 100 put
        // into 50 by 80 gets min(0.5, 0.8) = 0.5.
        SetScale(std::min(width / widget->Width(), height / widget->Height()));
    }
}

} // namespace ItemNameSpace
