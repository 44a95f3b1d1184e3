/*
 * Shows what a draw has brought, on the panel made for its count. Show opens the view and hands it
 * the draw; the view then builds a list that plays the rewards, and owns it. Hiding the view
 * pauses that list and showing it again resumes it, while Hide drops it for good.
 */
#include "shop/draws/UIGambleReward.h"

#include "engine/ui/Label.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "shop/draws/UIGamble.h"
#include "shop/draws/UIGambleRewardList.h"
#include "shop/draws/UIGambleUtils.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(UIGambleReward) {}

using namespace GambleService;

namespace
{
constexpr std::pair<ELotteryType, const char*> Panels[] = {{ONE, "PrayOnce"}, {SIX, "PraySix"}, {TEN, "PrayTen"}};
} // namespace

UIGambleReward::UIGambleReward() = default;
UIGambleReward::~UIGambleReward() = default;

void UIGambleReward::Show(const Draw& draw)
{
    // The draw is captured by value, so the callback does not depend on the caller's variable.
    UIManager::Instance().OpenView<UIGambleReward>([draw](UIGambleReward& view) { view.ShowRewardItemsEfc(draw); });
}

void UIGambleReward::Hide()
{
    // UIGamble loads this view ahead of time, so it may exist without being on show; then there is
    // nothing to close.
    if (auto* const view = UIManager::Instance().GetView<UIGambleReward>(); view && view->IsOnShowing())
    {
        // Dropped before closing, so that OnHideView finds no list to pause.
        view->m_list.reset();
        view->Close();
    }
}

void UIGambleReward::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NeedBackgroundView;
}

void UIGambleReward::OnBindViewElements()
{
    Find("CellTemplate")->SetActive(false);
}

void UIGambleReward::OnShowView()
{
    UIGamble::HideCards();
    if (m_list)
    {
        m_list->Resume();
    }
}

void UIGambleReward::OnHideView()
{
    if (m_list)
    {
        m_list->Pause();
    }
}

void UIGambleReward::ShowRewardItemsEfc(const Draw& draw)
{
    const auto kind = static_cast<EGambleType>(draw->request().gambletype());
    const auto count = static_cast<ELotteryType>(draw->request().lotterytype());
    Find<Label>("Tips")->SetText(UIGambleUtils::GetRewardTips(kind, count));
    // The old list goes before the panels are switched. A count that Panels lacks turns all of
    // them off and leaves no list.
    m_list.reset();
    for (const auto& [panelCount, name] : Panels)
    {
        SceneObject* const panel = Find(name);
        panel->SetActive(panelCount == count);
        if (panelCount == count)
        {
            m_list = std::make_unique<UIGambleRewardList>(*this, *panel, draw);
            m_list->ShowRewards();
        }
    }
}
