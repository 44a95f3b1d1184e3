#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <vector>

namespace engine
{
class SceneObject;
}

class EquipInfoView;

/// Making a missing piece of equipment: its recipe, the recipes of its materials, and the sources of those that can't
/// be made. EquipComposeView shows it beside the piece.
class EquipComposeLogic : public PSingleton<EquipComposeLogic>
{
public:
    static constexpr const char* Template = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Equip/UI_EquipCompose.prefab";

    /// Fills a new panel of the window.
    static void Component(EquipInfoView& parent, engine::SceneObject& panel);

    /// Makes what is shown, or leads back from the sources of a material.
    void ComposeOnClick();
    /// Back to one that the way led over.
    void PathItemOnClick(int32_t item);
    void MateOnClick(int32_t material);

    /// The server has made it.
    static void ComposeSucceed();
    /// Back to what the shown item is a material of.
    static void RefreshComposeList();
    /// The same, if the player has brought enough of a material that can't be made.
    static void ShowBackDepth();

    /// From the equipment over the materials that the player has opened; the last one is shown.
    std::vector<int32_t> pathList;
    int32_t curId() const { return pathList.empty() ? 0 : pathList.back(); }
};
