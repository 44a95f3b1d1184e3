#pragma once

#include "engine/scene/Scene.h"
#include "support/ServerTest.h"

#include <string>

/// A player of level 20 and VIP 1 at a server whose date the test sets.
class WelfareTest : public ServerTest
{
protected:
    explicit WelfareTest(int32_t command) : m_command(command)
    {
        AtServer([](LocalServer::Player& player) { player.SetVip(1); });
        StepUntil([] { return Player().Vip() == 1; });
        Views().ShowDefaultView();
    }

    /// How often the client has sent the feature's command.
    int32_t SentCount() const { return ServerTest::SentCount(m_command); }

    /// And waits until the server has answered all that it was asked.
    static void Click(const std::string& path)
    {
        UiDriver::Click(path);
        Settle();
    }
    static void Settle()
    {
        StepFor(0.5f);
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        StepFor(0.3f);
    }
    /// Until the pop-up has presented all that there is.
    static void AwaitReward()
    {
        StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
        StepFor(3);
    }
    static void CloseReward()
    {
        AwaitReward();
        Click("UI_RewardInfo/BtnReward");
    }

private:
    const int32_t m_command;
};
