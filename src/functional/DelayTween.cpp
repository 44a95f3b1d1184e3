/*
 * Runs a list of actions piece by piece as a tween advances. StartDelay adds a tween of its own
 * for each call, and Apply catches up with the actions that are due.
 */
#include "functional/DelayTween.h"

#include "core/SafeRun.h"

namespace MultiTasks
{

COMPONENT_TYPE(DelayTween) {}

RemovalAction DelayTween::StartDelay(engine::SceneObject& go, float duration, Action whenTimeout,
                                     std::vector<Action> distributedTasks)
{
    const engine::Ref<DelayTween> tween = go.Add<DelayTween>();
    const auto remove = [tween]
    {
        // Both the end of the tween and the caller's removal action may come here, so it may be
        // gone already.
        if (tween)
        {
            tween->RemoveAtOnce();
        }
    };
    tween->duration = duration;
    tween->m_distributedTasks = std::move(distributedTasks);
    tween->onFinished.Add(
        [whenTimeout = std::move(whenTimeout), remove]
        {
            if (whenTimeout)
            {
                SafeRun("ending spread actions", whenTimeout);
            }
            remove();
        });
    return RemovalAction(remove);
}

void DelayTween::Apply(float factor)
{
    const engine::Ref<DelayTween> self = this; // an action may give up the others
    const auto count = static_cast<float>(m_distributedTasks.size());
    // With 4 actions and a factor of 0.5, numbers 0 and 1 are due; a long frame runs several at
    // once.
    while (self && m_progress < m_distributedTasks.size() && count * factor > static_cast<float>(m_progress))
    {
        SafeRun("running a spread action", m_distributedTasks[m_progress++]);
    }
}

} // namespace MultiTasks
