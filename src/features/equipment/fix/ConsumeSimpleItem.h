#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine
{
class Grid;
}

/// What a slot holds to be eaten.
struct ConsumeItemData
{
    int32_t ItemId = 0; // 0 while it is empty
    int32_t Count = 0;
    int32_t ConsumeType = 0; // what it accepts
    int64_t Exp = 0;         // of all of them
};

/// A small slot of the fix-equip screen: to be filled with what a piece eats, or with what a step costs.
class ConsumeSimpleItem : public engine::Component
{
    COMPONENT(ConsumeSimpleItem, engine::Component)

public:
    static ConsumeSimpleItem* Create(engine::SceneObject* parent);

    /// An empty slot to be filled. A tap lists what the bag has for it, or where to get some.
    void InitView(int32_t index, int32_t consumeType);
    /// Puts so many into it, in place of what it held; 0 changes nothing.
    void UpdateView(int32_t modelId, int32_t count);
    /// A cost, beside what the player has of it. A tap tells where to get it.
    void InitViewForAwaken(int32_t modelId, int32_t needed);

    const std::shared_ptr<ConsumeItemData>& ItemData() const { return m_ItemData; }
    int32_t Index() const { return m_Index; }

private:
    void Show(bool isFilled) const;
    void ShowPicture(const std::string& icon, int32_t quality) const;
    void OnFeedClick();

    int32_t m_Index = 0;
    const std::shared_ptr<ConsumeItemData> m_ItemData = std::make_shared<ConsumeItemData>();
};

/// A row of slots with what a step costs, "805301:10;805001:5".
class FixEquipCosts
{
public:
    /// The slots get the name and their first item's id; an empty one leaves them as they are.
    FixEquipCosts(size_t most, std::string slotName) : m_most(most), m_slotName(std::move(slotName)) {}

    void Update(engine::Grid& grid, const std::string& items);

private:
    const size_t m_most;
    const std::string m_slotName;
    std::vector<engine::Ref<ConsumeSimpleItem>> m_slots;
};
