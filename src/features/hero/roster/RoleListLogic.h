#pragma once

#include "core/PSingleton.h"
#include "hero/roster/RoleListItemContainerData.h"

#include <memory>
#include <string>
#include <vector>

class tagRoleData;
namespace CONFIG_role
{
struct RoleCfg;
}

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

    // --- for its view

    RoleArrangeType ToggleType() const { return toggleType; }
    void ToggleOnChange(RoleArrangeType type);
    /// What there is to show now; the list above follows.
    std::vector<RoleListItemContainerData> GenContainerData();
    void RoleOnClick(const RoleListItemData& item) const;

private:
    using Heroes = std::vector<std::shared_ptr<const CONFIG_role::RoleCfg>>;

    bool bCurArrangeType(const CONFIG_role::RoleCfg& row) const;
    const Heroes& getAllSummonable();
    /// Finds those whom the player lacks. Returns the ones who wait for him; the others go to notGetList.
    Heroes FindMissing();

    RoleArrangeType toggleType = RoleArrangeType::All;
    Heroes m_AllCfg;   // everybody who can be summoned at all
    Heroes notGetList; // the preview leads from one to the next
};
