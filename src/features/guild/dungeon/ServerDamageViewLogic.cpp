/*
 * Requests a level's server ranking and opens the view from the callback, so that the view finds
 * the answer's data.
 */
#include "guild/dungeon/ServerDamageViewLogic.h"

#include "core/ScriptOverride.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "guild/dungeon/ServerDamageRankView.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "ui/UIManager.h"

void ServerDamageViewLogic::ShowView(const std::string& levelId)
{
    SCRIPT_OVERRIDE("ServerDamageViewLogic", "ShowView", levelId);
    // Stored before sending, because the view reads the level from here when it becomes active.
    Instance().levelID = levelId;
    auto request = NetMsg_GroupCopyCmd::getCmdReqMsg(GroupCopyCmd::APPLY_SERVER_RANK);
    request.set_id(levelId);
    NetMsg_GroupCopyCmd::send(request, [] { UIManager::Instance().ShowView<ServerDamageRankView>(); });
}
