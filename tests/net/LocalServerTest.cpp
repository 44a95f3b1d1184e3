/*
 * Plays the client's network layer against a LocalServer that keeps accounts and runs services,
 * where other tests script each reply by hand. The first test logs in, loses the replies to two
 * purchases, restarts the server and reconnects through the box, then compares the gold with what
 * it was at login. The second checks that one Step is enough to bring an answer, however late it
 * comes, or to notice that the line is gone.
 */
#include "NetTest.h"

#include "core/AppConst.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GMService/GMService.pb.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"

#include <chrono>
#include <thread>

using GMService::MsgGMRequest;
using GMService::MsgGMResponse;

TEST_F(NetTest, PlaysOnWhenTheLocalServerComesBack)
{
    constexpr int32_t Gold = 2;
    LocalServer localServer;
    int heard = 0;
    localServer.Run(
        [&](LocalServer::World& world)
        {
            world.AddPlayer(world.AddAccount("me", "1"), 1, "阿福", 1);
            // Takes 100 gold for each request that it really carries out, and counts these runs so
            // that the test knows when both purchases have reached the server.
            world.services.Add(MsgDef::MSG_GM,
                               [&](LocalServer::Player& player, const MsgGMRequest&, MsgGMResponse&)
                               {
                                   player.Pay(Gold, 100);
                                   ++heard;
                               });
        });
    NetworkHooks::Instance().accountId = [] { return "me"; };
    NetworkHooks::Instance().zoneId = [] { return 1; };
    int64_t gold = 0;
    NetMsg_Data_Syn::Init();
    NetMsg_Data_Syn::AddDataSyn(DataSyn::MajorData,
                                [&](const DataSyn::MsgDataSyn& record)
                                {
                                    gold = Json::ParseObject(record.syndata(0).jsondata())->at("gold").as_int64();
                                    return true;
                                });

    AppConst::SocketPort = localServer.ZonePort();
    bool connected = false;
    network->SendConnect([&] { connected = true; });
    StepUntil([&] { return connected; });
    GameLogin::GameLoginRequest login;
    login.set_logintype(GameLogin::GAME_LOGIN);
    login.set_accountid("me");
    login.set_password("1");
    login.set_zoneid(1);
    int64_t goldAtLogin = 0;
    // The sync records of a reply are handled before its callback, so gold already holds the
    // balance from the login when it is copied here.
    RequestSender::SendMessage<GameLogin::GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, login,
                                                             [&](const std::shared_ptr<GameLogin::GameLoginResponse>&)
                                                             { goldAtLogin = gold; });
    StepUntil([&] { return goldAtLogin > 0; });

    // Two purchases whose replies get lost.
    for (const char* name : {"first ", "second "})
    {
        localServer.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_GM});
        MsgGMRequest purchase;
        purchase.set_gmtype(GMService::GM_COMMAND);
        RequestSender::SendMessage<MsgGMResponse>(
            MsgDef::MSG_GM, purchase, [this, name](const std::shared_ptr<MsgGMResponse>&) { trace += name; });
    }
    StepUntil(
        [&]
        {
            int count = 0;
            // The counter is read inside Run, where its handler was also registered, while
            // StepUntil keeps the client's frames going.
            localServer.Run([&](LocalServer::World&) { count = heard; });
            return count == 2;
        });
    localServer.Kill();
    localServer.Restart();
    Trace();
    // Just past the ten seconds after which a waiting request counts as timed out; the purchases
    // stay pending and only the box appears.
    PassTime(10.2f);
    EXPECT_EQ(Trace(), "unmask box(bad line,reconnect) ");
    boxButton();
    StepUntil([&] { return trace.find("first") != std::string::npos && trace.find("second") != std::string::npos; });
    // Both purchases go out again after the reconnect. Two payments of 100 make 200; carrying out
    // the repeated requests anew would take 400.
    EXPECT_EQ(gold, goldAtLogin - 200) << "each is paid for once";
}

TEST_F(ServerTest, NoFramePassesBeforeTheServerHasAnswered)
{
    server.Run(
        [](LocalServer::World& world)
        {
            world.services.AddAnswerer(MsgDef::MSG_GM,
                                       [](auto&&...)
                                       {
                                           // Makes the answer late on purpose: a Step that did not
                                           // wait for it would return with answers still at 0.
                                           std::this_thread::sleep_for(std::chrono::milliseconds(50));
                                           return std::string();
                                       });
        });
    int answers = 0;
    const auto ask = [&]
    {
        RequestSender::SendMessage<MsgGMResponse>(MsgDef::MSG_GM, MsgGMRequest(),
                                                  [&](const std::shared_ptr<MsgGMResponse>&) { ++answers; });
    };
    AwaitAnswers(); // since the login
    ask();
    Step();
    EXPECT_EQ(answers, 1);

    // No answer can come over a dropped line, so here the wait inside Step has to end with the
    // loss of the connection.
    server.Add({.kind = LocalServer::Fault::Kind::Drop, .command = MsgDef::MSG_GM});
    ask();
    Step();
    EXPECT_FALSE(NetworkManager::Instance()->IsConnect());
    log.Clear(); // the loss
}
