#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>

namespace CONFIG_battle
{
struct BufferCfg;
}
namespace SkillEffectEnum
{
enum class eBulletType : int32_t;
}
class SkillCfgWraper;
struct FightForce;

/// The arithmetic of hits. Roll first, then calculate: both calculations go by the last roll, so no other hit may come
/// between them.
class BattleCalculator
{
public:
    void CalculateRoundTableProbability(SkillEffectEnum::eBulletType type, const FightForce& attacker,
                                        const FightForce& target);
    void CalculateAttackRoundTableProbability(const FightForce& attacker, const FightForce& target);
    void CalculateCureRoundTableProbability(const FightForce& attacker, const FightForce& target);

    /// The hit misses.
    bool IsVoid() const { return m_state == RTP_State::RTP_Avoid; }
    bool IsCritical() const { return m_state == RTP_State::RTP_Critical; }

    /// The damage of a hit; 0 when it has no sense.
    float CalculateAttack(const FightForce& attacker, ePlayerType attackerType, const FightForce& target,
                          ePlayerType targetType, const SkillCfgWraper& skill) const;
    /// The life that an assisting hit gives back.
    int64_t CalculateHpRecover(const FightForce& attacker, const FightForce& target, const SkillCfgWraper& skill) const;
    /// Whether a buff of this level takes hold. It rolls for itself.
    static bool CalculateBuffActivePercent(const CONFIG_battle::BufferCfg& buff, int32_t level,
                                           const FightForce& target);

private:
    enum class RTP_State : uint8_t
    {
        RTP_None,
        RTP_Avoid,
        RTP_Critical,
    };
    RTP_State m_state = RTP_State::RTP_None;
};

/// Which attack meets which defence.
namespace AtkAndDefFormula
{
struct AtkAndDef
{
    int32_t attack = 0;
    float defence = 0; // may be below 0
};

AtkAndDef GetAtkAndDef(SkillType type, const FightForce& attacker, const FightForce& target);
/// By the attacker's magic weapon; 0 and 0 without one.
AtkAndDef GetMagicAtkAndDef(const FightForce& attacker, const FightForce& target);
AtkAndDef GetOtherAtkAndDef(const FightForce& attacker, const FightForce& target);
} // namespace AtkAndDefFormula
