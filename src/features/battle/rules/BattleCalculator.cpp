/*
 * Works out hits, damage, cures and whether buffs take, from the FightForce sheets of both sides.
 * A roll comes first and leaves miss, critical or neither in m_state; the amounts then ask
 * IsCritical. CalculateAttack doesn't ask about a miss, so that is for the caller to handle.
 * Attack and defence come from AtkAndDefFormula, which picks the magic or the physical pair. In
 * fights with monsters the main role's level counts too.
 */
#include "battle/rules/BattleCalculator.h"

#include "battle/rules/BuffTables.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillEffectEnum.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/FightForce.h"
#include "engine/base/Random.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/items/ItemCfg.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>

namespace
{
// What a point of a rating is worth.
constexpr float CriticalRate = 0.00025f;
constexpr float CutCriticalRate = 0.00033f;
constexpr float ToughnessRate = 0.000083f;
constexpr float HitPercentRate = 0.000079f;
constexpr float AvoidRate = 0.000207f;

constexpr float LeastCritical = 1.5f;
constexpr float LevelRate = 0.05f; // for each level between a monster and the main role
constexpr float LeastShare = 0.1f; // of the attack, whatever the defence

float Roll()
{
    return engine::Random::Instance().Range(0.0f, 1.0f);
}

float CriticalChance(const FightForce& attacker, const FightForce& target)
{
    return static_cast<float>(attacker.critical) * CriticalRate - static_cast<float>(target.toughness) * ToughnessRate;
}

/// Monsters above the main role deal more; those above him take less, as far as a twentieth.
float LevelFactor(const FightForce& attacker, ePlayerType attackerType, const FightForce& target,
                  ePlayerType targetType)
{
    const int32_t mainRole = GameData::MainRole()->Level();
    if (CharacterUtil::IsMonster(targetType))
    {
        // With the main role at 10, a monster at 14 gives -4 * 0.05 = -0.2, and the damage is
        // multiplied by 0.8. The target is looked at first, so between two monsters only this rule
        // counts.
        return std::max(std::min(static_cast<float>(mainRole - target.level) * LevelRate, 0.0f), -0.95f);
    }
    return CharacterUtil::IsMonster(attackerType)
               ? std::max(static_cast<float>(attacker.level - mainRole) * LevelRate, 0.0f)
               : 0;
}

AtkAndDefFormula::AtkAndDef AtkAndDefOf(EAttackType type, const FightForce& attacker, const FightForce& target)
{
    // Anything but Magic counts as physical. The exemption is taken off the defence, which may
    // fall below 0 and then adds to the strike.
    return type == EAttackType::Magic
               ? AtkAndDefFormula::AtkAndDef{attacker.spiritAttack,
                                             static_cast<float>(target.spiritDef - attacker.exemptSpiritDef)}
               : AtkAndDefFormula::AtkAndDef{attacker.physiqueAttack,
                                             static_cast<float>(target.physiqueDef - attacker.exemptPhysiqueDef)};
}
} // namespace

void BattleCalculator::CalculateRoundTableProbability(SkillEffectEnum::eBulletType type, const FightForce& attacker,
                                                      const FightForce& target)
{
    switch (type)
    {
    case SkillEffectEnum::eBulletType::ATTACK:
        CalculateAttackRoundTableProbability(attacker, target);
        break;
    case SkillEffectEnum::eBulletType::ASSIST:
        CalculateCureRoundTableProbability(attacker, target);
        break;
    }
}

void BattleCalculator::CalculateAttackRoundTableProbability(const FightForce& attacker, const FightForce& target)
{
    // One roll for both. A chance to miss below 0 takes from that of a critical hit.
    const float roll = Roll();
    // With 1000 points each of dodge, hit, critical and toughness: 0.207 - 0.079 = 0.128 to miss
    // and 0.25 - 0.083 = 0.167 for a critical hit. A roll below 0.128 misses, one from there to
    // below 0.295 is critical.
    const float miss = static_cast<float>(target.dodge) * AvoidRate - static_cast<float>(attacker.hit) * HitPercentRate;
    m_state = roll < miss                                      ? RTP_State::RTP_Avoid
              : roll < miss + CriticalChance(attacker, target) ? RTP_State::RTP_Critical
                                                               : RTP_State::RTP_None;
}

void BattleCalculator::CalculateCureRoundTableProbability(const FightForce& attacker, const FightForce& target)
{
    // A cure can't miss, but the target's toughness lowers its critical chance as it does for an
    // attack.
    m_state = Roll() < CriticalChance(attacker, target) ? RTP_State::RTP_Critical : RTP_State::RTP_None;
}

