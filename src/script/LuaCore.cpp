/*
 * Carries values and calls both ways between a LuaJIT machine and the client's described types.
 * Client objects and records travel as userdata boxes, whose metatables, like the class tables,
 * are built on first use and kept in the registry. Call and Resume run scripts under a Lease,
 * which counts the nesting and ends the borrowed boxes afterwards. In the other direction a
 * closure made by PushFunction goes through Guard, which turns C++ exceptions into Lua errors.
 * Guard also sets m_current, so a client function called from a coroutine calls back on that
 * coroutine's stack.
 */
#include "script/LuaCore.h"

#include "engine/App.h"
#include "engine/base/Log.h"
#include "script/ScriptClass.h"
#include "util/EnumNames.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <cmath>
#include <new>

namespace
{

constexpr int TypeOfLong = 10; // what LuaJIT answers for its 64-bit integers
constexpr int Deepest = 100;   // of calls between scripts and client, one inside the other

/// A function of the scripts, as the client holds it.
struct LuaFunction
{
    std::shared_ptr<const LuaRef> ref;

    ScriptValue operator()(const ScriptValue::List& arguments) const
    {
        // A failed call and one without results both give nothing, and of several results only the
        // first is passed on.
        const auto results = ref->Core().Call([this](lua_State* L) { LuaCore::Push(L, *ref); }, arguments);
        return results && !results->empty() ? results->front() : ScriptValue();
    }
};

// Message handler for the protected call in Call. It runs before the stack unwinds, so the
// traceback still shows the calls that led to the error; level 1 leaves out the handler itself.
int AddTraceback(lua_State* L)
{
    const char* const text = lua_tostring(L, 1);
    luaL_traceback(L, L, text ? text : luaL_typename(L, 1), 1);
    return 1;
}

// PushElement runs this inside a protected call, because the lookup may reach an __index that
// raises an error.
int GetElement(lua_State* L)
{
    lua_gettable(L, 1);
    return 1;
}

/// Sets the stack back to its height, also when something is thrown.
struct StackHeight
{
    explicit StackHeight(lua_State* state) : L(state), top(lua_gettop(state)) {}
    ~StackHeight() { lua_settop(L, top); }
    lua_State* const L;
    const int top;
};

void Reserve(lua_State* L, size_t places)
{
    // The 20 spare places are for the pushes' own work. PushList and PushPairs ask again at each
    // level, so nested tables get room as they go deeper.
    if (!lua_checkstack(L, static_cast<int>(places) + 20))
    {
        throw std::runtime_error("a value for the scripts is too deep");
    }
}

std::string KeyAt(lua_State* L, int place)
{
    size_t length = 0;
    // A number is refused rather than converted, since lua_tolstring would turn it into a string
    // right on the stack.
    const char* const text = lua_type(L, place) == LUA_TSTRING ? lua_tolstring(L, place, &length) : nullptr;
    return text ? std::string(text, length) : throw std::runtime_error("members have names");
}

/// Pushes what a table of the registry keeps for the type; the first time it is what make() pushes.
template <class Make>
void PushKept(lua_State* L, int table, const ScriptType& type, Make make)
{
    // The type's address is the key, so a type has to stay where it is as long as the machine
    // lives.
    void* const key = const_cast<ScriptType*>(&type);
    lua_rawgeti(L, LUA_REGISTRYINDEX, table);
    lua_pushlightuserdata(L, key);
    lua_rawget(L, -2);
    if (lua_isnil(L, -1))
    {
        lua_pop(L, 1);
        // This must leave exactly one value. With the key and a copy above it, the table lies at
        // -4.
        make();
        lua_pushlightuserdata(L, key);
        lua_pushvalue(L, -2);
        lua_rawset(L, -4);
    }
    lua_remove(L, -2);
}

} // namespace

/// What a userdata of ours holds.
struct LuaCore::Box
{
    ScriptValue value;
    const ScriptType* type;
    std::shared_ptr<const bool> lease; // none: good for as long as the script wants
};

// --- life

