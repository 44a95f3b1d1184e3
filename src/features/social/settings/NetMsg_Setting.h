#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <string>

namespace PlayerSetting
{
enum eSettingRequestType : int;
}

/// The player has changed how others see him.
enum class NetMsgSettingEvent : int32_t
{
    HeadInfoChange, // the portrait or its frame
    NameChange,
};
ENUM_NAMES(NetMsgSettingEvent, HeadInfoChange, NameChange)

/// The settings service's messages. What it accepts is shown in the settings window at once.
class NetMsg_Setting
{
public:
    /// Once per login: who holds the settings.
    static void Init();

    /// With the new name, or the image id of the new portrait or frame.
    static void SendMsgSettingRequest(PlayerSetting::eSettingRequestType requestType, const std::string& msg);
    static void SendMsgSettingRequestByInt(int32_t requestType, const std::string& msg);
    /// The answer opens the settings window.
    static void SendGetData();
};
