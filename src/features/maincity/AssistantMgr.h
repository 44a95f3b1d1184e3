#pragma once

#include "tables/Assistant/Assistant.h"

#include <string>

namespace UIMainView
{

/// The little helper of the main screen: tells the player what he could do next and takes him there. What he has been
/// shown isn't offered again until a battle or a sweep ends.
class AssistantMgr
{
public:
    using EventID = Assistant::EventID;

    /// The suggestion to show now; Invaild when there is none.
    static EventID getCurEvent();
    /// The same, and goes on to the next one.
    static EventID GetEventAndIgnore();
    static bool isAssistantViewVisable() { return getCurEvent() != EventID::Invaild; }
    /// In a few words; empty when there is no suggestion.
    static std::string CurrentFuncTip();

    /// Takes the player to what is suggested now.
    static void GoToCurrentFunc();
    /// Takes him to any of them.
    static void AssistantFuncCallback(EventID event);
    static void ShowAssitanceView();

    static void ResetIgnoreEvents();
};

} // namespace UIMainView
