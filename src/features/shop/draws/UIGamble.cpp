/*
 * Builds one card for each of the three kinds when the window is shown without any, and passes
 * them refreshes and a tick each second. Init makes the cards and then fires the state again,
 * because their fronts subscribe while being built and show no price before that. Hiding the
 * window only switches the city off and keeps the cards for the next show. Closing drops them, so
 * the next show builds new ones.
 */
#include "shop/draws/UIGamble.h"

#include "engine/ui/Panel.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "functional/RealTimeCounter.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "shop/draws/GambleCity.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "shop/draws/UIGambleFrontCard.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIManager.h"
#include "util/TimeUtil.h"

COMPONENT_TYPE(UIGamble) {}

using SceneObjectExtension::FastVisible;

namespace
{
// The older window had no advanced kind.
constexpr const char* Backs = "TableVip";
constexpr const char* Fronts = "TableVip_ShouYe";
} // namespace

UIGamble::UIGamble() = default;
UIGamble::~UIGamble() = default;

void UIGamble::Show()
{
    UIManager::Instance().ShowView<UIGamble>();
}

void UIGamble::HideCards()
{
    if (const auto* const window = UIManager::Instance().GetView<UIGamble>())
    {
        window->SetVisible(false);
    }
}

void UIGamble::ShowCards()
{
    if (const auto* const window = UIManager::Instance().GetView<UIGamble>())
    {
        window->SetVisible(true);
    }
}

void UIGamble::OnBindViewElements()
{
    const SceneObject* const scenery = SceneObject::Find("CityBuilding");
    city3D = scenery ? scenery->FindChild("AltarCitynew") : nullptr;
    OnClick("BtnClose", [this] { OnClickClose(); });
    for (const char* const older : {"Table", "Table_ShouYe"})
    {
        Find(older)->SetActive(false);
    }
    // Free draws come nearer, also while the phone is put aside.
    untilDestroyed +=
        MultiTasks::RealTimeCounter::Subscribe([this] { UpdatedEverySecond(); }, TimeUtil::ONE_SECOND_MILLIS);
}

void UIGamble::OnShowView()
{
    Init();
    FadeIn();
    FastVisible(city3D.Get(), true);
}

void UIGamble::Init()
{
    // Cards that are still here come from an earlier show; a second set would subscribe to the
    // same streams again.
    if (!frontCards.empty())
    {
        return;
    }
    SetVisible(true);
    // The advanced kind must stay last, because FadeIn takes the last card for the one that slides
    // its heroes in.
    for (const auto kind : {GambleService::PRIMARY, GambleService::MIDDLE, GambleService::ADVANCED})
    {
        frontCards.push_back(
            std::make_unique<UIGambleFrontCard>(UIGambleFrontCard::Layout{Find(Backs), Find(Fronts)}, kind));
    }
    UIGambleDataMgr::Instance().FireUpdate();
    UIManager::Instance().LoadView(ViewID::UIGambleReward); // or the first catch would stutter
}

void UIGamble::FadeIn()
{
    constexpr float FadingTime = 0.3f;
    Owner()->Get<Panel>()->SetAlpha(0);
    untilHidden += MultiTasks::AsynUITask::Run(this,
                                               [this]
                                               {
                                                   TweenAlpha::Begin(*Owner(), FadingTime, 1)
                                                       ->onFinished.Set(
                                                           [this]
                                                           {
                                                               // The player may close the window within the 0.3
                                                               // seconds. Clear has then emptied the list, and
                                                               // back() on an empty vector is undefined.
                                                               if (!frontCards.empty())
                                                               {
                                                                   frontCards.back()->ShowHotSpotUi();
                                                               }
                                                           });
                                               });
}

void UIGamble::OnActive()
{
    SetVisible(true); // whatever came of the last draw, it is over
    FastVisible(city3D.Get(), true);
    GambleCity::Instance().Init(city3D.Get());
}

void UIGamble::OnHideView()
{
    FastVisible(city3D.Get(), false);
}

// Switches three parts and not the window, so the view stays open and the cards go on counting
// behind the rewards.
void UIGamble::SetVisible(bool isVisible) const
{
    for (const char* const part : {Backs, Fronts, "BtnClose"})
    {
        Find(part)->SetActive(isVisible);
    }
}

void UIGamble::UpdateGambleData()
{
    // Just the backs are refreshed here; the fronts follow the stream of the state by themselves.
    for (const auto& card : frontCards)
    {
        card->Content().UpdateItem();
    }
}

void UIGamble::UpdatedEverySecond() const
{
    // The timer outlives the cards: after closing it goes on ticking over an empty list until Init
    // fills it again.
    for (const auto& card : frontCards)
    {
        card->Content().UpdatedEverySecond();
    }
}

void UIGamble::OnClickClose()
{
    Clear();
    CloseAndBackToPreView([] { GambleCity::Instance().Destroy(); });
}

// May run twice for one window, on closing and again before it is destroyed.
void UIGamble::Clear()
{
    frontCards.clear();
    GambleCity::Instance().ClearSubscribers();
}
