#pragma once

#include "engine/scene/Component.h"
#include "equipment/EquipIconData.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

struct EquipItem;

/// A piece of equipment, or a place for one: picture, frame, attach level, and what could be done about it.
class PartEquipItem : public engine::Component
{
    COMPONENT(PartEquipItem, engine::Component)

public:
    /// One of the object's own for its place.
    static PartEquipItem* Create(engine::SceneObject* parent, int32_t index);

    /// An unknown piece keeps the picture of the one before.
    void SetData(int32_t modelId, int32_t attachLevel);
    /// None empties the level.
    void SetData(const std::shared_ptr<EquipItem>& equip);
    void SetItemState(EquipItemState state);
    EquipItemState ItemState() const { return itemState; }
    void IsEmpty(bool isEmpty);
    void IconGray(bool isGray);
    /// In a row of which one is chosen.
    void Selected(bool isSelected);

    void ShowEffect1() { PlayEffect("fx_xindaoju", 0.9f); }
    void ShowEffect2() { PlayEffect("Fx_SkillIcon", 0.9f); }
    void ShowAdvanceEffect() { PlayEffect("fx_jinjie_begin", 1); }

    engine::SceneObject* Icon() const;
    int32_t nId() const { return m_id; }
    int32_t nIndex() const { return m_index; }
    const std::shared_ptr<EquipItem>& data() const { return m_data; }
    std::function<void(PartEquipItem&)> ItemClick;

    void OnWake() override;

private:
    void Show(std::string_view part, bool isShown) const;
    void PlayEffect(const std::string& effect, float seconds);

    std::shared_ptr<EquipItem> m_data;
    EquipItemState itemState = EquipItemState::None;
    int32_t m_id = 0;
    int32_t m_index = 0;
    int32_t m_quality = 0;
};
