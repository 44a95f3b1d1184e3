#pragma once

#include <string>

/// Where scripts lie besides the data folder's; full paths.
namespace LuaConst
{
inline constexpr const char* osDir = ""; // phones have a folder for each system
inline constexpr bool openLuaSocket = true;
inline constexpr bool openZbsDebugger = false;

/// Packaged scripts.
const std::string& luaDir();
/// Those of the binding layer itself.
const std::string& toluaDir();
const std::string& luaResDir();
const std::string& zbsDir();
} // namespace LuaConst
