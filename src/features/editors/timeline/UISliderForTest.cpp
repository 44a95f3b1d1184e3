/*
 * Lets a single event be tried out with a slider from 0 to 1. On waking it enters two callbacks in
 * PlotAnimationManager, through which others show it and give it a listener with a length in
 * seconds. From then on a drag, or OnFrame while playing, moves the slider, and SliderValueChange
 * passes the value on and writes the time.
 */
#include "editors/timeline/UISliderForTest.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "story/timeline/PlotAnimationManager.h"

#include <algorithm>

COMPONENT_TYPE(UISliderForTest) {}

void UISliderForTest::AwakeBase()
{
    m_slider = Find<engine::Slider>("SliderTest");
    m_slider->onChanged.Set([this] { SliderValueChange(); });
    OnClick("ButtonPlay", [this] { SetPlaying(true); });
    OnClick("ButtonPause", [this] { SetPlaying(false); });
    OnClick("ButtonHide", [this] { ShowOthers(false); });
    OnClick("ButtonShow", [this] { ShowOthers(true); });
    ShowOthers(true);

    // The manager may keep the callbacks longer than this window lives; through the reference they
    // then do nothing.
    const engine::Ref<UISliderForTest> self(this);
    PlotAnimationManager::Instance().uiSliderForTest = {
        .show =
            [self](bool isShown)
        {
            if (self)
            {
                self->Show(isShown);
            }
        },
        .listen =
            [self](std::function<void(float)> listener, float seconds)
        {
            if (self)
            {
                self->Listen(std::move(listener), seconds);
            }
        },
    };
}

void UISliderForTest::Listen(std::function<void(float)> listener, float seconds)
{
    // The slider goes back to 0 before the new listener is stored, so that one doesn't hear of the
    // reset. An empty listener ends the trial and leaves slider and text as they are.
    if (listener)
    {
        m_slider->SetValue(0);
        Find<engine::Label>("TextTest")->SetText(TimeText(0));
    }
    totalTime = seconds;
    actionSliderValueChange = std::move(listener);
}

void UISliderForTest::SetPlaying(bool isPlaying)
{
    m_isPlaying = isPlaying;
    Find("ButtonPlay")->SetActive(!isPlaying);
    Find("ButtonPause")->SetActive(isPlaying);
}

void UISliderForTest::ShowOthers(bool areShown)
{
    // Hides the windows below UIRoot to clear the view of the stage. The buttons here stay, as
    // this window is opened below UITop.
    if (const auto& windows = PlotAnimationManager::Instance().UIRoot)
    {
        windows->SetActive(areShown);
    }
    Find("ButtonHide")->SetActive(areShown);
    Find("ButtonShow")->SetActive(!areShown);
}

void UISliderForTest::OnFrame()
{
    // A length of 0 would mean a division by zero below, so there is no playing without one.
    if (m_isPlaying && totalTime > 0)
    {
        // Turns the share into seconds, adds the frame and turns it back: at 0.5 of 4 seconds a
        // frame of 0.1 gives 2.1 / 4 = 0.525. The cap makes the last step exactly 1, which the
        // comparison below relies on.
        const float value = std::min((m_slider->Value() * totalTime + engine::Clock::FrameTime()) / totalTime, 1.0f);
        m_slider->SetValue(value);
        if (value == 1)
        {
            m_slider->SetValue(0); // once more
        }
    }
}

void UISliderForTest::SliderValueChange()
{
    // Calls a copy, so that a listener which sets another one during the call doesn't destroy
    // itself while it runs.
    if (const std::function<void(float)> listener = actionSliderValueChange)
    {
        listener(m_slider->Value());
        Find<engine::Label>("TextTest")->SetText(TimeText(totalTime * m_slider->Value()));
    }
}
