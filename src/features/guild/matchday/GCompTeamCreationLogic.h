#pragma once

#include "core/PSingleton.h"
#include "util/TextKey.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

class tagRoleData;
struct EmbattlePositionInfo;
struct GCompOnlineMemberSyn;
struct GCompTeamInfo;
namespace groupCompetition
{
class TeamInvitation;
}

/// Teams of three on a match day: how the player founds one or joins one, and leads it into its fights.
class GCompTeamCreationLogic : public PSingleton<GCompTeamCreationLogic>
{
public:
    using Action = std::function<void()>;
    using Invitation = std::shared_ptr<const groupCompetition::TeamInvitation>;
    using RoleList = std::vector<std::shared_ptr<tagRoleData>>;

    /// The team's window; whoever has no team founds one first.
    void ShowView();
    bool HasTeam() const;
    /// Of a team that he has.
    bool IsLeader() const;
    /// The player's own entry in his team; none without a team.
    static std::shared_ptr<const GCompTeamInfo> GetMyInfo();
    static bool IsReady();
    /// Whether the team can look for enemies, else the text that says why not.
    static std::pair<bool, TextKey> CanMatch();

    // --- what he does with it. A refusal is shown; actions run with a success.

    void CreateTeam(Action onSuccess);
    void InviteTeam(const std::shared_ptr<GCompOnlineMemberSyn>& member);
    /// The action runs with any answer.
    void AcceptTeam(const Invitation& invitation, Action onAnswer = {});
    void ReqKickMember(const std::shared_ptr<GCompTeamInfo>& member);
    /// Leaves it, if he is sure.
    void QuitTeam();
    /// He fights with another lineup from now on.
    void ReqTeamEmbattleChange(const RoleList& lineup);
    void ReqReady();
    void ReqCancelReady();
    void StartTeamMatch(Action onSuccess);

    /// The window's main button: the leader begins, members get ready or have second thoughts.
    void ToMatchOrSendReady();
    void ToMatch();

    /// With which he founds or joins a team.
    static std::shared_ptr<EmbattlePositionInfo> GetCreateTeamPositionInfo();

    // --- what the server tells by itself

    void TeamStatusChange(int32_t command, std::string_view message);
    void MsgCome(int32_t command, std::string_view message);
    void KickMsgRece();
    /// Whether somebody has sent him away while the window was closed. It tells him the next time, unless that is
    /// another team's.
    bool WasKick() const { return m_wasKick; }
    /// The window closes with it.
    void TellKick();

private:
    bool m_wasKick = false;
};
