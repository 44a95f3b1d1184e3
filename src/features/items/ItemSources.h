#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

struct ItemGainCfg;

enum class EquipItemGainType : int32_t
{
    Shop,
    Trial,
    Copy,
    Unlink,
};

/// A way to get an item, as lists show it.
struct ItemSource
{
    EquipItemGainType GainType{};
    bool IsOpen = false;
    std::string id;         // its row's name: guides point at it
    std::string name;       // of a level, or the whole source in words
    std::string map;        // where it is
    std::string difficulty; // "难度Ⅱ"
    std::string times;      // "(2/3)"
    std::string whyClosed;
    std::function<void()> go; // none when no screen leads there
    int32_t order = 0;        // among levels
};

namespace ItemSources
{
/// Open ones first, then the kinds with the highest `sortNum` in the table.
std::vector<ItemSource> OrganizeData(const ItemGainCfg& row);
} // namespace ItemSources
