#pragma once

#include "util/EnumNames.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

struct MagicCfg;

enum class EAttackType : int32_t
{
    Physical,
    Magic, // spirit
    ALL,
};
ENUM_NAMES(EAttackType, Physical, Magic, ALL)

/// A unit's attributes. Tables, army records and buffs name them as they are called here, so RecordTypeOf<FightForce>()
/// is the way to fill, add up and change them. Ratings are points that the damage formula turns into chances; a value
/// "in ten-thousandths" counts 10000 as 100 percent.
struct FightForce
{
    static constexpr float FullMagic = 1000; // points of a magic weapon's gauge

    int32_t modeId = 0;
    int32_t careerType = 0;
    int32_t starLevel = 0;
    int32_t level = 0;
    std::string qualityId;

    int64_t curLife = 0; // dead below 1
    int64_t life = 0;    // the most
    int32_t curEnergy = 0;
    int32_t energy = 0;
    int32_t initEnergy = 0;
    int32_t energyAfterRelease = 0; // of the unique skill
    int32_t energyPerSecond = 0;
    int32_t lifeReceive = 0; // after each round
    int32_t energyReceive = 0;
    int32_t attackEnergy = 0; // gained per hit that it deals
    int32_t beatenEnergy = 0; // given to whom it hits
    int32_t struckEnergy = 0; // gained when its hit kills
    int32_t energyTrans = 0;  // gained per percent of life that a hit takes

    int32_t attackType = 0; // an EAttackType
    int32_t physiqueAttack = 0;
    int32_t spiritAttack = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    int32_t exemptPhysiqueDef = 0; // defence that its attacks ignore
    int32_t exemptSpiritDef = 0;
    float attackHurt = 0; // more damage dealt, less damage taken; in ten-thousandths
    int32_t cutHurt = 0;
    int32_t critical = 0;
    int32_t criticalHurt = 0;
    int32_t cutCritHurt = 0;
    int32_t toughness = 0; // against critical hits
    int32_t hit = 0;
    int32_t dodge = 0;
    int32_t resist = 0;          // against buffs
    int32_t attackVampire = 0;   // life regained per hit
    int32_t treatStrengthen = 0; // more healing given, in percent
    int32_t addCure = 0;         // more and less healing taken, in ten-thousandths
    int32_t cutCure = 0;

    int32_t lifeGrowUp = 0; // the fight doesn't read these
    int32_t pAttackGrowUp = 0;
    int32_t sAttackGrowUp = 0;
    int32_t physicqueDefGrowUp = 0;
    int32_t spiritDefGrowUp = 0;

    float reactionTime = 0; // pause between actions that it chooses itself
    float hardStraight = 0; // share of life that a hit must take to interrupt its skill; never at 0 or below
    float doHurt = 0;       // and to make it flinch; never below 0
    float attackDistance = 0;
    float attackSpeed = 0;
    float moveSpeed = 0; // per second
    float volumeRadius = 0;
    float NormalAttackRange = 0;

    float HpPercent = 1; // 1 is full
    float SpPercent = 0;
    float NormalAttackSpeedFactor = 0;
    float MagicPercent = 0;
    float MaxMagicPoint = 0;     // 0 for a unit without a gauge
    float MagicDeltaValue = 0;   // gained each second, as a share of the gauge
    float MagicReceiveValue = 0; // and when an enemy dies

    std::shared_ptr<const MagicCfg> FightForceMagicCfg;        // its magic weapon, or none
    std::optional<std::vector<int32_t>> energyTransFactorList; // triples: from, to percent of life, factor

    EAttackType AttackType() const { return static_cast<EAttackType>(attackType); }
    /// The shares of life and energy, and the speed of the normal attack.
    void CalcuPercent();
    void SetMagicState(bool hasMagic) { MaxMagicPoint = hasMagic ? FullMagic : 0; }
    /// Below 0 the gauge starts as the weapon's row says.
    void SetMagic(std::shared_ptr<const MagicCfg> weapon, float magicPercent);
};
RECORD_FIELDS(FightForce, modeId, careerType, starLevel, level, qualityId, curLife, life, curEnergy, energy, initEnergy,
              energyAfterRelease, energyPerSecond, lifeReceive, energyReceive, attackEnergy, beatenEnergy, struckEnergy,
              energyTrans, attackType, physiqueAttack, spiritAttack, physiqueDef, spiritDef, exemptPhysiqueDef,
              exemptSpiritDef, attackHurt, cutHurt, critical, criticalHurt, cutCritHurt, toughness, hit, dodge, resist,
              attackVampire, treatStrengthen, addCure, cutCure, lifeGrowUp, pAttackGrowUp, sAttackGrowUp,
              physicqueDefGrowUp, spiritDefGrowUp, reactionTime, hardStraight, doHurt, attackDistance, attackSpeed,
              moveSpeed, volumeRadius, NormalAttackRange, HpPercent, SpPercent, NormalAttackSpeedFactor, MagicPercent,
              MaxMagicPoint, MagicDeltaValue, MagicReceiveValue)
