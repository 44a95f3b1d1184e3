#pragma once

#include "engine/base/EnumNames.h"

#include <cstdint>
#include <optional>
#include <string>

namespace engine
{

enum class DeviceKind : int32_t
{
    Unknown = 0,
    Handheld = 1,
    Console = 2,
    Desktop = 3,
};
ENUM_NAMES(DeviceKind, Unknown, Handheld, Console, Desktop)

enum class PlatformKind : int32_t
{
    Phone,
    Editor,
    Other,
};

enum class NetworkReach : int32_t
{
    None,
    Mobile,
    LocalNetwork,
};

/// Facts about the machine. Texts that it does not tell are empty.
namespace Device
{
/// This client plays the phone's game.
constexpr PlatformKind Platform = PlatformKind::Phone;
DeviceKind Kind();

/// Of the screen, or the window where there is one, in pixels.
int32_t ScreenWidth();
int32_t ScreenHeight();
int32_t MemoryMegabytes();
std::string Processor();
int32_t ProcessorCount();
std::string Model();
std::string Name();
/// Stays the same over restarts.
std::string UniqueId();
/// Of the machine in its own network, "192.168.0.7"; "127.0.0.1" without one.
std::string NetworkAddress();
NetworkReach Reach();
/// Plays a phone on another network, or none, until it is told none.
void SetReach(std::optional<NetworkReach> reach);
/// The application's version text. It ends in a digest of the packaged content, so that new content is a new version.
const std::string& Version();

struct Graphics
{
    std::string name;
    std::string vendor;
    std::string version;
    bool hasImageSteps = true;
};
const Graphics& GraphicsFacts();
/// Used by the renderer when it starts.
void SetGraphicsFacts(Graphics facts);

/// Of this process, in bytes.
struct Memory
{
    int64_t allocated = 0;
    int64_t reserved = 0;
    int64_t unused = 0; // reserved, but not in use now
};
Memory MemoryUse();
} // namespace Device

} // namespace engine
