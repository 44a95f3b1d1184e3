#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// Names and settings of the whole application.
namespace AppConst
{

inline constexpr int32_t GameFrameRate = 30;
inline constexpr std::string_view AppName = "VUD";          // the client's folder inside the persistent data
inline constexpr std::string_view AppRootName = "GameMain"; // the object that the managers sit on
inline constexpr std::string_view AppPrefix = "VUD_";
inline constexpr std::string_view ExtName = ".assetbundle";
inline constexpr std::string_view SoundRootPath = "Assets/Audio/";

// Below the data folder
inline constexpr std::string_view LuaRootDir = "Lua/";
inline constexpr std::string_view LuaTempDir = "Lua/LuaTemp/";
inline constexpr std::string_view LuaScriptsDir = "Lua/LuaScripts/";
inline constexpr std::string_view UpdateFolder = "Update";
inline constexpr std::string_view PatchFolder = "Patcher";
inline constexpr std::string_view TempFolder = "Temp";
inline constexpr std::string_view DownloadFolder = "Download";
/// Path and digest of every script file, a line each.
inline constexpr std::string_view LuaMapFile = "files.txt";

/// Where the game server is; the login sets it before it connects.
inline std::string SocketAddress;
inline int32_t SocketPort = 0;

/// The lines of the file list are enciphered, with this password: a setting, the one the list was made with.
inline bool LuaByteMode = true;
inline std::string EncryptPassword;
/// Scripts come from bundles.
inline bool LuaBundleMode = true;

} // namespace AppConst
