#pragma once

#include "engine/scene/SceneObject.h"
#include "support/ServerTest.h"
#include "support/UiDriver.h"
#include "ui/UIManager.h"

#include <benchmark/benchmark.h>
#include <cstdint>
#include <string>

/// A player at a server, who taps through a whole fight: `class Climber : public Tapping<>`, or on another fixture.
template <class Player = ServerTest>
class Tapping : public Player
{
public:
    void TestBody() override {}

protected:
    /// Until it can be used: the server has answered.
    static void Await(const std::string& path)
    {
        Player::StepUntil(
            [&] { return !UIManager::Instance().IsOnShowing(ViewID::NewUIWaiting) && UiDriver::IsShown(path); },
            Player::Frame);
    }
    static void Tap(const std::string& path)
    {
        Await(path);
        Player::StepFor(0.5f);
        UiDriver::Click(path);
    }
};

/// Does it so often. The benchmark fails when more objects are left after the last time than after the second.
template <class F>
void DoManyTimes(benchmark::State& state, int32_t times, F work)
{
    const auto count = [] { return static_cast<double>(engine::SceneObject::FindAll<engine::Component>().size()); };
    for (auto _ : state)
    {
        double before = 0;
        for (int32_t time = 1; time <= times; ++time)
        {
            work();
            before = time == 2 ? count() : before;
        }
        const double grown = count() - before;
        state.counters["grown"] = grown;
        if (grown > 0)
        {
            state.SkipWithError("something has grown");
        }
    }
}
