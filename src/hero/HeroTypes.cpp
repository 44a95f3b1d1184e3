/*
 * Makes model creation and the role manager callable from scripts. The strings are the names that
 * scripts use, independent of the C++ names beside them, so renaming a C++ function is harmless
 * while changing a string breaks its callers.
 */
#include "hero/HeroTypes.h"

#include "hero/RoleMgr.h"
#include "hero/models/ModelCreater.h"
#include "script/ScriptClass.h"

void DescribeHeroes()
{
    using engine::SceneObject;

    ScriptClass<>("Quillmere.ModelCreater")
        .Static("CreatModelFromPool", &ModelCreater::CreatModelFromPool)
        .Static("ReturnToModelPool",
                [](SceneObject* model)
                {
                    // The pool function gets a local Ref, so whatever it does to that Ref doesn't
                    // reach the script's own variable.
                    engine::Ref<SceneObject> place = model;
                    ModelCreater::ReturnToModelPool(place);
                })
        .Static("CreateMagicModel", &ModelCreater::CreateMagicModel)
        .Static("CreateWingFashion", [](SceneObject* model, int32_t wingModelId, const std::string& actionName)
                { ModelCreater::CreateWingFashion(model, wingModelId, actionName); })
        .Static("DeletePet", &ModelCreater::DeletePet);
    // Instance gives scripts the object on which the entries under Method and Field work; those
    // under Static need none.
    ScriptClass<RoleMgr>("Quillmere.RoleMgr")
        .Instance("Instance", &RoleMgr::Instance)
        .Static("ActivateRoleCfgIds", &RoleMgr::ActivateRoleCfgIds)
        .Static("GetRoleQualityId", &RoleMgr::GetRoleQualityId)
        .Static("GetRoleIdsByCanWearId", &RoleMgr::GetRoleIdsByCanWearId)
        .Static("GetRoleIdsByCanComposeId", &RoleMgr::GetRoleIdsByCanComposeId)
        .Static("GetPieceEquip", &RoleMgr::GetPieceEquip)
        .Method("CheckCanWear", &RoleMgr::CheckCanWear)
        .Method("UpdateRedTip", &RoleMgr::UpdateRedTip)
        .Method("isShowRed", &RoleMgr::isShowRed)
        .Field("isCurrRedShow", &RoleMgr::isCurrRedShow)
        .Method("isHaveHero", &RoleMgr::isHaveHero)
        .Static("PlayerModel", &RoleMgr::PlayerModel)
        .Static("PlayerModelNotPool", &RoleMgr::PlayerModelNotPool)
        .Static("getHeroLevelByModerId", &RoleMgr::getHeroLevelByModerId)
        .Static("GetJobSpriteName", &RoleMgr::GetJobSpriteName)
        .Static("GetReward", &RoleMgr::GetReward);
}
