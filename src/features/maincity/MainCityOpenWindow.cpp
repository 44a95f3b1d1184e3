/*
 * Leads back to the main city and runs an action afterwards. Where the scene has to be loaded, the
 * action is first left with UIManager, so that it is in place before loading begins; in the main
 * scene the main view is shown and the action runs directly.
 */
#include "maincity/MainCityOpenWindow.h"

#include "battle/BattleEnums.h"
#include "core/LoadSceneLogic.h"
#include "core/SceneHelper.h"
#include "core/UIEventMgr.h"
#include "maincity/MainViewNewLogic.h"
#include "navigation/RedPointDataSync.h"
#include "ui/UIManager.h"

namespace
{

void LoadMainCity(MainCityOpenWindow::Action recover)
{
    MainCityOpenWindow::SetRecoverEvent(std::move(recover));
    InterLayer::LoadSceneLogic::Show(std::string(SceneType::MainCity), true);
}

} // namespace

void MainCityOpenWindow::BackMainSceen(Action recover)
{
    UIEventMgr::Raise(BattleEnums::eBattleStatus::BattleEnd);
    LoadMainCity(std::move(recover));
}

void MainCityOpenWindow::BackMainSceenNoRecoverView(Action recover)
{
    if (!SceneHelper::IsInMainScene())
    {
        UIEventMgr::Raise(BattleEnums::eBattleStatus::BattleEnd);
        // Emptied before the load, so that no earlier view is left to come back.
        UIManager::Instance().CleanStackViewList();
        LoadMainCity(std::move(recover));
        return;
    }
    UIManager::Instance().CleanStackViewList();
    MainViewNewLogic::Instance().ShowMainView(MainViewNewOpenStateEnum::Normal);
    if (recover)
    {
        recover();
    }
}

void MainCityOpenWindow::SetRecoverEvent(Action recover)
{
    UIManager::Instance().SetRecoverEvent(
        [recover = std::move(recover)]
        {
            // The wrapper is registered even for an empty action, because the sync below has to
            // run either way.
            if (recover)
            {
                recover();
            }
            RedPointDataSync::Instance().ManualSyncTotalRecord();
        });
}
