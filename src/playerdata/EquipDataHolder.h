#pragma once

#include "core/PSingleton.h"
#include "net/SynOwnedListHolder.h"

#include <cstdint>
#include <functional>
#include <string>

/// A piece of equipment that a role wears.
struct EquipItem
{
    std::string id;
    std::string ownerId;
    int32_t equipIndex = 0; // his slot, from 0
    int32_t modelId = 0;
    int32_t level = 0; // reached by attaching, and the experience towards the next
    int32_t exp = 0;
};
RECORD_FIELDS(EquipItem, id, ownerId, equipIndex, modelId, level, exp)

/// The look-ups give the stored record, or none.
class EquipDataHolder : public SynOwnedListHolder<EquipItem>, public PSingleton<EquipDataHolder>
{
public:
    /// All that the role wears, in order of arrival; known by both names.
    List getEquipItemList(const std::string& role) const { return getItemList(role); }
    List GetEquipListByUUID(const std::string& role) const { return getItemList(role); }
    std::shared_ptr<EquipItem> GetEquipCopyByUUIDAndSlotID(const std::string& role, int32_t slot) const
    {
        return FirstOf(role, [slot](const EquipItem& piece) { return piece.equipIndex == slot; });
    }
    std::shared_ptr<EquipItem> GetEquipCopyByUUIDAndModelID(const std::string& role, int32_t modelId) const
    {
        return FirstOf(role, [modelId](const EquipItem& piece) { return piece.modelId == modelId; });
    }
    std::shared_ptr<EquipItem> GetEquipCopyByUUIDAndOtherAttr(const std::string& role,
                                                              const std::function<bool(const EquipItem&)>& test) const
    {
        return FirstOf(role, test);
    }
    bool IsHaveEquip(const std::string& role, int32_t modelId) const
    {
        return GetEquipCopyByUUIDAndModelID(role, modelId) != nullptr;
    }
    int32_t GetEquipNumByUUID(const std::string& role) const { return static_cast<int32_t>(getItemList(role).size()); }
};
