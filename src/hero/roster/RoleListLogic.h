#pragma once

#include "core/PSingleton.h"

#include <memory>
#include <string>
#include <vector>

class tagRoleData;

/// The roster of all heroes: those whom the player can summon, those whom he has, and the others.
class RoleListLogic : public PSingleton<RoleListLogic>
{
public:
    static void Show();
    /// While it is open.
    static void RefreshList();
    /// Asks the server for a hero, by his model id.
    static void HeroSummon(const std::string& modelId);
    /// All of the player's roles, whatever the roster shows.
    static void ResetCurList();

    /// Those through whom the hero panel pages: as the roster shows them, the main role first.
    std::vector<std::shared_ptr<tagRoleData>> curRoleList;
};