float BattleCalculator::CalculateAttack(const FightForce& attacker, ePlayerType attackerType, const FightForce& target,
                                        ePlayerType targetType, const SkillCfgWraper& skill) const
{
    const auto [attackPoints, defence] = AtkAndDefFormula::GetAtkAndDef(skill.m_SkillType, attacker, target);
    const auto attack = static_cast<float>(attackPoints);
    const float strike = attack * skill.SkillRate + static_cast<float>(skill.SkillDamage);
    const bool isMonsterFight = CharacterUtil::IsMonster(attackerType) || CharacterUtil::IsMonster(targetType);
    const float levels = LevelFactor(attacker, attackerType, target, targetType);

    // A strike of 1600 against a defence of 600 with ExtraDamage 50 gives 1050; attackHurt 2000
    // less cutHurt 1000 makes that 1155 when levels is 0. ExtraDamage is added after the defence,
    // which therefore can't reduce it.
    float damage = (levels + 1) * (std::max(strike - defence, 0.0f) + static_cast<float>(skill.ExtraDamage)) *
                   ((attacker.attackHurt - static_cast<float>(target.cutHurt)) / 10000 + 1);
    if (IsCritical())
    {
        // 1000 points each of criticalHurt and cutCritHurt multiply by 2 + 0.25 - 0.33 = 1.92.
        damage *= std::max(LeastCritical, 2 + static_cast<float>(attacker.criticalHurt) * CriticalRate -
                                              static_cast<float>(target.cutCritHurt) * CutCriticalRate);
    }
    if (damage <= 0.2f * attack)
    {
        // A hit that defence all but swallows still does something. The share comes first: max keeps it when it is no
        // number.
        const float rest = isMonsterFight ? damage : strike - defence;
        // Attack and strike 1000, defence 900, no monsters: 100 * 0.9 / 1900 + 0.1 = 0.147, so
        // 147. Without monsters the share starts from the bare strike, so ExtraDamage, the
        // critical hit and the hurt factors drop out.
        const float share = rest * 0.9f / (defence + strike) + LeastShare;
        damage = attack * std::max(share, isMonsterFight ? std::max(levels, LeastShare) : LeastShare);
    }
    else if (isMonsterFight)
    {
        // Matters when levels is above 0: at 0.4, for a monster 8 levels above the main role, at
        // least 0.4 of its attack remains.
        damage = std::max(damage, attack * levels);
    }
    // The spread comes after the lower bounds: a least damage of 100 ends between 90 and 105.
    damage *= engine::Random::Instance().Range(90.0f, 105.0f) / 100;
    // With attack, strike and defence all 0 the share is 0 / 0, which is no number, and the result
    // becomes 0 here.
    return std::isfinite(damage) ? damage : 0;
}

int64_t BattleCalculator::CalculateHpRecover(const FightForce& attacker, const FightForce& target,
                                             const SkillCfgWraper& skill) const
{
    const int32_t attack =
        attacker.AttackType() == EAttackType::Magic ? attacker.spiritAttack : attacker.physiqueAttack;
    // Attack 1000, SkillRate 0.5 and ExtraDamage 100 give 600. treatStrengthen counts in
    // hundredths, the cures in ten-thousandths: 10 and 2000 - 1000 make 1.2, so 720.
    float life = (static_cast<float>(attack) * skill.SkillRate + static_cast<float>(skill.ExtraDamage)) *
                 (1 + static_cast<float>(attacker.treatStrengthen) / 100 +
                  static_cast<float>(target.addCure - target.cutCure) / 10000);
    if (IsCritical())
    {
        life *= std::max(LeastCritical, 2 + static_cast<float>(attacker.criticalHurt) * CriticalRate);
    }
    return ToInt<int64_t>(life);
}

bool BattleCalculator::CalculateBuffActivePercent(const CONFIG_battle::BufferCfg& buff, int32_t level,
                                                  const FightForce& target)
{
    if (buff.BaseHitRate <= 0)
    {
        return true;
    }
    // Rate 0.8, LvParam 0.05 and a buff 2 levels above the target give 0.9; resist 100 at
    // ResistParam 0.001 leaves 0.81. Nothing is clamped: with a result above 1 the buff can't
    // fail, with 0 or less it can't take.
    const float chance = (buff.BaseHitRate + buff.LvParam * static_cast<float>(level - target.level)) *
                         (1 - static_cast<float>(target.resist) * buff.ResistParam);
    return Roll() < chance;
}

namespace AtkAndDefFormula
{

AtkAndDef GetAtkAndDef(SkillType type, const FightForce& attacker, const FightForce& target)
{
    if (type == SkillType::MagicSkill)
    {
        return GetMagicAtkAndDef(attacker, target);
    }
    // Goes by the order of SkillType: a kind added between these two counts as known and uses the
    // attacker's own type. One outside them gets an empty pair.
    const bool isKnown = type >= SkillType::NormalAttack && type <= SkillType::BeginBattleSkill;
    return isKnown ? GetOtherAtkAndDef(attacker, target) : AtkAndDef{};
}

AtkAndDef GetMagicAtkAndDef(const FightForce& attacker, const FightForce& target)
{
    const auto& weapon = attacker.FightForceMagicCfg;
    // The magic weapon's type decides here, not the attacker's. Without such a weapon the pair is
    // empty.
    return weapon ? AtkAndDefOf(static_cast<EAttackType>(weapon->attackType), attacker, target) : AtkAndDef{};
}

AtkAndDef GetOtherAtkAndDef(const FightForce& attacker, const FightForce& target)
{
    return AtkAndDefOf(attacker.AttackType(), attacker, target);
}

} // namespace AtkAndDefFormula
