/*
 * Hooks the social features (mail, friends, rankings, feedback, notices, settings) into the rest
 * of the client. One function hands event enums, start functions, jump targets and window types to
 * the registries that the core, navigation and interface code own. The start functions are passed
 * on and not called here, so the messages and notices begin their work only when the core goes
 * through its lists. A feature that is missing from these lists still compiles, but nothing here
 * would start it.
 */
#include "core/CoreHooks.h"
#include "navigation/GotoUtil.h"
#include "script/ScriptType.h"
#include "social/MainMsgHelper.h"
#include "social/feedback/NetMsg_QuestionList.h"
#include "social/feedback/UIFeedbackView.h"
#include "social/friends/NetMsg_Friend.h"
#include "social/friends/NetMsg_Praise.h"
#include "social/friends/UIFriendLogic.h"
#include "social/friends/UIFriendPopupView.h"
#include "social/friends/UIFriendView.h"
#include "social/friends/UIOtherRoleInfoView.h"
#include "social/mail/NetMsg_Email.h"
#include "social/mail/UIEmailContentView.h"
#include "social/mail/UIEmailView.h"
#include "social/notice/NoticeMainLogic.h"
#include "social/notice/NoticeMainView.h"
#include "social/notice/UINotice.h"
#include "social/notice/UINoticeLogic.h"
#include "social/ranking/NetMsg_Ranking.h"
#include "social/ranking/UIRankingDetailInfoView.h"
#include "social/ranking/UIRankingLogic.h"
#include "social/ranking/UIRankingView.h"
#include "social/settings/NetMsg_GiftCode.h"
#include "social/settings/NetMsg_Setting.h"
#include "social/settings/UIChooseHeadBoxWin.h"
#include "social/settings/UIChooseHeadWin.h"
#include "social/settings/UIClientSettingWin.h"
#include "social/settings/UIExchangeCodeWin.h"
#include "social/settings/UIFAQView.h"
#include "social/settings/UIRenameWin.h"
#include "social/settings/UISystemSettingWin.h"
#include "ui/ViewHooks.h"

// Appends to shared lists without looking for entries that are there already, so a second call
// would enter each start function twice.
void WireSocial()
{
    ScriptTypes::AddEvents<NetMsgSettingEvent, PmdMsgEvent>();
    CoreHooks& core = CoreHooks::Instance();
    core.loginRegistrations.push_back({"NetMsg_Email", NetMsg_Email::Init});
    core.loginRegistrations.push_back({"NetMsg_Friend", NetMsg_Friend::Init});
    core.loginRegistrations.push_back({"NetMsg_MainMsg", NetMsg_MainMsg::Init});
    core.loginRegistrations.push_back({"NetMsg_Praise", NetMsg_Praise::Init});
    core.loginRegistrations.push_back({"NetMsg_QuestionList", NetMsg_QuestionList::Init});
    core.loginRegistrations.push_back({"NetMsg_Ranking", NetMsg_Ranking::Init});
    // These two go into a list of their own, apart from the message classes around them, whose
    // start functions belong to the login.
    core.staticInitialization.push_back({"NoticeMainLogic", NoticeMainLogic::Init});
    core.staticInitialization.push_back({"UINoticeLogic", UINoticeLogic::Init});
    core.loginRegistrations.push_back({"NetMsg_Setting", NetMsg_Setting::Init});
    core.loginRegistrations.push_back({"NetMsg_GiftCode", NetMsg_GiftCode::Init});

    GotoUtil::Add(GoToType::TO_FRIEND, UIFriendLogic::Show);
    // A jump target is called without arguments, so the lambda fixes which ranking is opened.
    // UIFriendLogic::Show above needs no such wrapper and is passed as it is.
    GotoUtil::Add(GoToType::TO_POWER_RANK, [] { UIRankingLogic::GotoRanking(eRankingType::TEAM_FIGHTING_ALL); });
    GotoUtil::Add(GoToType::TO_ARENA_RANK, [] { RankingUtils::OpenRankingByCareer(); });

    ViewHooks& views = ViewHooks::Instance();
    views.Add<UIFriendView>();
    views.Add<UIFriendPopupView>();
    views.Add<UIOtherRoleInfoView>();
    views.Add<UIEmailView>();
    views.Add<UIEmailContentView>();
    views.Add<NoticeMainView>();
    views.Add<UINotice>();
    views.Add<UIRankingDetailInfoView>();
    views.Add<UIRankingView>();
    views.Add<UIChooseHeadBoxWin>();
    views.Add<UIChooseHeadWin>();
    views.Add<UIClientSettingWin>();
    views.Add<UIExchangeCodeWin>();
    views.Add<UIFAQView>();
    views.Add<UIFeedbackView>();
    views.Add<UIRenameWin>();
    views.Add<UISystemSettingWin>();
}
