#pragma once

#include "core/PSingleton.h"
#include "tables/CfgCsvHelper.h"
#include "tables/DataFiles.h"
#include "tables/IndexedTable.h"

/// Any table for the scripts, as lines of text.
class CfgHelperLua : public Singleton<CfgHelperLua>
{
public:
    /// The line of a key, empty when there is none. With isNewCsv it comes from an indexed table, and "/comma" stands
    /// for a comma within a value; otherwise the key "key" gives the file's first line.
    std::string LoadCsv(const std::string& csvPath, const std::string& key, bool isNewCsv,
                        const std::string& indexPath);
    /// The column names of a table that LoadCsv has read.
    std::string GetHeaders(const std::string& csvPath) const;
    /// The whole text of a file.
    std::string GetTheWholeCsv(const std::string& csvFile) const { return CfgCsvHelper::GetTheWholeCsv(csvFile); }

    /// The data of an indexed table, which the client reads as well: the file stands wherever it was read last.
    std::shared_ptr<DataFile> GetFileStream(const std::string& csvPath) { return DataFiles::Instance().Open(csvPath); }
    /// The same, before each read: it is closed when nobody has asked for a while.
    std::shared_ptr<DataFile> GetBinaryReader(const std::string& csvPath, const std::shared_ptr<DataFile>&)
    {
        return DataFiles::Instance().OpenToRead(csvPath);
    }

private:
    struct Indexed
    {
        IndexedTable table;
        std::unordered_map<std::string, std::string> records;
    };
    std::string ReadByKey(const std::string& csvPath, const std::string& indexPath, const std::string& key);

    std::unordered_map<std::string, std::shared_ptr<const CfgCsvHelper::LineMap>> m_lines;
    std::unordered_map<std::string, Indexed> m_indexed;
    std::unordered_map<std::string, std::string> m_headers;
};
