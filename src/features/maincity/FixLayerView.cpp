/*
 * Shows and hides the top bar, the slide menu and the chat strip that several screens share. A
 * screen's row enters through UpdateWithCfg, which turns its three settings into toggle calls; a
 * toggle switches the scene object and then tells the module behind it. The static chat helpers
 * switch the object alone and leave MinChatLogic out.
 */
#include "maincity/FixLayerView.h"

#include "chat/strip/MinChatLogic.h"
#include "maincity/UIMainSlideMenu.h"
#include "maincity/UIMainTopBar.h"
#include "ui/SceneObjectExtension.h"
#include "ui/TemplateMap.h"
#include "ui/UIManager.h"

using SceneObjectExtension::IsTruelyActive;

namespace FixLayer
{

COMPONENT_TYPE(FixLayerView) {}

// Asking for the view brings it up, so a caller that only wants to look must not come this way;
// IsChatViewTruelyActive asks UIManager instead.
FixLayerView* FixLayerView::GetView()
{
    UIManager& views = UIManager::Instance();
    return views.IsOnShowing(Id) ? views.GetView<FixLayerView>() : views.ShowView<FixLayerView>();
}

bool FixLayerView::UpdateWithCfg(const TemplateMap& screen)
{
    // The loading screen is tested first because GetView itself would show the layer.
    FixLayerView* const view = UIManager::Instance().IsOnShowing(ViewID::UI_loading) ? nullptr : GetView();
    if (!view)
    {
        return false;
    }
    const auto apply = [view](int32_t setting, void (FixLayerView::*toggle)(bool))
    {
        const auto operation = static_cast<OprationType>(setting);
        // Any other value leaves the part as it is: 1, 0, 2 for menu, bar and chat opens the menu,
        // leaves the bar alone and closes the chat.
        if (operation == OprationType::Open || operation == OprationType::Close)
        {
            (view->*toggle)(operation == OprationType::Open);
        }
    };
    apply(screen.isShowSliderMenu, &FixLayerView::ToggleSlideMenyState);
    apply(screen.isShowTopBar, &FixLayerView::ToggleTopBarState);
    apply(screen.isShowChatView, &FixLayerView::ToggleChatViewState);
    return true;
}

void FixLayerView::OnBindViewElements()
{
    // The toggles use these three references unchecked, so binding has to come before the first
    // toggle.
    m_topbarObj = Find("PART_ToolsBar");
    m_slideMenuObj = Find("PART_SlideMenu");
    m_chatViewObj = Find("MinChatView");
    UIMainTopBar::UpdateWithObj(*m_topbarObj);
    UIMainSlideMenu::Instance().UpdateWithObj(*m_slideMenuObj);
    MinChatLogic::InitChatView(*m_chatViewObj);
}

/// The screen on top says what is to be seen.
void FixLayerView::OnShowView()
{
    ToggleSlideMenyState(false);
    ToggleChatViewState(false);
    ToggleTopBarState(false);
}

void FixLayerView::ViewWillDestroy()
{
    UIMainTopBar::Instance().Clear();
}

void FixLayerView::ToggleSlideMenyState(bool isShow)
{
    m_slideMenuObj->SetActive(isShow);
    UIMainSlideMenu::ShowWithState(isShow, m_slideMenuObj.Get());
}

void FixLayerView::ToggleTopBarState(bool isShow)
{
    m_topbarObj->SetActive(isShow);
    UIMainTopBar::ToggleShowStatwByState(isShow);
}

void FixLayerView::ToggleChatViewState(bool isShow)
{
    m_chatViewObj->SetActive(isShow);
    isShow ? MinChatLogic::UpdateMinChatView() : MinChatLogic::HideView();
}

bool FixLayerView::ShowChatViewByState(bool isShow)
{
    FixLayerView* const view = GetView();
    if (view)
    {
        view->m_chatViewObj->SetActive(isShow);
    }
    return view != nullptr;
}

void FixLayerView::CheckChatViewNeedHide()
{
    FixLayerView* const view = GetView();
    if (view && !IsTruelyActive(view->m_chatViewObj.Get()))
    {
        view->m_chatViewObj->SetActive(false);
    }
}

bool FixLayerView::IsChatViewTruelyActive()
{
    // A layer that isn't there counts as a strip that can't be seen.
    const auto* const view = UIManager::Instance().GetView<FixLayerView>();
    return view && IsTruelyActive(view->m_chatViewObj.Get());
}

} // namespace FixLayer
