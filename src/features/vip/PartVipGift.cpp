/*
 * Shows the gift pack of one VIP level with its prices, and carries out its purchase. UpdateView
 * stores the level in m_curViewVip, and a click on the button works from that. OnBuyClick decides
 * by the pack's status, AskToBuy has the player confirm, and a completed purchase draws the panel
 * again. A player short of gold is led to the recharge tab.
 */
#include "vip/PartVipGift.h"

#include "engine/scene/Collider.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/GiftIcons.h"
#include "vip/VipTables.h"
#include "vip/VipView.h"

using engine::Label;
using UIUtility::Find;

namespace
{

void OfferToCharge()
{
    UIMsgBox::Ask(Text(TextKey::AskToChargeForPack), [] { VipView::SwitchTab(eTabVip::Recharge); });
}

} // namespace

PartVipGift::PartVipGift(engine::SceneObject& root) : m_root(&root)
{
    UIUtility::SetClick(root, "Btn_buy", [this] { OnBuyClick(); });
}

void PartVipGift::UpdateView(int32_t curViewVip)
{
    // The level is stored before the pack is looked up, so for a level without one OnBuyClick
    // finds none either and does nothing, whatever pack is still on show.
    m_curViewVip = curViewVip;
    const auto pack = VipGiftCfgHelper::Instance().OfLevel(curViewVip);
    if (!pack)
    {
        return;
    }
    ShowGiftIcons(*Find<engine::Table>(*m_root, "Table"), pack->gift, 0.8f);
    Find<Label>(*m_root, "bg/Original_price/Label")->SetText(std::to_string(pack->oriCost));
    Find<Label>(*m_root, "bg/Current_price/Label")->SetText(std::to_string(pack->curCost));
    Find<Label>(*m_root, "bg/Details")->SetText(std::to_string(pack->vipLv));
    ShowButton(VipLogic::GetVipGiftStatus(curViewVip));
}

void PartVipGift::ShowButton(VipGiftStatus status) const
{
    const bool isBought = status == VipGiftStatus::Gained;
    // Grey doesn't mean dead: with CanNotGain the button is grey but takes clicks, so that
    // OnBuyClick can name the level needed. Only Gained switches the collider off.
    GameUtil::GraySprite(Find<engine::Sprite>(*m_root, "Btn_buy/Sprite"), status != VipGiftStatus::CanGain);
    Find<engine::BoxCollider>(*m_root, "Btn_buy")->SetEnabled(!isBought);
    Find<Label>(*m_root, "Btn_buy/Label")->SetText(Text(isBought ? TextKey::AlreadyBought : TextKey::Buy));
}

void PartVipGift::OnBuyClick()
{
    const auto pack = VipGiftCfgHelper::Instance().OfLevel(m_curViewVip);
    if (!pack)
    {
        return;
    }
    // The status is worked out again, as it may have changed since the button was drawn.
    switch (VipLogic::GetVipGiftStatus(m_curViewVip))
    {
    case VipGiftStatus::CanGain:
        return AskToBuy(pack->curCost);
    case VipGiftStatus::CanNotGain:
        UIMsgTips::Show(FormatText(Text(TextKey::PackNeedsVip), pack->vipLv));
        break;
    case VipGiftStatus::Gained:
        break;
    }
}

void PartVipGift::AskToBuy(int32_t cost)
{
    // The level is copied now, so the purchase is for the pack asked about even if another page is
    // on show when the player confirms.
    const auto buy = [this, root = m_root, level = m_curViewVip]
    {
        VipLogic::GainVipGift(level,
                              [this, root](int32_t vip)
                              {
                                  if (root) // the window may have gone
                                  {
                                      UpdateView(vip);
                                  }
                              });
    };
    // Gold equal to the price is enough. The first question is the same either way: with 100 gold
    // and a price of 300, agreeing to it brings up OfferToCharge's question instead of a purchase.
    const bool hasGold = GameData::MainRole()->Gold() >= cost;
    UIMsgBox::Ask(FormatText(Text(TextKey::AskToBuyPack), cost), hasGold ? std::function<void()>(buy) : OfferToCharge);
}
