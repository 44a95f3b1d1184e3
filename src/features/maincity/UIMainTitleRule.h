#pragma once

#include "engine/scene/SceneObject.h"
#include "maincity/CityTypes.h"
#include "maincity/HotPoint.h"
#include "tables/mainCity/MainCityTables.h"

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>

/// The title over a building of the city.
struct MainTitleData
{
    eCityType cityType = eCityType::NONE;
    std::optional<RedPointType> hotPoint;
    engine::Ref<engine::SceneObject> titleGo; // none while the building can't be seen
    std::string playerName;                   // of a career's statue: whom it shows

    CONFIG_mainCity::title::Pointer titleCfg() const;
    std::string titleName() const;
    /// 1 to 4 for the statues, else 0.
    int32_t careerType() const;
    bool isShow() const;
    /// It shows a picture in place of the name.
    bool isPicture() const;
};

/// Which buildings have a title. Traders add and remove theirs as they come and go.
class UIMainTitleRule
{
public:
    using Titles = std::map<eCityType, std::shared_ptr<MainTitleData>>;

    static UIMainTitleRule& Instance();

    const Titles& GetMainTitleDic() const { return m_dicTitleData; }
    /// None for a building without a title.
    std::shared_ptr<MainTitleData> GetMainTitleData(eCityType type) const;
    /// Takes the place of the one that the building had.
    void AddTitle(eCityType type, std::shared_ptr<MainTitleData> title);
    void RemoveTitle(eCityType type);

    // The statues of the careers from 1 to 4.

    void SetCareerTitleName(int32_t career, const std::string& name);
    void SetTitlePic(int32_t career);
    static eCityType GetCityType(int32_t career);

private:
    UIMainTitleRule();

    Titles m_dicTitleData;
};
