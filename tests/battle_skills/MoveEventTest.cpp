/*
 * Tests the effects that move units: knocks, pulls, runs, rushes, flashes and shakes. AddEvent
 * hangs an inactive effect on a unit, the test sets its fields and target, and switching the
 * effect on starts the motion while switching it off ends or breaks it off. WayOf does this in one
 * go and returns how far the unit got. Many tests run an effect twice, because the same object is
 * used again and must start afresh. Hero and monster begin 6 units apart on the x axis.
 */
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/skills/PullAround.h"
#include "battle/skills/ShakeTransform.h"
#include "battle/skills/TargetBeenPushed.h"
#include "battle/skills/TargetMove.h"
#include "battle/skills/TargetMoveBack.h"
#include "battle/skills/TargetMoveFlashInto.h"
#include "battle/skills/TargetMoveNearest.h"
#include "battle/skills/TargetMoveRush.h"
#include "battle/skills/TargetRushAllDirection.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/HitDataCache.h"
#include "battle/units/PlayerMgr.h"
#include "core/UIEventMgr.h"
#include "support/BattleTest.h"

#include <cmath>

using engine::SceneObject;
using engine::Vec3;

/// Effects that move units: each on a unit, switched off until the test shows it.
class MoveEventTest : public BattleTest
{
protected:
    // SetWalls replaces a hook of the global instance, which would otherwise reach into later
    // tests.
    ~MoveEventTest() override { BattleHooks::Instance() = m_originalHooks; }

    template <class Event>
    static Event& AddEvent(Character& unit)
    {
        SceneObject* const effect = SceneObject::Create("effect", unit.Owner());
        // Switched off before the component is added, so the motion can't start until the test has
        // set its fields.
        effect->SetActive(false);
        return *effect->Add<Event>();
    }
    /// A hit of the hero that lets his rush push the monster.
    SceneObject& AddPush()
    {
        auto& push = AddEvent<TargetBeenPushed>(monster);
        // The push obeys the rush of the unit named as the source of the hit. The effect itself
        // hangs on the monster.
        push.Owner()->Add<HitDataCache>()->source = &hero;
        return *push.Owner();
    }
    /// Plays it to its end; the unit's way.
    template <class Event>
    static Vec3 WayOf(Character& unit, Event& event, float seconds = 1.5f)
    {
        const Vec3 start = unit.Position();
        event.Owner()->SetActive(true);
        StepFor(seconds);
        event.Owner()->SetActive(false);
        // Measured after the effect was switched off, so anything it puts right at that moment is
        // part of the result.
        return unit.Position() - start;
    }
    static void SetWalls(float x)
    {
        // The walls stand at x and -x. The value is captured by copy because the hook outlives
        // this call.
        BattleHooks::Instance().battleWall = [x](bool isPositiveSide)
        { return std::optional(isPositiveSide ? x : -x); };
    }

    Character& hero = AddHero();
    Character& monster = AddMonster(6);

private:
    const BattleHooks m_originalHooks = BattleHooks::Instance();
};

TEST_F(MoveEventTest, CurvesAreSmoothAndBearAnyTimes)
{
    const TargetMoveForward forward(2, 0.25f, 0.2f);
    // The way grows with the square of the time while speeding up. The top speed is 2 * 2 / 0.25 =
    // 16, reached after 0.2 seconds, so the acceleration is 80 and 0.5 * 80 * 0.1 * 0.1 = 0.4.
    EXPECT_FLOAT_EQ(forward.GetMoveDistance(0.1f), 0.4f);
    EXPECT_FLOAT_EQ(forward.GetMoveDistance(0.2f), 1.6f);
    EXPECT_FLOAT_EQ(forward.GetMoveDistance(0.25f), 2);
    const TargetMoveHeight height(1, 0.5f, 0.3f);
    // Half of the rising time gives a quarter of the height: (0.15 / 0.3) squared.
    EXPECT_FLOAT_EQ(height.GetMoveHeight(0.15f), 0.25f);
    EXPECT_FLOAT_EQ(height.GetMoveHeight(0.3f), 1);
    // The fall lasts from 0.3 to 0.5. Halfway through it a quarter of the height is lost.
    EXPECT_FLOAT_EQ(height.GetMoveHeight(0.4f), 0.75f);
    EXPECT_FLOAT_EQ(height.GetMoveHeight(0.5f), 0);
    for (const float total : {0.0f, 0.5f})
    {
        // Covers a total of 0 and a first part as long as or longer than the whole, where a plain
        // division could give infinity or no number at all.
        for (const float first : {0.0f, 0.5f, 2.0f})
        {
            for (const float time : {0.0f, 0.25f, 0.5f})
            {
                const float way = TargetMoveForward(2, total, first).GetMoveDistance(time);
                const float rise = TargetMoveHeight(1, total, first).GetMoveHeight(time);
                // The bounds also catch a result that isn't a number, because each comparison with
                // it is false.
                EXPECT_TRUE(way >= 0 && way <= 2 && rise >= 0 && rise <= 1) << total << first << time;
            }
        }
    }
}

