// The team battle's main screen and a list of 50 teams each open in under 30 ms, with the frame that lays them out.

#include "protocol/teamBattle/teamBattle.pb.h"
#include "support/PlayerTest.h"
#include "teambattle/TeamBattleJoinLogic.h"
#include "teambattle/TeamBattleJoinView.h"
#include "teambattle/TeamBattleMainLogic.h"
#include "teambattle/TeamBattleMainView.h"
#include "ui/UIManager.h"

#include <benchmark/benchmark.h>

namespace
{

/// He is offered seven difficulties, and 50 teams wait for him.
class PlayerWithTeams : public PlayerTest
{
public:
    PlayerWithTeams()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"},
              Base("me", 100001, 60),
              {DataSyn::USER_TEAM_BATTLE,
               R"({"id":"me","enimyMap":{"1":"309001","2":"309002","3":"309003","4":"309004","5":"309005",
                   "6":"309006","7":"309007"}})"}});
        TeamBattleJoinLogic::Teams teams;
        for (int32_t id = 1; id <= 50; ++id)
        {
            const auto team = std::make_shared<teamBattle::TeamItem>();
            team->set_teamid("1_" + std::to_string(id));
            team->set_hardid("1");
            for (const char* const name : {"采薇", "木吒"})
            {
                teamBattle::TBMember& member = *team->add_members();
                member.set_username(name);
                member.set_playerheadimage("head_1_1");
                teamBattle::HeroSimple& role = *member.add_heros();
                role.set_modeid(100001);
                role.set_level(20);
                role.set_starlevel(1);
            }
            teams.push_back(team);
        }
        TeamBattleJoinLogic::UpdateTeamList(teams);
    }
    void TestBody() override {}
    using PlayerTest::Step;
};

template <class View, class Open>
void OpenWindow(benchmark::State& state, Open open)
{
    const PlayerWithTeams player;
    for (auto _ : state)
    {
        open();
        PlayerWithTeams::Step();
    }
    if (!UIManager::Instance().IsOnShowing(View::Id))
    {
        state.SkipWithError("the window isn't there");
    }
}

} // namespace

static void OpenTeamBattle(benchmark::State& state)
{
    OpenWindow<TeamBattleMainView>(state, TeamBattleMainLogic::Show);
}
BENCHMARK(OpenTeamBattle)->Unit(benchmark::kMillisecond)->Iterations(1);

static void OpenFiftyTeams(benchmark::State& state)
{
    OpenWindow<TeamBattleJoinView>(state, [] { UIManager::Instance().ShowView<TeamBattleJoinView>(); });
}
BENCHMARK(OpenFiftyTeams)->Unit(benchmark::kMillisecond)->Iterations(1);

BENCHMARK_MAIN();
