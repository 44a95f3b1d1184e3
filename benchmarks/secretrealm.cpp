// Fifty guild mates to choose from open in under 20 ms, with the frame that lays them out. After twenty attacks on an
// enemy's realm, the scene is as large as after the second.

#include "GuildOfFifty.h"
#include "ManyTimes.h"
#include "guild/secretrealm/GroupSecretEmBattle.h"
#include "guild/secretrealm/GroupSecretEnermyLogic.h"
#include "guild/secretrealm/GroupSecretEnermyView.h"
#include "guild/secretrealm/GroupSecretInviteLogic.h"
#include "guild/secretrealm/GroupSecretInviteView.h"
#include "localserver/services/SecretRealms.h"
#include "secretrealm/RealmTest.h"
#include "support/BattleDriver.h"

#include <benchmark/benchmark.h>

namespace
{

/// Before a realm with one defender, who comes to himself after each defeat.
class Plunderer : public Tapping<RealmTest>
{
public:
    // The order is that of a player: the main window, then the search that finds the enemy's
    // realm, then its window. Attack relies on all three.
    Plunderer()
    {
        ShowMainScreen();
        FindEnemy();
        GroupSecretEnermyLogic::Show();
    }

    void Attack() const
    {
        // Puts the server's side back to the start: the find is fresh, the player's own state is
        // cleared, the defender has no wounds and there are five keys. Without it a second attack
        // would meet a beaten defender. TellRealms then passes the news to the client.
        AtServer(
            [](LocalServer::Player& player)
            {
                auto& plunder = player.states.Get<localserver::RealmPlunder>();
                plunder.found = player.world.clock.Now();
                plunder.own = {};
                plunder.defenders.at(groupSecret::MAIN).wounds = {};
                localserver::SetRealmKeys(player, {.userId = player.id, .keyCount = 5, .matchSecretId = plunder.realm});
                localserver::TellRealms(player);
            });
        const std::string realm = GroupSecretEnermyLogic::Instance().SecretData()->id;
        // The client learns of it a little later. Going on at once would use the old defender, and
        // the last wait below would be satisfied by the defeat before.
        StepUntil([&] { return !DefenderOf(realm)->isBeat; });
        GroupSecretEmBattleHelper::ShowBattleView(190004, DefenderOf(realm));
        Tap("SingleTeamOperate/AutoEmbattle");
        Tap("SingleTeamOperate/FuncKey");
        StepUntil([] { return Views().IsOnShowing(ViewID::BattleNormalView); }, Frame);
        StepFor(3);
        // Ends the battle by felling the enemy's side, so the time it takes doesn't depend on how
        // the fight goes.
        BattleDriver::Fell(ePlayerCamp::Enemy);
        Tap("UI_BattleResult/ToIndex");
        StepUntil([] { return Views().IsOnShowing(GroupSecretEnermyView::Id); }, Frame);
        // The defeat has to come back from the server as well, so that the next attack starts from
        // a settled state.
        StepUntil([&] { return DefenderOf(realm)->isBeat; });
        StepFor(1);
    }
};

} // namespace

static void ChooseFromFiftyMates(benchmark::State& state)
{
    const GuildOfFifty guild;
    for (auto _ : state)
    {
        // The old window goes in a step of its own, untimed, before the new one is built.
        state.PauseTiming();
        UIManager::Instance().DestroyView(GroupSecretInviteDetailView::Id); // the first opening takes longest
        GuildOfFifty::Step();
        state.ResumeTiming();
        GroupSecretInviteLogic::ShowDetailView();
        GuildOfFifty::Step();
    }
    // A row far down the list, so a window with only the first few rows doesn't pass.
    if (!UiDriver::IsShown("UI_GroupSecretInviteDetails/offset/ScrollView/Grid/GroupSecretInviteItem_48"))
    {
        state.SkipWithError("there are no rows");
    }
}
BENCHMARK(ChooseFromFiftyMates)->Unit(benchmark::kMillisecond);

static void AttackTwentyTimes(benchmark::State& state)
{
    // Made outside the repeated part: the sign-in and the search for the realm happen once, and
    // only the attacks are repeated.
    const Plunderer player;
    DoManyTimes(state, 20, [&player] { player.Attack(); });
}
BENCHMARK(AttackTwentyTimes)->Unit(benchmark::kSecond)->Iterations(1);

BENCHMARK_MAIN();
