/*
 * Shows one material in the strengthening window and turns touches into calls of the forge and
 * item logic. The two Update methods choose the mode: a material to feed reacts to being held
 * down, one needed for an advance reacts to a click. Both go through setIcon, which resets what
 * the entry showed before. While a material is held, a flash repeats through delayed calls until
 * the next press or release cancels them.
 */
#include "magic/bag/MagicStrengthItem.h"

#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "items/screens/ItemGainLogic.h"
#include "magic/bag/MagicWeaponForgeLogic.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

using engine::EventListener;
using engine::Label;
using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(MagicStrengthItem) {}

namespace
{

// The delayed flashes are scheduled under this key, so that OnPress can cancel them without
// touching other calls.
constexpr const char* Feeding = "feeding";

} // namespace

void MagicStrengthItem::OnWake()
{
    EventListener& ground = EventListener::Get(*Find(*Owner(), "bg"));
    ground.onPress = [this](SceneObject&, bool isPressed) { OnPress(isPressed); };
    ground.onClick = [this](SceneObject&) { OnClickItem(); };
    EventListener::Get(*Find(*Owner(), "Sprite")).onPress = [this](SceneObject&, bool)
    { MagicWeaponForgeLogic::Instance().OnClickHandler(m_modelId); };
    Find(*Owner(), "CriticalMove")->SetActive(false);
}

void MagicStrengthItem::setIcon(int32_t item)
{
    m_modelId = item;
    Owner()->SetName(std::to_string(item)); // the guide knows it by that
    Owner()->SetActive(true);
    RestEffect();
    // An item without a row still gets a frame, that of quality 0, and an empty icon name.
    const auto row = ItemCfgHelper::GetConfig(item);
    Find<engine::Sprite>(*Owner(), "Kuang")->SetSpriteName(SpriteUtil::GetGoodsQuality(row ? row->quality : 0));
    GameUtil::SetAtlas(Find(*Owner(), "wupin"), row ? row->icon : "");
}

void MagicStrengthItem::UpdateItemToEnhance(int32_t item, const std::shared_ptr<tagItemData>& material)
{
    m_materialItem = material;
    m_isAdvance = false;
    setIcon(item);
    const auto row = ItemCfgHelper::getConsumeCfg(item);
    Find<Label>(*Owner(), "EXP")->SetText(fmt::format("EXP +[1cc500]{}[-]", row ? row->magicForgeExp : 0));
    Find(*Owner(), "Shuliang")->SetActive(true);
    // With no stack the count is 0, which greys the icon and shows the "Sprite" that leads to the
    // shop.
    SetCount(material ? material->count : 0);
}

void MagicStrengthItem::UpdateItemToUpgrade(int32_t item, int64_t heldCount, int32_t needCount)
{
    m_materialItem = nullptr;
    m_isAdvance = true;
    setIcon(item);
    // The entry may have shown a used-up material before, so the grey and the "Sprite" that
    // SetCount left must be undone here.
    GameUtil::GrayTexOrSprite(Find(*Owner(), "wupin"), false);
    Find(*Owner(), "Sprite")->SetActive(false);
    Find(*Owner(), "Shuliang")->SetActive(false);
    Find<Label>(*Owner(), "EXP")->SetText(fmt::format("{}/{}", heldCount, needCount));
}

void MagicStrengthItem::SetCount(int32_t count) const
{
    // The label never goes below zero: a count of -1 is shown as 0, and is treated like 0 below.
    Find<Label>(*Owner(), "Shuliang")->SetText(std::to_string(std::max(count, 0)));
    Find(*Owner(), "Sprite")->SetActive(count < 1);
    GameUtil::GrayTexOrSprite(Find(*Owner(), "wupin"), count < 1);
}

void MagicStrengthItem::TweenPlay(int32_t critical) const
{
    SceneObject* const mark = Find(*Owner(), "CriticalMove");
    mark->SetActive(true);
    // Expects the whole factor, not the surplus: the forge logic passes 3 when an item gave 2
    // times more than usual.
    Find<Label>(*mark, "CityMultipleNum")->SetText(Text(TextKey::CriticalFactor) + std::to_string(critical));
    for (engine::Tween* const tween : engine::Tween::Of(*mark))
    {
        UITweenerExtension::playTween(tween);
    }
}

// --- touches

void MagicStrengthItem::OnPress(bool isPressed)
{
    // Comes first, for press and release alike: a release ends the repeats, and a new press can't
    // start a second chain beside the old one.
    CancelCalls(Feeding);
    if (m_isAdvance)
    {
        return;
    }
    // The release must be passed on too, since it is what stops the feeding. The material may be
    // null here; StartForge refuses it.
    MagicWeaponForgeLogic::Instance().OnPressHandler(m_materialItem, isPressed);
    if (isPressed && ParseInt(Find<Label>(*Owner(), "Shuliang")->Text()) > 0)
    {
        PlayEffect();
    }
}

void MagicStrengthItem::PlayEffect()
{
    constexpr float SecondsOfFlash = 0.8f;
    RestEffect(); // begins anew
    Find(*Owner(), "fx_shan")->SetActive(true);
    // Schedules itself again after each flash, so it goes on until OnPress cancels the key.
    CallLater(
        SecondsOfFlash, [this] { PlayEffect(); }, Feeding);
}

void MagicStrengthItem::RestEffect() const
{
    Find(*Owner(), "fx_shan")->SetActive(false);
}

void MagicStrengthItem::OnClickItem() const
{
    // A material to feed has already reacted in OnPress, so its click does nothing.
    if (m_isAdvance)
    {
        ItemGainLogic::Show(m_modelId, 0);
    }
}
