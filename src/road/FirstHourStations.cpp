/*
 * Follows the guide through the first hour: a new hero, the lineup, the first battle, a new level
 * and the way back to the city. Most steps are plain clicks in the guide's order, so none can be
 * moved. After the battle a helper clears away whatever windows have come up, as their number
 * isn't fixed here.
 */
#include "guide/GuidanceMgr.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"
#include "ui/UIManager.h"

using engine::Routine;

namespace
{

/// What a new level brings, and whatever else tells the player something, until he is at this view.
bool HasClosedAllBut(ViewID view)
{
    UIManager& views = UIManager::Instance();
    // Read before anything is closed, so a call that closes a view still returns false. With one
    // window above the map, the first call closes it and a later one finds the map on top and
    // returns true.
    const ViewID current = views.GetCurrentShownViewId();
    // Nothing is closed while the wanted view isn't showing at all, for instance before it has
    // opened.
    if (current != view && views.IsOnShowing(view))
    {
        views.CloseView(current);
    }
    return current == view;
}

Routine FollowTheGuide(Traveller& player)
{
    co_await player.Click("BtnRole");
    co_await player.Click("roleitem_202001");
    co_await player.Click("UI_GainHeroScene/SureButton");
    co_await player.Click("UI_FetterActive/closeBt");
    co_await player.Click("UI_RoleList/BackButton");
    co_await player.Click("BtnFormation");
    co_await player.Click("YingXiong/Scroll View/Table/Hero_202001");
    co_await player.Picture("lineup with the new hero");
    co_await player.Click("SingleTeamOperate/FuncKey");

    co_await player.Click("BtnBattle");
    co_await player.Click("StagePart_110101/Button/Down");
    co_await player.Click("UI_CopyLevelDetails/EnterMercConfig");
    co_await player.See("a new level", [] { return GameData::MainRole()->Level() == 2; });
    co_await player.Click("UI_RoleLevelUpgrade/offset/QueDing");
    co_await player.Click("UI_OpenLevelUnlock/ViewBg/UIOpenLevelUnlock");
    co_await player.Click("UI_BattleResult/ToIndex");
    co_await player.See(ViewID::MainCopyView);
    co_await player.Picture("where the first win leads");
    // This condition also acts: each check may close one more view.
    co_await player.See("the map", [] { return HasClosedAllBut(ViewID::MainCopyView); });
    co_await player.See("the guide back to the city", GuidanceMgr::IsNewGuidanceRunning);
    co_await player.Picture("back to the city");
    co_await player.Click("UI_MainCopy/BackPanel/BackBtn");
    co_await player.See("the city", [] { return HasClosedAllBut(ViewID::UI_MainViewNew); });
    co_await player.Picture("what has opened");
}

} // namespace

std::vector<Station> FirstHourStations()
{
    // It needs an account of its own, because the level must go from 1 to exactly 2.
    return {{.name = "the first hour", .play = FollowTheGuide, .account = "newcomer"}};
}
