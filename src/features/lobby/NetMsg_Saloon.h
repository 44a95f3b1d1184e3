#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace saloonService
{
class CommonReqMsg;
class CommonRspMsg;
enum RequestType : int;
enum SaloonType : int;
} // namespace saloonService

/// What the client asks of the service for lobbies.
namespace NetMsg_Saloon
{
/// Once per login.
void Init();

saloonService::CommonReqMsg getCommonReqMsg(saloonService::RequestType request, saloonService::SaloonType lobby);

/// Under the waiting mask. The callback runs when the server has done it; a refusal is shown.
void Send(const saloonService::CommonReqMsg& message,
          std::function<void(const saloonService::CommonRspMsg&)> onSuccess = {},
          std::function<void(int32_t, const std::string&)> onFailure = {});
/// Waits for no reply.
void SendOnly(const saloonService::CommonReqMsg& message);
} // namespace NetMsg_Saloon
