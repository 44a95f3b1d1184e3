#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <map>
#include <memory>

struct tagItemData;
namespace EquipService
{
class EquipData;
}

/// Equipment as items, one in each place, for scripts that show it so.
class EquipMgr : public PSingleton<EquipMgr>
{
public:
    static constexpr int32_t EQUIP_NUM = 6;

    /// A count of -1 empties the place.
    bool SyncEquipData(const EquipService::EquipData& data);
    /// The first of that item, or none.
    std::shared_ptr<tagItemData> GetEquipById(int32_t modelId) const;

private:
    std::map<int32_t, std::shared_ptr<tagItemData>> m_EquipList; // by place; none where it was emptied
};
