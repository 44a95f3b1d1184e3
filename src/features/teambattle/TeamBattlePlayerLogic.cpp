/*
 * Keeps the member whose details are open and acts on him: a friend request goes out at once, a
 * private chat by way of the main screen. Show must have stored a member first.
 */
#include "teambattle/TeamBattlePlayerLogic.h"

#include "chat/PrivateChatData.h"
#include "core/ScriptOverride.h"
#include "functional/AsynUITask.h"
#include "maincity/MainViewNewLogic.h"
#include "social/friends/NetMsg_Friend.h"
#include "teambattle/TeamBattlePlayerView.h"
#include "teambattle/TeamBattleRecords.h"
#include "ui/UIManager.h"

void TeamBattlePlayerLogic::Show(const std::shared_ptr<StaticMemberTeamInfo>& member)
{
    SCRIPT_OVERRIDE("TeamBattlePlayerLogic", "Show", member);
    Instance().teamData = member;
    UIManager::Instance().ShowView<TeamBattlePlayerView>();
}

void TeamBattlePlayerLogic::OnClickAddFriend() const
{
    FriendRequestMgr::AddFriend(teamData->userID);
}

void TeamBattlePlayerLogic::OnClickPrivateChat() const
{
    constexpr int32_t Priority = 9;

    MainViewNewLogic::Instance().ShowMainView(MainViewNewOpenStateEnum::Normal);
    // The chat waits for the frame's end, after the main view was requested. The task holds its
    // own reference to the member.
    MultiTasks::AsynUITask::ScheduleOnceEndFrame(
        [member = teamData] { ChatMgr::PrivateChat(member->userID, member->userStaticTeam->playerName); }, Priority);
}
