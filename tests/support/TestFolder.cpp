/*
 * Gives a test a temporary folder of its own, with files written and read by their names below it.
 */
#include "support/TestFolder.h"

#include <fstream>
#include <iterator>
#include <stdexcept>
#include <stdlib.h>

TestFolder::TestFolder()
{
    std::string pattern = (std::filesystem::temp_directory_path() / "client-test-XXXXXX").string();
    // mkdtemp puts the real name in place of the X's, so it needs a writable string, which then
    // holds the path.
    if (!mkdtemp(pattern.data()))
    {
        throw std::runtime_error("no folder for the test: " + pattern);
    }
    m_path = pattern;
}

TestFolder::~TestFolder()
{
    std::error_code ignored;
    // With an error code the removal reports failure without throwing out of the destructor.
    std::filesystem::remove_all(m_path, ignored);
}

std::filesystem::path TestFolder::Write(std::string_view name, std::string_view bytes) const
{
    const std::filesystem::path path = m_path / name;
    std::filesystem::create_directories(path.parent_path());
    std::ofstream(path, std::ios::binary).write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    return path;
}

std::string TestFolder::Read(std::string_view name) const
{
    std::ifstream file(m_path / name, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}
