/*
 * Describes model creation, equipment icons and RoleMgr to the scripts, binding C++ functions and
 * members to quoted names. A function goes in by its address where that fits what scripts call. A
 * lambda stands between where an overload has to be picked, an instance fetched or an argument
 * dropped. The quoted names are what scripts use, so their spelling has to stay even if the C++
 * side is renamed.
 */
#include "hero/HeroTypes.h"

#include "equipment/EquipIconData.h"
#include "hero/RoleMgr.h"
#include "hero/models/ModelCreater.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/tagRoleData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "script/ScriptClass.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/SkillCfg.h"

void DescribeHeroes()
{
    using engine::SceneObject;

    // Without a type argument the class has just static functions for scripts. CreateWingFashion
    // is entered twice under one name; the parameter lists of the lambdas pick the C++ overload,
    // which its bare address couldn't do.
    ScriptClass<>("Quillmere.ModelCreater")
        .Static("CreatModelFromPool", &ModelCreater::CreatModelFromPool)
        .Static("ReturnToModelPool",
                [](SceneObject* model) -> SceneObject*
                {
                    // The pool gets a named handle of its own. Whatever it does to that handle
                    // can't reach the variable in the script.
                    engine::Ref<SceneObject> place = model;
                    ModelCreater::ReturnToModelPool(place);
                    return nullptr; // scripts clear their variable with it
                })
        .Static("CreateMagicModel", &ModelCreater::CreateMagicModel)
        .Static("CreateWingFashion",
                [](SceneObject* model, const FashionUsed* fashion) { ModelCreater::CreateWingFashion(model, fashion); })
        .Static("CreateWingFashion", [](SceneObject* model, int32_t wingModelId, const std::string& actionName)
                { ModelCreater::CreateWingFashion(model, wingModelId, actionName); })
        .Static("CreatePet", &ModelCreater::CreatePet)
        .Static("DeletePet", &ModelCreater::DeletePet)
        .Static("CreateRoleModelWithDefault", &ModelCreater::CreateRoleModelWithDefault)
        .Static("CreateRoleAndPetModelWithDefault", &ModelCreater::CreateRoleAndPetModelWithDefault);
    // The names come from the enum's own list, so an enumerator that is added to the list needs no
    // change here.
    ScriptTypes::AddEnum("Quillmere.EquipItemState", EnumNamesOf<EquipItemState>());
    // Renaming one of these members in C++ stops the build here, while the quoted name can stay as
    // scripts know it.
    ScriptClass<EquipIconData>("Quillmere.EquipIconData")
        .Field("id", &EquipIconData::id)
        .Field("equipIndex", &EquipIconData::equipIndex)
        .Field("roleId", &EquipIconData::roleId)
        .Field("attachLevel", &EquipIconData::attachLevel)
        .Field("state", &EquipIconData::state)
        .Method("UpdateState", &EquipIconData::UpdateState);
    // GetDiffernetial is a template, so each record type that scripts compare needs its own line;
    // all three share one name and differ by their arguments. Some functions change sides on the
    // way: isHaveHero is static for scripts, and its lambda fetches the instance, while
    // getHeroLevelByModerId is a method for scripts, and its lambda ignores the object and calls
    // the static function. Keep those forms, because scripts call them that way.
    ScriptClass<RoleMgr>("Quillmere.RoleMgr")
        .Instance("Instance", &RoleMgr::Instance)
        .StaticProperty("ActivateHeroList", &RoleMgr::ActivateHeroList)
        .StaticProperty("ActivateRoleCfgIds", &RoleMgr::ActivateRoleCfgIds)
        .StaticProperty("AllActivateRoleDataList", &RoleMgr::AllActivateRoleDataList)
        .Static("CompareHas", &RoleMgr::CompareHas)
        .Static("GetEquipIconDataList", &RoleMgr::GetEquipIconDataList)
        .Static("GetRoleQualityId", &RoleMgr::GetRoleQualityId)
        .Static("backAdvanceMate", &RoleMgr::backAdvanceMate)
        .Static("GetDiffernetial", &RoleMgr::GetDiffernetial<AttrData>)
        .Static("GetDiffernetial", &RoleMgr::GetDiffernetial<CONFIG_role::RoleCfg>)
        .Static("GetDiffernetial", &RoleMgr::GetDiffernetial<SkillCfg>)
        .Static("isHaveHero", [](int32_t modelId) { return RoleMgr::Instance().isHaveHero(modelId); })
        .Static("UpdateModeIdList", [] { RoleMgr::Instance().UpdateModeIdList(); })
        .Static("UpdateBeforModeIdList", [] { return RoleMgr::Instance().UpdateBeforModeIdList(); })
        .Static("AddBeforeId", [](const std::string& modelId) { RoleMgr::Instance().AddBeforeId(modelId); })
        .Static("PlayerModel", &RoleMgr::PlayerModel)
        .Static("PlayerModelNotPool", &RoleMgr::PlayerModelNotPool)
        .Static("GetJobSpriteName", &RoleMgr::GetJobSpriteName)
        .Static("GetReward", &RoleMgr::GetReward)
        .Method("getHeroLevelByModerId",
                [](const RoleMgr&, const std::string& modelId) { return RoleMgr::getHeroLevelByModerId(modelId); })
        .Method("GetRoleIdsByCanWearId",
                [](const RoleMgr&, int32_t equipId) { return RoleMgr::GetRoleIdsByCanWearId(equipId); })
        .Method("GetRoleIdsByCanComposeId",
                [](const RoleMgr&, int32_t pieceId) { return RoleMgr::GetRoleIdsByCanComposeId(pieceId); })
        .Method("GetPieceEquip", [](const RoleMgr&, int32_t pieceId) { return RoleMgr::GetPieceEquip(pieceId); })
        .Method("CheckCanWear", &RoleMgr::CheckCanWear)
        .Method("updateShowRed", &RoleMgr::updateShowRed)
        .Method("UpdateRedTip", &RoleMgr::UpdateRedTip)
        .Method("CalcSummomList", &RoleMgr::CalcSummomList)
        .Method("isShowRed", &RoleMgr::isShowRed)
        .Field("isCurrRedShow", &RoleMgr::isCurrRedShow);
}
