#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_AttributeLanguage
{

/// An attribute's field in records and its name for players, which tables write too, and how its value is shown. The
/// key is the field name without "Percent" at its end.
struct AttributeLanguageCfg : GeneratedTable<AttributeLanguageCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/AttributeLanguage/AttributeLanguageCfg.csv",
                                    .capacity = 48,
                                    .unread = "4 attrType",
                                    .required = "chinese"};
    std::string id;
    std::string chinese;
    int32_t sort = 0;     // place on the attribute panel; not there at 0 and below
    int32_t type = 0;     // 2 kept in hundredths, 3 that and shown with "%", all else shown as it is
    int32_t digit = 0;    // decimals
    int32_t classify = 0; // part of the panel: 1 base, 2 advanced, 3 growth

    /// The first row with this name for players, even one that the table refused for its key.
    static Pointer GetCfgByChineseName(const std::string& chineseName);
    static void BeforeLoad();
    void WhenConstructed(const Pointer& self);
};
RECORD_FIELDS(AttributeLanguageCfg, id, chinese, sort, type, digit, classify)

} // namespace CONFIG_AttributeLanguage
