/*
 * Runs a battle for a test by stepping the engine and, after each frame, doing what the units' AI
 * and the screen's clock would otherwise do. A test prepares the battle and its sides, calls Start
 * and then steps; listeners write down the raised events, which StepUntil and the tests read.
 * Blows go through the battle's own calculator, buffs, triggers and damage mode, so their
 * consequences come about as in a real fight. The hooks are shared by the whole process, so they
 * are saved on construction and put back at the end.
 */
#include "support/BattleDriver.h"

#include "battle/BattleEvents.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/ai/BaseAI.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/flow/BattleMgr.h"
#include "battle/rules/BaseDamageMode.h"
#include "battle/rules/BattleCalculator.h"
#include "battle/rules/BuffLogicControl.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/StatisticsData.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/FightForce.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "engine/time/Clock.h"
#include "hero/RoleCfgHelper.h"
#include "support/EngineTest.h"
#include "tables/battle/skillEffect.h"

#include <algorithm>
#include <cmath>
#include <set>

using BattleEnums::eBattleStatus;
using BattleEnums::eUnitBattleStatus;

// --- the battle

Battle& BattleDriver::Prepare(eBattleMode mode, BattleSceneType sides, int32_t level)
{
    Battle& battle = Battle::Begin();
    battle.info.battleMode = mode;
    battle.info.SceneType = sides;
    battle.info.CopyID = level;
    // The level has to be in the table, since its entry is read directly.
    battle.info.LevelType = CopyCfgHelper::Instance().GetCopyCfg(level)->levelType;
    return battle;
}

std::shared_ptr<BattleRoleData> BattleDriver::Fighter(const std::string& role, int32_t position, bool isMainPlayer)
{
    return std::make_shared<BattleRoleData>(*RoleCfgHelper::GetCfg(role), isMainPlayer, position, nullptr, nullptr);
}

BattleDriver::BattleDriver(bool withScreen)
    : m_skill(std::make_shared<SkillCfgWraper>(std::make_shared<CONFIG_battle::skillEffect>(), nullptr))
{
    // Hit uses this one skill for every blow: an empty effect entry with a rate of 1.
    m_skill->SkillRate = 1;
    if (!withScreen)
    {
        FillHooks();
    }
    // The four enumerations may share names. A set gives each name one listener, so that an event
    // isn't recorded twice.
    std::set<std::string> names;
    for (const EnumNames* events : {&EnumNamesOf<BattleEvent>(), &EnumNamesOf<PlotPlayMgrEnum>(),
                                    &EnumNamesOf<eBattleStatus>(), &EnumNamesOf<eUnitBattleStatus>()})
    {
        names.insert(events->Names().begin(), events->Names().end());
    }
    for (const std::string& name : names)
    {
        m_listeners += UIEventMgr::Register(name, [this](const std::string& event, const ScriptValue& argument)
                                            { Record(event, argument); });
    }
    m_listeners += UIEventMgr::Register(BattleEvent::IN_BATTLE, [this] { m_isFighting = true; });
    // A pause stops the blows too, until the next IN_BATTLE.
    for (const BattleEvent end : {BattleEvent::OUT_BATTLE, BattleEvent::PAUSE_BATTLE, BattleEvent::FINISH})
    {
        m_listeners += UIEventMgr::Register(end, [this] { m_isFighting = false; });
    }
}

BattleDriver::~BattleDriver()
{
    // The battle ends while the driver's hooks and listeners are still in place, since what it
    // raises may call them. The former hooks come back last.
    Leave();
    if (m_scene)
    {
        m_scene->Destroy();
    }
    BattleHooks::Instance() = m_hooks;
}

