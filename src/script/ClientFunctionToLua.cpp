/*
 * Lets Lua functions stand in for methods of the client. Start gives ScriptOverride two functions,
 * Check and CallLuaFunction; both find the class's row in the configuration table and, by way of
 * FindReplacements, the Lua table and function names it stands for. ReLoad fills that table, and
 * runs again when the server's copy arrives. ConvertReturnValue is separate from this path and
 * turns a script's value into the type that a name asks for.
 */
#include "script/ClientFunctionToLua.h"

#include "core/ScriptOverride.h"
#include "script/LuaManager.h"
#include "script/ScriptClass.h"
#include "tables/ConfigMgr.h"
#include "tables/NetMsg_Config.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <limits>
#include <map>
#include <set>
#include <stdexcept>

namespace
{

struct Replacements
{
    std::string luaName;
    // The transparent comparison lets a string_view be looked up without building a string for
    // each question.
    std::set<std::string, std::less<>> functions;
};

// Null if no row names the class. The row is fetched on each call, while the split names stay in
// byPath; a std::map doesn't move its entries when others are added, so pointers given out earlier
// remain valid.
const Replacements* FindReplacements(std::string_view className)
{
    static std::map<std::string, Replacements> byPath;
    const auto row = ClientToLuaFunctionCfgHelper::Instance().GetCfg(className);
    if (!row)
    {
        return nullptr;
    }
    const auto found = byPath.find(row->path);
    if (found != byPath.end())
    {
        return &found->second;
    }
    const std::vector<std::string> names = StringUtils::Split(row->luaFunctions, '|');
    // The name is what follows the last slash: "a/b/Shop" gives "Shop". Without a slash rfind
    // gives npos, and npos + 1 wraps to 0, so the whole path is taken. Names that are listed twice
    // fall together in the set.
    return &(byPath[row->path] = {row->path.substr(row->path.rfind('/') + 1), {names.begin(), names.end()}});
}

/// A number, or what a text or a flag says; held at the ends of the type's range.
template <class T>
T NumberFrom(const ScriptValue& value)
{
    if constexpr (std::is_integral_v<T>)
    {
        // Nothing stays 0 and a flag becomes 0 or 1. Other values are tried as a number first, and
        // only then read as a text.
        int64_t number = value.Is<bool>() ? value.As<bool>() : 0;
        if (!value.IsNothing() && !value.Is<bool>() && !value.Get(number))
        {
            const std::optional<int64_t> parsed = TryParseLong(value.As<std::string>());
            number = parsed ? *parsed : throw std::invalid_argument("this is no whole number");
        }
        // Clamped while still 64 bits wide, because the cast alone would wrap: for uint8_t 300
        // becomes 255 instead of 44, and -5 becomes 0.
        return static_cast<T>(
            std::clamp<int64_t>(number, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    }
    else
    {
        T number = value.Is<bool>() ? value.As<bool>() : 0;
        if (!value.IsNothing() && !value.Is<bool>() && !value.Get(number))
        {
            const std::optional<double> parsed = TryParseDouble(value.As<std::string>());
            number = static_cast<T>(parsed ? *parsed : throw std::invalid_argument("this is no number"));
        }
        return number;
    }
}

bool FlagFrom(const ScriptValue& value)
{
    if (value.IsNothing() || value.Is<bool>())
    {
        return value.As<bool>();
    }
    // Any number but 0 is true, 0.5 too. Texts are read only when this fails.
    if (double number = 0; value.Get(number))
    {
        return number != 0;
    }
    const std::optional<bool> flag = TryParseBool(value.As<std::string>());
    return flag ? *flag : throw std::invalid_argument("this is neither true nor false");
}

std::string TextFrom(const ScriptValue& value)
{
    std::string text;
    // Take fills the text while the condition is evaluated, which is complete before either branch
    // is read.
    return value.Is<bool>()                  ? ToText(value.As<bool>())
           : ScriptDetail::Take(value, text) ? text
                                             : throw std::invalid_argument("this is no text");
}

} // namespace

void ClientToLuaFunctionCfgHelper::ReLoad()
{
    const std::string& path = ConfigMgr::Instance().m_ClientToLuaFunctionCfg;
    // Scripts ask long before the server has sent its own table, which has to count at once all the same.
    NetMsg_Config::AddAction(path.substr(path.rfind('/') + 1), [this] { ReLoad(); });
    LoadByPath(path);
    // The rows have to be in place by now, since Check answers from them.
    ScriptOverride::AskAgain();
}

void ClientFunctionToLua::Start()
{
    ScriptOverride::SetHook({Check, CallLuaFunction});
}

void ClientFunctionToLua::Stop()
{
    ScriptOverride::SetHook({});
}

bool ClientFunctionToLua::Check(std::string_view className, std::string_view method)
{
    const Replacements* const replacements = FindReplacements(className);
    return replacements && replacements->functions.contains(method);
}

// Looks the row up again instead of relying on an earlier Check, so a class whose row has gone
// leads to no call rather than to a null pointer. Whether the method is in the list isn't tested
// again.
ScriptValue ClientFunctionToLua::CallLuaFunction(std::string_view className, std::string_view method,
                                                 const ScriptValue::List& parameters)
{
    if (const Replacements* const replacements = FindReplacements(className))
    {
        LuaUtil::CallMethod(replacements->luaName, method, parameters);
    }
    return {};
}

ScriptValue ClientFunctionToLua::ConvertReturnValue(const ScriptValue& value, std::string_view typeName)
{
    using Convert = ScriptValue (*)(const ScriptValue&);
    // The keys are views of literals, which last as long as the program. A char is 16 bits wide
    // here, so it is held between 0 and 65535, a byte between 0 and 255.
    static const std::map<std::string_view, Convert> conversions = {
        {"int", [](const ScriptValue& from) -> ScriptValue { return NumberFrom<int32_t>(from); }},
        {"float", [](const ScriptValue& from) -> ScriptValue { return NumberFrom<float>(from); }},
        {"double", [](const ScriptValue& from) -> ScriptValue { return NumberFrom<double>(from); }},
        {"bool", [](const ScriptValue& from) -> ScriptValue { return FlagFrom(from); }},
        {"byte", [](const ScriptValue& from) -> ScriptValue { return NumberFrom<uint8_t>(from); }},
        {"char", [](const ScriptValue& from) -> ScriptValue { return NumberFrom<uint16_t>(from); }},
        {"uint", [](const ScriptValue& from) -> ScriptValue { return NumberFrom<uint32_t>(from); }},
        {"long", [](const ScriptValue& from) -> ScriptValue { return NumberFrom<int64_t>(from); }},
        {"string", [](const ScriptValue& from) -> ScriptValue { return TextFrom(from); }},
    };
    const auto found = conversions.find(typeName);
    return found == conversions.end() ? value : found->second(value);
}
