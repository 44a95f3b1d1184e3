#pragma once

#include "ui/UIBaseView.h"

#include <functional>
#include <string>

/// What a task or gift holds, with a button to get it.
class UIGetReward : public UIBaseView
{
    COMPONENT(UIGetReward, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIGetReward;

    /// The view's title.
    enum class eRewardType : int32_t
    {
        Task,
        GetSuccess,
    };
    /// The rewards are a text such as "801001_2,1_500". A click on the button runs getReward, then closes the view if
    /// asked to.
    static UIGetReward* Show(const std::string& rewards, eRewardType type, std::function<void()> getReward,
                             bool bClose);
    static void HideView();
    /// Of the view on show.
    static void SetButtonLabel(const std::string& text);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnHideView() override;
    void Fill(const std::string& rewards);
    void WhenClicked();

    Ref<Grid> grid;
    std::function<void()> m_getReward;
    bool m_closes = false;
};