void BattleDriver::FillHooks()
{
    BattleHooks& hooks = BattleHooks::Instance();
    hooks = {};
    hooks.initHud = [](const CopyCfg& level)
    {
        // The entry of the first round, such as "110101_1", gives the time. Without one the
        // battle's time stays as it is.
        if (const auto round = BattleHelper::Instance().GetCfg(std::to_string(level.levelID) + "_1"))
        {
            Battle::Current().info.BattleTime = round->time;
        }
    };
    hooks.onRoundBegin = [this]
    {
        // Each round begins with its full time, but the clock stands still until startTimeCount.
        restTime = static_cast<float>(Battle::Current().info.BattleTime);
        m_isCounting = false;
    };
    hooks.startTimeCount = [this] { m_isCounting = true; };
    hooks.pauseTimeCount = [this] { m_isCounting = false; };
    // Tops up only a clock that is nearly empty: 35 seconds stay 35, while 20 or 12 become 90.
    hooks.recoverTimeCount = [this] { restTime = restTime > 20 ? restTime : 90; };
    hooks.restTime = [this] { return static_cast<int32_t>(restTime); };
}

void BattleDriver::Record(const std::string& event, const ScriptValue& argument)
{
    bool isSo = false;
    int32_t number = 0;
    // A truth value is tried before a number, and an argument of another kind leaves the bare
    // name. This gives "ROUND_END true", "NAME 3" or "NAME".
    events.push_back(argument.Get(isSo)     ? event + (isSo ? " true" : " false")
                     : argument.Get(number) ? event + ' ' + std::to_string(number)
                                            : event);
}

void BattleDriver::Start()
{
    Battle& battle = Battle::Current();
    battle.roundData.Init();
    // A test that has set up its own enemies keeps them; otherwise they come from the level's
    // waves. The sides therefore have to be set before Start.
    if (battle.teams.GetEnemyTeamAllRoleData().empty())
    {
        battle.waves.InitData();
    }
    m_scene = engine::SceneObject::Create("Battle");
    m_scene->Add<BattleMgr>();
}

void BattleDriver::Fell(ePlayerCamp side)
{
    const Battle& battle = Battle::Current();
    for (Character* unit : battle.units.GetUnitListByCamp(side, false))
    {
        // The blow has no attacker and is as large as the unit's life. It goes through the damage
        // mode, so that the fall is handled like any other.
        battle.damageMode.GetMode()->OnDamage(nullptr, *unit, static_cast<float>(unit->Force().life), false);
    }
}

void BattleDriver::Leave()
{
    UIEventMgr::Raise(eBattleStatus::BattleEnd);
    // A frame of no length lets the engine act on the end without any time passing.
    EngineTest::Step(0);
}

// --- its time

void BattleDriver::Step(float seconds)
{
    // The engine goes first, so that units which appear in this frame are taken over at once and
    // the clock counts the frame just played.
    EngineTest::Step(seconds);
    if (!m_isLeftToAI)
    {
        PlayUnits();
    }
    CountTime(engine::Clock::FrameTime());
}

void BattleDriver::PlayUnits()
{
    const Battle& battle = Battle::Current();
    for (Character* unit : battle.units.GetAllUnitList())
    {
        // Done in every frame, because units can join in the middle of a battle.
        TakeOver(*unit);
    }
    // Runs on outside the fighting as well, so after a longer break the first blow falls as soon
    // as fighting begins.
    m_untilHit -= engine::Clock::FrameTime();
    if (isFierce && m_isFighting && m_untilHit <= 0)
    {
        m_untilHit = 1;
        HitAll(battle);
    }
}

bool BattleDriver::StepUntil(std::string_view event)
{
    constexpr float Limit = 600;
    // Only events after this point count, so waiting twice for the same name waits for two
    // occurrences.
    const size_t known = events.size();
    const auto isRaised = [&]
    {
        // Compares up to the first space, so "ROUND_END" also finds "ROUND_END true".
        return std::any_of(events.begin() + static_cast<ptrdiff_t>(known), events.end(),
                           [&](const std::string& raised) { return raised.substr(0, raised.find(' ')) == event; });
    };
    for (float played = 0; played < Limit && !isRaised(); played += Frame)
    {
        Step();
    }
    return isRaised();
}