LuaCore::LuaCore() : m_main(luaL_newstate()), m_current(m_main)
{
    if (!m_main)
    {
        throw std::bad_alloc();
    }
    luaL_openlibs(m_main);

    const auto keepTable = [this]
    {
        lua_newtable(m_main);
        return luaL_ref(m_main, LUA_REGISTRYINDEX);
    };
    lua_newtable(m_main);
    lua_newtable(m_main);
    // Weak values let the table find the box of an address without keeping it alive; the box goes
    // once no script holds it.
    lua_pushliteral(m_main, "v");
    lua_setfield(m_main, -2, "__mode");
    lua_setmetatable(m_main, -2);
    m_objects = luaL_ref(m_main, LUA_REGISTRYINDEX);
    m_metatables = keepTable();
    m_classes = keepTable();

    // Only Lua itself can make its 64-bit integers; their bytes can be reached.
    constexpr const char* Longs = R"(
        local ffi = require("ffi")
        local long, ulong = ffi.typeof("int64_t"), ffi.typeof("uint64_t")
        return function(unsigned) return unsigned and ulong() or long() end,
               function(value) return ffi.istype(long, value) and 1 or ffi.istype(ulong, value) and 2 or 0 end)";
    if (luaL_dostring(m_main, Longs))
    {
        LogError(m_main);
        lua_settop(m_main, 0);
        return;
    }
    // luaL_ref takes the topmost value, so the second of the chunk's two functions is stored
    // first.
    m_kindOfLong = luaL_ref(m_main, LUA_REGISTRYINDEX);
    m_newLong = luaL_ref(m_main, LUA_REGISTRYINDEX);
}

LuaCore::~LuaCore()
{
    Close();
}

void LuaCore::Close()
{
    // m_main is emptied before lua_close, because closing runs the __gc of the boxes. A box may
    // hold the last reference to a script's function, whose Release then finds no machine and
    // leaves the registry alone. A second Close does nothing.
    if (lua_State* const L = std::exchange(m_main, nullptr))
    {
        m_current = nullptr;
        lua_close(L);
    }
}

void LuaCore::WhenIdle(std::function<void()> call)
{
    if (m_running == 0)
    {
        call();
        return;
    }
    m_whenIdle.push_back(std::move(call));
}

LuaRef::~LuaRef()
{
    m_core->Release(m_id);
}

void LuaCore::Release(int id)
{
    // The registry isn't made for several threads. Ids dropped on another one wait in m_dropped
    // until the next Keep.
    if (engine::App::IsMainThread())
    {
        if (m_main)
        {
            luaL_unref(m_main, LUA_REGISTRYINDEX, id);
        }
        return;
    }
    const std::lock_guard lock(m_mutex);
    m_dropped.push_back(id);
}

std::shared_ptr<const LuaRef> LuaCore::Keep(lua_State* L)
{
    std::vector<int> dropped;
    {
        // The ids are swapped out so that the lock isn't held while the registry is worked on.
        // They are freed before luaL_ref, which can then use one of them again.
        const std::lock_guard lock(m_mutex);
        dropped.swap(m_dropped);
    }
    for (const int id : dropped)
    {
        luaL_unref(L, LUA_REGISTRYINDEX, id);
    }
    return std::make_shared<const LuaRef>(shared_from_this(), luaL_ref(L, LUA_REGISTRYINDEX));
}

// --- from the client to Lua

void LuaCore::Push(lua_State* L, const ScriptValue& value)
{
    std::visit(
        [&](const auto& held)
        {
            using T = std::remove_cvref_t<decltype(held)>;
            if constexpr (std::is_same_v<T, std::monostate>)
            {
                lua_pushnil(L);
            }
            else if constexpr (std::is_same_v<T, bool>)
            {
                lua_pushboolean(L, held);
            }
            else if constexpr (std::is_integral_v<T> && sizeof(T) == sizeof(int64_t))
            {
                // A double holds whole numbers below 2^53 exactly, so 9007199254740991 is pushed
                // as a plain number. 9007199254740993 rounds to 2^53 in the cast, fails the
                // comparison and goes as a 64-bit integer, taken from the original bytes.
                const auto number = static_cast<double>(held);
                if (std::abs(number) < 0x1p53)
                {
                    lua_pushnumber(L, number);
                }
                else
                {
                    PushLong(L, &held, std::is_unsigned_v<T>);
                }
            }
            else if constexpr (std::is_arithmetic_v<T>)
            {
                lua_pushnumber(L, held);
            }
            else if constexpr (std::is_same_v<T, std::string>)
            {
                lua_pushlstring(L, held.data(), held.size());
            }
            else if constexpr (std::is_same_v<T, engine::Ref<engine::Object>>)
            {
                if (held)
                {
                    PushBox(L, value, held.Get(), *ScriptTypes::OfObject(*held));
                }
                else
                {
                    lua_pushnil(L);
                }
            }
            else if constexpr (std::is_same_v<T, ScriptValue::Record>)
            {
                PushRecord(L, value, held);
            }
            else if constexpr (std::is_same_v<T, ScriptValue::List>)
            {
                PushList(L, held);
            }
            else if (const auto* const function = held.template target<LuaFunction>();
                     function && &function->ref->Core() == this)
            {
                // A function from this machine goes back as itself, so scripts see the very
                // function they handed out. One from another machine is wrapped like any client
                // function.
                Push(L, *function->ref);
            }
            else
            {
                PushClientFunction(L, value);
            }
        },
        value.Held());
}

