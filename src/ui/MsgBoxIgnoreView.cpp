/*
 * Draws the box from the data that MsgBoxIgnoreLogic holds at the moment; UpdateView runs on
 * opening and after each change of the tick.
 */
#include "ui/MsgBoxIgnoreView.h"

#include "engine/ui/Label.h"
#include "ui/MsgBoxIgnoreLogic.h"

COMPONENT_TYPE(MsgBoxIgnoreView) {}

void MsgBoxIgnoreView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderEvent = [] {};
}

void MsgBoxIgnoreView::OnBindViewElements()
{
    content = Find<Label>("offset/content");
    choice = Find("offset/btn_Choice");
    gou = Find("offset/btn_Choice/gou");
}

void MsgBoxIgnoreView::UpdateView()
{
    if (const auto data = MsgBoxIgnoreLogic::Instance().GetViewData())
    {
        content->SetText(data->tips);
        // Without an ignoreAction a tick would have no effect, so its button is hidden.
        choice->SetActive(data->ignoreAction != nullptr);
        gou->SetActive(data->userChoice);
    }
}
