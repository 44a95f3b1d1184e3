#pragma once

#include "core/PSingleton.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/secretrealm/GroupSecretRecords.h"

#include <memory>
#include <string>
#include <vector>

class GroupSecretInviteDetailView;
class GroupSecretInviteView;

/// Asks guild mates to defend a realm of the player.
class GroupSecretInviteLogic : public PSingleton<GroupSecretInviteLogic>
{
public:
    using Member = std::shared_ptr<GroupMemberData>;

    /// Everybody is chosen at first.
    static void ShowView(const std::string& realmId);
    /// Fills the screen, now and whenever it comes back.
    static void InitView(GroupSecretInviteView& view);
    static void FireData();
    /// Asks the chosen ones.
    static void RequestInviteGroupMember();

    // --- the list to choose from

    static void ShowDetailView();
    static void InitDetailView(GroupSecretInviteDetailView& view);
    static void SelectAll();
    static void ClearSelected();
    static void ChooseMember(bool choose, const GroupMemberData& member);
    static void FireDataForDetailView();

    // --- what is shown

    static GroupMemberDataHolder::List GetGroupMembers()
    {
        return GroupMemberDataHolder::Instance().GetMemberListByMe();
    }
    /// Those who are still in the guild, in the order in which they were chosen.
    std::vector<Member> SelectedMembers() const;
    bool IsSelected(const GroupMemberData& member) const;
    bool IsAllMemberSelected() const;
    /// None once the realm is gone.
    std::shared_ptr<const SecretBaseInfoSynData> SecretInfo() const;
    void SetUserInput(const std::string& text) { m_inviteInput = text; }

private:
    std::string m_secretId;
    std::string m_inviteInput;
    std::vector<std::string> m_selected; // by user id: the records change while the list is open
};