void LuaCore::PushLong(lua_State* L, const void* value, bool isUnsigned)
{
    // Lua makes a new zero of the right type, whose eight bytes are then overwritten. No other
    // value changes, as this one was made for this push alone.
    lua_rawgeti(L, LUA_REGISTRYINDEX, m_newLong);
    lua_pushboolean(L, isUnsigned);
    lua_call(L, 1, 1);
    std::copy_n(static_cast<const char*>(value), sizeof(int64_t),
                static_cast<char*>(const_cast<void*>(lua_topointer(L, -1))));
}

void LuaCore::PushList(lua_State* L, const ScriptValue::List& list)
{
    Reserve(L, 0);
    lua_createtable(L, static_cast<int>(list.size()), 0);
    for (size_t i = 0; i < list.size(); ++i)
    {
        Push(L, list[i]);
        // Lua counts from 1. An element that is nothing leaves a gap: of {a, nothing, b} the
        // script gets entries 1 and 3.
        lua_rawseti(L, -2, static_cast<int>(i + 1));
    }
}

void LuaCore::PushPairs(lua_State* L, const ScriptPairs& pairs)
{
    Reserve(L, 0);
    lua_createtable(L, 0, static_cast<int>(pairs.items.size()));
    for (const auto& [key, mapped] : pairs.items)
    {
        // Lua raises an error for nil as a key, so such a pair is left out. When a key comes twice
        // the later pair wins.
        if (!key.IsNothing())
        {
            Push(L, key);
            Push(L, mapped);
            lua_rawset(L, -3);
        }
    }
}

void LuaCore::PushRecord(lua_State* L, const ScriptValue& value, const ScriptValue::Record& record)
{
    const std::type_info& type = *record.type->type;
    if (type == typeid(LuaTable))
    {
        // A registry id means something only in its own machine. A table from another one is
        // therefore boxed like other records further down.
        const LuaRef& ref = static_cast<const LuaTable*>(record.data.get())->Reference();
        if (&ref.Core() == this)
        {
            Push(L, ref);
            return;
        }
    }
    if (type == typeid(ScriptPairs))
    {
        PushPairs(L, *static_cast<const ScriptPairs*>(record.data.get()));
    }
    else if (type == typeid(ScriptType))
    {
        PushClass(L, *static_cast<const ScriptType*>(record.data.get()));
    }
    else if (type == typeid(ScriptInstance))
    {
        PushNewBox(L, value, *static_cast<const ScriptInstance*>(record.data.get())->type, false);
    }
    else if (record.data.use_count() == 0)
    {
        // The pointer owns nothing, so the record is the client's own and may be gone after the
        // call. It gets a new box with a lease and isn't entered in m_objects.
        PushNewBox(L, value, *ScriptTypes::OfClass(*record.type), true);
    }
    else
    {
        PushBox(L, value, record.data.get(), *ScriptTypes::OfClass(*record.type));
    }
}

void LuaCore::PushClientFunction(lua_State* L, const ScriptValue& value)
{
    // The box becomes the closure's third upvalue and keeps the function alive until Lua collects
    // the closure. CallClientFunction needs no pointer, hence the null.
    PushNewBox(L, value, *ScriptTypes::Find("function"), false);
    PushFunction<CallClientFunction>(L, nullptr, 1);
}

// Pushes the box that scripts already have for the address, or makes one and enters it, so an
// object stays the same userdata and can serve as a table key. The value must be an object or a
// record, since isSame reads it as one of the two.
void LuaCore::PushBox(lua_State* L, const ScriptValue& value, const void* address, const ScriptType& type)
{
    lua_rawgeti(L, LUA_REGISTRYINDEX, m_objects);
    lua_pushlightuserdata(L, const_cast<void*>(address));
    lua_rawget(L, -2);
    const Box* const known = static_cast<const Box*>(lua_touserdata(L, -1));
    const auto isSame = [&]
    {
        // Another object may have come to lie at the address, and a record begins where its first member does.
        const auto* const object = std::get_if<engine::Ref<engine::Object>>(&value.Held());
        const auto* const record = std::get_if<ScriptValue::Record>(&value.Held());
        const auto* const knownObject = std::get_if<engine::Ref<engine::Object>>(&known->value.Held());
        const auto* const knownRecord = std::get_if<ScriptValue::Record>(&known->value.Held());
        return object ? knownObject && *knownObject == *object
                      : knownRecord && knownRecord->type == record->type && knownRecord->readOnly == record->readOnly;
    };
    if (known && isSame())
    {
        lua_remove(L, -2);
        return;
    }
    lua_pop(L, 1);
    // The new box takes over the address. An older one that a script still holds keeps its own
    // value but is no longer found here.
    PushNewBox(L, value, type, false);
    lua_pushlightuserdata(L, const_cast<void*>(address));
    lua_pushvalue(L, -2);
    lua_rawset(L, -4);
    lua_remove(L, -2);
}

