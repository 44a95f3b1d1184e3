/*
 * Unpacks the packaged table files into the download folder unless an earlier run has done so and
 * its files are still there. Unzip decides on the main thread whether there is work, a worker runs
 * the Job, and Finish records the result back on the main thread. Two things mark a complete run,
 * a list of the unpacked files and a preference, and the next start checks both. Files that differ
 * from their packaged digest are left alone.
 */
#include "tables/CSVResourceOperate.h"

#include "core/AppFacade.h"
#include "core/ClientFolders.h"
#include "core/UIThreadEventMgr.h"
#include "engine/assets/Archive.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/join.hpp>
#include <memory>
#include <unordered_map>

using namespace GameFramework;

namespace
{

constexpr std::string_view DoneKey = "UNZIP_CSV_FILE";

/// The full paths of all unpacked files, a line each.
std::string ListPath()
{
    return ClientFolders::DownloadedResources() + "/csvinfo.txt";
}

// Complete means that the preference is set, the list names at least one file, and each file it
// names exists. A missing or empty list therefore leads to unpacking again, as does a single file
// that has gone.
bool IsComplete()
{
    const std::vector<std::string> lines =
        StringUtils::Split(engine::Files::Read(ListPath()).value_or(std::string()), '\n');
    // Finish ends the list with a line break, which leaves an empty part after the split. A list
    // "a\nb\n" gives "a", "b" and "", so only the first two are checked.
    const auto end = std::find(lines.begin(), lines.end(), "");
    return engine::Preferences::GetInt(DoneKey) >= 1 && end != lines.begin() &&
           std::all_of(lines.begin(), end, [](const std::string& file) { return engine::Files::Exists(file); });
}

/// The packaged files' digests by file name; none when the package has no files to unpack.
std::unordered_map<std::string, std::string> ReadDigests()
{
    const std::shared_ptr<const engine::TextAsset> text = engine::Assets::BuiltInText("CsvMd5");
    if (!text)
    {
        engine::Log::Error("不存在CSV验证文件");
        return {};
    }
    if (text->Text().empty())
    {
        engine::Log::Info("CSV文件内容为NULL，跳过解压");
        return {};
    }
    std::unordered_map<std::string, std::string> digests;
    const std::vector<std::string> items = StringUtils::Split(text->Text(), '|');
    // Names and digests alternate, and a name without a digest at the end is dropped: "a|X|b"
    // gives only a with X.
    for (size_t i = 0; i + 1 < items.size(); i += 2)
    {
        digests[items[i]] = items[i + 1];
    }
    return digests;
}

} // namespace

/// One run: what the worker thread needs, and what it has done.
struct CSVResourceOperate::Job
{
    // These paths are worked out when Unzip makes the job on the main thread, so the worker only
    // reads finished strings.
    std::string archive = ClientFolders::Packaged() + "CSV.bytes";
    std::string folder = ClientFolders::DownloadedResources();
    std::unordered_map<std::string, std::string> digests;
    std::vector<std::string> files;
    std::string error;

    void Run()
    {
        error = engine::Archive::Unpack(archive, folder,
                                        [this](const std::string& path)
                                        {
                                            // The path is noted even when the present file is
                                            // kept, because IsComplete has to look for that file
                                            // too.
                                            files.push_back(path);
                                            return !IsReplaced(path);
                                        });
    }

private:
    /// Whether an update has put another file there since, which stays.
    bool IsReplaced(const std::string& path) const
    {
        // The digests go by bare file name, so the folders are cut off. A path without a slash
        // stays whole, since npos + 1 is 0.
        const auto packaged = digests.find(path.substr(path.rfind('/') + 1));
        // A file counts as replaced only if it has a packaged digest, exists, and its own digest
        // differs. The computed digest is put in upper case and the packaged one is not, so the
        // packaged list must be in upper case to match.
        return packaged != digests.end() && engine::Files::Exists(path) &&
               boost::to_upper_copy(engine::Digest::Md5OfFile(path).value_or(std::string())) != packaged->second;
    }
};

void CSVResourceOperate::SetProcessTips(const std::vector<std::string>& tips)
{
    if (!tips.empty())
    {
        m_processTips = tips;
    }
}

void CSVResourceOperate::SendTip(size_t index) const
{
    // Without a tip at this index an empty text is sent, so the message goes out even if
    // SetProcessTips was never called.
    AppFacade::Instance().SendMessageCommand(FrameworkNoticeConst::UPDATE_MESSAGE,
                                             index < m_processTips.size() ? m_processTips[index] : std::string());
}

void CSVResourceOperate::Unzip()
{
    const auto job = std::make_shared<Job>();
    // The digests are read only if the files are not complete. When there are none, there is
    // nothing to unpack and the end is announced at once.
    if (IsComplete() || (job->digests = ReadDigests()).empty())
    {
        AppFacade::Instance().SendMessageCommand(FrameworkNoticeConst::RES_EXTRACT_END);
        return;
    }
    SendTip(0);
    SendTip(1);
    // Both functions share the job, which keeps it alive until Finish is through. The worker
    // writes its files and error, and this thread reads them only after the worker is done.
    MultiTasks::UIThreadEventMgr::RunNonUITask([job] { job->Run(); },
                                               [this, job](const std::exception_ptr& failure)
                                               {
                                                   if (failure)
                                                   {
                                                       job->error = "the worker thread failed";
                                                   }
                                                   Finish(*job);
                                               });
}

void CSVResourceOperate::Finish(const Job& job)
{
    std::string error = job.error;
    if (error.empty())
    {
        // The list comes before the preference: if writing it fails, the preference is not set
        // here and the run is not recorded as done.
        error = engine::Files::Write(ListPath(), boost::join(job.files, "\n") + "\n");
    }
    if (error.empty())
    {
        engine::Preferences::SetInt(DoneKey, 1);
        engine::Preferences::Save();
        SendTip(2);
    }
    else
    {
        engine::Log::Error("Unpacking {}: {}", job.archive, error);
    }
    // Sent after failures as well, so that whoever waits for the end of unpacking can go on.
    AppFacade::Instance().SendMessageCommand(FrameworkNoticeConst::RES_EXTRACT_END);
}
