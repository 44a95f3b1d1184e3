#pragma once

#include "core/ScriptValue.h"
#include "script/ScriptFields.h"

#include <string>

/// The scripts' module "pb": messages of the server's services as tables, by their full names. Lists and inner messages
/// are tables too; a field that isn't set is missing.
///
///     local pb = require("pb")
///     local bytes = pb.encode("RoleService.RoleRequest", {requestType = 1})
namespace Protobuf
{
/// Throws when there is no such message or field, or a value doesn't fit.
std::string Encode(const std::string& message, const ScriptPairs& fields);
/// Nothing, and a line in the log, for bytes that are no such message.
ScriptValue Decode(const std::string& message, const std::string& bytes);
/// The number of an enumeration's value: pb.enum("MsgDef.Command", "MSG_ROLE"). Nothing when there is none.
ScriptValue EnumValue(const std::string& enumeration, const std::string& name);
} // namespace Protobuf

void DescribeProtobuf();
