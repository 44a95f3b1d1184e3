/*
 * Keeps the friends and guild members who can be asked for help against one boss, and sends the
 * invitation to those ticked on the shown list. Show fills both lists before it opens the window;
 * clicks then change this shared state, and Refresh redraws the window if it is open. How long the
 * player must wait comes from two sources, the boss's record and the time noted here after an
 * invitation.
 */
#include "randomboss/RBRecommendLogic.h"

#include "core/ScriptOverride.h"
#include "guild/GroupMemberDataHolder.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "randomboss/RBRecommendView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/TimeUtil.h"

#include <algorithm>

namespace
{

constexpr int64_t Second = 1000;

} // namespace

void RBRecommendLogic::Show(const Friends& friends, const std::string& bossId)
{
    SCRIPT_OVERRIDE("RBRecommendLogic", "Show", friends, RandomBossDataHolder::Instance().getById(bossId));
    Instance().SetViewData(friends, bossId);
    UIManager::Instance().ShowView<RBRecommendView>();
}

void RBRecommendLogic::SetViewData(const Friends& friends, const std::string& bossId)
{
    // The noted times are not reset with the rest, so opening the window again doesn't shorten the
    // wait.
    m_bossId = bossId;
    m_type = RBInviteType::Friends;
    m_sides[RBInviteType::Friends].people = InviteesOf(friends);
    m_sides[RBInviteType::GroupMembers].people = InviteesOf(GroupMemberDataHolder::Instance().GetMemberListByMe());
    for (auto& [type, side] : m_sides)
    {
        side.isAllInvited = true;
    }
}

int64_t& RBRecommendLogic::InvitedTime(RandomBossData& boss) const
{
    // A reference, so that CountDownEnd can clear the same field that NextInvitRemain reads.
    return IsFriendInvite() ? boss.lastFriendInvitedTime : boss.lastGroupInvitedTime;
}

int32_t RBRecommendLogic::NextInvitRemain() const
{
    const int64_t now = TimeUtil::GetServerTime();
    const auto remaining = [now](int64_t asked)
    {
        // Asked 61500 milliseconds ago, 61 seconds have passed and 239 remain; from 300000 on it
        // is 0. A time ahead of the server's clock counts as just now, so the wait never exceeds
        // 300 seconds.
        const int64_t passed = std::max<int64_t>(now - asked, 0);
        return passed < invitCountDown * Second ? invitCountDown - static_cast<int32_t>(passed / Second) : 0;
    };
    const auto boss = RandomBossDataHolder::Instance().getById(m_bossId);
    // The record goes first. When it is gone or shows no wait, the time noted by this client still
    // counts, which covers a record that doesn't know of the latest invitation yet.
    if (const int32_t left = boss ? remaining(InvitedTime(*boss)) : 0; left > 0)
    {
        return left;
    }
    const auto& times = m_sides.at(m_type).times;
    const auto asked = times.find(m_bossId);
    return asked == times.end() ? 0 : remaining(asked->second);
}

void RBRecommendLogic::OnClickFriendEvent()
{
    m_type = RBInviteType::Friends;
    Refresh();
}

void RBRecommendLogic::OnClickGroupEvent()
{
    if (UserGroupDataHolder::Instance().hasGroup())
    {
        m_type = RBInviteType::GroupMembers;
    }
    else
    {
        UIMsgTips::Show(TextKey::JoinGuildForInvitations);
    }
    // Needed without a guild as well: the window then marks the tab of the list that is still
    // shown.
    Refresh();
}

void RBRecommendLogic::OnClickInviteAllMemberEvent()
{
    Side& side = Shown();
    if (side.people.empty())
    {
        return UIMsgTips::Show(NobodyKey());
    }
    // The flag is separate from the single ticks. When one person has been unticked by hand it is
    // still on, so the next click unticks everybody.
    side.isAllInvited = !side.isAllInvited;
    for (Invitee& person : side.people)
    {
        person.isInvited = side.isAllInvited;
    }
    Refresh();
}

void RBRecommendLogic::OnClickInviteBtnEvent()
{
    if (People().empty())
    {
        return UIMsgTips::Show(NobodyKey());
    }
    if (NextInvitRemain() > 0)
    {
        return UIMsgTips::Show(TextKey::InvitedTooOften);
    }
    std::vector<std::string> invited;
    for (const Invitee& person : People())
    {
        if (person.isInvited)
        {
            invited.push_back(person.userId);
        }
    }
    NetMsg_RandomBoss::SendInviteBattle(m_bossId, invited, m_type,
                                        [type = m_type, boss = m_bossId]
                                        {
                                            Instance().m_sides[type].times[boss] = TimeUtil::GetServerTime();
                                            UIMsgTips::Show(TextKey::InvitationSent);
                                            Refresh();
                                        });
}

void RBRecommendLogic::UpdateFriendState(const std::string& userId)
{
    SCRIPT_OVERRIDE("RBRecommendLogic", "UpdateFriendState", userId);
    Instance().Flip(RBInviteType::Friends, userId);
}

void RBRecommendLogic::UpdateGroupMemberState(const std::string& userId)
{
    SCRIPT_OVERRIDE("RBRecommendLogic", "UpdateGroupMemberState", userId);
    Instance().Flip(RBInviteType::GroupMembers, userId);
}

void RBRecommendLogic::Flip(RBInviteType type, const std::string& userId)
{
    auto& people = m_sides[type].people;
    // An id that is not on the list changes nothing.
    if (const auto person = std::ranges::find(people, userId, &Invitee::userId); person != people.end())
    {
        person->isInvited = !person->isInvited;
    }
    Refresh();
}

void RBRecommendLogic::CountDownEnd()
{
    SCRIPT_OVERRIDE("RBRecommendLogic", "CountDownEnd");
    if (const auto boss = RandomBossDataHolder::Instance().getById(Instance().m_bossId))
    {
        // NextInvitRemain takes 0 as long past, so the record no longer holds back the next
        // invitation. The other kind keeps its time.
        Instance().InvitedTime(*boss) = 0;
    }
    Refresh();
}

void RBRecommendLogic::Refresh()
{
    const UIManager& views = UIManager::Instance();
    if (views.IsOnShowing(RBRecommendView::Id))
    {
        views.GetView<RBRecommendView>()->Refresh();
    }
}
