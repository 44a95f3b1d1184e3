#pragma once

#include "engine/base/Device.h"

#include <cstdint>
#include <string>

/// The device as it was when the client started.
namespace DeviceInfo
{

/// How wide the screen is for its height.
enum class eScreenScale : int32_t
{
    UnSupport = 0, // none of these
    Scale_16v9 = 1,
    Scale_16v10 = 2,
    Scale_3v2 = 3,
    Scale_4v3 = 4,
};

// What the screens are laid out for, in units of the widgets.
inline constexpr int32_t DesignScreenWidth = 1138;
inline constexpr int32_t DesignScreenHeight = 640;
inline constexpr eScreenScale DesignScreenScale = eScreenScale::Scale_16v9;
inline constexpr int32_t TopBarHeight = 35;

inline eScreenScale LocalScreenScale = eScreenScale::UnSupport;
// Where widgets may stand, in their units.
inline int32_t DisplayScreenWidth = 0;
inline int32_t DisplayScreenHeight = 0;
inline int32_t DispayStartX = 0;
inline int32_t DispayStartY = 0;
// In pixels
inline int32_t LocalScreenWidth = 0;
inline int32_t LocalScreenHeight = 0;

inline std::string CpuType;
inline std::string DeviceModel;
inline engine::DeviceKind DeviceType = engine::DeviceKind::Unknown;
inline std::string DeviceName;
inline std::string TotalMemorySize; // in MB
inline std::string UDID;

/// Reads it all, before anybody asks.
void InitDeviceInfo();

} // namespace DeviceInfo
