#pragma once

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
using Callback = std::function<void()>;

/// Once per login.
void Init();

/// With the versions of the records that the client has, as all requests need it.
WorldBoss::CommonReqMsg GetCommonReqMsg(WorldBoss::RequestType request);

/// Under the waiting mask. A refusal is shown. The last call comes when the server won't do it: not after a time-out,
/// since then it is asked again.
void Send(const WorldBoss::CommonReqMsg& message, SuccessCallback onSuccess = {}, Callback onRefusal = {});
/// The same for what the server only has to know: calls back whatever it answers.
void Report(const WorldBoss::CommonReqMsg& message, Callback onEnd);
/// A refusal is passed over.
void SendInBackgroud(const WorldBoss::CommonReqMsg& message, SuccessCallback onSuccess = {});

/// Nobody hears of the answer.
void SendWithoutReply(const WorldBoss::CommonReqMsg& message);

/// Fetches all records anew, unseen. With a callback, those that come with the reply too.
void RequestUpdate(Callback onSuccess = {});
} // namespace NetMsg_WorldBoss