TEST_F(MoveEventTest, AKnockDrivesBackAndUp)
{
    // The monster faces the hero, so being driven back means moving towards larger x.
    monster.Owner()->SetForward({-1, 0, 0});
    auto& knock = AddEvent<TargetMove>(monster);
    knock.m_move_time = 0.5f;
    knock.m_move_x = 2;
    knock.m_move_height = 1;
    SceneObject& model = *monster.ModelObject();

    knock.Owner()->SetActive(true);
    StepFor(0.3f);
    // The height is on the model, while the unit itself moves along the ground.
    EXPECT_GT(model.LocalPosition().y, 0.5f);
    auto& second = AddEvent<TargetMove>(monster);
    second.m_move_time = 1;
    second.m_move_x = 5;
    second.Owner()->SetActive(true);
    // Paused in mid-air after 0.3 of the 0.5 seconds. The unit must hold its place for the whole
    // second and finish the knock afterwards.
    battle.statusPool.SetStatus(monster, CharacterStatus::Paused, true);
    const Vec3 held = monster.Position();
    StepFor(1);
    EXPECT_EQ(monster.Position(), held);
    battle.statusPool.SetStatus(monster, CharacterStatus::Paused, false);
    StepFor(1);
    // 6 and the 2 of the first knock. The 5 of the second one would have carried it well past 8.
    EXPECT_NEAR(monster.Position().x, 8, 0.1) << "who is in the air can't be knocked again";
    EXPECT_EQ(model.LocalPosition(), Vec3(0));

    knock.Owner()->SetActive(false);
    // The monster stands at 8 now, so a wall at 7 is already behind it.
    SetWalls(7);
    EXPECT_EQ(WayOf(monster, knock), Vec3(0)) << "already beyond the wall";
    // Moves the wall out of the way, so that only the type of the unit can be what keeps the large
    // boss in place.
    SetWalls(100);
    monster.m_playerType = ePlayerType::MONSTER_LARGE_BOSS;
    EXPECT_EQ(WayOf(monster, knock), Vec3(0));
}

TEST_F(MoveEventTest, AKnockThatIsCutShortLeavesNobodyInTheAir)
{
    auto& knock = AddEvent<TargetMove>(monster);
    knock.m_move_time = 0.5f;
    knock.m_move_height = 1;
    // Stopped after 0.3 of 0.5 seconds, while the model is still up. Switching the effect off has
    // to bring it down.
    EXPECT_EQ(WayOf(monster, knock, 0.3f), Vec3(0));
    EXPECT_EQ(monster.ModelObject()->LocalPosition().y, 0);
}

