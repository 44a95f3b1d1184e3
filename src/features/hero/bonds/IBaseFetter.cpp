/*
 * Turns a saved kind and id into a bond object. The id is the key of a bond's row for
 * `HeroAndHero` and that of a step's row for the other kinds.
 */
#include "hero/bonds/IBaseFetter.h"

#include "engine/base/Log.h"
#include "hero/bonds/FetterHeroAndFixEquip.h"
#include "hero/bonds/FetterHeroAndHero.h"
#include "hero/bonds/FetterHeroAndMagic.h"

std::shared_ptr<const IBaseFetter> IBaseFetter::Create(FetterType type, int32_t fetterId)
{
    if (type == FetterType::HeroAndHero)
    {
        if (const auto bond = CONFIG_HeroFetters::FettersBaseCfg::GetByKey(std::to_string(fetterId)))
        {
            return std::make_shared<FetterHeroAndHero>(bond);
        }
    }
    else if (const auto step = FetterMagicEquipConditionCfgHelper::Instance().GetCfg(std::to_string(fetterId)))
    {
        // The row's own type picks the class here, not the `type` passed in.
        return FetterWithSteps::Create(step);
    }
    engine::Log::Warning("there is no bond {} of the kind {}", fetterId, static_cast<int32_t>(type));
    return nullptr;
}
