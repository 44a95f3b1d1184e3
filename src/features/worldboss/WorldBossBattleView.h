#pragma once

#include "battle/hud/BattleScreen.h"
#include "core/PSingleton.h"

#include <cstdint>
#include <functional>
#include <memory>

class Character;

/// The screen of the fight against the world boss, whom all players wear down together.
class WorldBossBattleView : public BattleScreen
{
    COMPONENT(WorldBossBattleView, BattleScreen)

public:
    static constexpr ViewID Id = ViewID::UI_Battle_WorldBoss;

    /// None when there is no such view.
    static WorldBossBattleView* ShowView();
    void SetBattleTime(float seconds) override;
    void SwitchUI() override {} // one team fights one boss
    void AddChildToView(SceneObject& child) override { AddWidget(&child); }
    void UpdateDamageValue(int64_t value) const;
    /// Steps of damage that the team has reached.
    void UpdateBufferValue(int32_t count) const;
    /// Calls at once and then every so many seconds of game time, until the result is called or the view is gone.
    RemovalAction Schedule(float time, std::function<void()> callback);

private:
    void OnBindViewElements() override;
    void OnUpdate() override;
};

/// Tells the server every second what the team has dealt, and takes over what the other players have done to the boss.
class WorldBossLogic : public Battle_PSingleton<WorldBossLogic>
{
public:
    /// What every report says beside the damage; a setting.
    static inline int64_t reportedHurt = 100'000'000;

    WorldBossLogic();

    WorldBossBattleView* ShowView();

private:
    void TimerUpdate();
    void handleDataUpdate() const;

    engine::Ref<WorldBossBattleView> _battleView;
    engine::Ref<Character> _boss;
    const std::shared_ptr<int64_t> _oldDamageValue = std::make_shared<int64_t>(0); // that the server knows of
    RemovalActions m_reports;
};
