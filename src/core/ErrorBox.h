#pragma once

#include <string>

/// Faults that whoever builds the client has to see.
namespace GameUtil
{

/// In a box and in the log.
void ShowError(const std::string& text);
/// What is wrong with a table. Each text opens a box once until the logout; the log has them all.
void ConfigErrorLog(const std::string& text, bool isShowBox = false);

} // namespace GameUtil
