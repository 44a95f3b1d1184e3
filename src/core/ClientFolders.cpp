/*
 * Builds the client's paths from the engine's folders, each call making a new string that the
 * caller may go on appending to.
 */
#include "core/ClientFolders.h"

#include "core/AppConst.h"
#include "engine/base/Folders.h"

std::string ClientFolders::Data()
{
    return engine::Folders::PersistentData().append("/").append(AppConst::AppName).append("/");
}

std::string ClientFolders::DownloadedResources()
{
    // Data already ends with a slash, so the folder name follows directly.
    return Data().append(AppConst::UpdateFolder);
}

std::string ClientFolders::Packaged()
{
    return engine::Folders::PackagedContent().append("/");
}
