/*
 * Writes an offer's price on a label and sets the currency's sprite below it. With label "Price"
 * and the default icon the sprite is sought at "Price/MoneyType".
 */
#include "shop/draws/GamblePrice.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "shop/draws/UIGambleDataVo.h"
#include "ui/UIUtility.h"

void ShowGamblePrice(engine::SceneObject& root, const std::string& label, const UIGambleDataVo& offer,
                     const std::string& icon)
{
    UIUtility::Find<engine::Label>(root, label)->SetText(offer.moneyValueLabel());
    UIUtility::Find<engine::Sprite>(root, label + "/" + icon)->SetSpriteName(offer.moneyIcon());
}
