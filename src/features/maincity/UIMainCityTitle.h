#pragma once

#include "engine/scene/SceneObject.h"
#include "maincity/CityTypes.h"

#include <cstdint>
#include <map>

struct MainTitleData;

/// Where the buildings are seen on the screen, in the world of the widgets.
using CityPositions = std::map<eCityType, engine::Vec3>;

/// The titles over the buildings that can be seen.
class UIMainCityTitle
{
public:
    UIMainCityTitle(engine::SceneObject& cityGo, CityPositions positions);

    /// The camera has moved.
    void UpdateAllPosition(CityPositions positions);
    /// Pictures of closed buildings are grey.
    void UpdateTitleEnableState();
    /// Call it every frame: the statues show by turns whom they stand for and what he is called.
    void UpdateStatusTitlePic();
    void Clear() { m_cityGo = nullptr; }

private:
    void AddTitleGo(MainTitleData& title);
    void ChangeTitleName(const MainTitleData& title);
    void UpdateSingle(MainTitleData& title);

    engine::Ref<engine::SceneObject> m_cityGo;
    CityPositions m_titlePositions;
    float m_timeCal = 0; // since the statues' last turn
    int32_t m_cnt = 0;
};
