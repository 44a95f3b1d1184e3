#pragma once

#include "social/friends/FriendDataMgr.h"
#include "ui/UIBaseView.h"

#include <functional>

/// A player of the friends window with the buttons that fit the list that he is in. Whoever opens it says what they do:
///
///     UIFriendPopupView::Show(player)->OnPrivateChatClick = [] { ... };
class UIFriendPopupView : public UIBaseView
{
    COMPONENT(UIFriendPopupView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FriendPopUp;
    using Data = FriendDataMgr::Player;

    static UIFriendPopupView* Show(const FriendDataMgr::Player& friendInfo);

    std::function<void()> OnPrivateChatClick;
    std::function<void()> OnRemoveFriendClick;
    std::function<void()> OnAddFriendClick;
    std::function<void()> OnAddBlackClick;
    std::function<void()> OnRemoveBlackClick;
    std::function<void()> OnConsentAddFriendClick;
    std::function<void()> OnCloseClick;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;

    void AddDelegate();
    void ShowPlayer();
    void ShowButtons();

    FriendDataMgr::Player friendInfo;
};
