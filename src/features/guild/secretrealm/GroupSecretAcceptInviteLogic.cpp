/*
 * Remembers which guild mate's realm the invitation screen is about and which place was tapped,
 * and sends the player's lineup there. RequestJoinSecret asks for the realm and opens the view
 * from the reply; the view then reads its records through SecretInfo and TeamInfo, which look them
 * up anew by the stored id. A tap passes through ShowTeamViewOrJoinSecret, whose index waits in
 * m_selectedIndex until the lineup is confirmed and JoinSecret sends it.
 */
#include "guild/secretrealm/GroupSecretAcceptInviteLogic.h"

#include "core/ScriptOverride.h"
#include "guild/secretrealm/GroupSecretAcceptInviteView.h"
#include "guild/secretrealm/GroupSecretEmBattle.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretTeamLogic.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "playerdata/tagRoleData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "ui/UIManager.h"

using groupSecret::GroupSecretCommonReqMsg;
using groupSecret::GroupSecretCommonRspMsg;

void GroupSecretAcceptInviteLogic::RequestJoinSecret(const std::string& realmId, int64_t time)
{
    SCRIPT_OVERRIDE("GroupSecretAcceptInviteLogic", "RequestJoinSecret", realmId, time);
    GroupSecretCommonReqMsg request;
    request.set_reqtype(groupSecret::GET_INVITE_SECRET_INFO);
    request.mutable_invitesecretinforeqmsg()->set_id(realmId);
    request.mutable_invitesecretinforeqmsg()->set_time(time);
    const auto show = [](const GroupSecretCommonRspMsg& reply)
    {
        // A reply without this part opens nothing and keeps the former id. Otherwise the id must
        // be stored before ShowView, since the view draws itself from the records found under it.
        if (reply.has_invitesecretinforspmsg())
        {
            Instance().m_secretId = reply.invitesecretinforspmsg().id();
            ShowView();
        }
    };
    NetMsg_GroupSecret::Send(request, {.done = show, .failed = NetMsg_GroupSecret::TellOfFailure});
}

void GroupSecretAcceptInviteLogic::ShowView()
{
    SCRIPT_OVERRIDE("GroupSecretAcceptInviteLogic", "ShowView");
    UIManager::Instance().ShowView<GroupSecretAcceptInviteView>();
}

void GroupSecretAcceptInviteLogic::FireData()
{
    SCRIPT_OVERRIDE("GroupSecretAcceptInviteLogic", "FireData");
    // With the screen closed this does nothing, so a reply that comes late can still call it.
    if (const auto* const view = UIManager::Instance().GetView<GroupSecretAcceptInviteView>())
    {
        view->UpdateView();
    }
}

void GroupSecretAcceptInviteLogic::ShowTeamViewOrJoinSecret(int32_t index)
{
    // Stored before the choice because the lineup hands back heroes without a place. A tap on a
    // defended place overwrites it too.
    m_selectedIndex = index;
    const auto team = TeamInfo();
    if (team && team->At(index))
    {
        GroupSecretTeamLogic::ShowInviteTeamView(m_secretId, index);
    }
    else
    {
        GroupSecretEmBattleHelper::ShowInviteTeamView();
    }
}

void GroupSecretAcceptInviteLogic::JoinSecret(const Lineup& lineup)
{
    SCRIPT_OVERRIDE("GroupSecretAcceptInviteLogic", "JoinSecret", lineup);
    // The record may have gone while the heroes were being chosen; then nothing is sent.
    const auto realm = Instance().SecretInfo();
    if (!realm)
    {
        return;
    }
    GroupSecretCommonReqMsg request;
    request.set_reqtype(groupSecret::JOIN_SECRET_DEFEND);
    request.mutable_joinreqmsg()->set_id(realm->id);
    request.mutable_joinreqmsg()->set_index(Instance().m_selectedIndex);
    WriteLineup(lineup, *request.mutable_joinreqmsg()->mutable_heroid());
    // A refusal redraws the screen just as success does, so the places follow the latest records
    // either way.
    NetMsg_GroupSecret::Send(
        request,
        {.done = [](const auto&) { FireData(); }, .refused = FireData, .failed = NetMsg_GroupSecret::TellOfFailure});
}

std::shared_ptr<const SecretBaseInfoSynData> GroupSecretAcceptInviteLogic::SecretInfo() const
{
    return SecretBaseInfoSynDataHolder::Instance().GetSecretBaseInfoData(m_secretId);
}

std::shared_ptr<const SecretTeamInfoSynData> GroupSecretAcceptInviteLogic::TeamInfo() const
{
    return SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData(m_secretId);
}
