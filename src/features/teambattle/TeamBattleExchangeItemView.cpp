/*
 * Draws the purchase that TeamBattleExchangeItemLogic holds and passes clicks back to it.
 * OnShowView fills in what stays the same while the dialog is open; UpdateCount redraws the amount
 * and its price after each change. No amount is stored here, so the logic's limits decide what is
 * shown.
 */
#include "teambattle/TeamBattleExchangeItemView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "tables/items/ItemCfgHelper.h"
#include "teambattle/TeamBattleExchangeItemLogic.h"
#include "teambattle/TeamBattleExchangeLogic.h"
#include "teambattle/TeamBattleTables.h"
#include "ui/ClickAndHold.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(TeamBattleExchangeItemView) {}

void TeamBattleExchangeItemView::OnBindViewElements()
{
    // The three buttons differ only in the amount they ask for, so each gives a function from the
    // present purchase to the new amount. None of these functions captures anything, which lets
    // them pass as plain function pointers.
    const auto bindCount = [this](const char* button, int32_t (*count)(const TeamBattleExchangeItemLogic&))
    {
        UIUtility::SetClickAndHold(*Owner(), button,
                                   [this, count]
                                   {
                                       TeamBattleExchangeItemLogic& purchase = TeamBattleExchangeItemLogic::Instance();
                                       purchase.SetCostData(count(purchase));
                                       // Reads the amount back instead of showing the one asked
                                       // for: at 99 the add button asks for 100, and the label
                                       // stays at 99.
                                       UpdateCount();
                                   });
    };
    bindCount("offset/ChangeNum/BtnReduce", [](const auto& now) { return now.ExchangeCount() - 1; });
    bindCount("offset/ChangeNum/BtnAdd", [](const auto& now) { return now.ExchangeCount() + 1; });
    // The most that one order allows, not the most that the player's score can pay;
    // OnClickBuyEvent checks that.
    bindCount("offset/ChangeNum/BtnMax", [](const auto&) { return TeamBattleExchangeItemLogic::MostAtOnce; });
    OnClick("offset/BtnBuy", [] { TeamBattleExchangeItemLogic::Instance().OnClickBuyEvent(); });
    OnClick("offset/BtnClose", [this] { Close(); });
}

void TeamBattleExchangeItemView::OnShowView()
{
    const TeamBattleExchangeItemLogic& purchase = TeamBattleExchangeItemLogic::Instance();
    // Without goods there is nothing to draw, and the lines below would read through null. Show
    // sets them before it opens the dialog.
    if (!purchase.ItemInfo())
    {
        return Close();
    }
    const TeamStoreCfg& goods = *purchase.ItemInfo();
    const auto item = ItemCfgHelper::GetConfig(goods.goodsId);
    GameUtil::LoadItemIcon(Find<Picture>("offset/item/Part_GoodsItem/Icon"), std::to_string(goods.goodsId));
    Find<Sprite>("offset/item/Part_GoodsItem/Quality")->SetSpriteName(SpriteUtil::GetGoodsQuality(item->quality));
    // Pieces in one purchase, while the later "offset/item/Count" shows the pieces owned when the
    // dialog was opened.
    Find<Label>("offset/item/Part_GoodsItem/Count")->SetText(std::to_string(goods.goodsNumber));
    Find<Label>("offset/item/Name")->SetText(goods.name);
    Find<Label>("offset/item/Count")->SetText(FormatText(Text(TextKey::OwnedCount), purchase.HaveCount()));
    Find<Label>("offset/Spit")->SetText(item->description);
    GameUtil::LoadItemIcon(Find<Picture>("offset/Buy/costType"), std::to_string(TeamBattleExchangeLogic::ScoreItem));
    UpdateCount();
}

void TeamBattleExchangeItemView::UpdateCount() const
{
    const TeamBattleExchangeItemLogic& purchase = TeamBattleExchangeItemLogic::Instance();
    Find<Label>("offset/ChangeNum/num")->SetText(std::to_string(purchase.ExchangeCount()));
    Find<Label>("offset/Buy/Cost")->SetText(std::to_string(purchase.TotalCost()));
}
