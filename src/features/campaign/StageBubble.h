#pragma once

#include "engine/scene/SceneObject.h"

#include <string>

/// What is said over a level of the map: it comes and goes, and keeps within the screen.
class StageBubble : public engine::Component
{
    COMPONENT(StageBubble, engine::Component)

public:
    void SetTips(const std::string& text);
    void HideTips();

    void OnFrame() override;

private:
    void KeepOnScreen();

    engine::Ref<engine::SceneObject> offset;
    float startTime = 0; // since it last appeared
    bool m_isPlaced = true;
};
