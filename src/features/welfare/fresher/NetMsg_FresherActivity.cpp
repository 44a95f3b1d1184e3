#include "welfare/fresher/NetMsg_FresherActivity.h"

#include "items/rewards/ShowRewardLogic.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "playerdata/RewardText.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FrshAct/FrshAct.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIMsgTips.h"
#include "welfare/fresher/FrshActDataMgr.h"

void NetMsg_FresherActivity::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::FRESHER_ATIVITY_DATA,
                                DataSynHelper::WrapSynFunc<&FrshActDataHolder::SynItem>(),
                                "FresherActivityHolder[FresherActivityItem]");
}

void NetMsg_FresherActivity::SendReceive(int32_t cfgId)
{
    const auto goal = FrshActCfgHelper::Instance().GetCfg(cfgId);
    if (!goal)
    {
        return;
    }
    // Taken now: with the reply comes the stage after it.
    const std::vector<TagItemInfo> rewards = goal->activityType == eActivityType::A_Final
                                                 ? FrshActDataMgr::frshActFinalReward().curCanRewardList
                                                 : ParseRewards(goal->reward, ';', ':');
    FrshAct::FrshActRequest request;
    request.set_cfgid(cfgId);
    RequestSender::SendMessage<FrshAct::FrshActResponse>(
        MsgDef::MSG_FRSH_ACT, request,
        [rewards](const std::shared_ptr<FrshAct::FrshActResponse>& reply)
        {
            constexpr int32_t Success = 1;
            if (reply && reply->result() != Success)
            {
                UIMsgTips::Show(reply->resultvalue());
            }
            else if (reply)
            {
                ShowRewardLogic::ShowRewardView(
                    ShowRewardLogic::RewardID::FresherActivity, rewards,
                    {.isButtonShow = true, .clickShowTip = true, .showTip = true, .showAtOnce = false});
            }
        });
}
