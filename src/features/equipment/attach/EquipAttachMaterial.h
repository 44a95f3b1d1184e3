#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <tsl/ordered_map.h>
#include <vector>

class PartItemIcon;
struct Attached;
struct EquipItem;
struct tagItemData;

/// The list of the bag's materials for a piece of equipment, of which the player chooses some. A held one is chosen
/// again and again.
class EquipAttachMaterial : public engine::Component
{
    COMPONENT(EquipAttachMaterial, engine::Component)

public:
    /// In the bag.
    static bool HasMaterials();
    /// Begins a new choice.
    void ShowData(const std::shared_ptr<EquipItem>& piece);
    /// Forgets piece and choice.
    void Clear();

    using Choice = tsl::ordered_map<std::string, int32_t>; // how many of each stack
    const Choice& useMaterials() const { return m_useMaterials; }
    /// Of the whole choice.
    int32_t AddedExp() const;
    /// What the choice makes of the piece.
    Attached Preview() const;

    std::function<void(const std::string& why)> exceptionBreak;
    /// The experience that came with the last change, below 0 when something was taken back.
    std::function<void(int32_t exp)> changeUseMaterials;

private:
    void ShowCell(const tagItemData& item, PartItemIcon& icon);
    void ShowCount(const std::string& stack) const;
    void OnClickHandler(const std::string& stack, bool isAdd);
    void OnPressHandler(const std::string& stack, bool isPressed, bool isAdd);
    void AddMaterial(const std::string& stack);
    void ReduceMaterial(const std::string& stack);

    std::shared_ptr<EquipItem> m_piece;
    Choice m_useMaterials;
    std::vector<engine::Ref<PartItemIcon>> partMaterailList;
};
