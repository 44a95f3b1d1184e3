/*
 * Sends worship requests and spreads what comes back. Pushes registered in Init and replies to
 * SendWroshipMsg both end in OnWorshipMsg, which sorts them by the request type that the message
 * itself carries. Lists and state go to UIWorshipDataMgr, which tells the windows; a successful
 * worship also opens the reward view.
 */
#include "welfare/worship/NetMsg_Worship.h"

#include "items/rewards/ShowRewardLogic.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "playerdata/RewardText.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorshipService/WorshipService.pb.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "welfare/worship/UIWorshipDataMgr.h"

using namespace WorshipService;

namespace
{

UIWorshipDataMgr::Players PlayersOf(const google::protobuf::RepeatedPtrField<WorshipInfo>& list)
{
    UIWorshipDataMgr::Players players;
    for (const WorshipInfo& player : list)
    {
        // Each entry is copied, since the players outlive the message they came in.
        players.push_back(std::make_shared<WorshipInfo>(player));
    }
    return players;
}

void ShowWorshipReward(const std::string& rewardList)
{
    // Worship rewards use ',' and '~' as separators, unlike those of tasks.
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::worship, ParseRewards(rewardList, ',', '~'),
                                    {.isButtonShow = true, .clickShowTip = true, .showTip = true, .showAtOnce = false});
}

} // namespace

void NetMsg_Worship::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_Worship,
                                    [](int32_t, std::string_view message)
                                    {
                                        // A message that can't be read gives null and is dropped.
                                        if (const auto push = ProtobufHelper::DeSerialize<WorshipResponse>(message))
                                        {
                                            OnWorshipMsg(*push);
                                        }
                                    });
}

void NetMsg_Worship::SendWroshipMsg(EWorshipRequestType type, std::function<void()> callback)
{
    WorshipRequest request;
    request.set_requesttype(type);
    RequestSender::SendMessage<WorshipResponse>(
        MsgDef::MSG_Worship, request,
        [callback = std::move(callback)](const std::shared_ptr<WorshipResponse>& reply)
        {
            if (!reply)
            {
                return;
            }
            // The data is brought up to date before the callback, so the callback can read the new
            // state.
            OnWorshipMsg(*reply);
            if (callback)
            {
                callback();
            }
        },
        [](int32_t, const std::string&) { UIMsgBox::Show(Text(TextKey::CheckNetwork)); });
}

void NetMsg_Worship::OnWorshipMsg(const WorshipResponse& reply)
{
    if (reply.resulttype() == FAIL)
    {
        UIMsgTips::Show(TextKey::ActionFailed);
    }
    // Results other than FAIL and SUCCESS end here without a tip, and none but SUCCESS touches the
    // data.
    if (reply.resulttype() != SUCCESS)
    {
        return;
    }
    UIWorshipDataMgr& data = UIWorshipDataMgr::Instance();
    switch (reply.requesttype())
    {
    case WORSHIP:
        // The state is stored before the reward view is asked for, so worship already counts as
        // used when it appears.
        data.UpdateWorshipState(reply.canworship());
        return ShowWorshipReward(reply.rewardlist());
    case BY_WORSHIPPED_LIST:
        // Those who can be worshipped. An empty list replaces the old one here, whereas
        // WORSHIP_STATE below keeps the old one when it brings none.
        return data.UpdateWorshipList(PlayersOf(reply.byworshippedlist()));
    case WORSHIP_STATE:
        // The list first, since the state redraws the window.
        if (reply.byworshippedlist_size() > 0)
        {
            data.UpdateWorshipList(PlayersOf(reply.byworshippedlist()));
        }
        return data.UpdateWorshipState(reply.canworship());
    case PUSH_WORSHIP_LIST:
        // The other list, of those who worshipped, kept apart for each career.
        return data.UpdateWroshipperdList(static_cast<eCareerType>(reply.worshipcareer()),
                                          PlayersOf(reply.worshiplist()));
    default:
        return;
    }
}
