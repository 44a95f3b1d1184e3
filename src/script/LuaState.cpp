/*
 * Sets up a Lua machine, loads scripts into it and runs them, at once or as routines of a host
 * component. The constructor opens the modules, publishes the described types and adds helper
 * functions. Source text then goes through Compile, which gives a function, and on to
 * LuaCore::Call or StartRoutine. A function that may wait runs on a Lua thread of its own, which
 * RunRoutine resumes until it ends or fails. Scripts reach back through m_loader and this, so the
 * destructor closes the machine before the members go.
 */
#include "script/LuaState.h"

#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "script/LuaCore.h"
#include "script/ScriptClass.h"
#include "util/StringUtils.h"

#include <algorithm>

namespace
{

/// Modules are looked for among those of the system, never in the folder where the client was started.
constexpr std::string_view Prelude = R"(
for _, paths in ipairs({"path", "cpath"}) do
    package[paths] = (";" .. package[paths]):gsub(";%./[^;]*", ""):sub(2)
end
package.loadlib = nil
package.loaded.ffi, package.preload.ffi = nil, nil
package.loaded.io, io = nil, nil
for name in pairs(os) do
    if name ~= "time" and name ~= "date" and name ~= "clock" and name ~= "difftime" then
        os[name] = nil
    end
end
dofile, loadfile = nil, nil

function WaitForSeconds(seconds) coroutine.yield(seconds) end
function WaitForFrame() coroutine.yield() end
function WaitUntil(condition)
    while not condition() do
        coroutine.yield()
    end
end
)";

constexpr std::string_view Ending = ".lua";

std::string WithoutEnding(std::string name)
{
    if (name.ends_with(Ending))
    {
        name.resize(name.size() - Ending.size());
    }
    return name;
}

/// The text of print(...): as Lua itself writes the values.
int Print(LuaCore&, lua_State* L)
{
    std::string line;
    const int count = lua_gettop(L);
    lua_getglobal(L, "tostring");
    for (int i = 1; i <= count; ++i)
    {
        // A copy, because lua_call takes the function off the stack; after the pop below, tostring
        // is on top again for the next value.
        lua_pushvalue(L, -1);
        lua_pushvalue(L, i);
        lua_call(L, 1, 1);
        const char* const text = lua_tostring(L, -1);
        line += (i > 1 ? "\t" : "") + std::string(text ? text : "");
        lua_pop(L, 1);
    }
    engine::Log::Info("[Lua] {}", line);
    return 0;
}

/// Among the places where require() looks: the loader's scripts.
int FindModule(LuaCore&, lua_State* L)
{
    const auto& loader = LuaCore::Upvalue<LuaState::Loader>(L);
    std::string path = lua_tostring(L, 1) ? lua_tostring(L, 1) : "";
    std::replace(path.begin(), path.end(), '.', '/');
    const std::optional<std::string> source = loader(path);
    if (!source)
    {
        lua_pushfstring(L, "\n\tno script '%s.lua'", path.c_str());
    }
    else if (luaL_loadbufferx(L, source->data(), source->size(), ("@" + path + ".lua").c_str(), "t") != 0)
    {
        throw std::runtime_error(lua_tostring(L, -1));
    }
    // Either way one value is on top: the loaded chunk, which require() runs, or the text, which
    // it adds to its error when no other place has the module.
    return 1;
}

// The parameters are values because the coroutine outlives the call that starts it: core keeps the
// machine's memory, and thread keeps the Lua thread from the garbage collector between two
// resumes.
engine::Routine RunRoutine(std::shared_ptr<LuaCore> core, std::shared_ptr<const LuaRef> thread, std::string script,
                           LuaState::Ended ended)
{
    ScriptValue wait;
    LuaCore::Progress progress;
    while ((progress = core->Resume(*thread, script, wait)) == LuaCore::Progress::Waits)
    {
        // WaitForSeconds(0.5) yields 0.5 and sleeps that long; WaitForFrame() yields nothing, so
        // the script goes on in the next frame.
        if (float seconds = 0; wait.Get(seconds))
        {
            co_await engine::Seconds(seconds);
        }
        else
        {
            co_await engine::NextFrame();
        }
    }
    if (ended)
    {
        ended(progress == LuaCore::Progress::Ended);
    }
}

} // namespace

