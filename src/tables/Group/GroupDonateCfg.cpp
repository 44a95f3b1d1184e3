/*
 * Links kinds of income to numbers in a donation's row: GetByType finds the row for an income, and
 * the fieldName in it is a name that GetByFieldName can look up.
 */
#include "tables/Group/GroupDonateCfg.h"

#include "tables/ConfigMgr.h"

#include <algorithm>

void GroupDonateCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupDonateCfg);
}

int32_t GroupDonateCfgHelper::GetByFieldName(const GroupDonateCfg& row, std::string_view fieldName)
{
    const RecordField* const field = RecordTypeOf<GroupDonateCfg>().Find(fieldName);
    // An unknown name and a null from As both end as 0.
    const int32_t* const number = field ? field->As<int32_t>(&row) : nullptr;
    return number ? *number : 0;
}

void GroupDonateTypeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupDonateTypeCfg);
}

GroupDonateTypeCfgHelper::Pointer GroupDonateTypeCfgHelper::GetByType(DonateIncomeType incomeType) const
{
    // The list is kept in a local because the iterator found points into it.
    const std::vector<Pointer> rows = GetAllCfg();
    const auto found = std::ranges::find(rows, incomeType, [](const Pointer& row) { return row->incomeType; });
    return found == rows.end() ? nullptr : *found;
}
