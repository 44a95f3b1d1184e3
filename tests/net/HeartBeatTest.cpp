/*
 * Drives the game controller with hand-made frames while the engine's time scale is 0 and reads at
 * the server's end what arrives, so the beat has to follow the length of the frames and not the
 * scaled time.
 */
#include "NetTest.h"

#include "core/CoreHooks.h"
#include "core/GameController.h"
#include "engine/time/Clock.h"
#include "net/NetworkTaskMgr.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"
#include "startup/NetMsg_Login.h"

TEST_F(NetTest, TheServerHearsAHeartBeatEvery30SecondsEvenWhileTheGameStands)
{
    CoreHooks::Instance().sendHeartBeat = NetMsg_Login::HeartBeat;
    GameController& controller = GameController::Instance();
    controller.FirstLogin();
    engine::Clock::SetTimeScale(0);
    const auto frame = [&](float seconds)
    {
        Step(seconds);
        controller.Update();
    };
    frame(31);
    EXPECT_EQ(Trace(), "") << "nothing is sent without a connection";

    Connect();
    // Marks the start: a beat sent before it would be read first below.
    NetworkTaskMgr::Instance().SendEmptyMessage(MsgDef::MSG_ROLE);
    for (int beat = 0; beat < 2; ++beat)
    {
        // Each round lasts 30.1 seconds, just over the interval, so two rounds bring two beats.
        frame(29.9f);
        frame(0.2f);
    }
    EXPECT_EQ(server.Read().header().command(), MsgDef::MSG_ROLE) << "nothing came before it";
    EXPECT_EQ(server.Read().header().command(), MsgDef::MSG_HeartBeat);
    EXPECT_EQ(server.Read().header().command(), MsgDef::MSG_HeartBeat);
    controller.OnDestory();
    CoreHooks::Instance() = {};
}
