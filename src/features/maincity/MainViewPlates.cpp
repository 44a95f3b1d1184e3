/*
 * Keeps five name plates on the UI layer aligned with the heroes on the 3D stage and fills them
 * with the heroes' data. The constructor takes the plates from the pool once; each refresh then
 * reuses them by spot, so whatever one hero switched off has to be set again for the next.
 * Positions go through the screen: from the stage camera's view to the UI camera's world. They are
 * computed only on a refresh, so a moved model or camera needs another one.
 */
#include "maincity/MainViewPlates.h"

#include "engine/scene/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/HeroRatingData.h"
#include "hero/RoleCfgHelper.h"
#include "maincity/MainCityNew.h"
#include "maincity/MainViewRoleModel.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "tables/FightingGrowth/FightingGrowthTables.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "welfare/growth/FightUpDataHolder.h"

using engine::SceneObject;
using engine::Vec3;

namespace
{

/// Only the main role has one. An unknown one changes nothing.
void ShowTitle(const engine::Ref<engine::Picture>& title, const std::string& hero)
{
    const auto growth = GameData::IsMainRole(hero) ? FightUpDataHolder::Instance().Get() : nullptr;
    if (!growth)
    {
        title->Owner()->SetActive(false);
    }
    else if (const auto row = CONFIG_FightingGrowth::FightingGrowthTitle::GetByKey(growth->UserTitleID()))
    {
        // The plate may have hidden its title for an earlier hero, so it has to be switched on
        // again.
        title->Owner()->SetActive(true);
        UITextureExtension::LoadTexture(title.Get(), row->fightingIcon);
    }
}

} // namespace

MainViewPlates::MainViewPlates(SceneObject& container)
{
    for (engine::Ref<MainViewRoleModel>& plate : m_plates)
    {
        SceneObject* const object = UIPoolManager::Instance().GetUITemplate(
            "Assets/Prefab/UI/MainCity/Main/MainViewRoleModel.prefab", ViewID::UI_MainViewNew);
        plate = UIUtility::AddPartToTarget<MainViewRoleModel>(&container, object);
        if (plate)
        {
            object->SetActive(false);
        }
    }
}

void MainViewPlates::RefreshMainViewRoleModels(const MainCityNew& stage, const engine::Camera& stageCamera)
{
    for (size_t spot = 0; spot < m_plates.size(); ++spot)
    {
        MainViewRoleModel* const plate = m_plates[spot].Get();
        if (!plate)
        {
            continue;
        }
        // A spot that has a hero but no model takes neither branch and keeps its plate as it was.
        if (stage.HeroAt(spot).empty())
        {
            plate->Owner()->SetActive(false);
        }
        else if (const SceneObject* const model = stage.ModelAt(spot))
        {
            plate->Owner()->SetActive(true);
            Place(*plate, *model, stageCamera);
            Fill(*plate, stage.HeroAt(spot));
        }
    }
}

void MainViewPlates::Place(const MainViewRoleModel& plate, const SceneObject& model, const engine::Camera& camera3D)
{
    const engine::Camera* const cameraUI = UIManager::Instance().Roots().UICamera();
    if (!cameraUI)
    {
        return;
    }
    const SceneObject* const head = model.FindChild("upper");
    // The whole plate moves first, because that carries Top and Bottom with it; those two are then
    // set on their own. Without an "upper" child Top starts from the model's own position.
    UIFocusTransformIn3DWorld(*cameraUI, camera3D, *plate.Owner(), model, 0);
    UIFocusTransformIn3DWorld(*cameraUI, camera3D, *plate.Top, head ? *head : model, 1);
    UIFocusTransformIn3DWorld(*cameraUI, camera3D, *plate.Bottom, model, -1);
}

void MainViewPlates::UIFocusTransformIn3DWorld(const engine::Camera& cameraUI, const engine::Camera& camera3D,
                                               SceneObject& ui, const SceneObject& focus, float offset)
{
    // With the camera at z 12 and the model at z 2 the depth is 10, so offset 1 lifts the widget
    // by 10 local units, -1 lowers it by 10 and 0 leaves it on the point.
    const float depth = camera3D.Owner()->Position().z - focus.Position().z;
    ui.SetPosition(cameraUI.ScreenToWorld(camera3D.WorldToScreen(focus.Position())));
    const Vec3 place = ui.LocalPosition();
    ui.SetLocalPosition({place.x, place.y + depth * offset, 0});
}

void MainViewPlates::Fill(MainViewRoleModel& plate, const std::string& hero)
{
    const auto role = GameData::Instance().GetRoleDataByUUID(hero);
    const auto row = role ? CONFIG_role::RoleCfg::GetByKey(role->TemplateId()) : nullptr;
    if (!row)
    {
        return;
    }
    ShowTitle(plate.Title, hero);
    plate.Name->SetText(RoleCfgHelper::GetNameAddQuality(role->Name(), role->QualityId()));
    plate.Level->SetText(Text(TextKey::Level) + std::to_string(role->Level()));
    plate.SetStar(row->starLevel);

    const std::string grade = HeroRatingLogic::GetHeroRatingData(row->modelId, row->starLevel).ratingTex();
    plate.Grade->Owner()->SetActive(!grade.empty());
    if (!grade.empty())
    {
        UITextureExtension::LoadTexture(plate.Grade.Get(), grade);
    }
}
