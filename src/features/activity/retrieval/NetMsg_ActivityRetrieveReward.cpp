/*
 * Connects the missed rewards with the server: Init hands their synced records to
 * ActivityRetrieveRewardDataHolder, and SendMessage asks for one offer.
 */
#include "activity/retrieval/NetMsg_ActivityRetrieveReward.h"

#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityRetrieveType/activityRetrieveType.pb.h"

#include <utility>

using namespace activityRetrieveType;

const int32_t NetMsg_ActivityRetrieveReward::command = MsgDef::MSG_ACTIVITY_RETRIEVE;

void NetMsg_ActivityRetrieveReward::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityRetrieveType,
                                DataSynHelper::WrapSynFunc<ActivityRetrieveRewardDataHolder>());
}

void NetMsg_ActivityRetrieveReward::SendMessage(const std::string& cfgId, RetrieveRewardType type,
                                                std::function<void()> success)
{
    Request request = getCommonReqMsg(RETRIEVE);
    request.set_activityid(cfgId);
    // The enum goes out as its number, 0 for Normal and 1 for Perfect, so those values are part of
    // the protocol.
    request.set_type(static_cast<int32_t>(type));
    // success is called without a check; an empty function would throw here.
    Send(request, [success = std::move(success)](const Reply&) { success(); });
}
