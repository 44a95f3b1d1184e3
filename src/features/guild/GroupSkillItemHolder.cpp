/*
 * Feeds the guild's researched skills from data syncs into GroupSkillItemHolder, and sends the
 * requests to research or study a level. Init must have run before the first such sync, or nothing
 * takes the records in.
 */
#include "guild/GroupSkillItemHolder.h"

#include "guild/GroupDataVersion.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "ui/UIMsgTips.h"

#include <utility>

using groupproto::GroupSkillCommonRspMsg;

void NetMsg_GroupSkill::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GroupResearchSkill, DataSynHelper::WrapSynFunc<GroupSkillItemHolder>());
}

void NetMsg_GroupSkill::Send(int32_t reqType, int32_t skillId, int32_t skillLevel, std::function<void()> whenDone)
{
    groupproto::GroupSkillCommonReqMsg request;
    request.set_reqtype(reqType);
    request.set_version(GroupDataVersion::getVersionAsJson());
    request.set_skillid(skillId);
    request.set_skilllevel(skillLevel);
    const auto receive = [whenDone = std::move(whenDone)](const std::shared_ptr<GroupSkillCommonRspMsg>& reply)
    {
        // The callback needs a successful reply, the tip only a reply with text, so a refusal can
        // still explain itself. Without a reply neither happens.
        if (reply && reply->issuccess() && whenDone)
        {
            whenDone();
        }
        if (reply && !reply->tipmsg().empty())
        {
            UIMsgTips::Show(reply->tipmsg());
        }
    };
    RequestSender::SendMessage<GroupSkillCommonRspMsg>(MsgDef::MSG_GROUP_SKILL, request, receive);
}
