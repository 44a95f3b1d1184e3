/*
 * Dresses a unit whose model already exists: the wing goes on the model, which is then added as a
 * fashion item, and the pet comes last.
 */
#include "battle/units/BattleFashionMgr.h"

#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/PetFollowingMgr.h"
#include "battle/units/UnitModelLoader.h"
#include "hero/models/ModelCreater.h"

namespace BattleFashionMgr
{

void InitFashionWithoutSuit(Character& unit, bool isSelf, const BattleFashionData& fashion)
{
    ModelCreater::CreateWingFashion(unit.ModelObject(), fashion.Wing.modelId, fashion.Wing.name);
    unit.AddFashionItem(*unit.ModelObject());
    const int32_t petId = fashion.Pet.modelId;
    // Ids below 1 mean that there is no pet; the wing stays on.
    if (petId < 1)
    {
        return;
    }
    if (PetFollowingMgr* pet = UnitModelLoader::CreatePetModel(unit.GetBattle(), *unit.Owner(), petId))
    {
        pet->Init(&unit, petId, isSelf);
    }
}

} // namespace BattleFashionMgr
