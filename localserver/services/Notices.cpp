/*
 * Answers the client's request for announcements. Two ways to register are offered: AddNotices
 * leaves the reply empty, while Announce fills it with the pages built in Answer. What has changed
 * is shown only until the moment that ShowChanges has stored for the player.
 */
#include "localserver/services/Notices.h"

#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/Updates.h"
#include "localserver/World.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"
#include "util/TimeUtil.h"

using NoticeMsg::NoticeRequest;
using NoticeMsg::NoticeResponse;

namespace localserver
{

/// Until when a player reads what has changed since he was last here.
struct ChangesState
{
    // In milliseconds by the world's clock. It stays 0 until ShowChanges is called, so without
    // that call he doesn't see the page.
    int64_t shownUntil = 0;
};
RECORD_FIELDS(ChangesState, shownUntil)

namespace
{

// Adjacent literals are joined with nothing between them, so each paragraph but the last needs its
// own line break. The one about the enemies runs over two literals.
constexpr const char* Changes = "【技能】技能和治疗按攻击的百分比计算，英雄越强，技能越强。\n"
                                "【职业】四种职业胜算相近，姜子牙的天命减弱。\n"
                                "【战力】法术防御、暴击、闪避、命中、韧性等也计入战力，所以数字比以前大。\n"
                                "【敌人】试炼、精英关卡、通天塔、封神台和无尽战火更难对付，竞技场的对手也在成长；"
                                "推荐战力就是实际需要的战力。\n"
                                "【通天塔】增加到21层。\n"
                                "【精英关卡】10级开放。\n"
                                "【装备附灵】只需原来十分之一的材料，以前多用的灵砂已退回背包。\n"
                                "【法宝】法师和祭司携带的番天印、诛仙剑已换成他们能用的法宝，可以在法宝界面换回。\n"
                                "【每日收益】世界首领每天只按最好名次发放奖励，试炼只能扫荡亲自赢过的难度。";

constexpr int32_t TextPage = 0;
constexpr int32_t PicturePage = 1;
constexpr int32_t WayToDraws = 5;

// Numbers the pages from 1 in the order of the calls, and sorts them the same way. The number has
// to be taken before the page is added. With the changes shown, the welcome is page 2, without
// them page 1. The page belongs to the reply; the caller fills in the rest.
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

// Takes the session and not the player, since the request also comes when there is no player yet.
void Answer(Session& session, const NoticeRequest&, NoticeResponse& reply)
{
    if (!session.player)
    {
        return; // the client asks before the game as well as in it, and shows both answers
    }
    if (session.player->world.clock.Now() < session.player->states.Get<ChangesState>().shownUntil)
    {
        NoticeMsg::tagNoticeInfo& changes = AddNotice(reply, "更新", TextPage);
        changes.set_title("公告");
        changes.set_announcetitle("更新说明");
        changes.set_announcecontent(Changes);
    }
    NoticeMsg::tagNoticeInfo& welcome = AddNotice(reply, "欢迎", TextPage);
    welcome.set_title("公告");
    welcome.set_announcetitle("欢迎来到本地服务器");
    welcome.set_announcecontent(
        "这里是您自己的服务器，祝您游戏愉快。\n\n您的角色、英雄和物品都会保存，下次登录时可以继续冒险。");

    // The only page with a picture in place of text, and with a button that leads elsewhere in the
    // game.
    NoticeMsg::tagNoticeInfo& draws = AddNotice(reply, "英雄召唤", PicturePage);
    draws.set_bg("Assets/Textures/Notice/draws.jpg");
    draws.set_isshowbutton(1);
    draws.set_buttontext("前往召唤");
    draws.set_gototypeid(WayToDraws);
}

} // namespace

/// For a week.
void ShowChanges(Player& player)
{
    // Counted from now, so another call starts the week anew and doesn't add to it.
    player.states.Get<ChangesState>().shownUntil = player.world.clock.Now() + 7 * TimeUtil::ONE_DAY_MILLIS;
}

// The request still gets an answer, just one without pages.
void AddNotices(Services& services)
{
    services.Add(MsgDef::MSG_NOTICE, [](Session&, const NoticeRequest&, NoticeResponse&) {});
}

void Announce(Services& services)
{
    services.Add(MsgDef::MSG_NOTICE, Answer);
}

} // namespace localserver
