/*
 * Fetches the announcements from the server, keeps them as sorted tabs with one chosen, and opens
 * or redraws their window. Each of the three Show...In/From entries sends a request whose answer
 * passes through ShowNotice and SetViewData into m_ViewData. Clicks in the window come back here:
 * a tab changes the choice and redraws, the button follows the chosen announcement. The flag
 * g_isFirstShow limits the showing in the game to one request until a login or logout resets it.
 */
#include "social/notice/NoticeMainLogic.h"

#include "activity/centre/ActivityMainLogic.h"
#include "core/GameMainEvent.h"
#include "core/SceneHelper.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "navigation/GotoUtil.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"
#include "social/notice/NoticeMainView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <algorithm>

using NoticeMsg::NoticeResponse;
using NoticeMsg::tagNoticeInfo;

namespace
{

/// Where an announcement's button leads.
enum Way : int32_t
{
    ToFeature,
    ToActivity,
    ToWebPage,
};

bool g_isFirstShow = false; // they have been asked for in this game

void AskForNotices(int32_t noticeID)
{
    // The id is captured by value since the answer comes after this function has returned. Without
    // a reply nothing opens, and the flag is left as it is.
    const auto show = [noticeID](const std::shared_ptr<NoticeResponse>& reply)
    {
        if (reply)
        {
            NoticeMainLogic::Instance().ShowNotice(*reply, noticeID);
        }
    };
    RequestSender::SendMessage<NoticeResponse>(MsgDef::MSG_NOTICE, NoticeMsg::NoticeRequest(), show, {}, true);
}

/// A page is a text or a picture.
bool HasPage(const tagNoticeInfo& notice)
{
    // Announcements of any other type get no tab, as SetViewData leaves them out.
    return notice.annoncetype() == NoticeMainView::TextPage || notice.annoncetype() == NoticeMainView::PicturePage;
}

} // namespace

void NoticeMainLogic::Init()
{
    SCRIPT_OVERRIDE("NoticeMainLogic", "Init");
    const auto beginAnew = [] { g_isFirstShow = false; };
    UIEventMgr::Register(GameMainEvent::OnLogout, beginAnew);
    UIEventMgr::Register(GameMainEvent::OnLogin, beginAnew);
}

void NoticeMainLogic::ShowNoticeInLogin()
{
    SCRIPT_OVERRIDE("NoticeMainLogic", "ShowNoticeInLogin");
    AskForNotices(-1);
}

void NoticeMainLogic::ShowNoticeInGame(int32_t noticeID)
{
    SCRIPT_OVERRIDE("NoticeMainLogic", "ShowNoticeInGame", noticeID);
    // The flag is set when asking, not when the answer arrives, so a second call in the meantime
    // sends nothing.
    if (!std::exchange(g_isFirstShow, true))
    {
        AskForNotices(noticeID);
    }
}

void NoticeMainLogic::ShowNoticeFromClickEvent()
{
    SCRIPT_OVERRIDE("NoticeMainLogic", "ShowNoticeFromClickEvent");
    AskForNotices(-1);
}

bool NoticeMainLogic::IsDue()
{
    return !g_isFirstShow;
}

void NoticeMainLogic::ShowNotice(const NoticeResponse& notices, int32_t noticeID)
{
    // Answers to all entries are dropped here, so even one that the player asked for by a click
    // makes the in-game showing due again.
    if (SceneHelper::IsInBattleScene()) // the answer was slow
    {
        g_isFirstShow = false; // the city asks again
        return;
    }
    SetViewData(notices, noticeID);
    if (!m_ViewData.NoticeList.empty())
    {
        // The data is read from the singleton when the callback runs, not from the reply, which is
        // only borrowed for this call.
        UIManager::Instance().OpenView<NoticeMainView>([](NoticeMainView& view)
                                                       { view.UpdateView(Instance().m_ViewData); });
    }
}

void NoticeMainLogic::SetViewData(const NoticeResponse& notices, int32_t noticeID)
{
    // Starts from nothing, so a former choice can't survive into a new list.
    m_ViewData = {};
    auto& list = m_ViewData.NoticeList;
    for (const tagNoticeInfo& notice : notices.notice())
    {
        if (HasPage(notice))
        {
            // Copied out of the reply, because the tabs and their click handlers keep the
            // announcement longer than the reply lives.
            list.push_back(std::make_shared<tagNoticeInfo>(notice));
        }
    }
    if (list.empty())
    {
        return;
    }
    // Stable, so equal sort values keep the server's order: A(2), B(1), C(1) become B, C, A, and B
    // is the default page.
    std::ranges::stable_sort(list, {}, [](const auto& notice) { return notice->sort(); });
    if (noticeID < 1)
    {
        m_ViewData.CurTabData = list.front();
        return;
    }
    // Searched from the end, so of several with the same id the last tab wins: for ids 7, 9, 7 and
    // a wanted 7 it is the third.
    const auto asked = std::find_if(list.rbegin(), list.rend(),
                                    [noticeID](const auto& notice) { return notice->noticeid() == noticeID; });
    // CurTabData stays empty here while the list is not, so the window opens with its tabs but
    // without a page.
    if (asked == list.rend())
    {
        engine::Log::Error("打开固定公告失败：{}", noticeID);
        return;
    }
    m_ViewData.CurTabData = *asked;
}

void NoticeMainLogic::UpdateView() const
{
    SCRIPT_OVERRIDE("NoticeMainLogic", "UpdateView");
    if (auto* const view = UIManager::Instance().GetView<NoticeMainView>())
    {
        view->UpdateView(m_ViewData);
    }
}

void NoticeMainLogic::ClickTabBtn(const NoticeMainViewData::Notice& notice)
{
    SCRIPT_OVERRIDE("NoticeMainLogic", "ClickTabBtn", notice);
    const auto& chosen = m_ViewData.CurTabData;
    // Compared by id and not by pointer; a click on the tab already chosen redraws nothing.
    if (!chosen || chosen->noticeid() != notice->noticeid())
    {
        m_ViewData.CurTabData = notice;
        UpdateView();
    }
}

void NoticeMainLogic::ClickSureBtnEvent() const
{
    SCRIPT_OVERRIDE("NoticeMainLogic", "ClickSureBtnEvent");
    if (!m_ViewData.CurTabData)
    {
        return;
    }
    const tagNoticeInfo notice = *m_ViewData.CurTabData; // the way there may lead through a logout
    switch (notice.gototype())
    {
    case ToFeature:
        return GotoUtil::GoToView(static_cast<GoToType>(notice.gototypeid()));
    case ToActivity:
        return ActivityMainLogic::Show(std::to_string(notice.gototypeid()));
    case ToWebPage:
        UIMsgTips::Show("跳转网页暂时没做");
        return;
    default:
        engine::Log::Error("跳转类型错误。。。：{}", notice.gototype());
    }
}
