/*
 * Fills one row of the mail list and handles a tap on it. UpdateItem stores the mail and binds the
 * click, so the same row can later serve another mail. OnClickItem tells the server first, then
 * opens the pop-up, then passes the mail to EmailDataMgr.
 */
#include "social/mail/UIEmailItem.h"

#include "engine/ui/Pictures.h"
#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "social/mail/NetMsg_Email.h"
#include "social/mail/UIEmailContentLogic.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/TimeUtil.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(UIEmailItem) {}

void UIEmailItem::UpdateItem(const EmailDataMgr::Email& email)
{
    emailInfo = email;
    engine::SceneObject& row = *Owner();
    const bool isRead = email->ischecked();
    SetText(row, "Label", email->title());
    SetText(row, "Sender", email->sender());
    SetText(row, "Deadline", TimeUtil::GetTimeStr(email->sendtime()));
    SetText(row, "ExpirationTime", email->expirationtime());
    Find<engine::Sprite>(row, "Item/Icon")->SetSpriteName(isRead ? email->checkicon() : email->subjecticon());
    Find(row, "read")->SetActive(isRead);
    Find(row, "unread")->SetActive(!isRead);
    // The handler reads emailInfo at the time of the tap, so it opens the mail that was put in
    // last.
    UIUtility::SetClick(row, "", [this] { OnClickItem(); });
}

void UIEmailItem::OnClickItem() const
{
    const EmailDataMgr::Email email = emailInfo; // the row soon shows another one
    NetMsg_Email::SendEmailMsg(EmailProtos::Email_Check, email->emailid());
    UIEmailContentLogic::Show(email);
    EmailDataMgr::Instance().CheckEmail(email);
}
