/*
 * Shows one player from the friends window together with the buttons that suit the list he is in.
 * Show passes the player on as view data, InitData keeps him, and OnShowView fills in his details
 * and then picks the buttons. What the buttons do is left to the opener, who sets the public
 * callbacks on the view that Show returns.
 */
#include "social/friends/UIFriendPopupView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleMgr.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIManager.h"

#include <algorithm>

COMPONENT_TYPE(UIFriendPopupView) {}

namespace
{

struct PopupButton
{
    // A node below "buttons/", so it has to match the paths that AddDelegate binds.
    const char* name;
    std::initializer_list<eFriendListType> lists; // for whose players it is there
};
// A list that a row doesn't name hides that button: Black leaves addFriendButton and
// removeBlackButton, while Recommend is in no row and leaves none.
const PopupButton PopupButtons[] = {
    {"privateChatButton", {eFriendListType::Friend, eFriendListType::Request, eFriendListType::Search}},
    {"removeFriendButton", {eFriendListType::Friend}},
    {"consentAddFriendButton", {eFriendListType::Request}},
    {"addFriendButton", {eFriendListType::Search, eFriendListType::Black}},
    {"addBlackButton", {eFriendListType::Friend, eFriendListType::Request, eFriendListType::Search}},
    {"removeBlackButton", {eFriendListType::Black}},
};

} // namespace

UIFriendPopupView* UIFriendPopupView::Show(const FriendDataMgr::Player& friendInfo)
{
    return UIManager::Instance().ShowView<UIFriendPopupView>({.data = friendInfo});
}

void UIFriendPopupView::OnBindViewElements()
{
    AddDelegate();
}

void UIFriendPopupView::AddDelegate()
{
    // Takes a pointer to the member instead of its value, because the callbacks are normally set
    // only after Show has returned, later than this binding.
    const auto bind = [this](const char* button, std::function<void()> UIFriendPopupView::*action)
    {
        OnClick(button,
                [this, action]
                {
                    // The local copy keeps the function alive while it runs, even if it closes the
                    // view or replaces the callback. An unset callback makes the click do nothing.
                    if (const auto act = this->*action)
                    {
                        act();
                    }
                });
    };
    bind("buttons/privateChatButton", &UIFriendPopupView::OnPrivateChatClick);
    bind("buttons/removeFriendButton", &UIFriendPopupView::OnRemoveFriendClick);
    bind("buttons/addFriendButton", &UIFriendPopupView::OnAddFriendClick);
    bind("buttons/addBlackButton", &UIFriendPopupView::OnAddBlackClick);
    bind("buttons/removeBlackButton", &UIFriendPopupView::OnRemoveBlackClick);
    bind("buttons/consentAddFriendButton", &UIFriendPopupView::OnConsentAddFriendClick);
    bind("CloseButton", &UIFriendPopupView::OnCloseClick);
}

void UIFriendPopupView::InitData(const ViewData& data)
{
    friendInfo = Read<Data>(data);
}

void UIFriendPopupView::OnShowView()
{
    if (friendInfo)
    {
        ShowPlayer();
    }
    ShowButtons();
}

void UIFriendPopupView::ShowPlayer()
{
    const FriendService::FriendInfo& player = *friendInfo;
    GameUtil::LoadHeadIconByTempID(Find("head/head"), player.headimage());
    SpriteUtil::SetHeadFrameImage(Find<Sprite>("head/head/Sprite1"), player.headbox());
    Find<Label>("head/level")->SetText(std::to_string(player.level()));
    Find<Sprite>("career")->SetSpriteName(RoleMgr::GetJobSpriteName(static_cast<eCareerType>(player.career())));
    Find<Label>("name")->SetText(Label::Escape(player.username()));
    Find<Label>("union")->SetText(player.unionname().empty() ? "无" : Label::Escape(player.unionname()));
}

void UIFriendPopupView::ShowButtons()
{
    // The list comes from the chosen tab and not from the player, so the tab must still be the one
    // he was picked from.
    const eFriendListType list = FriendDataMgr::Instance().currentListType();
    for (const auto& [button, lists] : PopupButtons)
    {
        Find(std::string("buttons/") + button)->SetActive(std::ranges::find(lists, list) != lists.end());
    }
    // Has to follow the loop, so that the grid arranges the final set of buttons.
    Find<Grid>("buttons")->LayOutNow();
}
