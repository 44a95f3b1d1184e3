#pragma once

#include "core/PSingleton.h"
#include "guild/secretrealm/GroupSecretRecords.h"

#include <cstdint>
#include <memory>
#include <vector>

class tagRoleData;

/// How the player opens a realm on a free tile: he chooses what it yields, for how long, and who defends it.
class GroupSecretResLogic : public PSingleton<GroupSecretResLogic>
{
public:
    using Lineup = std::vector<std::shared_ptr<tagRoleData>>;

    /// For a tile of the entry, from 1.
    static void ShowResView(int32_t position);
    /// Draws the times of the open window anew.
    static void FireData();
    /// Opens the realm that he has chosen, with these defenders.
    static void Search(const Lineup& lineup);
    static void HideView();

    // His choice, which outlives the window.

    GroupSecretResType resType{};
    GroupSecretResGrid grid{};

private:
    int32_t curPos = 0;
};
