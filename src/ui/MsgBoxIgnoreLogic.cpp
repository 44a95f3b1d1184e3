/*
 * Opens the question box for the data of one question and ties its buttons to it. The view reads
 * the same data back through GetViewData, so it is stored before the view opens.
 */
#include "ui/MsgBoxIgnoreLogic.h"

#include "core/ScriptOverride.h"
#include "engine/ui/UIEvents.h"
#include "ui/MsgBoxIgnoreView.h"
#include "ui/UIManager.h"

void MsgBoxIgnoreLogic::ShowView(const std::shared_ptr<MsgBoxIgnoreViewData>& data)
{
    SCRIPT_OVERRIDE("MsgBoxIgnoreLogic", "ShowView", data);
    viewData = data;
    UIManager::Instance().OpenView<MsgBoxIgnoreView>([](MsgBoxIgnoreView& view) { Instance().InitView(view); });
}

void MsgBoxIgnoreLogic::InitView(MsgBoxIgnoreView& view)
{
    view.SetCloseEvent([&view] { view.Close(); });
    view.SetCancelEvent([&view] { view.Close(); });
    // The data is captured by itself, since sureAction may ask another question and so replace
    // viewData. The tick counts only on this button; closing or cancelling leaves ignoreAction
    // uncalled.
    view.SetSureEvent(
        [&view, data = viewData]
        {
            engine::UIEvents::OneTapIsEnough(); // an action may ask the next question, by the same buttons
            view.Close();
            if (data->sureAction)
            {
                data->sureAction();
            }
            if (data->ignoreAction && data->userChoice)
            {
                data->ignoreAction();
            }
        });
    view.SetChoiceEvent(
        [&view, data = viewData]
        {
            data->userChoice = !data->userChoice;
            view.UpdateView();
        });
    view.UpdateView();
}
