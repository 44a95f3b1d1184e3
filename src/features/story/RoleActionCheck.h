#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "story/PlotCfg.h"

#include <optional>
#include <string>

/// On a plot's actor: whoever has arrived or has acted stands still again.
class RoleActionCheck : public engine::Component
{
    COMPONENT(RoleActionCheck, engine::Component)

public:
    /// When he is there, he turns to the other side of the stage.
    void SetMoveDesPosition(engine::Vec3 place, eDirection side);
    /// Plays it at once. He keeps its last pose unless it is watched.
    void SetPlayAction(const std::string& action, bool isWatched);

    void OnFrame() override;

private:
    void CheckPlace();
    void CheckAction();

    std::optional<engine::Vec3> m_desPosition;
    eDirection modelDictionary = eDirection::Left;
    std::string m_curActionName; // empty while none is watched
};
