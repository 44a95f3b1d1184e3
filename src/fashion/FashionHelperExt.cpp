/*
 * Turns a worn set into the models for suit, wing and pet. A null set, an unset id and an id of 0
 * or below all count as not worn. A suit then falls back to the caller's default model, while wing
 * and pet give 0.
 */
#include "fashion/FashionHelperExt.h"

#include "engine/base/Log.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "tables/fashion/FashionTables.h"

using CONFIG_fashion::FashionCommonCfg;

int32_t FashionHelperExt::GetSuitModelIdWithDefault(const FashionUsed* set, eCareerType career, eSex sex,
                                                    int32_t defaultModelId)
{
    const int32_t suit = set ? set->SuitId.value_or(0) : 0;
    if (suit <= 0)
    {
        return defaultModelId;
    }
    const auto row = FashionCommonCfg::GetByKey(suit);
    const int32_t model = row ? row->GetModelID(career, sex) : 0;
    if (model > 0)
    {
        return model;
    }
    // Reached only when a suit is worn but its row is missing or has no model for this career and
    // sex.
    engine::Log::Error("unable to parse suitid:{}", suit);
    return defaultModelId;
}

int32_t FashionHelperExt::GetMainRoleModelId(const FashionUsed* set)
{
    // The main role must exist by now, as it is read without a check.
    const tagPlayerData& role = *GameData::MainRole();
    return GetSuitModelIdWithDefault(set, role.Career(), role.Sex(), role.ModelID());
}

FashionHelperExt::Wing FashionHelperExt::GetWingModelID(const FashionUsed* set)
{
    const int32_t wing = set ? set->WingId.value_or(0) : 0;
    const auto row = wing > 0 ? FashionCommonCfg::GetByKey(wing) : nullptr;
    // Wings are looked up without career or sex, so they look the same on every wearer.
    const auto look = row ? row->GetResCfg(eCareerType::None, eSex::None) : nullptr;
    return look ? Wing{look->model, row->actionName} : Wing();
}

int32_t FashionHelperExt::GetPetModelId(const FashionUsed* set)
{
    const int32_t pet = set ? set->PetId.value_or(0) : 0;
    return pet > 0 ? FashionCommonCfg::GetPetModelID(pet) : 0;
}
