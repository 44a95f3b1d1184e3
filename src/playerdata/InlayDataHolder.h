#pragma once

#include "core/PSingleton.h"
#include "net/SynOwnedListHolder.h"

#include <cstdint>
#include <string>

/// A gem that a role bears.
struct InlayItem
{
    std::string id;
    std::string ownerId;
    int32_t slotId = 0;
    int32_t modelId = 0;
};
RECORD_FIELDS(InlayItem, id, ownerId, slotId, modelId)

class InlayDataHolder : public SynOwnedListHolder<InlayItem>, public PSingleton<InlayDataHolder>
{
public:
    /// All that the role bears, in order of arrival.
    List getInlayItemList(const std::string& role) const { return getItemList(role); }
    /// The gem in one of a role's places, or none.
    std::shared_ptr<InlayItem> GetByUUIDAndSlotID(const std::string& role, int32_t slot) const
    {
        return FirstOf(role, [slot](const InlayItem& gem) { return gem.slotId == slot; });
    }
};
