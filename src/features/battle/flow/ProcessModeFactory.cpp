/*
 * Builds the mode for each kind of battle. A mode is a PorcessModeBase with a pair of checkers, a
 * list of phases and a few overridden hooks, and the templates hold what several modes share. The
 * order in a phase list decides who hears an event first, while the priority of a phase decides
 * which one ProcessManager runs. An override that leaves out the base call has to do the base's
 * work itself.
 */
#include "battle/flow/ProcessModeFactory.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleCheckers.h"
#include "battle/flow/BattleProcesses.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/flow/PorcessModeBase.h"
#include "battle/flow/ProcessPlayPlot.h"
#include "battle/flow/ResultDataControl.h"
#include "battle/flow/ResultDataModes.h"
#include "battle/flow/StageControl.h"
#include "battle/flow/TurnRoundProcesses.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/FortuneDamageMode.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "engine/time/Clock.h"

#include <limits>

namespace
{
// Sets the checkers during construction, so they exist before the base's event handlers need them.
template <class StatusChecker, class TimeUpChecker = DefaultTimeUpChecker>
class ModeWithCheckers : public PorcessModeBase
{
protected:
    explicit ModeWithCheckers(Battle& battle) : PorcessModeBase(battle)
    {
        SetCheckers(std::make_unique<StatusChecker>(battle), std::make_unique<TimeUpChecker>(battle));
    }
};

/// The story can interrupt it.
template <class StatusChecker>
class ModeWithPlots : public ModeWithCheckers<StatusChecker>
{
protected:
    using ModeWithCheckers<StatusChecker>::ModeWithCheckers;

    void OnStart() override
    {
        PorcessModeBase::OnStart();
        // Start calls OnStart before BattleEventControl::Ready, so the plots are set up by the
        // time phases ask for the first one.
        this->m_battle.plots.Init();
    }

public:
    // Hangs on AlwaysUpdate because Update stops at FINISH, and a plot may still have to run after
    // that.
    void AlwaysUpdate() override
    {
        PorcessModeBase::AlwaysUpdate();
        this->m_battle.plots.OnUpdate();
    }
};

class ProcessModePVE : public ModeWithPlots<PVEStatusChecker>
{
public:
    explicit ProcessModePVE(Battle& battle) : ModeWithPlots(battle)
    {
        // The plot phase is built first and so hears each event before the others; it can ask for
        // the battle to wait before they react.
        AddProcesses<ProcessPlayPlot, ProcessBeginBattle, ProcessBossEnter, ProcessEnterRoles, ProcessFight,
                     ProcessRunForBattle, ProcessSettle>();
    }

    void AlwaysUpdate() override
    {
        ModeWithPlots::AlwaysUpdate();
        BattleHooks::Instance().updateDropBoxes();
    }
};

/// Two armies.
template <class TimeUpChecker>
class ModeOfArmies : public ModeWithCheckers<PVPStatusChecker, TimeUpChecker>
{
public:
    explicit ModeOfArmies(Battle& battle) : ModeWithCheckers<PVPStatusChecker, TimeUpChecker>(battle)
    {
        // The base depends on a template parameter, so the template keyword is needed for the
        // compiler to read AddProcesses as a template.
        this->template AddProcesses<ProcessBeginBattle, ProcessEnterRoles, ProcessFight, ProcessRunForBattle,
                                    ProcessSettle>();
    }
};
using ProcessModePVP = ModeOfArmies<DefaultTimeUpChecker>;
using ProcessModeDeadTypePVP = ModeOfArmies<KilledAllTimeUpChecker>;

/// Floor after floor, in one scene.
class ProcessModeTowerBattle : public ModeWithCheckers<TowerStatusChecker>
{
public:
    explicit ProcessModeTowerBattle(Battle& battle) : ModeWithCheckers(battle)
    {
        AddProcesses<ProcessBeginBattle, ProcessEnterRoles, ProcessFight, ProcessRunForBattle, ProcessSettle,
                     ProcessTurnRoundTowerMode>();
    }

