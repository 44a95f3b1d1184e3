#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

namespace NoticeMsg
{
class tagNoticeInfo;
}
struct NoticeMainViewData;

/// The announcements: a tab for each, and beside them the page of the one that has been chosen.
class NoticeMainView : public UIBaseView
{
    COMPONENT(NoticeMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIMainNotice;

    /// The kinds of pages.
    enum Page : int32_t
    {
        TextPage,
        PicturePage,
    };

    void UpdateView(const NoticeMainViewData& data);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    void ShowTabs(const NoticeMainViewData& data) const;
    void ShowPage(const NoticeMsg::tagNoticeInfo& notice) const;
};
