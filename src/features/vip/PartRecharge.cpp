/*
 * Fills the grid of products and starts their purchase. UpdateUI requests the list through
 * VipLogic, and its callback drops, sorts and shows the products, with ShowProduct filling one
 * cell for each. A click leads to Buy, which either tells that the month card is full or passes
 * the product to SendChargeRequest. What has been bought already is read from ChargeInfoHolder.
 */
#include "vip/PartRecharge.h"

#include "activity/monthcard/ActivityTimeCardTypeItem.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "startup/charge/BaseChargeHandler.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "startup/charge/ChargeInfoHolder.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/TextKey.h"
#include "vip/VipLogic.h"

#include <algorithm>

using engine::Label;
using UIUtility::Find;

namespace
{

using Product = ChargeCfgDataManager::Pointer;

constexpr const char* ProductCell = "Assets/Prefab/UI/MainCity/Vip/Part_VipRecharge.prefab";

bool IsBought(const ChargeCfg& product)
{
    const auto state = ChargeInfoHolder::Instance().get();
    // As long as there is no charge state, nothing counts as bought.
    return state && std::ranges::count(state->alreadyChargeIds, product.id) > 0;
}

bool IsBoughtForLife(const Product& product)
{
    return product->chargeType == ChargeType::MonthCardLiftLong && IsBought(*product);
}

/// A month card of which he has as many days as one can have.
bool IsFullCard(const ChargeCfg& product)
{
    // The card is matched to the product by charge type and not by id, so products of the same
    // type share the answer.
    return std::ranges::any_of(ActivityTimecardTypeItemHolder::Instance().GetItemList(),
                               [&product](const auto& cards)
                               {
                                   const auto card = cards->GetNormalCfg();
                                   return card && static_cast<ChargeType>(card->chargeType) == product.chargeType &&
                                          cards->HasAllDays(*card);
                               });
}

void Buy(const ChargeCfg& product)
{
    // The check runs at the click, so days added since the grid was filled count too.
    IsFullCard(product) ? UIMsgTips::Show(TextKey::MonthCardIsFull) : PartRecharge::SendChargeRequest(product);
}

/// The line below the name is for whoever buys it for the first time.
bool HasLine(const ChargeCfg& product)
{
    // A month card keeps its line after a purchase, while other products lose it once their id is
    // among those charged.
    return product.chargeType == ChargeType::MonthCard || !IsBought(product);
}

void ShowProduct(const Product& product, engine::Sprite& frame)
{
    engine::SceneObject& cell = *frame.Owner();
    Find<Label>(cell, "name")->SetText(product->title);
    Find<Label>(cell, "desc")->SetText(HasLine(*product) ? product->desc : "");
    Find<Label>(cell, "money")->SetText(product->displayMoney);
    Find(cell, "Recommend")->SetActive(product->recommend == 1);
    UITextureExtension::LoadTexture(Find<engine::Picture>(cell, "gezi"), product->icon, {}, true);
    // The handler holds the product by shared pointer, as the list it came from ends with the
    // callback in UpdateUI.
    UIUtility::SetClick(cell, "", [product] { Buy(*product); });
}

} // namespace

void PartRecharge::UpdateUI() const
{
    // The answer may come when the window is gone, so the callback holds the root reference
    // instead of this and tests it first. It takes the list by value, so that dropping and sorting
    // leave the sender's list alone.
    VipLogic::RequireChargeData(
        [root = m_root](std::vector<Product> products)
        {
            if (!root)
            {
                return;
            }
            std::erase_if(products, IsBoughtForLife);
            // Products with the same slot keep the order in which they were handed over.
            std::ranges::stable_sort(products, {}, &ChargeCfg::slotWithCard);
            UITableExtension::UpdateContainer<engine::Sprite>(
                Find<engine::Grid>(*root, "Scroll View/grid"), products,
                UIPoolManager::Instance().GetUITemplate(ProductCell, ViewID::Vip), ShowProduct, true);
        });
}

void PartRecharge::SendChargeRequest(const ChargeCfg& cfg)
{
    BaseChargeHandler::Instance().DoCharge(cfg);
}

bool PartRecharge::HasBuyLonglifeCard()
{
    // This searches the whole charge table, since UpdateUI removes the bought life card from the
    // list it shows.
    return std::ranges::any_of(ChargeCfgDataManager::Instance().GetAllChargeCfg(), IsBoughtForLife);
}
