/*
 * Draws a list cell for a fashion and turns its button clicks into the owner's callbacks. OnWake
 * binds the buttons once; after that UpdateByItem or ShowEmpty fills the cell as often as needed.
 * The two permission flags that UpdateByItem takes from the table row are shared by the price, the
 * buttons and the clicks.
 */
#include "fashion/PartFashionItem.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionMgr.h"
#include "fashion/FashionTexts.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "tables/fashion/FashionTables.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

using engine::Button;
using engine::Label;
using UIUtility::Find;

COMPONENT_TYPE(PartFashionItem) {}

namespace
{

constexpr const char* TryButton = "offset/tryBtn";
constexpr const char* BuyButton = "offset/button_buy";
constexpr const char* WearButton = "offset/button_pulldown";
constexpr const char* TakeOffButton = "offset/takeOffBtn";
constexpr const char* RenewButton = "offset/button_buyagain";

// A negative time means no end. Otherwise the time text gets a suffix while the end lies ahead:
// with the server at 900, an end at 1000 has it and an end at 900 doesn't.
std::string TermOf(const FashionItem& item)
{
    if (item.expiredTime < 0)
    {
        return Text(TextKey::FashionLastsForever);
    }
    const std::string left = TimeUtil::func(item.expiredTime);
    return item.expiredTime > TimeUtil::GetServerTime()
               ? left + FashionTexts::Get("FASHION_EXPIRE_LABEL", TextKey::UntilFashionExpires)
               : left;
}

/// By a copy: what follows fills the cell anew, with other actions.
void Run(std::function<void()> action)
{
    action();
}

} // namespace

void PartFashionItem::OnWake()
{
    Find<Label>(*Owner(), "NullTipLabel")->SetText(FashionTexts::Get("Fashion_Empty_Tip", TextKey::NoFashionYet));
    // Binds to the member, not to its present value: the callback is looked up at the click, so
    // one assigned after OnWake works without binding again.
    const auto bind = [this](const char* path, std::function<void()> PartFashionItem::*action)
    { UIUtility::SetClick(*Owner(), path, [this, action] { Run(this->*action); }); };
    bind(TryButton, &PartFashionItem::onTry);
    bind(WearButton, &PartFashionItem::onWear);
    bind(TakeOffButton, &PartFashionItem::onTakeOff);
    bind("offset", &PartFashionItem::onClick);
    // The permission is read at the click, so a refilled cell answers for its new fashion; a
    // forbidden purchase shows a tip and doesn't reach onBuy.
    UIUtility::SetClick(*Owner(), BuyButton,
                        [this] { m_mayBuy ? Run(onBuy) : UIMsgTips::Show(TextKey::FashionIsNotSold); });
    UIUtility::SetClick(*Owner(), RenewButton,
                        [this] { m_mayRenew ? Run(onRenew) : UIMsgTips::Show(TextKey::FashionCantBeRenewed); });
}

void PartFashionItem::ShowEmpty()
{
    // Hiding "offset" takes the buttons beneath it away too, so callbacks left from an earlier
    // item can't be clicked.
    Find(*Owner(), "offset")->SetActive(false);
    Find(*Owner(), "NullTipLabel")->SetActive(true);
}

void PartFashionItem::UpdateByItem(const FashionItem& item, PartBtnState state)
{
    // Dereferenced unchecked, so the caller must rule out items without a row, as
    // UIFashion::UpdateCells does.
    const auto& row = *item.cfg();
    // Both flags have to be set before UpdatePrice and UpdateButtons, which read them.
    m_mayBuy = !row.notAllowBuy;
    m_mayRenew = !row.notAllowRenew;
    Find(*Owner(), "offset")->SetActive(true);
    Find(*Owner(), "NullTipLabel")->SetActive(false);
    Find(*Owner(), "offset/NotSale")->SetActive(row.notAllowBuy);
    UITextureExtension::LoadTexture(Find<engine::Picture>(*Owner(), "offset/Wupin/Icon"), row.GetMainRoleFashionIcon());
    Find<engine::Sprite>(*Owner(), "offset/Wupin/Sprite_gezi")->SetSpriteName(SpriteUtil::GetGoodsQuality(row.rank));
    Find<Label>(*Owner(), "offset/Name")->SetText(FashionTexts::NameOf(row));
    UpdatePrice(item);
    UpdateButtons(item, state);
}

/// How long the player has it, or what it costs.
void PartFashionItem::UpdatePrice(const FashionItem& item) const
{
    // Three cases: an owned fashion shows its term, an unowned one that may be bought its price,
    // and the rest a not-for-sale note.
    const bool isForSale = !item.isBrought && m_mayBuy;
    Find(*Owner(), "offset/Alredy")->SetActive(!isForSale);
    Find(*Owner(), "offset/Diamonds")->SetActive(isForSale);
    if (!isForSale)
    {
        Find<Label>(*Owner(), "offset/Alredy")->SetText(item.isBrought ? TermOf(item) : Text(TextKey::NotForSale));
    }
    else if (const auto plan = FashionMgr::FashionData::GetMinBuyPayCfgByFashionID(item.fashionId))
    {
        Find<Label>(*Owner(), "offset/Diamonds/number")->SetText(std::to_string(plan->payment()));
        GameUtil::LoadItemIcon(Find<engine::Picture>(*Owner(), "offset/Diamonds"), std::to_string(plan->cointype()));
    }
}

void PartFashionItem::UpdateButtons(const FashionItem& item, PartBtnState state) const
{
    using enum PartBtnState;
    const bool isPet = item.type == FashionService::Pet;
    const auto show = [this](const char* path, bool isShown) { Find(*Owner(), path)->SetActive(isShown); };
    show(TryButton, state == Try);
    show(BuyButton, state == Buy);
    // Owned fashions get Wear or Take off; Renew joins them for the rented states alone. Rent_WEAR
    // thus shows two buttons and Brought_WEAR one.
    show(WearButton, state == Rent_WEAR || state == Brought_WEAR);
    show(TakeOffButton, state == Rent_TAKEOFF || state == Brought_TAKEOFF);
    show(RenewButton, state == Rent_WEAR || state == Rent_TAKEOFF);

    const auto write = [this](const std::string& path, const std::string& text)
    { Find<Label>(*Owner(), path + "/Label")->SetText(text); };
    write(TryButton, FashionMgr::TryOnStr(isPet));
    write(WearButton, FashionMgr::WearStr(isPet));
    write(TakeOffButton, FashionMgr::TakeOffStr(isPet));

    GameUtil::GrayBtn(Find<Button>(*Owner(), BuyButton), !m_mayBuy);
    GameUtil::GrayBtn(Find<Button>(*Owner(), RenewButton), !m_mayRenew);
}
