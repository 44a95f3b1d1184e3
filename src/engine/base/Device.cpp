/*
 * Answers questions about the machine from several sources: the application's settings, files
 * under /proc and /sys, system calls and the allocator's statistics. Most answers are read afresh
 * at each call. The graphics facts and the pretended network reach are kept in two globals without
 * a lock, and the unique id lives in the preferences.
 */
#include "engine/base/Device.h"

#include "engine/App.h"
#include "engine/base/Preferences.h"

#include <arpa/inet.h>
#include <fmt/format.h>
#include <fstream>
#include <ifaddrs.h>
#include <malloc.h>
#include <memory>
#include <net/if.h>
#include <random>
#include <thread>
#include <unistd.h>

namespace engine
{

namespace
{

Device::Graphics g_graphics;
std::optional<NetworkReach> g_reach;

/// The first line of a file that the system offers.
std::string SystemLine(const char* file)
{
    // A file that cannot be opened makes getline fail and leaves the line empty, which is how a
    // missing fact is told.
    std::ifstream input(file);
    std::string line;
    std::getline(input, line);
    return line;
}

} // namespace

DeviceKind Device::Kind()
{
    return DeviceKind::Desktop;
}

int32_t Device::ScreenWidth()
{
    return App::Settings().width;
}

int32_t Device::ScreenHeight()
{
    return App::Settings().height;
}

int32_t Device::MemoryMegabytes()
{
    // One division comes before the multiplication to keep the product small: 1048576 pages of
    // 4096 bytes give 1024, then 4194304, then 4096 megabytes.
    return static_cast<int32_t>(sysconf(_SC_PHYS_PAGES) / 1024 * sysconf(_SC_PAGESIZE) / 1024);
}

std::string Device::Processor()
{
    std::ifstream input("/proc/cpuinfo");
    for (std::string line; std::getline(input, line);)
    {
        if (line.starts_with("model name") && line.find(": ") != std::string::npos)
        {
            // The list repeats this line for each processor, and the first one is taken. The 2
            // steps over the colon and the blank.
            return line.substr(line.find(": ") + 2);
        }
    }
    return {};
}

int32_t Device::ProcessorCount()
{
    return static_cast<int32_t>(std::thread::hardware_concurrency());
}

std::string Device::Model()
{
    return SystemLine("/sys/devices/virtual/dmi/id/product_name");
}

std::string Device::Name()
{
    return SystemLine("/proc/sys/kernel/hostname");
}

std::string Device::UniqueId()
{
    constexpr const char* Key = "DeviceId";
    if (!Preferences::Has(Key))
    {
        std::random_device entropy;
        // Four draws of eight hexadecimal digits, padded with zeros, give 32 characters. Saving at
        // once lets the id outlast a process that ends badly.
        Preferences::SetText(Key, fmt::format("{:08x}{:08x}{:08x}{:08x}", entropy(), entropy(), entropy(), entropy()));
        Preferences::Save();
    }
    return Preferences::GetText(Key);
}

std::string Device::NetworkAddress()
{
    ifaddrs* found = nullptr;
    getifaddrs(&found);
    const std::unique_ptr<ifaddrs, void (*)(ifaddrs*)> all(found, [](ifaddrs* list) { freeifaddrs(list); });
    for (const ifaddrs* each = found; each; each = each->ifa_next)
    {
        const bool isUp = (each->ifa_flags & IFF_UP) && !(each->ifa_flags & IFF_LOOPBACK);
        // An interface may have no address at all, hence the null test before the family is read.
        // The first IPv4 address in the list's order wins.
        if (isUp && each->ifa_addr && each->ifa_addr->sa_family == AF_INET)
        {
            char text[INET_ADDRSTRLEN] = "";
            inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in*>(each->ifa_addr)->sin_addr, text, sizeof(text));
            return text;
        }
    }
    return "127.0.0.1";
}

NetworkReach Device::Reach()
{
    // A server may run on this machine, so that there is always a network of some kind.
    return g_reach.value_or(NetworkReach::LocalNetwork);
}

void Device::SetReach(std::optional<NetworkReach> reach)
{
    g_reach = reach;
}

const std::string& Device::Version()
{
    return App::Settings().version;
}

const Device::Graphics& Device::GraphicsFacts()
{
    return g_graphics;
}

void Device::SetGraphicsFacts(Graphics facts)
{
    g_graphics = std::move(facts);
}

Device::Memory Device::MemoryUse()
{
    const struct mallinfo2 facts = mallinfo2();
    // Blocks mapped on their own (hblkhd) count as both allocated and reserved. With an arena of
    // 10 MB, 7 used and 3 free, and 5 MB mapped, the result is 12, 15 and 3.
    return {static_cast<int64_t>(facts.uordblks + facts.hblkhd), static_cast<int64_t>(facts.arena + facts.hblkhd),
            static_cast<int64_t>(facts.fordblks)};
}

} // namespace engine
