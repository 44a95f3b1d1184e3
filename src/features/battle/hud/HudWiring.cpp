/*
 * Connects the battle's hooks to the managers and views that draw its screen, so that battle code
 * can reach the screen without naming those classes. WireBattleHud registers the component types,
 * fills BattleHooks group by group, then adds the views to ViewHooks. The adapters store only a
 * method pointer and look the manager up at each call, so filling the hooks does not touch a
 * manager. Camera hooks that go through CameraMgr also bear its absence: they do nothing or give a
 * neutral value.
 */
#include "battle/hud/HudWiring.h"

#include "battle/BattleHooks.h"
#include "battle/hud/CameraAnimationEffect.h"
#include "battle/hud/CameraEffectLogic.h"
#include "battle/hud/CameraMgr.h"
#include "battle/hud/DefaultBattleView.h"
#include "battle/hud/DropBoxMgr.h"
#include "battle/hud/HUDText.h"
#include "battle/hud/HurtInfoView.h"
#include "battle/hud/ReleaseSkillTipsView.h"
#include "battle/hud/StageCameraEffects.h"
#include "battle/hud/UIBattleMask.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/hud/UIBattlePauseView.h"
#include "battle/hud/UIBattleTips.h"
#include "battle/hud/UIUnitMgr.h"
#include "battle/hud/UIUnitsView.h"
#include "battle/hud/UnitUIControl.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/Character.h"
#include "engine/scene/Camera.h"
#include "ui/UIManager.h"
#include "ui/ViewHooks.h"

#include <utility>

using engine::ComponentType;

