// With 60 heroes the peak arena's lineup opens in under 40 ms. A tap on one who was shown before takes under 2 ms and
// makes no object.

#include "SixtyHeroes.h"
#include "engine/ui/EventListener.h"
#include "peakarena/EmbattleLogic.h"
#include "peakarena/UIEmbattle.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"

#include <benchmark/benchmark.h>

namespace
{

using PeakArenaService::TeamRecord;

/// Three teams, each with a free place, who meet three others.
class PeakTeams : public SixtyHeroes
{
public:
    PeakTeams()
    {
        for (int32_t team = 0; team < 3; ++team)
        {
            own.push_back(std::make_shared<TeamRecord>());
            own.back()->Message().set_teamid(team + 1);
            enemy.push_back(std::make_shared<TeamRecord>());
            Fill(*enemy.back()->Message().mutable_player());
            for (int32_t position = 1; position <= 3; ++position)
            {
                own.back()->AddHeroIdAndPosition({"h" + std::to_string(team * 3 + position), position});
                Fill(*enemy.back()->Message().add_heros());
            }
        }
    }

    EmbattleData::Teams own;
    EmbattleData::Teams enemy;

private:
    static void Fill(PeakArenaService::HeroData& hero)
    {
        hero.set_templeteid("201001_1");
        hero.set_qualityid("3_1");
    }
};

} // namespace

static void OpenThePeakLineup(benchmark::State& state)
{
    const PeakTeams teams;
    EmbattleLogic::Create(teams.own, teams.enemy)->ShowEmbattleView(); // loads its templates
    for (auto _ : state)
    {
        state.PauseTiming();
        EmbattleLogic::CloseView();
        PeakTeams::Step();
        state.ResumeTiming();
        EmbattleLogic::Create(teams.own, teams.enemy)->ShowEmbattleView();
    }
}
BENCHMARK(OpenThePeakLineup)->Unit(benchmark::kMillisecond);

static void TapAHeroOfThePeakLineup(benchmark::State& state)
{
    const PeakTeams teams;
    const auto lineup = EmbattleLogic::Create(teams.own, teams.enemy);
    lineup->ShowEmbattleView();
    engine::SceneObject* const head =
        engine::SceneObject::Find("UI_PeakEmbattle/YingXiong/Scroll View/Table")->Child(1);
    const auto tap = [head]
    {
        const auto click = engine::EventListener::Get(*head).onClick; // it sets another one
        click(*head);
    };
    tap(); // makes his model
    if (lineup->Data().GetHeroCnt(0) != 4)
    {
        return state.SkipWithError("he doesn't come");
    }
    const size_t before = ObjectCount("UI_PeakEmbattle");
    for (auto _ : state)
    {
        tap(); // out of the team, or into it
    }
    if (ObjectCount("UI_PeakEmbattle") != before)
    {
        state.SkipWithError("objects were made");
    }
}
BENCHMARK(TapAHeroOfThePeakLineup)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
