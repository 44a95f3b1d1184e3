/*
 * Installs resources, program libraries or a whole package, each from the temporary folder that
 * Unpack fills. For resources a mark on the disk covers the time in which files and saved version
 * may differ: ResPatchInstall writes it before moving files, and FinishInstallation deletes it.
 * The order is therefore Unpack, ResPatchInstall, saving the version, FinishInstallation.
 */
#include "startup/ResUpdate.h"

#include "core/AppConst.h"
#include "core/ClientFolders.h"
#include "core/SafeRun.h"
#include "engine/assets/Archive.h"
#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/phone/Phone.h"
#include "startup/ContinueBox.h"
#include "startup/ResourceUpdateManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"

using engine::Files::Path;

namespace
{

Path FolderOf(std::string_view name)
{
    return Path(ClientFolders::Data()) / name;
}

/// There while the installed resources and their version may not belong together.
Path InstallingMark()
{
    return FolderOf("installing");
}

} // namespace

std::string ResUpdate::Unpack(const std::string& archive)
{
    const Path folder = FolderOf(AppConst::TempFolder);
    std::string fault = engine::Files::EmptyFolder(folder);
    // Files left from an earlier archive would be installed along with the new ones, so nothing is
    // unpacked when the emptying fails.
    return fault.empty() ? engine::Archive::Unpack(archive, folder) : fault;
}

std::string ResUpdate::ResPatchInstall()
{
    if (IsBrokenOff())
    {
        return "an earlier patch is only partly installed"; // the differences would spoil what is there already
    }
    const Path unpacked = FolderOf(AppConst::TempFolder);
    const Path installed = FolderOf(AppConst::UpdateFolder);
    for (const Path& difference : engine::Files::List(unpacked))
    {
        if (difference.extension() != ".diff")
        {
            continue;
        }
        // Only the last extension goes: "a/b.bin.diff" in the temporary folder makes "a/b.bin"
        // beside it, out of "a/b.bin" in the update folder.
        const Path newFile = Path(difference).replace_extension();
        const Path oldFile = installed / newFile.lexically_relative(unpacked);
        if (!engine::Files::Exists(oldFile))
        {
            engine::Log::Error("Patch old file is not exist!! path = {}", oldFile.string());
            continue;
        }
        std::string fault = engine::Archive::ApplyDifference(oldFile, difference, newFile);
        if (fault.empty())
        {
            // Otherwise the move at the end would carry the difference into the installed
            // resources.
            fault = engine::Files::Delete(difference);
        }
        if (!fault.empty())
        {
            // Up to here only the temporary folder has changed, so the installed files are still
            // whole and no mark is needed.
            return fault;
        }
    }
    // The mark has to be there before the first file moves, or a client that ends halfway would
    // not be noticed at the next start. If it can't be written, nothing is moved; if the move
    // fails, it stays.
    const std::string fault = engine::Files::Write(InstallingMark(), "");
    return fault.empty() ? engine::Files::Move(unpacked, installed) : fault;
}

void ResUpdate::FinishInstallation()
{
    if (const std::string fault = engine::Files::Delete(InstallingMark()); !fault.empty())
    {
        engine::Log::Error("Finishing a patch: {}", fault);
    }
}

bool ResUpdate::IsBrokenOff()
{
    return engine::Files::Exists(InstallingMark());
}

void ResUpdate::CleanUp()
{
    // A folder that can't be emptied is logged, and the next ones still get their turn.
    for (const std::string_view name : {AppConst::PatchFolder, AppConst::DownloadFolder, AppConst::TempFolder})
    {
        if (const std::string fault = engine::Files::EmptyFolder(FolderOf(name)); !fault.empty())
        {
            engine::Log::Error("删除文件夹出现异常:{}", fault);
        }
    }
}

std::string ScriptsPatch::NotifyDLLInstall()
{
    // The libraries are expected in the folder "dll" of the unpacked archive.
    const bool isCopied =
        SafeRun("installing program libraries", [folder = (FolderOf(AppConst::TempFolder) / "dll").string()]
                { engine::Phone::Call("com.quillmere.qelv.utils.Dllupdate", "CopyDLLFromSdcard", {folder}); });
    return isCopied ? "" : "the phone has not taken the libraries";
}

void ScriptsPatch::AskToRestart()
{
    UIFixMsgBox::Show(Text(TextKey::RestartAfterUpdate), UIFixMsgBox::DefaultText, eMsgBoxType::MB_OK,
                      [](eMsgBoxType) { engine::Phone::Call("com.quillmere.qelv.utils.Dllupdate", "RestartGame"); });
}

bool ResAPK::NotifyApkInstall()
{
    // The first file listed is taken for the package, so the archive should hold nothing else.
    const std::vector<Path> files = engine::Files::List(FolderOf(AppConst::TempFolder));
    if (files.empty())
    {
        ShowContinueBox(Text(TextKey::PackageIsMissing), [] { ResourceUpdateManager::Instance().ProcessResUpdate(); });
        return false;
    }
    engine::Log::Info("patch file path:{}", files.front().string());
    engine::Phone::Call("com.quillmere.qelv.utils.ApkUpdate", "InstallAPK",
                        {files.front().string(), ClientFolders::DownloadedResources()});
    return true;
}
