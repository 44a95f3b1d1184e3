#include "welfare/gift/NetMsg_DailyGif.h"

#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/DailyGif/DailyGif.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "welfare/gift/UIDailyGifLogic.h"

using namespace DailyGif;

namespace
{

/// What the server tells unasked opens no window, unless it is a gift.
void TakeGiftPush(const DailyGifResponse& push)
{
    if (push.type() != InfoMsg && push.type() != GetGif)
    {
        return;
    }
    UIDailyGifLogic::setInfo(push);
    if (push.type() == GetGif)
    {
        UIDailyGifLogic::updataView(true);
    }
}

void AskForGifts(EType type, int32_t day)
{
    DailyGifRequest request;
    request.set_type(type);
    request.set_count(day);
    RequestSender::SendMessage<DailyGifResponse>(MsgDef::MSG_DailyGif, request,
                                                 [type](const std::shared_ptr<DailyGifResponse>& reply)
                                                 {
                                                     if (reply)
                                                     {
                                                         UIDailyGifLogic::setInfo(*reply);
                                                         UIDailyGifLogic::updataView(type == GetGif);
                                                     }
                                                 });
}

} // namespace

void NetMsg_DailyGif::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_DailyGif,
                                    [](int32_t, std::string_view message)
                                    {
                                        if (const auto push = ProtobufHelper::DeSerialize<DailyGifResponse>(message))
                                        {
                                            TakeGiftPush(*push);
                                        }
                                    });
}

void NetMsg_DailyGif::getInfoRequest()
{
    AskForGifts(InfoMsg, 0);
}

void NetMsg_DailyGif::getGif(int32_t day)
{
    AskForGifts(GetGif, day);
}
