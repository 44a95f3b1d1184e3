#pragma once

#include "core/RemovalAction.h"
#include "editors/ProjectFiles.h"
#include "editors/timeline/UIBaseEditorUI.h"
#include "engine/base/Math.h"
#include "story/timeline/PlotAnimationTimeLine.h"
#include "util/TextKey.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine
{
class Slider;
class TextInput;
} // namespace engine
class BtnEvent;

/// The timeline's window. Its slider shows any moment on the stage, and a double click on the bar makes an anchor for
/// events there. The mouse's wheel stretches the bar, which can then be pulled sideways.
class UIViewPlotAnimation : public UIBaseEditorUI
{
    COMPONENT(UIViewPlotAnimation, UIBaseEditorUI)

public:
    void Play();
    void Pause();

    void OnFrame() override;

private:
    void AwakeBase() override;
    /// The manager's timeline, from its beginning.
    void ShowTimeLine();
    /// The button says what it will do next.
    void ShowPlaying(TextKey nextStep);
    void SliderValueChange();
    /// On the stage, with what its events have become.
    void ShowMoment();
    void InputFieldTimeOnValueChange(const std::string& text);
    void OnClickButtonSave();
    void OnClickButtonLoad();

    void AddButton(const PlotAnimationTimeLine::Anchor& anchor);
    void ImageTimeLineBarDoubleClick(engine::Vec2 screenPoint);
    void ActionBtnEventOnDrag(BtnEvent& button);
    void ActionBtnEventDoubleClick(BtnEvent& button);
    void OnClickButtonBtnEventDel(BtnEvent& button);
    static void RefreshPop(BtnEvent& button);

    void Zoom(float wheel);
    void PullTo(float x);

    engine::Ref<engine::SceneObject> m_bar;
    engine::Ref<engine::SceneObject> m_marks; // on the bar: the play head, and lines at each tenth
    engine::Ref<engine::SceneObject> m_buttons;
    engine::Ref<engine::SceneObject> m_playHead;
    engine::Ref<engine::SceneObject> m_center; // holds the windows of the events
    engine::Ref<engine::Slider> m_slider;
    engine::Ref<engine::TextInput> m_totalTime;
    std::vector<engine::Ref<BtnEvent>> m_listBtnEvent;
    float m_totalWidth = 0; // of the bar
    float m_barStart = 0;   // its place while it isn't stretched
    float m_playTimeCal = 0;
    bool m_isPlaying = false;
    int32_t m_ticksToCome = 0; // until the clips of the present moment are known
    ProjectFiles m_files{*this, "Assets/Config/plot/animation/"};
    RemovalActions m_listeners;
};
