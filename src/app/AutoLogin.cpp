/*
 * Plays the player's part at the login form, the loading screen, role creation and the unlock tip.
 * A late frame handles one screen at most, and only one that IsNext accepts. Entering the screen
 * in m_done keeps the following frames from pressing again.
 */
#include "app/AutoLogin.h"

#include "app/Journey.h"
#include "core/GameController.h"
#include "playerdata/UnlockFuncTip.h"
#include "startup/CreateRoleView.h"
#include "startup/LoadGameLogic.h"
#include "startup/LoginAndRegistLogic.h"
#include "startup/UILoadGameView.h"
#include "startup/UILoginAndRegistView.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(AutoLogin) {}

void AutoLogin::Begin(Journey& journey, const AccountSettings& account)
{
    // It sits on the journey's own object and so survives scene loads with it.
    auto* login = journey.Owner()->Add<AutoLogin>();
    login->m_journey = &journey;
    login->m_account = account;
}

bool AutoLogin::IsNext(ViewID view) const
{
    return UIManager::Instance().IsOnShowing(view) && !m_done.contains(view) && m_journey->IsPictured();
}

void AutoLogin::OnLateFrame()
{
    const UIManager& views = UIManager::Instance();
    if (IsNext(UILoginAndRegistView::Id))
    {
        m_done.insert(UILoginAndRegistView::Id);
        auto* form = views.GetView<UILoginAndRegistView>();
        form->Fill(m_account.name, m_account.password);
        LoginAndRegistLogic::confirmOnClick(*form->Owner());
    }
    else if (IsNext(UILoadGameView::Id))
    {
        // Without account data the screen stays out of m_done, so a later frame can press again.
        if (GameController::Instance().AccountData) // before, the press begins the SDK's login
        {
            m_done.insert(UILoadGameView::Id);
        }
        LoadGameLogic::loadGameBtnOnClick(*views.GetView<UILoadGameView>()->Owner());
    }
    else if (auto* role = views.GetView<CreateRoleView>(); IsNext(CreateRoleView::Id) && role->IsComplete())
    {
        m_done.insert(CreateRoleView::Id);
        role->OnClickCrenteBtn();
    }
    else if (IsNext(UnlockFuncTip::Id)) // it lies over the main screen
    {
        m_done.insert(UnlockFuncTip::Id);
        UIManager::Instance().CloseView<UnlockFuncTip>();
    }
}
