/*
 * Builds the script folders' paths from the engine's packaged and persistent folders. Each is put
 * together on the first call and kept for good, so a later change of those folders has no effect
 * here.
 */
#include "script/LuaConst.h"

#include "engine/base/Folders.h"

#include <fmt/format.h>

const std::string& LuaConst::luaDir()
{
    static const std::string folder = engine::Folders::PackagedContent() + "/Lua/LuaScripts/";
    return folder;
}

const std::string& LuaConst::toluaDir()
{
    static const std::string folder = engine::Folders::PackagedContent() + "/Lua/Binding/";
    return folder;
}

const std::string& LuaConst::luaResDir()
{
    static const std::string folder = fmt::format("{}/{}/Lua", engine::Folders::PersistentData(), osDir);
    return folder;
}

const std::string& LuaConst::zbsDir()
{
    static const std::string folder = luaResDir() + "/mobdebug/";
    return folder;
}
