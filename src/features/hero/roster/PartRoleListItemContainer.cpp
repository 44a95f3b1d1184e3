/*
 * Turns one row of roster data into either a dividing line or a pair of heroes. The two items are
 * created once on waking and filled again for each row.
 */
#include "hero/roster/PartRoleListItemContainer.h"

#include "hero/roster/PartRoleListItem.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using UIUtility::Find;

COMPONENT_TYPE(PartRoleListItemContainer) {}

void PartRoleListItemContainer::OnWake()
{
    m_left = CreateItem("Items/Left");
    m_right = CreateItem("Items/Right");
}

PartRoleListItem* PartRoleListItemContainer::CreateItem(std::string_view place)
{
    engine::SceneObject* item = UIPoolManager::Instance().GetUITemplate(PartRoleListItem::PATH, ViewID::RoleList);
    return UIUtility::AddPartToTarget<PartRoleListItem>(Find(*Owner(), place), item);
}

void PartRoleListItemContainer::ShowAsHeroView(const RoleListItemContainerData& row)
{
    Find(*Owner(), "DivideLine")->SetActive(row.justShowDivideLine);
    Find(*Owner(), "Items")->SetActive(!row.justShowDivideLine);
    // Under a line the items are hidden with their parent and keep their former data. A row with
    // one hero still sets both, and the empty right item hides itself.
    if (!row.justShowDivideLine)
    {
        m_left->SetData(row.left);
        m_right->SetData(row.right);
    }
}
