// The team battle's main screen, a list of 50 teams, and the team's room when its models were shown before each open in
// under 30 ms, with the frame that lays them out.
// After twenty won waves with their way back the client holds as many objects as after the second.

#include "ManyTimes.h"
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "core/LoadSceneLogic.h"
#include "core/SceneHelper.h"
#include "localserver/services/TeamBattleTeams.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "support/PlayerTest.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleChallengeLogic.h"
#include "teambattle/TeamBattleChallengeView.h"
#include "teambattle/TeamBattleEntry.h"
#include "teambattle/TeamBattleJoinLogic.h"
#include "teambattle/TeamBattleJoinView.h"
#include "teambattle/TeamBattleMainLogic.h"
#include "teambattle/TeamBattleMainView.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIManager.h"

#include <benchmark/benchmark.h>

namespace
{

/// He is offered seven difficulties, and 50 teams wait for him.
class PlayerWithTeams : public PlayerTest
{
public:
    // The player's own data comes first, then the teams, which go straight to the join logic
    // without a server. No window is open yet, so the benchmarks measure the first opening.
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
            // A new object for each team, because the list keeps pointers: reusing one would show
            // the last team fifty times. The ids run from 1_1 to 1_50, each team with two members
            // of one hero.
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

// Plays against the local server, unlike the player above, whose data is made up on the spot. One
// object can win wave after wave, as each ends where it began, in the city.
class TeamMate : public Tapping<>
{
public:
    using ServerTest::StepFor;

    /// From the city and back to it; without a team he founds one.
    void WinAWave()
    {
        // The first wave founds the team. Later ones find its id and go on with it.
        if (Fighter()->teamID.empty())
        {
            FoundTeam();
        }
        // The wave is asked for anew each time, since a win moves it on. Boss and team have to be
        // set before the fight begins.
        TeamBattleModulesData::Instance().SetModuleBossId("1", Fighter()->NextWave(), Fighter()->teamID, "309001");
        TeamBattleEntry::BeginFight();
        // The battle loads over several frames. Its units are the sign that it stands, and two
        // more seconds let it get going.
        StepUntil([] { return !Battle::Current().units.GetPlayerList().empty(); }, Frame);
        StepFor(2);
        // Read before the result is handed in. Taken afterwards, it might already include the win,
        // and the wait for a higher score would never end.
        const int32_t score = Fighter()->score;
        // The win is declared, not fought out, so a wave takes about the same time whatever the
        // units do.
        BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Win, true);
        StepUntil([&] { return Fighter()->score > score; }, Frame);
        Tap("UI_TeamBattleWin/Win/ToIndex");
        // Being in the main scene isn't enough: the loading must be over too, or the next wave
        // would start in the middle of it.
        StepUntil([] { return SceneHelper::IsInMainScene() && InterLayer::LoadSceneLogic::Loading().empty(); }, Frame);
        StepFor(1);
    }
    /// The server's answers don't count.
    static void OpenRoom()
    {
        // Steps a single frame and waits for nothing. CloseRoom collects the answers later, while
        // the clock is stopped.
        TeamBattleChallengeLogic::Show("1", "309001", 1);
        Step();
    }
    static void CloseRoom()
    {
        UIManager::Instance().CloseView<TeamBattleChallengeView>();
        // Without this wait, answers to the last opening could arrive during the next one and be
        // measured with it.
        AwaitAnswers();
    }

    // Asks the holder at every call, so a condition that waits sees the present data and not an
    // old pointer.
    static std::shared_ptr<UserTeamBattleData> Fighter() { return UserTeamBattleDataHolder::Instance().get(); }

    // Returns when the team has three members both benchmarks can work with. It is const because
    // it changes the server and the shared holders, not this object.
    void FoundTeam() const
    {
        AtServer(
            [](LocalServer::Player& player)
            {
                // This is a copy, so the changed count reaches the server only through
                // StoreTeamFighter.
                UserTeamBattleData fighter = localserver::TeamFighterOf(player);
                fighter.finishedHardMap["1"].finishTimes = 0; // as on a new day
                localserver::StoreTeamFighter(player, fighter);
            });
        teamBattle::TeamBattleReqMsg request;
        request.set_reqtype(teamBattle::CREATE_TEAM);
        request.set_hardid("1");
        NetMsg_TeamBatlle::SendCreateTeam(request);
        // Two things have to arrive: the team's id in the player's own data, and the team itself.
        // The next lines use the team without asking whether it is there.
        StepUntil([] { return !Fighter()->teamID.empty() && TBTeamItemHolder::Instance().get(); });
        TBTeamItemHolder::Instance().GuildAddRobot();
        // The other places are filled by the server, so the number of members is awaited, not
        // assumed.
        StepUntil([] { return TBTeamItemHolder::Instance().get()->teamMembers.size() == 3; });
    }
};

// View names the window that must be there at the end, and open is whatever brings it up. Nothing
// closes the window between passes, so a second pass would measure showing an open window. The
// benchmarks that use this therefore fix the passes at one.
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
    // Opens the view directly. The teams it lists were put in place by the constructor.
    OpenWindow<TeamBattleJoinView>(state, [] { UIManager::Instance().ShowView<TeamBattleJoinView>(); });
}
BENCHMARK(OpenFiftyTeams)->Unit(benchmark::kMillisecond)->Iterations(1);

static void OpenTheRoom(benchmark::State& state)
{
    const TeamMate player;
    player.FoundTeam();
    // An opening that isn't measured, with a second to settle, so that the models have been shown
    // before the first measured pass.
    TeamMate::OpenRoom();
    TeamMate::StepFor(1);
    for (auto _ : state)
    {
        state.PauseTiming();
        // Closes the room of the pass before, or the one opened above, and takes in its answers
        // off the clock.
        TeamMate::CloseRoom();
        state.ResumeTiming();
        TeamMate::OpenRoom();
    }
    // Asks for a member's information inside the room, so an empty room fails even if its window
    // is open.
    if (!UiDriver::IsShown("UI_TeamBattleTeam/offset/Table/Item2/PlayerInfo"))
    {
        state.SkipWithError("the team isn't there");
    }
}
BENCHMARK(OpenTheRoom)->Unit(benchmark::kMillisecond);

static void WinTwentyWaves(benchmark::State& state)
{
    TeamMate player;
    DoManyTimes(state, 20, [&player] { player.WinAWave(); });
}
// One pass is enough, since it already contains the twenty waves.
BENCHMARK(WinTwentyWaves)->Unit(benchmark::kSecond)->Iterations(1);

BENCHMARK_MAIN();
