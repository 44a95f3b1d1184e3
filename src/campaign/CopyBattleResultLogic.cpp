#include "campaign/CopyBattleResultLogic.h"

#include "core/SceneHelper.h"
#include "core/ScriptOverride.h"
#include "maincity/MainCityOpenWindow.h"

// Both screens are still to come; until then the player is back in the city.
static void GoHome()
{
    if (!SceneHelper::IsInMainScene())
    {
        MainCityOpenWindow::BackMainSceen({});
    }
}

void CopyBattleResultLogic::ShowWinView()
{
    SCRIPT_OVERRIDE("CopyBattleResultLogic", "ShowWinView");
    GoHome();
}

void CopyBattleResultLogic::ShowLoseView(int32_t restTime)
{
    SCRIPT_OVERRIDE("CopyBattleResultLogic", "ShowLoseView", restTime);
    GoHome();
}
