#include "guild/matchday/NetMsg_GroupCompTeam.h"

#include "guild/competition/NetMsg_GroupCompetition.h"
#include "playerdata/tagRoleData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIMsgTips.h"

using groupCompetition::CommonRsp;

namespace
{

void SendForTeam(int32_t command, const google::protobuf::Message& message, NetMsg_GroupCompTeam::Answers answers)
{
    const bool background = answers.background;
    const RequestSender::FailCallback failure =
        answers.tellsFailure ? NetMsg_GroupCompetition::TellServerError : RequestSender::FailCallback();
    const auto receive = [answers = std::move(answers)](const std::shared_ptr<CommonRsp>& reply)
    {
        if (reply && reply->resulttype() == groupCompetition::SUCCESS)
        {
            if (answers.success)
            {
                answers.success();
            }
        }
        else if (reply && !reply->tips().empty())
        {
            UIMsgTips::Show(reply->tips());
        }
        if (answers.any)
        {
            answers.any();
        }
    };
    RequestSender::SendMessage<CommonRsp>(command, message, receive, failure, background);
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

void NetMsg_GroupCompTeam::AskForStatus(Request request, Answers answers)
{
    groupCompetition::TeamStatusRequest message;
    message.set_reqtype(request);
    SendForTeam(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, message, std::move(answers));
}

std::vector<std::string> NetMsg_GroupCompTeam::IdsOf(const std::vector<std::shared_ptr<tagRoleData>>& lineup)
{
    std::vector<std::string> ids;
    for (const auto& role : lineup)
    {
        ids.push_back(role->UUID());
    }
    return ids;
}
