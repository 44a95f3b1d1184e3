/*
 * Derives the client's folders from the application's settings and, for the user's data home, from
 * the environment.
 */
#include "engine/base/Folders.h"

#include "engine/App.h"

#include <cstdlib>

namespace engine
{

namespace
{

std::string WithoutEndSlash(std::string path)
{
    // A lone "/" stays, since without it the root would become an empty path.
    while (path.size() > 1 && path.ends_with('/'))
    {
        path.pop_back();
    }
    return path;
}

} // namespace

std::string Folders::PersistentData()
{
    return WithoutEndSlash(App::Settings().persistentData.string());
}

std::string Folders::PackagedContent()
{
    return WithoutEndSlash(App::Settings().packagedContent.string());
}

std::filesystem::path Folders::UserData(std::string_view application)
{
    const auto variable = [](const char* name)
    { return std::filesystem::path(std::getenv(name) ? std::getenv(name) : ""); };
    std::filesystem::path home = variable("XDG_DATA_HOME");
    // An unset variable gives an empty path, which is not absolute, so unset and relative values
    // both lead to the fallback.
    if (!home.is_absolute())
    {
        home = variable("HOME") / ".local/share";
    }
    return home / application;
}

} // namespace engine
