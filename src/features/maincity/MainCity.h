#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "maincity/MainCityBuildingMgr.h"
#include "maincity/MainCityCamera.h"

#include <functional>
#include <memory>
#include <optional>
#include <utility>

class ClickMonitor;

/// The city with its street of buildings, on the root of its model. A swipe takes the camera along the street.
class MainCity : public engine::Component
{
    COMPONENT(MainCity, engine::Component)

public:
    void Show();
    /// Only hides it.
    void Destroy();
    void playSound();
    void stopSound();

    void MoveToLeft() { Step(CamMoveDirection::Left); }
    void MoveToRight() { Step(CamMoveDirection::Right); }
    void ResetCameraToMiddle() { MainCityCamera::SpecialResetCamera(m_MainCityCamera.get()); }
    /// The camera stops at the stop that is nearest to the point, or to itself for the origin.
    void DestroyAnimation(engine::Vec3 point);
    void DisableClick();
    void EnableClick();

    /// Puts something that can be tapped where it stands among the buildings.
    void AddCityObject(eCityType type, const CityData& data);
    void AddNpcIntoCity(const std::optional<std::pair<eCityType, CityData>>& npc);
    /// The traders that are there.
    void CheckStoreNPC();
    void DelCityObject(eCityType type) { m_MainCityClick->DelCityObject(type); }
    /// The same, if this object is the one.
    void DeleteModel(const engine::SceneObject* object, eCityType type);
    engine::SceneObject* GetSceneObjectByCityType(eCityType type) const;
    void SetClickGuideCallBack(MainCityBuildingMgr::ClickCallback callback);

    void OnWake() override;
    void OnEnabled() override;
    void OnDestroyed() override;

private:
    void Step(CamMoveDirection direction);
    void WhenTradersChange();

    std::unique_ptr<MainCityBuildingMgr> m_MainCityClick;
    std::unique_ptr<MainCityCamera> m_MainCityCamera; // none in a city without camera
    engine::Ref<ClickMonitor> m_ClickMonitor;
    RemovalActions m_untilDestroyed;
};
