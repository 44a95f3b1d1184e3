/*
 * Hooks mail, friends, praise, server messages and feedback into the client: registrations for
 * login, one navigation target and the views. It only stores functions and view types, which
 * others use later.
 */
#include "social/SocialWiring.h"

#include "core/CoreHooks.h"
#include "navigation/GotoUtil.h"
#include "social/MainMsgHelper.h"
#include "social/feedback/NetMsg_QuestionList.h"
#include "social/friends/NetMsg_Friend.h"
#include "social/friends/NetMsg_Praise.h"
#include "social/friends/UIFriendLogic.h"
#include "social/friends/UIFriendPopupView.h"
#include "social/friends/UIFriendView.h"
#include "social/friends/UIOtherRoleInfoView.h"
#include "social/mail/NetMsg_Email.h"
#include "social/mail/UIEmailContentView.h"
#include "social/mail/UIEmailView.h"
#include "ui/ViewHooks.h"

void WireSocial()
{
    CoreHooks& core = CoreHooks::Instance();
    // Each entry pairs a name with an Init that is passed, not called, so it can run again at
    // every login.
    core.loginRegistrations.push_back({"NetMsg_Email", NetMsg_Email::Init});
    core.loginRegistrations.push_back({"NetMsg_Friend", NetMsg_Friend::Init});
    core.loginRegistrations.push_back({"NetMsg_MainMsg", NetMsg_MainMsg::Init});
    core.loginRegistrations.push_back({"NetMsg_Praise", NetMsg_Praise::Init});
    core.loginRegistrations.push_back({"NetMsg_QuestionList", NetMsg_QuestionList::Init});

    // The only social target registered here; mail has views below but no entry of this kind.
    GotoUtil::Add(GoToType::TO_FRIEND, UIFriendLogic::Show);

    ViewHooks& views = ViewHooks::Instance();
    views.Add<UIFriendView>();
    views.Add<UIFriendPopupView>();
    views.Add<UIOtherRoleInfoView>();
    views.Add<UIEmailView>();
    views.Add<UIEmailContentView>();
}
