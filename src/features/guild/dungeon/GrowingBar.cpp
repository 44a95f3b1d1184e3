/*
 * Fills a bar from zero toward a target, by at most one step a frame however long that frame took.
 */
#include "guild/dungeon/GrowingBar.h"

#include "engine/time/Clock.h"
#include "engine/ui/Slider.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(GrowingBar) {}

void GrowingBar::GrowTo(float value, Pace pace)
{
    m_value = value;
    m_pace = pace;
    m_time = 0;
    UIUtility::Find<engine::ProgressBar>(*Owner(), "")->SetValue(0);
}

void GrowingBar::OnFrame()
{
    auto* const bar = UIUtility::Find<engine::ProgressBar>(*Owner(), "");
    m_time += engine::Clock::FrameTime();
    // For 0.5 in steps of 0.2 the bar comes to rest at 0.6.
    if (bar->Value() < m_value && m_time >= m_pace.seconds)
    {
        bar->SetValue(bar->Value() + m_pace.step);
        m_time = 0;
    }
}
