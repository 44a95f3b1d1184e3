/*
 * Keeps a draft of the guild's settings for the window and sends the server what the player orders
 * there. show() fills the draft from the known guild; the tabs, the icon and the joining
 * conditions change it locally, until SaveConfigHandler sends the differences. Orders about
 * members, applicants and the guild's end are confirmed first, and most successes bring a message
 * and a redraw. The same shared state holds a counter for the wait until the next mail to all.
 */
#include "guild/GroupSettingLogic.h"

#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "functional/RealTimeCounter.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupCountLogic.h"
#include "guild/GroupSettingView.h"
#include "guild/NetMsg_GroupBase.h"
#include "guild/NetMsg_GroupMember.h"
#include "guild/NetMsg_GroupPersonal.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>

namespace
{

/// Until the logout.
struct SettingState
{
    // The draft with the player's unsaved changes, and the stream that the window follows.
    FRP::EventStream<GroupSettingViewData> data;
    // Ends the running mail countdown when it is run.
    RemovalActions eachSecond;
};

SettingState& State()
{
    return DefaultSingletonPool::Get<SettingState>();
}

/// The next player of this device finds it open too.
struct LastSettingTab : Singleton<LastSettingTab>
{
    SettingTab tab = SettingTab::Setting;
};

// Changes a copy of the draft and fires it, so that the window redraws with the new value.
template <class Change>
void Edit(Change change)
{
    GroupSettingViewData data = State().data.Sample();
    change(data);
    State().data.Fire(std::move(data));
}

// Holds the new time without firing; the redraw is left to GroupMailCDTimeCnt, which follows each
// use.
void SetMailTime(int32_t seconds)
{
    GroupSettingViewData data = State().data.Sample();
    data.groupMailCDTime = seconds;
    State().data.Hold(std::move(data));
}

void AskByKey(const char* key, std::function<void()> onYes)
{
    UIMsgBox::Ask(ChineseCfgHelper::Instance().GetString(key), std::move(onYes));
}

/// The player reads what has come of it, and the window shows it.
template <class Service>
void SendAndShow(const typename Service::Request& request, std::function<void()> then = {})
{
    // After a success the message comes first, then the caller's step, then the redraw, so that
    // the redraw includes what the step has changed. After a refusal none of this runs, and Send
    // tells the reason.
    Service::Send(request,
                  [then = std::move(then)](const typename Service::Reply& reply)
                  {
                      UIMsgTips::ShowText(reply.tipmsg());
                      if (then)
                      {
                          then();
                      }
                      GroupSettingLogic::fireDataUpdate();
                  });
}

/// The call writes whom it concerns into the request.
template <class Service, class Fill>
void AskAndCommand(const char* question, const GroupSettingLogic::Member& member, groupproto::RequestType type,
                   Fill fill)
{
    // Without a chosen member there is nothing to ask about.
    if (!member)
    {
        return;
    }
    // The member is captured as a shared pointer, so his record lives until the question is
    // answered. The request is built after the yes, and so carries the versions known at that
    // time.
    AskByKey(question,
             [member, type, fill]
             {
                 auto request = Service::getCommonReqMsg(type);
                 fill(request, member->userId);
                 SendAndShow<Service>(request);
             });
}

} // namespace

void GroupSettingLogic::show()
{
    SCRIPT_OVERRIDE("GroupSettingLogic", "show");
    // Starts anew from the known guild, so changes that were not saved last time are dropped.
    // Without a guild record the defaults stay.
    GroupSettingViewData data;
    data.settingViewTab = LastSettingTab::Instance().tab;
    if (const auto guild = GroupBaseDataHolder::Instance().get())
    {
        data.groupIcon = guild->iconId;
        data.declaration = guild->declaration;
        data.applyLevel = guild->applyLevel;
        data.validateType = guild->validateType;
    }
    State().data.Hold(std::move(data));
    GroupSettingView::Show(State().data, InitSettingReactiveEvt);
    // Fills in the mail wait, which the draft above leaves at its default, and fires the draft
    // again.
    StartMailCDCounter();
}

void GroupSettingLogic::InitSettingReactiveEvt(GroupSettingView& view)
{
    SCRIPT_OVERRIDE("GroupSettingLogic", "InitSettingReactiveEvt", &view);
    view.FollowClicks();
}

void GroupSettingLogic::fireDataUpdate()
{
    SCRIPT_OVERRIDE("GroupSettingLogic", "fireDataUpdate");
    // Fires what the stream already holds, for windows that must redraw although the draft is the
    // same.
    State().data.Fire();
}

void GroupSettingLogic::ToggleSettingViewTab(SettingTab tab)
{
    // Kept outside the draft too, because show() builds a new draft and takes the tab from here.
    LastSettingTab::Instance().tab = tab;
    Edit([tab](GroupSettingViewData& data) { data.settingViewTab = tab; });
}

// --- settings

