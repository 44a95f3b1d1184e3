#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_battle
{

/// How a skill is performed: animations, effects and projectiles of its stages, whom it reaches, cooldown and sounds.
///
/// An effect's name that holds "Common" or "/" is a template under Assets/Prefab/Effect/, any other one lies in the
/// folder of the unit's model id there. Bind points are bones of the unit. Lists go between commas, and the first bone
/// belongs to the first effect. The skill's speed divides the delays.
struct skillEffect : GeneratedTable<skillEffect>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/battle/skillEffect.csv", .capacity = 811, .renamed = {"Type", "Type "}};

    std::string ModelActionName; // animation of the release
    int32_t Id = 0;              // the key as a number; names the row of magicCfg
    std::string SkillName;
    int32_t ReleaseType = 0; // 0 at once, 1 after a chant, 2 shooting while it lasts

    // On whoever uses the skill, when it begins.
    std::string EffectBeginName;
    std::string EffectBeginBindPoint;
    float EffectBeginDelay = 0;
    float EffectBeginDuration = 0;

    // While he chants or guides, and when that ends.
    std::string LoopModelAction;
    std::string EffectLoopName;
    std::string EffectLoopBindPoint;
    float EffectLoopTime = 0; // at most
    std::string LoopReleaseModelAction;
    std::string EffectLoopReleaseName;
    std::string EffectLoopReleaseBindPoint;

    // The projectile.
    std::string EffectFlyName; // with a combo one for each shot
    std::string EffectFlyStartPoint;
    int32_t EffectFlySpeed = 0; // if 0, EffectFlyTime decides
    float EffectFlyTime = 0;
    float EffectFlyDelay = 0;
    std::string EffectFlyCombo; // "0.1,0.2,0.3": the time before each shot; empty for a single one
    int32_t EffectFlyEndPoint = 0;

    // On those it reaches.
    std::string EffectEndName;
    std::string EffectEndPoint;
    float EffectEndDelay = 0;
    float EffectEndDuration = 0;
    std::string HitEffectName;
    std::string HitEffectPoint;
    float HiteffectDuration = 0;

    int32_t Type = 0; // kind of skill: 1 normal attack, 5 entrance, 6 death
    int32_t EffectFlyType = 0;
    int32_t EffectFlyAngle = 0;
    int32_t EffectTargetType = 0; // rule that picks the targets, and how many
    int32_t EffectTargetNumber = 0;
    int32_t BulletTargetType = 0;
    float BulletTargetParam = 0;
    int32_t AoeType = 0;
    int32_t TargetType = 0; // 0 for the unit's own side
    int32_t RandomLimit = 0;
    float CD = 0;          // never over when below 0
    float StartCDTime = 0; // how much of it has passed when the battle begins
    float TotalTime = 0;
    int32_t Priority = 0; // the smallest goes first
    float Distance = 0;
    float FindTargetDistance = 0; // an enemy must be nearer
    int32_t HitType = 0;          // 1 helps, all else attacks
    int32_t Buff = 0;
    int32_t Vampire = 0;             // 1: hits give life back
    int32_t EnergyRecovery = 0;      // for a kill
    int32_t MagicEnergyRecovery = 0; // for a kill, to the player's character
    int32_t HideHeros = 0;
    float MarkTimeDuration = 0; // how long the others stand still in the dark

    std::string Description;
    std::string Icon;
    std::string Atlas;
    std::string Voice;
    std::string BeginEffectSound;
    std::string EffectSound;
    std::string EndEffectSound;
    std::string HitSound;

    skillEffect() = default;
    /// A row of its own that only plays begin effects.
    skillEffect(std::string effectBeginName, std::string effectBeginBindPoint, float effectBeginDelay,
                float effectBeginDuration, int32_t effectTargetType, float totalTime, int32_t effectTargetNumber)
        : EffectBeginName(std::move(effectBeginName)), EffectBeginBindPoint(std::move(effectBeginBindPoint)),
          EffectBeginDelay(effectBeginDelay), EffectBeginDuration(effectBeginDuration),
          EffectTargetType(effectTargetType), EffectTargetNumber(effectTargetNumber), TotalTime(totalTime)
    {
    }
};
RECORD_FIELDS(skillEffect, ModelActionName, Id, SkillName, ReleaseType, EffectBeginName, EffectBeginBindPoint,
              EffectBeginDelay, EffectBeginDuration, LoopModelAction, EffectLoopName, EffectLoopBindPoint,
              EffectLoopTime, LoopReleaseModelAction, EffectLoopReleaseName, EffectLoopReleaseBindPoint, EffectFlyName,
              EffectFlyStartPoint, EffectFlySpeed, EffectFlyTime, EffectFlyDelay, EffectFlyCombo, EffectFlyEndPoint,
              EffectEndName, EffectEndPoint, EffectEndDelay, EffectEndDuration, HitEffectName, HitEffectPoint,
              HiteffectDuration, Type, EffectFlyType, EffectFlyAngle, EffectTargetType, EffectTargetNumber,
              BulletTargetType, BulletTargetParam, AoeType, TargetType, RandomLimit, CD, StartCDTime, TotalTime,
              Priority, Distance, FindTargetDistance, HitType, Buff, Vampire, EnergyRecovery, MagicEnergyRecovery,
              HideHeros, MarkTimeDuration, Description, Icon, Atlas, Voice, BeginEffectSound, EffectSound,
              EndEffectSound, HitSound)

} // namespace CONFIG_battle
