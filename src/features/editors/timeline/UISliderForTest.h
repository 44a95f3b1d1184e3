#pragma once

#include "editors/timeline/UIBaseEditorUI.h"

#include <functional>

namespace engine
{
class Slider;
} // namespace engine

/// The slider on which one event's clip is tried out. It also hides the editor's other windows, so that the whole stage
/// is seen.
class UISliderForTest : public UIBaseEditorUI
{
    COMPONENT(UISliderForTest, UIBaseEditorUI)

public:
    void OnFrame() override;
    void OnEnabled() override { SetPlaying(false); }

private:
    void AwakeBase() override;
    /// From the beginning; none ends it.
    void Listen(std::function<void(float)> listener, float seconds);
    void SliderValueChange();
    void SetPlaying(bool isPlaying);
    void ShowOthers(bool areShown);

    std::function<void(float)> actionSliderValueChange; // hears of each new place from 0 to 1
    float totalTime = 0;                                // of what it shows
    engine::Ref<engine::Slider> m_slider;
    bool m_isPlaying = false;
};
