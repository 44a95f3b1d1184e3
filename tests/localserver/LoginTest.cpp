/*
 * Plays a client against a real LocalServer: registering, entering a zone, being refused, making a
 * role, coming from an SDK and being displaced by a second login. Requests go out through
 * BareClient. Ask returns the parsed reply, Send with ReplyTo gives the whole envelope with its
 * status code, and Await picks out a message that the server pushes by itself. What was pushed
 * meanwhile can be looked up in the client's records and versions. Where a test needs players or a
 * changed world, it sets them up through Run before the client asks.
 */
#include "BareClient.h"

#include "localserver/services/Notices.h"
#include "protocol/AccountLogin/AccountLogin.pb.h"
#include "protocol/GMService/GMService.pb.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/RandomNameService/RandomNameService.pb.h"
#include "protocol/SDKVerify/SDKVerify.pb.h"
#include "support/LocalServer.h"

using AccountLogin::AccountLoginRequest;
using AccountLogin::AccountLoginResponse;
using GameLogin::GameLoginRequest;
using GameLogin::GameLoginResponse;

namespace
{

// Logs in at the account level, before any zone is chosen. The type decides what is asked for:
// ACCOUNT_LOGIN logs in or registers, ZONE_LIST fetches the zones along with the account's
// players.
AccountLoginRequest Platform(int32_t type, const std::string& id, const std::string& password)
{
    AccountLoginRequest request;
    request.set_logintype(type);
    request.mutable_account()->set_accountid(id);
    request.mutable_account()->set_password(password);
    return request;
}

// The zone is fixed to 1, so a test that wants another one overwrites it in the finished request.
// The nick is given where a role is to be made; a plain GAME_LOGIN leaves it out.
GameLoginRequest Game(int32_t type, const std::string& id, const std::string& password, const std::string& nick = {})
{
    GameLoginRequest request;
    request.set_logintype(type);
    request.set_accountid(id);
    request.set_password(password);
    request.set_zoneid(1);
    request.set_nick(nick);
    return request;
}

} // namespace

