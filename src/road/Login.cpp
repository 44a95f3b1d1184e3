/*
 * Takes the client from wherever it stands to the bare main screen, in one coroutine that
 * alternates input with waiting for views and conditions. The route depends on what the game
 * shows: a new account passes through the role creation and, if it comes, the prologue with its
 * first battle, while an old one goes from the zone straight to the announcements. Whatever lies
 * over the main screen is then closed, the topmost first.
 */
#include "road/Login.h"

#include "core/GameController.h"
#include "playerdata/GameData.h"
#include "road/Traveller.h"
#include "startup/CreateRoleView.h"
#include "story/PlotPlayMgr.h"
#include "ui/UIManager.h"

using engine::Routine;

namespace
{

bool IsCurrent(ViewID view)
{
    return UIManager::Instance().GetCurrentShownViewId() == view;
}

/// What the game tells its players when they come lies over the main screen.
bool HasClosedPopups()
{
    // A condition with a side effect: each call closes at most one view that lies over the main
    // screen, so several of them take several calls. The loading view is spared.
    UIManager& views = UIManager::Instance();
    const ViewID current = views.GetCurrentShownViewId();
    if (views.IsOnShowing(ViewID::UI_MainViewNew) && current != ViewID::UI_MainViewNew && current != ViewID::UI_loading)
    {
        views.CloseView(current);
    }
    return IsCurrent(ViewID::UI_MainViewNew);
}

// True even while popups lie over the main screen, where IsCurrent would say no.
bool IsAtMainScreen()
{
    return UIManager::Instance().IsOnShowing(ViewID::UI_MainViewNew);
}

bool IsIn(const char* plot)
{
    return PlotPlayMgr::Instance().CurrentPlot() == plot;
}

} // namespace

Routine LogIn(Traveller& player, AccountSettings account, bool isShown)
{
    // Both branches give a routine, so a step can be awaited either way; without pictures it waits
    // for a condition that holds at once.
    const auto picture = [&player, isShown](const char* name)
    { return isShown ? player.Picture(name) : player.See(name, [] { return true; }); };
    if (GameData::MainRole())
    {
        GameController::Instance().ResetLogin(true);
    }
    co_await player.See(ViewID::UILoginAndRegist);
    co_await player.Type("UI_LoginAndRegist/LoginUserNameInput", account.name);
    co_await player.Type("UI_LoginAndRegist/LoginPasswdInput", account.password);
    co_await picture("login form");
    co_await player.Click("UI_LoginAndRegist/ConfirmBtn");
    co_await player.See(ViewID::UILoadGame);
    co_await picture("zone");
    co_await player.Click("UI_LoadGame/LoadGameBtn");
    co_await player.See("the main screen or the role creation",
                        [] { return IsCurrent(ViewID::CreateRole) || IsAtMainScreen(); });
    if (IsCurrent(ViewID::CreateRole))
    {
        co_await player.See("a whole role",
                            [] { return UIManager::Instance().GetView<CreateRoleView>()->IsComplete(); });
        co_await picture("role creation");
        co_await player.Click("UI_CreateRole/offset/Right/CreateBtn");
        co_await player.See("the prologue or the main screen", [] { return IsIn("prologue") || IsAtMainScreen(); });
    }
    // Asked afresh, since the wait after the role creation also ends at the main screen, where
    // there is no prologue to skip.
    if (IsIn("prologue"))
    {
        co_await picture("prologue");
        co_await player.Click("PART_SkipBtn/SkipBtn");
        co_await player.See("the first battle", [] { return IsIn("110000_0"); });
        co_await picture("first battle");
        co_await player.Click("PART_SkipBtn/SkipBtn");
    }
    co_await player.See("the announcements", [] { return Traveller::IsThere("UI_MainNotice"); });
    while (Traveller::IsThere("UI_Notice")) // promotions lie over them, from some level on
    {
        co_await picture("promotion");
        co_await player.Click("UI_Notice/offset/CloseButton");
    }
    co_await player.Click("UI_MainNotice/offset/CloseButton");
    co_await player.See("the main screen", HasClosedPopups);
    co_await picture("main screen");
}