void LuaCore::PushNewBox(lua_State* L, const ScriptValue& value, const ScriptType& type, bool isBorrowed)
{
    // The first borrowed value of a call creates the lease and later ones share it, so a single
    // write at the end of the call ends them all.
    if (isBorrowed && !m_lease)
    {
        m_lease = std::make_shared<bool>(true);
    }
    // The metatable is fetched before the box is built, so the box gets its __gc at once. If
    // making the metatable failed after that, the value inside would never be destroyed.
    PushMetatable(L, type);
    new (lua_newuserdata(L, sizeof(Box))) Box{value, &type, isBorrowed ? m_lease : nullptr};
    lua_insert(L, -2);
    lua_setmetatable(L, -2);
}

void LuaCore::PushMetatable(lua_State* L, const ScriptType& type)
{
    PushKept(L, m_metatables, type, [&] { MakeMetatable(L, type); });
}

void LuaCore::MakeMetatable(lua_State* L, const ScriptType& type)
{
    lua_newtable(L);
    lua_pushlightuserdata(L, this);
    // Entry 1 is the mark by which HasOurMetatable knows the values of this machine.
    lua_rawseti(L, -2, 1);
    lua_pushcfunction(L,
                      [](lua_State* state)
                      {
                          // Lua frees the memory itself but knows nothing of the C++ members, so
                          // they are destroyed here.
                          static_cast<Box*>(lua_touserdata(state, 1))->~Box();
                          return 0;
                      });
    lua_setfield(L, -2, "__gc");
    lua_newtable(L); // methods that were asked for
    // The empty table becomes the third upvalue, shared by all boxes that have this metatable.
    PushFunction<IndexObject>(L, &type, 1);
    lua_setfield(L, -2, "__index");
    PushFunction<SetField>(L, &type);
    lua_setfield(L, -2, "__newindex");
    PushFunction<AreEqual>(L, &type);
    lua_setfield(L, -2, "__eq");
    PushFunction<Describe>(L, &type);
    lua_setfield(L, -2, "__tostring");
    // Lua looks for operators in the metatable itself and doesn't go through __index. Signs the
    // type lacks stay unset, and Lua then raises its own error.
    for (const char* const sign : {"__add", "__sub", "__mul", "__div", "__unm", "__call"})
    {
        if (const ScriptType::Overloads* const methods = type.FindMethods(sign))
        {
            PushFunction<CallMethod>(L, methods);
            lua_setfield(L, -2, sign);
        }
    }
}

void LuaCore::PushClass(lua_State* L, const ScriptType& type)
{
    PushKept(L, m_classes, type, [&] { MakeClass(L, type); });
}

void LuaCore::MakeClass(lua_State* L, const ScriptType& type)
{
    lua_newtable(L);
    // Names of values become plain entries of the class table, so reading one doesn't reach
    // IndexClass.
    for (size_t i = 0; type.values && i < type.values->Names().size(); ++i)
    {
        lua_pushinteger(L, type.values->Values()[i]);
        lua_setfield(L, -2, type.values->Names()[i].c_str());
    }
    lua_newtable(L);
    lua_pushlightuserdata(L, this);
    lua_rawseti(L, -2, 1);
    // FindClass reads the type from entry 2 when a script passes the class itself as a value.
    lua_pushlightuserdata(L, const_cast<ScriptType*>(&type));
    lua_rawseti(L, -2, 2);
    PushFunction<IndexClass>(L, &type);
    lua_setfield(L, -2, "__index");
    PushFunction<SetStaticField>(L, &type);
    lua_setfield(L, -2, "__newindex");
    PushFunction<Construct>(L, &type);
    lua_setfield(L, -2, "__call");
    lua_setmetatable(L, -2);
}

// --- from Lua to the client

bool LuaCore::HasOurMetatable(lua_State* L, int place) const
{
    // Without a metatable nothing is pushed, so there is nothing to take off. Otherwise the
    // metatable and its entry 1 both go.
    if (!lua_getmetatable(L, place))
    {
        return false;
    }
    lua_rawgeti(L, -1, 1);
    const bool ours = lua_islightuserdata(L, -1) && lua_touserdata(L, -1) == this;
    lua_pop(L, 2);
    return ours;
}

