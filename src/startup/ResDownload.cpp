/*
 * Fetches one offered file into the download folder, trying a second address when the first fails.
 * Start checks the name and makes the folder, and Fetch hands the transfer to the shared loader.
 * The caller's finish hears only the final result.
 */
#include "startup/ResDownload.h"

#include "core/AppConst.h"
#include "core/ClientFolders.h"
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Log.h"
#include "platform/http/WwwDownLoadFile.h"
#include "startup/ResServerInfo.h"
#include "startup/UIResUpdateLogic.h"

namespace
{

using Finish = std::function<void(bool)>;

// A refused address counts as a failed download, so a refused first address still leads to the
// backup. In that case finish runs at once, possibly before Start has returned.
void Fetch(const ResServerInfo& server, const std::string& url, const ResDownload& file, const Finish& finish)
{
    WwwDownLoadFile* const loader = WwwDownLoadFile::Instance();
    if (!loader || !server.MayDownloadFrom(url))
    {
        engine::Log::Error("Nothing is downloaded from {}", url);
        finish(false);
        return;
    }
    loader->DownloadFile(
        file.Path(), url, file.size, [](int64_t more) { UIResUpdateLogic::Instance().AppendSize(more); }, finish);
}

} // namespace

std::string ResDownload::Path() const
{
    return ClientFolders::Data().append(AppConst::DownloadFolder).append("/").append(name);
}

bool ResDownload::Start(const ResServerInfo& server, Finish finish) const
{
    // The name may hold folders: for "a/b.zip" the folder "a" is made too.
    const std::string fault = engine::IsSafePath(name)
                                  ? engine::Files::CreateFolder(std::filesystem::path(Path()).parent_path())
                                  : "no name for a file";
    if (!fault.empty())
    {
        engine::Log::Error("Downloading {}: {}", name, fault);
        return false;
    }
    // The callback outlives this call, so it holds copies of the server and the file.
    Fetch(server, url, *this,
          [server, file = *this, finish = std::move(finish)](bool isLoaded)
          {
              if (isLoaded)
              {
                  finish(true);
                  return;
              }
              Fetch(server, file.backupUrl, file, finish);
          });
    return true;
}
