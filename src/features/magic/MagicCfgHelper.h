#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

struct tagItemData;

/// The order of weapons in the bag's screens: the carried one, whole weapons, then the better ones.
struct CComparer
{
    /// Below 0 when the left one comes first.
    static int32_t Compare(const tagItemData& left, const tagItemData& right);
};

/// The order of strengthening materials: those that give the most experience come first.
struct CfgComparer
{
    static int32_t Compare(const tagItemData& left, const tagItemData& right);
};

/// What the bag holds for a weapon, by its item.
class MagicCfgHelper
{
public:
    using List = std::vector<std::shared_ptr<tagItemData>>;

    /// Its strengthening materials, all stacks of one in a single entry.
    static List GetTrainItemDataList(int32_t itemId);
    /// The same stack by stack.
    static List GetItemDataList(int32_t itemId);
    /// The stacks of what its advance takes.
    static List GetAdvancedDataList(int32_t itemId);
    /// "805001,805002"; empty for an empty text.
    static std::vector<int32_t> getListFromStr(std::string_view text, char separator);
};
