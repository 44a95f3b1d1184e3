/*
 * Shows a pop-up with a skip button, whose click AddDelegate ties to whatever callback the caller
 * has put in OnSkipClick.
 */
#include "story/views/UIPlotSkipView.h"

#include "ui/UIManager.h"

COMPONENT_TYPE(UIPlotSkipView) {}

void UIPlotSkipView::Show()
{
    UIManager::Instance().ShowView<UIPlotSkipView>();
}

void UIPlotSkipView::AddDelegate()
{
    OnClick("SkipBtn", OnSkipClick);
}

void UIPlotSkipView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}
