/*
 * Offers the choices of a paused fight and shows the state of sound and camera effects on the
 * buttons themselves. The window does not resume the fight: continuing closes it and hands over to
 * continueBtnEvent, while leaving takes the battle down here, pause included. Both switches change
 * the setting first and then redraw from the state they read back, so the labels follow what is
 * really set.
 */
#include "battle/hud/UIBattlePauseView.h"

#include "battle/Battle.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/hud/CameraEffectLogic.h"
#include "battle/hud/DropBoxMgr.h"
#include "battle/hud/UIBattleMgr.h"
#include "core/LocalDataMgr.h"
#include "core/SoundManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "maincity/MainCityOpenWindow.h"
#include "playerdata/GameData.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIBattlePauseView) {}

// Music and effects count as one switch, on only when both are. With music on and effects off it
// reads as off, so the next press turns both on.
static bool IsSoundOn()
{
    const SoundManager& sound = SoundManager::Instance();
    return sound.IsEnableBgSound && sound.IsEnableEffectSound;
}

UIBattlePauseView* UIBattlePauseView::Show()
{
    return UIManager::Instance().ShowView<UIBattlePauseView>();
}

void UIBattlePauseView::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderEvent = std::function<void()>();
}

void UIBattlePauseView::OnBindViewElements()
{
    OnClick("BackToBattleButton", [this] { onContinuePressed(); });
    OnClick("SoundSwitchButton", [this] { OnSoundSwitchPressed(); });
    OnClick("CamereSwitchButton", [this] { OnCameraSwitchPressed(); });
    OnClick("ExitBattleButton", [this] { onExitBattlePressed(); });
}

void UIBattlePauseView::OnShowView()
{
    ShowSoundState();
    ApplyCameraEffectState();
    if (Battle::Current().info.ForceAutoFight) // such fights have no camera effects
    {
        HideCameraSwitch();
    }
}

void UIBattlePauseView::onContinuePressed()
{
    Close();
    if (continueBtnEvent)
    {
        continueBtnEvent();
    }
}

void UIBattlePauseView::OnSoundSwitchPressed() const
{
    SoundManager& sound = SoundManager::Instance();
    const bool isOn = !IsSoundOn();
    isOn ? sound.EnableBgSound() : sound.DisableBgSound();
    isOn ? sound.EnableEffectSound() : sound.DisableEffectSound();
    for (const char* const setting : {"GameEffects", "GameMusic"})
    {
        // Both settings are saved with the same value, under keys that begin with the account's
        // id, so each account keeps its own choice.
        LocalDataMgr::SetInt(GameData::AccountId() + setting, isOn);
    }
    ShowSoundState();
}

void UIBattlePauseView::ShowSoundState() const
{
    Find<Label>("SoundSwitchButton/Title")->SetText(Text(IsSoundOn() ? TextKey::SoundIsOn : TextKey::SoundIsOff));
}

void UIBattlePauseView::OnCameraSwitchPressed() const
{
    CameraEffectLogic::Set(!CameraEffectLogic::Get());
    CameraEffectLogic::Apply();
    ApplyCameraEffectState();
}

void UIBattlePauseView::ApplyCameraEffectState() const
{
    const bool isOn = CameraEffectLogic::Get();
    auto* const title = Find<Label>("CamereSwitchButton/Title");
    title->SetText(Text(isOn ? TextKey::CameraEffectsAreOn : TextKey::CameraEffectsAreOff));
    title->SetColor(isOn ? engine::Color::White() : engine::Color{1, 0, 0, 1});
    GameUtil::GrayBtn(Find<Button>("CamereSwitchButton"), !isOn);
    GameUtil::GraySprite(Find<Sprite>("CamereSwitchButton/back"), !isOn);
    GameUtil::GraySprite(Find<Sprite>("CamereSwitchButton/front"), !isOn);
}

void UIBattlePauseView::HideCameraSwitch() const
{
    Find("CamereSwitchButton")->SetActive(false);
    // The sound button moves to the middle of the space between its neighbours: with those at y
    // 100 and -140 it goes to -20.
    const float above = Find("BackToBattleButton")->LocalPosition().y;
    const float below = Find("ExitBattleButton")->LocalPosition().y;
    Find("SoundSwitchButton")->SetLocalPosition({0, (above + below) / 2, 0});
}

// The battle is interrupted first, while its data is still there, and then boxes and data are
// cleared. ExitGame comes before the main city opens, because a pause carried over would leave
// time standing there.
void UIBattlePauseView::onExitBattlePressed()
{
    BattleEventControl::InterruptBattle(Battle::Current());
    DropBoxMgr::Instance().DestroyAllBox();
    BattleDataMgr::Instance().ClearBattleData();
    UIBattleMgr::Instance().ExitGame();
    SoundManager::Instance().StopBgSound();
    MainCityOpenWindow::BackMainSceen({});
}
