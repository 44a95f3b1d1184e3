/*
 * Fills one entry of a list with an item or a hero. SetData and ShowHero look up a table row, then
 * set picture, frame, name, count and marks, mostly through Show, SetText and SetSprite, which
 * find the child by name on each call. Only SetData keeps its item for ItemCache() and renames the
 * tag. Click and press handlers are hung on the entry, its tag or its "Reduce" child.
 */
#include "items/rewards/PartRewardItem.h"

#include "engine/scene/Collider.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/items/RoleQualityColorCfg.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/CommonTipsLogic.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "util/Numbers.h"

#include <algorithm>

using engine::EventListener;
using engine::SceneObject;

COMPONENT_TYPE(PartRewardItem) {}

void PartRewardItem::OnWake()
{
    // Found once and kept, since SetData renames the object and a later search for "TagId" would
    // miss it.
    m_tag = Owner()->FindChild("TagId");
}

std::string PartRewardItem::GetPartItemTemplate()
{
    return "Assets/Prefab/UI/MainCity/Common/Part_RewardItem.prefab";
}

// --- items

void PartRewardItem::SetData(int32_t templateId, int32_t count, bool showEffect, bool showTip, bool showName,
                             bool showCount)
{
    const auto item = std::make_shared<tagItemData>();
    item->init(templateId);
    item->count = count;
    SetData(item, showEffect, showTip, showName, showCount);
}

void PartRewardItem::SetData(const std::shared_ptr<tagItemData>& itemData, bool showEffect, bool showTip, bool showName,
                             bool showCount)
{
    m_item = itemData;
    if (m_tag)
    {
        // A count below 1 is written as 1: item 801001 with count 0 becomes "801001_1".
        m_tag->SetName(std::to_string(itemData->modelId) + "_" + std::to_string(std::max(itemData->count, 1)));
    }
    const auto row = ItemCfgHelper::GetConfig(itemData->modelId);
    if (!row)
    {
        return;
    }
    ShowPicture(row->icon);
    SetQualityIcon(SpriteUtil::GetGoodsQuality(row->quality));
    ShowNameAndCount(RoleQualityColorCfgHelper::Paint(row->name, row->quality), itemData->count, showName, showCount);
    // Must follow ShowNameAndCount: for a whole weapon it hides the count again, even with
    // showCount.
    ShowMarks(*itemData);
    SetEffectShow(showEffect);
    AddTip(showTip, itemData->modelId);
}

void PartRewardItem::ShowMarks(const tagItemData& item)
{
    const auto kind = ItemCfgHelper::GetItemTypeById(item.modelId);
    const auto weapon = ItemCfgHelper::getMagicCfg(item.modelId);
    const bool isWholeWeapon = weapon && weapon->magicType == 2;
    const auto attribute = [&item](ItemBag::EItemAttributeType type)
    { return ParseInt(item.getExtendAttr(type).value_or(std::string())); };

    // Parts are switched off as well as on, as the entry may still show the marks of an earlier
    // item.
    SetSeletBoxShow(false);
    SetSeletGouShow(false);
    SetMagicTypeIconShow(isWholeWeapon);
    SetMagicLevelShow(isWholeWeapon);
    SetStateShow(isWholeWeapon && attribute(ItemBag::Magic_State) == 1);
    if (isWholeWeapon)
    {
        SetMagicTypeIcon(SpriteUtil::GetMagicAttackType(weapon->attackType));
        // A stored level "7" is shown as it is, "0" as "1".
        SetMagicLevel(std::to_string(std::max(attribute(ItemBag::Magic_Level), 1)));
        SetCountShow(false);
    }
    const bool isPiece = kind == ItemBag::Piece || (weapon && !isWholeWeapon);
    // The flag is for pieces, weapons that are not whole, and soul stones. Its sprite is set even
    // while it is hidden.
    SetFlagShow(isPiece || kind == ItemBag::SoulStone);
    SetFlag(isPiece ? "JiaoBiao_SuiPian" : "JiaoBiao_LingHunShi");
}

// --- heroes

void PartRewardItem::SetHeroData(int32_t modelId, int32_t count, int32_t star)
{
    // A local will do, as ShowHero does not keep it; ItemCache() still gives the latest item.
    tagItemData hero;
    hero.modelId = modelId;
    hero.count = count;
    hero.star = star;
    ShowHero(hero, true, true, false);
}