    void AlwaysUpdate() override
    {
        PorcessModeBase::AlwaysUpdate();
        BattleHooks::Instance().updateDropBoxes();
    }

protected:
    void OnStart() override
    {
        PorcessModeBase::OnStart();
        BattleHooks::Instance().stopCamera();
    }

    void InitConfig(int32_t) override
    {
        // The round passed in is ignored: whatever floor the player starts on, the stage is that
        // of round 1.
        PorcessModeBase::InitConfig(1);
        m_battle.info.TotalRound = BattleHooks::Instance().towerFloorCount();
        // One below the first floor, because RoundBegin adds one: to start on floor 5 this stores
        // 4. It has to follow the base call only in so far as the stage there does not depend on
        // it.
        m_battle.info.CurrentRound = BattleHooks::Instance().towerFirstFloor() - 1;
    }

    // CurrentRound already holds a floor number here, so the base version would ask for the camera
    // of that floor instead of the one of round 1.
    void InitExtModule() override { StageControl::ChangeStageCamera(m_battle.info.CopyID, 1); }

    void InitBeginData() override
    {
        PorcessModeBase::InitBeginData();
        // Written again when the battle begins, so the total is the number of floors whatever was
        // stored since InitConfig.
        m_battle.info.TotalRound = BattleHooks::Instance().towerFloorCount();
    }
};

/// Hits bring gold.
class ProcessModeFortune : public ModeWithCheckers<PVEStatusChecker>
{
public:
    explicit ProcessModeFortune(Battle& battle) : ModeWithCheckers(battle)
    {
        AddProcesses<ProcessBeginBattle, ProcessEnterRoles, ProcessFight, ProcessRunForBattle, ProcessSettle>();
    }

    void AlwaysUpdate() override
    {
        PorcessModeBase::AlwaysUpdate();
        BattleHooks::Instance().updateDropBoxes();
    }

protected:
    void OnStart() override
    {
        // Stands in for the base version, which sets nothing but the two defaults replaced here.
        // FortuneResultData registers for deaths when it is built, so drops work from this point
        // on.
        m_battle.damageMode.SetMode(std::make_unique<FortuneDamageMode>());
        m_battle.resultData.SetMode(std::make_unique<FortuneResultData>(m_battle));
    }

    void OnRoundBegin() override
    {
        BattleHooks::Instance().setViewMode(m_battle.info.ViewType());
        BattleHooks::Instance().setDropTipState(true);
    }
};

/// Two sides with several teams each.
class ProcessModeThreeTeamPK : public ModeWithCheckers<ThreeTeamPKChecker, ThreeTeamTimeUpChecker>
{
public:
    explicit ProcessModeThreeTeamPK(Battle& battle) : ModeWithCheckers(battle)
    {
        AddProcesses<ProcessBeginBattle, ProcessEnterRoles, ProcessFight, PorcessTurnRoundThreeTeam,
                     ProcessRunForBattle, ProcessSettle>();
    }

protected:
    void OnStart() override
    {
        BattleHooks::Instance().stopCamera();
        PorcessModeBase::OnStart();
    }

    void InitBeginData() override
    {
        PorcessModeBase::InitBeginData();
        m_battle.info.TotalRound = std::numeric_limits<int32_t>::max(); // the teams decide how many there are
    }

    void OnRoundBegin() override { BattleHooks::Instance().showBattleView(); }
};

/// For developers: it goes on until they leave.
class ProcessModePVETest : public ModeWithPlots<PVETestStatusChecker>
{
public:
    explicit ProcessModePVETest(Battle& battle) : ModeWithPlots(battle)
    {
        // Without ProcessPlayPlot, no phase here asks for plots at the battle's points or halts
        // the fight for one, though ModeWithPlots still updates them. There is no ProcessSettle
        // either.
        AddProcesses<ProcessBeginBattle, ProcessBossEnter, ProcessEnterRoles, ProcessFight, ProcessRunForBattle>();
    }

