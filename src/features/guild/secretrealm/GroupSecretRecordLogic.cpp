/*
 * Opens the log of attacks and fetches the rewards for them. A successful reply leads from
 * GetReward to the reward popup, and then to a redraw of whatever is registered with
 * GroupSecretViewDataMgr.
 */
#include "guild/secretrealm/GroupSecretRecordLogic.h"

#include "core/ScriptOverride.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretRecordView.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "ui/UIManager.h"

void GroupSecretRecordLogic::ShowView()
{
    SCRIPT_OVERRIDE("GroupSecretRecordLogic", "ShowView");
    UIManager::Instance().ShowView<GroupSecretRecordView>();
}

void GroupSecretRecordLogic::GetReward(int32_t recordId)
{
    auto request = NetMsg_GroupSecret::NewRequest(groupSecret::GET_DEFEDN_REWARD);
    groupSecret::GetDefendRecordRewardReqMsg& wish = *request.mutable_getdefendrewardreqmsg();
    // The id is left unset for All, which is -1, and so for any negative number. 0 is sent as an
    // ordinary id.
    if (recordId >= 0)
    {
        wish.set_id(recordId);
    }
    const auto show = [](const groupSecret::GroupSecretCommonRspMsg& reply)
    {
        // A reply without the reward part opens no popup and causes no redraw.
        if (reply.has_getdefendrewardrspmsg())
        {
            const auto& reward = reply.getdefendrewardrspmsg();
            GroupSecretDefendRewardLogic::ShowView(reward.defendtimes(), reward.getdefendrewardkeynum());
            GroupSecretLogic::FireData();
        }
    };
    NetMsg_GroupSecret::Send(request, {.done = show});
}

void GroupSecretDefendRewardLogic::ShowView(int32_t defences, int32_t keys)
{
    SCRIPT_OVERRIDE("GroupSecretDefendRewardLogic", "ShowView", defences, keys);
    // The popup unpacks the pair by position, so the defences must stay first and the keys second.
    UIManager::Instance().ShowView<UIGroupSecretDefendRewardView>({.data = {defences, keys}});
}
