#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace CONFIG_Notifications
{
struct NotificationCfg;
}

/// Sits on the boot object: while the game is in the background, the phone reminds the player every day of what the
/// notification table lists.
class LocalMessage : public engine::Component
{
    COMPONENT(LocalMessage, engine::Component)

public:
    void OnWake() override;
    void OnApplicationPaused(bool paused) override;

private:
    void NotifyAll() const;
    void CancelAll() const;

    /// Kept, so that what has been set can be withdrawn whatever happens to the table.
    std::vector<std::shared_ptr<const CONFIG_Notifications::NotificationCfg>> m_reminders;
};
