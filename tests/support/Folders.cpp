/*
 * Gives build-time paths, and quotes a path for the shell.
 */
#include "support/Folders.h"

std::string InSource(const std::string& path)
{
    return SOURCE_FOLDER "/" + path;
}

std::string PackagedContent()
{
    return PACKAGED_CONTENT;
}

std::string ForShell(const std::string& path)
{
    std::string word = "'";
    for (const char sign : path)
    {
        // A quote closes the word, adds an escaped quote and reopens it.
        word += sign == '\'' ? "'\\''" : std::string(1, sign);
    }
    return word + "'";
}
