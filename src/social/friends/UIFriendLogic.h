#pragma once

#include <string>

/// The friends window.
class UIFriendLogic
{
public:
    /// Asks for the lists; the window opens when they are there.
    static void Show();
    static void InitShow();
    /// Draws the shown list anew, if the window is open.
    static void UpdateCurrentList();

    static bool IsMyFriend(const std::string& userId);
};
