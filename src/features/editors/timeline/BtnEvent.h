#pragma once

#include "editors/timeline/UIBaseEditorUI.h"
#include "story/timeline/PlotAnimationTimeLine.h"

#include <cstdint>
#include <functional>
#include <string>

/// An anchor's button on the time bar. A click shows its panel, with the anchor's time, its number of events and its
/// colour; it is dragged along the bar.
class BtnEvent : public UIBaseEditorUI
{
    COMPONENT(BtnEvent, UIBaseEditorUI)

public:
    using Action = std::function<void(BtnEvent&)>;

    Action actionClick;
    Action actionDoubleClick;
    Action actionBeginDrag;
    Action actionDrag; // it has its new place
    Action actionDelete;
    PlotAnimationTimeLine::Anchor plotEventAnchor;
    float totalWidth = 0; // of the bar

    void ResetPopUI(const std::string& time, const std::string& events);
    /// Of the panel's 16 colours. The anchor takes any other number too, but the button then keeps its colour.
    void SetColor(int32_t id);

private:
    void AwakeBase() override;
    void ActionOnDrag();

    engine::Ref<engine::SceneObject> m_pop;
    engine::Ref<engine::SceneObject> m_colorBoard;
    bool m_isShowPop = false; // by the last click; a drag shows it only meanwhile
};
