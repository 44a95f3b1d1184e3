/*
 * Keeps the version of the installed resources, in memory and as JSON in res.txt. Read loads it,
 * initLocalData brings it in line with the installed package, and UpdateVersionInfo records a
 * finished update. The build time ties the record to one package, so that the numbers of another
 * build are not taken over.
 */
#include "startup/ResUpdateData.h"

#include "core/ClientFolders.h"
#include "core/SafeRun.h"
#include "engine/assets/Files.h"
#include "engine/phone/Phone.h"
#include "startup/ResServerInfo.h"
#include "util/JsonRecord.h"

#include <algorithm>
#include <fmt/format.h>

static std::string FilePath()
{
    return ClientFolders::DownloadedResources() + "/res.txt";
}

bool ResUpdateData::Read(const std::string& buildTime)
{
    // Reset first, so that nothing from an earlier reading remains when the file gives no record.
    versionInfo = {};
    if (const auto record = Json::ParseObject(engine::Files::Read(FilePath()).value_or("")))
    {
        JsonRecord::Update(RecordTypeOf<ResVersion>(), &versionInfo, *record);
    }
    // A missing file is fine, as on a first start. A file with another build time is not: its
    // numbers are dropped and the caller hears false.
    const bool isUsable = versionInfo.time == buildTime || !engine::Files::Exists(FilePath());
    if (!isUsable)
    {
        versionInfo = {};
    }
    return isUsable;
}

bool ResUpdateData::Save() const
{
    const Json::Object record{{"channel", versionInfo.channel}, {"main", versionInfo.main},
                              {"sub", versionInfo.sub},         {"third", versionInfo.third},
                              {"patch", versionInfo.patch},     {"time", versionInfo.time}};
    if (const std::string fault = engine::Files::Write(FilePath(), Json::Write(record) + "\n"); !fault.empty())
    {
        engine::Log::Error("Saving the version of the resources: {}", fault);
        return false;
    }
    // The file is written by now, so a failure on the phone's side doesn't change the result.
    SafeRun("telling the phone of the resources' version",
            [] { engine::Phone::Call("com.quillmere.qelv.utils.Dllupdate", "SaveResFilePathToLocal", {FilePath()}); });
    return true;
}

void ResUpdateData::initLocalData(const ResServerInfo& package, const std::string& buildTime)
{
    ResVersion& local = versionInfo;
    local.channel = package.channel;
    const bool isOlder = local.main < package.main || local.sub < package.sub || local.third < package.third ||
                         local.patch < package.patch;
    // Keeps the numbers that downloads have raised since the package was installed. In any other
    // case the package's own numbers replace all four.
    if (local.time == buildTime && !isOlder)
    {
        return;
    }
    local.time = buildTime;
    local.main = package.main;
    local.sub = package.sub;
    local.third = package.third;
    local.patch = package.patch;
    Save();
}

bool ResUpdateData::UpdateVersionInfo(const ResVersion& installed, const std::string& buildTime)
{
    ResVersion& local = versionInfo;
    local.channel = installed.channel;
    local.main = installed.main;
    local.sub = std::max(local.sub, installed.sub);
    local.third = std::max(local.third, installed.third);
    local.patch = std::max(local.patch, installed.patch);
    local.time = buildTime;
    // When this fails, the memory already has the new version but the file does not.
    return Save();
}

std::string ResUpdateData::GetVersionInfo() const
{
    const ResVersion& local = versionInfo;
    return fmt::format("{}_{}.{}.{}_{}", local.channel, local.main, local.sub, local.third, local.patch);
}

std::string ResUpdateData::GetResourceVersion() const
{
    const ResVersion& local = versionInfo;
    return fmt::format("{}.{}.{}.{}", local.main, local.sub, local.third, local.patch);
}