void PartRewardItem::ShowHero(const tagItemData& hero, bool showTip, bool showName, bool showCount)
{
    // Rows are keyed by model and star, and stars below 1 count as 1: hero 1001 with star 0 looks
    // up "1001_1".
    const auto row =
        CONFIG_role::RoleCfg::GetByKey(std::to_string(hero.modelId) + "_" + std::to_string(std::max(hero.star, 1)));
    if (!row)
    {
        return;
    }
    ShowPicture(row->battleIcon);
    SetQualityIcon(SpriteUtil::GetHeroQuality(row->qualityId));
    // Paint wants a colour number, not the hero's quality id, so it is converted first.
    const int32_t colour = RoleQualityCfgHelper::ColourOf(row->qualityId);
    ShowNameAndCount(RoleQualityColorCfgHelper::Paint(row->name, colour), hero.count, showName, showCount);
    // A hero has none of the item marks; those of an item shown here before must go.
    SetSeletBoxShow(false);
    SetSeletGouShow(false);
    SetMagicTypeIconShow(false);
    SetMagicLevelShow(false);
    SetStateShow(false);
    SetFlagShow(false);
    AddTip(showTip, hero.modelId);
}

// --- parts

void PartRewardItem::ShowPicture(const std::string& path)
{
    constexpr float Size = 80; // of the longer side
    if (auto* picture = Owner()->Get<engine::Picture>("Icon"))
    {
        GameUtil::LoadHeadIcon(picture, path);
        GameUtil::MakeTexture2PrefectScale(Size, picture);
    }
}

void PartRewardItem::ShowNameAndCount(const std::string& name, int32_t count, bool showName, bool showCount)
{
    // Texts are set even when hidden, so a later SetNameShow(true) or SetCountShow(true) shows the
    // right ones. A count below 1 gives an empty text.
    SetItemName(name);
    SetNameShow(showName);
    SetItemCount(count < 1 ? "" : std::to_string(count));
    SetCountShow(showCount);
}

void PartRewardItem::AddTip(bool showTip, int32_t id)
{
    if (showTip)
    {
        UIItemTipsMgr::AddItemTip(Owner(), std::to_string(id));
    }
}

void PartRewardItem::Show(std::string_view path, bool isShown)
{
    SceneObjectExtension::FastVisible(Owner()->FindChild(path), isShown);
}

void PartRewardItem::SetText(std::string_view path, const std::string& text)
{
    if (auto* label = Owner()->Get<engine::Label>(path))
    {
        label->SetText(text);
    }
}

void PartRewardItem::SetSprite(std::string_view path, const std::string& sprite)
{
    if (auto* widget = Owner()->Get<engine::Sprite>(path))
    {
        widget->SetSpriteName(sprite);
    }
}

bool PartRewardItem::isStateLableVisible() const
{
    const SceneObject* state = Owner()->FindChild("state");
    return state && state->IsActive();
}

void PartRewardItem::ChangeNameColor(const std::string& color)
{
    if (auto* label = Owner()->Get<engine::Label>("Name"))
    {
        // Old colour marks are taken off first, so they do not nest: "[ff0000]Sword[-]" with
        // "00ff00" becomes "[00ff00]Sword[-]".
        label->SetText("[" + color + "]" + engine::Label::WithoutMarks(label->Text()) + "[-]");
    }
}

void PartRewardItem::SetBoxColliderSize(engine::Vec3 size)
{
    auto* collider = Owner()->GetOrAdd<engine::BoxCollider>();
    if (auto* widget = Owner()->Get<engine::Widget>())
    {
        // Otherwise the widget could fit the collider to itself again and undo the size set below.
        widget->SetColliderSize(engine::ColliderSize::Never);
    }
    collider->size = size;
}

void PartRewardItem::GrayItem(bool isGray)
{
    GameUtil::GrayTexture(Owner()->Get<engine::Picture>("Icon"), isGray);
    GameUtil::GraySprite(Owner()->Get<engine::Sprite>("Quality"), isGray);
    GameUtil::GraySprite(Owner()->Get<engine::Sprite>("MagicType"), isGray);
}

// --- touches

namespace
{

// An object that is not there is passed over. The handler is copied and called unchecked, so it
// must not be empty: calling an empty std::function throws.
void SetClick(SceneObject* object, const std::function<void()>& handler)
{
    if (object)
    {
        EventListener::Get(*object).onClick = [handler](SceneObject&) { handler(); };
    }
}

void SetPress(SceneObject* object, const std::function<void(bool)>& handler)
{
    if (object)
    {
        EventListener::Get(*object).onPress = [handler](SceneObject&, bool isPressed) { handler(isPressed); };
    }
}

} // namespace

void PartRewardItem::SetItemClickHandler(const std::function<void()>& handler)
{
    // Entry and tag get the same handler, so a click on either counts. m_tag is found in OnWake,
    // which must have run before.
    SetClick(Owner(), handler);
    SetClick(m_tag.Get(), handler);
}

void PartRewardItem::SetItemPressHandler(const std::function<void(bool)>& handler)
{
    SetPress(Owner(), handler);
}

void PartRewardItem::SetReduceClickHandler(const std::function<void()>& handler)
{
    SetClick(Owner()->FindChild("Reduce"), handler);
}

void PartRewardItem::SetReducePressHandler(const std::function<void(bool)>& handler)
{
    SetPress(Owner()->FindChild("Reduce"), handler);
}
