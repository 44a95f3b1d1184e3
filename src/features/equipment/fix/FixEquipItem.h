#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>

class FixEquipItemData;
struct FixExpEquipDataItem;
struct FixNormEquipDataItem;

/// A fix-equip in the row below its hero.
class FixEquipItem : public engine::Component
{
    COMPONENT(FixEquipItem, engine::Component)

public:
    FixEquipItem();

    static constexpr const char* PAHT = "Assets/Prefab/UI/MainCity/FixEquip/Part_FixEquipItem.prefab";
    static FixEquipItem* Create(engine::SceneObject* parent);

    /// The index is its place in the row.
    void UpdateByNormalData(const FixNormEquipDataItem& item, int32_t index);
    void UpdateByExpData(const FixExpEquipDataItem& item, int32_t index);
    /// The same object for as long as the cell lives.
    const std::shared_ptr<FixEquipItemData>& ItemData() const { return m_ItemData; }

    /// A toast tells why it is closed, if so.
    bool CheckIsOpen() const;
    void SetSelected(bool isSelected);
    void SetRedPointState(bool isShown);
    void GrayItem(bool isGray);
    void ShowName();

    std::function<void(FixEquipItem&)> m_ItemClickEvent;

    void OnWake() override;

private:
    void UpdateItemView();

    const std::shared_ptr<FixEquipItemData> m_ItemData;
};
