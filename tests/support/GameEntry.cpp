/*
 * Brings players into the local server: the tested client through its own network code, a second
 * one through a bare connection. Both log in with the request that LoginOf builds. For the client
 * it goes by callbacks, from the connection to the login to its reply, so he may not be in yet
 * when EnterGame returns; whenIn tells the moment.
 */
#include "support/GameEntry.h"

#include "core/AppConst.h"
#include "net/NetworkManager.h"
#include "net/NetworkSettings.h"
#include "net/RequestSender.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using GameLogin::GameLoginResponse;

namespace
{

GameLogin::GameLoginRequest LoginOf(const std::string& account)
{
    GameLogin::GameLoginRequest login;
    login.set_logintype(GameLogin::GAME_LOGIN);
    login.set_accountid(account);
    login.set_password("1");
    login.set_zoneid(1);
    return login;
}

} // namespace

void EnterGame(const LocalServer& server, const std::string& account, std::function<void()> whenIn)
{
    // Set before connecting, since both ends must use the same constant.
    NetworkSettings::Instance().scrambleConstant = server.ClientSettings().codecConstant;
    AppConst::SocketAddress = "127.0.0.1";
    AppConst::SocketPort = server.ZonePort();
    NetworkManager::Instance()->SendConnect(
        [account, whenIn = std::move(whenIn)]
        {
            RequestSender::SendMessage<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, LoginOf(account),
                                                          [whenIn](const std::shared_ptr<GameLoginResponse>&)
                                                          { whenIn(); });
        });
}

OtherPlayer::OtherPlayer(const LocalServer& server, const std::string& account, const std::string& name)
    : BareClient(server.ZonePort())
{
    // Added before the login, with the password that LoginOf sends, so that he enters with this
    // name and level.
    server.Run([&](LocalServer::World& world) { world.AddPlayer(world.AddAccount(account, "1"), 1, name, 0, 30); });
    Ask<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, LoginOf(account));
}
