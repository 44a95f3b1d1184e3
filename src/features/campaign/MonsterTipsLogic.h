#pragma once

#include "ui/TipsContent.h"

#include <optional>
#include <string>

namespace engine
{
class SceneObject;
}

/// Tells about a monster while the player presses his head.
class MonsterTipsLogic
{
public:
    /// Does nothing for an absent object or an empty id. The tip stays on the object as long as it lives.
    static void AddTipsListener(engine::SceneObject* object, const std::string& monsterId, bool isBoss);

    /// What the tip says; nothing for an unknown monster.
    static std::optional<TipsContent> ContentOf(const std::string& monsterId, bool isBoss);
};
