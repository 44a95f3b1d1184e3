#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <string>

class GroupSettingView;
struct GroupMemberData;

enum class SettingTab : int32_t
{
    Invalid,
    Setting,
    Manage, // members
    Apply,  // who wants to join
    Email,  // to all members
};
ENUM_NAMES(SettingTab, Invalid, Setting, Manage, Apply, Email)

/// The guild's settings as they are being edited.
struct GroupSettingViewData
{
    SettingTab settingViewTab = SettingTab::Setting;
    std::string groupIcon;
    std::string declaration;
    int32_t applyLevel = 0;
    int32_t validateType = 0;    // a groupproto::GroupValidateType
    int32_t groupMailCDTime = 0; // seconds until the next mail to all; below 0 nothing is shown
};

/// Those who lead the guild set it up here, and command its members.
class GroupSettingLogic
{
public:
    using Member = std::shared_ptr<GroupMemberData>;

    static void show();
    /// Each time when the window opens.
    static void InitSettingReactiveEvt(GroupSettingView& view);
    static void fireDataUpdate();
    static void ToggleSettingViewTab(SettingTab tab);

    // --- settings: nothing counts before it is saved

    static void ChangeGroupIcon(const std::string& iconId);
    static void ApplyLevelChangeHandler(bool isRise);
    static void ApplyConditionChangeHandler(bool isRise);
    static void SaveConfigHandler(const std::string& declaration);
    /// Sends what differs from the guild's present settings.
    static void ReqSaveGroupSetting();
    static void ClickDissovleBtnEvent();

    // --- members; each asks first, and without one nothing happens

    static void TransferLeaderHandler(const Member& member);
    static void AssistantLeaderHandler(const Member& member);
    static void NominateOfficerHandler(const Member& member);
    static void CancelNominateHandler(const Member& member);
    static void kickOffHandler(const Member& member);
    /// To a groupproto::GroupPost, at once.
    static void ReqNominate(const Member& member, int32_t post);

    // --- applicants

    static void AcceptPlayerHandler(const std::string& userId) { reqReceiveOrReject(true, userId); }
    static void RejectPlayerHandler(const std::string& userId) { reqReceiveOrReject(false, userId); }
    static void AcceptAllPlayersHandler();
    static void RejectAllPlayersHandler();
    /// All of them without an id.
    static void reqReceiveOrReject(bool isReceive, const std::string& applyMemberId);

    // --- a mail to all

    static void SendEmailHandler(const std::string& title, const std::string& content);
    /// Seconds until the next one, by when the last was sent.
    static int32_t CalSendMailCDTime(int64_t lastSentTime);
    static void StartMailCDCounter();
    /// A second has passed; the next one follows by itself.
    static void GroupMailCDTimeCnt();
};
