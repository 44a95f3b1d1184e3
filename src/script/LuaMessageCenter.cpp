/*
 * Keeps one script function for an event's name in a map for the whole program, and Send calls it.
 * SendToClientListener goes the other way and raises an event on the client's bus, after checking
 * its name against an enumeration.
 */
#include "script/LuaMessageCenter.h"

#include "core/UIEventMgr.h"
#include "script/ScriptType.h"

#include <unordered_map>

namespace
{
std::unordered_map<std::string, ScriptValue::Function> m_LuaHandlerDic;
}

void LuaMessageCenter::Register(const std::string& event, ScriptValue::Function function)
{
    if (function)
    {
        // An existing entry is left as it is, so replacing a function takes a Remove first.
        m_LuaHandlerDic.try_emplace(event, std::move(function));
    }
}

void LuaMessageCenter::Remove(const std::string& event)
{
    m_LuaHandlerDic.erase(event);
}

void LuaMessageCenter::CleanAll()
{
    m_LuaHandlerDic.clear();
}

void LuaMessageCenter::Send(const std::string& event, const ScriptValue& value)
{
    const auto found = m_LuaHandlerDic.find(event);
    if (found != m_LuaHandlerDic.end())
    {
        const ScriptValue::Function function = found->second; // it may take itself away
        function({event, value});
    }
}

bool LuaMessageCenter::SendToClientListener(const std::string& enumeration, const std::string& member,
                                            const ScriptValue& value)
{
    const ScriptType* type = ScriptTypes::Find(enumeration);
    if (!type) // it may come with what it stands in: "Arena.ArenaEvents"
    {
        // For "Arena.ArenaEvents" the last dot is at 5, and the search is for the text from 6 on,
        // "ArenaEvents". Without a dot, npos + 1 wraps to 0 and the whole name is looked up again.
        type = ScriptTypes::Find(std::string_view(enumeration).substr(enumeration.rfind('.') + 1));
    }
    if (!type || !type->values || !type->values->Find(member))
    {
        return false;
    }
    UIEventMgr::Raise(member, value);
    return true;
}
