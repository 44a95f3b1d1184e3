#include "social/SocialWiring.h"

#include "core/CoreHooks.h"
#include "social/MainMsgHelper.h"
#include "social/NetMsg_QuestionList.h"

void WireSocial()
{
    CoreHooks& core = CoreHooks::Instance();
    core.loginRegistrations.push_back({"NetMsg_MainMsg", NetMsg_MainMsg::Init});
    core.loginRegistrations.push_back({"NetMsg_QuestionList", NetMsg_QuestionList::Init});
}
