#pragma once

#include <initializer_list>
#include <map>
#include <string>
#include <vector>

/// Has the client take a table from the server. It stays for the tests that follow.
void PushTable(const std::string& fileName, const std::string& text);

/// A table file with all of these columns, of one that names only some of them and has no remarks.
std::string WithAllColumns(const std::vector<std::string>& headers, const std::string& csv);

/// Table files that exist only for one test, by path. While it lives, the client reads its packaged tables from here.
class TableFiles
{
public:
    TableFiles(std::initializer_list<std::pair<const std::string, std::string>> files = {});
    ~TableFiles();
    TableFiles(const TableFiles&) = delete;
    std::string& operator[](const std::string& path) { return m_files[path]; }
    /// How often tables have read a file, present or not.
    int Reads() const { return m_reads; }

private:
    std::map<std::string, std::string> m_files;
    int m_reads = 0;
};
