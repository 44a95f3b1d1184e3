/*
 * Lays out the rewards of one draw by timed steps and then lets the player turn the pages.
 * ShowRewards starts at page one, RevealPage brings in a cell for each reward, and EndReveal
 * either gives the buttons back or, for a paged draw, hands over to AutoPage, which turns on to
 * the last page first. The methods share _page, from which counts and indices are worked out, and
 * m_steps, which holds the pending steps so that Pause can call them off.
 */
#include "shop/draws/UIGambleRewardList.h"

#include "core/GameDebug.h"
#include "core/SoundManager.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "functional/DelayTween.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "shop/draws/GamblePrice.h"
#include "shop/draws/UIGamble.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "shop/draws/UIGambleRewardItem.h"
#include "shop/draws/UIGambleUtils.h"
#include "ui/UIGambleMask.h"
#include "ui/UIManager.h"
#include "ui/UIUtility.h"

#include <algorithm>

using MultiTasks::AsynUITask;
using namespace GambleService;

namespace
{
constexpr int32_t MostOnPage = 10;
constexpr int32_t MostPages = 6;
constexpr float DropFreq = 0.1f; // seconds for each reward, and once more

// Looks the offer up by the request that the reply carries, so the price shown and the next draw
// are for the same kind and count.
UIGambleDataVo OfferOf(const GambleRequest& draw)
{
    return UIGambleDataMgr::Instance().GetGambleData(static_cast<EGambleType>(draw.gambletype()),
                                                     static_cast<ELotteryType>(draw.lotterytype()));
}
} // namespace

// The parameter is moved into m_draw, so OfferOf has to read m_draw. That works because m_draw is
// declared before dataVo in the class and is therefore initialised first.
UIGambleRewardList::UIGambleRewardList(UIGambleReward& view, SceneObject& panel, UIGambleReward::Draw draw)
    : gambleRewardView(view), rewardGo(&panel), m_draw(std::move(draw)), dataVo(OfferOf(m_draw->request()))
{
    ShowGamblePrice(panel, "MoneyValue", dataVo, "MoneyIcon");
    BindButtons();
}

UIGambleRewardList::~UIGambleRewardList()
{
    // The pending steps hold this, so they are called off before anything else goes.
    Pause();
    DestroyItems();
    if (rewardGo && HasPages())
    {
        UIUtility::Find(*rewardGo, "Privilege")->SetActive(false); // its arrows turn the pages of this list
    }
}

void UIGambleRewardList::BindButtons()
{
    // The handler keeps its own copy of the offer and needs nothing from this list when it runs.
    UIUtility::SetClick(*rewardGo, "AgainBuy", [offer = dataVo] { UIGambleUtils::TryBuy(offer); });
    UIUtility::SetClick(*rewardGo, "ConfirmBtn",
                        []
                        {
                            UIGambleReward::Hide();
                            UIGamble::ShowCards();
                            UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
                        });
    if (HasPages())
    {
        UIUtility::SetClick(*rewardGo, "Privilege/left/Btn", [this] { SetPage(_page - 1); });
        UIUtility::SetClick(*rewardGo, "Privilege/right/Btn", [this] { SetPage(_page + 1); });
    }
}

void UIGambleRewardList::SetPanels(bool isShown) const
{
    for (const char* const part : {"AgainBuy", "MoneyValue", "ConfirmBtn"})
    {
        UIUtility::Find(*rewardGo, part)->SetActive(isShown);
    }
}

// --- the reveal

void UIGambleRewardList::ShowRewards()
{
    _page = 1;
    m_isRevealing = true;
    SetPanels(false);
    Effect().SetActive(true);
    RevealPage();
}

// Ten rewards get 10 * 0.1 + 0.1 = 1.1 seconds, a single one 0.2. After that the player has
// another 1.5 seconds to look before EndReveal. Both waits go into m_steps, the second one only
// when the first is over.
void UIGambleRewardList::RevealPage()
{
    constexpr float SecondsToLook = 1.5f;
    std::vector<std::function<void()>> cells;
    for (int32_t place = 0; place < CountOnPage(); ++place)
    {
        cells.emplace_back([this, place] { RevealCell(place); });
    }
    UIGambleMask::Show(0);
    m_steps += MultiTasks::DelayTween::StartDelay(
        *gambleRewardView.Owner(), static_cast<float>(CountOnPage()) * DropFreq + DropFreq,
        [this] { m_steps += AsynUITask::Run(&gambleRewardView, SecondsToLook, [this] { EndReveal(); }); },
        std::move(cells));
    InitPage();
}

void UIGambleRewardList::RevealCell(int32_t place) const
{
    const SceneObject* const holder = rewardGo->FindChild("Grid/Cell" + std::to_string(place + 1));
    if (!holder)
    {
        return;
    }
    SceneObject& cell =
        *SceneObject::Copy(*UIUtility::Find(*gambleRewardView.Owner(), "CellTemplate"), holder->Parent());
    cell.SetName("CellClone" + std::to_string(place + 1));
    // It flies in and comes to rest at its place.
    for (auto* const flight : cell.GetAll<engine::TweenPosition>())
    {
        // The whole path is shifted so that its end falls on the holder. With the holder at x 120
        // and a flight from 300 to 20, way is 100, and the flight goes from 400 to 120.
        const engine::Vec3 way = holder->LocalPosition() - flight->to;
        flight->from += way;
        flight->to += way;
    }
    cell.SetActive(true);
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_GambleGetItem.mp3");
    UIGambleRewardItem::ShowRewardItem(cell, RewardAt(place), dataVo.gambleType());
}