    void AlwaysUpdate() override
    {
        ModeWithPlots::AlwaysUpdate();
        BattleHooks::Instance().updateDropBoxes();
    }

protected:
    void InitConfig(int32_t round) override
    {
        PorcessModeBase::InitConfig(round);
        // Set after the base has changed the stage, so this value is the one that stands when
        // InitConfig returns.
        m_battle.info.SceneType = BattleSceneType::PVE_NORMAL_LOCAL;
    }
};

class ProcessModePrologrePVE : public ModeWithPlots<PVEStatusChecker>
{
public:
    explicit ProcessModePrologrePVE(Battle& battle) : ModeWithPlots(battle)
    {
        // Unlike the PVE list, this one has no ProcessEnterRoles, and its own phase for the
        // beginning comes after the boss phase.
        AddProcesses<ProcessPlayPlot, ProcessBossEnter, ProcessPrologreBeginBattle, ProcessFight, ProcessRunForBattle,
                     ProcessSettle>();
    }
};

/// A magic weapon is tried out on enemies who only take hits, until the player leaves.
class ProcessModeMagicPreview : public ModeWithCheckers<MagicPreviewStatusChecker, MagicPreviewTimeUpChecker>
{
public:
    explicit ProcessModeMagicPreview(Battle& battle) : ModeWithCheckers(battle)
    {
        AddProcesses<ProcessBeginBattle, ProcessEnterRoles, ProcessFight, ProcessRunForBattle>();
    }

    void AlwaysUpdate() override
    {
        PorcessModeBase::AlwaysUpdate();
        constexpr float RefillTime = 1;
        // Works on real time, at most once in a second. After a refill at 10.0 nothing happens up
        // to 11.0; if the next frame comes at 11.3, the following refill is due after 12.3, so
        // late frames shift the rhythm and are not made up for.
        if (engine::Clock::RealTime() - m_timeCal <= RefillTime)
        {
            return;
        }
        m_timeCal = engine::Clock::RealTime();
        // Empty until the first round has begun; the time count is restored even then.
        if (m_MainHero)
        {
            m_MainHero->Force().MagicPercent = 1;
        }
        BattleHooks::Instance().recoverTimeCount();
    }

protected:
    void InitConfig(int32_t round) override
    {
        PorcessModeBase::InitConfig(round);
        m_battle.info.SceneType = BattleSceneType::PVE_NORMAL_LOCAL;
    }

    void OnRoundBegin() override
    {
        // Done in each round, so enemies that came with it lose their skills too, and AlwaysUpdate
        // refills the hero who is in play now.
        for (const Character* enemy : m_battle.units.GetUnitListByCamp(ePlayerCamp::Enemy, false))
        {
            enemy->skillControl->CleanAllSkill();
        }
        m_MainHero = m_battle.units.GetMainPlayer();
    }

private:
    engine::Ref<Character> m_MainHero;
    float m_timeCal = 0; // real time of the last refill
};
} // namespace

std::shared_ptr<PorcessModeBase> ProcessModeFactory::CreateBattleMode(Battle& battle, eBattleMode mode)
{
    // There is no default case, so a compiler that checks switches over enums can report a mode
    // that was added without one. Null comes back only for a value that matches no case.
    switch (mode)
    {
    case eBattleMode::PVE:
        return std::make_shared<ProcessModePVE>(battle);
    case eBattleMode::PVP:
        return std::make_shared<ProcessModePVP>(battle);
    case eBattleMode::DEAD_TYPE_PVP:
        return std::make_shared<ProcessModeDeadTypePVP>(battle);
    case eBattleMode::TOWER:
        return std::make_shared<ProcessModeTowerBattle>(battle);
    case eBattleMode::FORTUNE:
        return std::make_shared<ProcessModeFortune>(battle);
    case eBattleMode::THREE_TEAM_PK:
        return std::make_shared<ProcessModeThreeTeamPK>(battle);
    case eBattleMode::PVE_DEMO_TEST:
        return std::make_shared<ProcessModePVETest>(battle);
    case eBattleMode::PROLOGRE_PVE:
        return std::make_shared<ProcessModePrologrePVE>(battle);
    case eBattleMode::PVE_MAGIC_PREVIEW:
        return std::make_shared<ProcessModeMagicPreview>(battle);
    }
    return nullptr;
}
