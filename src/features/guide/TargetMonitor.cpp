/*
 * Runs a set of checks on a scene object once per frame and turns them into callbacks for moving,
 * coming onto the screen and a repeating alarm. The place check comes first: an object that fails
 * it loses its monitor, and nothing else fires in that frame.
 */
#include "guide/TargetMonitor.h"

#include "core/SafeRun.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceView.h"
#include "ui/SceneObjectExtension.h"

#include <utility>

using engine::SceneObject;

COMPONENT_TYPE(TargetMonitor) {}

TargetMonitor& TargetMonitor::AddOrReuse(SceneObject& target)
{
    return *target.GetOrAdd<TargetMonitor>();
}

void TargetMonitor::DeleteFrom(SceneObject& target)
{
    if (TargetMonitor* monitor = target.Get<TargetMonitor>())
    {
        monitor->RemoveAtOnce();
    }
}

RemovalAction TargetMonitor::MonitorMoving(Action act, SceneObject* targetRoot, const std::string& targetName)
{
    // Root and name are kept once per monitor, so the latest call decides what OnFrame checks.
    m_root = targetRoot;
    m_orgName = targetName;
    return m_moving.Subscribe(std::move(act));
}

RemovalAction TargetMonitor::MonitorMovingInScreen(Action notifyMovingInScreen) const
{
    return m_movingInScreen.Subscribe(std::move(notifyMovingInScreen));
}

RemovalAction TargetMonitor::SetLoopAlarm(int32_t count, Action act)
{
    m_maxCountDown = m_countDown = count;
    m_alarm = std::move(act);
    return RemovalAction(
        [ref = engine::Ref(this)]
        {
            if (ref)
            {
                ref->m_alarm = nullptr;
            }
        });
}

/// It has come back, whoever switched it on.
void TargetMonitor::OnEnabled()
{
    AllPlayData::UpdateNextFrame();
}

void TargetMonitor::OnDisabled()
{
    GuidanceView::WhenHiding(*Owner());
}

void TargetMonitor::OnDestroyed()
{
    m_moving.Dispose();
    m_movingInScreen.Dispose();
}

void TargetMonitor::OnFrame()
{
    if (!IsInPlace())
    {
        Remove(); // which tells that it is gone
        return;
    }
    m_moving.Fire();
    // Stores the new state and yields the old one. It starts as false, so a target already in
    // sight fires on its first frame.
    const bool wasInScreen = std::exchange(m_isInScreen, SceneObjectExtension::isInsideScreen(Owner()));
    if (m_isInScreen && !wasInScreen)
    {
        m_movingInScreen.Fire();
    }
    CountDown();
}

bool TargetMonitor::IsInPlace() const
{
    // The name may be a longer path: "Panel/Button" accepts an owner called "Button".
    return !m_root || (Owner()->IsBelow(*m_root) && m_orgName.ends_with(Owner()->Name()));
}

void TargetMonitor::CountDown()
{
    // A count of 2 goes 1, 0, -1 and fires on the third frame.
    if (m_alarm && --m_countDown < 0)
    {
        // Reset before the call, so that a count set inside the alarm stays.
        m_countDown = m_maxCountDown;
        SafeRun("an alarm of the guide", Action(m_alarm)); // which may be set anew inside
    }
}
