#pragma once

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "core/RemovalAction.h"
#include "core/ScriptValue.h"
#include "core/UIEventMgr.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct BattleRoleData;
class SkillCfgWraper;

/// Plays battles. Unless the units are left to their AI, whoever is alive hits his nearest enemy once a second, and
/// runs and entrances take no time. Unless the screen is left as it is, there is none, and the battle's clock is here
/// too.
class BattleDriver
{
public:
    static constexpr float Frame = 1.0f / 30;

    /// Every event of the battle from now on, as "ROUND_END true" where it has an argument.
    std::vector<std::string> events;

    explicit BattleDriver(bool withScreen = false);
    ~BattleDriver();
    BattleDriver(const BattleDriver&) = delete;
    BattleDriver& operator=(const BattleDriver&) = delete;

    /// A new battle, whose sides are still to come.
    static Battle& Prepare(eBattleMode mode, BattleSceneType sides, int32_t level = 110101);
    /// A fighter with the attributes of the role table: "201001_1".
    static std::shared_ptr<BattleRoleData> Fighter(const std::string& role, int32_t position,
                                                   bool isMainPlayer = false);

    /// The units run and use their skills by themselves.
    void LeaveToAI() { m_isLeftToAI = true; }
    /// The battle that was prepared begins with the next frame.
    void Start();
    void Step(float seconds = Frame);
    /// Until the event is raised once more; false when ten minutes of play haven't brought it.
    bool StepUntil(std::string_view event);
    /// Everybody on this side falls.
    static void Fell(ePlayerCamp side);
    /// As the way home from a result screen does it.
    static void Leave();

    /// Seconds of the round that are left, without a screen.
    float restTime = 0;
    /// Whether anybody hits.
    bool isFierce = true;

private:
    void FillHooks();
    void Record(const std::string& event, const ScriptValue& argument);
    void PlayUnits();
    void TakeOver(Character& unit) const;
    void CountTime(float seconds);
    void HitAll(const Battle& battle) const;
    void Hit(Character& attacker, Character& target) const;

    const BattleHooks m_hooks = BattleHooks::Instance(); // as they were
    const std::shared_ptr<SkillCfgWraper> m_skill;
    engine::Ref<engine::SceneObject> m_scene;
    RemovalActions m_listeners;
    bool m_isLeftToAI = false;
    bool m_isCounting = false;
    bool m_isFighting = false;
    float m_untilHit = 1;
};
