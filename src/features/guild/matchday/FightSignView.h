#pragma once

#include "engine/scene/SceneObject.h"

/// The sign between two who fight each other.
class FightSignView
{
public:
    void OnBindViewElement(engine::SceneObject& root);
    void IsShow(bool isShown) const;
    /// It moves while they fight.
    void IsAnimationShow(bool isShown) const;

private:
    engine::Ref<engine::SceneObject> m_rootObj;
    engine::Ref<engine::SceneObject> m_fightAnimation;
};
