/*
 * Shows and removes the backdrop of the login screens; CloseShow destroys the view, where
 * LoadGameLogic and LoginAndRegistLogic only close theirs.
 */
#include "startup/LoginBackGoundLogic.h"

#include "core/ScriptOverride.h"
#include "startup/UILoginBackGoundView.h"
#include "ui/UIManager.h"

void LoginBackGoundLogic::show()
{
    SCRIPT_OVERRIDE("LoginBackGoundLogic", "show");
    UIManager::Instance().ShowView<UILoginBackGoundView>();
}

void LoginBackGoundLogic::CloseShow()
{
    SCRIPT_OVERRIDE("LoginBackGoundLogic", "CloseShow");
    UIManager::Instance().DestroyView(UILoginBackGoundView::Id);
}
