/*
 * Fills one day's cell in two steps, first the reward from the sign table and then the marks for
 * the day's state. Parts are found by name under the owner, so the names here must match the
 * prefab.
 */
#include "welfare/sign/PartSignItem.h"

#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/AppReview/AppReview.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/tagUserData.h"

COMPONENT_TYPE(PartSignItem) {}

void PartSignItem::SetData(const std::string& day, SignState state)
{
    // Get-or-add lets the same cell be filled again without gaining a second component.
    Owner()->GetOrAdd<tagUserData>()->m_strValue = day;
    // A day without a row leaves the reward parts as they are; the state is still shown.
    if (const auto reward = CONFIG_sign::sign::GetByKey(day))
    {
        ShowReward(*reward);
    }
    ShowState(state);
}

void PartSignItem::ShowReward(const CONFIG_sign::sign& reward)
{
    // Hidden first, because only ShowItem turns it on, for soul stones. A refilled cell would
    // otherwise keep the mark of its former reward.
    Show("Piece", false);
    // A numeric id means an item; anything else is tried as a hero's key. If neither fits, the
    // picture stays unchanged.
    if (const auto item = TryParseInt(reward.itemID))
    {
        ShowItem(*item);
    }
    else if (const auto hero = RoleCfgHelper::GetCfg(reward.itemID))
    {
        ShowPicture(hero->battleIcon, SpriteUtil::GetHeroQuality(hero->qualityId));
    }
    UIUtility::SetText(*Owner(), "Number", "X " + std::to_string(reward.itemNum));

    Show("DoubleBG", reward.vipLimit > 0 && CONFIG_AppReview::AppReview::GetVipOpenState());
    UIUtility::SetText(*Owner(), "DoubleBG/VipLabel", Text(TextKey::Vip) + std::to_string(reward.vipLimit));
}

void PartSignItem::ShowItem(int32_t id)
{
    constexpr int32_t AfterCurrencies = 20;
    // Ids up to 19 take a special picture and a fixed frame; from 20 on, the item table supplies
    // both.
    if (id < AfterCurrencies)
    {
        ShowPicture(SpriteUtil::GetSpecialItemImagePath(std::to_string(id)), "GeZi_BaiSe");
    }
    else if (const auto item = ItemCfgHelper::GetConfig(id))
    {
        ShowPicture(item->icon, SpriteUtil::GetGoodsQuality(item->quality));
        Show("Piece", ItemCfgHelper::GetItemTypeById(id) == ItemBag::SoulStone);
    }
}

void PartSignItem::ShowPicture(const std::string& picture, const std::string& frame)
{
    GameUtil::SetAtlas(UIUtility::Find(*Owner(), "Pic"), picture);
    UIUtility::Find<engine::Sprite>(*Owner(), "Box")->SetSpriteName(frame);
}

// Sets each mark on or off every time, so nothing remains from an earlier state. SignYet covers
// both signed states because Already lies inside it and cannot be seen without it.
void PartSignItem::ShowState(SignState state)
{
    const bool isToday = state == SignState::Today;
    Show("Current", isToday);
    Show("fx_liuguang", isToday);
    Show("CanReceive", isToday);
    Show("SignYet", state == SignState::SecondGain || state == SignState::Complete);
    Show("SignYet/Already", state == SignState::Complete);
    Show("Double", state == SignState::SecondGain);
    Show("ReSign", state == SignState::Missed);
}

void PartSignItem::Show(const char* part, bool isShown)
{
    UIUtility::Find(*Owner(), part)->SetActive(isShown);
}
