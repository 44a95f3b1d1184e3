/*
 * Gives the bottom bar empty handlers: binding, updating, magic and death calls leave the scene as
 * it is.
 */
#include "battle/hud/BattleDownView.h"

#include "battle/units/Character.h"

// The unique_ptr in the class needs this type complete to delete it, so the constructor and
// destructor must stay below this definition.
struct BattleDownView::Parts
{
};

BattleDownView::BattleDownView() = default;

BattleDownView::~BattleDownView() = default;

void BattleDownView::OnBindViewElements(engine::SceneObject&, ViewID) {}

void BattleDownView::Update() {}

void BattleDownView::Show(bool) {}

void BattleDownView::SwitchUI() {}

void BattleDownView::DisableUI() {}

void BattleDownView::RefreshUI() {}

void BattleDownView::UpdateMagicUI(float) {}

void BattleDownView::ActiveMagicButton() {}

void BattleDownView::DeactiveMagicButton(bool) {}

void BattleDownView::StartMagicTime() {}

void BattleDownView::UpdateMagicTime(int32_t) {}

void BattleDownView::CloseMagicTime() {}

void BattleDownView::SpurtMagicEnergy(Character&) {}

// Returns null, so a caller that sends energy there has to test the result.
engine::SceneObject* BattleDownView::GetUIItemMagic() const
{
    return {};
}

void BattleDownView::ShowMagicUI() {}

void BattleDownView::HideMagicUI() {}

void BattleDownView::HandleMainCharDeadUI() {}

void BattleDownView::HandleHeroDeadUI(Character&) {}

void BattleDownView::DeactivedAllIconButton() {}

void BattleDownView::UpdataHeroComponentShow(const std::vector<engine::Ref<Character>>&, bool) {}
