/*
 * Runs a real server and a bare client over loopback connections and disturbs what goes on between
 * them: lost, held and refused replies, a server that is killed, one without free handles, and a
 * second device. The fixture adds a shop under the command MSG_GM, because a purchase shows at
 * once whether a request was carried out never, once or twice. Tests send with Buy, which doesn't
 * wait, and fetch the reply by its number. After a break, Reconnect tells the server which
 * versions the client has, and the records that come back show what it had missed.
 */
#include "BareClient.h"

#include "protocol/GMService/GMService.pb.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ReConnection/ReConnection.pb.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "support/LocalServer.h"

#include <algorithm>
#include <sys/resource.h>
#include <unistd.h>

using GMService::MsgGMRequest;
using GMService::MsgGMResponse;
using ReConnection::ReConnectResponse;

namespace
{

constexpr int32_t Gold = 2;
constexpr int32_t Pill = 801001;

/// A player in the game, and a shop that sells pills for 100 gold.
class LocalServerFaults : public testing::Test
{
protected:
    // The world is filled before the login, which needs the account. Both members exist by then.
    LocalServerFaults()
    {
        server.Run(
            [](LocalServer::World& world)
            {
                world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1);
                world.services.Add(MsgDef::MSG_GM,
                                   [](LocalServer::Player& player, const MsgGMRequest&, MsgGMResponse& reply)
                                   {
                                       if (!player.Pay(Gold, 100))
                                       {
                                           // Thrown before anything is given; the client gets it
                                           // as status and error text of the reply.
                                           throw localserver::Refusal{500, "too poor"};
                                       }
                                       player.Give(Pill, 1);
                                       reply.set_egmresulttype(GMService::SUCCESS);
                                   });
            });
        LogIn(client);
    }

    // Waits until the unasked messages are through, so that a later Read meets only what the test
    // itself has caused.
    static void LogIn(BareClient& device)
    {
        GameLogin::GameLoginRequest login;
        login.set_logintype(GameLogin::GAME_LOGIN);
        login.set_accountid("a");
        login.set_password("1");
        login.set_zoneid(1);
        device.Ask<GameLogin::GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, login);
        device.Await(MsgDef::MSG_RED_POINT); // the last that comes by itself
    }

    // Sends without waiting and returns the number of the request. Passing the number of an
    // earlier request repeats that one, as a client does that got no reply.
    int32_t Buy(int32_t number = 0) { return client.Send(MsgDef::MSG_GM, MsgGMRequest(), number); }

    // Opens a new connection and reports the versions gathered on the old one. They are what the
    // server goes by when it decides whether the client may go on and what it lacks.
    int32_t Reconnect()
    {
        client.Connect(server.ZonePort());
        ReConnection::ReConnectRequest request;
        request.set_accountid("a");
        request.set_zoneid(1);
        for (const auto& [type, version] : client.versions)
        {
            ReConnection::SyncVersion& known = *request.add_versionlist();
            known.set_type(type);
            known.set_version(version);
        }
        // Emptied before the request goes out, so that afterwards only what the server has sent
        // again is in there.
        client.records.clear();
        return client.Ask<ReConnectResponse>(MsgDef::MSG_RECONNECT, request).resulttype();
    }

    // What the server has, in contrast to GoldOfClient, which is what the client was told.
    int64_t Amount(int32_t item)
    {
        int64_t amount = 0;
        server.WithPlayer("a", [&](const LocalServer::Player& player) { amount = player.Amount(item); });
        return amount;
    }

    int64_t GoldOfClient() { return client.records[DataSyn::MajorData]["a_1"]["gold"].as_int64(); }

    // Declared before the client, whose initializer asks for the port.
    LocalServer server;
    BareClient client{server.ZonePort()};
};

} // namespace