LuaState::LuaState(engine::Component& host, Loader loader)
    : m_core(std::make_shared<LuaCore>()), m_host(&host), m_loader(std::move(loader))
{
    OpenModules();
    PublishTypes();
    SetGlobal("IsNil", std::function<bool(ScriptValue)>([](const ScriptValue& value) { return value.IsNothing(); }));
    SetGlobal("StartCoroutine", ScriptValue::Function(
                                    [this](const ScriptValue::List& arguments) -> ScriptValue
                                    {
                                        ScriptValue::List others = arguments;
                                        const ScriptValue function = others.empty() ? ScriptValue() : others[0];
                                        others.erase(others.begin(), others.begin() + (others.empty() ? 0 : 1));
                                        return StartRoutine(function, others);
                                    }));
}

LuaState::~LuaState()
{
    // Routines and kept references may still share the core, so dropping m_core alone need not end
    // the machine.
    m_core->Close();
}

void LuaState::OpenModules()
{
    lua_State* const L = m_core->Current();
    m_core->PushFunction<Print>(L);
    lua_setglobal(L, "print");

    lua_getglobal(L, "package");
    lua_getfield(L, -1, "loaders");
    // From the end down, so that no entry is overwritten before it has moved: with four entries, 4
    // goes to 5, 3 to 4 and 2 to 3. That frees place 2, behind package.preload and ahead of the
    // system's files.
    for (int last = static_cast<int>(lua_objlen(L, -1)); last >= 2; --last)
    {
        lua_rawgeti(L, -1, last);
        lua_rawseti(L, -2, last + 1);
    }
    // The function gets the address of m_loader, so that member has to stay in place while scripts
    // can run.
    m_core->PushFunction<FindModule>(L, &m_loader);
    lua_rawseti(L, -2, 2);
    lua_getfield(L, -2, "loaded");
    m_core->Push(L, ScriptTypes::Find("pb"));
    lua_setfield(L, -2, "pb");
    lua_settop(L, 0);

    // Comes before the modules are required, since it cuts the search paths:
    // "./?.lua;/usr/share/lua/?.lua" becomes "/usr/share/lua/?.lua".
    Run(Prelude, "prelude");
    for (const char* const module : {"lpeg", "bit", "socket.core", "cjson", "cjson.safe"})
    {
        CallFunction("require", {module});
    }
}

void LuaState::PublishTypes()
{
    lua_State* const L = m_core->Current();
    std::vector<const ScriptType*> types = ScriptTypes::Described();
    // A name sorts ahead of the longer ones that begin with it, so an outer type is in place
    // before its nested ones are put into it. The other way round it would replace the table that
    // holds them.
    std::sort(types.begin(), types.end(), [](const ScriptType* a, const ScriptType* b) { return a->name < b->name; });
    for (const ScriptType* const type : types)
    {
        const std::vector<std::string> path = StringUtils::Split(type->name, '.');
        lua_pushvalue(L, LUA_GLOBALSINDEX);
        for (size_t i = 0; i + 1 < path.size(); ++i)
        {
            lua_pushstring(L, path[i].c_str());
            lua_rawget(L, -2);
            if (lua_isnil(L, -1))
            {
                lua_pop(L, 1);
                lua_newtable(L);
                lua_pushstring(L, path[i].c_str());
                lua_pushvalue(L, -2);
                lua_rawset(L, -4);
            }
        }
        lua_pushstring(L, path.back().c_str());
        m_core->Push(L, type);
        lua_rawset(L, -3);
        lua_settop(L, 0);
    }
}

