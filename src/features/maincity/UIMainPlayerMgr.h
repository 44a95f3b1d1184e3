#pragma once

#include "engine/scene/SceneObject.h"
#include "functional/EventStream.h"
#include "ui/GameUtil.h"

/// Keeps the main role's model in the city.
class UIMainPlayerMgr
{
public:
    static UIMainPlayerMgr& Instance();

    /// Made when first asked for; none when there is nothing to make it of.
    engine::SceneObject* GetMainRoleModule();
    engine::SceneObject* CreateMainRoleModel();
    /// He looks different now: his model, if there is one, gives way to a new one.
    static void RefreshMainRoleModel();
    static void SetMainRoleAnimation(GameUtil::eMainHeroState state);

    /// Fires each new model.
    const FRP::EventStream<engine::Ref<engine::SceneObject>>& onMainRoleCreated();

private:
    engine::Ref<engine::SceneObject> m_playerGo;
    FRP::EventStream<engine::Ref<engine::SceneObject>> m_roleCreationStream;
};