LuaCore::Box* LuaCore::FindBox(lua_State* L, int place) const
{
    // Class tables carry the same mark, so the mark alone doesn't prove that there is a box.
    return lua_type(L, place) == LUA_TUSERDATA && HasOurMetatable(L, place)
               ? static_cast<Box*>(lua_touserdata(L, place))
               : nullptr;
}

const ScriptType* LuaCore::FindClass(lua_State* L, int place) const
{
    if (!HasOurMetatable(L, place))
    {
        return nullptr;
    }
    lua_getmetatable(L, place);
    lua_rawgeti(L, -1, 2);
    const auto* const type = static_cast<const ScriptType*>(lua_touserdata(L, -1));
    lua_pop(L, 2);
    return type;
}

ScriptValue LuaCore::ValueIn(const Box& box)
{
    const auto* const object = std::get_if<engine::Ref<engine::Object>>(&box.value.Held());
    // A borrowed value counts as nothing once its call has ended. Push boxes no empty reference,
    // so one that is empty here has become so since.
    if ((box.lease && !*box.lease) || (object && !*object))
    {
        return {};
    }
    return ScriptInstance::Present(box.value);
}

ScriptValue LuaCore::ObjectAt(lua_State* L, int place) const
{
    const Box* const box = FindBox(L, place);
    return box ? ValueIn(*box) : ScriptValue();
}

ScriptValue LuaCore::Read(lua_State* L, int place)
{
    switch (lua_type(L, place))
    {
    case LUA_TNONE:
    case LUA_TNIL:
        return {};
    case LUA_TBOOLEAN:
        return lua_toboolean(L, place) != 0;
    case LUA_TNUMBER:
    {
        // Whole numbers become the smallest integer type that holds them: 7 gives an int32_t and
        // 3000000000 an int64_t. 2.5 doesn't survive the way to an integer and back, so it stays a
        // double.
        const double number = lua_tonumber(L, place);
        const auto integer = ToInt<int64_t>(number);
        if (static_cast<double>(integer) != number)
        {
            return number;
        }
        return ToInt(number) == integer ? ScriptValue(static_cast<int32_t>(integer)) : ScriptValue(integer);
    }
    case LUA_TSTRING:
    {
        size_t length = 0;
        const char* const text = lua_tolstring(L, place, &length);
        return std::string(text, length);
    }
    case LUA_TFUNCTION:
        // A client function that went through a script comes back as the original value, not
        // wrapped a second time. Its box lies where PushClientFunction put it, in upvalue 3.
        if (lua_tocfunction(L, place) == &Enter<CallClientFunction>)
        {
            lua_getupvalue(L, place, 3);
            const Box* const function = static_cast<const Box*>(lua_touserdata(L, -1));
            lua_pop(L, 1);
            return function->value;
        }
        // Keep takes the topmost value away, so it is given a copy and the stack stays as high as
        // before.
        lua_pushvalue(L, place);
        return ScriptValue::Function(LuaFunction{Keep(L)});
    case LUA_TTABLE:
        if (const ScriptType* const type = FindClass(L, place))
        {
            return type;
        }
        break;
    case LUA_TUSERDATA:
        if (const Box* const box = FindBox(L, place))
        {
            return ValueIn(*box);
        }
        break;
    case TypeOfLong:
        return ReadLong(L, place);
    default:
        break;
    }
    // Other tables, coroutines and foreign userdata are held by reference, so pushing them later
    // gives the script the same value again.
    lua_pushvalue(L, place);
    return std::make_shared<LuaTable>(Keep(L));
}

ScriptValue::List LuaCore::ReadAll(lua_State* L, int from)
{
    ScriptValue::List list;
    const int top = lua_gettop(L);
    // A method called without even its object has top 0 and from 2, which makes -1; the limit
    // turns that into an empty list.
    list.reserve(std::max(top - from + 1, 0));
    for (int place = from; place <= top; ++place)
    {
        list.push_back(Read(L, place));
    }
    return list;
}

// Asks Lua which 64-bit type the value has, as the C interface only gives its bytes. The place
// must count from the bottom, because the function is pushed before the value is copied.
ScriptValue LuaCore::ReadLong(lua_State* L, int place)
{
    const void* const bytes = lua_topointer(L, place);
    lua_rawgeti(L, LUA_REGISTRYINDEX, m_kindOfLong);
    lua_pushvalue(L, place);
    lua_call(L, 1, 1);
    const int kind = static_cast<int>(lua_tointeger(L, -1));
    lua_pop(L, 1);
    switch (kind)
    {
    case 1:
        return *static_cast<const int64_t*>(bytes);
    case 2:
        return *static_cast<const uint64_t*>(bytes);
    default:
        throw std::runtime_error("the client doesn't take this kind of number");
    }
}