void GroupSettingLogic::ChangeGroupIcon(const std::string& iconId)
{
    SCRIPT_OVERRIDE("GroupSettingLogic", "ChangeGroupIcon", iconId);
    Edit([&iconId](GroupSettingViewData& data) { data.groupIcon = iconId; });
}

void GroupSettingLogic::ApplyLevelChangeHandler(bool isRise)
{
    Edit(
        [isRise](GroupSettingViewData& data)
        {
            // The table takes and gives levels as text. From level 30 it is asked with "30"; an
            // answer of "35" makes it 35, and an answer that is no number leaves 30.
            const std::string level = std::to_string(data.applyLevel);
            data.applyLevel =
                TryParseInt(GroupCfgHelper::Intance().getNextApplyLevel(level, isRise)).value_or(data.applyLevel);
        });
}

void GroupSettingLogic::ApplyConditionChangeHandler(bool isRise)
{
    Edit([isRise](GroupSettingViewData& data)
         { data.validateType = GroupCfgHelper::Intance().getNextValidateType(data.validateType, isRise); });
}

void GroupSettingLogic::SaveConfigHandler(const std::string& declaration)
{
    // The declaration must be in the draft before the request is built, because
    // ReqSaveGroupSetting reads it from there.
    GroupSettingViewData data = State().data.Sample();
    data.declaration = declaration;
    State().data.Hold(std::move(data));
    ReqSaveGroupSetting();
}

void GroupSettingLogic::ReqSaveGroupSetting()
{
    // What the client knows of the guild is the base for the comparison. Without a record it is a
    // default one, so whatever differs from the defaults is sent.
    const auto known = GroupBaseDataHolder::Instance().get();
    const GroupBaseData guild = known ? *known : GroupBaseData();
    const GroupSettingViewData data = State().data.Sample();
    auto request = NetMsg_GroupBase::getCommonReqMsg(groupproto::GROUP_SETTING_TYPE);
    groupproto::GroupSettingReqMsg& settings = *request.mutable_groupsettingreq();
    // Fields that are equal stay unset. If just the level went from 20 to 25, the request carries
    // the level alone; if nothing changed, it still goes out with empty settings.
    if (data.groupIcon != guild.iconId)
    {
        settings.set_groupicon(data.groupIcon);
    }
    if (data.declaration != guild.declaration)
    {
        settings.set_declaration(data.declaration);
    }
    if (data.validateType != guild.validateType)
    {
        settings.set_validatetype(data.validateType);
    }
    if (data.applyLevel != guild.applyLevel)
    {
        settings.set_applylevel(data.applyLevel);
    }
    SendAndShow<NetMsg_GroupBase>(request);
}

void GroupSettingLogic::ClickDissovleBtnEvent()
{
    const auto rules = GroupBaseCfgHelper::Instance().getBaseCfg();
    // The table has seconds and the text needs milliseconds: 7200 becomes 7,200,000. Without a
    // table row an hour is named. The value serves the question's text and is not sent.
    const int64_t wait = rules ? rules->dismissCoolingTime * TimeUtil::ONE_SECOND_MILLIS : TimeUtil::ONE_HOUR_MILLIS;
    const auto dismiss = []
    {
        // This handler takes no reply, so a success shows no message; the settings close and
        // GroupCountLogic's view takes over.
        NetMsg_GroupBase::Send(NetMsg_GroupBase::getCommonReqMsg(groupproto::DISMISS_THE_GROUP_TYPE),
                               []
                               {
                                   GroupSettingView::Close();
                                   GroupCountLogic::showView();
                               });
    };
    UIMsgBox::Ask(FormatText(Text(TextKey::AskToDismissGuild), TimeUtil::ParseTimeMillis2Str(wait, true)), dismiss);
}

// --- members

void GroupSettingLogic::TransferLeaderHandler(const Member& member)
{
    // The request type, the service and the part of the request that is filled must belong
    // together; the same holds for the two orders below.
    AskAndCommand<NetMsg_GroupPersonal>("GROUP_TRANSFER_LEADER_SURE", member, groupproto::TRANSFER_LEADER_POST_TYPE,
                                        [](auto& request, const std::string& id)
                                        { request.mutable_transferleaderpostreq()->set_memberid(id); });
}

void GroupSettingLogic::CancelNominateHandler(const Member& member)
{
    AskAndCommand<NetMsg_GroupMember>("GROUP_CANCEL_NOMINATE", member, groupproto::CANCEL_NOMINATE_TYPE,
                                      [](auto& request, const std::string& id)
                                      { request.mutable_groupcancelnominatepostreq()->set_memberid(id); });
}

void GroupSettingLogic::kickOffHandler(const Member& member)
{
    AskAndCommand<NetMsg_GroupMember>("GROUP_KICK_OFF_SURE", member, groupproto::KICK_MEMBER_TYPE,
                                      [](auto& request, const std::string& id)
                                      { request.mutable_kickmemberreq()->set_memberid(id); });
}