TEST_F(LocalServerFaults, WhatIsBoughtIsPaidFor)
{
    const int64_t gold = GoldOfClient();
    const int64_t pills = Amount(Pill);
    client.records.clear();
    EXPECT_EQ(client.ReplyTo(Buy()).header().statuscode(), 200);
    EXPECT_EQ(GoldOfClient(), gold - 100);
    ASSERT_EQ(client.records[DataSyn::USER_ITEM_BAG].size(), 1u) << "only the stack that has changed";
    EXPECT_EQ(client.records[DataSyn::USER_ITEM_BAG].begin()->second["count"], pills + 1);
    EXPECT_GT(client.versions[DataSyn::USER_ITEM_BAG], 0);

    // Leaves 99 gold, one less than the price.
    server.WithPlayer("a", [](LocalServer::Player& player) { player.Pay(Gold, player.Amount(Gold) - 99); });
    const response::Response refused = client.ReplyTo(Buy());
    EXPECT_EQ(refused.header().statuscode(), 500);
    EXPECT_EQ(refused.header().errormsg(), "too poor");
    EXPECT_EQ(Amount(Gold), 99);
}

TEST_F(LocalServerFaults, ALostReplyCostsNothing)
{
    const int64_t gold = GoldOfClient();
    // The purchase is carried out, and only its reply gets lost.
    server.Add({.kind = LocalServer::Fault::Kind::Drop, .command = MsgDef::MSG_GM});
    const int32_t number = Buy();
    // This message is sent ahead of the reply, so it still arrives. The Read after it finds the
    // connection at its end.
    client.Await(MsgDef::MSG_DAILY_ACTIVITY); // a task counts the gold
    EXPECT_FALSE(client.Read());

    EXPECT_EQ(Reconnect(), ReConnection::RECONNECT_SUCCESS);
    EXPECT_EQ(GoldOfClient(), gold - 100) << "what the lost reply brought";
    EXPECT_FALSE(client.records.contains(DataSyn::TASK_DATA)) << "the client has these";
    // The repeated number brings the reply of the first purchase, without a second payment.
    EXPECT_EQ(client.ReplyTo(Buy(number)).header().statuscode(), 200);
    EXPECT_EQ(Amount(Gold), gold - 100) << "bought once";
}

TEST_F(LocalServerFaults, WhoeverWasReplacedMeanwhileRepeatsNothing)
{
    server.Add({.kind = LocalServer::Fault::Kind::Drop, .command = MsgDef::MSG_GM});
    Buy();
    client.Await(MsgDef::MSG_DAILY_ACTIVITY); // a task counts the gold
    EXPECT_FALSE(client.Read());

    BareClient other{server.ZonePort()};
    LogIn(other);
    EXPECT_EQ(Reconnect(), ReConnection::RETURN_GAME_LOGIN) << "nobody knows any more what was bought";
    // Account and zone are the same as before, so the versions alone make the difference between
    // the two answers.
    client.versions = other.versions;
    EXPECT_EQ(Reconnect(), ReConnection::RECONNECT_SUCCESS) << "the one who came last goes on";
}

TEST_F(LocalServerFaults, TwoDevicesCountTheirOwnRequests)
{
    const int32_t number = client.Send(MsgDef::MSG_CHARGE, chargeProto::ChargeServiceCommonReqMsg());
    EXPECT_EQ(client.ReplyTo(number).header().statuscode(), 200);
    const int64_t gold = Amount(Gold);
    // The number was used before, but for another command. It must count as a new request, or the
    // player would get the reply to the wrong one and no pill.
    EXPECT_EQ(client.ReplyTo(Buy(number)).header().statuscode(), 200); // from the other one
    EXPECT_EQ(Amount(Gold), gold - 100);
}

TEST_F(LocalServerFaults, WhatWasAddedIsStillNewAfterALostReply)
{
    server.WithPlayer("a",
                      [](LocalServer::Player& player)
                      {
                          localserver::SyncRecords& records = player.records;
                          // Takes the pending changes, so each call counts only what has come up
                          // since the last one.
                          const auto additions = [&records]
                          {
                              DataSyn::MsgDataSynList list;
                              list.ParseFromString(records.TakeChanges());
                              return std::ranges::count(list.msgdatasyn(), DataSyn::ADD_SINGLE,
                                                        [](const auto& each) { return each.synoptype(); });
                          };
                          // Throws away what the login has left behind.
                          records.TakeChanges();
                          records.Add(DataSyn::Store_Data, "9") = {{"id", "9"}};
                          EXPECT_EQ(additions(), 1);
                          // The record is newer than version 1, so it is sent again, and still as
                          // an addition, since the client may never have heard of it.
                          records.Resend({{DataSyn::Store_Data, 1}}); // the client has nothing newer
                          EXPECT_EQ(additions(), 1);
                          records.Change(DataSyn::Store_Data, "9")["kind"] = 1;
                          EXPECT_EQ(additions(), 0);
                      });
}

