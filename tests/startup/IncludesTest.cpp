/*
 * Reads the sources line by line and holds their includes to two rules: a layer reaches no higher
 * than itself, and headers leave generated messages alone.
 */
#include "support/Folders.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>
#include <regex>

namespace fs = std::filesystem;

/// The layers, from below to above. All other folders are features.
constexpr std::string_view Layers[] = {"engine", "util", "protocol", "core",       "functional", "tables",
                                       "net",    "ui",   "script",   "playerdata", "platform",   "navigation"};

TEST(Includes, LeadFromAboveToBelow)
{
    const fs::path source = InSource("src");
    // Matches a whole line and captures the first folder. An include without a folder does not
    // match and passes.
    const std::regex include("#include \"(\\w+)/[^\"]+\"");
    for (const std::string_view* layer = std::begin(Layers); layer != std::end(Layers); ++layer)
    {
        for (const fs::directory_entry& file : fs::recursive_directory_iterator(source / *layer))
        {
            std::ifstream stream(file.path());
            for (std::string line; std::getline(stream, line);)
            {
                std::smatch found;
                // The search ends at layer + 1, so the own layer is allowed: for "util" these are
                // "engine" and "util". A feature folder is not in the list and fails as well.
                EXPECT_TRUE(!std::regex_match(line, found, include) ||
                            std::find(std::begin(Layers), layer + 1, found.str(1)) != layer + 1)
                    << file.path().lexically_relative(source) << ": " << line;
            }
        }
    }
}

TEST(Includes, LeaveGeneratedMessagesToSourceFiles)
{
    const fs::path source = InSource("src");
    const std::regex include("\\s*#\\s*include .*\\.pb\\.h\".*");
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(source))
    {
        if (file.path().extension() != ".h")
        {
            continue;
        }
        std::ifstream stream(file.path());
        for (std::string line; std::getline(stream, line);)
        {
            // Indented lines count here too.
            EXPECT_FALSE(std::regex_match(line, include)) << file.path().lexically_relative(source) << ": " << line;
        }
    }
}
