// On which day a sensible player first wins what, when he has so many minutes a day. All fights are real ones, so it
// takes minutes; `--benchmark_filter=minutes:10/` plays the shorter month alone.

#include "Arenas.h"
#include "Campaign.h"
#include "Challenges.h"
#include "Client.h"
#include "Fights.h"
#include "Game.h"
#include "Growth.h"

#include <benchmark/benchmark.h>
#include <iostream>
#include <vector>

namespace balance
{

namespace
{

/// Plays as well as somebody who knows the game, and never charges.
class SensiblePlayer
{
public:
    explicit SensiblePlayer(int32_t minutes) : m_minutes(minutes) {}

    /// Whoever has an hour a day or more comes four times.
    void Play(int32_t days)
    {
        const std::vector<int32_t> hours = m_minutes < 60 ? std::vector{12} : std::vector{10, 12, 18, 21};
        for (int32_t day = 1; day <= days; ++day)
        {
            for (const int32_t hour : hours)
            {
                m_game.Enter(day, hour, 60.0 * m_minutes / static_cast<double>(hours.size()));
                if (hour == hours.front())
                {
                    BeginDay(m_game);
                }
                Visit(hour == hours.back());
            }
        }
        for (const std::string& request : m_game.Refused())
        {
            std::cout << "refused all month: " << request << std::endl;
        }
    }

private:
    void Visit(bool isLastToday)
    {
        Grow(m_game);
        PlayCampaign(m_fights);
        PlayTrials(m_fights);
        ClimbBattleTower(m_fights);
        ClimbTower(m_fights);
        FightInWar(m_fights);
        if (isLastToday)
        {
            m_arenas.FightInArena();
            m_arenas.FightInPeakArena();
        }
        HuntBosses(m_fights);
        FightInTeams(m_fights);
        Grow(m_game);
    }

    const int32_t m_minutes; // a day
    Client m_client;
    Game m_game;
    Fights m_fights{m_client, m_game};
    Arenas m_arenas{m_fights};
};

void Month(benchmark::State& state)
{
    for (auto _ : state)
    {
        SensiblePlayer(static_cast<int32_t>(state.range(0))).Play(30);
    }
}
BENCHMARK(Month)->ArgName("minutes")->Arg(100)->Arg(10)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace

} // namespace balance

BENCHMARK_MAIN();
