/*
 * Answers script lookups with lines of text on one of two ways: a whole file cut into lines, or an
 * indexed table read record by record. Both keep what they have read by path and note the column
 * names on first reading, so GetHeaders gives an empty string before LoadCsv has been there.
 */
#include "tables/CfgHelperLua.h"

#include "engine/base/Log.h"

std::string CfgHelperLua::LoadCsv(const std::string& csvPath, const std::string& key, bool isNewCsv,
                                  const std::string& indexPath)
{
    if (isNewCsv)
    {
        return ReadByKey(csvPath, indexPath, key);
    }
    // The map found here is the one that a push refills, so the cached pointer also leads to the
    // newer lines.
    auto& lines = m_lines[csvPath];
    if (!lines)
    {
        lines = CfgCsvHelper::loadAllData(csvPath);
        // at() finds "key" even for a missing file, because splitting an empty text still stores
        // one empty line under it.
        m_headers.try_emplace(csvPath, lines->at("key"));
    }
    const auto found = lines->find(key);
    return found != lines->end() ? found->second : std::string();
}

std::string CfgHelperLua::GetHeaders(const std::string& csvPath) const
{
    const auto found = m_headers.find(csvPath);
    return found != m_headers.end() ? found->second : std::string();
}

std::string CfgHelperLua::ReadByKey(const std::string& csvPath, const std::string& indexPath, const std::string& key)
{
    auto indexed = m_indexed.find(csvPath);
    if (indexed == m_indexed.end())
    {
        // The entry is kept even when the table isn't found, and indexPath counts only in the
        // first call for a csvPath.
        indexed = m_indexed.emplace(csvPath, Indexed{IndexedTable(csvPath, indexPath), {}}).first;
        if (indexed->second.table.IsFound())
        {
            m_headers.try_emplace(csvPath, indexed->second.table.Header());
        }
    }
    auto& [table, records] = indexed->second;
    if (const auto found = records.find(key); found != records.end())
    {
        return found->second;
    }
    try
    {
        const std::optional<std::string> record = table.Read(key);
        // Only records that exist are kept; a missing key is looked up in the table again each
        // time.
        return record ? records.emplace(key, *record).first->second : std::string();
    }
    catch (const std::exception& error)
    {
        engine::Log::Error("加载配置表异常，异常信息：{}", error.what());
        return {};
    }
}