TEST_F(MoveEventTest, NobodyIsLeftInTheSceneOfACloseUpOrBelowTheField)
{
    // The hero's skill takes him to another scene, while he or somebody else is being moved.
    const auto play = [&](Character& moved, auto& event, bool isBegunAbove)
    {
        const auto change = [&](float way)
        { moved.Owner()->SetPosition(moved.Position() + way * BattlePositionHelper::m_manShowSpace); };
        // The three changes add up to nothing in both cases: 0 + 1 - 1 or 1 - 1 + 0. The unit must
        // therefore end at height 0, and an effect that wrote back a height it had remembered from
        // the other scene would show here.
        change(isBegunAbove ? 1 : 0);
        event.Owner()->SetActive(true);
        StepFor(0.2f);
        change(isBegunAbove ? -1 : 1);
        StepFor(0.2f);
        change(isBegunAbove ? 0 : -1);
        StepFor(1);
        event.Owner()->SetActive(false);
        return moved.Position().y;
    };
    monster.Owner()->SetForward({-1, 0, 0});
    auto& knock = AddEvent<TargetMove>(monster);
    knock.m_move_time = 0.5f;
    knock.m_move_x = 2;
    auto& rush = AddEvent<TargetMoveRush>(hero);
    auto& flash = AddEvent<TargetMoveFlashInto>(hero);
    // These times keep the flash under way when the scene changes after 0.2 and 0.4 seconds.
    flash.FlashIntoDelay = 0.1f;
    flash.NeedGoBackStartPosition = true;
    flash.GoBackDelay = 0.2f;
    flash.GoBackDuration = 0.3f;
    auto& shove = *AddPush().Get<TargetBeenPushed>();
    for (const bool isBegunAbove : {false, true})
    {
        EXPECT_EQ(play(monster, knock, isBegunAbove), 0);
        rush.SetTarget(monster, {});
        EXPECT_EQ(play(hero, rush, isBegunAbove), 0);
        flash.SetTarget({&monster}, {});
        EXPECT_EQ(play(hero, flash, isBegunAbove), 0);

        shove.Owner()->SetActive(true);
        hero.Owner()->SetPosition({1, 0, -1});
        Step();
        // No rush is running here, so the test raises the event that a rush would send.
        UIEventMgr::Raise(TargetRushEvent::jump, &hero);
        EXPECT_EQ(play(hero, shove, isBegunAbove), 0);
        // The hero was the one who changed scenes, but the monster, which is being tossed, must
        // not have followed him in height.
        EXPECT_EQ(monster.Position().y, 0) << "who pushes was away";
        hero.Owner()->SetPosition({2, 0, -1});
        shove.Owner()->SetActive(true);
        Step();
        UIEventMgr::Raise(TargetRushEvent::jump, &hero);
        EXPECT_EQ(play(monster, shove, isBegunAbove), 0);
    }
}

TEST_F(MoveEventTest, RunsUpToTheTargetOrAFixedWay)
{
    auto& nearest = AddEvent<TargetMoveNearest>(hero);
    nearest.SetTarget(monster, {});
    EXPECT_NEAR(WayOf(hero, nearest).x, 3.75, 0.15) << "6 away, less both bodies and the gap";
    // A target serves for one use. Without another SetTarget the effect must do nothing and not
    // run to the old one.
    EXPECT_EQ(WayOf(hero, nearest), Vec3(0)) << "the next use of the effect has no target yet";

    auto& rush = AddEvent<TargetMoveRush>(hero);
    hero.Owner()->SetPosition({0, 0, 0});
    rush.SetTarget(monster, {});
    EXPECT_NEAR(WayOf(hero, rush).x, 1, 0.05);
    hero.Owner()->SetPosition({6, 0, -4});
    rush.SetTarget(monster, {});
    // Hero and monster have the same x here, and the 4 units between them lie along z only.
    EXPECT_EQ(WayOf(hero, rush), Vec3(0)) << "across the field it doesn't move";
}

TEST_F(MoveEventTest, WhoRanUpToSomebodyComesBackToHisOwnLine)
{
    monster.Owner()->SetPosition({6, 0, -3});
    auto& nearest = AddEvent<TargetMoveNearest>(hero);
    // Sits on the same effect as the run, so one switch starts both. The return at 0.6 seconds
    // falls between the two checks at 0.5 and 1.
    nearest.Owner()->Add<TargetMoveBack>()->DelayTime = 0.6f;
    for (int32_t use = 0; use < 2; ++use)
    {
        hero.Owner()->SetPosition({0, 0, -1});
        nearest.SetTarget(monster, {});
        nearest.Owner()->SetActive(true);
        StepFor(0.5f);
        const Vec3 beside = hero.Position();
        EXPECT_LT(beside.z, -2);
        StepFor(0.5f);
        EXPECT_NEAR(hero.Position().z, -1, 1e-4);
        // Only z is restored. Along x he stays where the run has taken him.
        EXPECT_EQ(hero.Position().x, beside.x);
        nearest.Owner()->SetActive(false);
    }
    hero.Owner()->SetPosition({0, 0, -1});
    nearest.SetTarget(monster, {});
    nearest.Owner()->SetActive(true);
    StepFor(0.5f);
    EXPECT_LT(hero.Position().z, -2);
    // Broken off at 0.5 seconds, before the return was due, so switching off has to restore the
    // line at once.
    nearest.Owner()->SetActive(false);
    EXPECT_EQ(hero.Position().z, -1) << "broken off, he would fight on inside his neighbour";
}

