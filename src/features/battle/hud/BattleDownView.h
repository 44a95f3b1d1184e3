#pragma once

#include "engine/base/Object.h"
#include "util/ViewID.h"

#include <cstdint>
#include <memory>
#include <vector>

class Character;
class UIEnemy;
class UIHeroComponent;
class UIMainHeroComponent;
namespace engine
{
class SceneObject;
class Slider;
class Sprite;
} // namespace engine

/// The bar at the bottom of every battle screen: the buttons of the main role and the heroes, auto battle and speed.
/// The screen that shows it owns it.
class BattleDownView
{
public:
    BattleDownView();
    ~BattleDownView();

    /// Builds the bar below the object, for its view.
    void OnBindViewElements(engine::SceneObject& parent, ViewID view);
    /// Once a frame.
    void Update();
    void Show(bool isShown);
    /// Makes the buttons anew for those who are on the field now.
    void SwitchUI();
    void DisableUI();
    void RefreshUI();

    void UpdateMagicUI(float magicPercent);
    void ActiveMagicButton();
    void DeactiveMagicButton(bool withEndEffect);
    void StartMagicTime();
    void UpdateMagicTime(int32_t seconds);
    void CloseMagicTime();
    void SpurtMagicEnergy(Character& unit);
    /// Where magic energy flies to; none without a magic weapon.
    engine::SceneObject* GetUIItemMagic() const;
    /// The life of a summoned magic weapon, in place of the buttons.
    void ShowMagicUI();
    void HideMagicUI();

    void HandleMainCharDeadUI();
    void HandleHeroDeadUI(Character& hero);
    void DeactivedAllIconButton();
    void UpdataHeroComponentShow(const std::vector<engine::Ref<Character>>& heroes, bool isShown);

private:
    engine::SceneObject* Part(const char* path) const;
    void ShowPart(const char* path, bool isShown) const;

    // auto battle
    void InitAutoBattleButton();
    void OnAutoBattlePressed();
    void LockAutoBattleButton(bool isOn, const std::string& tip);
    void DrawAutoBattleButton(bool isOn) const;
    void UpdateAutoBattleEffect() const;

    // speed
    void InitBattleRateButton();
    void OnRatePressed();
    void SetBattleRateButtonState(int32_t rate);
    void UpdateSpeedUpEffect() const;

    // buttons
    void InitHerosComponent();
    engine::SceneObject* GridOf(size_t hero) const;
    void LayOutGrids() const;

    ViewID viewId = ViewID::Invaild;
    engine::Ref<engine::SceneObject> m_root;
    std::unique_ptr<UIMainHeroComponent> m_UIMainHero;
    std::vector<std::unique_ptr<UIHeroComponent>> m_HeroIconList;
    std::unique_ptr<UIEnemy> m_UIEnemy;
};
