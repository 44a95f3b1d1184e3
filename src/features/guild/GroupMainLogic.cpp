/*
 * Leads the player into his guild and decides what each button of the hall does. ShowGuildEntry
 * sends him to the hall or to the creation view; ShowGroupView first asks the server, then stores
 * the reply's rank in a shared stream and shows the hall on it. The handlers check the player's
 * post or waiting time where that matters and pass on to the feature's own logic.
 * GroupMainViewCommand reaches the same handlers by name, so those checks hold for it too.
 */
#include "guild/GroupMainLogic.h"

#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupCountLogic.h"
#include "guild/GroupCreationLogic.h"
#include "guild/GroupDonateLogic.h"
#include "guild/GroupLogLogic.h"
#include "guild/GroupMainView.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupMemberListLogic.h"
#include "guild/GroupRankLogic.h"
#include "guild/GroupSettingLogic.h"
#include "guild/GroupSkillLogic.h"
#include "guild/NetMsg_GroupBase.h"
#include "guild/NetMsg_GroupPersonal.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/dungeon/GroupCopyMainLogic.h"
#include "guild/secretrealm/GroupSecretEntryLogic.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "shop/store/StoreMgr.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/Group/GroupFunctionCfg.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <map>

using groupproto::GroupBaseMgrCommonRspMsg;
using groupproto::GroupPersonalCommonRspMsg;

namespace
{

/// Until the logout.
FRP::EventStream<GroupMainViewData>& HallData()
{
    // The pool finds its objects by type, so the stream is wrapped in a type of its own and can't
    // be mixed up with another of the same kind.
    struct Hall
    {
        FRP::EventStream<GroupMainViewData> data;
    };
    // Ask for it anew each time and don't keep the reference, which would outlast the object in
    // the pool.
    return DefaultSingletonPool::Get<Hall>().data;
}

/// What the hall has the guild's settings allow.
bool MayChangeSettings()
{
    const auto self = GroupMemberDataHolder::Instance().getSelf();
    // Without the player's own member record the answer is no. The table decides which posts have
    // the power, not a list of posts here.
    return self && GroupFunctionCfgHelper::Instance().HasFuncPower(self->post, groupproto::GROUP_SETTING);
}

} // namespace

void GroupMainLogic::ShowGuildEntry()
{
    SCRIPT_OVERRIDE("GroupMainLogic", "ShowGuildEntry");
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::GUILD, true))
    {
        return;
    }
    UserGroupDataHolder::Instance().hasGroup() ? ShowGroupView() : GroupCreationLogic::ShowCreateView();
}

void GroupMainLogic::ShowGroupView(const std::function<void()>& whenShown)
{
    SCRIPT_OVERRIDE("GroupMainLogic", "ShowGroupView", whenShown);
    // Takes a copy of whenShown, since the reply comes after this call has returned.
    const auto show = [whenShown](const GroupPersonalCommonRspMsg& reply)
    {
        // The data has to be in the stream before the hall is shown on it.
        HallData().Hold({.groupRankIndex = reply.getgroupinforsp().rankindex()});
        GroupMainView::Show(HallData());
        const auto guild = GroupBaseDataHolder::Instance().get();
        // A guild that is about to be dismissed gets its countdown shown after the hall, each time
        // the hall is opened this way.
        if (guild && guild->DismissLeftTime() > 0)
        {
            GroupCountLogic::showView();
        }
        if (whenShown)
        {
            whenShown();
        }
    };
    NetMsg_GroupPersonal::Send(NetMsg_GroupPersonal::getCommonReqMsg(groupproto::GET_GROUP_INFO_TYPE), show);
}

void GroupMainLogic::HideGroupView()
{
    SCRIPT_OVERRIDE("GroupMainLogic", "HideGroupView");
    GroupMainView::Close();
}

void GroupMainLogic::fireDataUpdate()
{
    SCRIPT_OVERRIDE("GroupMainLogic", "fireDataUpdate");
    // Carries no new data. The view's redraw also puts the announcement's input away, and both
    // cancelling and a sent announcement rely on that.
    HallData().Fire();
}

// --- its doors

void GroupMainLogic::DonateHandler()
{
    SCRIPT_OVERRIDE("GroupMainLogic", "DonateHandler");
    if (const auto wait = CanOpenDonateView())
    {
        UIMsgTips::Show(FormatText(Text(TextKey::NewMembersDonateLater), *wait));
        return;
    }
    GroupDonateLogic::ShowDonateView();
}

std::optional<std::string> GroupMainLogic::CanOpenDonateView()
{
    const auto rules = GroupBaseCfgHelper::Instance().getBaseCfg();
    const auto self = UserGroupDataHolder::Instance().get();
    // Without the rules, the player's record or a waiting time above zero there is nothing to wait
    // for, and he may donate.
    if (!rules || !self || rules->canDonateCoolingTime <= 0)
    {
        return std::nullopt;
    }
    // The join time is in milliseconds and the waiting time in seconds. With a wait of 86400
    // seconds and a player who joined an hour ago, 82800000 milliseconds are left. At exactly zero
    // he may already donate.
    const int64_t end = self->joinTime + rules->canDonateCoolingTime * TimeUtil::ONE_SECOND_MILLIS;
    const int64_t left = end - TimeUtil::GetServerTime();
    return left > 0 ? std::optional(TimeUtil::ParseTimeMillis2Str(left, true)) : std::nullopt;
}

