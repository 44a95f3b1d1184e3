/*
 * Connects the battle to the rest of the program. WireBattle registers its component types,
 * describes its script types and events, fills hooks that other modules call, and ends with the
 * wiring of the HUD. The hooks that need a battle ask Battle::Current() when they are called, not
 * when they are set, so they work on the battle that is current at that moment.
 */
#include "battle/Battle.h"
#include "battle/BattleEnums.h"
#include "battle/BattleEvents.h"
#include "battle/BattleTypes.h"
#include "battle/ai/MonsterAI.h"
#include "battle/ai/PVPAI.h"
#include "battle/ai/RoleAI.h"
#include "battle/ai/RunSummonAI.h"
#include "battle/ai/SummonAI.h"
#include "battle/flow/BattleMgr.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/flow/Scene_Battle.h"
#include "battle/flow/TestBattles.h"
#include "battle/hud/CameraMgr.h"
#include "battle/hud/HudWiring.h"
#include "battle/skills/BattleDelay.h"
#include "battle/skills/Bullet.h"
#include "battle/skills/PullAround.h"
#include "battle/skills/ScenceChange.h"
#include "battle/skills/ShakeTransform.h"
#include "battle/skills/SkillManager.h"
#include "battle/skills/TargetBeenPushed.h"
#include "battle/skills/TargetMove.h"
#include "battle/skills/TargetMoveBack.h"
#include "battle/skills/TargetMoveFlashInto.h"
#include "battle/skills/TargetMoveNearest.h"
#include "battle/skills/TargetMoveRush.h"
#include "battle/skills/TargetMoveSeveralTimes.h"
#include "battle/skills/TargetRushAllDirection.h"
#include "battle/skills/TemplateOffset.h"
#include "battle/units/BezierEditor.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterPet.h"
#include "battle/units/DieToDisappear.h"
#include "battle/units/EffectParticles.h"
#include "battle/units/FxBindInfo.h"
#include "battle/units/HitDataCache.h"
#include "battle/units/NpcCharacter.h"
#include "battle/units/PetFollowingMgr.h"
#include "core/CoreHooks.h"
#include "engine/scene/Camera.h"
#include "maincity/FeatureHooks.h"
#include "script/ScriptType.h"
#include "tables/TableHooks.h"

using engine::ComponentType;

// Goes by the Character that GetAbove finds from the given object. An object without one gives an
// empty list, so the caller needs no null check.
static std::vector<UtilHooks::UnitRenderer> RenderersOfUnit(const engine::SceneObject& object)
{
    const auto* unit = object.GetAbove<Character>();
    return unit ? unit->Renderers() : std::vector<UtilHooks::UnitRenderer>();
}

void WireBattle()
{
    // The list is written by hand: a new component type of the battle isn't registered by this
    // function until it has a line here. BulletPassThrough, UnscaledTimeParticleControl and
    // ParticleScaleOrigin have no header of their own name among the includes.
    ComponentType::Register(BezierEditor::StaticType());
    ComponentType::Register(Character::StaticType());
    ComponentType::Register(CharacterPet::StaticType());
    ComponentType::Register(DieToDisappear::StaticType());
    ComponentType::Register(UnscaledTimeParticleControl::StaticType());
    ComponentType::Register(ParticleScaleOrigin::StaticType());
    ComponentType::Register(FxBindInfo::StaticType());
    ComponentType::Register(HitDataCache::StaticType());
    ComponentType::Register(NpcCharacter::StaticType());
    ComponentType::Register(PetFollowingMgr::StaticType());
    ComponentType::Register(BattleDelay::StaticType());
    ComponentType::Register(Bullet::StaticType());
    ComponentType::Register(BulletPassThrough::StaticType());
    ComponentType::Register(PullAround::StaticType());
    ComponentType::Register(ScenceChange::StaticType());
    ComponentType::Register(ShakeTransform::StaticType());
    ComponentType::Register(Quillmere::SkillManager::StaticType());
    ComponentType::Register(TargetBeenPushed::StaticType());
    ComponentType::Register(TargetMove::StaticType());
    ComponentType::Register(TargetMoveBack::StaticType());
    ComponentType::Register(TargetMoveFlashInto::StaticType());
    ComponentType::Register(TargetMoveNearest::StaticType());
    ComponentType::Register(TargetMoveRush::StaticType());
    ComponentType::Register(TargetMoveSeveralTimes::StaticType());
    ComponentType::Register(TargetRushAllDirection::StaticType());
    ComponentType::Register(TemplateOffset::StaticType());
    ComponentType::Register(MonsterAI::StaticType());
    ComponentType::Register(PVPAI::StaticType());
    ComponentType::Register(RoleAI::StaticType());
    ComponentType::Register(RunSummonAI::StaticType());
    ComponentType::Register(SummonAI::StaticType());
    ComponentType::Register(BattleMgr::StaticType());
    ComponentType::Register(Scene_Battle::StaticType());
    ComponentType::Register(TestBattlePVEData::StaticType());
    ComponentType::Register(TestBattlePVPData::StaticType());
    // Hands over the function itself, without calling it here.
    ScriptTypes::Describe({DescribeBattle});
    // The enums are template arguments, so a new event enum of the battle has to be added to this
    // list by its type.
    ScriptTypes::AddEvents<BattleEvent, BattleUIEvent, PlotPlayMgrEnum, PlotStatusEnum, TargetRushEvent, eAIEvent,
                           eCameraMgr, eEnumBattleDownView, eTeamTotalDamageEvent, CharacterEvent,
                           BattleEnums::eBattleStatus, BattleEnums::eUnitBattleStatus>();

    CoreHooks& core = CoreHooks::Instance();
    // This assignment and the next two replace whatever the hook held before; only isScreenTaken
    // below keeps the earlier function.
    core.sceneRequested = [](const std::string& scene) { Battle::Current().info.SceneID = scene; };
    // Only ever switches the setting on; no hook here switches it off again.
    core.useLowBattleSetting = [] { Battle::Current().info.LowSetting = true; };
    TableHooks::Instance().isPlotPending = [](const std::string& plot)
    { return Battle::Current().plots.CheckAssistInFightingPlotStart(plot); };
    // A reference, so that the assignment below changes the hook itself and not a copy.
    auto& isScreenTaken = FeatureHooks::Instance().isScreenTaken;
    // The init capture copies the earlier function before the assignment overwrites the hook.
    // Captured by reference, byOthers would be this very lambda and call itself without end. It is
    // called unchecked, so the hook must hold a function before WireBattle runs. If the others
    // answer true, the plots aren't asked.
    isScreenTaken = [byOthers = isScreenTaken] { return byOthers() || Battle::Current().plots.IsInPlot(); };
    UtilHooks::Instance().unitRenderers = RenderersOfUnit;
    UtilHooks::Instance().battleCamera = []() -> engine::Camera*
    {
        // The rig is looked up at each call and may be missing, in which case the caller gets null
        // and has to cope with it.
        const CameraMgr* const rig = CameraMgr::Instance();
        return rig ? rig->GetMainCamera() : nullptr;
    };
    WireBattleHud();
}
