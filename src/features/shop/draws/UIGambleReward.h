#pragma once

#include "ui/UIBaseView.h"

#include <memory>

namespace GambleService
{
class GambleResponse;
}
class UIGambleRewardList;

/// All that a draw has brought. From here the player draws again or goes back to the cards.
class UIGambleReward : public UIBaseView
{
    COMPONENT(UIGambleReward, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIGambleReward;
    using Draw = std::shared_ptr<const GambleService::GambleResponse>;

    UIGambleReward();
    ~UIGambleReward() override;

    static void Show(const Draw& draw);
    static void Hide();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void ShowRewardItemsEfc(const Draw& draw);

    std::unique_ptr<UIGambleRewardList> m_list;
};
