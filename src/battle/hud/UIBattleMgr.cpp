/*
 * One shared object stands between the battle and its HUD: views, rounds, the clock, magic points,
 * the boss bar and drop counts are addressed through it. The commands return at once without
 * touching any state, so their order has no effect here. The queries answer with fixed values:
 * zero for numbers, false for flags and null for pointers.
 */
#include "battle/hud/UIBattleMgr.h"

#include "battle/hud/UIUnitsView.h"
#include "battle/units/Character.h"
#include "engine/scene/Camera.h"

UIBattleMgr& UIBattleMgr::Instance()
{
    // Built on the first call and kept until the program ends; later calls return the same object.
    static UIBattleMgr instance;
    return instance;
}

void UIBattleMgr::Init(const CopyCfg*) {}

void UIBattleMgr::InitData(const CopyCfg*) {}

void UIBattleMgr::ShowBattleView() {}

void UIBattleMgr::InitBattleView() {}

void UIBattleMgr::ChangeBossHp() {}

void UIBattleMgr::InitBoss() {}

void UIBattleMgr::OnRoundBegin() {}

void UIBattleMgr::OnRoundEnd() {}

void UIBattleMgr::HideBattleUIView(bool) {}

void UIBattleMgr::Clean() {}

void UIBattleMgr::ActiveBattleView(BattleViewType) {}

void UIBattleMgr::EnableUI() {}

void UIBattleMgr::DisableUI() {}

void UIBattleMgr::HidePauseButton() {}

void UIBattleMgr::ShowPauseButton() {}

void UIBattleMgr::SwitchUI() {}

void UIBattleMgr::RefreshUI() {}

void UIBattleMgr::SetViewMode(BattleViewType) {}

void UIBattleMgr::SetDropTipState(bool) {}

void UIBattleMgr::ShowBattleWorld() {}

void UIBattleMgr::HideBattleWorld() {}

void UIBattleMgr::AddUIChild(engine::SceneObject&) {}

engine::SceneObject* UIBattleMgr::GetUIItemDropBox() const
{
    // Empty braces become a null pointer here, so a caller must test the result before using it.
    return {};
}

engine::SceneObject* UIBattleMgr::GetUIItemMagic() const
{
    return {};
}

void UIBattleMgr::AddRound() {}

int32_t UIBattleMgr::getCurrentRound() const
{
    // Stays 0 however often AddRound runs, because that call stores nothing.
    return {};
}

bool UIBattleMgr::IsLastRound() const
{
    // False whatever the round; it does not consult getCurrentRound.
    return {};
}

void UIBattleMgr::initBattleTime() {}

void UIBattleMgr::SetRestTime(int32_t) {}

int32_t UIBattleMgr::GetRestTime() const
{
    // 0 even straight after SetRestTime, which keeps nothing of its argument.
    return {};
}

void UIBattleMgr::StartTimeCount() {}

void UIBattleMgr::PauseTimeCount() {}

void UIBattleMgr::RecoverTimeCount() {}

void UIBattleMgr::UpdateBattle() {}

void UIBattleMgr::UpdateBattleTime() {}

void UIBattleMgr::PauseGame() {}

void UIBattleMgr::RecoverGame() {}

void UIBattleMgr::ExitGame() {}

void UIBattleMgr::UpdateMagicPoint() {}

float UIBattleMgr::GetMagicPoint() const
{
    // 0.0f, also after FullMagicPoint.
    return {};
}

void UIBattleMgr::FullMagicPoint() {}

void UIBattleMgr::StartMagicTime() {}

void UIBattleMgr::UpdateMagicTime(int32_t) {}

void UIBattleMgr::CloseMagicTime() {}

void UIBattleMgr::SpurtMagicEnergy(Character&) {}

void UIBattleMgr::ActiveSummonMagic(Character&) {}

void UIBattleMgr::DeactiveSummonMagic() {}

void UIBattleMgr::DeactivedAllIconButton() {}

void UIBattleMgr::HandleMainCharDeadUI() {}

void UIBattleMgr::HandleHeroDeadUI(Character&) {}

void UIBattleMgr::UpdataHeroComponentShow(const std::vector<engine::Ref<Character>>&, bool) {}

void UIBattleMgr::AddDropCount(int32_t, int32_t) {}

void UIBattleMgr::ReduceDropCount(int32_t, int32_t) {}

IBattleView* UIBattleMgr::CreateBattleView(int32_t)
{
    // Null for any argument: no view is created, so the caller has nothing to release.
    return {};
}

void UIBattleMgr::InitTitleRound(int32_t) {}

void UIBattleMgr::InitUICamera() {}

void UIBattleMgr::InitBossHp() {}
