#pragma once

/// The mail window.
class UIEmailLogic
{
public:
    /// Asks for the mails; the window opens when they are there.
    static void Show();
    /// Shows the mails as they are now, and opens the window if need be.
    static void UpdateEmailList();
    static bool IsShow();
};
