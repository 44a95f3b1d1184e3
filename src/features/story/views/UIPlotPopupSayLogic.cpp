/*
 * Opens and closes the window for a plot's spoken lines; a line that can't be shown counts as read
 * at once.
 */
#include "story/views/UIPlotPopupSayLogic.h"

#include "core/ScriptOverride.h"
#include "guide/GuidanceView.h"
#include "story/views/UIPlotPopupSayView.h"
#include "ui/UIManager.h"

void UIPlotPopupSayLogic::Show(const std::shared_ptr<const PlotCfg>& cfg, const std::function<void()>& clickAction)
{
    SCRIPT_OVERRIDE("UIPlotPopupSayLogic", "Show");
    if (auto* const view = UIManager::Instance().ShowView<UIPlotPopupSayView>({.data = cfg}))
    {
        // The callback isn't part of the data, so it is set once the view is there.
        view->SetClickAction(clickAction);
    }
    else if (clickAction)
    {
        clickAction(); // or the plot would wait for ever
    }
}

void UIPlotPopupSayLogic::Hide()
{
    SCRIPT_OVERRIDE("UIPlotPopupSayLogic", "Hide");
    // The mask comes just when there was a window to close.
    if (UIManager::Instance().IsOnShowing(ViewID::UIPlotPopupSay))
    {
        constexpr float UntilItIsGone = 0.05f;
        UIManager::Instance().CloseView<UIPlotPopupSayView>();
        GuidanceView::ShowAsMask(UntilItIsGone);
    }
}
