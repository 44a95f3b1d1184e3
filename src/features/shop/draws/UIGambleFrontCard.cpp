/*
 * Ties both sides of a card to the data. The back gets an item that owns the buttons and is filled
 * at once by the constructor. The front gets its price through a subscription, and so waits for
 * the next firing of the state. The callbacks hold references to scene objects and the kind, not
 * the card itself, so they do not depend on its address.
 */
#include "shop/draws/UIGambleFrontCard.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "shop/draws/GambleCfg.h"
#include "shop/draws/GamblePrice.h"
#include "shop/draws/UIGambleAdvancedItem.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "shop/draws/UIGambleDataVo.h"
#include "shop/draws/UIGambleOrdinaryItem.h"
#include "shop/draws/UIGamblePreview.h"
#include "shop/draws/UIGambleUtils.h"
#include "ui/UIUtility.h"

using engine::SceneObject;
using namespace GambleService;

UIGambleFrontCard::UIGambleFrontCard(const Layout& layout, EGambleType kind) : gambleTy(kind)
{
    // Both trees use the same name for a kind, so one name finds the two sides.
    const std::string name = UIGambleUtils::getUIStrID(kind);
    SceneObject& back = *UIUtility::Find(*layout.backs, name);
    SceneObject& front = *UIUtility::Find(*layout.fronts, name);
    BindBack(back);
    BindFront(front);
    front.SetActive(false);
    back.SetActive(true);
    contentCard->UpdateItem();
}

void UIGambleFrontCard::BindBack(SceneObject& back)
{
    if (gambleTy == ADVANCED)
    {
        contentCard = std::make_unique<UIGambleAdvancedItem>(back);
        _goHotSpotUI = UIUtility::Find(back, "HotSpotUI");
        // Stays hidden until ShowHotSpotUi, which the window calls when it has faded in.
        _goHotSpotUI->SetActive(false);
    }
    else
    {
        contentCard = std::make_unique<UIGambleOrdinaryItem>(back, gambleTy);
        // Counters are fired only when a reply brings some, which may have been before this card
        // was made. Firing at once fills the tip with what is already known.
        cancel += UIGambleDataMgr::Instance().GuaranteeLeftCount().SubscribeAndFire(
            [tip = engine::Ref(UIUtility::Find<engine::Label>(back, "Tips")),
             kind = gambleTy](const UIGambleDataMgr::Counters& counters)
            {
                if (tip)
                {
                    tip->SetText(UIGambleDataMgr::GetGuaranteeTip(counters, kind));
                }
            });
    }
    // A kind without a row keeps the colour that the layout gives it.
    if (const auto row = GambleCfgHelper::Instance().getGambleCfg(gambleTy))
    {
        UIUtility::Find<engine::Widget>(back, "DiBan")->SetColor(row->parsedBackBgColor());
    }
    UIUtility::SetClick(back, "Sprite", [kind = gambleTy] { ShowPreviewWin(kind); });
}

void UIGambleFrontCard::BindFront(SceneObject& front)
{
    if (const auto row = GambleCfgHelper::Instance().getGambleCfg(gambleTy))
    {
        UIUtility::Find<engine::Widget>(front, "DiBan")->SetColor(row->parsedFrontBgColor());
    }
    cancel += UIGambleDataMgr::Instance().gambleDataObs().Subscribe(
        [card = engine::Ref(&front), kind = gambleTy](const UIGambleDataMgr::State& state)
        {
            // The scene object may be gone while the subscription still stands.
            if (!card)
            {
                return;
            }
            const UIGambleDataVo offer(state, kind, ONE);
            ShowGamblePrice(*card, "JinBi", offer);
            // The advanced kind is never free, so nothing is looked up for it here. For the others
            // HongDian is on just while a single draw is free.
            if (kind != ADVANCED)
            {
                UIUtility::Find(*card, "HongDian")->SetActive(offer.isCanFree());
            }
        });
}

void UIGambleFrontCard::ShowHotSpotUi() const
{
    // Empty for the ordinary kinds, for which the call does nothing.
    if (_goHotSpotUI)
    {
        _goHotSpotUI->SetActive(true);
        auto* const entrance = UIUtility::Find<engine::TweenPosition>(*_goHotSpotUI, {});
        // Back to the start first, or a second call would find the movement already at its end.
        entrance->ResetToStart();
        entrance->PlayForward();
    }
}

void UIGambleFrontCard::ShowPreviewWin(EGambleType kind)
{
    FRP::EventStream<UIGambleDataMgr::Preview> nothing; // the server has told of no reward
    // Carries the kind although there is no preview, so the window can still show its title; it
    // then leaves the grid hidden.
    nothing.Hold(std::make_shared<GamblePreviewData>(GamblePreviewData{nullptr, kind}));
    // Asked at the click and not when the card is bound, so the player's level is the present one.
    const auto preview = UIGambleDataMgr::Instance().GetPreviewData(kind);
    UIGamblePreview::Show(preview ? preview : nothing);
}
