#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>

namespace engine
{
class SceneObject;
}
class WBBattleReadyView;
struct WBData;

/// What goes on by itself before the world boss: the count to the fight and to its end, and for whoever wishes it his
/// own fights and revivals. Both wishes last until he takes them back, the boss is gone, or he logs out.
class WBBattleReadyViewLogic : public PSingleton<WBBattleReadyViewLogic>
{
public:
    /// Opens the lobby's screen. Plates and bubbles may come below the object that the call gets.
    void Show(const std::function<void(engine::SceneObject&)>& onOverlay);

    /// For the screen, when the player comes to it or back to it.
    void Update(const WBBattleReadyView& screen);

    bool IsAutoFight() const;
    bool IsAutoRelive() const;
    /// The server has to allow it.
    void SetAutoFight();
    void SetAutoRelive();
    void CancelAutoFight();
    /// He lives again: the next fight comes after the whole while.
    void ReliveNotify();
    /// He leaves for the city.
    void Leave();

    /// Each second.
    void TimerUpdate();

private:
    /// None while it can't be seen.
    static WBBattleReadyView* OpenScreen();
    void ApplyAutoFight();
    void SetNextAutoReliveTime();
    void ShowAutomations(const WBBattleReadyView& screen) const;

    void checkFightStartCount(const WBBattleReadyView& screen, const WBData& boss) const;
    void checkActiveEnd(const WBBattleReadyView& screen, const WBData& boss) const;
    void checkReliveTimeUp() const;
    void checkAutoFightTimeUp(const WBBattleReadyView& screen) const;

    RemovalActions m_timer;
    int32_t nextUpdateTime = 0; // seconds until the boss's records are fetched anew
    bool autoFight = false;
    bool autoRelive = false;
    int32_t autoReliveTime = 0; // seconds until he pays
    int32_t countDownTime = 0;  // seconds until he fights
};
