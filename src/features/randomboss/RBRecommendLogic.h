#pragma once

#include "core/PSingleton.h"
#include "randomboss/NetMsg_RandomBoss.h"
#include "randomboss/RandomBossData.h"
#include "social/friends/Invitee.h"
#include "util/TextKey.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace FriendService
{
class FriendInfo;
}

/// Asks friends or members of the guild for help against a random boss. Each kind can be asked every five minutes.
class RBRecommendLogic : public PSingleton<RBRecommendLogic>
{
public:
    static constexpr int32_t invitCountDown = 300; // seconds

    using Friends = std::vector<FriendService::FriendInfo>;
    static void Show(const Friends& friends, const std::string& bossId);

    void OnClickFriendEvent();
    void OnClickGroupEvent();
    void OnClickInviteAllMemberEvent();
    void OnClickInviteBtnEvent();
    /// Ticks him, or takes the tick away.
    static void UpdateFriendState(const std::string& userId);
    static void UpdateGroupMemberState(const std::string& userId);
    static void CountDownEnd();

    // What is shown.

    bool IsFriendInvite() const { return m_type == RBInviteType::Friends; }
    /// Says that there is nobody on the shown list.
    TextKey NobodyKey() const { return IsFriendInvite() ? TextKey::NoFriendToInvite : TextKey::NoMemberToInvite; }
    const std::vector<Invitee>& People() const { return m_sides.at(m_type).people; }
    bool IsAllInvited() const { return m_sides.at(m_type).isAllInvited; }
    /// Seconds until the shown ones can be asked again; 0: now.
    int32_t NextInvitRemain() const;

private:
    /// One of the two lists.
    struct Side
    {
        std::vector<Invitee> people; // the highest level first
        bool isAllInvited = true;
        std::map<std::string, int64_t> times; // when this client has last asked them, by boss
    };

    void SetViewData(const Friends& friends, const std::string& bossId);
    Side& Shown() { return m_sides.at(m_type); }
    /// When the server says that they were last asked.
    int64_t& InvitedTime(RandomBossData& boss) const;
    void Flip(RBInviteType type, const std::string& userId);
    static void Refresh();

    std::string m_bossId;
    RBInviteType m_type = RBInviteType::Friends;
    std::map<RBInviteType, Side> m_sides{{RBInviteType::Friends, {}}, {RBInviteType::GroupMembers, {}}};
};