TEST_F(MoveEventTest, PullsAlliesWithinItsRange)
{
    Character& near = AddMonster(10);
    Character& atTheEdge = AddMonster(11);
    Character& boss = AddUnit(ePlayerCamp::Enemy, ePlayerType::MONSTER_LARGE_BOSS, 8);
    auto& pull = AddEvent<PullAround>(monster);
    pull.m_move_time = 0.5f;
    pull.m_move_percent = 0.5f;
    pull.m_range = 5;
    EXPECT_EQ(WayOf(monster, pull), Vec3(0));
    // 4 away from the puller and drawn in by half of that: 10 - 4 * 0.5 = 8.
    EXPECT_NEAR(near.Position().x, 8, 0.05);
    // Exactly 5 away, so the limit of the range itself is outside.
    EXPECT_EQ(atTheEdge.Position().x, 11);
    // Only 2 away, but a large boss isn't pulled.
    EXPECT_EQ(boss.Position().x, 8);
    EXPECT_EQ(hero.Position().x, 0);
}

TEST_F(MoveEventTest, ARushPushesItsTargetAlongAndTossesItUp)
{
    auto& rush = AddEvent<TargetRushAllDirection>(hero);
    rush.rushSpeed = 8;
    rush.rushTime = 0.5f;
    rush.jumpDelay = 0.2f;
    SceneObject* const effect = &AddPush();
    const auto play = [&](float seconds)
    {
        rush.SetTarget(monster, {});
        rush.Owner()->SetActive(true);
        effect->SetActive(true);
        StepFor(seconds);
    };
    const auto stop = [&]
    {
        rush.Owner()->SetActive(false);
        effect->SetActive(false);
    };

    play(0.6f);
    const float pushed = monster.Position().x - 6;
    // 8 units a second for 0.5 seconds are 4. The monster is pushed about as far, from 6 to
    // roughly 10.
    EXPECT_NEAR(hero.Position().x, 4, 0.3);
    EXPECT_NEAR(pushed, 4, 0.6);
    // If the monster were still tied to the hero, this jump back would drag it along.
    hero.Owner()->SetPosition({0, 0, 0});
    StepFor(0.1f);
    EXPECT_FLOAT_EQ(monster.Position().x, 6 + pushed) << "the rush is over";
    float top = 0;
    for (int32_t i = 0; i < 20; ++i)
    {
        Step();
        // The toss raises the unit itself, unlike a knock, which lifts only its model.
        top = std::max(top, monster.Position().y);
    }
    EXPECT_NEAR(top, 1, 0.25);
    EXPECT_EQ(monster.Position().y, 0);
    stop();

    SetWalls(7);
    hero.Owner()->SetPosition({5, 0, -4});
    // Half a unit from the wall at x = 7 and close to the edge at z = -5.5, so the slanting rush
    // drives it against both.
    monster.Owner()->SetPosition({6.5f, 0, -5.4f});
    play(0.85f);
    EXPECT_FLOAT_EQ(monster.Position().x, 7);
    EXPECT_GE(hero.Position().z, -5.5f) << "units stay on the field";
    EXPECT_FLOAT_EQ(monster.Position().z, -5.5f);
    // 0.85 seconds is chosen to fall into the toss, so that stop() interrupts it in the air.
    EXPECT_GT(monster.Position().y, 0.2f);
    stop();
    EXPECT_EQ(monster.Position().y, 0) << "its jump was cut short";

    effect->SetActive(true);
    Step();
    // The event now names the monster, while the source of this push is the hero, so it must be
    // ignored.
    UIEventMgr::Raise(TargetRushEvent::jump, &monster);
    StepFor(0.15f);
    EXPECT_EQ(monster.Position().y, 0) << "somebody else's rush";
}

