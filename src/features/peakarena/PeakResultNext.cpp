/*
 * Drives the part of a result window that leads onward: the button's caption and a countdown that
 * closes the window. Begin finds the labels and sets the time, Update starts or stops the
 * countdown, and HideResultView ends it and fires the close event.
 */
#include "peakarena/PeakResultNext.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "functional/TimingEventGenerator.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <utility>

using CONFIG_chineseString::ChineseString;

void PeakResultNext::Begin(engine::SceneObject& area, int32_t seconds)
{
    timeArea = UIUtility::Find(area, "Next");
    timeLabel = UIUtility::Find<engine::Label>(area, "Next/Label");
    nextBtnLabel = UIUtility::Find<engine::Label>(area, "ToIndex/Label");
    time = seconds;
    closeWhenHide = FRP::EventStream<FP::Dummy>();
}

void PeakResultNext::Update(bool isFinal)
{
    const auto [key, usual] = isFinal ? std::pair("Peak_NextBtn_Final", TextKey::ShowResult)
                                      : std::pair("Peak_NextBtn_Transition", TextKey::NextStep);
    nextBtnLabel->SetText(ChineseString::GetWithDefault(key, Text(usual)));
    // After the last battle nothing closes by itself, so the countdown stops and its area is
    // hidden.
    if (isFinal)
    {
        Stop();
        timeArea->SetActive(false);
        return;
    }
    ShowTime();
    // A further Update while a countdown is held only redraws the time and starts no second one.
    if (!cancel)
    {
        const auto tick = [this](const MultiTasks::TimingController& countdown)
        {
            // With a total of 3 and a duration of 1, 2 seconds are shown; at 0 the window closes.
            time = ToInt(countdown.getTotal() - countdown.getDuration());
            ShowTime();
            if (time <= 0)
            {
                HideResultView();
            }
        };
        cancel = MultiTasks::TimingEventGenerator::func(static_cast<float>(time), 1, tick, false);
    }
}

void PeakResultNext::ShowTime() const
{
    timeArea->SetActive(time > 0);
    timeLabel->SetText(FormatText(ChineseString::GetWithDefault("PeakResult_TimeCnt", "{0}"), time));
}

void PeakResultNext::HideResultView()
{
    Stop();
    closeWhenHide.Fire({});
}