// Follows a new player in the order the steps need: the account first, then a zone login that
// finds no role, then a name, then the role itself.
TEST(LocalServerLogin, LeadsANewPlayerIntoTheGame)
{
    const LocalServer server;
    BareClient login(server.LoginPort());
    // Nobody is known yet, so the server makes up the id and password and returns them. They are
    // the key to the later requests, at the zone as well as here.
    const auto registered =
        login.Ask<AccountLoginResponse>(MsgDef::MSG_LOGIN_PLATFORM, Platform(AccountLogin::ACCOUNT_LOGIN, "", ""));
    const std::string id = registered.account().accountid();
    const std::string password = registered.account().password();
    // Stops the test here, because the rest logs in with these two values and would fail for a
    // misleading reason.
    ASSERT_FALSE(id.empty() || password.empty());
    EXPECT_EQ(registered.lastzone().port(), std::to_string(server.ZonePort()));
    EXPECT_EQ(registered.lastzone().isopen(), 1);

    // A second connection, to the port that the reply has named. The first one stays open for the
    // zone list at the end.
    BareClient zone(server.ZonePort());
    EXPECT_EQ(
        zone.Ask<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, Game(GameLogin::GAME_LOGIN, id, password)).resulttype(),
        GameLogin::NO_ROLE);
    RandomNameService::RandomNameRequest nameRequest;
    nameRequest.set_reqtype(RandomNameService::RANDOM_NAME);
    const auto name = zone.Ask<RandomNameService::RandomNameResponse>(MsgDef::MSG_RANDOM_NAME, nameRequest).name();
    // CREATE_ROLE makes the role and enters the game in one step; no GAME_LOGIN follows. The nick
    // is the one that the server has just proposed.
    const auto entered =
        zone.Ask<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, Game(GameLogin::CREATE_ROLE, id, password, name));
    EXPECT_EQ(entered.resulttype(), GameLogin::SUCCESS);
    EXPECT_EQ(entered.logintype(), GameLogin::CREATE_ROLE);

    // Everything has come with the reply, and its ids agree.
    const std::string role = entered.userid();
    EXPECT_EQ(zone.records[DataSyn::USER_DATA][role]["userName"], name.c_str());
    EXPECT_EQ(zone.records[DataSyn::MajorData][role]["coin"], 200'000);
    // The hero ids link the records: each id listed here must be a key among the base items, whose
    // own id field repeats it, and among the attributes, where the hero must have some life.
    const Json::Array& heroes = zone.records[DataSyn::USER_HEROS][role]["heroIds"].as_array();
    EXPECT_EQ(heroes.size(), 3u);
    for (const Json::Value& hero : heroes)
    {
        const std::string heroId(hero.as_string());
        EXPECT_EQ(zone.records[DataSyn::ROLE_BASE_ITEM][heroId]["id"], hero);
        EXPECT_GT(zone.records[DataSyn::ROLE_ATTR_ITEM][heroId]["totalData"].at("life").as_int64(), 0);
    }
    // Skill records are keyed by the hero's id, an underscore and the skill's number, so this is a
    // skill of the second hero.
    const std::string passiveSkill = std::string(heroes[1].as_string()) + "_20100104";
    EXPECT_EQ(zone.records[DataSyn::SKILL_ITEM][passiveSkill]["skillListeners"], Json::Array{"2003"});
    // The line-up must point at heroes that exist: places 0 and 2 hold the first and third id of
    // the list above.
    const Json::Value& lineUp = zone.records[DataSyn::EmbattleInfo]["5"]["posInfo"].at(0);
    EXPECT_EQ(lineUp.at("key"), "copy");
    EXPECT_EQ(lineUp.at("pos").at(0).at("id"), heroes[0]);
    EXPECT_EQ(lineUp.at("pos").at(2).at("id"), heroes[2]);
    EXPECT_EQ(zone.versions[DataSyn::USER_ITEM_BAG], -1) << "the whole bag";
    // Of these kinds it matters that at least one record has arrived; their contents aren't looked
    // at.
    for (const int32_t type : {DataSyn::USER_GAME_DATA, DataSyn::SKILL_ITEM, DataSyn::TASK_DATA, DataSyn::SETTING_DATA,
                               DataSyn::POWER_INFO, DataSyn::USER_MAGIC})
    {
        EXPECT_FALSE(zone.records[type].empty()) << type;
    }
    // The privileges are a message of their own and not part of the login reply, so they are
    // awaited and parsed by hand.
    const auto privileges =
        ProtobufHelper::DeSerialize<Privilege::AllPrivilege>(zone.Await(MsgDef::MSG_PRIVILEGE).serialized_content());
    EXPECT_EQ(privileges->login().kv(0).name(), "buyPowerCount");
    EXPECT_TRUE(privileges->has_arena() && privileges->has_general()) << "what hasn't come is closed to the client";
    zone.Await(MsgDef::MSG_RED_POINT);

    // Asked again on the first connection, the same account now shows its new role: one entry,
    // under the name chosen in the zone.
    const auto zones =
        login.Ask<AccountLoginResponse>(MsgDef::MSG_LOGIN_PLATFORM, Platform(AccountLogin::ZONE_LIST, id, password));
    EXPECT_EQ(zones.zonelist_size(), 2);
    EXPECT_EQ(zones.pagelist(0).pageserver(), "1,2");
    // Reading userlist(0) needs an entry to be there.
    ASSERT_EQ(zones.userlist_size(), 1);
    EXPECT_EQ(zones.userlist(0).name(), name);
}

