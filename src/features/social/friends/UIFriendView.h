#pragma once

#include "social/friends/FriendDataMgr.h"
#include "social/friends/UIFriendList.h"
#include "social/friends/UIFriendOperation.h"
#include "ui/UIBaseView.h"
#include "ui/UIPage.h"

#include <memory>

/// The window of UIFriendLogic: a tab for each list of FriendDataMgr, ten players a page.
class UIFriendView : public UIBaseView
{
    COMPONENT(UIFriendView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Friend;

    /// The list of the chosen tab, which may have changed.
    void Refresh();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData&) override { m_isOpening = true; }
    void OnShowView() override;
    void OnHideView() override;

    void BindTab(std::string_view path, eFriendListType type);
    void ShowPage();

    std::unique_ptr<UIPage> uiPage;
    std::unique_ptr<UIFriendOperation> uiFriendOperation;
    UIFriendList uiFriendList;
    eFriendListType lastListType = eFriendListType::Friend; // when a tab changed last
    bool m_isOpening = true;                                // not coming back from another window
};
