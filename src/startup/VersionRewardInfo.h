#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine
{
class Label;
class Picture;
} // namespace engine

/// An item that players get for an update.
struct VersionRewardInfo
{
    int32_t itemID = 0;
    int32_t itemCount = 0;
    std::string icon;
    std::string itemName;

    /// "600001,1,sword,剑;..." Entries without all four are left out.
    static std::vector<VersionRewardInfo> Parse(const std::string& text);
};

/// Shows one of them, with its widgets "Texture" and "Label".
class RewardItem : public engine::Component
{
    COMPONENT(RewardItem, engine::Component)

public:
    void OnWake() override;
    void setItemIcon(const VersionRewardInfo& reward);

private:
    engine::Ref<engine::Label> lblItemText;
    engine::Ref<engine::Picture> item_Icon;
};

/// A grid of them in a dialog, filled with copies of a cell.
class RewardGrid
{
public:
    void Bind(engine::SceneObject* grid, engine::SceneObject* cell);
    void SetRewardItem(const std::vector<VersionRewardInfo>& rewards);
    void Clear();

private:
    engine::Ref<engine::SceneObject> m_grid;
    engine::Ref<engine::SceneObject> m_cell;
    std::vector<engine::Ref<engine::SceneObject>> m_items;
};
