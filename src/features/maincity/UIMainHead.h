#pragma once

#include "engine/scene/SceneObject.h"

namespace engine
{
class Button;
class Label;
class Slider;
class Sprite;
} // namespace engine

/// The block with the player's portrait, name, level and fighting power.
class UIMainHead
{
public:
    explicit UIMainHead(engine::SceneObject& head);

    void RefreshHead();

private:
    engine::Ref<engine::Label> m_Name;
    engine::Ref<engine::Label> m_Level;
    engine::Ref<engine::Label> m_VipLevel;
    engine::Ref<engine::Label> m_fightLabel;
    engine::Ref<engine::SceneObject> m_Head; // button and portrait
    engine::Ref<engine::Sprite> m_LittleThing;
    engine::Ref<engine::Sprite> m_HeadBox;
    engine::Ref<engine::Slider> m_slider;
};
