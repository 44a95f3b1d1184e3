#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>

namespace engine
{
class SceneObject;
}

/// In some levels the skill button of a hero says what to do when it lights up. One such tip at a time; those that
/// still wait end with the battle.
class ReleaseSkillTipsLogic : public Battle_PSingleton<ReleaseSkillTipsLogic>
{
public:
    /// Over the button.
    static void ShowView(engine::SceneObject& target, int32_t heroModelId);
    /// When the button goes dark.
    static void HideTips(int32_t heroModelId);

private:
    int32_t m_heroModelId = 0; // of the tip that was asked for last
    RemovalActions m_opening;
};
