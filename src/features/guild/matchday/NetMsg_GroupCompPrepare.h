#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace groupCompetition
{
class CommonReqMsg;
class CommonRspMsg;
enum GCRequestType : int;
} // namespace groupCompetition

/// What the client asks of the area where both guilds wait for their fights.
namespace NetMsg_GroupCompPrepare
{
using Reply = groupCompetition::CommonRspMsg;

/// Once per login.
void Init();

groupCompetition::CommonReqMsg getCommonReqMsg(groupCompetition::GCRequestType request);

/// A refusal is shown, and only the last function hears of it.
void Send(const groupCompetition::CommonReqMsg& message, std::function<void(const Reply&)> onSuccess,
          std::function<void(int32_t, const std::string&)> onFailure, bool isInBackground,
          std::function<void()> onRefusal = {});
/// Under the waiting mask.
void Send(const groupCompetition::CommonReqMsg& message, std::function<void(const Reply&)> onSuccess);
void Send(const groupCompetition::CommonReqMsg& message, std::function<void()> onSuccess);
} // namespace NetMsg_GroupCompPrepare
