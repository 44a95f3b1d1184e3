#pragma once

#include "support/BattleDriver.h"
#include "support/ServerTest.h"

#include <string>

/// A fight in its scene, with camera and screen: the player with a magic weapon and four heroes against the monsters of
/// a level. Nobody hits unless the test says so.
class HudFight : public ServerTest
{
protected:
    HudFight();
    ~HudFight() override;

    /// From the loading of its scene until the teams stand face to face.
    void Fight(int32_t levelId, int32_t drops = 0, eBattleMode mode = eBattleMode::PVE);
    /// From now on with the screen of this kind of levels.
    void ShowScreenOf(int32_t levelType);
    static Character& Hero(int32_t modelId = 201001);
    static Character& Monster();
    static void Hit(Character& unit, float damage);

    BattleDriver driver{true};
    const std::string screen = "UI_BattleNormal/";
    const std::string bar = screen + "PART_BattleDownView/";
};
