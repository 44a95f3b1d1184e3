#pragma once

#include <string>

/// Installs what the update has downloaded. Operations return what went wrong, and the empty text when all went well.
namespace ResUpdate
{
/// Unpacks an archive into the temporary folder, which is emptied first. Worker thread.
std::string Unpack(const std::string& archive);
/// Puts unpacked resources in the place of the installed ones; an old file stays as long as anything can fail. Worker
/// thread.
std::string ResPatchInstall();
/// To be called once the new version is saved too.
void FinishInstallation();
/// Whether the client ended within an installation: then nobody knows which version the resources have.
bool IsBrokenOff();
/// Empties the folders of downloads. Worker thread.
void CleanUp();
} // namespace ResUpdate

namespace ScriptsPatch
{
/// Hands unpacked program libraries to the phone.
std::string NotifyDLLInstall();
/// Lets the player start the game anew, which is all he can do then.
void AskToRestart();
} // namespace ScriptsPatch

namespace ResAPK
{
/// Hands the unpacked package to the phone, which installs it. False when there is none: then the player may have the
/// version checked again.
bool NotifyApkInstall();
} // namespace ResAPK
