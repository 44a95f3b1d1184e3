#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "maincity/UIMainCityTitle.h"
#include "tables/mainCity/MainCityTables.h"

#include <map>
#include <string>

/// What a building says, and when.
struct UIMainCitySpeakVo
{
    eCityType cityType = eCityType::NONE;
    CONFIG_mainCity::citySpeak::Pointer speakCfg;

    /// Seconds until the next bubble; another number each time.
    int32_t nextDelayTime() const;
    /// One of the building's texts; empty when it has none.
    std::string Content() const;
};

/// A building's bubble: now hidden, now shown with a text.
class UIMainCitySpeakItem
{
public:
    UIMainCitySpeakItem(engine::SceneObject* speakGo, UIMainCitySpeakVo speakVo);

    /// Begins with a pause.
    void ActiveBubble();
    void DeActiveBubble();
    void UpdatePosition(engine::Vec3 position);
    void StopStateToggle() { m_cancel.Run(); }

private:
    void ToggleShowState();
    void SetContent();

    engine::Ref<engine::SceneObject> m_speakGo;
    UIMainCitySpeakVo m_speakVo;
    bool m_isShow = true; // after the next toggle
    RemovalActions m_cancel;
};

/// The speech bubbles over the buildings that can be seen.
class UIMainCitySpeak
{
public:
    UIMainCitySpeak(engine::SceneObject& cityGo, CityPositions positions);

    /// The camera has come to a stop: other buildings speak.
    void UpdateSpeakItems(CityPositions positions);
    void UpdatePosition(const CityPositions& positions);
    void UpdateShowState();
    /// Nothing changes any more.
    void Clear();

private:
    std::map<eCityType, UIMainCitySpeakItem> m_dictionary;
    CityPositions m_posDic;
};
