#pragma once

#include <optional>
#include <string>

/// What the phone's system tells about itself, the network and the storage, for reports. Texts as they come; one that
/// the phone does not know is absent. LogService::getPhoneInfo gives it filled.
struct PhoneInfoObject
{
    using Text = std::optional<std::string>;

    static PhoneInfoObject& Instance();
    /// Asks the phone for everything. A question that fails is logged and leaves its text absent.
    void initPhoneInfo();

    Text imei;
    Text ip;
    Text mac;
    Text carrier;
    Text deviceModel;
    Text iosverion; // never known here
    Text netType;
    Text systemVersion;
    Text cpuVersion;
    Text cpuFrequence;
    Text sdSize;
    Text romSize;
    Text availableSDSize;
    Text availableRomSize;
    Text resolution;
    Text numCores;
    Text brandName;
    Text cpu;
    Text gpuType;
    Text gpuFreq;
    Text gpuCoreNum;
    Text openGL_Renderer;
    Text openGL_Vendor;
    Text openGL_Version;
    Text linuxCore_Ver;
    Text availMemory;
    Text totalMemory;
    Text baseband;
    Text udid; // never known here
};
