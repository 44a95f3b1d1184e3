/*
 * Turns the ids in a worn set into what can be shown: models for suit, wing and pet, and the icon
 * beside a player's name. The id getters take a missing set or an empty slot as 0, and the other
 * functions build on them, so they need no null check of their own. An id above 0 is then looked
 * up in the tables. Suits and pet rows that cannot be found are logged, while an empty slot is not
 * an error.
 */
#include "fashion/FashionHelperExt.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "tables/fashion/FashionTables.h"
#include "tables/fashion/PetTables.h"

#include <algorithm>
#include <cmath>

using CONFIG_fashion::FashionCommonCfg;
using CONFIG_fashion::FashionIconCfg;
using CONFIG_fashion::PetModelCfg;

int32_t FashionHelperExt::GetSuitID(const FashionUsed* set)
{
    return set ? set->SuitId.value_or(0) : 0;
}

int32_t FashionHelperExt::GetWingID(const FashionUsed* set)
{
    return set ? set->WingId.value_or(0) : 0;
}

int32_t FashionHelperExt::GetPetID(const FashionUsed* set)
{
    return set ? set->PetId.value_or(0) : 0;
}

int32_t FashionHelperExt::GetSuitModelId(const FashionUsed* set)
{
    const int32_t suit = GetSuitID(set);
    const int32_t model = suit > 0 ? FashionCommonCfg::GetMainRoleModelID(suit) : 0;
    if (suit > 0 && model <= 0)
    {
        engine::Log::Error("FashionCommonCfg not found for suitid:{}", suit);
    }
    // A negative model from the table also comes out as 0, so callers have one value for none.
    return std::max(model, 0);
}

int32_t FashionHelperExt::GetSuitModelId(const FashionUsed* set, eCareerType career, eSex sex)
{
    return GetSuitModelIdWithDefault(set, career, sex, 0);
}

int32_t FashionHelperExt::GetSuitModelIdWithDefault(const FashionUsed* set, eCareerType career, eSex sex,
                                                    int32_t defaultModelId)
{
    const int32_t suit = GetSuitID(set);
    if (suit <= 0)
    {
        // Wearing no suit is normal, so this way out logs nothing.
        return defaultModelId;
    }
    const auto row = FashionCommonCfg::GetByKey(suit);
    // A missing row and a row without a model for this career and sex both end in the error and
    // the default.
    const int32_t model = row ? row->GetModelID(career, sex) : 0;
    if (model > 0)
    {
        return model;
    }
    engine::Log::Error("unable to parse suitid:{}", suit);
    return defaultModelId;
}

int32_t FashionHelperExt::GetMainRoleModelId(const FashionUsed* set)
{
    const tagPlayerData& role = *GameData::MainRole();
    return GetSuitModelIdWithDefault(set, role.Career(), role.Sex(), role.ModelID());
}

int32_t FashionHelperExt::GetMainRoleModelId(const FashionUsed* set, eSex sex, eCareerType career, int32_t modelId)
{
    const int32_t model = GetSuitModelIdWithDefault(set, career, sex, modelId);
    // With no suit and a modelId of 0 the first lookup gives 0, and the main role's own model
    // steps in.
    return model > 0 ? model : GameData::MainRole()->ModelID();
}

FashionHelperExt::Wing FashionHelperExt::GetWingModelID(const FashionUsed* set)
{
    return GetWingModelID(GetWingID(set));
}

FashionHelperExt::Wing FashionHelperExt::GetWingModelID(int32_t wingId)
{
    const auto row = wingId > 0 ? FashionCommonCfg::GetByKey(wingId) : nullptr;
    // Wings are looked up without career or sex, so one look serves all wearers. If the row or the
    // look is missing, the result is an empty Wing with modelId 0, and nothing is logged.
    const auto look = row ? row->GetResCfg(eCareerType::None, eSex::None) : nullptr;
    return look ? Wing{look->model, row->actionName} : Wing();
}

int32_t FashionHelperExt::GetPetModelId(const FashionUsed* set)
{
    const int32_t pet = GetPetID(set);
    return pet > 0 ? FashionCommonCfg::GetPetModelID(pet) : 0;
}

PetModelCfg::Pointer FashionHelperExt::GetPetModelCfg(const FashionUsed* set)
{
    const int32_t pet = GetPetID(set);
    if (pet <= 0)
    {
        return nullptr;
    }
    // Takes two lookups: the pet's id gives its model id, and that is the key of the model's row.
    // A failure in either ends in the error below.
    PetModelCfg::Pointer row = PetModelCfg::GetByKey(GetPetModelId(set));
    if (!row)
    {
        engine::Log::Error("unable to parse petID:{}", pet);
    }
    return row;
}

FashionIconCfg::Pointer FashionHelperExt::GetFashionIconCfg(const FashionUsed* set, eSex sex)
{
    const int32_t suit = GetSuitID(set);
    return suit > 0 ? FashionIconCfg::Get(sex, suit) : nullptr;
}

void FashionHelperExt::SetUserFashionIcon(engine::SceneObject* icon, const FashionUsed* set, eSex sex,
                                          std::optional<float> x)
{
    if (!icon)
    {
        return;
    }
    const FashionIconCfg::Pointer row = GetFashionIconCfg(set, sex);
    // Icons may be reused for other players, so this both shows and hides; a hidden one keeps its
    // old sprite and place.
    icon->SetActive(row != nullptr);
    if (!row)
    {
        return;
    }
    auto* sprite = icon->Get<engine::Sprite>();
    if (sprite)
    {
        sprite->SetSpriteName(row->icon);
    }
    if (x)
    {
        // For a width of 41 and a name ending at 100, x becomes 20 + 100 + 15 = 135. That leaves
        // the gap free when the icon's position is its middle. Without a sprite the half width
        // counts as 0.
        const float halfWidth = sprite ? std::trunc(sprite->Width() / 2) : 0;
        engine::Vec3 place = icon->LocalPosition();
        place.x = halfWidth + *x + SeperationWidth;
        icon->SetLocalPosition(place);
    }
}