TEST(LocalServerLogin, TellsWhyItRefuses)
{
    LocalServer server;
    // The refusals below lean on this player: his password is "1", his zone is 1 and his name is
    // taken.
    server.Run([](LocalServer::World& world) { world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1); });
    BareClient client(server.ZonePort());
    // The account exists, so a wrong password is refused instead of registering anyone. It also
    // shows that the zone's port answers account logins.
    const auto platform =
        client.Ask<AccountLoginResponse>(MsgDef::MSG_LOGIN_PLATFORM, Platform(AccountLogin::ACCOUNT_LOGIN, "a", "2"));
    EXPECT_EQ(platform.resulttype(), AccountLogin::FAIL);
    EXPECT_FALSE(platform.error().empty());
    // Makes the account "b" known with the password "1", so that the role requests for it below
    // fail because of their nick.
    client.Ask<AccountLoginResponse>(MsgDef::MSG_LOGIN_PLATFORM, Platform(AccountLogin::ACCOUNT_LOGIN, "b", "1"));

    // Id and password are right, which leaves the zone as the one reason to refuse.
    GameLoginRequest closed = Game(GameLogin::GAME_LOGIN, "a", "1");
    closed.set_zoneid(2);
    // In turn: a wrong password, no id, the closed zone, no nick, and a nick that another player
    // bears. Each must come with a text for the player, not merely a failure.
    for (const GameLoginRequest& request :
         {Game(GameLogin::GAME_LOGIN, "a", "2"), Game(GameLogin::GAME_LOGIN, "", ""), closed,
          Game(GameLogin::CREATE_ROLE, "b", "1", ""), Game(GameLogin::CREATE_ROLE, "b", "1", "阿福")})
    {
        const auto reply = client.Ask<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, request);
        EXPECT_EQ(reply.resulttype(), GameLogin::FAIL) << request.DebugString();
        EXPECT_FALSE(reply.error().empty()) << request.DebugString();
    }

    // An account that the server has forgotten is as good as new, here as at the account login.
    EXPECT_EQ(
        client.Ask<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, Game(GameLogin::GAME_LOGIN, "before", "1")).resulttype(),
        GameLogin::NO_ROLE);

    // The first entry is the zone with the number 1. The login that follows is otherwise correct,
    // and the maintenance text itself comes back as the error.
    server.Run([](LocalServer::World& world) { world.zones[0].maintenance = "back at nine"; });
    const auto reply = client.Ask<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, Game(GameLogin::GAME_LOGIN, "a", "1"));
    EXPECT_EQ(reply.resulttype(), GameLogin::ServerMainTain);
    EXPECT_EQ(reply.error(), "back at nine");

    // No login has succeeded on this connection. The same empty body gets 401 for one command and
    // 503 for the other, so the second answer doesn't depend on having logged in.
    const GMService::MsgGMRequest early;
    EXPECT_EQ(client.ReplyTo(client.Send(MsgDef::MSG_NEW_GUIDE, early)).header().statuscode(), 401);
    EXPECT_EQ(client.ReplyTo(client.Send(MsgDef::MSG_PLATFORMGS, early)).header().statuscode(), 503);
}

TEST(LocalServerLogin, MakesARoleOnceAndOnlyIfItIsSaved)
{
    LocalServer server;
    BareClient client(server.ZonePort());
    // Returns the envelope rather than the parsed message, because a failed save shows in the
    // status code.
    const auto make = [&client](const char* name)
    { return client.ReplyTo(client.Send(MsgDef::MSG_LOGIN_GAME, Game(GameLogin::CREATE_ROLE, "a", "1", name))); };
    std::function<bool()> save;
    // Puts in a save that fails and keeps the real one, which a later Run puts back.
    server.Run([&](LocalServer::World& world) { save = std::exchange(world.save, [] { return false; }); });
    // The role must not stay in memory when it couldn't be saved; otherwise the next request would
    // get 阿福 instead of making 阿贵.
    EXPECT_EQ(make("阿福").header().statuscode(), 500);
    server.Run([&](LocalServer::World& world) { world.save = save; });

    // The first request makes the role. The second repeats it and the third brings another name,
    // yet both succeed and are given the role that exists, so a client may ask again after a lost
    // answer.
    for (const auto& [name, why] : {std::pair("阿贵", "the first one isn't there"),
                                    {"阿贵", "its answer got lost"},
                                    {"阿寿", "another device was faster"}})
    {
        const auto reply = ProtobufHelper::DeSerialize<GameLoginResponse>(make(name).serialized_content());
        EXPECT_EQ(reply->resulttype(), GameLogin::SUCCESS) << why << ": " << reply->error();
    }
    server.WithPlayer("a", [](const LocalServer::Player& player) { EXPECT_EQ(player.name, "阿贵"); });
}