ScriptValue LuaState::Compile(std::string_view source, const std::string& name)
{
    lua_State* const L = m_core->Current();
    // The @ makes Lua treat the name as a file's in its messages, and "t" accepts source text but
    // no precompiled chunk.
    if (luaL_loadbufferx(L, source.data(), source.size(), ("@" + name).c_str(), "t") != 0)
    {
        engine::Log::Error("[Lua] {}", lua_tostring(L, -1));
        lua_pop(L, 1);
        return {};
    }
    const ScriptValue function = m_core->Read(L, -1);
    lua_pop(L, 1);
    return function;
}

bool LuaState::DoFile(const std::string& name)
{
    const std::optional<std::string> source = m_loader(WithoutEnding(name));
    if (!source)
    {
        engine::Log::Error("[Lua] There is no script {}", name);
        return false;
    }
    return Run(*source, name);
}

bool LuaState::Run(std::string_view source, const std::string& name)
{
    const ScriptValue function = Compile(source, name);
    // A script that returns no values still succeeds, since an empty list of results counts as a
    // result.
    return !function.IsNothing() && m_core->Call([&](lua_State* L) { m_core->Push(L, function); }, {});
}

// True means that the routine was started, not that it went well; that is what ended reports. When
// the source can't be read, ended is not called.
bool LuaState::RunAsRoutine(std::string_view source, const std::string& name, Ended ended)
{
    const ScriptValue function = Compile(source, name);
    if (function.IsNothing())
    {
        return false;
    }
    StartRoutine(function, {}, std::move(ended));
    return true;
}

engine::RoutineHandle LuaState::StartRoutine(const ScriptValue& function, const ScriptValue::List& arguments,
                                             Ended ended)
{
    if (!m_host || function.IsNothing() || !function.Is<ScriptValue::Function>())
    {
        throw std::invalid_argument("only a function can be started");
    }
    lua_State* const L = m_core->Current();
    lua_State* const thread = lua_newthread(L);
    // Lua collects threads like other values, so without this reference a waiting one could
    // vanish.
    const std::shared_ptr<const LuaRef> ref = m_core->Keep(L);
    m_core->Push(thread, function);
    // Taken while the function is still on top, before the arguments cover it.
    const std::string script = LuaCore::ScriptOfTop(thread);
    for (const ScriptValue& argument : arguments)
    {
        m_core->Push(thread, argument);
    }
    return m_host->StartRoutine([=, core = m_core] { return RunRoutine(core, ref, script, ended); });
}

ScriptValue LuaState::GetGlobal(std::string_view path) const
{
    lua_State* const L = m_core->Current();
    lua_pushvalue(L, LUA_GLOBALSINDEX);
    for (const std::string& name : StringUtils::Split(path, '.'))
    {
        m_core->PushElement(L, -1, name);
        // Takes out the parent, so one value remains after each step: for "UIManager.DoShow" first
        // the globals, then UIManager, then DoShow.
        lua_remove(L, -2);
    }
    const ScriptValue value = m_core->Read(L, -1);
    lua_pop(L, 1);
    return value;
}

void LuaState::SetGlobal(const std::string& name, const ScriptValue& value)
{
    lua_State* const L = m_core->Current();
    m_core->Push(L, value);
    lua_setglobal(L, name.c_str());
}

void LuaState::CallFunction(std::string_view path, const ScriptValue::List& arguments)
{
    const ScriptValue function = GetGlobal(path);
    if (function.IsNothing() || !function.Is<ScriptValue::Function>())
    {
        engine::Log::Error("[Lua] The scripts have no function {}", path);
        return;
    }
    m_core->Call([&](lua_State* L) { m_core->Push(L, function); }, arguments);
}

void LuaState::CollectGarbage()
{
    lua_gc(m_core->Current(), LUA_GCCOLLECT, 0);
}

void LuaState::DropWhenIdle(std::shared_ptr<void> value)
{
    // Dropping the value may destroy this LuaState and its m_core while WhenIdle is still at work,
    // so a pointer of its own holds the core until the call is over.
    const std::shared_ptr<LuaCore> core = m_core;
    core->WhenIdle([value = std::move(value)]() mutable { value.reset(); });
}
