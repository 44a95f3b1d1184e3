/*
 * Shows the next purchase's price and yield, and a list of purchases made. A single result goes
 * straight to ShowPurchase; a batch waits in m_buyList, from which OnUpdate takes one every half
 * second. Each result refreshes the labels, adds a cell and plays an effect. Adding a cell marks
 * the grid for layout, and only once that is done does the list scroll to its end.
 */
#include "shop/market/UIGoldpointView.h"

#include "core/GameDebug.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MainService/MainService.pb.h"
#include "shop/GoldPointingCfgMgr.h"
#include "shop/market/UIGoldpointLogic.h"
#include "tables/AppReview/AppReview.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "vip/VipLogic.h"

#include <fmt/format.h>
#include <utility>

COMPONENT_TYPE(UIGoldpointView) {}

namespace
{

using engine::Label;
using MainService::TagCfgBuyCoin;

constexpr int32_t BigMultiple = 10; // has looks of its own
constexpr float SecondsBetweenPurchases = 0.5f;
const std::string Folder = "Assets/Prefab/UI/MainCity/GoldHand/";

// Widened before multiplying, as the product can exceed 32 bits: 300000000 coins at a multiple of
// 10 make 3000000000.
int64_t CoinOf(const TagCfgBuyCoin& purchase)
{
    return int64_t{purchase.coin()} * purchase.citymultiple();
}

// A multiple of 1 gives an empty text, so an ordinary purchase shows no factor.
std::string MultipleOf(const TagCfgBuyCoin& purchase)
{
    return purchase.citymultiple() > 1 ? Text(TextKey::CriticalFactor) + std::to_string(purchase.citymultiple()) : "";
}

} // namespace

// Defined here, where TagCfgBuyCoin is complete; the header only declares it, and the deque needs
// the full type to be built and destroyed.
UIGoldpointView::UIGoldpointView() = default;
UIGoldpointView::~UIGoldpointView() = default;

void UIGoldpointView::OnBindViewElements()
{
    OnClick("offset/UseBtn", UIGoldpointLogic::UseOnce);
    OnClick("offset/ContinuousUseBtn", UIGoldpointLogic::UseContinuously);
    OnClick("offset/SeeVipBtn", [] { VipLogic::ShowView(eTabVip::Privilege); });
    OnClick("offset/CloseBtn", UIGoldpointLogic::Hide);
    // The list stays hidden until AddToList has something for it.
    Find("offset/BuyList")->SetActive(false);
    Find<Grid>("offset/BuyList/Scroll View/Grid")->onLaidOut = [this] { ScrollToNewest(); };
}

void UIGoldpointView::OnShowView()
{
    UpdateShow();
    untilHidden += DataSynHelper::WhenSynced<UserGameDataHolder>([this] { UpdateShow(); });
    // Purchases left over from a batch go into the list together, without effects. The queue is
    // emptied first, so OnUpdate cannot show them a second time.
    for (const Purchase& purchase : std::exchange(m_buyList, {}))
    {
        AddToList(purchase); // he left before it was shown
    }
}

void UIGoldpointView::ScrollToNewest()
{
    auto* const list = Find<ScrollView>("offset/BuyList/Scroll View");
    // Back to the top first, then to the bottom only if the content is taller than the clip
    // region, whose w is its height. A short list thus stays at the top.
    list->ResetPosition();
    if (list->ContentBounds().size.y > list->GetPanel()->ClipRegion().w)
    {
        GameUtil::ResetPositionToBottom(list);
    }
}

// Rows are keyed by the number of the purchase, counted from 1: after 3 purchases the next one is
// row "4". The times and buttons are set before the lookup, so they are right even when no row
// exists; price and yield then keep their old texts.
void UIGoldpointView::UpdateShow()
{
    const int32_t left = UIGoldpointLogic::LeftTimes();
    Find<Label>("offset/UseTimes")
        ->SetText(fmt::format("{}{}/{}", Text(TextKey::GoldHandsLeft), left, UIGoldpointLogic::AllowedTimes()));
    UpdateButtons(left);
    const int32_t used = UIGoldpointLogic::UsedTimes();
    const auto row = GoldPointingCfgMgr::Instance().GetCfg(std::to_string(used + 1));
    if (!row)
    {
        return GameDebug::LogWarning("找不到对应配置,buyCoinTimes为" + std::to_string(used));
    }
    Find<Label>("offset/GetCoinArea/UseGoldNum")->SetText(std::to_string(row->needPurse));
    Find<Label>("offset/GetCoinArea/GetGoldNum")->SetText(std::to_string(row->coin));
}

