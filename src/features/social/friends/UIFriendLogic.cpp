/*
 * Opens, redraws and closes the friends window, and tells whether somebody is a friend. Show only
 * sends the request for all lists; InitShow is the step that really opens the view. Whether the
 * window is open is asked of UIManager each time, so no flag of its own can go stale.
 */
#include "social/friends/UIFriendLogic.h"

#include "core/ScriptOverride.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "social/friends/FriendDataMgr.h"
#include "social/friends/NetMsg_Friend.h"
#include "social/friends/UIFriendView.h"
#include "ui/UIManager.h"

#include <algorithm>

void UIFriendLogic::Show()
{
    SCRIPT_OVERRIDE("UIFriendLogic", "Show");
    // An open window sends no second request.
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::FRIEND, true) && !IsShow())
    {
        NetMsg_Friend::sendFriendMsg(FriendService::ALL_LIST);
    }
}

void UIFriendLogic::InitShow()
{
    SCRIPT_OVERRIDE("UIFriendLogic", "InitShow");
    // If the lists come while the window is open, it is redrawn instead of opened again.
    if (IsShow())
    {
        UpdateCurrentList();
    }
    else
    {
        UIManager::Instance().ShowView<UIFriendView>();
    }
}

void UIFriendLogic::UpdateCurrentList()
{
    SCRIPT_OVERRIDE("UIFriendLogic", "UpdateCurrentList");
    if (IsShow())
    {
        UIManager::Instance().GetView<UIFriendView>()->Refresh();
    }
}

void UIFriendLogic::Hide(std::function<void()> whenClosed)
{
    SCRIPT_OVERRIDE("UIFriendLogic", "Hide", whenClosed);
    // The work is left to the close callback, where the search list is cleared before whenClosed
    // runs.
    UIManager::Instance().CloseView<UIFriendView>(
        [whenClosed = std::move(whenClosed)]
        {
            FriendDataMgr::Instance().ClearSearchList(); // not while the window only waits behind another one
            if (whenClosed)
            {
                whenClosed();
            }
        });
}

bool UIFriendLogic::IsShow()
{
    SCRIPT_OVERRIDE_RESULT("UIFriendLogic", "IsShow");
    return UIManager::Instance().IsOnShowing(UIFriendView::Id);
}

bool UIFriendLogic::IsMyFriend(const std::string& userId)
{
    SCRIPT_OVERRIDE_RESULT("UIFriendLogic", "IsMyFriend", userId);
    // Looks only at the list held here, so as long as that is empty the answer is false for
    // everyone.
    return std::ranges::any_of(FriendDataMgr::Instance().friendList(),
                               [&](const FriendDataMgr::Player& player) { return player->userid() == userId; });
}
