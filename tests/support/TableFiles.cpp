#include "support/TableFiles.h"

#include "tables/TableText.h"

TableFiles::TableFiles(std::initializer_list<std::pair<const std::string, std::string>> files) : m_files(files)
{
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
