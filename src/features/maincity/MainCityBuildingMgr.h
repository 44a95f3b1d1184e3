#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "maincity/CityTypes.h"
#include "playerdata/OpenLevelLimitHelper.h"

#include <functional>
#include <map>

/// What a player can tap in the city.
struct CityData
{
    engine::Ref<engine::SceneObject> go;
    bool isOpen = true; // closed ones only say so
    eCityType cityType = eCityType::NONE;
    eOpenLevelType levelType = eOpenLevelType::NONE; // has to be open too
};

/// The buildings of a city: they glow while they are pressed, and a tap leads the main role there and opens the
/// feature.
class MainCityBuildingMgr
{
public:
    using ClickCallback = std::function<void(engine::SceneObject*)>;

    explicit MainCityBuildingMgr(engine::SceneObject& cityRoot);
    MainCityBuildingMgr(const MainCityBuildingMgr&) = delete;
    ~MainCityBuildingMgr();

    /// What stands in the way of the traders' models: the object that holds all buildings.
    static constexpr const char* ScenePath = "ScenesBuilding/main city/scene";

    void AddCityObject(eCityType type, const CityData& data);
    void DelCityObject(eCityType type) { m_cityHash.erase(type); }
    bool IsHasCityObject(eCityType type) const { return GetSceneObjectByCityType(type) != nullptr; }
    engine::SceneObject* GetSceneObjectByCityType(eCityType type) const;
    eCityType GetCityTypeBySceneObject(const engine::SceneObject* object) const;
    /// Called once, when the next building has opened.
    void setClickGuideCallBack(ClickCallback callback) { m_ClickBuildingUI = std::move(callback); }

    /// The tap on a building.
    void OnClickBuilding(engine::SceneObject* object);
    /// The main role walks there first, if the table says so.
    void DoOpenBuilding(eCityType type);
    /// Opens what the player is on his way to.
    void OpenBuildingUI();

    /// A building without a level of its own is always open.
    static bool isOpenLevel(eOpenLevelType type, bool showTip);
    /// Whether its title shows the building as open to a player of this level.
    static bool isBuilderOpen(eCityType type, int32_t level);
    static eOpenLevelType ConverCityTypeToLevelType(eCityType type);

private:
    void OnPress(engine::SceneObject& building, bool isPressed);
    void OnClick(engine::SceneObject& building);
    bool MayOpen(const CityData& data) const;

    std::map<eCityType, CityData> m_cityHash;
    eCityType m_currentCityType = eCityType::NONE; // on the way there
    engine::Ref<engine::SceneObject> m_clickObject;
    RemovalActions m_cancelOpenBuildingUI;
    std::function<void()> m_deHighLight;
    ClickCallback m_ClickBuildingUI;
};
