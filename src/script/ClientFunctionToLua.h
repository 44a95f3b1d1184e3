#pragma once

#include "core/ScriptValue.h"
#include "tables/ICfgHelper.h"

#include <string>
#include <string_view>

/// The methods of one class that scripts replace.
struct ClientToLuaFunctionCfg
{
    std::string path;         // its last part names the global table with the functions
    std::string luaFunctions; // names, parted by "|"
};
RECORD_FIELDS(ClientToLuaFunctionCfg, path, luaFunctions)

/// Rows by the class name that the methods ask with.
class ClientToLuaFunctionCfgHelper : public ICfgHelper<ClientToLuaFunctionCfgHelper, ClientToLuaFunctionCfg>
{
public:
    void ReLoad() override;
};

/// Answers SCRIPT_OVERRIDE: which methods scripts replace is a table that the server can replace too.
///
/// The names of a row are read once in the process, by its path: another list under the same path counts only after a
/// restart, another path at once.
namespace ClientFunctionToLua
{
/// From now on methods ask here. Before the scripts have started, all of them run their own bodies.
void Start();
void Stop();

bool Check(std::string_view className, std::string_view method);
/// Calls the replacement of a method that Check has named. Always gives nothing.
ScriptValue CallLuaFunction(std::string_view className, std::string_view method, const ScriptValue::List& parameters);
/// The value as one of "int", "float", "double", "bool", "byte", "char", "uint", "long" or "string", whose zero stands
/// for nothing; for any other name the value as it is. Throws for a text that can't be read.
ScriptValue ConvertReturnValue(const ScriptValue& value, std::string_view typeName);
} // namespace ClientFunctionToLua
