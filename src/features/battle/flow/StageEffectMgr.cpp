/*
 * Drives what a battle repeats in every frame: first the added executers, then the effects, which
 * are the slow motion and a camera hook. Reset fills the list of effects, so none of them runs
 * before its first call.
 */
#include "battle/flow/StageEffectMgr.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleProperty.h"
#include "battle/flow/FrameTimers.h"
#include "battle/flow/SlowDownEffect.h"
#include "battle/units/PlayerMgr.h"

#include <algorithm>

namespace
{
class LastDeathCamera : public IStageEffectInterface
{
public:
    void Update() override { BattleHooks::Instance().updateLastDeathCamera(); }
};

/// The lists may grow or be emptied meanwhile.
template <class T>
void ForEach(const std::vector<std::shared_ptr<T>>& list, void (T::*step)())
{
    // The index and the size read afresh on each pass survive a reallocation, and objects added by
    // a step still run in the same frame.
    for (size_t i = 0; i < list.size(); ++i)
    {
        // This copy keeps the object alive if its own step empties the list.
        const std::shared_ptr<T> object = list[i];
        (object.get()->*step)();
    }
}
} // namespace

StageEffectMgr::StageEffectMgr(Battle& battle) : m_battle(battle), m_slowDownEffect(std::make_shared<SlowDownEffect>())
{
}

StageEffectMgr::~StageEffectMgr() = default;

void StageEffectMgr::Reset()
{
    m_slowDownEffect = std::make_shared<SlowDownEffect>();
    m_updateExecuterList.clear();
    // The list and the member share one object, so AddLastStrawEffect starts the very effect that
    // OnUpdate advances.
    m_stageEffectList = {m_slowDownEffect, std::make_shared<LastDeathCamera>()};
}

void StageEffectMgr::OnUpdate()
{
    ForEach(m_updateExecuterList, &UpdateExecuter::OnUpdate);
    ForEach(m_stageEffectList, &IStageEffectInterface::Update);
}

void StageEffectMgr::AddUpdateExecutor(std::shared_ptr<UpdateExecuter> executer)
{
    if (std::ranges::count(m_updateExecuterList, executer) == 0)
    {
        m_updateExecuterList.push_back(std::move(executer));
    }
}

void StageEffectMgr::AddLastStrawEffect()
{
    const BattleProperty& constants = BattleProperty::Instance();
    m_slowDownEffect->SetTimeAndRate(constants.SlowDownTime, constants.SlowDownRate);
    BattleHooks::Instance().focusLastDeath(m_battle.units.getLastDeathOfMonster().pos, constants.SlowDownTime);
}
