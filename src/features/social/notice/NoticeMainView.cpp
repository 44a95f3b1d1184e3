/*
 * Draws the announcements' window from the data that NoticeMainLogic hands over, and keeps no
 * state of its own. UpdateView is the single way in: it rebuilds the tabs, then shows the chosen
 * page or hides the page area. Clicks go to the singleton, which changes the choice and calls
 * UpdateView again, so the window is redrawn as a whole after each change.
 */
#include "social/notice/NoticeMainView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"
#include "social/notice/NoticeMainLogic.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

using NoticeMsg::tagNoticeInfo;

COMPONENT_TYPE(NoticeMainView) {}

namespace
{

constexpr const char* TabTemplate = "Assets/Prefab/UI/MainCity/Notice/Part_NoticeItem.prefab";

/// Announcements of the game itself have another mark than those of activities.
void FillTab(engine::SceneObject& tab, const tagNoticeInfo& notice, bool isSelected)
{
    // The mark depends on title being exactly the translated Announcement text. The tab's caption
    // is another field, tagtitle.
    const bool isNotice = notice.title() == Text(TextKey::Announcement);
    UIUtility::Find(tab, "Selected")->SetActive(isSelected);
    UIUtility::Find(tab, "NoticeMark")->SetActive(isNotice);
    UIUtility::Find(tab, "ActivityMark")->SetActive(!isNotice);
    UIUtility::SetText(tab, "Label", notice.tagtitle());
}

} // namespace

void NoticeMainView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void NoticeMainView::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { Close(); });
    OnClick("offset/OkButton", [] { NoticeMainLogic::Instance().ClickSureBtnEvent(); });
}

void NoticeMainView::UpdateView(const NoticeMainViewData& data)
{
    ShowTabs(data);
    const auto& chosen = data.CurTabData;
    // Without a choice both the page and its button are hidden, and ShowPage is not called, as it
    // needs an announcement.
    Find("offset/Page")->SetActive(chosen != nullptr);
    Find("offset/OkButton")->SetActive(chosen && chosen->isshowbutton() == 1);
    if (chosen)
    {
        ShowPage(*chosen);
    }
}

void NoticeMainView::ShowTabs(const NoticeMainViewData& data) const
{
    auto* const grid = Find<Grid>("offset/Tabs/Grid");
    SceneObject* const tabs = grid->Owner();
    for (int32_t i = 0; i < static_cast<int32_t>(data.NoticeList.size()); ++i)
    {
        // Tabs from earlier calls are used again and only missing ones are made. With 3 tabs and 5
        // announcements, the loop adds those for i = 3 and 4.
        SceneObject* tab = tabs->Child(i);
        if (!tab)
        {
            tab = UIUtility::AddChildToTarget(tabs, UIPoolManager::Instance().GetUITemplate(TabTemplate, Id));
            tab->SetName("Part_NoticeItem_" + std::to_string(i));
        }
        const auto& notice = data.NoticeList[i];
        // A tab used again may have been hidden by an earlier, shorter list.
        tab->SetActive(true);
        FillTab(*tab, *notice, data.CurTabData && data.CurTabData->noticeid() == notice->noticeid());
        // Bound anew each time, since the tab may have stood for another announcement. The
        // captured pointer keeps this one alive even after the logic has replaced its list.
        UIUtility::SetClick(*tab, "", [notice] { NoticeMainLogic::Instance().ClickTabBtn(notice); });
    }
    // Tabs left over from a longer list are hidden, not destroyed: with 5 tabs and 2
    // announcements, those from index 2 on.
    UITableExtension::HideFrom(*tabs, data.NoticeList.size());
    // Laid out last, once it is settled which tabs are active.
    grid->LayOutNow();
}

void NoticeMainView::ShowPage(const tagNoticeInfo& notice) const
{
    const bool isText = notice.annoncetype() == TextPage;
    Find("offset/Page/Text")->SetActive(isText);
    Find("offset/Page/Picture")->SetActive(!isText);
    Find<Label>("offset/OkButton/Label")->SetText(notice.buttontext());
    if (isText)
    {
        Find<Label>("offset/Page/Text/Content/Title")->SetText(notice.announcetitle());
        Find<Label>("offset/Page/Text/Content/Body")->SetText(notice.announcecontent());
        // The layout depends on the new texts, so it follows them, and the scroll position is
        // reset after it, so that the page starts afresh.
        Find<Table>("offset/Page/Text/Content")->LayOutNow();
        Find<ScrollView>("offset/Page/Text")->ResetPosition();
        return;
    }
    auto* const picture = Find<engine::Picture>("offset/Page/Picture");
    // The former picture is taken off first, so it doesn't stand in for the new one until that is
    // set.
    picture->SetMainTexture(nullptr);
    GameUtil::SetTextureAndAlphaMask(picture, notice.bg());
}
