/*
 * Ties the table of code texts to its path in ConfigMgr and returns each text as a copy, which
 * stays valid whatever later happens to the row.
 */
#include "tables/CodeChinese/CodeChineseHelper.h"

#include "engine/base/Log.h"
#include "tables/ConfigMgr.h"

void CodeChineseHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_CodeChinese);
}

std::string CodeChineseHelper::Text(std::string_view key)
{
    const Pointer row = Instance().GetCfg(key);
    if (!row)
    {
        engine::Log::Error("key not found in CodeChinese.csv:{}", key);
    }
    return row ? row->text : std::string();
}
