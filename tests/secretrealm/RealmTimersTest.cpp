/*
 * Steps the game's time to check that a realm's countdown can be cancelled and taken up again, and
 * that a repeating tip ends for good when its label is hidden.
 */
#include "engine/scene/SceneObject.h"
#include "guild/secretrealm/GroupSecretCD.h"
#include "support/EngineTest.h"

#include <string>

using engine::SceneObject;

TEST_F(EngineTest, ARealmsCountdownCanStopAndGoOn)
{
    auto* const countdown = SceneObject::Create("Time")->Add<GroupSecretCD>();
    std::string told;
    countdown->ResetCDTime(
        3, [&](int32_t left) { told += std::to_string(left); }, [&] { told += " over"; });
    StepFor(1.05f);
    countdown->CancelTimer();
    StepFor(3);
    EXPECT_EQ(told, "32");
    // Going on tells the 2 once more, then 1 and 0: "32" and "210" make "32210".
    countdown->ReaptingTick();
    StepFor(5);
    EXPECT_EQ(told, "32210 over");
}

TEST_F(EngineTest, ATipIsFreshEachSecondWhileItShows)
{
    SceneObject* const label = SceneObject::Create("Tip");
    int32_t times = 0;
    auto* const tip = label->Add<GroupSecretTips>();
    tip->InfiniteCD([&] { ++times; });
    EXPECT_EQ(times, 1);
    StepFor(2.05f);
    EXPECT_EQ(times, 3);
    label->SetActive(false);
    StepFor(2);
    label->SetActive(true);
    StepFor(2);
    EXPECT_EQ(times, 3);
}
