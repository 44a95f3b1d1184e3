/*
 * Puts the title and text that UserAgreementHelper gives into a UIIntroduceView, and does nothing
 * when there is no agreement.
 */
#include "social/settings/UserAgreementLogic.h"

#include "core/ScriptOverride.h"
#include "platform/UserAgreementHelper.h"
#include "ui/UIIntroduceView.h"

UserAgreementLogic& UserAgreementLogic::GetInstance()
{
    static UserAgreementLogic instance;
    return instance;
}

void UserAgreementLogic::Show()
{
    SCRIPT_OVERRIDE("UserAgreementLogic", "Show");
    if (const auto agreement = UserAgreementHelper::Instance().GetString())
    {
        Show(agreement->title, agreement->content);
    }
}

void UserAgreementLogic::Show(const std::string& title, const std::string& content)
{
    // The view may be null, and then the texts are dropped.
    if (UIIntroduceView* const view = UIIntroduceView::Show())
    {
        view->SetTitle(title);
        view->SetContent(content);
    }
}
