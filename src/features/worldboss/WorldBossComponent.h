#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>

struct WBCfg;

/// The world boss as he stands in the lobby, and the wall of air before him: it is up until the fight begins, and as
/// long as the player is dead.
class WorldBossComponent : public engine::Component
{
    COMPONENT(WorldBossComponent, engine::Component)

public:
    void SetBossModel(int32_t modelId, engine::Vec3 place, float angle, float scale);
    void SetBossClickEvt(std::function<void()> onClick) const;
    /// When it is taken down, it breaks first.
    void ShowWall(bool isUp);
    /// At once.
    void hideWall() const;

    void OnWake() override;
    void OnDestroyed() override;

private:
    engine::SceneObject* Build(const char* path, const char* name) const;
    void CheckWall();

    engine::Ref<engine::SceneObject> bossModelObj;
    engine::Ref<engine::SceneObject> wallObj;
    engine::Ref<engine::SceneObject> end_effect;
    RemovalActions CancelAction;
};

/// Puts him there.
namespace WBBuildModelHelper
{
void SetBossModel(int32_t modelId, const WBCfg& row);
/// Leads to the lineup, unless he can't be fought now.
void OncClickBoss();
} // namespace WBBuildModelHelper
