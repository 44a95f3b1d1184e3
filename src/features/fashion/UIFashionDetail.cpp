/*
 * Fills the popup for the single fashion whose id stands in infoViewFashionID of the shared data,
 * and turns its buttons into streams for others to act on. Each data update looks the config row
 * up again and, when there is one, hands it to the button and effect updates. Whether the player
 * owns the fashion decides both button labels and which config flag rules the second button.
 * Nothing is bought, worn or taken off here.
 */
#include "fashion/UIFashionDetail.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionLogic.h"
#include "fashion/FashionTexts.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "tables/fashion/FashionTables.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UITableExtension.h"
#include "util/TextKey.h"

using CONFIG_fashion::FashionCommonCfg;
using CONFIG_fashion::FashionEffectCfg;

COMPONENT_TYPE(UIFashionDetail) {}

namespace
{

constexpr const char* DetailBuyButton = "button_buy";

// Owning the fashion switches the question from buying to renewing: an owned one with
// notAllowRenew set gives false, even if notAllowBuy is clear.
bool MayBuyOrRenew(const FashionCommonCfg& fashion)
{
    return FashionMgr::IsHasFashion(fashion.id) ? !fashion.notAllowRenew : !fashion.notAllowBuy;
}

} // namespace

void UIFashionDetail::InitReactiveEvents()
{
    OnClose = Clicks("CloseBtn");
    OntryBtnClick = Clicks("button_pulldown");
    OnbuyWearBtnClick = {};
    OnClick(DetailBuyButton,
            [this]
            {
                // The row is looked up at the click, not captured at set-up, because the popup can
                // move on to another fashion. An unknown id fires false.
                const auto row = FashionCommonCfg::GetByKey(FashionMgr::FashData().infoViewFashionID);
                OnbuyWearBtnClick.Fire(row && MayBuyOrRenew(*row));
            });
}

void UIFashionDetail::UpdateDataAndUI(const std::shared_ptr<FashionMgr::FashionData>& data)
{
    const auto row = FashionCommonCfg::GetByKey(data->infoViewFashionID);
    Find(DetailBuyButton)->SetActive(row != nullptr);
    if (!row)
    {
        return;
    }
    Find<Label>("ShiZhuang_icon/Label")->SetText(FashionTexts::NameOf(*row));
    Find<Label>("ShiZhuang_icon/descLabel")->SetText(row->desc);
    UITextureExtension::LoadTexture(Find<Picture>("ShiZhuang_icon/icon/Sprite"), row->GetMainRoleFashionIcon());
    UpdateButtons(*row);
    UpdateEffects(*row);
}

void UIFashionDetail::UpdateButtons(const FashionCommonCfg& fashion) const
{
    const bool isPet = fashion.fashionType == FashionService::Pet;
    const bool isOwned = FashionMgr::IsHasFashion(fashion.id);
    // Not owned comes first, so IsWear is asked only about owned fashions; the three outcomes are
    // try on, take off and wear, each told whether it is a pet.
    Find<Label>("button_pulldown/Label")
        ->SetText(!isOwned                           ? FashionMgr::TryOnStr(isPet)
                  : FashionLogic::IsWear(fashion.id) ? FashionMgr::TakeOffStr(isPet)
                                                     : FashionMgr::WearStr(isPet));
    Find<Label>("button_buy/Label")
        ->SetText(isOwned ? FashionTexts::Get("Fashion_Renew_Str", TextKey::Renew)
                          : FashionTexts::Get("Fashion_Buy_Str", TextKey::Buy));
    GameUtil::GrayBtn(Find<Button>(DetailBuyButton), !MayBuyOrRenew(fashion));
}

void UIFashionDetail::UpdateEffects(const FashionCommonCfg& fashion) const
{
    const auto effect = FashionEffectCfg::GetMainRoleEffectByFashionID(fashion.id);
    Find("Info")->SetActive(effect != nullptr);
    if (!effect)
    {
        return;
    }
    Find<Sprite>("ShiZhuang_icon/icon/Kuang")->SetSpriteName(SpriteUtil::GetGoodsQuality(fashion.rank));
    UITableExtension::UpdateContainer<Widget>(Find<Grid>("Info"), effect->GetAttrDataSet(), Find("attrGO"),
                                              [](const std::string& line, Widget& cell)
                                              { UIUtility::Find<Label>(*cell.Owner(), "attribute")->SetText(line); });
}
