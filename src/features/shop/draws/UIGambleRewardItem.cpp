/*
 * Fills one cell of the reward window from one drawn reward. An id that is a number goes to the
 * item table and any other id to the hero table. Both ways write the same child objects, so a cell
 * can be filled again with a reward of the other sort. The light on the cell is decided last, from
 * what the item way returns.
 */
#include "shop/draws/UIGambleRewardItem.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "items/BaseQualityInfo.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/CommonTipsLogic.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

using engine::Label;
using engine::SceneObject;
using engine::Sprite;

namespace
{

/// Whether it is worth a treasure's light.
bool ShowItem(SceneObject& cell, int32_t id, GambleService::EGambleType kind)
{
    const auto item = ItemCfgHelper::GetConfig(id);
    if (!item)
    {
        return false;
    }
    const ItemBag::EItemTypeDef type = ItemCfgHelper::GetItemTypeById(id);
    const bool isSoulStone = type == ItemBag::SoulStone;
    UIUtility::Find(cell, "HeroStone")->SetActive(isSoulStone);
    UIUtility::Find(cell, "Flag")->SetActive(type == ItemBag::Piece);
    UIUtility::Find<Sprite>(cell, "Box")
        ->SetSpriteName(isSoulStone ? BaseQualityInfo::Instance(item->quality, QualityInfoType::COMMON).GetColortBG()
                                    : SpriteUtil::GetGoodsQuality(item->quality));
    UIUtility::Find<Label>(cell, "lable")->SetText(item->name);
    GameUtil::SetAtlas(UIUtility::Find(cell, "Icon"), item->icon);
    constexpr int32_t Rare = 3;
    // Quality 3 and up is lit in a PRIMARY draw only: an item of quality 4 from an ADVANCED draw
    // returns false.
    return item->quality >= Rare && kind == GambleService::PRIMARY;
}

void ShowHero(SceneObject& cell, const std::string& id)
{
    const auto hero = RoleCfgHelper::GetCfg(id);
    if (!hero)
    {
        engine::Log::Error("抽取表中佣兵数据出错： {}", id);
        return;
    }
    // Both marks are turned off by hand, since the same cell may have shown a soul stone or a
    // piece on another page.
    UIUtility::Find(cell, "HeroStone")->SetActive(false);
    UIUtility::Find(cell, "Flag")->SetActive(false);
    UIUtility::Find<Sprite>(cell, "Box")->SetSpriteName(SpriteUtil::GetHeroQuality(hero->qualityId));
    UIUtility::Find<Label>(cell, "lable")->SetText(hero->name);
    GameUtil::SetAtlas(UIUtility::Find(cell, "Icon"), hero->battleIcon);
}

} // namespace

void UIGambleRewardItem::ShowRewardItem(SceneObject& cell, const GambleService::GambleRewardData& reward,
                                        GambleService::EGambleType kind)
{
    SceneObject& count = *UIUtility::Find(cell, "Num");
    count.SetActive(reward.itemnum() > 1);
    count.Get<Label>()->SetText("X" + std::to_string(reward.itemnum()));

    // A hero keeps this true in every kind of draw; only the item way can turn it off.
    bool isTreasure = true;
    if (GameUtil::isNumberic(reward.itemid()))
    {
        isTreasure = ShowItem(cell, ParseInt(reward.itemid()), kind);
    }
    else
    {
        ShowHero(cell, reward.itemid());
    }
    UIUtility::Find(cell, "fx_baoxiang")->SetActive(isTreasure);
    // Both ways write the name into this label, but here in the cell it stays hidden.
    UIUtility::Find(cell, "lable")->SetActive(false);
    UIItemTipsMgr::AddItemTip(&cell, reward.itemid());
}
