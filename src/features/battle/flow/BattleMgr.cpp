/*
 * Ties the current battle to the frames of its scene. On waking it takes the battle, has its mode
 * made and gives that to the processes; the first frame starts the mode, and later frames update
 * the processes. The end of the battle, a logout and the component's destruction all lead to
 * BattleEnd().
 */
#include "battle/flow/BattleMgr.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/flow/PorcessModeBase.h"
#include "battle/flow/ProcessManager.h"
#include "battle/flow/ProcessModeFactory.h"
#include "core/GameMainEvent.h"

#include <utility>

COMPONENT_TYPE(BattleMgr)
{
    type.Group(engine::FrameGroup::BattleManager);
}

bool BattleMgr::IsPVEMode(const Battle& battle)
{
    return battle.info.battleMode != eBattleMode::PVP;
}

void BattleMgr::OnWake()
{
    m_battle = Battle::Current().shared_from_this();
    const auto leave = [this]
    {
        BattleEnd();
        Remove();
    };
    m_battle->events.Register(BattleEnums::eBattleStatus::BattleEnd, leave);
    m_battle->events.Register(GameMainEvent::OnLogout, leave);
    // The mode has to exist before Init is given it and before OnFirstFrame starts it.
    m_battle->mode = ProcessModeFactory::CreateBattleMode(*m_battle, m_battle->info.battleMode);
    m_battle->processes.Init(m_battle->mode);
}

void BattleMgr::OnFirstFrame()
{
    m_battle->mode->Start();
}

void BattleMgr::OnFrame()
{
    if (!m_hasEnded && !BattleHooks::Instance().isPause())
    {
        m_battle->processes.Update();
    }
}

void BattleMgr::BattleEnd()
{
    // Several ways lead here, and the flag lets OnEnd and the exit event happen just once.
    if (!std::exchange(m_hasEnded, true))
    {
        m_battle->mode->OnEnd();
        BattleEventControl::ExitBattle(*m_battle);
    }
}

void BattleMgr::OnDestroyed()
{
    BattleEnd(); // for a scene that was left some other way
}