namespace
{

/// A method of the screen's manager as a hook.
template <class R, class... Args>
auto Screen(R (UIBattleMgr::*method)(Args...))
{
    // The pointer to the method is all that is captured; Instance() runs again at each call. Args
    // come from the method's signature, so a reference parameter reaches it as the caller's own
    // object and a parameter by value is moved on from the hook's copy.
    return [method](Args... args) { return (UIBattleMgr::Instance().*method)(std::forward<Args>(args)...); };
}
// A pointer to a const method has another type and would not match the template above, so const
// methods need this overload.
template <class R, class... Args>
auto Screen(R (UIBattleMgr::*method)(Args...) const)
{
    return [method](Args... args) { return (UIBattleMgr::Instance().*method)(std::forward<Args>(args)...); };
}
// Works like Screen, for DropBoxMgr. A method with overloads, such as AddDrop, cannot pass through
// here without a cast, because its bare name does not say which one is meant.
template <class R, class... Args>
auto Drops(R (DropBoxMgr::*method)(Args...))
{
    return [method](Args... args) { return (DropBoxMgr::Instance().*method)(std::forward<Args>(args)...); };
}
/// One of the scene's camera; nothing without it.
template <class... Params, class... Args>
auto Rig(void (CameraMgr::*method)(Params...))
{
    // Accepts only methods that return void, since without a camera the call is dropped and there
    // would be no result to give. Hooks that need an answer are written out below with a fallback
    // of their own.
    return [method](Params... args)
    {
        if (CameraMgr* const rig = CameraMgr::Instance())
        {
            (rig->*method)(args...);
        }
    };
}

void FillScreenHooks(BattleHooks& hooks)
{
    // The hook receives a reference but Init takes a pointer, so the caller's own row is passed
    // on, not a copy.
    hooks.initHud = [](const CopyCfg& level) { UIBattleMgr::Instance().Init(&level); };
    hooks.showBattleView = Screen(&UIBattleMgr::ShowBattleView);
    hooks.initBattleView = Screen(&UIBattleMgr::InitBattleView);
    hooks.hideBattleUIView = Screen(&UIBattleMgr::HideBattleUIView);
    hooks.activeBattleView = Screen(&UIBattleMgr::ActiveBattleView);
    hooks.setViewMode = Screen(&UIBattleMgr::SetViewMode);
    hooks.setDropTipState = Screen(&UIBattleMgr::SetDropTipState);
    hooks.switchUI = Screen(&UIBattleMgr::SwitchUI);
    hooks.enableUI = Screen(&UIBattleMgr::EnableUI);
    hooks.disableUI = Screen(&UIBattleMgr::DisableUI);
    hooks.refreshUI = Screen(&UIBattleMgr::RefreshUI);
    hooks.cleanHud = Screen(&UIBattleMgr::Clean);
    hooks.onRoundBegin = Screen(&UIBattleMgr::OnRoundBegin);
    hooks.initBoss = Screen(&UIBattleMgr::InitBoss);
    hooks.changeBossHp = Screen(&UIBattleMgr::ChangeBossHp);

    hooks.startTimeCount = Screen(&UIBattleMgr::StartTimeCount);
    hooks.pauseTimeCount = Screen(&UIBattleMgr::PauseTimeCount);
    hooks.recoverTimeCount = Screen(&UIBattleMgr::RecoverTimeCount);
    hooks.restTime = Screen(&UIBattleMgr::GetRestTime);
    hooks.isPause = Screen(&UIBattleMgr::IsPause);
    hooks.exitGame = Screen(&UIBattleMgr::ExitGame);

    hooks.deactivedAllIconButton = Screen(&UIBattleMgr::DeactivedAllIconButton);
    hooks.handleMainCharDeadUI = Screen(&UIBattleMgr::HandleMainCharDeadUI);
    hooks.handleHeroDeadUI = Screen(&UIBattleMgr::HandleHeroDeadUI);
    hooks.isEquipMagic = Screen(&UIBattleMgr::IsEquipMagic);
    hooks.fullMagicPoint = Screen(&UIBattleMgr::FullMagicPoint);
    hooks.spurtMagicEnergy = Screen(&UIBattleMgr::SpurtMagicEnergy);
    hooks.startMagicTime = Screen(&UIBattleMgr::StartMagicTime);
    hooks.updateMagicTime = Screen(&UIBattleMgr::UpdateMagicTime);
    hooks.closeMagicTime = Screen(&UIBattleMgr::CloseMagicTime);
    hooks.activeSummonMagic = Screen(&UIBattleMgr::ActiveSummonMagic);
    hooks.deactiveSummonMagic = Screen(&UIBattleMgr::DeactiveSummonMagic);
}

void FillUnitHooks(BattleHooks& hooks)
{
    hooks.initUnitUI = [](Character& unit) { UIUnitMgr::Instance().InitUnitUI(unit); };
    // These are static functions, so they are stored as they are and need no manager to be looked
    // up.
    hooks.showUnitHpDamage = UnitUIControl::ShowUnitHpDamage;
    hooks.showUnitHpRecover = UnitUIControl::ShowUnitHpRecover;
    hooks.showUnitSpDamage = UnitUIControl::ShowUnitSpDamage;
    hooks.showUnitSpRecover = UnitUIControl::ShowUnitSpRecover;
    hooks.showUnitToneUp = UnitUIControl::ShowUnitToneUp;
    hooks.showUnitToneDown = UnitUIControl::ShowUnitToneDown;
    hooks.showUnitShield = UnitUIControl::ShowUnitShield;
    hooks.showUnitSpecial = UnitUIControl::ShowUnitSpecial;
    hooks.showUnitControled = UnitUIControl::ShowUnitControled;
}

void FillCameraHooks(BattleHooks& hooks)
{
    hooks.resetCamera = Rig(&CameraMgr::Reset);
    hooks.setCameraStage = Rig(&CameraMgr::SetData);
    hooks.stopCamera = []
    {
        if (CameraMgr* const rig = CameraMgr::Instance())
        {
            rig->SetEnabled(false);
        }
    };
    // CanRotateCamera is a field, which Rig cannot take, so the null check is repeated here.
    hooks.setCanRotateCamera = [](bool canRotate)
    {
        if (CameraMgr* const rig = CameraMgr::Instance())
        {
            rig->CanRotateCamera = canRotate;
        }
    };
    hooks.enableDarkScreen = Rig(&CameraMgr::EnableDarkScreen);
    hooks.switchMainCamera = Rig(&CameraMgr::switchMainCamera);
    hooks.setMainCameraClearFlags = Rig(&CameraMgr::SetMainCameraClearFlags);
    hooks.mainCamera = []
    {
        const CameraMgr* const rig = CameraMgr::Instance();
        return rig ? rig->GetMainCamera() : nullptr;
    };
    hooks.enterStartPosX = []
    {
        const CameraMgr* const rig = CameraMgr::Instance();
        return rig ? rig->EnterStartPosX : 0;
    };
    hooks.battleCenter = []
    {
        const CameraMgr* const rig = CameraMgr::Instance();
        return rig ? rig->GetBattleCenter() : engine::Vec3(0);
    };
    // Only the wall's x is handed out. An empty optional stands for no CameraMgr, so a wall at x =
    // 0 can be told from none, unlike in the two hooks above, where 0 is the fallback.
    hooks.battleWall = [](bool isPositiveSide)
    {
        const CameraMgr* const rig = CameraMgr::Instance();
        return rig ? std::optional(rig->GetBattleWall(isPositiveSide).x) : std::nullopt;
    };
    hooks.areCameraEffectsOn = CameraEffectLogic::Get;
    hooks.focusLastDeath = [](engine::Vec3 place, float seconds)
    { CameraAnimationEffect::Instance().SetTarget(place, seconds); };
    hooks.updateLastDeathCamera = [] { CameraAnimationEffect::Instance().Update(); };
    hooks.showBattleMask = UIBattleMask::Show;
    // A lambda is needed because CloseView takes the view as a template argument and is called on
    // the manager's instance.
    hooks.closeBattleMask = [] { UIManager::Instance().CloseView<UIBattleMask>(); };
}

void FillDropHooks(BattleHooks& hooks)
{
    hooks.randDropItem = Drops(&DropBoxMgr::RandDropItem);
    hooks.addDropItems = Drops(&DropBoxMgr::AddDropItems);
    hooks.getDropItemsCount = [](const std::string& uuid) { return DropBoxMgr::Instance().GetDropItemsCount(uuid); };
    // This hook and the next two all call AddDrop; the arguments in each lambda choose the
    // overload: the monster alone, a drop text, or kind, item, count and boxes.
    hooks.addDrop = [](Character& monster) { DropBoxMgr::Instance().AddDrop(monster); };
    hooks.dropText = [](Character& monster, const std::string& drop) { DropBoxMgr::Instance().AddDrop(monster, drop); };
    hooks.dropBox = [](Character& monster, int32_t kind, int32_t item, int32_t count, int32_t boxes)
    { DropBoxMgr::Instance().AddDrop(monster, kind, item, count, boxes); };
    hooks.reduceDrop = DropBoxMgr::ReduceDrop;
    hooks.reduceDropShare = DropBoxMgr::ReduceDropShare;
    hooks.updateDropBoxes = Drops(&DropBoxMgr::OnUpdate);
}

} // namespace

// It has to run before the battle calls a hook of the screen, as until then those hooks hold
// nothing from here.
void WireBattleHud()
{
    ComponentType::Register(CameraMgr::StaticType());
    ComponentType::Register(EffectCameraOff::StaticType());
    ComponentType::Register(HUDText::StaticType());

    // A reference, so that the groups write to the shared hooks and not to a copy.
    BattleHooks& hooks = BattleHooks::Instance();
    FillScreenHooks(hooks);
    FillUnitHooks(hooks);
    FillCameraHooks(hooks);
    FillDropHooks(hooks);

    ViewHooks& views = ViewHooks::Instance();
    views.Add<DefaultBattleView>();
    views.Add<HurtInfoView>();
    views.Add<ReleaseSkillTipsView>();
    views.Add<UIBattleMask>();
    views.Add<UIBattlePauseView>();
    views.Add<UIBattleTips>();
    views.Add<UIUnitsView>();
}
