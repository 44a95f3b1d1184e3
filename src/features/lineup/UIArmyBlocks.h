#pragma once

#include "lineup/UIArmyViewAssemble.h"

#include <memory>
#include <vector>

struct ArmyHeroSimple;
struct ArmyInfoSimple;
struct ArmyMagic;

/// The player with his guild, his server and his power.
class UIArmyTop : public IUIArmyTop
{
public:
    explicit UIArmyTop(engine::SceneObject& root) : root(&root) {}
    void Update(const UIArmyInfoViewData& data) override;

private:
    /// Only the kinds to come do anything with an army.
    void SetBtnEvents();

    engine::Ref<engine::SceneObject> root;
};

/// The main role and the quality of his magic weapon.
class UIArmyPlayerItem
{
public:
    explicit UIArmyPlayerItem(engine::SceneObject& root) : root(&root) {}
    void UpdateData(const ArmyInfoSimple& army);
    /// Him alone, on any object that is built like "roleWind".
    static void ShowRole(engine::SceneObject& wind, const ArmyHeroSimple& role);

private:
    void updateMagic(const ArmyMagic* weapon);

    engine::Ref<engine::SceneObject> root;
};

/// One of his heroes.
class UIArmyHeroItem
{
public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Tower/UI_TowerHeroItem.prefab";

    explicit UIArmyHeroItem(engine::SceneObject* root) : root(root) {}
    void Update(const ArmyHeroSimple& hero);
    void SetActive(bool isActive) { root->SetActive(isActive); }

private:
    void setStar(int32_t count);

    engine::Ref<engine::SceneObject> root;
};

/// The picture and the level of the magic weapon.
class UIArmyMagicItem
{
public:
    explicit UIArmyMagicItem(engine::SceneObject& root) : root(&root) {}
    void UpdateData(const ArmyMagic* weapon);

private:
    engine::Ref<engine::SceneObject> root;
};

/// The main role, his magic weapon and up to four heroes.
class UIArmyMiddle : public IUIArmyMiddle
{
public:
    explicit UIArmyMiddle(engine::SceneObject& root);
    void Update(const UIArmyInfoViewData& data) override;

private:
    static constexpr size_t maxHeroNum = 4;

    void updateHero(const std::vector<std::shared_ptr<ArmyHeroSimple>>& heroes);

    engine::Ref<engine::SceneObject> heroGrid;
    UIArmyPlayerItem playerItem;
    UIArmyMagicItem magicItem;
    std::vector<UIArmyHeroItem> heroItemList;
};

/// Whoever only looks at an army needs nothing more.
class UIArmyBottom : public IUIArmyBottom
{
public:
    void Update(const UIArmyInfoViewData&) override {}
};
