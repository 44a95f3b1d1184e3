/*
 * Fills one row of the exchange store with the goods' cell, price in score, name and, for soul
 * stones, the hero's grade. ShowItem may run again on the same row: the cell is created once and
 * then refilled, and the tap is bound anew to the goods shown.
 */
#include "teambattle/TeamBattlePartExchangeItem.h"

#include "engine/scene/Collider.h"
#include "engine/ui/Pictures.h"
#include "hero/HeroRatingData.h"
#include "items/rewards/PartRewardItem.h"
#include "tables/items/ItemCfgHelper.h"
#include "teambattle/TeamBattleExchangeItemLogic.h"
#include "teambattle/TeamBattleExchangeLogic.h"
#include "teambattle/TeamBattleTables.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using engine::Picture;
using UIUtility::Find;

COMPONENT_TYPE(TeamBattlePartExchangeItem) {}

/// The cell of the goods, which lets taps through to the row.
static PartRewardItem& CellIn(engine::SceneObject& place)
{
    constexpr const char* Cell = "Part_Item";

    // The name is what marks the cell as present. It is set on creation below, and without it
    // every redraw would add another cell.
    if (const engine::SceneObject* const present = place.FindChild(Cell))
    {
        return *present->Get<PartRewardItem>();
    }
    engine::SceneObject* const cell = UIUtility::AddChildToTarget(
        &place, UIPoolManager::Instance().GetUITemplate(PartRewardItem::GetPartItemTemplate(),
                                                        ViewID::UI_TeamBattleExchangeView));
    cell->SetName(Cell);
    cell->Get<engine::BoxCollider>()->SetEnabled(false);
    return *cell->GetOrAdd<PartRewardItem>();
}

void TeamBattlePartExchangeItem::ShowItem(const std::shared_ptr<const TeamStoreCfg>& goods) const
{
    CellIn(*Find(*Owner(), "item")).SetData(goods->goodsId, goods->goodsNumber, false, false, false, true);
    GameUtil::LoadItemIcon(Find<Picture>(*Owner(), "GoldSign"), std::to_string(TeamBattleExchangeLogic::ScoreItem));
    UIUtility::SetText(*Owner(), "num", std::to_string(goods->score));
    ShowNameAndGrade(goods->goodsId);
    // The handler shares ownership of the goods, so they live as long as the tap can ask for them.
    UIUtility::SetClick(*Owner(), "", [goods] { TeamBattleExchangeItemLogic::Show(goods); });
}

void TeamBattlePartExchangeItem::ShowNameAndGrade(int32_t goodsId) const
{
    // Goods missing from the item table still get a row, with a fixed text in place of the name.
    const auto item = ItemCfgHelper::GetConfig(goodsId);
    UIUtility::SetText(*Owner(), "Name", item ? item->name : "找不到");
    // A soul stone has the grade of its hero.
    const auto stone = ItemCfgHelper::getSoulStoneCfg(goodsId);
    // Switched both ways, since a reused row may have shown a soul stone before.
    Find(*Owner(), "Grade")->SetActive(stone != nullptr);
    if (stone)
    {
        GameUtil::LoadHeadIcon(Find<Picture>(*Owner(), "Grade"),
                               HeroRatingLogic::GetHeroRatingData(stone->composeTargetId, 1).ratingTex());
    }
}
