/*
 * Gives the client tables in two ways: as a configuration message passed straight to its handler,
 * or through a source that answers for table files while a TableFiles object lives. A helper
 * widens a short CSV to a table's full columns.
 */
#include "support/TableFiles.h"

#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/SynCfg/SynCfg.pb.h"
#include "tables/NetMsg_Config.h"
#include "tables/TableText.h"
#include "util/StringUtils.h"

#include <fmt/ranges.h>

#include <algorithm>

void PushTable(const std::string& fileName, const std::string& text)
{
    SynCfg::SynCfgResponse message;
    SynCfg::cfgInfo& file = *message.add_cfg();
    file.set_cfgname(fileName);
    file.set_cfgcontent(text);
    NetMsg_Config::OnConfigData(MsgDef::MSG_SynCfg, ProtobufHelper::Serialize(message));
}

std::string WithAllColumns(const std::vector<std::string>& headers, const std::string& csv)
{
    std::vector<size_t> places;
    std::string text;
    for (const std::string& line : StringUtils::Split(csv, '\n'))
    {
        const std::vector<std::string> cells = StringUtils::Split(line, ',');
        std::vector<std::string> record = headers;
        if (places.empty())
        {
            // The first line tells where each cell belongs. With headers a,b,c the text "c,a"
            // gives the places 2 and 0, so a line "5,6" becomes "6,,5". A name that is not in
            // headers gets the place headers.size(), at which record.at throws.
            std::ranges::transform(cells, std::back_inserter(places),
                                   [&](const std::string& name)
                                   { return std::ranges::find(headers, name) - headers.begin(); });
        }
        else
        {
            record.assign(headers.size(), "");
            for (size_t i = 0; i < cells.size(); ++i)
            {
                record.at(places[i]) = cells[i];
            }
        }
        text += fmt::format("{}\n", fmt::join(record, ","));
    }
    return text;
}

TableFiles::TableFiles(std::initializer_list<std::pair<const std::string, std::string>> files) : m_files(files)
{
    // The source keeps a pointer to this object, so the destructor has to take it away again.
    TableText::SetSource(
        [this](const std::string& path) -> std::optional<std::string>
        {
            ++m_reads;
            const auto found = m_files.find(path);
            return found != m_files.end() ? std::optional(found->second) : std::nullopt;
        });
}

TableFiles::~TableFiles()
{
    TableText::SetSource({});
}
