#pragma once

#include "engine/scene/SceneObject.h"
#include "maincity/CityTypes.h"
#include "maincity/HotPoint.h"

#include <functional>

/// The two arrows that lead the city's camera from stop to stop.
class UIMainSceneSwitch
{
public:
    explicit UIMainSceneSwitch(engine::SceneObject& uiGo);
    ~UIMainSceneSwitch();
    UIMainSceneSwitch(const UIMainSceneSwitch&) = delete;
    UIMainSceneSwitch& operator=(const UIMainSceneSwitch&) = delete;

    void SetLeftCallback(std::function<void()> onClick);
    void SetRightCallback(std::function<void()> onClick);

    /// The camera has come to a stop or left one.
    void SceenSwitch(CamState state);

private:
    enum class RedPointPositionType
    {
        NONE,
        LEFT,
        RIGHT,
    };
    /// The arrow that leads to where the red point is.
    RedPointPositionType GetRedPointPositionType(RedPointType type) const;
    void SetRedPointState(const RedPointNode& node);

    engine::Ref<engine::SceneObject> m_uiGo;
    engine::Ref<engine::SceneObject> m_leftButton;
    engine::Ref<engine::SceneObject> m_rightButton;
    CamState m_state = CamState::StopAtMiddle;
};
