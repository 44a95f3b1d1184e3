/*
 * A box whose four buttons get their actions from outside through the setters, while its text and
 * tick come from UpdateView. The paths in the setters have to match the objects of the template.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <functional>

/// The box of MsgBoxIgnoreLogic.
class MsgBoxIgnoreView : public UIBaseView
{
    COMPONENT(MsgBoxIgnoreView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIMsgBoxIgnore;

    void SetCloseEvent(std::function<void()> onClick) { OnClick("offset/CloseButton", std::move(onClick)); }
    void SetCancelEvent(std::function<void()> onClick) { OnClick("offset/LeftButton", std::move(onClick)); }
    void SetSureEvent(std::function<void()> onClick) { OnClick("offset/RightButton", std::move(onClick)); }
    // The same object that UpdateView hides when there is nothing to tick.
    void SetChoiceEvent(std::function<void()> onClick) { OnClick("offset/btn_Choice", std::move(onClick)); }
    /// Shows the present data.
    void UpdateView();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    Ref<Label> content;
    Ref<SceneObject> choice;
    Ref<SceneObject> gou; // the tick
};
