/*
 * Moves a bar from one number to another, frame by frame. Fill shows the start and sets the state
 * that OnFrame then advances, first through the delay and then along the bar.
 */
#include "campaign/RewardBar.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "ui/UIUtility.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <algorithm>

COMPONENT_TYPE(RewardBar) {}

void RewardBar::Fill(Way way)
{
    m_way = std::move(way);
    // Time below zero is the delay: with 2 it starts at -2 and the bar moves from 0.
    m_time = -m_way.delay;
    m_isMoving = m_isWaiting = true;
    Show(ShareOf(m_way.from), m_way.from);
}

void RewardBar::OnFrame()
{
    if (!m_isMoving)
    {
        return;
    }
    m_time += engine::Clock::FrameTime();
    if (m_time < 0)
    {
        return;
    }
    // The exchange lets onBegin run once for each Fill.
    if (std::exchange(m_isWaiting, false) && m_way.onBegin)
    {
        m_way.onBegin();
    }
    // From 30 to 60 of 100 at speed 0.5, the share goes from 0.3 to 0.6 in 0.6 seconds.
    const float share = ShareOf(m_way.from) + m_time * m_way.speed;
    if (share < ShareOf(m_way.to))
    {
        return Show(share, ToInt(share * static_cast<float>(m_way.total)));
    }
    m_isMoving = false;
    Show(ShareOf(m_way.to), m_way.to);
    if (m_way.onEnd)
    {
        m_way.onEnd();
    }
}

void RewardBar::Show(float share, int32_t number)
{
    UIUtility::Find<engine::Slider>(*Owner(), "")->SetValue(share);
    UIUtility::Find<engine::Label>(*Owner(), "num")->SetText(FormatText("{0}/{1}", number, m_way.total));
}

float RewardBar::ShareOf(int32_t number) const
{
    // A total of zero counts as a full bar.
    return m_way.total > 0 ? std::clamp(static_cast<float>(number) / static_cast<float>(m_way.total), 0.0f, 1.0f) : 1;
}
