#include "BareClient.h"

#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RedPoint/RedPoint.pb.h"
#include "support/LocalServer.h"
#include "support/TestFolder.h"

namespace
{

struct Prize
{
    std::string name;
    int32_t count = 0;
};
RECORD_FIELDS(Prize, name, count)

/// As a service has one.
struct LotteryState
{
    int32_t drawsToday = 0;
    bool isLucky = false;
    std::vector<Prize> prizes;
    std::map<int32_t, int64_t> byLevel;
};
RECORD_FIELDS(LotteryState, drawsToday, isLucky, prizes, byLevel)

void Login(BareClient& client)
{
    GameLogin::GameLoginRequest login;
    login.set_logintype(GameLogin::GAME_LOGIN);
    login.set_accountid("a");
    login.set_password("1");
    login.set_zoneid(1);
    client.Ask<GameLogin::GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, login);
}

void AddPlayer(LocalServer::World& world)
{
    world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1);
}

} // namespace

TEST(LocalServerMemory, KeepsAccountsWhole)
{
    const TestFolder folder;
    const std::string before = [&]
    {
        LocalServer server({}, folder.Path());
        server.Run(AddPlayer);
        server.WithPlayer("a",
                          [](LocalServer::Player& player)
                          {
                              player.Pay(2, 100);
                              player.Give(203001, 1);
                              player.Give(602002, 1);
                              player.SetRedPointFor(38, {"203001"});
                              player.states.Get<LotteryState>() = {3, true, {{"pill", 2}}, {{7, 5'000'000'000}}};
                              player.world.states.Get<LotteryState>().drawsToday = 9;
                          });
        std::string saved;
        server.Run([&](LocalServer::World& world) { saved = Json::Write(world.Save()); });
        return saved;
    }();

    LocalServer server({}, folder.Path());
    server.Run([&](LocalServer::World& world) { EXPECT_EQ(Json::Write(world.Save()), before); });
    server.WithPlayer("a",
                      [](LocalServer::Player& player)
                      {
                          EXPECT_EQ(player.Amount(2), 4'900);
                          const auto& lottery = player.states.Get<LotteryState>();
                          EXPECT_TRUE(lottery.isLucky);
                          EXPECT_EQ(lottery.prizes.at(0).name, "pill");
                          EXPECT_EQ(lottery.byLevel.at(7), 5'000'000'000);
                          EXPECT_EQ(player.world.states.Get<LotteryState>().drawsToday, 9);
                          const size_t items = player.records.Ids(DataSyn::USER_ITEM_BAG).size();
                          player.Give(602002, 1);
                          EXPECT_EQ(player.records.Ids(DataSyn::USER_ITEM_BAG).size(), items + 1) << "with a new id";
                      });
    BareClient client(server.ZonePort());
    Login(client);
    EXPECT_EQ(client.records[DataSyn::MajorData]["a_1"]["gold"], 4'900);
    RedPoint::RedPointPushMsg redPoints;
    redPoints.ParseFromString(client.Await(MsgDef::MSG_RED_POINT).serialized_content());
    EXPECT_EQ(redPoints.allredpoints().redpoints(0).functionidlist(0), "203001");
}

TEST(LocalServerMemory, PutsADamagedFileAside)
{
    const TestFolder folder;
    folder.Write("accounts.json", R"({"accounts": [{"id": 7)");
    {
        LocalServer server({}, folder.Path());
        server.Run(AddPlayer);
    }
    EXPECT_EQ(folder.Read("accounts.damaged"), R"({"accounts": [{"id": 7)");
    LocalServer server({}, folder.Path());
    server.WithPlayer("a", [](const LocalServer::Player& player) { EXPECT_EQ(player.name, "阿福"); });
}

TEST(LocalServerMemory, BeginsADayForEachPlayerOnce)
{
    LocalServer server;
    std::vector<std::string> days;
    server.Run(
        [&](LocalServer::World& world)
        {
            world.clock.Set("2026-12-30T12:00:00");
            world.services.onNewDay.push_back(
                [&](LocalServer::Player& player)
                {
                    const int32_t away = player.world.clock.Today() - player.LastDay();
                    days.push_back(player.id + " after " + std::to_string(away));
                    player.SetRedPoint(away, true);
                });
            AddPlayer(world);
            world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1);
        });
    BareClient client(server.ZonePort());
    Login(client);
    client.Await(MsgDef::MSG_RED_POINT);

    server.Run([](LocalServer::World& world) { world.clock.Set("2026-12-30T23:59:59"); });
    client.Await(MsgDef::MSG_RED_POINT); // midnight comes by itself
    server.Run([](LocalServer::World& world) { world.clock.Set("2027-01-02"); });
    server.WithPlayer("b", [](LocalServer::Player& player) { player.BeginDay(); });
    server.Run(
        [&](LocalServer::World& world)
        {
            EXPECT_EQ(days, (std::vector<std::string>{"a_1 after 1", "a_1 after 2", "b_1 after 3"}));
            EXPECT_THROW(world.clock.Set("tomorrow"), std::invalid_argument);
        });
}
