/*
 * Registers the handlers for VIP data and for gift notifications, and turns a notification into
 * one reward pop-up. The packs of the levels it names, and then the first-charge gift, are
 * resolved to their items and gathered in one list by AddReward.
 */
#include "vip/NetMsg_Vip.h"

#include "core/GameDebug.h"
#include "items/rewards/ShowRewardLogic.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/Vip/Vip.pb.h"
#include "util/Numbers.h"
#include "vip/ComGiftCfg.h"
#include "vip/VipData.h"

#include <algorithm>

namespace
{

/// Items that are there already count together.
void AddReward(std::vector<TagItemInfo>& rewards, const std::string& giftId)
{
    const auto gift = ComGiftCfgHelper::Instance().GetCfg(giftId);
    // A gift id without a row counts as an empty gift.
    for (const GiftCount& entry : gift ? gift->GiftList() : std::vector<GiftCount>())
    {
        const auto item = TryParseInt(entry.giftId);
        if (!item)
        {
            // An entry whose id isn't a number is passed over, and the rest of the gift still
            // counts.
            continue;
        }
        // With 5 of item 1001 from one pack and 3 from the next, the list holds one entry of 8, at
        // the place of the first.
        const auto known = std::ranges::find(rewards, *item, &TagItemInfo::itemID);
        if (known != rewards.end())
        {
            known->itemNum += entry.count;
        }
        else
        {
            rewards.push_back({.itemID = *item, .itemNum = entry.count});
        }
    }
}

} // namespace

void NetMsg_Vip::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::VIP_DATA, DataSynHelper::WrapSynFunc<VipDataHolder>());
    MessageMonitor::AddMessageEvent(MsgDef::MSG_VIP_GIFT_NOTIFY, RecvVipReward);
}

void NetMsg_Vip::RecvVipReward(int32_t, std::string_view MsgData)
{
    const auto push = ProtobufHelper::DeSerialize<Vip::VIPGiftNotify>(MsgData);
    // Levels are required: a message that brings only a first-charge gift id ends here too.
    if (!push || push->viplv().empty())
    {
        GameDebug::Log("收到的vip礼包奖励信息为空。。");
        return;
    }
    std::vector<TagItemInfo> rewards;
    for (const uint32_t level : push->viplv())
    {
        if (const auto pack = VipGiftCfgHelper::Instance().GetCfg(std::to_string(level)))
        {
            AddReward(rewards, pack->gift);
        }
    }
    // It comes after the level packs, so its new items stand last in the pop-up.
    if (const auto first = FirstChargeCfgHelper::Instance().GetCfg(std::to_string(push->firstchargegiftid())))
    {
        AddReward(rewards, first->reward);
    }
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, rewards,
                                    {.isButtonShow = true, .clickShowTip = true});
}
