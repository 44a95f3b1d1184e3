/*
 * Sends the team requests of a match day, each kind under its own command, and treats their
 * replies alike. The public methods only fill a message; SendForTeam sends it and reports through
 * Answers: success after a granted reply, a tip after a refusal that has a text, and then any in
 * both cases. The replies come in two types that name their result and their text differently,
 * which the overloads of IsGranted and RefusalOf hide from the template.
 */
#include "guild/matchday/NetMsg_GroupCompTeam.h"

#include "engine/ui/Label.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "playerdata/tagRoleData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIMsgTips.h"

using engine::Label;
using groupCompetition::CommonRsp;
using groupCompetition::CommonRspMsg;

namespace
{

bool IsGranted(const CommonRsp& reply)
{
    return reply.resulttype() == groupCompetition::SUCCESS;
}
bool IsGranted(const CommonRspMsg& reply)
{
    return reply.rsttype() == groupCompetition::SUCCESS;
}

// The reference points into the reply and is good only as long as that lives.
const std::string& RefusalOf(const CommonRsp& reply)
{
    return reply.tips();
}
const std::string& RefusalOf(const CommonRspMsg& reply)
{
    return reply.tipmsg();
}

template <class Reply = CommonRsp>
void SendForTeam(int32_t command, const google::protobuf::Message& message, NetMsg_GroupCompTeam::Answers answers)
{
    // Both flags are read while answers is still whole, before the lambda below moves it away.
    const bool background = answers.background;
    const RequestSender::FailCallback failure =
        answers.tellsFailure ? NetMsg_GroupCompetition::TellServerError : RequestSender::FailCallback();
    const auto receive = [answers = std::move(answers)](const std::shared_ptr<Reply>& reply)
    {
        const bool isGranted = reply && IsGranted(*reply);
        if (isGranted && answers.success)
        {
            answers.success();
        }
        else if (reply && !isGranted && !RefusalOf(*reply).empty())
        {
            UIMsgTips::Show(Label::Escape(RefusalOf(*reply)));
        }
        // Runs even when the reply is missing, so a caller can use it to end its waiting state.
        if (answers.any)
        {
            answers.any();
        }
    };
    RequestSender::SendMessage<Reply>(command, message, receive, failure, background);
}

} // namespace

void NetMsg_GroupCompTeam::AskForFight(Request request, const std::vector<std::string>& heroes, Answers answers)
{
    groupCompetition::TeamRequest message;
    message.set_reqtype(request);
    message.mutable_heroid()->Assign(heroes.begin(), heroes.end());
    SendForTeam(MsgDef::MSG_GROUP_COMPETITION_TEAM_REQ, message, std::move(answers));
}

void NetMsg_GroupCompTeam::AskForMember(Request request, const std::string& userId, Answers answers)
{
    groupCompetition::TeamMemberRequest message;
    message.set_reqtype(request);
    message.set_targetuserid(userId);
    SendForTeam(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ, message, std::move(answers));
}

void NetMsg_GroupCompTeam::Join(const std::string& teamId, const std::vector<std::string>& heroes, Answers answers)
{
    groupCompetition::JoinTeamReq message;
    message.set_teamid(teamId);
    message.mutable_heroid()->Assign(heroes.begin(), heroes.end());
    // This command is answered with CommonRspMsg, not with the default CommonRsp, so the type has
    // to be named.
    SendForTeam<CommonRspMsg>(MsgDef::MSG_GROUP_JOIN_TEAM_REQ, message, std::move(answers));
}

void NetMsg_GroupCompTeam::AskForStatus(Request request, Answers answers)
{
    groupCompetition::TeamStatusRequest message;
    message.set_reqtype(request);
    SendForTeam(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, message, std::move(answers));
}

std::vector<std::string> NetMsg_GroupCompTeam::IdsOf(const std::vector<std::shared_ptr<tagRoleData>>& lineup)
{
    std::vector<std::string> ids;
    // Keeps the order of the lineup; an empty one gives no ids. Each role must be there, as none
    // is checked for null.
    for (const auto& role : lineup)
    {
        ids.push_back(role->UUID());
    }
    return ids;
}
