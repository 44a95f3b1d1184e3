#pragma once

#include "core/ScriptValue.h"
#include "script/LuaTable.h"
#include "script/LuaWatch.h"
#include "script/ScriptType.h"

#include <functional>
#include <lua.hpp>
#include <memory>
#include <mutex>
#include <optional>
#include <string_view>
#include <vector>

/// What LuaState is made of: how values pass between Lua and the client, and how one calls the other. Functions leave
/// Lua's stack as high as it was unless they say otherwise.
struct LuaCore : std::enable_shared_from_this<LuaCore>
{
    LuaCore();
    ~LuaCore();

    /// Ends the machine, which may not be running. What still refers to it does nothing from then on.
    void Close();
    /// Calls the function once no script is running any more, so now or when the outermost call into Lua returns.
    void WhenIdle(std::function<void()> call);
    bool IsOpen() const { return m_main; }
    /// The thread that runs now: the main one or a script's coroutine.
    lua_State* Current() const { return m_current; }

    // --- values

    /// Puts the value on the stack.
    void Push(lua_State* L, const ScriptValue& value);
    static void Push(lua_State* L, const LuaRef& ref) { lua_rawgeti(L, LUA_REGISTRYINDEX, ref.Id()); }
    ScriptValue Read(lua_State* L, int place);
    ScriptValue::List ReadAll(lua_State* L, int from);
    /// Takes the topmost value off the stack and keeps it.
    std::shared_ptr<const LuaRef> Keep(lua_State* L);
    /// Puts table[key] on the stack, nil when that fails.
    void PushElement(lua_State* L, int table, std::string_view key);

    // --- calls into Lua

    /// Calls what pushFunction puts on the stack. Nothing when that fails, which is logged with the traceback.
    std::optional<ScriptValue::List> Call(const std::function<void(lua_State*)>& pushFunction,
                                          const ScriptValue::List& arguments);
    enum class Progress
    {
        Waits,
        Ended,
        Failed,
    };
    /// Runs a coroutine of this script up to its next wait or its end. What it waits for is left in `wait`.
    Progress Resume(const LuaRef& thread, const std::string& script, ScriptValue& wait);

    /// Where the function on top of the stack was written.
    static std::string ScriptOfTop(lua_State* L);

    // --- calls from Lua

    /// A function of the client's: takes its arguments off the stack, leaves its results there and tells their number.
    /// What it throws becomes an error of the script that called it.
    using Function = int (*)(LuaCore& core, lua_State* L);
    /// Puts such a function on the stack, over the further upvalues that lie there. It finds the pointer with Upvalue.
    template <Function F>
    void PushFunction(lua_State* L, const void* pointer = nullptr, int furtherUpvalues = 0)
    {
        lua_pushlightuserdata(L, this);
        lua_insert(L, -1 - furtherUpvalues);
        lua_pushlightuserdata(L, const_cast<void*>(pointer));
        lua_insert(L, -1 - furtherUpvalues);
        lua_pushcclosure(L, &Enter<F>, 2 + furtherUpvalues);
    }
    template <class T>
    static const T& Upvalue(lua_State* L)
    {
        return *static_cast<const T*>(lua_touserdata(L, lua_upvalueindex(2)));
    }
    static constexpr int FurtherUpvalue = lua_upvalueindex(3);

private:
    friend class LuaRef;
    struct Box;
    struct Lease;

    template <Function F>
    static int Enter(lua_State* L)
    {
        // The error is raised out here, where no object is left that would have to be destroyed.
        const int results = static_cast<LuaCore*>(lua_touserdata(L, lua_upvalueindex(1)))->Guard(F, L);
        return results >= 0 ? results : lua_error(L);
    }
    int Guard(Function function, lua_State* L);
    void CheckDepth();
    void LogError(lua_State* L);

    void PushLong(lua_State* L, const void* value, bool isUnsigned);
    ScriptValue ReadLong(lua_State* L, int place);
    void PushList(lua_State* L, const ScriptValue::List& list);
    void PushPairs(lua_State* L, const ScriptPairs& pairs);
    void PushRecord(lua_State* L, const ScriptValue& value, const ScriptValue::Record& record);
    void PushClientFunction(lua_State* L, const ScriptValue& value);
    void PushBox(lua_State* L, const ScriptValue& value, const void* address, const ScriptType& type);
    void PushNewBox(lua_State* L, const ScriptValue& value, const ScriptType& type, bool isBorrowed);
    void PushMetatable(lua_State* L, const ScriptType& type);
    void PushClass(lua_State* L, const ScriptType& type);
    void MakeMetatable(lua_State* L, const ScriptType& type);
    void MakeClass(lua_State* L, const ScriptType& type);
    /// None for a value that isn't ours.
    Box* FindBox(lua_State* L, int place) const;
    const ScriptType* FindClass(lua_State* L, int place) const;
    bool HasOurMetatable(lua_State* L, int place) const;
    /// The value in the box at the place.
    static ScriptValue ValueIn(const Box& box);
    ScriptValue ObjectAt(lua_State* L, int place) const;

    static int IndexObject(LuaCore& core, lua_State* L);
    static int SetField(LuaCore& core, lua_State* L);
    static int IndexClass(LuaCore& core, lua_State* L);
    static int SetStaticField(LuaCore& core, lua_State* L);
    static int CallMethod(LuaCore& core, lua_State* L);
    static int CallStatic(LuaCore& core, lua_State* L);
    static int Construct(LuaCore& core, lua_State* L);
    static int CallClientFunction(LuaCore& core, lua_State* L);
    static int AreEqual(LuaCore& core, lua_State* L);
    static int Describe(LuaCore& core, lua_State* L);

    void Release(int id);

    lua_State* m_main = nullptr;
    lua_State* m_current = nullptr;
    std::shared_ptr<bool> m_lease; // objects that scripts have only for the length of the present call
    int m_running = 0;             // calls into Lua, one inside the other
    bool m_isTooDeep = false;      // too many: all of them end
    LuaWatch m_watch;
    std::vector<std::function<void()>> m_whenIdle;
    int m_objects = 0;    // by address, as long as a script has them
    int m_metatables = 0; // by type
    int m_classes = 0;    // by type
    int m_newLong = 0;
    int m_kindOfLong = 0;
    std::mutex m_mutex;
    std::vector<int> m_dropped; // references that other threads have dropped
};