void GroupSettingLogic::AssistantLeaderHandler(const Member& member)
{
    // Checked before asking, so that no question appears that could lead to nothing.
    if (member)
    {
        AskByKey("GROUP_ASSISTANT_LEADER", [member] { ReqNominate(member, groupproto::ASSISTANT_LEADER); });
    }
}

void GroupSettingLogic::NominateOfficerHandler(const Member& member)
{
    if (member)
    {
        // Differs from the assistant's case in the question and the post; both go through
        // ReqNominate.
        AskByKey("GROUP_OFFICER", [member] { ReqNominate(member, groupproto::OFFICEHOLDER); });
    }
}

void GroupSettingLogic::ReqNominate(const Member& member, int32_t post)
{
    SCRIPT_OVERRIDE("GroupSettingLogic", "ReqNominate", member, post);
    // Checked here as well, since the member is read below without a question before it.
    if (!member)
    {
        return;
    }
    auto request = NetMsg_GroupMember::getCommonReqMsg(groupproto::NOMINATE_POST_TYPE);
    request.mutable_groupnominatepostreq()->set_memberid(member->userId);
    request.mutable_groupnominatepostreq()->set_post(post);
    SendAndShow<NetMsg_GroupMember>(request);
}

// --- applicants

void GroupSettingLogic::AcceptAllPlayersHandler()
{
    // The empty id stands for all applicants at once.
    AskByKey("GROUP_ALL_ACCEPT", [] { reqReceiveOrReject(true, {}); });
}

void GroupSettingLogic::RejectAllPlayersHandler()
{
    AskByKey("GROUP_ALL_REJECT", [] { reqReceiveOrReject(false, {}); });
}

void GroupSettingLogic::reqReceiveOrReject(bool isReceive, const std::string& applyMemberId)
{
    auto request = NetMsg_GroupMember::getCommonReqMsg(groupproto::GROUP_MEMBER_RECEIVE_TYPE);
    request.mutable_groupmemberreceivereq()->set_isreceive(isReceive);
    // For all applicants the id is left unset rather than sent as an empty text.
    if (!applyMemberId.empty())
    {
        request.mutable_groupmemberreceivereq()->set_applymemberid(applyMemberId);
    }
    SendAndShow<NetMsg_GroupMember>(request);
}

// --- a mail to all

void GroupSettingLogic::SendEmailHandler(const std::string& title, const std::string& content)
{
    auto request = NetMsg_GroupMember::getCommonReqMsg(groupproto::GROUP_EMAIL_FOR_ALL_TYPE);
    request.mutable_groupemailforallreq()->set_emailtitle(title);
    request.mutable_groupemailforallreq()->set_emailcontent(content);
    // The countdown restarts after a success, when the time of the mail just sent is in the
    // player's guild record. A refused mail leaves the old countdown alone.
    SendAndShow<NetMsg_GroupMember>(request, StartMailCDCounter);
}

int32_t GroupSettingLogic::CalSendMailCDTime(int64_t lastSentTime)
{
    // 0 means that no mail was sent yet, so there is no wait.
    if (lastSentTime == 0)
    {
        return 0;
    }
    // Whole seconds, rounded down. With a wait of 600 seconds and 90,500 ms passed, 90 count and
    // 510 are left; after 700 seconds the result would be -100 and is raised to 0.
    const int64_t passed = TimeUtil::getTimeSpanToNow(lastSentTime) / TimeUtil::ONE_SECOND_MILLIS;
    return static_cast<int32_t>(std::max<int64_t>(GroupBaseCfgHelper::Instance().GetGroupMailCD() - passed, 0));
}

void GroupSettingLogic::StartMailCDCounter()
{
    SetMailTime(CalSendMailCDTime(UserGroupDataHolder::Instance().GetSendGroupEmailTime()));
    // Ends an earlier countdown before a new one starts. Otherwise opening the window twice would
    // leave two counters, and the time would fall by two each second.
    State().eachSecond.Run();
    State().eachSecond += MultiTasks::RealTimeCounter::Subscribe(
        []
        {
            // Counts down from the held value instead of working it out from the clock again.
            SetMailTime(State().data.Sample().groupMailCDTime - 1);
            GroupMailCDTimeCnt();
        },
        TimeUtil::ONE_SECOND_MILLIS);
    // Shows the starting value at once instead of a second later.
    GroupMailCDTimeCnt();
}

void GroupSettingLogic::GroupMailCDTimeCnt()
{
    SCRIPT_OVERRIDE("GroupSettingLogic", "GroupMailCDTimeCnt");
    State().data.Fire();
    // Stops below 0, not at 0, so that 0 is still shown. From 2 the ticks give 1, 0 and -1, and
    // the third ends the counter; a start at 0 ends with the first tick.
    if (State().data.Sample().groupMailCDTime < 0)
    {
        State().eachSecond.Run();
    }
}
