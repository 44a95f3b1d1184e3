/*
 * Checks what the server keeps in accounts.json and finds again at its next start: players,
 * service states, passwords, orders and the time. Tests start one server after another on a
 * temporary folder, or on a copy of the file taken while the first still runs, which stands for a
 * crash. Others damage the file, block its place or set the clock. A file that can't be read as it
 * should is either put aside or makes the start fail, depending on what is wrong with it.
 */
#include "BareClient.h"

#include "engine/assets/Files.h"
#include "localserver/services/Emails.h"
#include "localserver/web/Web.h"
#include "protocol/AccountLogin/AccountLogin.pb.h"
#include "protocol/ChargeVerify/ChargeVerify.pb.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RedPoint/RedPoint.pb.h"
#include "support/LocalServer.h"
#include "support/TestFolder.h"
#include "util/Base64.h"

#include <gmock/gmock.h>
#include <regex>
#include <unistd.h>

namespace
{

// Sits in a list inside LotteryState, so that records within records are saved as well.
struct Prize
{
    std::string name;
    int32_t count = 0;
};
RECORD_FIELDS(Prize, name, count)

/// As a service has one.
struct LotteryState
{
    // The fields cover different shapes: a number, a truth value, a list of records and a map with
    // numbers as keys. The map's values are 64 bits wide; the test puts in 5,000,000,000, while 32
    // bits end at 2,147,483,647.
    int32_t drawsToday = 0;
    bool isLucky = false;
    std::vector<Prize> prizes;
    std::map<int32_t, int64_t> byLevel;
};
RECORD_FIELDS(LotteryState, drawsToday, isLucky, prizes, byLevel)

void Login(BareClient& client, const std::string& account = "a")
{
    // The password and zone match the accounts that the tests add. The reply isn't checked, so a
    // login that fails shows in the steps after it.
    GameLogin::GameLoginRequest login;
    login.set_logintype(GameLogin::GAME_LOGIN);
    login.set_accountid(account);
    login.set_password("1");
    login.set_zoneid(1);
    client.Ask<GameLogin::GameLoginResponse>(MsgDef::MSG_LOGIN_GAME, login);
}

// Has the shape that Run takes, so tests pass it by name. The player's id becomes "a_1", the
// account and the zone.
void AddPlayer(LocalServer::World& world)
{
    world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1);
}

/// What a server finds that starts after this one was killed.
std::filesystem::path KilledNow(const TestFolder& folder)
{
    // Counts across calls, so that each copy gets a new folder and one test can kill servers
    // repeatedly.
    static int kills = 0;
    const std::filesystem::path left = folder.Path() / ("killed" + std::to_string(++kills));
    std::filesystem::create_directory(left);
    // Copies the file while its server still runs, so whatever that server would save at its end
    // is missing. If nothing has been saved yet, the new folder stays empty.
    if (std::filesystem::exists(folder.Path() / "accounts.json"))
    {
        std::filesystem::copy(folder.Path() / "accounts.json", left);
    }
    return left;
}

std::string Register(const LocalServer& server)
{
    BareClient client(server.LoginPort());
    AccountLogin::AccountLoginRequest request;
    request.set_logintype(AccountLogin::ACCOUNT_LOGIN);
    // Marks the account as present but leaves it without an id, which makes the server register a
    // new one.
    request.mutable_account();
    return client.Ask<AccountLogin::AccountLoginResponse>(MsgDef::MSG_LOGIN_PLATFORM, request).account().accountid();
}

std::string Order(const LocalServer& server, const std::string& account)
{
    BareClient client(server.ZonePort());
    // An order belongs to a player, so the connection must be in the game before it asks for one.
    Login(client, account);
    ChargeVerify::ChargeVerifyReqMsg order;
    order.set_reqtype(ChargeVerify::GET_ORDER);
    return client.Ask<ChargeVerify::ChargeVerifyRspMsg>(MsgDef::MSG_CHARGE_VERIFY, order).generateorderrsp().orderid();
}

/// For 60 gold. Returns the status that the publisher gets.
int Pay(const LocalServer& server, const std::string& order)
{
    // The payment names the order and not the player; the server must know whose it is. The
    // product is wrapped twice, as JSON within Base64.
    const Json::Object payment{{"orderId", order}, {"privateField", Base64::Encode(R"({"productId": "p1"})")}};
    int status = 0;
    // Calls the answer to the publisher directly in the server's world, without a web request. The
    // status leaves the lambda through the reference.
    server.Run([&](LocalServer::World& world)
               { status = localserver::AnswerPayment(world, Json::Write(payment)).status; });
    return status;
}

