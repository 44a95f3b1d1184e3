#include "localserver/Player.h"
#include "localserver/World.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ReConnection/ReConnection.pb.h"

using ReConnection::ReConnectRequest;
using ReConnection::ReConnectResponse;

namespace localserver
{

namespace
{

void Answer(Session& session, const ReConnectRequest& request, ReConnectResponse& reply)
{
    std::map<int32_t, int32_t> versions;
    for (const ReConnection::SyncVersion& version : request.versionlist())
    {
        versions[version.type()] = version.version();
    }
    Player* player = session.world.FindPlayer(request.accountid(), request.zoneid());
    // Requests that a client repeats are only known until another one logs in.
    const bool isReplaced = player && !versions.empty() && player->records.HasMissedAll(versions);
    if (!player || !player->isLoggedIn || isReplaced)
    {
        reply.set_resulttype(ReConnection::RETURN_GAME_LOGIN);
        return;
    }
    session.Enter(*player, versions);
    reply.set_resulttype(ReConnection::RECONNECT_SUCCESS);
}

} // namespace

void AddReconnection(Services& services)
{
    services.Add(MsgDef::MSG_RECONNECT, Answer);
}

} // namespace localserver
