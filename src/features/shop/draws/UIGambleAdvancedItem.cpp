/*
 * Fills the advanced card from the data manager and turns its two buttons into purchases. The
 * buttons keep no offer but fetch one at each click, so price and permission are those of that
 * moment. UpdateItem draws the heroes, both prices and the two texts anew from the same source.
 */
#include "shop/draws/UIGambleAdvancedItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "shop/draws/GamblePrice.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "shop/draws/UIGambleDataVo.h"
#include "shop/draws/UIGambleUtils.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

using engine::Label;
using engine::SceneObject;
using namespace GambleService;

UIGambleAdvancedItem::UIGambleAdvancedItem(SceneObject& card) : itemGo(&card)
{
    UIUtility::SetClick(card, "BuyButtonSix", [] { Buy(SIX); });
    UIUtility::SetClick(card, "BuyButtonTen", [] { Buy(TEN); });
}

void UIGambleAdvancedItem::Buy(ELotteryType count)
{
    const UIGambleDataVo offer = UIGambleDataMgr::Instance().GetGambleData(ADVANCED, count);
    // The state itself says whether the player may draw this kind; if not, he is told the level he
    // needs and nothing is bought.
    if (offer.gambleData().isopenadvanced())
    {
        return UIGambleUtils::TryBuy(offer);
    }
    std::string form = Text(TextKey::SummonOpensAtVip);
    // Without a text from the tables the built-in form is used; the level takes the place of {0}
    // in either.
    if (form.empty())
    {
        form = "需要達到VIP{0}級開啓";
    }
    std::vector<std::string> least = UIGambleUtils::GetOpenAdvancedConditon();
    // The level is the second entry. Resizing makes sure that there is one: a shorter list gives
    // an empty level instead of a read past the end.
    least.resize(2);
    UIMsgTips::ShowText(FormatText(form, least[1]));
}

void UIGambleAdvancedItem::UpdateItem()
{
    if (!itemGo)
    {
        return;
    }
    const UIGambleDataMgr& draws = UIGambleDataMgr::Instance();
    SetHotHero();
    ShowGamblePrice(*itemGo, "MoneyValueSix", draws.GetGambleData(ADVANCED, SIX));
    ShowGamblePrice(*itemGo, "MoneyValueTen", draws.GetGambleData(ADVANCED, TEN));
    UIUtility::Find<Label>(*itemGo, "Tips")->SetText(Text(TextKey::DrawBringsSoulStones));
    UIUtility::Find<Label>(*itemGo, "Label")->SetText(Text(TextKey::AdvancedSummonTitle));
}

void UIGambleAdvancedItem::SetHotHero() const
{
    const std::vector<std::string>& heroes = UIGambleDataMgr::Instance().hotList();
    // Hero 0 goes to "HotSpotUI/Head", hero 1 to "HotSpotUI/Table/head1", hero 2 to
    // "HotSpotUI/Table/head2" and so on.
    for (size_t i = 0; i < heroes.size(); ++i)
    {
        // The first one is larger than the others.
        const std::string place = i == 0 ? "HotSpotUI/Head" : "HotSpotUI/Table/head" + std::to_string(i);
        if (SceneObject* const slot = itemGo->FindChild(place)) // there may be more heroes than places
        {
            GameUtil::LoadHeadIcon(UIUtility::Find(*slot, "Pic"), UIGambleUtils::GetItemIcon(heroes[i]));
            UIUtility::Find<engine::Sprite>(*slot, "Box")->SetSpriteName(UIGambleUtils::GetItemQuality(heroes[i]));
        }
    }
}
