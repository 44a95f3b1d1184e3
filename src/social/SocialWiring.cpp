#include "social/SocialWiring.h"

#include "core/CoreHooks.h"
#include "social/MainMsgHelper.h"
#include "social/feedback/NetMsg_QuestionList.h"
#include "social/friends/NetMsg_Friend.h"
#include "social/friends/NetMsg_Praise.h"

void WireSocial()
{
    CoreHooks& core = CoreHooks::Instance();
    core.loginRegistrations.push_back({"NetMsg_Friend", NetMsg_Friend::Init});
    core.loginRegistrations.push_back({"NetMsg_MainMsg", NetMsg_MainMsg::Init});
    core.loginRegistrations.push_back({"NetMsg_Praise", NetMsg_Praise::Init});
    core.loginRegistrations.push_back({"NetMsg_QuestionList", NetMsg_QuestionList::Init});
}
