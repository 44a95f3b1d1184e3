#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

/// The equipment service: making pieces, putting them on, advancing with them, attaching materials to them. The hero
/// panel and the windows of this folder show what came of it.
class NetMsg_Equip
{
public:
    /// Once per login.
    static void Init();

    static void SendCompose(int32_t equipId);
    static void SendWearEquipment(const std::string& heroId, int32_t slot);
    /// The server chooses a piece for each empty place.
    static void SendOneKeyWearEquip(const std::string& heroId);
    static void SendAdvance(const std::string& heroId);

    using Materials = std::vector<std::pair<std::string, int32_t>>; // stacks of the bag, and how many of each
    static void SendAttach(int32_t slot, const Materials& materials, const std::string& heroId);
    static void SendOneKeyAttach(int32_t slot, const std::string& heroId);
};
