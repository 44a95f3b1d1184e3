/*
 * Loads the tables of the bonds and answers look-ups by hero, role or bond. For bonds with steps
 * it also keeps an index by hero and kind, derived from the rows, that holds only the lowest step
 * of each bond. That index must be rebuilt whenever the rows change, which is why its loading
 * alone passes a callback.
 */
#include "hero/bonds/FetterTables.h"

#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"

#include <algorithm>

std::vector<std::string> FetterMagicEquipConditionCfg::ItemModelId() const
{
    const auto items = SplitCell(itemModelId, ',');
    return {items.begin(), items.end()};
}

// Searches the conditions for the kind it needs: "1_5;3_40" gives 40. A condition without a value
// is passed over, and if none fits the level is 1.
int32_t FetterMagicEquipConditionCfg::SubConditionLv() const
{
    constexpr int32_t WeaponLevel = 3; // this kind of condition
    for (const std::string_view condition : SplitCell(subConditionValue, ';'))
    {
        const auto parts = SplitCell(condition, '_');
        if (parts.size() > 1 && ParseInt(parts[0]) == WeaponLevel)
        {
            return ParseInt(parts[1]);
        }
    }
    return 1;
}

void FetterMagicEquipConditionCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_FetterMagicEquipConditionCfg, [this] { InitData(); });
    InitData();
}

void FetterMagicEquipConditionCfgHelper::InitData()
{
    // `InitData` may run more than once, so old entries go first.
    m_bonds.clear();
    for (const Pointer& step : GetAllCfg())
    {
        Bonds& bonds = m_bonds[{step->heroModelID, step->type}];
        // Within one hero and kind, `subType` tells the bonds apart. A lower step replaces the
        // known one in its place, so rows of levels 2, 1 and 3 leave level 1 where the bond first
        // appeared.
        const auto known = std::ranges::find(bonds, step->subType, [](const Pointer& bond) { return bond->subType; });
        if (known == bonds.end())
        {
            bonds.push_back(step);
        }
        else if (step->conditionLevel < (*known)->conditionLevel)
        {
            *known = step;
        }
    }
}

std::vector<FetterMagicEquipConditionCfgHelper::Pointer>
FetterMagicEquipConditionCfgHelper::GetUnlockCfgs(int32_t heroModelId, FetterMagicEquipCfgType type) const
{
    const auto bonds = m_bonds.find({heroModelId, type});
    return bonds == m_bonds.end() ? Bonds() : bonds->second;
}

namespace NSfetter
{

void FetterCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_FetterCfg);
}

void FetterRoleCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_FetterRoleCfg);
}

std::vector<std::string> FetterRoleCfgHelper::GetRoleFetters(int32_t modelId) const
{
    const Pointer row = GetCfg(std::to_string(modelId));
    const auto fetters = SplitCell(row ? std::string_view(row->fetters) : "", ',');
    return {fetters.begin(), fetters.end()};
}

std::vector<int32_t> FetterRoleCfgHelper::getBuffModers(const std::string& fetterId) const
{
    std::vector<int32_t> roles;
    for (const Pointer& role : GetAllCfg())
    {
        const auto fetters = SplitCell(role->fetters, ',');
        // Whole cells are compared, so bond "1" isn't found in "11,3".
        if (std::ranges::find(fetters, fetterId) != fetters.end())
        {
            roles.push_back(role->modelId);
        }
    }
    return roles;
}

} // namespace NSfetter
