#pragma once

#include "net/BaseTask.h"

#include <functional>

namespace WorldBoss
{
class CommonReqMsg;
class CommonRspMsg;
enum RequestType : int;
} // namespace WorldBoss

/// What the client asks of the world boss's service.
namespace NetMsg_WorldBoss
{
using SuccessCallback = std::function<void(const WorldBoss::CommonRspMsg&)>;
using FailCallback = NetworkTask::FailCallback;

/// Once per login.
void Init();

/// With the versions of the records that the client has, as all requests need it.
WorldBoss::CommonReqMsg GetCommonReqMsg(WorldBoss::RequestType request);

/// Under the waiting mask. A refusal is shown.
void Send(const WorldBoss::CommonReqMsg& message, SuccessCallback onSuccess = {}, FailCallback onFailure = {});
/// The same, but the callback gets refusals too.
void SendForAnyReply(const WorldBoss::CommonReqMsg& message, SuccessCallback onReply, FailCallback onFailure = {});
/// A refusal is passed over.
void SendInBackgroud(const WorldBoss::CommonReqMsg& message, SuccessCallback onSuccess = {},
                     FailCallback onFailure = {});
void SendWithoutReply(const WorldBoss::CommonReqMsg& message);

/// Fetches all records anew, unseen. Calls back when they are there.
void RequestUpdate(std::function<void()> onUpdated = {});
} // namespace NetMsg_WorldBoss
