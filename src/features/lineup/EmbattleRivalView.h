#pragma once

#include "engine/scene/SceneObject.h"

#include <memory>
#include <vector>

class tagRoleData;
struct tagMagicData;
namespace engine
{
class Table;
}

/// The part of the lineup window that shows whom the player is about to fight: a small head for each of them, and their
/// magic weapon.
class EmbattleRivalView
{
public:
    using SceneObject = engine::SceneObject;
    using RoleList = std::vector<std::shared_ptr<tagRoleData>>;

    static constexpr const char* SMALL_HERO_HEAD_PATH = "Assets/Prefab/UI/MainCity/Copy/PART_Hero_Head_Small.prefab";
    static constexpr const char* MAGIC_PATH = "Assets/Prefab/UI/MainCity/Copy/PART_Magic.prefab";

    /// On the window's root.
    explicit EmbattleRivalView(SceneObject& window);

    void Show(bool isActive) const { m_RivalTeamPanel->SetActive(isActive); }
    /// Player and weapon may be none.
    void UpdateRivalPanel(const tagRoleData* player, const tagMagicData* weapon, const RoleList& heroes);

private:
    void ClearRivalContainer();
    SceneObject& AddEntry(const char* path);
    void AddRoleToPanel(const tagRoleData& role);
    void SetMagicAttribute(const tagMagicData& weapon);

    engine::Ref<SceneObject> m_RivalTeamPanel;
    engine::Ref<engine::Table> m_RivalTeamTable;
    std::vector<engine::Ref<SceneObject>> m_RivalContainer;
};
