/*
 * Replaces the mails or marks one as read, and ends either change by sorting them and telling
 * UIEmailLogic.
 */
#include "social/mail/EmailDataMgr.h"

#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "social/mail/UIEmailLogic.h"

#include <algorithm>

using EmailProtos::EmailInfo;

void EmailDataMgr::UpdateEmailList(const EmailProtos::EmailResponse& response)
{
    _emailList.clear();
    for (const EmailInfo& email : response.emaillist())
    {
        _emailList.push_back(std::make_shared<EmailInfo>(email));
    }
    SortAndUpdateList();
}

void EmailDataMgr::CheckEmail(const Email& info)
{
    if (!info->ischecked())
    {
        info->set_ischecked(true);
        SortAndUpdateList();
    }
}

void EmailDataMgr::SortAndUpdateList()
{
    // False sorts before true, and the negated time puts later mails first. Mails with equal keys
    // keep their order.
    std::ranges::stable_sort(_emailList, {},
                             [](const Email& email) { return std::pair(email->ischecked(), -email->sendtime()); });
    UIEmailLogic::UpdateEmailList();
}
