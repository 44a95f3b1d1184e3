/*
 * Finds a weapon's bond by walking the whole bond table, either for any role or only for the main
 * role's model. Both public functions share one search and differ only in the role they hand to
 * it.
 */
#include "magic/MagicFetters.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"

#include <algorithm>
#include <optional>

namespace
{

bool HasWeapon(const FetterMagicEquipConditionCfg& row, const std::string& item)
{
    // Ids are compared as whole texts, so 80500 does not match 805001.
    const auto items = row.ItemModelId();
    return std::ranges::find(items, item) != items.end();
}

MagicFetters::Bond LastBond(int32_t weaponItem, std::optional<int32_t> role)
{
    const std::string item = std::to_string(weaponItem);
    MagicFetters::Bond last;
    for (const auto& row : FetterMagicEquipConditionCfgHelper::Instance().GetAllCfg())
    {
        // Without a role the row's own heroModelID stands in, which makes the first test true for
        // each row.
        if (role.value_or(row->heroModelID) == row->heroModelID && HasWeapon(*row, item))
        {
            // The loop must run on after a match: a later row replaces an earlier one, and last
            // stays null when none fits.
            last = row;
        }
    }
    return last;
}

} // namespace

MagicFetters::Bond MagicFetters::Of(int32_t weaponItem)
{
    return LastBond(weaponItem, {});
}

MagicFetters::Bond MagicFetters::WithMainRole(int32_t weaponItem)
{
    return LastBond(weaponItem, GameData::MainRole()->ModelID());
}
