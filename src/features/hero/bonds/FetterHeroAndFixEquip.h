#pragma once

#include "hero/bonds/FetterWithSteps.h"

struct FixEquipCfg;
struct FixNormEquipDataItem;

/// A hero, or the main role, with equipment of his own.
class FetterHeroAndFixEquip : public FetterWithSteps
{
public:
    explicit FetterHeroAndFixEquip(StepCfg step) : FetterWithSteps(std::move(step)) {}

    int32_t FixEquipId() const;
    std::shared_ptr<const ::FixEquipCfg> FixEquipCfg() const;
    /// None while the player lacks the hero.
    std::shared_ptr<const FixNormEquipDataItem> Norm() const;

    FetterType GetFetterType() const override { return FetterType::HeroAndFixEquip; }
    /// Nobody, with a line in the log, when table or record lack the piece.
    std::vector<FetterMember> Members() const override;
};
