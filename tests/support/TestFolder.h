#pragma once

#include <filesystem>
#include <string>
#include <string_view>

/// A new empty folder that is deleted with its object; every test process and every object gets its own.
class TestFolder
{
public:
    TestFolder();
    ~TestFolder();
    TestFolder(const TestFolder&) = delete;
    TestFolder& operator=(const TestFolder&) = delete;

    const std::filesystem::path& Path() const { return m_path; }

    /// Writes a file below the folder, making the folders on its way; returns its full path.
    std::filesystem::path Write(std::string_view name, std::string_view bytes) const;

    /// The bytes of a file below the folder, empty when it is missing.
    std::string Read(std::string_view name) const;

private:
    std::filesystem::path m_path;
};
