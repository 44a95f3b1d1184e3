#pragma once

#include "ui/UIBaseView.h"

#include <memory>

namespace FriendService
{
class FriendInfo;
class FriendResponse;
} // namespace FriendService

/// Asks which friend gets a month card.
class SendCardFriendView : public UIBaseView
{
    COMPONENT(SendCardFriendView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GiveMonthCard;
    using Data = std::shared_ptr<FriendService::FriendResponse>;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};

/// One friend, and a button for each of the two cards.
class SendCardFriendPartItem : public engine::Component
{
    COMPONENT(SendCardFriendPartItem, engine::Component)

public:
    void ShowItem(const FriendService::FriendInfo& info);
};
