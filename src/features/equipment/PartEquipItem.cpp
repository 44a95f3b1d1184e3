/*
 * Draws one equipment cell by finding the children of its prefab by name and setting their
 * picture, frame, texts and visibility. SetData fills in the piece and puts plus sign and grey
 * back to normal, so SetItemState, IconGray and Selected belong after it. The quality remembered
 * by SetData is what IconGray later uses for the frame. Clicks go out through ItemClick, which
 * hands over the cell itself so that its owner can ask for index or data.
 */
#include "equipment/PartEquipItem.h"

#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "playerdata/EquipDataHolder.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleTables.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

using engine::Picture;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(PartEquipItem) {}

namespace
{

// What a cell shows for one state: a sprite for the plus sign and a line of text.
struct StateLook
{
    const char* plus; // none is hidden
    TextKey text;
};

StateLook LookOf(EquipItemState state)
{
    switch (state)
    {
    case EquipItemState::Green_CanWear:
        return {"btn_JiaHao_02", TextKey::CanBeEquipped};
    case EquipItemState::Gray_CanWear:
        return {"btn_JiaHao", TextKey::LevelTooLowToEquip};
    case EquipItemState::Green_CanCompose:
        return {"btn_JiaHao_02", TextKey::CanBeComposed};
    case EquipItemState::Gray_CanCompose:
        return {"btn_JiaHao", TextKey::CanBeComposed};
    case EquipItemState::MateAvailable:
        return {"btn_JiaHao_04", TextKey::CanBeGained};
    // On and None end here too, but SetItemState shows neither plus nor text for them.
    default:
        return {"", TextKey::NothingEquipped};
    }
}

} // namespace

PartEquipItem* PartEquipItem::Create(SceneObject* parent, int32_t index)
{
    constexpr const char* path = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Equip/Part_EquipItem.prefab";
    auto* const item = UIUtility::AddPartToTarget<PartEquipItem>(parent, UIPoolManager::Instance().GetUITemplate(path));
    if (item)
    {
        item->m_index = index;
    }
    return item;
}

void PartEquipItem::OnWake()
{
    // ItemClick is read at the time of the click, so an owner may set it after the cell was
    // created.
    engine::EventListener::Get(*Owner()).onClick = [this](SceneObject&)
    {
        if (ItemClick)
        {
            ItemClick(*this);
        }
    };
}

void PartEquipItem::SetData(int32_t modelId, int32_t attachLevel)
{
    Owner()->SetName("equip_" + std::to_string(modelId));
    m_id = modelId;
    if (const auto row = ItemCfgHelper::getHeroEquipCfg(modelId))
    {
        // Must be set before IconGray below, which picks the frame from it. With no row both
        // picture and quality stay as they were.
        m_quality = row->quality;
        GameUtil::LoadHeadIcon(Find<Picture>(*Owner(), "icon"), row->icon);
    }
    // The table is keyed by the level as text, and the label shows the row's star level, not the
    // level itself: a row with starLevel 3 gives "+3", one with 0 or no row gives nothing.
    const auto attach = CONFIG_role::EquipAttachCfg::GetByKey(std::to_string(attachLevel));
    const bool hasLevel = attach && attach->starLevel > 0;
    Find<engine::Label>(*Owner(), "Lv")->SetText(hasLevel ? "+" + std::to_string(attach->starLevel) : "");
    Show("add", false);
    IconGray(false);
}

void PartEquipItem::SetData(const std::shared_ptr<EquipItem>& equip)
{
    // The icon isn't cleared for an empty piece; hiding it is left to IsEmpty.
    m_data = equip;
    if (equip)
    {
        SetData(equip->modelId, equip->level);
    }
    else
    {
        Find<engine::Label>(*Owner(), "Lv")->SetText("");
    }
}

void PartEquipItem::SetItemState(EquipItemState state)
{
    itemState = state;
    const bool saysNothing = state == EquipItemState::On || state == EquipItemState::None;
    const StateLook look = LookOf(state);
    // The plus needs a sprite name as well: an empty one hides it while the text stays.
    Show("add", !saysNothing && *look.plus);
    Show("text", !saysNothing);
    // Only On and None take the grey away. The other states leave it as it is, so a caller sets it
    // with IconGray.
    if (saysNothing)
    {
        IconGray(false);
        return;
    }
    Find<Sprite>(*Owner(), "add")->SetSpriteName(look.plus);
    Find<engine::Label>(*Owner(), "text")->SetText(Text(look.text));
}

void PartEquipItem::IsEmpty(bool isEmpty)
{
    Show("icon", !isEmpty);
    Show("GeZi", !isEmpty);
    Show("text", false);
    Show("add", false);
}

void PartEquipItem::IconGray(bool isGray)
{
    auto* icon = Find<Picture>(*Owner(), "icon");
    GameUtil::GrayTexture(icon, isGray);
    // Selected writes the alpha of the same icon, so whichever is called last wins. After SetData,
    // which ends in IconGray(false), the icon is at 1 until Selected dims it again.
    icon->SetAlpha(isGray ? 0.5f : 1);
    Find<Sprite>(*Owner(), "GeZi")->SetSpriteName(SpriteUtil::GetGoodsQuality(isGray ? 0 : m_quality));
}

void PartEquipItem::Selected(bool isSelected)
{
    Owner()->SetLocalScale(engine::Vec3(isSelected ? 1.1f : 1));
    for (const char* part : {"GeZi", "icon", "bg"})
    {
        Find<engine::Widget>(*Owner(), part)->SetAlpha(isSelected ? 1 : 0.5f);
    }
}

SceneObject* PartEquipItem::Icon() const
{
    return Find(*Owner(), "icon");
}

void PartEquipItem::Show(std::string_view part, bool isShown) const
{
    SceneObjectExtension::FastVisible(Owner()->FindChild(part), isShown);
}

void PartEquipItem::PlayEffect(const std::string& effect, float seconds)
{
    Show(effect, false); // begins anew
    Show(effect, true);
    // The effect's name is the key of its pending call. Without the cancel, an effect of 0.9 s
    // started again after 0.5 s would be hidden by the first call, 0.4 s into its second run.
    CancelCalls(effect);
    CallLater(
        seconds, [this, effect] { Show(effect, false); }, effect);
}