TEST_F(MoveEventTest, ASkillWithoutItsOneTargetTossesUpWhomItHits)
{
    auto& rush = AddEvent<TargetRushAllDirection>(hero);
    rush.rushTime = 0.2f;
    SceneObject& push = AddPush();
    for (int32_t use = 0; use < 2; ++use)
    {
        // No target is set, so the hero stays where he is, but the rush still has to lead to the
        // toss of whom the push is on.
        rush.Owner()->SetActive(true);
        push.SetActive(true);
        StepFor(0.35f);
        EXPECT_EQ(hero.Position(), Vec3(0));
        EXPECT_GT(monster.Position().y, 0.2f);
        // Called by name, so the string must be spelled just like this. It ends the toss at once
        // and leaves the monster exactly where it stood.
        push.Call("OnDestoryed"); // as a clip of the effect does
        EXPECT_EQ(monster.Position(), Vec3(6, 0, 0));
        StepFor(0.2f);
        EXPECT_EQ(monster.Position().y, 0) << "it is over";
        rush.Owner()->SetActive(false);
        push.SetActive(false);
    }
}

TEST_F(MoveEventTest, FlashesBeforeTheTargetAndBack)
{
    auto& flash = AddEvent<TargetMoveFlashInto>(hero);
    flash.FlashIntoDelay = 0.2f;
    flash.NeedGoBackStartPosition = true;
    flash.GoBackDelay = 0.5f;
    flash.GoBackDuration = 0.3f;
    hero.Owner()->SetPosition({1, 0, 0});
    flash.SetTarget({&monster}, {});
    // 0.4 seconds lies after the flash at 0.2 and before the return at 0.5, so the hero remains at
    // x = 4 and has to be set back for the next use.
    EXPECT_EQ(WayOf(hero, flash, 0.4f), Vec3(3, 0, 0)) << "5 away, less half of both bodies and 1";
    hero.Owner()->SetPosition({1, 0, 0});
    flash.SetTarget({&monster}, {});
    EXPECT_EQ(WayOf(hero, flash, 1.4f), Vec3(0));

    AddMonster(9).Owner()->SetPosition({9, 0, -3});
    flash.SetTarget(battle.units.GetUnitListByCamp(ePlayerCamp::Enemy, false), {});
    // The middle of (6, 0, 0) and (9, 0, -3) is (7.5, 0, -1.5), which is 6.5 along x from the hero
    // at 1.
    EXPECT_EQ(WayOf(hero, flash, 0.4f), Vec3(6.5f, 0, -1.5f)) << "among them";
    EXPECT_EQ(WayOf(hero, flash), Vec3(0)) << "nobody was given";
}

TEST_F(MoveEventTest, AShakeLeavesItsUnitWhereItWas)
{
    auto& shake = AddEvent<ShakeTransform>(monster);
    const auto furthest = [&]
    {
        float way = 0;
        for (int32_t i = 0; i < 40; ++i)
        {
            Step();
            way = std::max(way, glm::distance(monster.Position(), {6, 0, 0}));
        }
        return way;
    };
    for (int32_t use = 0; use < 2; ++use)
    {
        shake.Owner()->SetActive(true);
        EXPECT_NEAR(furthest(), 0.1, 0.02);
        // The second 40 steps, with the effect still on, must show no movement. Only switching it
        // off and on again starts another shake.
        EXPECT_NEAR(furthest(), 0, 1e-5) << "once each time";
        shake.Owner()->SetActive(false);
    }
}

TEST_F(MoveEventTest, TimesOfNothingMoveNobodyToNowhere)
{
    auto& knock = AddEvent<TargetMove>(monster);
    knock.m_move_x = 1;
    // Zero times would lead to divisions by zero if they were used as they are. A position that is
    // no number equals nothing, so the exact comparisons at the end would fail.
    knock.m_x_acc_time = 0;
    auto& rush = AddEvent<TargetRushAllDirection>(hero);
    rush.rushTime = 0;
    rush.SetTarget(monster, {});
    auto& nearest = AddEvent<TargetMoveNearest>(hero);
    nearest.TotalTime = nearest.XAccTime = 0;
    nearest.SetTarget(monster, {});
    auto& flash = AddEvent<TargetMoveFlashInto>(hero);
    flash.NeedGoBackStartPosition = true;
    flash.SetTarget({&monster}, {});
    for (SceneObject* const effect : {knock.Owner(), rush.Owner(), nearest.Owner(), flash.Owner()})
    {
        effect->SetActive(true);
    }
    StepFor(0.5f);
    EXPECT_EQ(hero.Position(), Vec3(0));
    EXPECT_EQ(monster.Position(), Vec3(6, 0, 0));
}
