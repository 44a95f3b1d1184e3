#pragma once

#include "support/Folders.h"
#include "support/TableFiles.h"

#include <fstream>
#include <iterator>
#include <string>

/// Rows that a packaged table gets for one test, or has in place of its own.
class ExtraRows
{
public:
    ExtraRows(const std::string& path, const std::string& rows, bool inPlace = false)
        : m_name(path.substr(path.rfind('/') + 1))
    {
        std::ifstream file(InSource("content/Assets/Config/" + path));
        m_packaged.assign(std::istreambuf_iterator<char>(file), {});
        PushTable(m_name, (inPlace ? m_packaged.substr(0, m_packaged.find('\n') + 1) : m_packaged) + rows);
    }
    ~ExtraRows() { PushTable(m_name, m_packaged); }
    ExtraRows(const ExtraRows&) = delete;
    ExtraRows& operator=(const ExtraRows&) = delete;

private:
    std::string m_name;
    std::string m_packaged;
};
