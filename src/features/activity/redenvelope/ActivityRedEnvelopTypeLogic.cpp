/*
 * Claims the saved gold of a red envelope. The request says only that a gift is taken, and names
 * no activity. When the answer comes, the opening of the envelope is shown and the activity page
 * is updated.
 */
#include "activity/redenvelope/ActivityRedEnvelopTypeLogic.h"

#include "activity/centre/ActivityMainLogic.h"
#include "activity/centre/ActivityRequest.h"
#include "activity/redenvelope/ActivityRedEnvelopeTypeItem.h"
#include "activity/redenvelope/OpenRedPacketLogic.h"
#include "core/ScriptOverride.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityRedEnvelopeType/activityRedEnvelopeType.pb.h"
#include "util/GameTypes.h"

using namespace activityRedEnvelopeType;

void ActivityRedEnvelopTypeLogic::GainRedEnvelopeReward(const std::shared_ptr<ActivityRedEnvelopeTypeItem>& item)
{
    SCRIPT_OVERRIDE("ActivityRedEnvelopTypeLogic", "GainRedEnvelopeReward", item);
    ActivityCommonReqMsg request;
    request.set_reqtype(TAKE_GIFT);
    // Read before the request goes out and captured by value, so the envelope shows the amount at
    // the click, even if the record has changed by the time of the answer.
    const ActivityCfgGoods gold{static_cast<int32_t>(eSpecialItemId::Gold), item->goldCount};
    SendActivityRequest<ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_RedEnvelope_TYPE, request,
                                              [gold](const auto&)
                                              {
                                                  OpenRedPacketLogic::Instance().Show({gold});
                                                  ActivityMainLogic::UpdateView();
                                              });
}
