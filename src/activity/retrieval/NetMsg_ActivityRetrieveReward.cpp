/*
 * Routes the synchronised data of missed rewards into its holder and sends the request that buys
 * one back.
 */
#include "activity/retrieval/NetMsg_ActivityRetrieveReward.h"

#include "activity/centre/ActivityRequest.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityRetrieveType/activityRetrieveType.pb.h"

#include <utility>

using namespace activityRetrieveType;

void NetMsg_ActivityRetrieveReward::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityRetrieveType,
                                DataSynHelper::WrapSynFunc<ActivityRetrieveRewardDataHolder>());
}

void NetMsg_ActivityRetrieveReward::SendMessage(const std::string& cfgId, RetrieveRewardType type,
                                                std::function<void()> success)
{
    ActivityCommonReqMsg request;
    request.set_reqtype(RETRIEVE);
    request.set_activityid(cfgId);
    request.set_type(static_cast<int32_t>(type));
    // The reply's content is dropped, so the caller learns only that the request went well. The
    // lambda calls success without a check, so it must not be an empty function, which would
    // throw.
    SendActivityRequest<ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_RETRIEVE, request,
                                              [success = std::move(success)](const auto&) { success(); });
}
