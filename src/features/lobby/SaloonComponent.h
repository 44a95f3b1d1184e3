#pragma once

#include "engine/scene/Component.h"

#include <memory>

class SaloonMgr;

/// Stands in a lobby's scene: leads the player where he touches the ground, and leaves the lobby with the scene.
class SaloonComponent : public engine::Component
{
    COMPONENT(SaloonComponent, engine::Component)

public:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

private:
    std::shared_ptr<SaloonMgr> m_saloon;
};