// --- calls into Lua

void LuaCore::PushElement(lua_State* L, int table, std::string_view key)
{
    // The pushes below would shift a relative place, so it is made absolute: with five values on
    // the stack, -1 becomes 5 + 1 - 1 = 5. Pseudo-indices such as the registry's stay as they are.
    table = table < 0 && table > LUA_REGISTRYINDEX ? lua_gettop(L) + 1 + table : table;
    lua_pushcfunction(L, GetElement);
    lua_pushvalue(L, table);
    lua_pushlstring(L, key.data(), key.size());
    if (lua_pcall(L, 2, 1, 0) != 0)
    {
        // The error message is dropped without being logged, and nil takes its place.
        lua_pop(L, 1);
        lua_pushnil(L);
    }
}

/// One call into Lua. What scripts get of the client's own objects during it is good up to its end.
struct LuaCore::Lease
{
    // The outer call's lease is set aside, so that the end of an inner call doesn't end what the
    // outer script has borrowed.
    explicit Lease(LuaCore& called) : core(called), outer(std::exchange(called.m_lease, nullptr)) { ++core.m_running; }
    ~Lease()
    {
        if (core.m_lease)
        {
            *core.m_lease = false;
        }
        core.m_lease = std::move(outer);
        if (--core.m_running == 0)
        {
            core.m_isTooDeep = false;
            // The list is emptied before its calls run, since one of them may start a script that
            // puts new ones in it. m_running is already 0, so a direct WhenIdle from here runs at
            // once.
            for (const auto& call : std::exchange(core.m_whenIdle, {}))
            {
                call();
            }
        }
    }
    LuaCore& core;
    std::shared_ptr<bool> outer;
};

std::string LuaCore::ScriptOfTop(lua_State* L)
{
    // lua_getinfo with ">" needs a function and takes it off the stack, hence this check and the
    // copy below. Other callable values are named by their type.
    if (!lua_isfunction(L, -1))
    {
        return luaL_typename(L, -1);
    }
    lua_Debug facts{};
    lua_pushvalue(L, -1);
    lua_getinfo(L, ">S", &facts);
    return facts.short_src;
}

/// Scripts and client that call each other without end would use up the stack. Every one of the calls fails then, since
/// each of them might go on to call again.
void LuaCore::CheckDepth()
{
    // With 101 calls inside each other the next client function throws. LogError then sets
    // m_isTooDeep, so Guard fails at each level on the way out, until the outermost Lease clears
    // the flag.
    if (m_isTooDeep || m_running > Deepest)
    {
        throw std::runtime_error("scripts and client call each other without end");
    }
}

/// Of calls that are too deep only the innermost.
void LuaCore::LogError(lua_State* L)
{
    // exchange returns the old flag while it stores the new one. The first error beyond the depth
    // is therefore logged and those after it are not; an ordinary error leaves the flag false.
    if (!std::exchange(m_isTooDeep, m_isTooDeep || m_running > Deepest))
    {
        const char* const text = lua_tostring(L, -1);
        engine::Log::Error("[Lua] {}", text ? text : luaL_typename(L, -1));
    }
}

std::optional<ScriptValue::List> LuaCore::Call(const std::function<void(lua_State*)>& pushFunction,
                                               const ScriptValue::List& arguments)
{
    if (!engine::App::IsMainThread())
    {
        engine::Log::Error("[Lua] Another thread has called a script");
        return std::nullopt;
    }
    lua_State* const L = m_current;
    if (!L)
    {
        return std::nullopt;
    }
    const auto self = shared_from_this(); // the script may end whoever owns the machine
    // The order of these locals matters. On the way out the stack is set back first, then the
    // Lease runs the waiting calls, which may close the machine, and self lets go last.
    const Lease lease(*this);
    const StackHeight height(L);
    Reserve(L, arguments.size());
    // The handler lies at height.top + 1 and the function above it. With a height of 3 these are 4
    // and 5, and since results replace the function, they are read from 5 on.
    lua_pushcfunction(L, AddTraceback);
    pushFunction(L);
    // The name has to be taken before the arguments cover the function.
    const LuaWatch::Call watched(m_watch, ScriptOfTop(L));
    for (const ScriptValue& argument : arguments)
    {
        Push(L, argument);
    }
    if (lua_pcall(L, static_cast<int>(arguments.size()), LUA_MULTRET, height.top + 1) != 0)
    {
        LogError(L);
        return std::nullopt;
    }
    return ReadAll(L, height.top + 2);
}

