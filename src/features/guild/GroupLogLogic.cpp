/*
 * Opens the log window from the server's reply and not from the click, because the window draws
 * its rows just once, when it is shown.
 */
#include "guild/GroupLogLogic.h"

#include "core/ScriptOverride.h"
#include "guild/GroupLogView.h"
#include "guild/NetMsg_GroupBase.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

void GroupLogLogic::showLogView()
{
    SCRIPT_OVERRIDE("GroupLogLogic", "showLogView");
    NetMsg_GroupBase::Send(NetMsg_GroupBase::getCommonReqMsg(groupproto::THE_LOG_OF_GROUP_TYPE),
                           [](const groupproto::GroupBaseMgrCommonRspMsg& reply)
                           {
                               UIMsgTips::ShowText(reply.tipmsg());
                               UIManager::Instance().ShowView<GroupLogView>();
                           });
}

void GroupLogLogic::InitLogReactiveEvt(GroupLogView& view)
{
    // Does nothing by itself; the view is passed along for a script to work with.
    SCRIPT_OVERRIDE("GroupLogLogic", "InitLogReactiveEvt", &view);
}
