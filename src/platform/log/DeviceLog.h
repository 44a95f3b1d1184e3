#pragma once

#include "platform/log/LogInterface.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <optional>
#include <string>

/// What the reports of a start and of a login tell of the device. Absent is what the phone does not know.
struct DeviceLog : LogInterface
{
    using Text = std::optional<std::string>;

    std::string logName = "user_info";
    std::string topicId;
    int32_t platformType = 4;
    Text carrier;
    Text networkType;
    Text brandName;
    Text terminalType;
    std::string clientVersion;
    Text ip;
    Text imei;
    Text mac;
    Text sdkVersion;
    Text sdk_id; // never known, like statistical
    Text systemVersion;
    std::string systemType = "android";
    Text cpu;
    Text cpuType;
    Text cpuFrequency;
    Text cpuKernal;
    Text gpuType;
    Text gpuFrequency;
    Text gpuKernal;
    Text ram;
    Text freeRam;
    int32_t enoughRam = 0;
    Text hardRam;
    Text freeHardRam;
    Text sdSize;
    Text freeSdSize;
    Text resolution;
    Text baseband;
    Text kernal;
    Text OpenGL_RENDERER;
    Text OpenGL_VENDOR;
    Text OpenGL_VERSION;
    Text statistical;

    void init() override;
};

/// The application was opened.
struct FirstRunLog : DeviceLog
{
    std::string printTime;
    std::string zoneId = "0";
    std::string adLinked; // never known
    std::string baseVersion;

    FirstRunLog() { topicId = "model_open"; }
    void init() override;
    /// A line of 47 fields.
    std::string getLogValue() override;
};
RECORD_FIELDS(FirstRunLog, printTime, logName, zoneId, topicId, platformType, carrier, networkType, brandName,
              terminalType, clientVersion, ip, imei, mac, sdkVersion, sdk_id, systemVersion, systemType, cpu, cpuType,
              cpuFrequency, cpuKernal, gpuType, gpuFrequency, gpuKernal, ram, freeRam, enoughRam, hardRam, freeHardRam,
              sdSize, freeSdSize, resolution, baseband, kernal, OpenGL_RENDERER, OpenGL_VENDOR, OpenGL_VERSION,
              statistical, adLinked, baseVersion)

/// Goes with every login.
struct RegLog : DeviceLog
{
    std::string gameName{LogFormat::GameName};
    std::string subChannelId;

    RegLog()
    {
        topicId = "model_reg";
        enoughRam = 1;
    }
    void init() override;
    /// An object of the fields in the order below.
    std::string getLogValue() override;
};
RECORD_FIELDS(RegLog, gameName, clientVersion, subChannelId, logName, topicId, carrier, networkType, brandName,
              terminalType, platformType, ip, imei, mac, sdkVersion, sdk_id, systemVersion, systemType, cpu, cpuType,
              cpuFrequency, cpuKernal, gpuType, gpuFrequency, gpuKernal, ram, freeRam, enoughRam, hardRam, freeHardRam,
              sdSize, freeSdSize, resolution, baseband, kernal, OpenGL_RENDERER, OpenGL_VENDOR, OpenGL_VERSION,
              statistical)
