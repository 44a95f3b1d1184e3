#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>

class UISign;
namespace engine
{
class SceneObject;
}

/// The monthly sign-in. The server knows what each day has to give; SignDataMgr holds what it said. UISign is the
/// window.
class UISignLogic : public PSingleton<UISignLogic>
{
public:
    /// Asks for the month, which opens the window. Tells the player when the feature is closed to him.
    static void RequestShowSign();

    static UISign* ShowView();
    static void RefreshSignView();

    /// The day that was tapped last.
    static std::string GetCurrentSignId();
    /// Its reward comes twice, by the player's VIP level.
    static bool IsSecondGain();

    // --- for the window. A day's cell has a tagUserData that names the day.

    static void OnClickSignBtn(engine::SceneObject* item);
    static void OnClickSignRewardBtn();

    // --- for the server's answers

    static void ShowNotEnoughDiamond();
    /// The server had nothing to say: asks for the month once more.
    static void ShowError();
    /// Whether both this answer and the one before had nothing to say.
    static bool IsEmptyAgain(bool isEmpty);

private:
    static void ShowDouble(const std::string& day, bool showTip);
    static void ProcessResign(const std::string& day);
    static void ShowReSign(const std::string& day);
    static void SendResignMsg();
    static void ShowVip();

    std::string m_currentSignId;
    bool m_isSecondGain = false;
    bool m_wasAnswerEmpty = false;
};

/// Shows what signing in has brought.
class UISignGainItemLogic
{
public:
    /// Of the day that was tapped last; twice where his VIP level brings that.
    static void ShowView(bool showDouble);
    /// Of a number of days.
    static void ShowSignRewardView(const std::string& rewardId);
};
