#pragma once

#include <functional>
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
    static void Hide(std::function<void()> whenClosed = {});
    static bool IsShow();

    static bool IsMyFriend(const std::string& userId);
};
