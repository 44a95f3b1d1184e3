#pragma once

#include "support/LocalServer.h"
#include "support/PlayerTest.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

/// The client with its real content, and its player logged in at a server of the test's own. He has the account "me"
/// and is at level 20 and VIP 9; what else he has is in localserver/NewPlayer.cpp. A test goes in as he does, and
/// has the server's answers a few frames later:
///
///     ShowMainScreen();
///     UiDriver::Click("BtnSevenDays");
///     StepFor(0.5f);
///     UiDriver::Click("UI_DailyGift/Scroll View/Grid/item0/btn_get/Background");
///     StepFor(0.5f);
///     EXPECT_EQ(Player().Coin(), 210'000);
class ServerTest : public PlayerTest
{
protected:
    ServerTest();
    ~ServerTest() override;

    /// Looks at or changes what the server knows of him. The client hears of it in the next frames, one message in
    /// each.
    void AtServer(const std::function<void(LocalServer::Player&)>& work) const { server.WithPlayer("me", work); }

    /// At the server and here: "2026-12-31T23:59:50", or the day alone.
    void SetDate(const std::string& date) const;
    /// From the server's date on, on both sides: the client's alone goes on with each frame.
    void PassTime(int64_t seconds = 0) const;

    /// Until all that was asked so far is answered: answers come in the order of their requests. For what must not have
    /// happened.
    static void AwaitAnswers();
    /// After a break of the line, by the box that asks him.
    static void ConnectAgain();

    /// From its buttons a test goes in. There is no news on it and no city behind it.
    static void ShowMainScreen();

    /// The last request that the server got for a command, as "08 01 ff"; empty when there was none.
    std::string Sent(int32_t command) const;
    /// How many requests it got for a command.
    int32_t SentCount(int32_t command) const;

private:
    void SetClocks(const std::function<void(localserver::Clock&)>& set) const;

    std::map<int32_t, std::vector<std::string>> m_sent; // by command; belongs to the server's thread

protected:
    LocalServer server;
};
