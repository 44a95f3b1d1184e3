/*
 * Makes the battle's component classes known to the engine, from units and pets through bullets
 * and target moves to unit AIs and the battle scene. One function gathers the type descriptions in
 * a local table and hands them to engine::ComponentType::Register in table order. Nothing is kept
 * here between calls.
 */
#include "battle/BattleComponents.h"

#include "battle/ai/MonsterAI.h"
#include "battle/ai/PVPAI.h"
#include "battle/ai/RoleAI.h"
#include "battle/ai/RunSummonAI.h"
#include "battle/ai/SummonAI.h"
#include "battle/flow/BattleMgr.h"
#include "battle/flow/Scene_Battle.h"
#include "battle/skills/BattleDelay.h"
#include "battle/skills/Bullet.h"
#include "battle/skills/PullAround.h"
#include "battle/skills/ScenceChange.h"
#include "battle/skills/ShakeTransform.h"
#include "battle/skills/TargetBeenPushed.h"
#include "battle/skills/TargetMove.h"
#include "battle/skills/TargetMoveFlashInto.h"
#include "battle/skills/TargetMoveNearest.h"
#include "battle/skills/TargetMoveRush.h"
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

// A class is registered here only through its line in the table, so a new component needs its
// include and its line. BaseAI has no line: its constructor is protected, and the kinds derived
// from it are listed instead.
void RegisterBattleComponents()
{
    // One line for each class.
    const engine::ComponentType* const types[] = {
        &BezierEditor::StaticType(),
        &Character::StaticType(),
        &CharacterPet::StaticType(),
        &DieToDisappear::StaticType(),
        &UnscaledTimeParticleControl::StaticType(),
        &ParticleScaleOrigin::StaticType(),
        &FxBindInfo::StaticType(),
        &HitDataCache::StaticType(),
        &NpcCharacter::StaticType(),
        &PetFollowingMgr::StaticType(),
        &BattleDelay::StaticType(),
        &Bullet::StaticType(),
        &BulletPassThrough::StaticType(),
        &PullAround::StaticType(),
        &ScenceChange::StaticType(),
        &ShakeTransform::StaticType(),
        &TargetBeenPushed::StaticType(),
        &TargetMove::StaticType(),
        &TargetMoveFlashInto::StaticType(),
        &TargetMoveNearest::StaticType(),
        &TargetMoveRush::StaticType(),
        &TargetRushAllDirection::StaticType(),
        &TemplateOffset::StaticType(),
        &MonsterAI::StaticType(),
        &PVPAI::StaticType(),
        &RoleAI::StaticType(),
        &RunSummonAI::StaticType(),
        &SummonAI::StaticType(),
        &BattleMgr::StaticType(),
        &Scene_Battle::StaticType(),
    };
    // Front to back, so BezierEditor is registered first and Scene_Battle last.
    for (const engine::ComponentType* type : types)
    {
        // Register takes the type itself, hence the dereference. The entries are addresses of what
        // StaticType() returns, so none is null and no test is needed.
        engine::ComponentType::Register(*type);
    }
}
