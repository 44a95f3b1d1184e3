#pragma once

#include "hero/bonds/FetterWithSteps.h"

/// The main role with magic weapons.
class FetterHeroAndMagic : public FetterWithSteps
{
public:
    explicit FetterHeroAndMagic(StepCfg step) : FetterWithSteps(std::move(step)) {}

    std::vector<int32_t> MagicIds() const;

    FetterType GetFetterType() const override { return FetterType::HeroAndMagic; }
    /// The main role first.
    std::vector<FetterMember> Members() const override;
};
