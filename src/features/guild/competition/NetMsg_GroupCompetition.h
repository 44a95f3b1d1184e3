#pragma once

#include "net/RequestSender.h"

#include <cstdint>
#include <functional>
#include <string>

namespace groupCompetition
{
class CommonGetDataReqMsg;
class CommonGetDataRspMsg;
} // namespace groupCompetition

/// The competition's messages.
class NetMsg_GroupCompetition
{
public:
    using Request = groupCompetition::CommonGetDataReqMsg;
    using Reply = groupCompetition::CommonGetDataRspMsg;

    /// Once per login: who takes what the server tells of a season.
    static void Init();

    /// Asks for what a screen shows. A refusal is told to the player.
    static void GetData(const Request& request, std::function<void(const Reply&)> success,
                        RequestSender::FailCallback failure = {}, bool background = false);
    /// A failure callback: a toast.
    static void TellServerError(int32_t code, const std::string& text);
};