void GroupMainLogic::SkillLearnHandler()
{
    GroupSkillLogic::ShowLearnView();
}

void GroupMainLogic::SkillDisscussHandler()
{
    SCRIPT_OVERRIDE("GroupMainLogic", "SkillDisscussHandler");
    GroupMemberDataHolder& members = GroupMemberDataHolder::Instance();
    // Goes by the two leading posts and not by the power table that MayChangeSettings asks.
    if (!members.isLeader() && !members.isAssistantLeader())
    {
        return UIMsgTips::Show(TextKey::OnlyLeadersResearch);
    }
    GroupSkillLogic::ShowDiscussView();
}

void GroupMainLogic::StoreBtnHandler()
{
    StoreMgr::ShowStoreView(eStoreType::Union, true);
}

void GroupMainLogic::GFightBtnHandler()
{
    GCompMainLogic::ShowViewFromGroupMain();
}

void GroupMainLogic::GuildCopyHandler()
{
    GroupCopyMainLogic::ShowGroupCopyUI();
}

void GroupMainLogic::GuildSecretHandler()
{
    GroupSecretEntryLogic::Show();
}

void GroupMainLogic::LogHandler()
{
    GroupLogLogic::showLogView();
}

void GroupMainLogic::ManageHandler()
{
    SCRIPT_OVERRIDE("GroupMainLogic", "ManageHandler");
    // The hall shows this button by post, but the table decides here, and the command can come
    // without the button. The check is therefore needed even though the button is hidden from
    // others.
    if (!MayChangeSettings())
    {
        UIMsgTips::ShowText(TextKey::OnlyLeadersChangeSettings);
        return;
    }
    GroupSettingLogic::show();
}

void GroupMainLogic::MemberCheckHandler()
{
    GroupMemberListLogic::Show();
}

void GroupMainLogic::RankBtnHandler()
{
    GroupRankLogic::ShowGroupRank();
}

// --- the announcement

bool GroupMainLogic::CanModifyAnnouncement()
{
    if (!MayChangeSettings())
    {
        UIMsgTips::ShowText(TextKey::OnlyLeadersAnnounce);
        return false;
    }
    return true;
}

void GroupMainLogic::ModifyAnnouncementHandler(const std::string& announcement)
{
    auto request = NetMsg_GroupBase::getCommonReqMsg(groupproto::MODIFY_ANNOUNCEMENT_TYPE);
    request.mutable_modifyannouncementreq()->set_announcement(announcement);
    NetMsg_GroupBase::Send(request,
                           [](const GroupBaseMgrCommonRspMsg& reply)
                           {
                               UIMsgTips::ShowText(reply.tipmsg());
                               // The input stays open until the reply comes; this redraw closes it
                               // and shows the announcement from the guild's record.
                               fireDataUpdate();
                           });
}

// --- leaving

void GroupMainLogic::LeaveBtnHandler()
{
    // The request goes out only from the box's callback, not from the click itself.
    UIMsgBox::Ask(ChineseCfgHelper::Instance().GetString("GROUP_LEAVE_TIP"), ReqLeaveGroup);
}

void GroupMainLogic::ReqLeaveGroup()
{
    SCRIPT_OVERRIDE("GroupMainLogic", "ReqLeaveGroup");
    const auto follow = [](const GroupPersonalCommonRspMsg& reply)
    {
        // Reads the player's stored record and not the reply, so that record must be up to date by
        // the time the reply is handled.
        if (UserGroupDataHolder::Instance().hasGroup()) // the last member's guild ends with him, after a while
        {
            GroupCountLogic::showView();
        }
        else
        {
            HideGroupView();
            GroupBaseDataHolder::Instance().ResetVersion();
        }
        UIMsgTips::ShowText(reply.tipmsg()); // last, since it would go with the hall
    };
    NetMsg_GroupPersonal::Send(NetMsg_GroupPersonal::getCommonReqMsg(groupproto::QUIT_GROUP_TYPE), follow);
}

void GroupMainViewCommand::Execute(const GameFramework::Message& message)
{
    // The names must match to the letter, "OpenSkillLean" included. Leaving and the ranking have
    // no name here, so they can't be opened this way.
    static const std::map<std::string, void (*)()> ways{
        {"OpenDonateView", GroupMainLogic::DonateHandler},
        {"OpenShop", GroupMainLogic::StoreBtnHandler},
        {"OpenSkillLean", GroupMainLogic::SkillLearnHandler},
        {"OpenSkillDiscuss", GroupMainLogic::SkillDisscussHandler},
        {"OpenGroupCopy", GroupMainLogic::GuildCopyHandler},
        {"OpenGroupSecret", GroupMainLogic::GuildSecretHandler},
        {"OpenGroupCompetition", GroupMainLogic::GFightBtnHandler},
        {"OpenLogView", GroupMainLogic::LogHandler},
        {"OpenManagerView", GroupMainLogic::ManageHandler},
        {"OpenMemberView", GroupMainLogic::MemberCheckHandler},
    };
    // An unknown name is passed over without a word.
    if (const auto way = ways.find(message.Body.As<std::string>()); way != ways.end())
    {
        way->second();
    }
}
