#pragma once

#include "tables/TableLoader.h"
#include "tables/TableRows.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <string>

struct BaseItemCfg;

namespace localserver
{

/// The client's design tables, read for the server alone: those that the client has loaded belong to its own thread.
/// A table is read when it is first asked for; one that isn't there throws.
class Tables
{
public:
    /// The folder holds "Assets/Config/...", by default the project's own.
    explicit Tables(std::filesystem::path content = DefaultContent());

    /// A table whose row class tells its file: Get<CONFIG_sign::sign>().Find("2025_1_3")
    template <class Row>
    TableRows<Row> Get()
    {
        return TableRows<Row>(Generated(Row::Table()));
    }
    /// Any other, by the path that its helper loads: Get<LevelCfg>(ConfigMgr::Instance().m_LevelCfg).Find(20). Rows go
    /// by the first column, or by the field named.
    template <class Row>
    TableRows<Row> Get(const std::string& path, const std::string& keyField = {})
    {
        return TableRows<Row>(Plain(RecordTypeOf<Row>(), path, keyField));
    }

    /// An item's row, whichever table holds it; nothing when none does.
    std::shared_ptr<const BaseItemCfg> Item(int32_t id);

private:
    using Rows = std::shared_ptr<const RowTable>;
    static std::filesystem::path DefaultContent();
    Rows Generated(const TableLoader& table);
    Rows Plain(const RecordType& type, const std::string& path, const std::string& keyField);
    std::string Read(const std::string& path);

    std::filesystem::path m_content;
    std::map<std::string, std::filesystem::path> m_files; // by their paths in lower case, as the client finds them
    std::map<std::string, Rows> m_tables;
};

} // namespace localserver
