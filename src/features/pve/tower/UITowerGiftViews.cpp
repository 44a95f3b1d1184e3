/*
 * Shows tower gifts in two views: a small one that tells what a floor will give, and a panel with
 * the rewards received. The first combines the gift table, read for the player's level, with the
 * first-gift flag of the tower record. The second takes the rewards as text, puts coins into a
 * shared line and gives other items a cell copied from a template. It rebuilds these cells on each
 * refresh.
 */
#include "pve/tower/UITowerGiftViews.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "growth/gain/UIGainHeroScene.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/RewardText.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "pve/tower/TowerMgr.h"
#include "pve/tower/TowerTables.h"
#include "pve/tower/TowerViewLogic.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIUtility.h"
#include "util/GameTypes.h"

#include <algorithm>

using UIUtility::SetText;

// --- UITowerUnknowGift

COMPONENT_TYPE(UITowerUnknowGift) {}

UITowerUnknowGift* UITowerUnknowGift::Show(int32_t floor)
{
    return UIManager::Instance().ShowView<UITowerUnknowGift>({.data = floor});
}

void UITowerUnknowGift::OnBindViewElements()
{
    firstObj = Find("offset/firstGift");
    goldLabel = Find<Label>("offset/goldNum");
    bg = Find<Sprite>("offset/Background");
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UITowerUnknowGift::isFirst(int32_t floor)
{
    constexpr float HeightWithFirst = 205;
    constexpr float Height = 145;
    // The table counts floors from 1 and the tower record from 0, hence floor + 1 here and the
    // plain floor for the flag below.
    const auto row =
        TowerAwardCfgHelper::Instance().GetLevelTowerCfgByTowerID(GameData::MainRole()->Level(), floor + 1);
    // Without a row for this level and floor the view stays as it was.
    if (!row)
    {
        return;
    }
    const bool isFirst = TowerMgr::Instance().isFirstByTowerId(floor);
    firstObj->SetActive(isFirst);
    setGold(row->gold);
    // The background is 205 high with the line for the first gift and 145 without it, to go with
    // firstObj being shown or hidden.
    bg->SetHeight(isFirst ? HeightWithFirst : Height);
}

void UITowerUnknowGift::setGold(int32_t gold)
{
    goldLabel->SetText(std::to_string(gold));
}

// --- UITowerGiftPanel

COMPONENT_TYPE(UITowerGiftPanel) {}

namespace
{

void ShowCount(engine::Label& label, int32_t count)
{
    // A count of 0 hides the label, which is how reFreshView clears both coins before it reads the
    // rewards.
    label.Owner()->SetActive(count > 0);
    label.SetText(std::to_string(count));
}

} // namespace

UITowerGiftPanel* UITowerGiftPanel::Show(const std::string& rewards)
{
    return UIManager::Instance().ShowView<UITowerGiftPanel>({.data = rewards});
}

void UITowerGiftPanel::OnBindViewElements()
{
    grid = Find<Grid>("Scroll View/Grid");
    item = Find("Scroll View/Grid/PART_GoodsItem");
    coinContent = Find("Scroll View/Grid/coinContent");
    glodLabel = UIUtility::Find<Label>(*coinContent, "goldLabel");
    towerCoinLabel = UIUtility::Find<Label>(*coinContent, "towerCoin");
    OnClick("Confirm", [this] { Close(); });
}

void UITowerGiftPanel::reFreshView(const std::string& rewards)
{
    // Just the copies go; the template and the coin line aren't in this list and are needed again
    // below.
    std::ranges::for_each(cells, [](const Ref<SceneObject>& cell) { cell->DestroyAtOnce(); });
    cells.clear();
    // Rewards without coins never reach the setters, so amounts from the last time would otherwise
    // remain.
    ShowCount(*glodLabel, 0);
    ShowCount(*towerCoinLabel, 0);
    for (const TagItemInfo& reward : MergeRewards(ParseRewards(rewards, ',', '_')))
    {
        if (reward.itemID == static_cast<int32_t>(eSpecialItemId::Coin))
        {
            // Coins take no cell of their own, nor do brave coins below; they share coinContent.
            setGoldNum(reward.itemNum);
            continue;
        }
        if (reward.itemID == static_cast<int32_t>(eSpecialItemId::BraveCoin))
        {
            setTowerCoinNum(reward.itemNum);
            continue;
        }
        SceneObject& cell = *SceneObject::Copy(*item, grid->Owner());
        // The template is switched off at the end of the first refresh, so later copies start out
        // hidden.
        cell.SetActive(true);
        cells.emplace_back(&cell);
        // For a hero item the item id serves as the hero's model id.
        if (ItemCfgHelper::GetItemTypeById(reward.itemID) == ItemBag::HeroItem)
        {
            setHeroItem(cell, std::to_string(reward.itemID));
        }
        else if (const auto row = ItemCfgHelper::GetConfig(reward.itemID))
        {
            setItem(cell, *row, reward.itemNum);
        }
    }
    // The new cells were added to the same grid, so the coin line has to be moved behind them
    // again. Template and order must be settled before the grid is laid out.
    coinContent->MoveToEnd();
    item->SetActive(false);
    grid->LayOutNow();
}

void UITowerGiftPanel::setGoldNum(int32_t count)
{
    ShowCount(*glodLabel, count);
}

void UITowerGiftPanel::setTowerCoinNum(int32_t count)
{
    ShowCount(*towerCoinLabel, count);
    // The tower's own display of these coins is brought up to date as well, provided the tower is
    // open.
    TowerViewLogic::refreshTowerCoin();
}

void UITowerGiftPanel::setHeroItem(SceneObject& cell, const std::string& model)
{
    const auto row = RoleCfgHelper::GetByModelId(ParseInt(model));
    // Opens the scene for a gained hero on top of filling the cell, so rewards with two different
    // heroes ask for it twice.
    UIGainHeroScene::Show(row->roleId);
    SetText(cell, "showLabel", row->name);
    GameUtil::LoadHeadIcon(UIUtility::Find(cell, "icon"), row->battleIcon);
    UIUtility::Find<Sprite>(cell, "GeZi")->SetSpriteName(SpriteUtil::GetHeroQuality(row->qualityId));
}

void UITowerGiftPanel::setItem(SceneObject& cell, const BaseItemCfg& item, int32_t count)
{
    UIUtility::Find<Sprite>(cell, "GeZi")->SetSpriteName(SpriteUtil::GetGoodsQuality(item.quality));
    GameUtil::LoadHeadIcon(UIUtility::Find(cell, "icon"), item.icon);
    // Three of an item read as its name followed by "x3"; a hero's cell bears the name alone.
    SetText(cell, "showLabel", item.name + "x" + std::to_string(count));
}
