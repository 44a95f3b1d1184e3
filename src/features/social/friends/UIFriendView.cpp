/*
 * Runs the tabs and pages of the friends window over the lists in FriendDataMgr. A tab only stores
 * its list type there; Refresh then measures the current list, sets up the pager and updates the
 * operation panel, and ShowPage draws the players of one page. lastListType links these steps, as
 * it tells Refresh whether the page number still belongs to the same list.
 */
#include "social/friends/UIFriendView.h"

#include "engine/ui/Toggle.h"
#include "maincity/HotPoint.h"
#include "maincity/MainViewDataMgr.h"
#include "social/friends/UIFriendLogic.h"

#include <utility>

COMPONENT_TYPE(UIFriendView) {}

void UIFriendView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().mutexViewList = UIMainView::MainViewDataMgr::MainSlideMutexViewIds();
}

void UIFriendView::OnBindViewElements()
{
    OnClick("offset/BackButton", [] { UIFriendLogic::Hide(); });
    uiFriendList.InitFriendList(*Find("offset/List"));
    uiFriendOperation = std::make_unique<UIFriendOperation>(*Find("offset/operation"));
    // One page is a placeholder until Refresh knows how long the list is.
    uiPage = std::make_unique<UIPage>(*Find("offset/page"), 1, 1);
    uiPage->bIsUnrolling = true;
    uiPage->onChange.Set([this] { ShowPage(); });
    BindTab("offset/friendToggle", eFriendListType::Friend);
    BindTab("offset/addToggle", eFriendListType::Request);
    BindTab("offset/blackToggle", eFriendListType::Black);
    BindTab("offset/recommendToggle", eFriendListType::Recommend);
}

void UIFriendView::BindTab(std::string_view path, eFriendListType type)
{
    auto* const tab = Find<Toggle>(path);
    tab->onChanged.Set(
        [this, tab, type]
        {
            FriendDataMgr& data = FriendDataMgr::Instance();
            // Must be read before SetCurrentListType; otherwise Refresh would find both types
            // equal and carry the page number over to a different list.
            lastListType = data.currentListType();
            // The handler also runs for a tab that is switched off, which must not choose a list.
            if (tab->Value())
            {
                data.SetCurrentListType(type);
            }
        });
}

void UIFriendView::OnShowView()
{
    HotPoint::Follow(RedPointType::FRIEND_WINDOW_ADD_FRIEND, Find("offset/addToggle"));
    HotPoint::Follow(RedPointType::FRIEND_WINDOW_RECEIVE_POWER, Find("offset/friendToggle"));
    // InitData sets the flag, so a show without new data keeps the tab and, with both types made
    // equal, the page.
    if (!std::exchange(m_isOpening, false))
    {
        lastListType = FriendDataMgr::Instance().currentListType();
        return UIFriendLogic::UpdateCurrentList(); // back from a player's details, who may be no friend any more
    }
    Find<Toggle>("offset/friendToggle")->SetValue(true);
    // Written after the toggle is set, because the toggle's handler writes this field too.
    lastListType = eFriendListType::Friend;
    FriendDataMgr::Instance().SetCurrentListType(eFriendListType::Friend);
}

void UIFriendView::OnHideView()
{
    uiFriendOperation->ForgetPopularity();
}

void UIFriendView::Refresh()
{
    FriendDataMgr& data = FriendDataMgr::Instance();
    const auto count = static_cast<int32_t>(data.GetCurrentList().size());
    // Read before SetPageRange and SetCurPage change the pager.
    const int32_t page = lastListType == data.currentListType() ? uiPage->curPage() : 1;
    Find("offset/page")->SetActive(count > FriendDataMgr::PAGE_COUNT);
    // Rounds up: at ten a page, 10 players make one page and 11 make (11 + 9) / 10 = 2.
    uiPage->SetPageRange(1, (count + FriendDataMgr::PAGE_COUNT - 1) / FriendDataMgr::PAGE_COUNT);
    uiPage->SetCurPage(page);
    data.ClearCurRequestType();
    uiFriendOperation->ListChange();
}

void UIFriendView::ShowPage()
{
    uiFriendList.UpdateList(FriendDataMgr::GetPageList(FriendDataMgr::Instance().GetCurrentList(), uiPage->curPage()));
}
