/*
 * Carries the player's choice from a tile of the entry to a new realm. The tile is stored when the
 * window opens, the resource and the time are written by the window, and Search reads all three
 * once the defenders are picked. The server's reply then leads from the window to the realm's own
 * screen.
 */
#include "guild/secretrealm/GroupSecretResLogic.h"

#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretResView.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "playerdata/tagRoleData.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "ui/UIManager.h"

void GroupSecretResLogic::ShowResView(int32_t position)
{
    SCRIPT_OVERRIDE("GroupSecretResLogic", "ShowResView", position);
    // Stored before the window opens, as Search later sends it as the new realm's main position.
    Instance().curPos = position;
    UIManager::Instance().ShowView<GroupSecretResView>();
}

void GroupSecretResLogic::FireData()
{
    SCRIPT_OVERRIDE("GroupSecretResLogic", "FireData");
    if (auto* const view = UIManager::Instance().GetView<GroupSecretResView>())
    {
        view->UpdateView();
    }
}

void GroupSecretResLogic::HideView()
{
    UIManager::Instance().CloseView<GroupSecretResView>();
}

void GroupSecretResLogic::Search(const Lineup& lineup)
{
    SCRIPT_OVERRIDE("GroupSecretResLogic", "Search", lineup);
    const auto resource = GroupSecretUtil::GetCfgByResTypeAndGrid(Instance().resType, Instance().grid);
    if (!resource)
    {
        return engine::Log::Error("查找秘境配置失败");
    }
    auto request = NetMsg_GroupSecret::NewRequest(groupSecret::CREATE_GROUP_SECRET);
    groupSecret::CreateGroupSecretReqMsg& wish = *request.mutable_createreqmsg();
    wish.set_secretcfgid(resource->id);
    wish.set_mainpos(Instance().curPos);
    WriteLineup(lineup, *wish.mutable_teamheroid());

    // The realm must be in the holder by the time this runs: if its id isn't found there, nothing
    // is shown and the window stays open.
    const auto show = [](const groupSecret::GroupSecretCommonRspMsg& reply)
    {
        const auto realm = SecretBaseInfoSynDataHolder::Instance().GetSecretBaseInfoData(reply.createrspmsg().id());
        if (realm)
        {
            GroupSecretLogic::ShowView(realm, true);
            HideView();
        }
    };
    NetMsg_GroupSecret::Send(request, {.done = show, .failed = NetMsg_GroupSecret::TellOfFailure});
}