LuaCore::Progress LuaCore::Resume(const LuaRef& thread, const std::string& script, ScriptValue& wait)
{
    lua_State* const L = m_current;
    if (!L)
    {
        return Progress::Ended;
    }
    const auto self = shared_from_this();
    const Lease lease(*this);
    const LuaWatch::Call watched(m_watch, script);
    const StackHeight height(L);
    Push(L, thread);
    lua_State* const routine = lua_tothread(L, -1);
    // A coroutine that hasn't started holds its function and the arguments: a stack of 3 means 2
    // arguments. One that waits goes on without any.
    const int status = lua_resume(routine, lua_status(routine) == LUA_YIELD ? 0 : lua_gettop(routine) - 1);
    if (status == LUA_YIELD)
    {
        // Only the first yielded value counts; a bare yield leaves the place empty, which reads as
        // nothing. The stack is then cleared for the next resume.
        wait = Read(routine, 1);
        lua_settop(routine, 0);
        return Progress::Waits;
    }
    if (status == 0)
    {
        return Progress::Ended;
    }
    const char* const text = lua_tostring(routine, -1);
    // A failed coroutine keeps its stack, so the traceback can still be taken now, without a
    // handler. It is written to L, where LogError looks for it.
    luaL_traceback(L, routine, text ? text : luaL_typename(routine, -1), 0);
    LogError(L);
    return Progress::Failed;
}

// --- calls from Lua

int LuaCore::Guard(Function function, lua_State* L)
{
    // Calls that the client makes from here must use the stack of the coroutine that is running,
    // not the one that was current before. Each way out of the try block reaches the line that
    // puts it back.
    lua_State* const caller = std::exchange(m_current, L);
    int results = -1;
    try
    {
        CheckDepth();
        results = function(*this, L);
        // The function may have called a script that went too deep and taken the failure for a
        // plain empty result. The second check makes it fail as well.
        CheckDepth();
    }
    catch (const std::exception& error)
    {
        // Level 1 is the script line that called the client, so the message starts with its place.
        // The -1 left in results tells Enter to raise what lies on top.
        luaL_where(L, 1);
        lua_pushstring(L, error.what());
        lua_concat(L, 2);
    }
    catch (...)
    {
        // An error of Lua's own, whose text lies on the stack, or something that the client threw.
        if (!lua_isstring(L, -1))
        {
            lua_pushliteral(L, "the client has failed");
        }
    }
    m_current = caller;
    return results;
}

int LuaCore::IndexObject(LuaCore& core, lua_State* L)
{
    // A method found earlier is answered from the upvalue table, without searching the type. Keys
    // are looked up raw, so a key that isn't a string simply isn't found and goes on to KeyAt.
    lua_pushvalue(L, 2);
    lua_rawget(L, FurtherUpvalue);
    if (!lua_isnil(L, -1))
    {
        return 1;
    }
    const auto& type = Upvalue<ScriptType>(L);
    const std::string name = KeyAt(L, 2);
    if (const ScriptType::Field* const field = type.FindField(name); field && !field->isStatic && !field->isHidden)
    {
        // A field is read anew each time and never stored, as its value belongs to the object.
        core.Push(L, field->get(core.ObjectAt(L, 1)));
        return 1;
    }
    const ScriptType::Overloads* const methods = type.FindMethods(name);
    // The first overload speaks for the whole set, both for being static and for being hidden.
    if (!methods || methods->front().isStatic || methods->front().isHidden)
    {
        throw std::runtime_error(type.name + " has no " + name);
    }
    // The closure isn't bound to an object, which comes as the first argument with each call, so
    // one per type is enough. rawset uses up the key and the copy, and the closure remains as the
    // result.
    core.PushFunction<CallMethod>(L, methods);
    lua_pushvalue(L, 2);
    lua_pushvalue(L, -2);
    lua_rawset(L, FurtherUpvalue);
    return 1;
}

int LuaCore::SetField(LuaCore& core, lua_State* L)
{
    const auto& type = Upvalue<ScriptType>(L);
    const std::string name = KeyAt(L, 2);
    const ScriptType::Field* const field = type.FindField(name);
    // A field without a setter can be read but not written, and the script gets the same error as
    // for an unknown name.
    if (!field || !field->set || field->isStatic || field->isHidden)
    {
        throw std::runtime_error(type.name + " has no " + name + " that can be set");
    }
    field->set(core.ObjectAt(L, 1), core.Read(L, 3));
    return 0;
}

