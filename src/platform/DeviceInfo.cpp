#include "platform/DeviceInfo.h"

#include <cmath>

namespace
{

DeviceInfo::eScreenScale ScaleOf(int32_t width, int32_t height, DeviceInfo::eScreenScale others)
{
    const long ratio = std::lround(100.0f * static_cast<float>(width) / static_cast<float>(height));
    return ratio < 134                   ? DeviceInfo::eScreenScale::Scale_4v3
           : ratio <= 150                ? DeviceInfo::eScreenScale::Scale_3v2
           : ratio >= 160 && ratio < 170 ? DeviceInfo::eScreenScale::Scale_16v10
           : ratio >= 170 && ratio < 180 ? DeviceInfo::eScreenScale::Scale_16v9
                                         : others;
}

} // namespace

void DeviceInfo::InitDeviceInfo()
{
    LocalScreenWidth = engine::Device::ScreenWidth();
    LocalScreenHeight = engine::Device::ScreenHeight();
    LocalScreenScale = ScaleOf(LocalScreenWidth, LocalScreenHeight, LocalScreenScale);
    DisplayScreenWidth = DesignScreenWidth;
    DisplayScreenHeight = DesignScreenHeight;
    DispayStartX = 0;
    DispayStartY = 0;
    CpuType = engine::Device::Processor();
    DeviceModel = engine::Device::Model();
    DeviceType = engine::Device::Kind();
    DeviceName = engine::Device::Name();
    TotalMemorySize = std::to_string(engine::Device::MemoryMegabytes());
    UDID = engine::Device::UniqueId();
}
