#include "guild/secretrealm/GroupSecretViewDataMgr.h"

#include <utility>

void GroupSecretViewDataMgr::Register(std::function<void()> action)
{
    const auto fresh = std::make_shared<ViewDataMonitor>();
    fresh->regAction(std::move(action));
    // Replaced whole, so the former action isn't called by later Fire calls.
    monitor = fresh;
}

void GroupSecretViewDataMgr::Fire() const
{
    // Before the first Register nothing happens.
    if (monitor)
    {
        monitor->fireUpdate();
    }
}

void GroupSecretViewDataMgr::GenEmptyEnemy(int32_t resourceId)
{
    emptyEnemy = std::make_shared<SecretBaseInfoSynDataForTagEmptyEnemy>(resourceId);
}
