/*
 * Sends the request for one exchange and, in the callback, shows the reward and refreshes the
 * activity view. No items or counts are changed here.
 */
#include "activity/exchange/ActivityExchangeTypeLogic.h"

#include "activity/centre/ActivityMainLogic.h"
#include "activity/centre/ActivityRequest.h"
#include "activity/exchange/ActivityExchangeTypeItem.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityExchange/activityExchange.pb.h"

using namespace activityExchange;

void ActivityExchangeTypeLogic::RequestExchane(const std::string& activityId,
                                               const std::shared_ptr<const ActivityExchangeTypeSubItem>& subItem)
{
    ActivityCommonReqMsg request;
    request.set_reqtype(TAKE_GIFT);
    request.set_activityid(activityId);
    request.set_subitemid(subItem->cfgId);
    // The callback holds its own copy of the id and a share in the exchange, as the page may have
    // moved on by the time it runs. The reward shown comes from the tables, not from the answer,
    // whose content is ignored.
    SendActivityRequest<ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_EXCHANGE_TYPE, request,
                                              [activityId, subItem](const auto&)
                                              {
                                                  ActivityUtil::ShowRewardListPopUpView(
                                                      {subItem->Cfg()->GetReward(activityId)}, false);
                                                  ActivityMainLogic::UpdateView();
                                              });
}
