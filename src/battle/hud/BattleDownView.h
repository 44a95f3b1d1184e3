#pragma once

#include "battle/BattleEnums.h"
#include "engine/base/Object.h"
#include "util/ViewID.h"

#include <cstdint>
#include <memory>
#include <vector>

class Character;
namespace engine
{
class SceneObject;
}

/// The bar at the bottom of every battle screen: the buttons of the main role and the heroes, auto battle and speed.
/// The screen that shows it owns it.
class BattleDownView
{
public:
    BattleDownView();
    ~BattleDownView();

    /// Builds the bar below the object.
    void OnBindViewElements(engine::SceneObject& parent, ViewID viewID);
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
    /// The layer of a summoned magic weapon, in place of the buttons.
    void ShowMagicUI();
    void HideMagicUI();

    void HandleMainCharDeadUI();
    void HandleHeroDeadUI(Character& hero);
    void DeactivedAllIconButton();
    void UpdataHeroComponentShow(const std::vector<engine::Ref<Character>>& heroes, bool isShown);

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};
