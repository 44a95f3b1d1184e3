#pragma once

#include "engine/base/EnumNames.h"

#include <cstdint>
#include <string>

struct PhoneInfoObject;

enum class eBILogType : int32_t
{
    CrashLog = 0,
    PatchFinish = 1,
    PatchFail = 2,
};
ENUM_NAMES(eBILogType, CrashLog, PatchFinish, PatchFail)

/// Reports to the maker of the game. That the application was opened goes to the log server from here; all else is
/// handed to the phone's logger. No report disturbs the game: what goes wrong is logged.
namespace LogService
{
/// At start, before anything is reported.
void Init();
/// What the phone tells about itself, asked for once. The first call belongs to the main thread.
PhoneInfoObject& getPhoneInfo();

/// The server has told where reports go. Tells the phone's logger, and the log server once per start. Any thread.
void LogFirstOpen();

// To the phone's logger. Reports are JSON texts.

void SendWeakNetLog();
void SendPatchFinish(const std::string& report);
void SendPatchFail(const std::string& report);
} // namespace LogService
