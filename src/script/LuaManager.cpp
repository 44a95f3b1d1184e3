/*
 * Starts, serves and ends the Lua machine. OnWake creates the loader and the state that reads
 * scripts through it; InitStart then registers the bundles, adds the looper and runs the main
 * script; Close takes this down again. A script may cause Close while it runs, so the member for
 * the state can become null in the middle of a call, and local owners keep the state alive until
 * then. RunScriptFile goes without InitStart and needs just the machine.
 */
#include "script/LuaManager.h"

#include "core/AppConst.h"
#include "core/AppFacade.h"
#include "core/ClientFolders.h"
#include "core/GameManager.h"
#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "script/ClientFunctionToLua.h"
#include "script/LuaLoader.h"
#include "script/LuaLooper.h"
#include "script/LuaState.h"
#include "util/StringUtils.h"

#include <set>

using namespace GameFramework;

namespace
{

struct ScriptList
{
    std::set<std::string> bundles;
    bool isWhole = false; // a damaged file has lines that can't be read, or none
};

ScriptList ReadList(const std::string& file)
{
    ScriptList list;
    bool hasBadLine = false;
    // A file that can't be read counts as empty text, which leaves the list without bundles and
    // therefore not whole.
    for (const std::string& line : StringUtils::Split(engine::Files::Read(file).value_or(""), '\n'))
    {
        const std::string_view text = StringUtils::Trim(line);
        if (text.empty())
        {
            continue;
        }
        if (const auto entry = GameManager::ParseLine(text))
        {
            list.bundles.insert(entry->path);
        }
        else
        {
            hasBadLine = true;
        }
    }
    list.isWhole = !hasBadLine && !list.bundles.empty();
    return list;
}

} // namespace

COMPONENT_TYPE(LuaManager) {}

LuaManager::LuaManager() = default;
LuaManager::~LuaManager() = default;

LuaManager* LuaManager::Instance()
{
    return AppFacade::Instance().GetManager<LuaManager>(ManagerName::Lua);
}

void LuaManager::OnWake()
{
    loader = std::make_shared<LuaLoader>();
    // The function has its own share of the loader, so a state that is still finishing can load
    // scripts after Close has reset the member.
    lua = std::make_shared<LuaState>(*this, [from = loader](const std::string& path) { return from->Find(path); });
    luaRegistPassed = true;
}

void LuaManager::InitStart()
{
    const std::string data = ClientFolders::Data();
    const std::string listFile = data + std::string(AppConst::LuaMapFile);
    // Returning here leaves luaStartPassed false, so DoFile stays without effect and Close won't
    // call Stop.
    if (!engine::Files::Exists(listFile))
    {
        engine::Log::Error("!File.Exists: {}", listFile);
        return;
    }
    const std::string root = data + std::string(AppConst::LuaRootDir);
    engine::Log::Info("Lua Root Dir: {}", root);
    loader->AddSearchPath(root);
    AddBundles(listFile);

    loop = Owner()->Add<LuaLooper>();
    // This second owner keeps the state alive if the main script closes the manager during one of
    // the two calls below.
    const std::shared_ptr<LuaState> started = lua;
    if (started->DoFile("Main.lua"))
    {
        started->CallFunction("Main", {});
    }
    // Close has emptied the member and cleared both flags; going on would mark a machine as
    // started that is already gone.
    if (!lua)
    {
        return; // it has ended the scripts itself
    }
    luaStartPassed = true;
    ClientFunctionToLua::Start();
}

void LuaManager::AddBundles(const std::string& listFile)
{
    ScriptList list = ReadList(listFile);
    if (!list.isWhole)
    {
        // The readable names of a damaged list are kept and the packaged ones added to them. A
        // name in both lists is still loaded once, since this is a set.
        list.bundles.merge(ReadList(ClientFolders::Packaged().append(AppConst::LuaMapFile)).bundles);
    }
    for (const std::string& bundle : list.bundles)
    {
        loader->AddBundle(bundle);
    }
}

void LuaManager::DoFile(const std::string& fileName)
{
    // The second flag is set after Main has returned, so a call made while the main script runs
    // does nothing. CallFunction asks just for the machine and works during that time too.
    if (luaRegistPassed && luaStartPassed)
    {
        lua->DoFile(fileName);
    }
}

void LuaManager::CallFunction(std::string_view functionName, const ScriptValue::List& arguments)
{
    if (lua)
    {
        lua->CallFunction(functionName, arguments);
    }
}

LuaLooper* LuaManager::Looper() const
{
    return loop.Get();
}

void LuaManager::LuaGC()
{
    if (lua)
    {
        lua->CollectGarbage();
    }
}

void LuaManager::Close()
{
    // Stop is the counterpart of the Start at the end of InitStart and is left out when that point
    // wasn't reached.
    if (luaStartPassed)
    {
        ClientFunctionToLua::Stop();
    }
    luaRegistPassed = false;
    luaStartPassed = false;
    if (loop)
    {
        loop->Remove();
        loop = nullptr;
    }
    loader.reset();
    // The member is emptied first, so calls that arrive while the state ends find no machine. The
    // state is handed a share in itself, because the local owner here ends with this block.
    if (const std::shared_ptr<LuaState> ending = std::exchange(lua, nullptr))
    {
        ending->DropWhenIdle(ending);
    }
}

bool LuaManager::RunAsRoutine(std::string_view source, const std::string& name, std::function<void(bool)> ended)
{
    // Without a machine the result is false and the callback is dropped without being called.
    return lua && lua->RunAsRoutine(source, name, std::move(ended));
}

void LuaUtil::CallMethod(std::string_view table, std::string_view function, const ScriptValue::List& arguments)
{
    if (LuaManager* const manager = LuaManager::Instance())
    {
        manager->CallFunction(std::string(table).append(".").append(function), arguments);
    }
}

bool RunScriptFile(const std::filesystem::path& file, std::function<void(bool)> ended)
{
    const std::optional<std::string> source = engine::Files::Read(file);
    if (!source)
    {
        engine::Log::Error("There is no script {}", file.string());
        return false;
    }
    if (!AppFacade::Instance().AppGameManager())
    {
        // A scene without the client's managers, such as the one with all widgets.
        engine::SceneObject::Create(std::string(AppConst::AppRootName));
    }
    return AppFacade::Instance()
        .AddManager<LuaManager>(ManagerName::Lua)
        ->RunAsRoutine(*source, file.string(), std::move(ended));
}
