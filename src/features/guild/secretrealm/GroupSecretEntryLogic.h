#pragma once

#include "guild/secretrealm/GroupSecretRecords.h"

#include <functional>
#include <vector>

class GroupSecretEntryView;

/// The way into the secret realms: the player's four tiles, and the search for a realm that he can plunder.
class GroupSecretEntryLogic
{
public:
    /// Players without a guild are told that they need one.
    static void Show();
    /// Has the server bring all records up to date.
    static void GetMainViewInfoFromServer(const std::function<void()>& done);
    /// Draws the open entry anew with the server's latest word.
    static void UpdateViewDataAndFire();
    /// As many as there are, by their places: realms, free ones, and those that wait for a higher VIP level.
    static std::vector<SecretBaseInfoDetail> GetTiles();

    /// Shows the realm that the player has found, or looks for another one when he can pay for it.
    static void ClickPlunderEvent(GroupSecretEntryView& view);
    /// The action comes whatever happens: true when a realm was found.
    static void SendMatchEnemyRequest(const std::function<void(bool isFound)>& result);
};
