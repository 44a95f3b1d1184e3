#pragma once

#include <memory>
#include <vector>

class Battle;
class SlowDownEffect;
class UpdateExecuter;

/// Something that happens to the whole battle.
class IStageEffectInterface
{
public:
    virtual ~IStageEffectInterface() = default;
    virtual void Update() = 0;
};

/// What runs in every frame of a battle, to its very end.
class StageEffectMgr
{
public:
    explicit StageEffectMgr(Battle& battle);
    ~StageEffectMgr();

    void Reset();
    void OnUpdate();
    /// Nothing for one that it has.
    void AddUpdateExecutor(std::shared_ptr<UpdateExecuter> executer);
    /// The last enemy has fallen: slow motion, and the camera turns there.
    void AddLastStrawEffect();

private:
    Battle& m_battle;
    std::vector<std::shared_ptr<UpdateExecuter>> m_updateExecuterList;
    std::vector<std::shared_ptr<IStageEffectInterface>> m_stageEffectList;
    std::shared_ptr<SlowDownEffect> m_slowDownEffect;
};
