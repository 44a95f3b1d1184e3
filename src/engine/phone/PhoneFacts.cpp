/*
 * Answers questions about the device from one table, where a getter's name stands beside a fixed
 * text and a function that reads the real thing. FindPhoneFact only finds the row and leaves the
 * choice between the two to its caller. The readers written here ask the system anew at each call
 * and keep nothing; where it has no answer they give an empty text instead of throwing.
 */
#include "engine/phone/PhoneFacts.h"

#include "engine/base/Device.h"
#include "engine/base/Folders.h"

#include <algorithm>
#include <filesystem>
#include <fmt/format.h>
#include <fstream>
#include <sys/utsname.h>
#include <unistd.h>

namespace engine
{

namespace
{

std::string None()
{
    return {};
}

std::string Megabytes(std::uintmax_t bytes)
{
    // Rounds down: 1572864 bytes, one and a half megabytes, give "1MB".
    return fmt::format("{}MB", bytes / (1024 * 1024));
}

std::string DiskSize()
{
    std::error_code error;
    // With an error code the call does not throw, so a folder that cannot be asked gives an empty
    // text.
    const std::filesystem::space_info disk = std::filesystem::space(Folders::PersistentData(), error);
    return error ? std::string() : Megabytes(disk.capacity);
}

std::string FreeDisk()
{
    std::error_code error;
    const std::filesystem::space_info disk = std::filesystem::space(Folders::PersistentData(), error);
    return error ? std::string() : Megabytes(disk.available);
}

std::string FreeMemory()
{
    // Both factors are widened first, so that the product does not overflow where long has 32
    // bits.
    return Megabytes(static_cast<std::uintmax_t>(sysconf(_SC_AVPHYS_PAGES)) *
                     static_cast<std::uintmax_t>(sysconf(_SC_PAGESIZE)));
}

utsname System()
{
    utsname names{};
    uname(&names);
    return names;
}

/// The address of the first real network card.
std::string HardwareAddress()
{
    std::error_code error;
    // If the folder cannot be opened, the loop does not run. The loopback card is passed over by
    // its zero address.
    for (const auto& card : std::filesystem::directory_iterator("/sys/class/net", error))
    {
        std::ifstream file(card.path() / "address");
        std::string address;
        if (file >> address && address != "00:00:00:00:00:00")
        {
            return address;
        }
    }
    return {};
}

std::string ProcessorSpeed()
{
    std::ifstream file("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq");
    std::string kilohertz;
    file >> kilohertz;
    return kilohertz;
}

std::string NetType()
{
    switch (Device::Reach())
    {
    case NetworkReach::Mobile:
        return "4G";
    case NetworkReach::LocalNetwork:
        return "WIFI";
    default:
        return {};
    }
}

// Names are matched letter for letter, capitals included, so a changed spelling makes that getter
// unknown. Rows with None are empty on a real machine.
const PhoneFact Facts[] = {
    {"getPhoneIP", "192.168.0.2", Device::NetworkAddress},
    {"getPhoneMac", "02:00:00:00:00:01", HardwareAddress},
    {"getCarrier", "China Mobile", None},
    {"getPhoneModel", "Test Phone", Device::Model},
    {"getNetType", "WIFI", NetType},
    {"getSystemVersion", "Linux 6.1", [] { return fmt::format("{} {}", System().sysname, System().release); }},
    {"getCpuVersion", "x86_64", [] { return std::string(System().machine); }},
    {"getCpuFreq", "2000000", ProcessorSpeed},
    {"getPhoneIMEI", "860000000000001", None},
    {"getTotalSDCardMemory", "65536MB", DiskSize},
    {"getTotalInternalMemorySize", "65536MB", DiskSize},
    {"getAvailableRomMemroy", "32768MB", FreeDisk},
    {"getAvailableSDCardMemory", "32768MB", FreeDisk},
    {"getResolution", "1138x640", [] { return fmt::format("{}x{}", Device::ScreenWidth(), Device::ScreenHeight()); }},
    {"getNumCores", "8", [] { return std::to_string(Device::ProcessorCount()); }},
    {"getBrandName", "Test", None},
    {"getCpu", "Test Processor", Device::Processor},
    {"getLinuxCore_Ver", "6.1.0", [] { return std::string(System().release); }},
    {"getAvailMemory", "2048MB", FreeMemory},
    {"getBaseBand", "1.0", None},
};

} // namespace

const PhoneFact* FindPhoneFact(std::string_view getter)
{
    const auto found =
        std::find_if(std::begin(Facts), std::end(Facts), [&](const PhoneFact& fact) { return fact.getter == getter; });
    // Points into the static table, so it stays valid and nobody frees it.
    return found == std::end(Facts) ? nullptr : &*found;
}

} // namespace engine
