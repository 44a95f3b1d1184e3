#include "support/ServerTest.h"

#include "core/AppConst.h"
#include "net/NetworkManager.h"
#include "net/NetworkSettings.h"
#include "net/RequestSender.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"
#include "support/Hex.h"

using GameLogin::GameLoginResponse;

ServerTest::ServerTest()
{
    server.Run(
        [this](LocalServer::World& world)
        {
            world.AddPlayer(world.AddAccount("me", "1"), 1, "阿福", 1, 20).SetVip(9);
            world.onRequest = [this](const auto&, const request::Request& request)
            { m_sent[request.header().command()] = request.body().serialized_content(); };
        });
    NetworkSettings::Instance().scrambleConstant = server.ClientSettings().codecConstant;
    AppConst::SocketAddress = "127.0.0.1";
    AppConst::SocketPort = server.ZonePort();
    bool isConnected = false;
    NetworkManager::Instance()->SendConnect([&] { isConnected = true; });
    StepUntil([&] { return isConnected; });

    GameLogin::GameLoginRequest login;
    login.set_logintype(GameLogin::GAME_LOGIN);
    login.set_accountid("me");
    login.set_password("1");
    login.set_zoneid(1);
    bool isIn = false;
    RequestSender::SendMessage<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, login,
                                                  [&](const std::shared_ptr<GameLoginResponse>&) { isIn = true; });
    StepUntil([&] { return isIn; });
    log.Clear(); // connecting leaves lines there
}

ServerTest::~ServerTest()
{
    Logout();
}

std::string ServerTest::Sent(int32_t command) const
{
    std::string content;
    server.Run([&](LocalServer::World&) { content = m_sent.contains(command) ? m_sent.at(command) : ""; });
    return Hex(content);
}
