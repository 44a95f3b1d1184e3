#pragma once

#include "engine/base/EnumNames.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace request
{
class RequestHeader;
}

/// What becomes of the view manager's queue of pop-up views after a successful reply.
enum class UISeqPopupExecuteEvent : int32_t
{
    ToShow, // the next one opens
    Wait,   // it stays as it is
    Clean,  // it is emptied
};
ENUM_NAMES(UISeqPopupExecuteEvent, ToShow, Wait, Clean)

/// What the network needs to know and to show. The layers above fill it in at start; what they leave out answers
/// nothing and shows nothing. Main thread only.
struct NetworkHooks
{
    static NetworkHooks& Instance()
    {
        static NetworkHooks hooks;
        return hooks;
    }

    // --- views

    /// The mask that keeps the player waiting, with this text or, if it is empty, the usual one.
    std::function<void(const std::string& text)> showWaiting = [](const std::string&) {};
    std::function<void()> closeWaiting = [] {};
    std::function<bool()> isWaiting = [] { return false; };
    /// A toast.
    std::function<void(const std::string& text)> showTips = [](const std::string&) {};
    /// A box with one button; an empty button text means the usual one.
    std::function<void(const std::string& content, const std::string& button, std::function<void()> onClick)> showBox =
        [](const std::string&, const std::string&, const std::function<void()>&) {};
    /// The id of the view on top; 0 when there is none.
    std::function<int32_t()> topViewId = [] { return 0; };
    std::function<void(UISeqPopupExecuteEvent)> executePopupEvent = [](UISeqPopupExecuteEvent) {};

    // --- scripts

    /// Hears the code of every socket event.
    std::function<void(int32_t code)> onSocket = [](int32_t) {};

    // --- player and session

    std::function<int32_t()> redPointVersion = [] { return 0; };
    /// Adds the progress of guide and plot that the server doesn't know yet, if there is any. See ProgressReport.
    std::function<void(request::RequestHeader&)> addClientProgress = [](request::RequestHeader&) {};
    /// A request has had its answer, or was refused, or nobody waits for it any longer.
    std::function<void(int32_t seqId, bool isAnswered)> whenRequestEnded = [](int32_t, bool) {};
    /// The logged-in account, and the zone that was chosen.
    std::function<std::optional<std::string>()> accountId = [] { return std::nullopt; };
    std::function<std::optional<int32_t>()> zoneId = [] { return std::nullopt; };
    /// Resets the client's state and goes back to the login screen.
    std::function<void()> returnToLogin = [] {};
    std::function<void()> reportWeakNetwork = [] {};
};
