#pragma once

#include <string>

namespace SignService
{
enum ERequestType : int;
class MsgSignResponse;
} // namespace SignService

/// The sign-in service's messages. Replies and what the server sends unasked are the same to the client.
class NetMsg_Sign
{
public:
    /// Once per login.
    static void Init();
    /// Names a day only to sign in on it.
    static void sendSignMsg(SignService::ERequestType requestType, const std::string& signId = {});
    static void OnMsgSignData(const SignService::MsgSignResponse& response);
};
