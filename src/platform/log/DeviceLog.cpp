#include "platform/log/DeviceLog.h"

#include "platform/PhoneInfoObject.h"
#include "platform/PlatformHooks.h"
#include "platform/log/LogService.h"
#include "platform/log/ParseClassValue.h"
#include "util/JsonRecord.h"

void DeviceLog::init()
{
    const PhoneInfoObject& phone = LogService::getPhoneInfo();
    carrier = phone.carrier;
    networkType = phone.netType;
    brandName = phone.brandName;
    terminalType = phone.deviceModel;
    clientVersion = PlatformHooks::Instance().clientVersion();
    ip = phone.ip;
    imei = phone.imei;
    mac = phone.mac;
    systemVersion = phone.systemVersion;
    cpu = phone.cpuVersion;
    cpuType = phone.cpu;
    cpuFrequency = phone.cpuFrequence;
    cpuKernal = phone.numCores;
    gpuType = phone.gpuType;
    gpuFrequency = phone.gpuFreq;
    gpuKernal = phone.gpuCoreNum;
    ram = phone.totalMemory;
    freeRam = phone.availMemory;
    hardRam = phone.romSize;
    freeHardRam = phone.availableRomSize;
    sdSize = phone.sdSize;
    freeSdSize = phone.availableSDSize;
    resolution = phone.resolution;
    baseband = phone.baseband;
    kernal = phone.linuxCore_Ver;
    OpenGL_RENDERER = phone.openGL_Renderer;
    OpenGL_VENDOR = phone.openGL_Vendor;
    OpenGL_VERSION = phone.openGL_Version;
}

void FirstRunLog::init()
{
    DeviceLog::init();
    baseVersion = LogFormat::PackageVersion();
}

std::string FirstRunLog::getLogValue()
{
    printTime = LogFormat::LocalTime();
    for (const RecordField& field : RecordTypeOf<FirstRunLog>().Fields())
    {
        field.type->MakeValue(field.In(this)); // a line has no absent texts
    }
    return LogFormat::Envelope(ParseClassValue::ParseLogTemplate(
        "printTime|logName|zoneId|printTime|topicId|zoneId|||||platformType||carrier|networkType|brandName|"
        "terminalType|clientVersion|ip|imei|mac|sdkVersion|sdk_id|systemVersion|systemType|cpu|cpuType|cpuFrequency|"
        "cpuKernal|gpuType|gpuFrequency|gpuKernal|ram|freeRam|enoughRam|hardRam|freeHardRam|sdSize|freeSdSize|"
        "resolution|baseband|kernal|OpenGL_RENDERER|OpenGL_VENDOR|OpenGL_VERSION|statistical|adLinked|baseVersion",
        ParseClassValue::ParseObjectValue(*this)));
}

void RegLog::init()
{
    DeviceLog::init();
    const PlatformHooks::Publisher publisher = PlatformHooks::Instance().publisher();
    subChannelId = std::to_string(publisher.subChannelId);
    sdkVersion = publisher.sdkVersion;
}

std::string RegLog::getLogValue()
{
    return JsonUtil::ToJson(*this);
}
