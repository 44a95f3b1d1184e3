#include "platform/PhoneInfoObject.h"

#include "core/SafeRun.h"
#include "engine/base/Device.h"
#include "engine/phone/Phone.h"

#include <string_view>
#include <utility>

namespace
{

using Info = PhoneInfoObject;

constexpr std::pair<Info::Text Info::*, std::string_view> Questions[] = {
    {&Info::ip, "getPhoneIP"},
    {&Info::mac, "getPhoneMac"},
    {&Info::carrier, "getCarrier"},
    {&Info::deviceModel, "getPhoneModel"},
    {&Info::imei, "getPhoneIMEI"},
    {&Info::systemVersion, "getSystemVersion"},
    {&Info::cpu, "getCpu"},
    {&Info::cpuFrequence, "getCpuFreq"},
    {&Info::cpuVersion, "getCpuVersion"},
    {&Info::sdSize, "getTotalSDCardMemory"},
    {&Info::romSize, "getTotalInternalMemorySize"},
    {&Info::availableRomSize, "getAvailableRomMemroy"},
    {&Info::availableSDSize, "getAvailableSDCardMemory"},
    {&Info::netType, "getNetType"},
    {&Info::resolution, "getResolution"},
    {&Info::numCores, "getNumCores"},
    {&Info::brandName, "getBrandName"},
    {&Info::availMemory, "getAvailMemory"},
    {&Info::linuxCore_Ver, "getLinuxCore_Ver"},
    {&Info::baseband, "getBaseBand"},
};

} // namespace

PhoneInfoObject& PhoneInfoObject::Instance()
{
    static PhoneInfoObject info;
    return info;
}

void PhoneInfoObject::initPhoneInfo()
{
    for (const auto& [text, getter] : Questions)
    {
        SafeRun("asking the phone about itself",
                [&] { this->*text = engine::Phone::Call("com.quillmere.phoneInfo.PhoneInfo", getter); });
    }
    const engine::Device::Graphics& graphics = engine::Device::GraphicsFacts();
    gpuType = graphics.name;
    gpuFreq = "";
    gpuCoreNum = "";
    openGL_Renderer = graphics.name;
    openGL_Vendor = graphics.vendor;
    openGL_Version = graphics.version;
    totalMemory = std::to_string(engine::Device::MemoryMegabytes());
}
