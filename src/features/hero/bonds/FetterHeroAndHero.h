#pragma once

#include "hero/bonds/IBaseFetter.h"
#include "tables/HeroFetters/FettersTables.h"

/// A hero with other heroes.
class FetterHeroAndHero : public IBaseFetter
{
public:
    using BaseCfg = CONFIG_HeroFetters::FettersBaseCfg::Pointer;
    using ConditionCfg = CONFIG_HeroFetters::FettersConditionCfg::Pointer;

    explicit FetterHeroAndHero(BaseCfg bond) : m_bond(std::move(bond)) {}

    const BaseCfg& GetFetterBaseCfg() const { return m_bond; }
    /// Whose bond it is.
    int32_t HeroId() const { return m_bond->heroModelId; }
    /// The step that is reached, else the first one. An empty one where the table has none.
    ConditionCfg GetConditionCfg() const;
    /// None at the highest level.
    ConditionCfg GetNextConditionCfg() const;

    FetterType GetFetterType() const override { return FetterType::HeroAndHero; }
    int32_t FetterId() const override { return m_bond->fettersId; }
    bool IsActive() const override;
    int32_t FetterLv() const override { return GetConditionCfg()->conditionLevel; }
    std::string FetterName() const override { return m_bond->fettersName; }
    std::string FetterAttrDesc() const override { return GetConditionCfg()->fettersAttrDesc; }
    std::string NextFetterDesc() const override;
    bool IsFullLv() const override { return !GetNextConditionCfg(); }
    std::vector<FetterMember> Members() const override;

private:
    /// The group of its steps.
    int32_t ConditionId() const;

    BaseCfg m_bond;
};
