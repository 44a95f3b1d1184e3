/*
 * Answers a login through an SDK: the user id in the request's JSON is turned into an account
 * name, and the reply carries that account with its last zone, or else the wish to log in again.
 */
#include "localserver/ZoneInfo.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SDKVerify/SDKVerify.pb.h"

using SDKVerify::SDKVerifyRequest;
using SDKVerify::SDKVerifyResponse;

namespace localserver
{

namespace
{

// A missing field and one that isn't a string both give an empty text, so a userId of 7 without
// quotes counts as no user.
std::string Text(const Json::Object& object, const char* name)
{
    const Json::Value* value = object.if_contains(name);
    return value && value->is_string() ? std::string(value->get_string()) : std::string();
}

/// Every user with a token passes, and gets an account of his own.
void Answer(Session& session, const SDKVerifyRequest& request, SDKVerifyResponse& reply)
{
    // Text that can't be parsed becomes an empty object and fails below like a missing user.
    const Json::Object info = Json::ParseObject(request.verifyinfo()).value_or(Json::Object());
    const std::string user = Text(info, "userId");
    World& world = session.world;
    // The prefix keeps these names apart from others: the user 42 logs in as sdk_42.
    const Account* account =
        user.empty() || Text(info, "loginToken").empty() ? nullptr : world.LogIn("sdk_" + user, "sdk");
    if (!account)
    {
        reply.set_resulttype(SDKVerify::FAIL);
        reply.set_msg("登录验证失败，请重新登录");
        return;
    }
    reply.set_resulttype(SDKVerify::SUCCESS);
    reply.set_msg("");
    FillAccount(world, *account, *reply.mutable_accountinfo(), *reply.mutable_lastzone());
}

} // namespace

void AddSdkVerification(Services& services)
{
    services.Add(MsgDef::MSG_SDK_VERIFY, Answer);
}

} // namespace localserver
