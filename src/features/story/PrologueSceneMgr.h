#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

/// On an object of the prologue's scene: a new player sees the story's beginning there, then fights its battle.
class PrologueSceneMgr : public engine::Component
{
    COMPONENT(PrologueSceneMgr, engine::Component)

public:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnDestroyed() override { cancelList.Run(); }

private:
    void EnterBattle();

    RemovalActions cancelList;
};
