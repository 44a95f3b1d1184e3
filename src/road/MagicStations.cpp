/*
 * Upgrades the carried magic weapon in one station and fights a trial battle with another weapon
 * in the other. Both judge success by the game's own data and not by the windows: the level is
 * read from the main role, the gauge and the weapon in hand from the current battle. These
 * readings cope with a missing weapon or fighter, because they are asked repeatedly while scenes
 * change.
 */
#include "battle/Battle.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "magic/MagicMainView.h"
#include "magic/MagicUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"
#include "tables/items/ItemCfg.h"

using engine::Routine;

namespace
{

// Without a weapon the level counts as 0.
int32_t LevelOfTheCarriedWeapon()
{
    const auto& weapon = GameData::MainRole()->GetMagic();
    return weapon ? MagicItemExt::GetLevel(*weapon) : 0;
}

/// How full his weapon's gauge is; 0 while he isn't in a battle.
float Gauge()
{
    const auto* const player = Battle::Current().units.GetMainPlayer();
    return player ? player->Force().MagicPercent : 0;
}

Routine StrengthenAWeapon(Traveller& player)
{
    // Read before anything is clicked, as the later wait compares with it: from level 4 it ends at
    // exactly 5.
    const int32_t level = LevelOfTheCarriedWeapon();
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnMagic");
    co_await player.See(MagicMainView::Id);
    co_await player.Picture("magic weapons");
    co_await player.Click("UI_MagicNew/offset/RightViewRoot/Upgrade/RightPanel/Goods/BtnStrong");
    co_await player.See("the weapon's next level", [level] { return LevelOfTheCarriedWeapon() == level + 1; });
    co_await player.Click("UI_MagicNew/offset/CloseBtn");
    co_await player.Click("BtnSwitch");
}

/// One that he doesn't have.
Routine TryOutAWeapon(Traveller& player)
{
    constexpr int32_t Sword = 602103;
    // Each link is checked for null, since the wait begins before the battle has its player.
    const auto hasSword = []
    {
        const auto* const player = Battle::Current().units.GetMainPlayer(); // none on the way
        const auto weapon = player ? player->Force().FightForceMagicCfg : nullptr;
        return weapon && weapon->id == Sword;
    };
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnMagic");
    co_await player.Click("UI_MagicNew/offset/BtnPicture");
    co_await player.See(ViewID::UI_MagicHandbook);
    co_await player.Picture("magic weapon handbook");
    co_await player.Click("UI_MagicHandbook/offset/RightPanel/Scroll View/Grid/Part_MagicItem_2/BtnWatch");
    co_await player.See("the sword in his hands", hasSword);
    // The full gauge has to be seen first: an empty gauge, or no battle at all, is below 1 too,
    // and the next wait would end before the sword has struck.
    co_await player.See("the sword's gauge", [] { return Gauge() == 1; });
    co_await player.See("the sword's blow", [] { return Gauge() < 1; });
    player.SaveScreen("magic weapon tried out");
    co_await player.Click("UI_BattleNormal/pause");
    co_await player.Click("UI_BattlePause/ExitBattleButton");
    co_await player.Click("UI_MagicHandbook/offset/CloseBtn");
    co_await player.Click("UI_MagicNew/offset/CloseBtn"); // the main screen is a new one, with its menu folded
}

} // namespace

std::vector<Station> MagicStations()
{
    return {{.name = "strengthening a magic weapon", .play = StrengthenAWeapon},
            {.name = "trying out a magic weapon", .play = TryOutAWeapon}};
}
