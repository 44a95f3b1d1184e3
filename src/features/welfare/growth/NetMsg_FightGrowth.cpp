/*
 * Sends the requests of fighting growth and passes replies and pushes on to FightUpDataMgr, whose
 * stream tells the windows. The push and the reply for the main view are of the same type and
 * share one slot, so the later one replaces the earlier. The synced title record takes another
 * path, to FightUpDataHolder.
 */
#include "welfare/growth/NetMsg_FightGrowth.h"

#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FightGrowth/FightGrowth.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIMsgTips.h"
#include "welfare/growth/FightUpDataHolder.h"
#include "welfare/growth/FightUpDataMgr.h"

using namespace FightGrowth;

namespace
{

// Reply also picks the slot in FightGrowthData, so a type that its tuple lacks does not compile.
template <class Reply>
void Request(int32_t command, NetMsg_FightGrowth::Success success, NetMsg_FightGrowth::Failure failure)
{
    RequestSender::SendMessage<Reply>(
        command, EmptyMessage(),
        [success = std::move(success)](const std::shared_ptr<Reply>& reply)
        {
            // Stored before the action runs, so that success can read the new data. A null reply
            // leaves the old data but still fires the stream.
            FightUpDataMgr::Instance().UpdateFightGrowthData(reply);
            if (success)
            {
                success();
            }
        },
        failure ? std::move(failure) : NetMsg_FightGrowth::HandleError);
}

void TakePush(int32_t, std::string_view message)
{
    // An empty push is dropped whole, without even firing the stream.
    if (!message.empty())
    {
        FightUpDataMgr::Instance().UpdateFightGrowthData(
            ProtobufHelper::DeSerialize<UserFightingGrowthSynData>(message));
    }
}

} // namespace

void NetMsg_FightGrowth::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_FIGHTING_PUSH_DATA, TakePush);
    NetMsg_Data_Syn::AddDataSyn(DataSyn::FIGHTING_GROWTH_DATA, DataSynHelper::WrapSynFunc<FightUpDataHolder>());
}

void NetMsg_FightGrowth::RequestMainViewData(Success success, Failure failure)
{
    Request<UserFightingGrowthSynData>(MsgDef::MSG_FIGHTING_GROWTH_REQUEST_UI_DATA, std::move(success),
                                       std::move(failure));
}

void NetMsg_FightGrowth::RequestUpgrade(Success success, Failure failure)
{
    Request<UpgradeFightingTitleResponse>(MsgDef::MSG_FIGHTING_GROWTH_REQUEST_UPGRADE, std::move(success),
                                          std::move(failure));
}

void NetMsg_FightGrowth::HandleError(int32_t code, const std::string& text)
{
    constexpr int32_t Silent = 403;
    // Callers with a failure action of their own do not get here, so they must tell the player
    // themselves.
    if (code != Silent && !text.empty())
    {
        UIMsgTips::Show(text);
    }
}