// With none left and VIP open, the purchase controls give way to the VIP button and a notice.
// While VIP is closed, isLeft holds even at 0, so that button stays hidden. Players with VIP also
// get the button for several at once, and the single one moves left to make room.
void UIGoldpointView::UpdateButtons(int32_t left)
{
    // During a review nobody may be sent to VIP.
    const bool isLeft = left > 0 || !CONFIG_AppReview::AppReview::GetVipOpenState();
    const bool hasVip = GameData::MainRole()->Vip() > 0;
    SceneObject* const use = Find("offset/UseBtn");
    use->SetActive(isLeft);
    use->SetLocalPosition({hasVip ? -100 : 0, -113, 0});
    Find("offset/ContinuousUseBtn")->SetActive(isLeft && hasVip);
    Find("offset/SeeVipBtn")->SetActive(!isLeft);
    Find("offset/GetCoinArea")->SetActive(isLeft);
    Find<Label>("offset/VipDes")->SetText(isLeft ? "" : Text(TextKey::NoGoldHandsLeft));
}

void UIGoldpointView::ShowPurchase(const Purchase& purchase)
{
    UpdateShow();
    AddToList(purchase);
    PlayEffect(purchase);
}

void UIGoldpointView::AddToList(const Purchase& purchase)
{
    Find("offset/BuyList")->SetActive(true);
    auto* const grid = Find<Grid>("offset/BuyList/Scroll View/Grid");
    SceneObject* const cell = UIUtility::AddChildToTarget(
        grid->Owner(), UIPoolManager::Instance().GetUITemplate(Folder + "UI_GoldHandCell.prefab", Id), Id);
    if (!cell)
    {
        return;
    }
    UIUtility::Find<Label>(*cell, "UseGoldNum")->SetText(std::to_string(purchase.needpurse()));
    UIUtility::Find<Label>(*cell, "GetGoldNum")->SetText(std::to_string(CoinOf(purchase)));
    const bool isBig = purchase.citymultiple() == BigMultiple;
    // The cell has two labels for the multiple, and one is shown. Anything but 10 uses the second,
    // including 1, whose text is empty.
    for (const auto& [name, isShown] : {std::pair("CityMultipleNum_10", isBig), {"CityMultipleNum_2", !isBig}})
    {
        auto* const multiple = UIUtility::Find<Label>(*cell, name);
        multiple->Owner()->SetActive(isShown);
        multiple->SetText(MultipleOf(purchase));
    }
    grid->MarkForLayout();
}

// An effect lasts 2 seconds but a batch brings a purchase every half second, so about four can
// overlap. Each therefore has a widget of its own that removes itself.
void UIGoldpointView::PlayEffect(const Purchase& purchase)
{
    constexpr float Seconds = 2;
    const bool isBig = purchase.citymultiple() == BigMultiple;
    if (SceneObject* const effect = AddWidget(Folder + (isBig ? "UI_GoldEffect_10.prefab" : "UI_GoldEffect_2.prefab")))
    {
        UIUtility::Find<Label>(*effect, "offset/label")
            ->SetText(Text(TextKey::CoinsGained) + std::to_string(CoinOf(purchase)));
        UIUtility::Find<Label>(*effect, "offset/CityMultipleNum")->SetText(MultipleOf(purchase));
        effect->DestroyAfter(Seconds);
    }
}

void UIGoldpointView::ShowPurchases(const std::vector<Purchase>& purchases)
{
    m_buyList.assign(purchases.begin(), purchases.end());
    // OnUpdate keeps counting down while the queue is empty. After a minute idle the timer is near
    // -60, and without this reset the batch would rush by at one purchase per frame.
    m_untilNext = 0;
    ShowNext();
}

// Adding to the timer instead of setting it carries over what a frame overshot: from -0.02 the
// next wait is 0.48 seconds, which keeps the pace even.
void UIGoldpointView::ShowNext()
{
    if (!m_buyList.empty())
    {
        ShowPurchase(m_buyList.front());
        m_buyList.pop_front();
        m_untilNext += SecondsBetweenPurchases;
    }
}

void UIGoldpointView::OnUpdate()
{
    m_untilNext -= engine::Clock::FrameTime();
    if (m_untilNext <= 0)
    {
        ShowNext();
    }
}
