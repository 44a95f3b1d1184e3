/*
 * Draws the title that the growth fund's pages share and handles the purchase. Refresh() fills in
 * the title from the page's record and row, then leaves the list to the derived page's ShowList().
 * A click on the button goes through the checks in ClickBuyBtnEvent(), and after a successful
 * purchase the activity window is updated.
 */
#include "activity/fund/ActivityFundPageView.h"

#include "activity/centre/ActivityMainLogic.h"
#include "activity/fund/NetMsg_ActivityGrowthFund.h"
#include "engine/ui/Button.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/AppReview/AppReview.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/VipLogic.h"

#include <utility>

using UIUtility::Find;
using UIUtility::SetText;

namespace
{

// While VIP isn't open the answer is 0, so the VIP check in ClickBuyBtnEvent() holds nobody back.
int32_t VipToBuy(const GrowthFundBasicCfg& row)
{
    return CONFIG_AppReview::AppReview::GetVipOpenState() ? row.vipLv : 0;
}

void OfferToCharge(int32_t vip)
{
    UIMsgBox::Ask(FormatText(Text(TextKey::AskToChargeForFund), vip), [] { VipLogic::ShowView(eTabVip::Recharge); });
}

} // namespace

ActivityFundPageView::ActivityFundPageView(std::string contentTemplate, std::string boughtMark)
    : ActivityItemView("Assets/Prefab/UI/MainCity/Activity/Part_GrowthFundTitle.prefab", std::move(contentTemplate)),
      m_boughtMark(std::move(boughtMark))
{
}

void ActivityFundPageView::OnBind()
{
    // The title prefab has parts for several pages. Both bought marks go too, and
    // UpdateViewState() brings back the one named by m_boughtMark.
    for (const char* part : {"Ad1", "Ad2", "BtnRecharge", "Title", "TitleBg", "AlreadyBuy", "AlreadyBuy2"})
    {
        Find(Title(), part)->SetActive(false);
    }
    UIUtility::SetClick(Title(), "BtnBuy", [this] { ClickBuyBtnEvent(); });
}

void ActivityFundPageView::Refresh()
{
    UpdateViewState();
    ShowList();
}

void ActivityFundPageView::UpdateViewState() const
{
    const auto row = baseItem->Cfg();
    const bool isBought = baseItem->bought;
    UITextureExtension::LoadTexture(Find<engine::Picture>(Title(), "BG"), row->bg);
    Find(Title(), m_boughtMark)->SetActive(isBought);
    Find(Title(), "Speed")->SetActive(!isBought);
    SetText(Title(), "Speed/NobleNum", FormatText(Text(TextKey::FundNeedsVip), row->vipLv));
    SetText(Title(), "Speed/Num", std::to_string(row->price));
    SetText(Title(), "BtnBuy/Label", Text(isBought ? TextKey::AlreadyBought : TextKey::BuyFund));
    GameUtil::GrayBtn(Find<engine::Button>(Title(), "BtnBuy"), isBought);
}

// The first check that fails decides what the player is told: bought already, VIP too low, then
// too little gold. checkEnoughByType() returns true when gold is short, so the request is sent on
// false.
void ActivityFundPageView::ClickBuyBtnEvent() const
{
    const auto row = baseItem->Cfg();
    if (!row)
    {
        return; // the server has taken it from the table
    }
    if (baseItem->bought)
    {
        UIMsgTips::Show(TextKey::FundIsBought);
    }
    else if (GameData::MainRole()->Vip() < VipToBuy(*row))
    {
        OfferToCharge(VipToBuy(*row));
    }
    else if (!GameUtil::checkEnoughByType(eSpecialItemId::Gold, row->price))
    {
        NetMsg_ActivityGrowthFund::SendBuyGrowthFund(
            []
            {
                UIMsgTips::Show(TextKey::PurchaseSucceeded);
                ActivityMainLogic::UpdateView();
            });
    }
}
