/*
 * Declares a roster row that owns two items and can be filled again.
 */
#pragma once

#include "engine/scene/Component.h"

class PartRoleListItem;
struct RoleListItemContainerData;
struct RoleListItemData;

/// A row of the roster.
class PartRoleListItemContainer : public engine::Component
{
    COMPONENT(PartRoleListItemContainer, engine::Component)

public:
    static constexpr const char* PATH =
        "Assets/Prefab/UI/MainCity/RoleInfo/Role/List/Part_RoleListItemContainer.prefab";

    // Needs OnWake to have run, as it fills the items created there. The right half of the row may
    // be nobody.
    void ShowAsHeroView(const RoleListItemContainerData& row);

private:
    void OnWake() override;
    PartRoleListItem* CreateItem(std::string_view place);

    engine::Ref<PartRoleListItem> m_left;
    engine::Ref<PartRoleListItem> m_right;
};