/// -1 for a player who is gone.
int64_t GoldOf(const LocalServer& server, const std::string& account)
{
    int64_t gold = -1;
    server.Run(
        [&](LocalServer::World& world)
        {
            const LocalServer::Player* player = world.FindPlayer(account, 1);
            gold = player ? player->Amount(2) : -1;
        });
    return gold;
}

} // namespace

TEST(LocalServerMemory, KeepsAccountsWhole)
{
    const TestFolder folder;
    // The first server lives inside this lambda and is gone when it returns, so the second one
    // finds the folder free. Its whole state is taken as text just before.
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
                              // The world has a LotteryState too, apart from the player's. Both
                              // must come back, each with its own numbers.
                              player.world.states.Get<LotteryState>().drawsToday = 9;
                          });
        std::string saved;
        server.Run([&](LocalServer::World& world) { saved = Json::Write(world.Save()); });
        return saved;
    }();

    LocalServer server({}, folder.Path());
    // Compares everything at once: what was loaded has to save to the same text, character for
    // character.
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
                          // Had the numbering of items begun anew, this weapon could land on the
                          // id of an older one and replace it, and the bag wouldn't grow.
                          player.Give(602002, 1);
                          EXPECT_EQ(player.records.Ids(DataSyn::USER_ITEM_BAG).size(), items + 1) << "with a new id";
                      });
    BareClient client(server.ZonePort());
    Login(client);
    // The client must be sent what was loaded: 5,000 gold at the start less the 100 paid.
    EXPECT_EQ(client.records[DataSyn::MajorData]["a_1"]["gold"], 4'900);
    RedPoint::RedPointPushMsg redPoints;
    redPoints.ParseFromString(client.Await(MsgDef::MSG_RED_POINT).serialized_content());
    EXPECT_EQ(redPoints.allredpoints().redpoints(0).functionidlist(0), "203001");
}

TEST(LocalServerMemory, KnowsPasswordsThatItDoesNotKeep)
{
    const TestFolder folder;
    // The server is a temporary and ends with this statement, which leaves the folder to the next.
    // Logging in with an unknown name makes the account.
    LocalServer({}, folder.Path()).Run([](LocalServer::World& world) { EXPECT_TRUE(world.LogIn("b", "open sesame")); });
    EXPECT_EQ(folder.Read("accounts.json").find("sesame"), std::string::npos);
    const LocalServer server({}, folder.Path());
    server.Run(
        [](LocalServer::World& world)
        {
            // A wrong password is refused after the restart and the right one accepted, so what
            // the file holds is enough to check a password.
            EXPECT_FALSE(world.LogIn("b", "open barley"));
            EXPECT_TRUE(world.LogIn("b", "open sesame"));
        });
}

