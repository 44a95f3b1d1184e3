/*
 * Compares where the pointer was pressed and released, and reports the signed horizontal distance
 * if it is long enough.
 */
#include "maincity/ClickMonitor.h"

#include "engine/base/Device.h"
#include "engine/input/Input.h"
#include "guide/GuidanceMgr.h"
#include "maincity/FeatureHooks.h"

#include <cmath>
#include <utility>

COMPONENT_TYPE(ClickMonitor) {}

// A share of the width, so on a screen 1100 pixels wide a swipe must exceed 50.
ClickMonitor::ClickMonitor() : m_SkipScreenVal(engine::Device::ScreenWidth() / 22) {}

void ClickMonitor::Disable()
{
    m_startDragPoint.reset();
    SetEnabled(false);
}

void ClickMonitor::OnFrame()
{
    if (GuidanceMgr::IsNewGuidanceRunning() || FeatureHooks::Instance().isScreenTaken())
    {
        // Forgets a swipe already begun, so that a release after the interruption doesn't count.
        m_startDragPoint.reset();
        return;
    }
    // Release is handled before press: if both fall in one frame, the old swipe ends and the new
    // one can begin. The start is cleared even when the swipe was too short.
    if (engine::Input::ButtonReleased() && m_startDragPoint)
    {
        const float distance = engine::Input::Pointer().x - std::exchange(m_startDragPoint, std::nullopt)->x;
        if (std::abs(distance) > static_cast<float>(m_SkipScreenVal) && m_pushMoveAction)
        {
            m_pushMoveAction(distance);
        }
    }
    if (engine::Input::ButtonPressed() && !m_startDragPoint)
    {
        m_startDragPoint = engine::Input::Pointer();
    }
}
