/*
 * Logs the player in at a server that the test owns and steers both sides from there. Work on the
 * server's world goes through server.Run, where the hook also records each request, while the
 * client moves on only as frames are stepped. The two clocks are set as a pair, and recorded
 * requests can be read back by their command.
 */
#include "support/ServerTest.h"

#include "engine/time/Clock.h"
#include "maincity/MainViewNewLogic.h"
#include "net/NetworkConnectorMgr.h"
#include "net/NetworkHooks.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"
#include "protocol/request/request.pb.h"
#include "support/GameEntry.h"
#include "support/Hex.h"
#include "support/UiDriver.h"
#include "util/TimeUtil.h"

ServerTest::ServerTest()
{
    server.Run(
        [this](LocalServer::World& world)
        {
            world.clock.Stop(); // the client's goes on with the frames, not with the time that a machine takes for them
            world.AddPlayer(world.AddAccount("me", "1"), 1, "阿福", 1, 20).SetVip(9);
            world.onRequest = [this](const auto&, const request::Request& request)
            { m_sent[request.header().command()].push_back(request.body().serialized_content()); };
        });
    NetworkHooks::Instance().accountId = [] { return "me"; }; // by which the client connects again
    NetworkHooks::Instance().zoneId = [] { return 1; };
    bool isIn = false;
    EnterGame(server, "me", [&] { isIn = true; });
    StepUntil([&] { return isIn; });
    KnowFeatures();
    // With no seconds to add, the server's stopped clock keeps its value and the client is given
    // the same one, so both start equal.
    PassTime();
    log.Clear(); // connecting leaves lines there
}

ServerTest::~ServerTest()
{
    Logout();
    // Brings the client's server time back to the engine's clock, since a date set by this test
    // would otherwise still hold in the next.
    TimeUtil::SetServerTime(engine::Clock::NowMilliseconds());
}

void ServerTest::SetDate(const std::string& date) const
{
    SetClocks([&](localserver::Clock& clock) { clock.Set(date); });
}

void ServerTest::PassTime(int64_t seconds) const
{
    SetClocks([&](localserver::Clock& clock) { clock.Set(clock.Now() + seconds * 1000); });
}

void ServerTest::SetClocks(const std::function<void(localserver::Clock&)>& set) const
{
    int64_t now = 0;
    // The time is read back after the change, so the client gets what the server's clock really
    // holds. This relies on Run returning only when the work is done.
    server.Run(
        [&](LocalServer::World& world)
        {
            set(world.clock);
            now = world.clock.Now();
        });
    TimeUtil::SetServerTime(now);
}

void ServerTest::AwaitAnswers()
{
    bool isAnswered = false;
    RequestSender::SendMessage<NoticeMsg::NoticeResponse>(
        MsgDef::MSG_NOTICE, NoticeMsg::NoticeRequest(), [&](const auto&) { isAnswered = true; }, {}, true);
    StepUntil([&] { return isAnswered; });
}

void ServerTest::ConnectAgain()
{
    NetworkConnectorMgr::Instance().showConnectErrorTips();
    StepFor(0.3f);
    UiDriver::Click("UI_MsgBox/offset/MiddleButton");
    AwaitAnswers();
}

void ServerTest::ShowMainScreen()
{
    MainViewNewLogic::Instance().ShowMainView(MainViewNewOpenStateEnum::Normal);
    StepFor(0.5f); // it moves in
}

std::string ServerTest::Sent(int32_t command) const
{
    std::string content;
    // Copied within Run, as the server's thread may be adding to the map. A command gets its entry
    // with its first request, so back() finds one whenever contains() is true.
    server.Run([&](LocalServer::World&) { content = m_sent.contains(command) ? m_sent.at(command).back() : ""; });
    return Hex(content);
}

int32_t ServerTest::SentCount(int32_t command) const
{
    size_t count = 0;
    server.Run([&](LocalServer::World&) { count = m_sent.contains(command) ? m_sent.at(command).size() : 0; });
    return static_cast<int32_t>(count);
}
