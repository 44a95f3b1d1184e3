/*
 * Holds the realm, the words and the chosen members of an invitation, and sends it to the server.
 * ShowView stores the realm and opens the screen, whose InitView chooses everybody and draws it.
 * The detail list changes the choice through SelectAll, ClearSelected and ChooseMember, each of
 * which redraws that list. Both screens read this one shared state, so they need no data from each
 * other.
 */
#include "guild/secretrealm/GroupSecretInviteLogic.h"

#include "core/ScriptOverride.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretInviteView.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "ui/UIManager.h"
#include "util/TextKey.h"

#include <algorithm>

void GroupSecretInviteLogic::ShowView(const std::string& realmId)
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "ShowView", realmId);
    // Stored before the screen opens, because drawing it looks the realm up by this id.
    Instance().m_secretId = realmId;
    UIManager::Instance().OpenView<GroupSecretInviteView>(InitView);
}

void GroupSecretInviteLogic::InitView(GroupSecretInviteView& view)
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "InitView", &view);
    // The choice has to stand before FireData draws its summary. Each run chooses everybody again,
    // so an earlier choice is lost.
    SelectAll();
    FireData();
}

void GroupSecretInviteLogic::FireData()
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "FireData");
    if (const auto* const view = UIManager::Instance().GetView<GroupSecretInviteView>())
    {
        view->UpdateView();
    }
}

void GroupSecretInviteLogic::RequestInviteGroupMember()
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "RequestInviteGroupMember");
    groupSecret::GroupSecretCommonReqMsg request;
    request.set_reqtype(groupSecret::INVITE_MEMBER_DEFEND);
    groupSecret::InviteGroupMemberDefendReqMsg& invitation = *request.mutable_invitereqmsg();
    invitation.set_id(Instance().m_secretId);
    invitation.set_message(Instance().m_inviteInput);
    // SelectedMembers drops those who have left the guild. The check for an empty list therefore
    // looks at the request and not at m_selected, which may still hold their ids.
    for (const Member& member : Instance().SelectedMembers())
    {
        invitation.add_memberid(member->userId);
    }
    if (invitation.memberid().empty())
    {
        return UIMsgTips::Show(TextKey::ChooseMembersToInvite);
    }
    NetMsg_GroupSecret::Send(request, {.done = [](const auto&) { UIMsgTips::Show(TextKey::MembersInvited); },
                                       .failed = NetMsg_GroupSecret::TellOfFailure});
}

// --- the list to choose from

void GroupSecretInviteLogic::ShowDetailView()
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "ShowDetailView");
    UIManager::Instance().OpenView<GroupSecretInviteDetailView>(InitDetailView);
}

void GroupSecretInviteLogic::InitDetailView(GroupSecretInviteDetailView& view)
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "InitDetailView", &view);
    FireDataForDetailView();
}

void GroupSecretInviteLogic::SelectAll()
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "SelectAll");
    // The ids are those of this moment: whoever joins the member list later isn't chosen until he
    // is ticked.
    Instance().m_selected.clear();
    for (const Member& member : GetGroupMembers())
    {
        Instance().m_selected.push_back(member->userId);
    }
    FireDataForDetailView();
}

void GroupSecretInviteLogic::ClearSelected()
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "ClearSelected");
    Instance().m_selected.clear();
    FireDataForDetailView();
}

void GroupSecretInviteLogic::ChooseMember(bool choose, const GroupMemberData& member)
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "ChooseMember", choose, member);
    std::vector<std::string>& selected = Instance().m_selected;
    // Erasing first keeps each id single. Choosing A again in A, B, C gives B, C, A, which also
    // decides the names that the summary shows.
    std::erase(selected, member.userId);
    if (choose)
    {
        selected.push_back(member.userId);
    }
    FireDataForDetailView();
}

// Redraws only the detail list, if it is open. The invitation's summary is redrawn by FireData,
// which the confirm button calls.
void GroupSecretInviteLogic::FireDataForDetailView()
{
    SCRIPT_OVERRIDE("GroupSecretInviteLogic", "FireDataForDetailView");
    if (const auto* const view = UIManager::Instance().GetView<GroupSecretInviteDetailView>())
    {
        view->UpdateView();
    }
}

// --- what is shown

std::vector<GroupSecretInviteLogic::Member> GroupSecretInviteLogic::SelectedMembers() const
{
    std::vector<Member> members;
    for (const std::string& user : m_selected)
    {
        // Looked up at each call, so a member who has left vanishes from the result while his id
        // stays in m_selected.
        if (const Member member = GroupMemberDataHolder::Instance().getByUserId(user))
        {
            members.push_back(member);
        }
    }
    return members;
}

bool GroupSecretInviteLogic::IsSelected(const GroupMemberData& member) const
{
    return std::ranges::count(m_selected, member.userId) > 0;
}

bool GroupSecretInviteLogic::IsAllMemberSelected() const
{
    // Compares numbers, not names, which works because m_selected holds no id twice. With no
    // members at all it is true, so callers have to check for an empty choice first.
    return SelectedMembers().size() == GetGroupMembers().size();
}

std::shared_ptr<const SecretBaseInfoSynData> GroupSecretInviteLogic::SecretInfo() const
{
    return SecretBaseInfoSynDataHolder::Instance().GetSecretBaseInfoData(m_secretId);
}