TEST(LocalServerLogin, KeepsTheAccountOfAnSdkUser)
{
    const LocalServer server;
    BareClient client(server.LoginPort());
    SDKVerify::SDKVerifyRequest request;
    request.set_sdktype(56);
    // Calling the mutable accessor marks the account info as present although nothing is filled
    // in. Without verify info the server still refuses.
    request.mutable_accountinfo();
    EXPECT_EQ(client.Ask<SDKVerify::SDKVerifyResponse>(MsgDef::MSG_SDK_VERIFY, request).resulttype(), SDKVerify::FAIL);

    // The user id is what ties the SDK's user to an account. A null gameId must not get in the
    // way.
    request.set_verifyinfo(R"({"gameId":null,"userId":"u7","loginToken":"t"})");
    const auto first = client.Ask<SDKVerify::SDKVerifyResponse>(MsgDef::MSG_SDK_VERIFY, request);
    const auto second = client.Ask<SDKVerify::SDKVerifyResponse>(MsgDef::MSG_SDK_VERIFY, request);
    EXPECT_EQ(first.resulttype(), SDKVerify::SUCCESS);
    // Comparing the serialized messages covers the password along with the id: a second
    // verification must not issue new ones.
    EXPECT_EQ(first.accountinfo().SerializeAsString(), second.accountinfo().SerializeAsString());
    const auto login = client.Ask<GameLoginResponse>(
        MsgDef::MSG_LOGIN_GAME,
        Game(GameLogin::GAME_LOGIN, first.accountinfo().accountid(), first.accountinfo().password()));
    // NO_ROLE means that the id and password were accepted and just the role is missing.
    EXPECT_EQ(login.resulttype(), GameLogin::NO_ROLE);
}

TEST(LocalServerLogin, PutsThePlayerOffLineElsewhere)
{
    LocalServer server;
    server.Run([](LocalServer::World& world) { world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1); });
    BareClient first(server.ZonePort());
    first.Ask<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, Game(GameLogin::GAME_LOGIN, "a", "1"));
    BareClient second(server.ZonePort());
    // Same account and zone as the first connection, which is still open and is told so by a push.
    second.Ask<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, Game(GameLogin::GAME_LOGIN, "a", "1"));
    first.Await(MsgDef::MSG_PLAYER_OFF_LINE);

    // The other one plays on, and hears of what happens to it.
    second.Await(MsgDef::MSG_RED_POINT);
    server.WithPlayer("a", [](LocalServer::Player& player) { player.Give(1, 50); });
    EXPECT_EQ(second.Read()->header().command(), MsgDef::MSG_DATA_SYN);
}

TEST(LocalServerLogin, PlayersAreToldTheNewsOnceTheyAreInTheGame)
{
    const LocalServer server;
    // The news is announced before anybody connects, so the two counts below differ through the
    // login alone.
    server.Run(
        [](LocalServer::World& world)
        {
            world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1);
            localserver::Announce(world.services);
        });
    BareClient zone(server.ZonePort());
    // Asks anew at each call, on the same connection, and counts the notices in the reply.
    const auto news = [&zone]
    { return zone.Ask<NoticeMsg::NoticeResponse>(MsgDef::MSG_NOTICE, NoticeMsg::NoticeRequest()).notice_size(); };
    EXPECT_EQ(news(), 0) << "or they would be shown twice";
    zone.Ask<GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, Game(GameLogin::GAME_LOGIN, "a", "1"));
    EXPECT_GT(news(), 0);
}