TEST(LocalServerMemory, SurvivesWhateverPlayersWrite)
{
    const TestFolder folder;
    // The length has to be given, or the text would end at the zero byte and be "a". Anything that
    // cuts it there would mix up the two accounts.
    const std::string twin("a\0x", 3);
    {
        const LocalServer server({}, folder.Path());
        server.Run(
            [&](LocalServer::World& world)
            {
                AddPlayer(world);
                // Two characters of three bytes each and the zero make 7. The 100 gold paid tell
                // this player from the other one later.
                world.AddPlayer(world.AddAccount(twin, "1"), 1, std::string("阿福\0", 7), 1).Pay(2, 100);
            });
        BareClient client(server.ZonePort());
        Login(client);
        ChatService::MsgChatRequest line;
        line.set_chattype(ChatService::CHANNEL_WORLD);
        // Neither byte can occur in UTF-8. The chat line is refused with 400, and the connection
        // stays usable.
        line.mutable_chatmessagedata()->set_message("\xff\xfe");
        EXPECT_EQ(client.ReplyTo(client.Send(MsgDef::MSG_CHAT, line)).header().statuscode(), 400);

        request::Request heartbeat; // with progress in a story that can't be any
        heartbeat.mutable_header()->set_command(MsgDef::MSG_HeartBeat);
        heartbeat.mutable_header()->mutable_clientgenerated()->add_plotprog()->set_plotid("\xff");
        heartbeat.mutable_body();
        client.SendRaw(heartbeat);
        // There is no reply to read any more.
        EXPECT_FALSE(client.Read()) << "nobody's client sends such a thing";

        // From a server that still took it
        server.WithPlayer("a",
                          [](LocalServer::Player& player) {
                              // Puts the bytes into the state directly, past the checks on
                              // messages, so that they get as far as saving.
                              player.states.Get<LotteryState>().prizes = {{"\xff\xfe", 1}};
                          });
    }
    const LocalServer server({}, folder.Path());
    // Both accounts must have survived, and as two: 5,000 gold for one and 4,900 for the other.
    EXPECT_EQ(GoldOf(server, "a"), 5'000);
    EXPECT_EQ(GoldOf(server, twin), 4'900);
}

TEST(LocalServerMemory, HasSavedWhatItAnswers)
{
    const TestFolder folder;
    const LocalServer first({}, folder.Path());
    first.Run(
        [](LocalServer::World& world)
        {
            AddPlayer(world);
            world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1);
        });
    // The first server keeps running, so what the second finds was saved by the time the guest had
    // his answer.
    const std::string guest = Register(first);
    const LocalServer second({}, KilledNow(folder));
    // If the guest had been lost, the second server could give his id to somebody else.
    EXPECT_NE(Register(second), guest);

    const std::string order = Order(first, "a");
    // KilledNow works on a TestFolder, so the third server gets one of its own and can be killed
    // in turn.
    const TestFolder later;
    std::filesystem::copy(KilledNow(folder) / "accounts.json", later.Path());
    const LocalServer third({}, later.Path());
    // The numbering of orders must go on after the crash, or b's order would bear the id of a's.
    EXPECT_NE(Order(third, "b"), order);
    EXPECT_EQ(Pay(third, order), 200);
    // The order is credited to the player who made it at the first server: 5,000 + 60. The other
    // one gets nothing.
    EXPECT_EQ(GoldOf(third, "a"), 5'060);
    EXPECT_EQ(GoldOf(third, "b"), 5'000);

    const LocalServer fourth({}, KilledNow(later));
    EXPECT_EQ(GoldOf(fourth, "a"), 5'060);
    EXPECT_EQ(Pay(fourth, order), 200) << "the publisher asks again when he hasn't heard the answer";
    // The repeated payment is confirmed but adds no gold; otherwise it would be 5,120 now.
    EXPECT_EQ(GoldOf(fourth, "a"), 5'060);
}

TEST(LocalServerMemory, APaymentWaitsForTheDisk)
{
    const TestFolder folder;
    const LocalServer server({}, folder.Path());
    server.Run(AddPlayer);
    const std::string order = Order(server, "a");
    std::filesystem::remove(folder.Path() / "accounts.json");
    std::filesystem::create_directory(folder.Path() / "accounts.json"); // can't be replaced by a file
    // The publisher must not hear of success while the payment isn't on the disk, or he wouldn't
    // send it again.
    EXPECT_EQ(Pay(server, order), 500);
    std::filesystem::remove(folder.Path() / "accounts.json");
    EXPECT_EQ(Pay(server, order), 200);
    // Read from a copy of the file, not from the running server. The failed attempt must leave no
    // trace: 5,060 and not 5,120.
    EXPECT_EQ(GoldOf(LocalServer({}, KilledNow(folder)), "a"), 5'060);
}

TEST(LocalServerMemory, PlayersHearThatNothingIsSaved)
{
    const TestFolder folder;
    const LocalServer server({}, folder.Path());
    server.Run(AddPlayer);
    BareClient client(server.ZonePort());
    Login(client);
    std::filesystem::remove(folder.Path() / "accounts.json");
    std::filesystem::create_directory(folder.Path() / "accounts.json"); // can't be replaced by a file
    // The change makes the server save, which fails; the player in the game is then told.
    server.WithPlayer("a", [](LocalServer::Player& player) { player.Give(1, 50); });
    CommonMsg::CommonMsgResponse tip;
    tip.ParseFromString(client.Await(MsgDef::MSG_COMMON_MESSAGE).serialized_content());
    EXPECT_EQ(tip.message(), "进度无法保存，请检查存储空间");
}

TEST(LocalServerMemory, TimeDoesNotGoBackWhileItIsOff)
{
    const TestFolder folder;
    // Starts a server on the same folder, reads its clock and ends it, so the saved time is all
    // that passes from one call to the next.
    const auto startOn = [&folder](const std::string& date)
    {
        int64_t now = 0;
        localserver::Server({.data = folder.Path(), .date = date})
            .Run([&now](const LocalServer::World& world) { now = world.clock.Now(); });
        return now;
    };
    const int64_t later = startOn("2099-06-12");
    // Without a date, the clock must not fall behind the saved time, though the computer's own
    // clock says something earlier.
    EXPECT_GE(startOn(""), later) << "what waits for a time would wait for long";
    EXPECT_LT(startOn("2099-06-11"), later) << "somebody wants it so";
}

TEST(LocalServerMemory, ADamagedNumberCostsNobodyHisAccount)
{
    const TestFolder folder;
    LocalServer({}, folder.Path()).Run(AddPlayer);
    const std::string saved = folder.Read("accounts.json");
    // Takes the name, the quote and colon after it and the digits. The replacement puts the name,
    // quote and colon back before the new number: savedAt":123 turns into savedAt":1.5.
    const std::regex numbers(R"((savedAt|today|lastZone)\W+\d+)");
    // Twenty nines exceed 64 bits, the second isn't whole, and the third is no number at all.
    for (const char* number : {"99999999999999999999", "1.5", "null"})
    {
        folder.Write("accounts.json", std::regex_replace(saved, numbers, std::string("$1\":") + number));
        EXPECT_EQ(GoldOf(LocalServer({}, folder.Path()), "a"), 5'000) << number;
    }
}

TEST(LocalServerMemory, PutsDamagedFilesAside)
{
    const TestFolder folder;
    // A player names his account himself, so it can contradict the account he is listed under.
    const std::string player = R"({"start": {"account": "b", "zone": 1}, "records": [], "states": {}})";
    const auto account = [](const std::string& id, const std::string& players)
    { return R"({"id": ")" + id + R"(", "lastZone": 1, "players": [)" + players + "]}"; };
    const auto file = [](const std::string& accounts) { return R"({"states": {}, "accounts": [)" + accounts + "]}"; };
    // In order: text that breaks off, accounts that are no list, an account twice, a player twice
    // within his account, and a player of b listed under c. The last three are proper JSON and
    // wrong only in meaning.
    const std::string damaged[] = {R"({"accounts": [{"id": 7)", R"({"accounts": 7})",
                                   file(account("b", player) + ", " + account("b", player)),
                                   file(account("b", player + ", " + player)), file(account("c", player))};
    for (const std::string& text : damaged)
    {
        // Overwrites what the server of the round before has saved, so that each start meets the
        // next damaged text.
        folder.Write("accounts.json", text);
        LocalServer server({}, folder.Path());
        server.Run(AddPlayer);
    }
    for (size_t i = 0; i < std::size(damaged); ++i)
    {
        // The names run accounts.damaged, accounts.damaged2 and so on up to 5. Each holds its text
        // unchanged, so a later file hasn't replaced an earlier one.
        EXPECT_EQ(folder.Read("accounts.damaged" + (i == 0 ? "" : std::to_string(i + 1))), damaged[i]);
    }
    LocalServer server({}, folder.Path());
    // The server that put the last file aside must have saved a good one in its place.
    server.WithPlayer("a", [](const LocalServer::Player& player) { EXPECT_EQ(player.name, "阿福"); });
}

TEST(LocalServerMemory, RemovesWhatAKilledServerHasHalfSaved)
{
    const TestFolder folder;
    // Resembles a leftover by its name but isn't one, and has to stay.
    folder.Write("accounts.json.backup", "{}");
    // Dies in the middle of writing: the flush brings half the text to the disk, and _exit ends
    // the process without destructors, so nothing tidies up. The return is there for the lambda's
    // type.
    const auto saveAndDie = [](std::ostream& output)
    {
        output << "{\"accounts\"" << std::flush;
        _exit(7);
        return std::string();
    };
    // The death happens in a child process, while the folder on the disk is shared with the test.
    EXPECT_EXIT((void)engine::Files::Write(folder.Path() / "accounts.json", saveAndDie), testing::ExitedWithCode(7),
                "");
    // The backup and the half-written file. Without the latter, the start below would have nothing
    // to remove.
    ASSERT_EQ(engine::Files::List(folder.Path()).size(), 2);
    LocalServer({}, folder.Path()).Run(AddPlayer);
    EXPECT_THAT(engine::Files::List(folder.Path()),
                testing::ElementsAre(folder.Path() / "accounts.json", folder.Path() / "accounts.json.backup"));
}

TEST(LocalServerMemory, DoesNotBeginAnewWhenItCannotOpenTheFile)
{
    const TestFolder folder;
    std::filesystem::create_symlink("accounts.json", folder.Path() / "accounts.json"); // leads nowhere but to itself
    // Something bears the name but can't be opened, which is not the same as a first start.
    // Beginning with no accounts would end in replacing what is there.
    EXPECT_THROW(LocalServer({}, folder.Path()), std::runtime_error);
    EXPECT_TRUE(std::filesystem::is_symlink(folder.Path() / "accounts.json"));
}

TEST(LocalServerMemory, LeavesTheFileOfANewerVersionAlone)
{
    const TestFolder folder;
    LocalServer({}, folder.Path()).Run(AddPlayer);
    const std::string saved =
        std::regex_replace(folder.Read("accounts.json"), std::regex(R"("version":\d+)"), R"("version":999)");
    folder.Write("accounts.json", saved);
    EXPECT_THROW(LocalServer({}, folder.Path()), std::runtime_error);
    EXPECT_EQ(folder.Read("accounts.json"), saved);
    // The file isn't put aside as damaged either; it stays the one file in the folder, with its
    // text untouched.
    EXPECT_EQ(engine::Files::List(folder.Path()).size(), 1);
}

TEST(LocalServerMemory, ContestsPayOnceHoweverOftenItStartsOnADate)
{
    const TestFolder folder;
    const auto mailsOn = [&](const std::string& date)
    {
        const localserver::Server server({.data = folder.Path(), .date = date});
        size_t mails = 0;
        server.Run(
            [&](LocalServer::World& world)
            {
                // The first call adds the player. Later ones find him in the file, with the mails
                // he had.
                if (!world.FindAccount("a"))
                {
                    AddPlayer(world);
                }
                mails = world.FindPlayer("a", 1)->states.Get<localserver::Mailbox>().mails.size();
            });
        return mails;
    };
    const size_t first = mailsOn("2030-06-12");
    // Starting again on the same date must not pay the same contests twice.
    EXPECT_EQ(mailsOn("2030-06-12"), first);
    // Two weeks on, contests have ended in between, so new mails come, and again once.
    const size_t later = mailsOn("2030-06-26");
    EXPECT_GT(later, first);
    EXPECT_EQ(mailsOn("2030-06-26"), later);
}

TEST(LocalServerMemory, BeginsADayForEachPlayerOnce)
{
    LocalServer server;
    std::vector<std::string> days;
    server.Run(
        [&](LocalServer::World& world)
        {
            // The clock is set before the players are added, so their last day is 30 December.
            world.clock.Set("2026-12-30T12:00:00");
            // Notes for whom a day begins and how many days lie since his last one. The red point
            // gives the client a message to wait for.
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
    // Takes the red points of the login first, so that the next ones awaited come from midnight.
    client.Await(MsgDef::MSG_RED_POINT);

    // One second before midnight; the server has to notice the new day without a request.
    server.Run([](LocalServer::World& world) { world.clock.Set("2026-12-30T23:59:59"); });
    client.Await(MsgDef::MSG_RED_POINT); // midnight comes by itself
    server.Run([](LocalServer::World& world) { world.clock.Set("2027-01-02"); });
    // The second player isn't connected and has missed the midnight, so his day begins when this
    // is called.
    server.WithPlayer("b", [](LocalServer::Player& player) { player.BeginDay(); });
    server.Run(
        [&](LocalServer::World& world)
        {
            // The first player has gone from the 30th to the 31st and from there to 2 January, 1
            // and 2 days. The second takes all 3 at once, with one call and not three.
            EXPECT_EQ(days, (std::vector<std::string>{"a_1 after 1", "a_1 after 2", "b_1 after 3"}));
            EXPECT_THROW(world.clock.Set("tomorrow"), std::invalid_argument);
        });
}
