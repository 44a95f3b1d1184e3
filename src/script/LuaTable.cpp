/*
 * Reads and calls tables of the scripts through short visits to the Lua stack. A method that looks
 * into a table makes an Access, which pushes the table, and works relative to the top; the
 * destructor then puts the stack back to its earlier height. On a closed machine there is no
 * stack, and the methods give empty results or false.
 */
#include "script/LuaTable.h"

#include "script/LuaCore.h"

namespace
{

/// The machine's present stack with the table on top; no stack when the machine is closed.
class Access
{
public:
    explicit Access(const LuaRef& table) : core(table.Core()), L(core.Current())
    {
        if (L)
        {
            LuaCore::Push(L, table);
        }
    }
    ~Access()
    {
        if (L)
        {
            lua_settop(L, m_place);
        }
    }

    LuaCore& core;
    lua_State* const L;

private:
    // Set after L but before the constructor's body pushes the table, by the order of the members,
    // so the destructor removes the table as well.
    const int m_place = L ? lua_gettop(L) : 0;
};

} // namespace

ScriptValue LuaTable::Get(std::string_view key) const
{
    const Access table(*m_ref);
    if (!table.L)
    {
        return {};
    }
    table.core.PushElement(table.L, -1, key);
    return table.core.Read(table.L, -1);
}

std::optional<ScriptValue::List> LuaTable::Call(std::string_view function, const ScriptValue::List& arguments) const
{
    const ScriptValue found = Get(function);
    if (!found.Is<ScriptValue::Function>() || found.IsNothing())
    {
        return std::nullopt;
    }
    return m_ref->Core().Call([&](lua_State* L) { m_ref->Core().Push(L, found); }, arguments);
}

ScriptValue::List LuaTable::Items() const
{
    const Access table(*m_ref);
    ScriptValue::List items;
    if (!table.L || !lua_istable(table.L, -1))
    {
        return items;
    }
    // Lua's own length may end at the first nil.
    constexpr size_t LargestGap = 16;
    size_t count = 0;
    // Stops after 16 nils in a row. For {1, nil, 3} count is 1, 1, then 3; the loop ends at 19
    // items, and resize cuts them to 3.
    for (int i = 1; items.size() < count + LargestGap; ++i)
    {
        lua_rawgeti(table.L, -1, i);
        items.push_back(table.core.Read(table.L, -1));
        count = items.back().IsNothing() ? count : items.size();
        lua_pop(table.L, 1);
    }
    items.resize(count);
    return items;
}

ScriptPairs LuaTable::Pairs() const
{
    const Access table(*m_ref);
    ScriptPairs pairs;
    if (table.L && lua_istable(table.L, -1))
    {
        lua_pushnil(table.L);
        while (lua_next(table.L, -2))
        {
            pairs.items.emplace_back(table.core.Read(table.L, -2), table.core.Read(table.L, -1));
            lua_pop(table.L, 1);
        }
    }
    return pairs;
}

bool LuaTable::IsSame(const LuaTable& other) const
{
    const Access mine(*m_ref);
    const Access theirs(*other.m_ref);
    return mine.L && mine.L == theirs.L && lua_rawequal(mine.L, -1, -2);
}

bool LuaTable::HasMetatable(const LuaTable& metatable) const
{
    // Pushed first, so that mine is on top for lua_getmetatable; with the metatable at -1, theirs
    // is then at -3.
    const Access theirs(*metatable.m_ref);
    const Access mine(*m_ref);
    return mine.L && lua_getmetatable(mine.L, -1) && lua_rawequal(mine.L, -1, -3);
}
