#include "localserver/services/Notices.h"

#include "localserver/Services.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"

using NoticeMsg::NoticeRequest;
using NoticeMsg::NoticeResponse;

namespace localserver
{

namespace
{

constexpr int32_t TextPage = 0;
constexpr int32_t PicturePage = 1;
constexpr int32_t WayToDraws = 5;

NoticeMsg::tagNoticeInfo& AddNotice(NoticeResponse& reply, const char* tab, int32_t page)
{
    const int32_t number = reply.notice_size() + 1;
    NoticeMsg::tagNoticeInfo& notice = *reply.add_notice();
    notice.set_noticeid(number);
    notice.set_sort(number);
    notice.set_tagtitle(tab);
    notice.set_annoncetype(page);
    return notice;
}

void Answer(Session& session, const NoticeRequest&, NoticeResponse& reply)
{
    if (!session.player)
    {
        return; // the client asks before the game as well as in it, and shows both answers
    }
    NoticeMsg::tagNoticeInfo& welcome = AddNotice(reply, "欢迎", TextPage);
    welcome.set_title("公告");
    welcome.set_announcetitle("欢迎来到本地服务器");
    welcome.set_announcecontent(
        "这里是您自己的服务器，祝您游戏愉快。\n\n您的角色、英雄和物品都会保存，下次登录时可以继续冒险。");

    NoticeMsg::tagNoticeInfo& draws = AddNotice(reply, "英雄召唤", PicturePage);
    draws.set_bg("Assets/Textures/Notice/draws.jpg");
    draws.set_isshowbutton(1);
    draws.set_buttontext("前往召唤");
    draws.set_gototypeid(WayToDraws);
}

} // namespace

void AddNotices(Services& services)
{
    services.Add(MsgDef::MSG_NOTICE, [](Session&, const NoticeRequest&, NoticeResponse&) {});
}

void Announce(Services& services)
{
    services.Add(MsgDef::MSG_NOTICE, Answer);
}

} // namespace localserver
