#pragma once

#include "engine/scene/Component.h"
#include "social/friends/FriendDataMgr.h"

#include <string_view>

/// A player in the friends window, with what can be done about him there. A tap beside the buttons opens his card.
class UIFriendItem : public engine::Component
{
    COMPONENT(UIFriendItem, engine::Component)

public:
    void UpdateFriendInfo(const FriendDataMgr::Player& player);

    void OnWake() override;

private:
    void SetFriendInfo() const;
    void SetButtonState() const;
    void ShowPlayerCard() const;
    void Show(std::string_view part, bool isShown) const;

    FriendDataMgr::Player friendInfo;
};
