#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace NoticeMsg
{
class NoticeResponse;
class tagNoticeInfo;
} // namespace NoticeMsg

/// What the announcements' window shows.
struct NoticeMainViewData
{
    using Notice = std::shared_ptr<const NoticeMsg::tagNoticeInfo>;

    std::vector<Notice> NoticeList; // in the order of the tabs
    Notice CurTabData;              // the one that has been chosen; may be none
};

/// The game's announcements, which the server has. They open after each login to an account, once in each game, and
/// when the player asks for them; never when there are none.
class NoticeMainLogic : public PSingleton<NoticeMainLogic>
{
public:
    /// Once: listens to logins.
    static void Init();

    static void ShowNoticeInLogin();
    /// On the announcement of this id; below 1 on the first.
    static void ShowNoticeInGame(int32_t noticeID = -1);
    static void ShowNoticeFromClickEvent();
    /// They are still to come to the main screen, with the promotions.
    static bool IsDue();

    void ShowNotice(const NoticeMsg::NoticeResponse& notices, int32_t noticeID);

    const NoticeMainViewData& ViewData() const { return m_ViewData; }
    /// Shows what has changed.
    void UpdateView() const;
    void ClickTabBtn(const NoticeMainViewData::Notice& notice);
    /// Goes where the chosen announcement leads.
    void ClickSureBtnEvent() const;

private:
    void SetViewData(const NoticeMsg::NoticeResponse& notices, int32_t noticeID);

    NoticeMainViewData m_ViewData;
};