void UIGambleRewardList::EndReveal()
{
    Effect().SetActive(false);
    GameDebug::Log("finished showing gamble reward list");
    UIGambleMask::HideView();
    // A paged draw still counts as revealing here, so its buttons stay hidden until AutoPage has
    // reached the last page.
    if (HasPages())
    {
        return AutoPage();
    }
    m_isRevealing = false;
    SetPanels(true);
}

void UIGambleRewardList::Pause()
{
    m_steps.Run();
    if (m_isRevealing)
    {
        Effect().SetActive(false);
        UIGambleMask::HideView();
    }
}

void UIGambleRewardList::Resume()
{
    // The old clones go first, because the new ones get the same names and CellAt finds a cell by
    // its name.
    DestroyItems();
    ShowRewards();
}

// --- pages

void UIGambleRewardList::AutoPage()
{
    constexpr float SecondsForPage = 0.5f;
    // With 60 rewards, page 5 gives 50 and turns on, while page 6 gives 60 and ends the reveal.
    // The page is read anew at each step, so after a press on an arrow the turning goes on from
    // there.
    if (_page * MostOnPage >= m_draw->itemlist_size())
    {
        m_isRevealing = false;
        return SetPanels(true);
    }
    SetPage(_page + 1);
    m_steps += AsynUITask::Run(&gambleRewardView, SecondsForPage, [this] { AutoPage(); });
}

void UIGambleRewardList::SetPage(int32_t page)
{
    if (HasPage(page))
    {
        _page = page;
        ChangePage();
        InitPage();
    }
}

void UIGambleRewardList::AutoPageTween(int32_t page)
{
    if (HasPage(page))
    {
        _page = page;
        DestroyItems();
        RevealPage();
    }
}

// Fills the cells of the reveal again instead of making new ones. With 13 rewards, page 2 uses
// three cells and turns the other seven off; going back to page 1 turns them on again.
void UIGambleRewardList::ChangePage() const
{
    for (int32_t place = 0; place < MostOnPage; ++place)
    {
        SceneObject* const cell = CellAt(place);
        const bool isUsed = place < CountOnPage();
        if (cell)
        {
            cell->SetActive(isUsed);
        }
        if (cell && isUsed)
        {
            UIGambleRewardItem::ShowRewardItem(*cell, RewardAt(place), dataVo.gambleType());
        }
    }
}

void UIGambleRewardList::InitPage() const
{
    // Other draws leave the arrows and points as they are. A TEN draw that isn't ADVANCED comes
    // past this line and has them hidden.
    if (dataVo.lotteryType() != TEN)
    {
        return;
    }
    UIUtility::Find(*rewardGo, "Privilege")->SetActive(HasPages());
    SceneObject& points = *UIUtility::Find(*rewardGo, "Points");
    points.SetActive(HasPages());
    for (int32_t page = 1; page <= MostPages; ++page)
    {
        UIUtility::Find(points, "light" + std::to_string(page))->SetActive(page == _page);
        UIUtility::Find(points, "point" + std::to_string(page))->SetActive(page != _page);
    }
}

void UIGambleRewardList::DestroyItems() const
{
    for (int32_t place = 0; rewardGo && place < MostOnPage; ++place)
    {
        if (SceneObject* const cell = CellAt(place))
        {
            cell->DestroyAtOnce();
        }
    }
}

// --- look-ups

bool UIGambleRewardList::HasPage(int32_t page) const
{
    // With 13 rewards, page 2 starts at 10 and exists, page 3 would start at 20 and doesn't. Page
    // 0, from the left arrow on the first page, is refused too.
    return page > 0 && (page - 1) * MostOnPage < m_draw->itemlist_size();
}

int32_t UIGambleRewardList::CountOnPage() const
{
    return std::clamp(m_draw->itemlist_size() - (_page - 1) * MostOnPage, 0, MostOnPage);
}

const GambleRewardData& UIGambleRewardList::RewardAt(int32_t place) const
{
    // Place 2 on page 2 is index 12, the thirteenth reward. The place has to be below CountOnPage,
    // as nothing is checked here.
    return m_draw->itemlist((_page - 1) * MostOnPage + place);
}

engine::SceneObject* UIGambleRewardList::CellAt(int32_t place) const
{
    return rewardGo->FindChild("Grid/CellClone" + std::to_string(place + 1));
}

engine::SceneObject& UIGambleRewardList::Effect() const
{
    const char* const name = dataVo.lotteryType() == ONE   ? "fx_1chou"
                             : dataVo.lotteryType() == SIX ? "fx_6chou"
                                                           : "fx_10chou";
    return *UIUtility::Find(*gambleRewardView.Owner(), name);
}

bool UIGambleRewardList::HasPages() const
{
    return dataVo.gambleType() == ADVANCED && dataVo.lotteryType() == TEN;
}
