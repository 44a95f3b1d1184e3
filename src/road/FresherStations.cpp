/*
 * Takes the reward of one goal for new roles and then looks at the final reward without taking it.
 * The goal must be reached already and its gift not yet taken.
 */
#include "road/Station.h"
#include "welfare/fresher/FrshActDataHolder.h"

using engine::Routine;

namespace
{

Routine ReachAGoal(Traveller& player)
{
    co_await player.Click("BtnActivity");
    co_await player.See(ViewID::FrshAct);
    co_await player.Picture("goals for new roles");
    co_await player.Click("UI_FrshAct/offset/ListView/ContentView/Goal_1/reward");
    // Goal_1 in the path and the 1 given to Find have to mean the same goal, and its data must
    // have arrived, as the result isn't checked for null.
    co_await player.See("the goal's reward", [] { return FrshActDataHolder::Instance().Find(1)->IsGiftTaken(); });
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Click("UI_FrshAct/offset/Button2");
    co_await player.Picture("final reward");
    co_await player.Click("UI_FrshAct/offset/FinalReward/BtnIntroduce");
    co_await player.See(ViewID::FrshActFinalReward);
    co_await player.Picture("stages of the final reward");
    co_await player.Click("UI_FrshActFinalReward/offset/Btn_Close");
    co_await player.Click("UI_FrshAct/offset/CloseBtn");
}

} // namespace

std::vector<Station> FresherStations()
{
    return {{.name = "reaching a goal for new roles", .play = ReachAGoal}};
}
