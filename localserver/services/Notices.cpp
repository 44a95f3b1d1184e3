#include "localserver/Services.h"
#include "localserver/services/AllServices.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"

using NoticeMsg::NoticeRequest;
using NoticeMsg::NoticeResponse;

namespace localserver
{

namespace
{

void Answer(Session&, const NoticeRequest&, NoticeResponse& reply)
{
    NoticeMsg::tagNoticeInfo& notice = *reply.add_notice();
    notice.set_noticeid(1);
    notice.set_sort(1);
    notice.set_tagtitle("欢迎");
    notice.set_announcetitle("欢迎来到本地服务器");
    notice.set_announcecontent("这里是您自己的服务器，祝您游戏愉快。");
}

} // namespace

void AddNotices(Services& services)
{
    services.Add(MsgDef::MSG_NOTICE, Answer);
}

} // namespace localserver
