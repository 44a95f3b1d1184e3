/*
 * Looks a user id up in the list that FriendDataMgr holds, one entry after another, so an empty
 * list gives false. Show calls GameUtil::FunctionNotOpen.
 */
#include "social/friends/UIFriendLogic.h"

#include "protocol/FriendService/FriendService.pb.h"
#include "social/friends/FriendDataMgr.h"
#include "ui/GameUtil.h"

#include <algorithm>

void UIFriendLogic::Show()
{
    GameUtil::FunctionNotOpen();
}

void UIFriendLogic::InitShow() {}

void UIFriendLogic::UpdateCurrentList() {}

bool UIFriendLogic::IsMyFriend(const std::string& userId)
{
    return std::ranges::any_of(FriendDataMgr::Instance().friendList(),
                               [&](const FriendDataMgr::Player& player) { return player->userid() == userId; });
}
