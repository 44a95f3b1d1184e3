#include "localserver/Player.h"
#include "localserver/World.h"
#include "localserver/services/Progress.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "util/StringUtils.h"

using GameLogin::GameLoginRequest;
using GameLogin::GameLoginResponse;

namespace localserver
{

namespace
{

void Fail(GameLoginResponse& reply, const std::string& reason)
{
    reply.set_resulttype(GameLogin::FAIL);
    reply.set_error(reason);
}

/// Why no new role can have this name; null when one can.
const char* FaultOf(World& world, const std::string& name)
{
    constexpr int32_t Longest = 12; // the client's window takes no more
    if (name.empty())
    {
        return "请输入名字";
    }
    if (StringUtils::CharacterCount(name) > Longest)
    {
        return "名字太长";
    }
    return world.FindPlayerByName(name) ? "这个名字已经有人用了" : nullptr;
}

void Enter(Session& session, Player& player, GameLoginResponse& reply)
{
    session.Enter(player, {});
    player.isLoggedIn = true;
    player.answered.clear(); // a client that starts counts its requests from 1 again
    player.Did({Deed::EnterGame});

    reply.set_resulttype(GameLogin::SUCCESS);
    reply.set_userid(player.id);
    reply.set_version(session.world.tableVersion);
    reply.set_servertime(session.world.clock.Now());
    reply.set_createtime(player.start.time);
    FillGuidance(player, *reply.mutable_guidance());
    FillPlots(player, *reply.mutable_plot());
}

void Answer(Session& session, const GameLoginRequest& request, GameLoginResponse& reply)
{
    World& world = session.world;
    reply.set_logintype(request.logintype());
    // An account that the server has forgotten appears again, as it would at the account login.
    Account* account = request.accountid().empty() ? nullptr : world.LogIn(request.accountid(), request.password());
    const Zone* zone = world.FindZone(request.zoneid());
    if (!account)
    {
        return Fail(reply, "账号或密码错误");
    }
    if (!zone || !zone->isOpen)
    {
        return Fail(reply, zone ? zone->closedTips : "没有这个服务器");
    }
    if (!zone->maintenance.empty())
    {
        reply.set_resulttype(GameLogin::ServerMainTain);
        reply.set_error(zone->maintenance);
        return;
    }
    account->lastZone = zone->id;

    Player* player = world.FindPlayer(account->id, zone->id);
    // A role may be there already: the request comes again when its answer got lost, or another device was faster.
    if (request.logintype() == GameLogin::CREATE_ROLE && !player)
    {
        if (const char* const fault = FaultOf(world, request.nick()))
        {
            return Fail(reply, fault);
        }
        player = &world.AddPlayer(*account, zone->id, request.nick(), request.sex());
        if (!world.save())
        {
            account->players.erase(zone->id);
            throw Refusal{500, "服务器无法保存角色"};
        }
    }
    if (!player)
    {
        reply.set_resulttype(GameLogin::NO_ROLE);
        return;
    }
    Enter(session, *player, reply);
}

} // namespace

void AddGameLogin(Services& services)
{
    services.Add(MsgDef::MSG_LOGIN_GAME, Answer);
}

} // namespace localserver
