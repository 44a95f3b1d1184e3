/*
 * Connects the campaign to the server: Init has the level and map records that the server sends
 * passed on to CopyDataMgr, and ReqPeakCopyInfo asks about the peak arena's level.
 */
#include "campaign/NetMsg_Copy.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using CopyService::MsgCopyRequest;
using CopyService::MsgCopyResponse;
using DataSynHelper::WrapSynFunc;

void NetMsg_Copy::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::COPY_LEVEL_RECORD, WrapSynFunc<&CopyDataMgr::SynCopyLevelRecord>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::COPY_MAP_RECORD, WrapSynFunc<&CopyDataMgr::SynCopyMapRecord>());
}

void NetMsg_Copy::ReqPeakCopyInfo(std::function<void(const MsgCopyResponse&)> onSuccess)
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(CopyCfgHelper::PEAK_ARENA);
    // Without that level in the tables nothing is sent, and the callback is never called.
    if (!level)
    {
        return;
    }
    MsgCopyRequest request;
    request.set_requesttype(CopyService::BATTLE_ITEMS_BACK);
    request.set_levelid(level->levelID);
    request.mutable_tagbattledata()->set_levelid(level->levelID);
    request.mutable_tagbattledata()->set_battleclearingtime(1);
    RequestSender::SendMessage<MsgCopyResponse>(
        MsgDef::MSG_CopyService, request,
        [onSuccess = std::move(onSuccess)](const std::shared_ptr<MsgCopyResponse>& reply)
        {
            // The result code isn't read here, so the callback has to look at it. It gets a
            // reference into the reply and should copy what it wants to keep.
            if (reply && onSuccess)
            {
                onSuccess(*reply);
            }
        });
}
