#pragma once

#include "core/Manager.h"
#include "core/ScriptValue.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class LuaLoader;
class LuaLooper;
class LuaState;

/// The manager "LuaScriptMgr": owns the scripts' machine from the first login on. The first login adds it and starts
/// the scripts two steps later.
class LuaManager : public GameFramework::Manager
{
    COMPONENT(LuaManager, GameFramework::Manager)

public:
    LuaManager();
    ~LuaManager() override;

    /// None until the first login has added it.
    static LuaManager* Instance();

    /// Runs "Main.lua" and its function Main. Without a list of script files in the data folder nothing starts.
    void InitStart();
    /// Runs a script by its path below the script folder; nothing happens unless the scripts have started.
    void DoFile(const std::string& fileName);
    /// Calls a global function by its name or path, such as "UIManager.DoShow". A missing one is logged.
    void CallFunction(std::string_view functionName, const ScriptValue::List& arguments = {});
    void LuaGC();
    /// Ends the scripts; when one of them asks for it, after its return.
    void Close();

    /// A text that is no packaged script, and may wait. False when it is no script at all. The call is told at its end
    /// whether all went well.
    bool RunAsRoutine(std::string_view source, const std::string& name, std::function<void(bool)> ended = {});

    /// None until the scripts have started.
    LuaLooper* Looper() const;

    void OnWake() override;
    void OnDestroyed() override { Close(); }

private:
    void AddBundles(const std::string& listFile);

    std::shared_ptr<LuaLoader> loader;
    std::shared_ptr<LuaState> lua;
    engine::Ref<LuaLooper> loop;
    bool luaRegistPassed = false; // the machine stands and knows the client's types
    bool luaStartPassed = false;  // "Main.lua" has run
};

/// The calls that the client's code makes on a table of the scripts.
namespace LuaUtil
{
void CallMethod(std::string_view table, std::string_view function, const ScriptValue::List& arguments = {});
}

/// For developers: runs a file from anywhere, on whatever screen there is. It may wait. False, and a line in the log,
/// when it can't be read; else the call is told at its end whether all went well.
bool RunScriptFile(const std::filesystem::path& file, std::function<void(bool)> ended = {});
