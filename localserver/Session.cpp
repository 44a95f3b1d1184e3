/*
 * Ties a player to the one connection he plays over, by links in both directions that change
 * together, and wraps messages that the server sends unasked.
 */
#include "localserver/Session.h"

#include "localserver/Player.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/response/response.pb.h"

namespace localserver
{

void Session::Enter(Player& entering, const std::map<int32_t, int32_t>& versions)
{
    const std::shared_ptr<Session> before = entering.session.lock();
    // Entering again over the same connection must not put him off line; his link is then reset
    // below and set anew.
    if (before && before.get() != this)
    {
        GameLogin::GameLoginResponse reason;
        reason.set_resulttype(GameLogin::FAIL);
        reason.set_error("您的账号在别处登录");
        before->Push(MsgDef::MSG_PLAYER_OFF_LINE, reason);
        before->player = nullptr;
    }
    if (player)
    {
        player->session.reset(); // his news are none for the one who plays here now
    }
    // Works only while a shared_ptr owns the session; otherwise the link would stay empty.
    entering.session = weak_from_this();
    player = &entering;
    player->BeginDay();
    player->records.Resend(versions);
    player->ResendRedPoints();
    hasEntered = true;
}

void Session::Push(int32_t command, const google::protobuf::Message& message)
{
    response::Response push;
    push.mutable_header()->set_token("");
    push.mutable_header()->set_command(command);
    push.mutable_header()->set_statuscode(200);
    push.set_serialized_content(ProtobufHelper::Serialize(message));
    Send(push);
}

} // namespace localserver
