#pragma once

#include "battle/BattleEnums.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class Battle;

/// One cause of a status.
struct RoleStatus
{
    std::string id;
    RoleStatusEnum status = RoleStatusEnum::DIZZY;
    std::string param; // of a buff its strength
};

/// What a unit can't do, or can't be hurt by: a status holds as long as one of its causes.
class RoleStatusControl
{
public:
    explicit RoleStatusControl(Battle& battle);

    /// Call the result to take away this cause alone.
    [[nodiscard]] RemovalAction AddStatus(RoleStatusEnum status, std::string param = {});
    bool IsContainStatus(RoleStatusEnum status) const;
    /// Its causes, the oldest first.
    std::vector<RoleStatus> GetStatusList(RoleStatusEnum status) const;

    bool IsDizzy() const { return IsContainStatus(RoleStatusEnum::DIZZY); }
    bool IsSilence() const { return IsContainStatus(RoleStatusEnum::SILENCE); }
    bool IsShield() const { return IsContainStatus(RoleStatusEnum::SHIELD); }
    bool IsImmunepa() const { return IsContainStatus(RoleStatusEnum::IMMUNEPA); }
    bool IsImmunema() const { return IsContainStatus(RoleStatusEnum::IMMUNEMA); }
    bool IsPuzzle() const { return IsContainStatus(RoleStatusEnum::PUZZLE); }
    bool IsLaughed() const { return IsContainStatus(RoleStatusEnum::LAUGHED); }
    bool IsHardStraight() const { return IsContainStatus(RoleStatusEnum::HARDSTRAIGHT); }
    bool IsInvincible() const { return IsContainStatus(RoleStatusEnum::INVINCIBLE); }
    bool IsVampire() const { return IsContainStatus(RoleStatusEnum::VAMPIRE); }
    bool IsSolid() const { return IsContainStatus(RoleStatusEnum::SOLID); }
    bool IsGroupImmune() const { return IsContainStatus(RoleStatusEnum::GROUP_IMMUNE); }

private:
    Battle& m_battle;
    std::shared_ptr<std::vector<RoleStatus>> m_statusList; // removal actions may outlive the unit
};
