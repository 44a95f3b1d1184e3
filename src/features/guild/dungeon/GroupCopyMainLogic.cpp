/*
 * Guards the entrance to the guild's dungeon and words its reward times. Entry takes two requests
 * in a row: ShowGroupCopyUI asks for the guild's data, then Show compares the guild's level with
 * the first chapter's, asks for the chapters' state and opens the list once that is answered. The
 * other methods serve the screens behind it, which use them to leave when the guild is gone, to
 * tell leaders from members and to describe the time left.
 */
#include "guild/dungeon/GroupCopyMainLogic.h"

#include "core/ScriptOverride.h"
#include "functional/AsynUITask.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/NetMsg_GroupPersonal.h"
#include "guild/dungeon/GroupCopyMainView.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "net/DataSynHelper.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

namespace
{

std::string WithDuration(TextKey text, int32_t hours)
{
    const std::string duration = TimeUtil::ParseTimeMillis2Str(hours * TimeUtil::ONE_HOUR_MILLIS, false);
    return FormatText(Text(text), duration);
}

} // namespace

void GroupCopyMainLogic::ShowGroupCopyUI()
{
    SCRIPT_OVERRIDE("GroupCopyMainLogic", "ShowGroupCopyUI");
    if (!UserGroupDataHolder::Instance().hasGroup())
    {
        return UIMsgTips::Show(TextKey::JoinGuildForDungeon);
    }
    // The level check in Show reads GroupBaseDataHolder, so the guild's data is asked for first
    // and Show waits for the answer.
    NetMsg_GroupPersonal::Send(NetMsg_GroupPersonal::getCommonReqMsg(groupproto::GET_GROUP_INFO_TYPE), [] { Show(); });
}

void GroupCopyMainLogic::Show()
{
    SCRIPT_OVERRIDE("GroupCopyMainLogic", "Show");
    const auto guild = GroupBaseDataHolder::Instance().get();
    const auto chapters = GroupCopyMapCfgHelper::Instance().GetAllCfg();
    // The first configured chapter stands for the whole dungeon. Without any chapters the needed
    // level is 0, and only a missing guild stops the player.
    const int32_t unlockLevel = chapters.empty() ? 0 : chapters.front()->unlockLv;
    if (!guild || guild->groupLevel < unlockLevel)
    {
        UIMsgTips::Show(Text(TextKey::WhenGuildReaches) + std::to_string(unlockLevel) + Text(TextKey::LevelOpensIt));
        return;
    }
    NetMsg_GroupCopyCmd::send(NetMsg_GroupCopyCmd::getCmdReqMsg(GroupCopyCmd::GET_INFO),
                              [] { UIManager::Instance().ShowView<GroupCopyMainView>(); });
}

RemovalAction GroupCopyMainLogic::LeaveWithoutGuild()
{
    const auto leave = []
    {
        if (!UserGroupDataHolder::Instance().hasGroup())
        {
            UIManager::Instance().ShowDefaultView();
        }
    };
    // Later syncs are watched, and the check also runs once by itself, because a guild lost while
    // the screen was covered need not bring another sync. The caller must keep the returned
    // action, which covers both.
    return DataSynHelper::WhenSynced<UserGroupDataHolder>(leave) + MultiTasks::AsynUITask::Run(leave);
}

bool GroupCopyMainLogic::IsGroupCopyAdmin()
{
    GroupMemberDataHolder& members = GroupMemberDataHolder::Instance();
    return members.isLeader() || members.isAssistantLeader();
}

std::string GroupCopyMainLogic::getRewardTipsByServerTime(int64_t serverTime, bool withWords)
{
    const int64_t left = serverTime - TimeUtil::GetServerTime();
    // A time that is reached or past gives an empty text, which callers take as the sign to hide
    // the reward.
    if (left < 1)
    {
        return {};
    }
    const std::string text = TimeUtil::ParseTimeMillis2Str(left, false);
    return withWords ? FormatText(Text(TextKey::RewardWithinTime), text) : text;
}

std::string GroupCopyMainLogic::getRewTipsByHours(int32_t hours)
{
    return WithDuration(TextKey::RewardWithinTime, hours);
}

std::string GroupCopyMainLogic::getFinishTips(int32_t hours)
{
    return WithDuration(TextKey::RewardAfterReset, hours);
}

void GroupCopyRuleLogic::Show()
{
    SCRIPT_OVERRIDE("GroupCopyRuleLogic", "Show");
    UIManager::Instance().ShowView<GroupCopyRuleView>();
}
