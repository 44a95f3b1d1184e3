#pragma once

#include "core/Message.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

struct GroupMainViewData
{
    int32_t groupRankIndex = 0; // the guild's place among all, when the hall was last opened
};

/// The way into the guild, and its hall, which leads to all that members do.
class GroupMainLogic
{
public:
    /// To the hall; players without a guild find one. Tells why when guilds aren't open to him yet.
    static void ShowGuildEntry();
    /// Brings the guild's records up to date first. The call comes when the hall is there.
    static void ShowGroupView(const std::function<void()>& whenShown = {});
    static void HideGroupView();
    /// Draws the hall again.
    static void fireDataUpdate();

    // --- its doors, each with the words for whoever may not pass

    static void DonateHandler();
    /// How long a new member has to wait until he can donate; nothing when he can.
    static std::optional<std::string> CanOpenDonateView();
    static void SkillLearnHandler();
    static void SkillDisscussHandler();
    static void StoreBtnHandler();
    static void GFightBtnHandler();
    static void GuildCopyHandler();
    static void GuildSecretHandler();
    static void LogHandler();
    static void ManageHandler();
    static void MemberCheckHandler();
    static void RankBtnHandler();

    // --- the announcement

    /// Tells the player when his post doesn't allow it.
    static bool CanModifyAnnouncement();
    static void ModifyAnnouncementHandler(const std::string& announcement);
    static void CancelAnnouncementModify() { fireDataUpdate(); }

    // --- leaving

    static void LeaveBtnHandler();
    static void ReqLeaveGroup();
};

/// "GroupWindowCommand": opens what a door of the hall leads to. The body names it: "OpenLogView".
class GroupMainViewCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};
