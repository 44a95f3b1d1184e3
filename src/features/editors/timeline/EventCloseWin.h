#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

/// On a button that closes a window. So does a touch beside the window: on "BlackBackgroudSprite", next to the button.
class EventCloseWin : public engine::Component
{
    COMPONENT(EventCloseWin, engine::Component)

public:
    engine::Ref<engine::SceneObject> m_WindowObject;

    void OnFirstFrame() override;

private:
    void OnClickCloseWinBt() const;
};
