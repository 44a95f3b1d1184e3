#pragma once

#include "core/RemovalAction.h"
#include "engine/ui/Tween.h"

#include <functional>
#include <vector>

namespace MultiTasks
{

/// Spreads actions over a time span, so that no single frame does them all: of n actions, number i (from 0) runs once
/// more than i/n of the time has passed. In real time.
class DelayTween : public engine::Tween
{
    COMPONENT(DelayTween, engine::Tween)

public:
    using Action = std::function<void()>;

    /// whenTimeout runs at the end, after the last of them. The result gives up what has not run yet.
    static RemovalAction StartDelay(engine::SceneObject& go, float duration, Action whenTimeout,
                                    std::vector<Action> distributedTasks);

protected:
    void Apply(float factor) override;

private:
    std::vector<Action> m_distributedTasks;
    size_t m_progress = 0; // actions run so far
};

} // namespace MultiTasks