TEST_F(LocalServerFaults, AcceptsAgainOnceThereAreHandles)
{
    rlimit before{};
    getrlimit(RLIMIT_NOFILE, &before);
    boost::asio::io_context io;
    // Opened before the limit is lowered, because this socket needs a handle too.
    boost::asio::ip::tcp::socket socket(io, boost::asio::ip::tcp::v4());
    // dup returns the lowest free number, so all below it are taken. With that number as the
    // limit, the process can't open another handle. The hard limit stays as it was, which allows
    // raising the soft one again.
    const int next = dup(0);
    close(next);
    const rlimit none{static_cast<rlim_t>(next), before.rlim_max};
    setrlimit(RLIMIT_NOFILE, &none);
    // Succeeds although the server can't accept: the system completes the connection and keeps it
    // in the queue of the listening socket.
    socket.connect({boost::asio::ip::address_v4::loopback(), server.ZonePort()});
    server.Run([](const LocalServer::World&) {}); // it has tried
    // Has to come before Reconnect, which needs handles on both sides.
    setrlimit(RLIMIT_NOFILE, &before);
    EXPECT_EQ(Reconnect(), ReConnection::RECONNECT_SUCCESS);
}

TEST_F(LocalServerFaults, ComesBackWithAllItKnew)
{
    server.Kill();
    EXPECT_FALSE(client.Read());
    EXPECT_THROW(BareClient(server.ZonePort()), boost::system::system_error);
    // The world outlives its connections, so the gold given now must reach the client after the
    // restart.
    server.WithPlayer("a", [](LocalServer::Player& player) { player.Give(Gold, 7); });
    server.Restart();
    EXPECT_EQ(Reconnect(), ReConnection::RECONNECT_SUCCESS);
    EXPECT_EQ(GoldOfClient(), Amount(Gold));

    // A server that has never seen the player sends him back to the login.
    const LocalServer other;
    client.Connect(other.ZonePort());
    ReConnection::ReConnectRequest request;
    request.set_accountid("a");
    request.set_zoneid(1);
    EXPECT_EQ(client.Ask<ReConnectResponse>(MsgDef::MSG_RECONNECT, request).resulttype(),
              ReConnection::RETURN_GAME_LOGIN);
}

TEST_F(LocalServerFaults, HoldsRefusesAndCuts)
{
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_GM});
    const int32_t held = Buy();
    // The second reply overtakes the first, so replies have to be matched by number and not by
    // order.
    EXPECT_EQ(client.ReplyTo(Buy()).header().statuscode(), 200) << "only one is held";
    server.ReleaseHeld();
    EXPECT_EQ(client.ReplyTo(held).header().statuscode(), 200);

    const int64_t gold = Amount(Gold);
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .status = 404, .text = "no"});
    const response::Response refused = client.ReplyTo(Buy());
    EXPECT_EQ(refused.header().statuscode(), 404);
    EXPECT_EQ(refused.header().errormsg(), "no");
    // Unlike with a dropped reply, the purchase has not taken place.
    EXPECT_EQ(Amount(Gold), gold);

    server.Run([](LocalServer::World& world) { world.pieceSize = 40; });
    client.reads = 0;
    // Both are sent before anything is read. The client has to put the replies together from
    // pieces, however they are cut.
    const int32_t numbers[] = {Buy(), Buy()};
    for (const int32_t number : numbers)
    {
        EXPECT_EQ(client.ReplyTo(number).header().statuscode(), 200);
    }
    EXPECT_GT(client.reads, 2);
}

TEST_F(LocalServerFaults, TakesHeartbeatsInSilence)
{
    request::Request heartbeat;
    heartbeat.mutable_header()->set_command(MsgDef::MSG_HeartBeat);
    heartbeat.mutable_header()->set_seqid(0);
    // Makes the body present though it is empty.
    heartbeat.mutable_body();
    client.SendRaw(heartbeat);
    const int32_t number = Buy();
    // An answer to the heartbeat would come first and be read here instead.
    EXPECT_EQ(client.Read()->header().command(), MsgDef::MSG_DAILY_ACTIVITY) << "of the gold that he spends";
    EXPECT_EQ(client.Read()->header().seqid(), number);
}
