/*
 * Connects the competition with the network in both directions. Init leads each kind of synced
 * data to the holder that takes it, and each pushed message to the logic that acts on it. GetData
 * sends a screen's question and sorts the outcome: an accepted reply goes to the success callback,
 * a refusal becomes a toast, and a failed request is left to the failure callback. TellServerError
 * has the shape of such a failure callback, for callers who want no more than a toast.
 */
#include "guild/competition/NetMsg_GroupCompetition.h"

#include "guild/competition/GCompFightingRecords.h"
#include "guild/competition/GCompGuessRecords.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompMixRank.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "guild/matchday/GCompTeamInviteMgr.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIMsgTips.h"

using DataSynHelper::WrapSynFunc;

void NetMsg_GroupCompetition::Init()
{
    // The key on the left decides which holder gets the data, so a new kind of synced data needs a
    // line of its own here.
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompAudition, WrapSynFunc<GCompAuditionHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompBase, WrapSynFunc<GCompBaseInfoHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompDetailInfo, WrapSynFunc<GCompDetailInfoHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompFightingRecord, WrapSynFunc<GCompFightingRecordHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompMatch, WrapSynFunc<GCompMatchHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompOnlineMember, WrapSynFunc<GCompOnlineMemberHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompTeamHolder, WrapSynFunc<GCompTeamHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompSelfGuess, WrapSynFunc<GCompSelfGuessTotalInfoHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompSelfGuessDetail, WrapSynFunc<GCompSelfGuessItemHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompCanGuessItem, WrapSynFunc<GCompCanGuessItemHoder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompFightInfoInScene, WrapSynFunc<GCompMixRankHolder>());

    // The content of the start message is ignored; that it has come is the whole signal.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_GROUP_COMPETITION_EVENTS_START,
                                    [](int32_t, std::string_view) { GCompMainLogic::ToMainViewInvite(); });
    MessageMonitor::AddMessageEvent(MsgDef::MSG_GROUP_COMPETITION_EVENTS_FINISHED, GCompMainLogic::MsgCome);
    // The receivers from here on are members of singletons, so a lambda wraps them and looks the
    // instance up when a message arrives. MsgCome above can be passed as it is.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ,
                                    [](int32_t command, std::string_view message)
                                    { GCompTeamInviteMgr::Instance().ParseTeamInviteAction(command, message); });
    MessageMonitor::AddMessageEvent(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ,
                                    [](int32_t command, std::string_view message)
                                    { GCompTeamCreationLogic::Instance().TeamStatusChange(command, message); });
    MessageMonitor::AddMessageEvent(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_CHANGE,
                                    [](int32_t command, std::string_view message)
                                    { GCompTeamCreationLogic::Instance().MsgCome(command, message); });
}

void NetMsg_GroupCompetition::GetData(const Request& request, std::function<void(const Reply&)> success,
                                      RequestSender::FailCallback failure, bool background)
{
    // The callback is moved into the closure because the reply can come after GetData has
    // returned.
    const auto receive = [success = std::move(success)](const std::shared_ptr<Reply>& reply)
    {
        // A missing reply is treated like a refusal, with an empty text. On this path neither
        // success nor failure is called from here, so a caller mustn't count on one of the two to
        // end a waiting state.
        if (!reply || reply->rsttype() != groupCompetition::SUCCESS)
        {
            UIMsgTips::Show(reply ? reply->tipmsg() : std::string());
        }
        else if (success)
        {
            // The reply is passed by reference and belongs to the sender's shared pointer: a
            // callback that needs parts of it later has to copy them. A request without a success
            // callback is allowed and ends silently when accepted.
            success(*reply);
        }
    };
    // The failure callback goes to the sender untouched. It covers requests that failed, not
    // replies that say no.
    RequestSender::SendMessage<Reply>(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, request, receive, std::move(failure),
                                      background);
}

// The text that comes with the error isn't shown: whatever the code, the player reads the same
// general words, or nothing at all after a timeout.
void NetMsg_GroupCompetition::TellServerError(int32_t code, const std::string& /*text*/)
{
    if (code != NetworkTask::TimeOutCode) // then the request is sent again
    {
        UIMsgTips::Show(TextKey::ServerIsBusy);
    }
}
