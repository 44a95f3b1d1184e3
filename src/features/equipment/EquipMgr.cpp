/*
 * Turns the server's messages about equipment into items, kept by place, and finds them again by
 * model.
 */
#include "equipment/EquipMgr.h"

#include "playerdata/tagItemData.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"

#include <algorithm>

bool EquipMgr::SyncEquipData(const EquipService::EquipData& data)
{
    constexpr int32_t Nothing = -1;
    // A reference into the map: a new place gets its entry here, and the assignments below change
    // the map itself.
    std::shared_ptr<tagItemData>& piece = m_EquipList[data.solt()];
    if (data.count() == Nothing)
    {
        piece = nullptr;
        return true;
    }
    if (!piece)
    {
        piece = std::make_shared<tagItemData>();
        piece->init(data.id());
        // The item is known by its place, so this stays the same when another model comes into it.
        piece->id = std::to_string(data.solt());
    }
    piece->modelId = data.id();
    piece->count = data.count();
    for (const EquipService::EquipAttrData& attribute : data.extendattr())
    {
        piece->SetExtendAttr(static_cast<ItemBag::EItemAttributeType>(attribute.attrid()), attribute.attvalue());
    }
    return true;
}

std::shared_ptr<tagItemData> EquipMgr::GetEquipById(int32_t modelId) const
{
    // Emptied places keep their entry without an item, hence the test before the model is read.
    // The map is sorted, so the lowest place wins.
    const auto found = std::ranges::find_if(m_EquipList, [modelId](const auto& place)
                                            { return place.second && place.second->modelId == modelId; });
    return found == m_EquipList.end() ? nullptr : found->second;
}
