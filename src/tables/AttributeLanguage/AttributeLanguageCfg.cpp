/*
 * Finds attribute rows by their name for players, through an index that is emptied before a load
 * and filled row by row during it.
 */
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"

#include "tables/FirstRows.h"

namespace CONFIG_AttributeLanguage
{

static FirstRows<std::string, AttributeLanguageCfg> s_cfgMap;

void AttributeLanguageCfg::BeforeLoad()
{
    // Without this, a reload would leave rows of the previous load in the index, and their names
    // would keep finding them.
    s_cfgMap.Clear();
}

void AttributeLanguageCfg::WhenConstructed(const Pointer& self)
{
    s_cfgMap.Add(chinese, self);
}

AttributeLanguageCfg::Pointer AttributeLanguageCfg::GetCfgByChineseName(const std::string& chineseName)
{
    Load();
    return s_cfgMap.Find(chineseName);
}

} // namespace CONFIG_AttributeLanguage
