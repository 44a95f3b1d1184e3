/*
 * Picks the class for a step's row and answers what depends on other data: the player's active
 * step and the row that `nextID` points to.
 */
#include "hero/bonds/FetterWithSteps.h"

#include "hero/bonds/FetterHeroAndFixEquip.h"
#include "hero/bonds/FetterHeroAndMagic.h"
#include "hero/bonds/FettersHelper.h"
#include "hero/bonds/MagicEquipFetterDataHolder.h"

std::shared_ptr<const FetterWithSteps> FetterWithSteps::Create(const StepCfg& step)
{
    if (step->type == FetterMagicEquipCfgType::FixEquip)
    {
        return std::make_shared<FetterHeroAndFixEquip>(step);
    }
    // Every kind other than `FixEquip` ends up here, `None` included.
    return std::make_shared<FetterHeroAndMagic>(step);
}

bool FetterWithSteps::IsActive() const
{
    // A bond with no active step gives an empty optional, which equals no id.
    return MagicEquipFetterDataHolder::Instance().ActiveStep(m_step->type, m_step->DictKey()) == m_step->uniqueId;
}

FetterWithSteps::StepCfg FetterWithSteps::Next() const
{
    return FetterMagicEquipConditionCfgHelper::Instance().GetCfg(std::to_string(m_step->nextID));
}

std::string FetterWithSteps::NextFetterDesc() const
{
    const StepCfg next = Next();
    return next ? next->fettersAttrDesc : FettersHelper::ChineseFetterFullLv();
}