void BattleDriver::CountTime(float seconds)
{
    if (!m_isCounting)
    {
        return;
    }
    restTime = std::max(restTime - seconds, 0.0f);
    if (restTime <= 0)
    {
        // Stopped before the event is raised: time runs out only once, and a listener that starts
        // the clock again isn't undone.
        m_isCounting = false;
        UIEventMgr::Raise(eBattleStatus::CheckTimesUp);
    }
}

// --- its units

void BattleDriver::TakeOver(Character& unit) const
{
    if (auto* ai = unit.Owner()->Get<BaseAI>())
    {
        ai->SetEnabled(false);
    }
    // A unit still on its way counts as arrived, which is how runs take no time.
    if (unit.m_status == eUnitBattleStatus::RunForBattle)
    {
        unit.m_status = eUnitBattleStatus::InBattlePosition;
    }
}

void BattleDriver::HitAll(const Battle& battle) const
{
    const auto canAct = [&](const Character& unit)
    { return !unit.IsDie() && !unit.IsHide && !battle.statusPool.GetStatus(unit, CharacterStatus::StopAI); };
    for (Character* unit : battle.units.GetAllUnitList())
    {
        // Asked anew for each unit, so nobody strikes an enemy who fell earlier in the same pass.
        const UnitList enemies = battle.units.GetOpposeUnitList(
            *unit, true, [](const Character& enemy) { return !enemy.IsDie() && !enemy.IsHide; });
        // Only the distance along x counts, and no reach is checked: with enemies at 3 and -2, a
        // unit at 0 hits the one at -2.
        const auto distance = [&](const Character* enemy)
        { return std::abs(enemy->Position().x - unit->Position().x); };
        const auto nearest = std::ranges::min_element(enemies, {}, distance);
        if (nearest != enemies.end() && canAct(*unit))
        {
            Hit(*unit, **nearest);
        }
    }
}

void BattleDriver::Hit(Character& attacker, Character& target) const
{
    const Battle& battle = attacker.GetBattle();
    FightForce& attackerSheet = attacker.fightForceControl->DeplicaData();
    FightForce& targetSheet = target.fightForceControl->DeplicaData();
    // Buffs may change both sheets, so they come before the probabilities that are computed from
    // them.
    BuffLogicControl::OnBuffAddonBeforeAttackCalculate(attacker, attackerSheet, targetSheet);
    battle.calculator.CalculateAttackRoundTableProbability(attackerSheet, targetSheet);
    // An attack that isn't allowed ends here, without damage and without any of the events below.
    if (!CharacterUtil::CanBeAttacked(target, attacker, m_skill.get()))
    {
        return;
    }
    TriggerDataControl::SendSkillHitEvent(attacker, target, m_skill);
    const bool isCritical = battle.calculator.IsCritical();
    const float damage = battle.calculator.CalculateAttack(attackerSheet, attacker.m_playerType, targetSheet,
                                                           target.m_playerType, *m_skill);
    TriggerDataControl::SendAttackedEvent(attacker, target, m_skill, damage, isCritical);
    // Buffs may alter the damage once more. The attacked event carries the value before this,
    // while the damage mode, the display and the result event get the rest.
    const float rest = BuffLogicControl::OnBuffAddonAfterAttackCalculate(attacker, target, damage);
    battle.damageMode.GetMode()->OnDamage(&attacker, target, rest, isCritical);
    BattleHooks::Instance().showUnitHpDamage(target, static_cast<int64_t>(rest), isCritical, {});
    TriggerDataControl::SendSkillDamageResultEvent(attacker, target, m_skill, rest, isCritical);
    // Can be asked only now, after the damage mode has dealt the damage.
    if (target.IsDie())
    {
        TriggerDataControl::SendSkillKillTargetEvent(attacker, target, m_skill);
    }
}
