#pragma once

#include "core/ScriptValue.h"

#include <cstdint>
#include <string>

/// Small services that scripts have under these names.
namespace SystemUtil
{
/// Where the client writes, and what came with it. With a slash at the end.
std::string DataPath();
std::string AppContentPath();
bool InMainThread();

/// 32 lower-case hexadecimal digits. Any thread.
std::string md5(const std::string& text);
/// The same of a file; throws when it can't be read.
std::string md5file(const std::string& file);

/// Any value as a number: texts are read, nothing is 0, and a half goes to the even neighbour.
int32_t Int(const ScriptValue& value);
int64_t Long(const ScriptValue& value);
/// With two decimals.
float Float(const ScriptValue& value);

/// Between two whole numbers, without the second; between two others, with both.
ScriptValue Random(double from, double to);
/// Milliseconds since 1970-01-01 UTC.
int64_t GetTime();

/// Ends what nobody uses any more, of the resources and of the scripts.
void ClearMemory();

/// Writes the text and the caller's stack to the log.
void LogMessageStack(const std::string& text);
void LogErrorMessageStack(const std::string& text);
} // namespace SystemUtil
