/*
 * Asks for all rewards of one kind and handles the answer. A refusal becomes a tip with its
 * reason; a success opens the reward view, or goes straight to the caller's action if there is
 * nothing to show. The reply handler holds the action until then, and it doesn't run after a
 * refusal or when no reply comes.
 */
#include "welfare/tasks/NetMsg_OneKeyReward.h"

#include "items/rewards/ShowRewardLogic.h"
#include "net/DataSynHelper.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Task/Task.pb.h"
#include "ui/UIMsgTips.h"

namespace
{

TextKey WhyRefused(int32_t result)
{
    switch (result)
    {
    case Task::DATA_ERROR:
        return TextKey::DataIsWrong;
    case Task::NO_REWARD:
        return TextKey::NoRewardsToTake;
    case Task::TYPE_ERROR:
        return TextKey::RewardTypeIsWrong;
    case Task::LEVEL_LIMIT:
        return TextKey::LevelTooLowForRewards;
    // Codes without a text of their own get the general one.
    default:
        return TextKey::RewardsFailed;
    }
}

ShowRewardLogic::List RewardsIn(const Task::OneKeyGetRewardResponse& reply)
{
    ShowRewardLogic::List rewards;
    for (const std::string& text : reply.rewarditems())
    {
        // Each entry is parsed by itself, so one that can't be read is left out and the others are
        // still shown.
        if (const auto reward = DataSynHelper::ToNoOptObj<TagItemInfo>(text))
        {
            rewards.push_back(*reward);
        }
    }
    return rewards;
}

void Take(const Task::OneKeyGetRewardResponse& reply, const std::function<void()>& success)
{
    if (reply.result() != Task::OneKey_SUCCESS)
    {
        return UIMsgTips::Show(WhyRefused(reply.result()));
    }
    const ShowRewardLogic::List rewards = RewardsIn(reply);
    if (rewards.empty())
    {
        // The action is called unchecked, so callers must pass a real one: an empty std::function
        // throws.
        return success();
    }
    ShowRewardLogic::ShowRewardView(
        ShowRewardLogic::RewardID::Common, rewards,
        {.isButtonShow = true, .btnClick = success, .clickShowTip = true, .showTip = true, .showAtOnce = false});
}

} // namespace

void NetMsg_OneKeyReward::SendOneKeyRewardMsg(Task::OneKeyRewardType type, std::function<void()> success)
{
    Task::OneKeyGetRewardRequest request;
    request.set_onekeytype(type);
    RequestSender::SendMessage<Task::OneKeyGetRewardResponse>(
        MsgDef::MSG_ONE_KEY_REWARD, request,
        [success = std::move(success)](const std::shared_ptr<Task::OneKeyGetRewardResponse>& reply)
        {
            if (reply)
            {
                Take(*reply, success);
            }
        });
}
