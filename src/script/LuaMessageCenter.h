#pragma once

#include "core/ScriptValue.h"

#include <string>

/// The scripts' side of the event bus: one function for each event's name. They stay over a logout.
namespace LuaMessageCenter
{
/// The first function of a name stays; later ones are passed over.
void Register(const std::string& event, ScriptValue::Function function);
void Remove(const std::string& event);
void CleanAll();

/// Hands an event to its function, with name and value. The bus calls it before the client's own handlers.
void Send(const std::string& event, const ScriptValue& value);
/// Raises the event that is named by a value of an enumeration. False when there is no such value.
bool SendToClientListener(const std::string& enumeration, const std::string& member, const ScriptValue& value);
} // namespace LuaMessageCenter
