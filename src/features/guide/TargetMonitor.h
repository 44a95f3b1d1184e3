#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "functional/EventStream.h"

#include <functional>
#include <string>

/// Sits on what a step of the guide points at, and tells when it moves, disappears or comes into sight.
class TargetMonitor : public engine::Component
{
    COMPONENT(TargetMonitor, engine::Component)

public:
    using Action = std::function<void()>;

    /// The object's monitor, added when missing.
    static TargetMonitor& AddOrReuse(engine::SceneObject& target);
    static void DeleteFrom(engine::SceneObject& target);

    /// Each frame while it is seen. When it is no longer below the root by that name it counts as hidden.
    RemovalAction MonitorMoving(Action act, engine::SceneObject* targetRoot, const std::string& targetName);
    /// Each time it comes onto the screen.
    RemovalAction MonitorMovingInScreen(Action notifyMovingInScreen) const;
    /// Every so many frames and one, until the result is called.
    RemovalAction SetLoopAlarm(int32_t count, Action act);

private:
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    bool IsInPlace() const;
    void CountDown();

    engine::Ref<engine::SceneObject> m_root;
    std::string m_orgName;
    FRP::EventStream<FP::Dummy> m_moving;
    FRP::EventStream<FP::Dummy> m_movingInScreen;
    bool m_isInScreen = false;

    int32_t m_maxCountDown = 0;
    int32_t m_countDown = 0;
    Action m_alarm; // none: it isn't set
};