int LuaCore::IndexClass(LuaCore& core, lua_State* L)
{
    const auto& type = Upvalue<ScriptType>(L);
    const std::string name = KeyAt(L, 2);
    if (const ScriptType::Field* const field = type.FindField(name); field && field->isStatic && !field->isHidden)
    {
        core.Push(L, field->get({}));
        return 1;
    }
    const ScriptType::Overloads* const methods = type.FindMethods(name);
    if (!methods || !methods->front().isStatic || methods->front().isHidden)
    {
        throw std::runtime_error(type.name + " has no static " + name);
    }
    core.PushFunction<CallStatic>(L, methods);
    lua_pushvalue(L, 2);
    lua_pushvalue(L, -2);
    // The method is stored in the class table itself, so Lua finds it there next time and doesn't
    // call __index. A raw set is needed, as an ordinary one would end up in SetStaticField.
    lua_rawset(L, 1);
    return 1;
}

int LuaCore::SetStaticField(LuaCore& core, lua_State* L)
{
    const auto& type = Upvalue<ScriptType>(L);
    const std::string name = KeyAt(L, 2);
    const ScriptType::Field* const field = type.FindField(name);
    if (!field || !field->set || !field->isStatic || field->isHidden)
    {
        throw std::runtime_error(type.name + " has no static " + name + " that can be set");
    }
    field->set({}, core.Read(L, 3));
    return 0;
}

int LuaCore::CallMethod(LuaCore& core, lua_State* L)
{
    const auto& methods = Upvalue<ScriptType::Overloads>(L);
    // For object:move(1, 2) the object lies at 1 and the list is {1, 2}. The operators come here
    // too: in a + b the list holds just b.
    core.Push(L, ScriptTypes::Call(methods, core.ObjectAt(L, 1), core.ReadAll(L, 2)));
    return 1;
}

int LuaCore::CallStatic(LuaCore& core, lua_State* L)
{
    // Static methods are called with a dot, so the arguments begin at 1 and there is no object.
    core.Push(L, ScriptTypes::Call(Upvalue<ScriptType::Overloads>(L), {}, core.ReadAll(L, 1)));
    return 1;
}

int LuaCore::Construct(LuaCore& core, lua_State* L)
{
    const auto& type = Upvalue<ScriptType>(L);
    if (type.constructors.empty())
    {
        throw std::runtime_error(type.name + " can't be made by a script");
    }
    // Lua puts the called class table at 1, so the constructor's own arguments begin at 2.
    core.Push(L, ScriptTypes::Call(type.constructors, {}, core.ReadAll(L, 2)));
    return 1;
}

int LuaCore::CallClientFunction(LuaCore& core, lua_State* L)
{
    const auto* const box = static_cast<const Box*>(lua_touserdata(L, FurtherUpvalue));
    const auto function = std::get<ScriptValue::Function>(box->value.Held());
    core.Push(L, function(core.ReadAll(L, 1)));
    return 1;
}

// Lua doesn't ask for the same userdata twice over, so this compares two different boxes. The
// type's own __eq decides if there is one, otherwise the address.
int LuaCore::AreEqual(LuaCore& core, lua_State* L)
{
    const auto& type = Upvalue<ScriptType>(L);
    const ScriptValue left = core.ObjectAt(L, 1);
    const ScriptValue right = core.ObjectAt(L, 2);
    if (const ScriptType::Overloads* const compare = type.FindMethods("__eq"))
    {
        core.Push(L, ScriptTypes::Call(*compare, left, {right}));
        return 1;
    }
    const auto addressOf = [](const ScriptValue& value) -> const void*
    {
        const auto* const record = std::get_if<ScriptValue::Record>(&value.Held());
        return record ? record->data.get() : value.As<engine::Object*>();
    };
    // A borrowed record that was pushed twice has two boxes but one address, so the two count as
    // equal.
    lua_pushboolean(L, addressOf(left) == addressOf(right));
    return 1;
}

int LuaCore::Describe(LuaCore& core, lua_State* L)
{
    const auto& type = Upvalue<ScriptType>(L);
    const ScriptValue value = core.ObjectAt(L, 1);
    const auto* const object = value.As<engine::Object*>();
    if (const ScriptType::Overloads* const describe = type.FindMethods("__tostring"))
    {
        core.Push(L, ScriptTypes::Call(*describe, value, {}));
    }
    else
    {
        // For a type Door, an object named Gate reads "Door Gate", a value that no longer exists
        // "Door (gone)" and a record just "Door".
        core.Push(L, object ? type.name + " " + object->Name() : value.IsNothing() ? type.name + " (gone)" : type.name);
    }
    return 1;
}
