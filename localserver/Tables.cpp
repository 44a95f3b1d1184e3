/*
 * Reads design tables from the content folder on demand and keeps them by a key, so that each is
 * parsed once. Generated and Plain both get their text from Read, which finds files without regard
 * to case, and differ in how rows are made. Item searches several tables through Plain.
 */
#include "localserver/Tables.h"

#include "engine/assets/Files.h"
#include "tables/ConfigMgr.h"
#include "tables/CsvReader.h"
#include "tables/CsvRows.h"
#include "tables/FirstRows.h"
#include "tables/items/ItemCfg.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <stdexcept>

namespace localserver
{

std::filesystem::path Tables::DefaultContent()
{
    return CONTENT_FOLDER;
}

Tables::Tables(std::filesystem::path content) : m_content(std::move(content)) {}

std::string Tables::Read(const std::string& path)
{
    // The folder is listed at the first read; files that are added later aren't found.
    if (m_files.empty())
    {
        for (const std::filesystem::path& file : engine::Files::List(m_content / "Assets/Config"))
        {
            m_files[boost::to_lower_copy(file.lexically_relative(m_content).string())] = file;
        }
    }
    const auto file = m_files.find(boost::to_lower_copy(path));
    std::optional<std::string> text = file != m_files.end() ? engine::Files::Read(file->second) : std::nullopt;
    return text ? std::move(*text) : throw std::runtime_error("there is no table " + path);
}

Tables::Rows Tables::Generated(const TableLoader& table)
{
    // If reading throws, the entry stays null, and the next call tries again.
    Rows& rows = m_tables[table.Path()];
    if (!rows)
    {
        // It needs its name: a nameless object would be gone before Create runs.
        const RowsForOthers notTheClients;
        rows = table.Create(Read(table.Path()));
    }
    return rows;
}

Tables::Rows Tables::Plain(const RecordType& type, const std::string& path, const std::string& keyField)
{
    // The row class is part of the key, as rows made for one class can't be read as another.
    Rows& rows = m_tables[type.Name() + ' ' + keyField + ' ' + path];
    if (!rows)
    {
        const auto keyOf = [field = type.Find(keyField)](const CsvReader& csv, const void* row)
        { return field ? TextOf(*field->type, field->type->Value(field->In(row))) : std::string(*csv.Cell(0)); };
        rows = ReadCsvRows(type, Read(path), path, keyOf);
    }
    return rows;
}

std::shared_ptr<const BaseItemCfg> Tables::Item(int32_t id)
{
    const ConfigMgr& paths = ConfigMgr::Instance();
    // The first table with the id wins, and those after it aren't even read.
    for (const std::string& path : {paths.m_ConsumeCfg, paths.m_HeroEquipCfg, paths.m_MagicCfg, paths.m_PieceCfg,
                                    paths.m_GemCfg, paths.m_SoulStoneCfg, paths.m_SpecialItemCfg})
    {
        if (auto row = Get<BaseItemCfg>(path).Find(id))
        {
            return row;
        }
    }
    return nullptr;
}

} // namespace localserver
