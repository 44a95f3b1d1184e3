/*
 * Answers questions about the steps of a role's quality, which form a chain through nextId. Going
 * forward follows that id by key, going back scans the rows for the one that points here. The
 * attribute sums of a step come from its own columns and its six items, and an unknown id gives
 * empty results instead of an error.
 */
#include "tables/role/RoleQualityCfg.h"

#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfgHelper.h"
#include "util/BeanOperationUtil.h"

void RoleQualityCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_RoleQualityCfg);
}

int32_t RoleQualityCfgHelper::ColourOf(const std::string& qualityId)
{
    const Pointer row = Instance().GetCfg(qualityId);
    return row ? row->quality : 0;
}

std::vector<int32_t> RoleQualityCfgHelper::GetEquipList(const std::string& qualityId) const
{
    const Pointer row = GetCfg(qualityId);
    return row ? std::vector{row->equip1, row->equip2, row->equip3, row->equip4, row->equip5, row->equip6}
               : std::vector<int32_t>();
}

RoleQualityCfgHelper::Pointer RoleQualityCfgHelper::getBeforeConfig(const std::string& qualityId) const
{
    for (const Pointer& row : GetAllCfg())
    {
        // The last step has an empty nextId, so an empty id would match it without this check.
        if (!qualityId.empty() && row->nextId == qualityId)
        {
            return row;
        }
    }
    return nullptr;
}

RoleQualityCfgHelper::Pointer RoleQualityCfgHelper::getNextConfig(const std::string& qualityId) const
{
    const Pointer row = GetCfg(qualityId);
    return row ? GetCfg(row->nextId) : nullptr;
}

AttributeSums RoleQualityCfgHelper::GetQualityAttr(const std::string& qualityId) const
{
    AttributeSums sums;
    if (const Pointer row = GetCfg(qualityId))
    {
        for (const std::string& name : BeanOperationUtil::GetPositiveValueDiscription(*row))
        {
            // The cast keeps whole numbers only; a fraction in a float column is lost.
            sums[name] = static_cast<int32_t>(BeanOperationUtil::GetValueByName(*row, name));
        }
    }
    return sums;
}

AttributeSums RoleQualityCfgHelper::GetEquipAndQualityAttr(const std::string& qualityId) const
{
    AttributeSums sums;
    const auto add = [&sums](const AttributeSums& more)
    {
        for (const auto& [name, value] : more)
        {
            // A name not seen yet starts at 0, so 50 from an item and 20 from the step give 70.
            sums[name] += value;
        }
    };
    for (const int32_t item : GetEquipList(qualityId))
    {
        add(ItemCfgHelper::GetDiscriptionAttriById(item));
    }
    add(GetQualityAttr(qualityId));
    return sums;
}
