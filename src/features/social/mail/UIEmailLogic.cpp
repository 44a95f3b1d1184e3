/*
 * Opens the mail window in two steps. Show only sends the request for the list, and only while the
 * window is closed; UpdateEmailList then refreshes the window or opens it.
 */
#include "social/mail/UIEmailLogic.h"

#include "core/ScriptOverride.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "social/mail/NetMsg_Email.h"
#include "social/mail/UIEmailView.h"
#include "ui/UIManager.h"

void UIEmailLogic::Show()
{
    SCRIPT_OVERRIDE("UIEmailLogic", "Show");
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::EMAIL, true) && !IsShow())
    {
        NetMsg_Email::SendEmailMsg(EmailProtos::Email_List);
    }
}

void UIEmailLogic::UpdateEmailList()
{
    SCRIPT_OVERRIDE("UIEmailLogic", "UpdateEmailList");
    if (IsShow())
    {
        UIManager::Instance().GetView<UIEmailView>()->UpdateEmailList();
    }
    else
    {
        // UIEmailView refreshes itself in OnShowView, so no second call is needed here.
        UIManager::Instance().ShowView<UIEmailView>();
    }
}

bool UIEmailLogic::IsShow()
{
    SCRIPT_OVERRIDE_RESULT("UIEmailLogic", "IsShow");
    return UIManager::Instance().IsOnShowing(UIEmailView::Id);
}
