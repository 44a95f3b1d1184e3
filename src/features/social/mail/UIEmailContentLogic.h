#pragma once

#include "social/mail/EmailDataMgr.h"

/// One mail with what it holds.
class UIEmailContentLogic
{
public:
    static void Show(const EmailDataMgr::Email& emailInfo);
    static void Hide();
    static bool IsShow();

    /// What the one button does: claims the goods, or closes the mail when there are none.
    static void ReceiveButtonClick();

private:
    static void OnSuccessShowReward();
};
