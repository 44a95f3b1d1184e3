#pragma once

#include "core/PSingleton.h"
#include "guild/secretrealm/GroupSecretRecords.h"

#include <memory>

/// The enemy's realm that the player plunders.
class GroupSecretEnermyLogic : public PSingleton<GroupSecretEnermyLogic>
{
public:
    using Realm = std::shared_ptr<const SecretBaseInfoSynData>;

    static void Show();
    /// Draws the screen anew, while it is shown, from the records as they are now.
    static void FireData();
    /// Looks for another realm, which costs coins.
    static void SendMatchEnemyRequest();

    /// Takes the realm that was found last; without one the one before stays.
    void SetViewData();
    /// None before the first search.
    const Realm& SecretData() const { return m_realm; }
    /// Collects the plunder of a beaten realm. Whoever has seen it leaves the screen.
    void ClickRewardEvent() const;

private:
    Realm m_realm; // it is gone from the records once it is collected
};
