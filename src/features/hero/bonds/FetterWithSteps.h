#pragma once

#include "hero/bonds/FetterTables.h"
#include "hero/bonds/IBaseFetter.h"

/// What bonds with magic weapons and those with a hero's own equipment have in common: each of their steps is a row and
/// an id of its own.
class FetterWithSteps : public IBaseFetter
{
public:
    using StepCfg = FetterMagicEquipConditionCfgHelper::Pointer;

    static std::shared_ptr<const FetterWithSteps> Create(const StepCfg& step);

    const StepCfg& Cfg() const { return m_step; }

    int32_t FetterId() const override { return m_step->uniqueId; }
    /// Not while the bond is at another step.
    bool IsActive() const override;
    int32_t FetterLv() const override { return m_step->conditionLevel; }
    std::string FetterName() const override { return m_step->fettersName; }
    std::string FetterAttrDesc() const override { return m_step->fettersAttrDesc; }
    std::string NextFetterDesc() const override;
    bool IsFullLv() const override { return !Next(); }

protected:
    explicit FetterWithSteps(StepCfg step) : m_step(std::move(step)) {}

private:
    StepCfg Next() const;

    StepCfg m_step;
};
