/*
 * Fires projectiles at units and checks where they fly, whom they hit and after how many frames
 * they are gone. A test builds a Row with ShotRow, changes the fields it is about, hands it to
 * Shoot and then moves time on with Step, StepFor or FramesOfFlight. Projectile() is empty once
 * the shot has gone, so it serves both as the loop condition and as the thing to inspect. Hits
 * gather in the shared list hits, which grows through a test until it is cleared, so a test that
 * shoots repeatedly must clear it or count by target.
 */
#include "battle/BattleEvents.h"
#include "battle/skills/CurveFly.h"
#include "battle/units/UnitInfo.h"
#include "battle_skills/ShotTest.h"
#include "core/UIEventMgr.h"

#include <cmath>

using engine::Vec3;

namespace
{
class FlightTest : public ShotTest
{
protected:
    // A sixteenth of a second is exact in binary floating point, so repeated steps add up without
    // rounding and the frame counts below can be exact.
    static constexpr float Frame = 0.0625f;

    /// Frames until the projectile is gone.
    static int32_t FramesOfFlight()
    {
        int32_t frames = 0;
        // The step comes before the check, so the result counts the frame in which the projectile
        // vanished and is at least 1. The limit turns a shot that never ends into a failed
        // comparison with 1000 instead of an endless loop.
        do
        {
            Step(Frame);
            ++frames;
        } while (Projectile() && frames < 1000);
        return frames;
    }
};
} // namespace

TEST_F(FlightTest, AStraightShotArrivesAndWaitsOneFrameForItsHit)
{
    Character& bodiless = AddMonster(10);
    Shoot(ShotRow(FlyType::StraightLine), bodiless);
    for (int32_t step = 1; step <= 8; ++step)
    {
        Step(Frame);
        ASSERT_TRUE(Projectile());
        // At 20 units a second a frame covers 20 * 0.0625 = 1.25, so the eighth step ends at 10,
        // where the target stands.
        EXPECT_FLOAT_EQ(Projectile()->Position().x, 1.25f * static_cast<float>(step));
    }
    // The ninth frame is the wait at the goal, and the tenth removes the projectile although
    // nothing was hit.
    Step(Frame);
    EXPECT_TRUE(Projectile());
    Step(Frame);
    EXPECT_FALSE(Projectile());
    EXPECT_TRUE(hits.empty());
}

TEST_F(FlightTest, AShotHitsOnceWhenItTouchesItsTarget)
{
    Character& nearer = AddTarget(4);
    Character& target = AddTarget(8);
    Character& beside = AddTarget(9.5f);
    Character& far = AddTarget(15);
    Row row = ShotRow(FlyType::StraightLine);
    row.BulletTargetType = static_cast<int32_t>(BulletType::Range);
    // The radius counts from the target at 8: the unit at 9.5 is 1.5 away and is hit, those at 4
    // and 15 are 4 and 7 away and are not.
    row.BulletTargetParam = 2;
    Shoot(row, target);
    // 8 units at 20 a second take 0.4 seconds, or 6.4 frames, so the goal is reached in the
    // seventh frame and the eighth finds the shot gone.
    EXPECT_EQ(FramesOfFlight(), 8) << "0.4 seconds to the goal, then it is gone in the next frame";
    EXPECT_EQ(HitsOn(target), 1);
    EXPECT_EQ(HitsOn(beside), 1);
    EXPECT_EQ(HitsOn(nearer) + HitsOn(far), 0);
    EXPECT_NEAR(static_cast<double>(target.Force().curLife), 900, 15);

    // The same row is shot again, so the earlier hits have to go before the list can be expected
    // to stay empty.
    hits.clear();
    Character& outOfReach = AddTarget(25);
    Shoot(row, outOfReach);
    FramesOfFlight();
    EXPECT_TRUE(hits.empty());
}

TEST_F(FlightTest, SpeedOrTimeDecideHowLongItFlies)
{
    struct Case
    {
        int32_t speed;
        float time;
        int32_t frames;
    };
    Character& bodiless = AddMonster(10);
    // A speed above 0 wins over the time: 10 units at 20 a second are 8 frames, and the 9 seconds
    // are ignored. With speed 0 the time counts, and 0.25 seconds are 4 frames. Two more frames
    // for the wait and the removal give 10 and 6, and with neither set just those 2 remain.
    for (const Case& shot : {Case{20, 9, 10}, Case{0, 0.25f, 6}, Case{0, 0, 2}})
    {
        Row row = ShotRow(FlyType::StraightLine);
        row.EffectFlySpeed = shot.speed;
        row.EffectFlyTime = shot.time;
        Shoot(row, bodiless);
        EXPECT_EQ(FramesOfFlight(), shot.frames) << shot.speed << ", " << shot.time;
    }
}

TEST_F(FlightTest, SomeHitWhenTheirTimeIsUp)
{
    struct Case
    {
        FlyType type;
        float step; // of the target, meanwhile
        int64_t hits;
    };
    for (const Case& shot :
         {Case{FlyType::CountDown, 5, 1}, Case{FlyType::Parabola, 0.5f, 1}, Case{FlyType::Parabola, 0.7f, 0}})
    {
        // A new target for each case keeps the counts apart, since hits isn't cleared between the
        // shots.
        Character& target = AddMonster(10);
        Shoot(ShotRow(shot.type), target);
        Step(Frame);
        // The target moves after the shot has started. A countdown still hits it 5 units away,
        // while a parabola hits after a move of 0.5 but misses after 0.7.
        target.Owner()->SetPosition({10 + shot.step, 0, 0});
        FramesOfFlight();
        EXPECT_EQ(HitsOn(target), shot.hits) << static_cast<int32_t>(shot.type) << ", " << shot.step;
    }
}

TEST_F(FlightTest, AnArcRisesAtFirstAndComesDown)
{
    Character& target = AddMonster(10);
    Row row = ShotRow(FlyType::Parabola);
    row.EffectFlyAngle = 90;
    Shoot(row, target);
    Step(Frame);
    ASSERT_TRUE(Projectile());
    // After a single frame the ratio of height to distance is still close to the slope at launch.
    // The row asks for 90 degrees, but the flight starts at about 42.
    EXPECT_NEAR(Projectile()->Position().y / Projectile()->Position().x, std::tan(glm::radians(42.0f)), 0.01)
        << "no steeper";
    float top = 0;
    float last = 0;
    while (Projectile())
    {
        // Read before the step, because the projectile may be gone after it. When the loop ends,
        // last holds the final height that was seen, which must lie below the top.
        last = Projectile()->Position().y;
        top = std::max(top, last);
        Step(Frame);
    }
    EXPECT_GT(top, 1.5f);
    EXPECT_LT(last, top);
}

TEST_F(FlightTest, OneThatFliesThroughHitsWhomItTouches)
{
    Character& first = AddTarget(3);
    Character& second = AddTarget(6);
    Character& aside = AddTarget(9);
    // Level with the flight along x but 4 units to its side, so the shot passes without touching
    // it.
    aside.Owner()->SetPosition({9, 0, -4});
    Row row = ShotRow(FlyType::PassThrough);
    row.BulletTargetType = static_cast<int32_t>(BulletType::All);
    Shoot(row, first);
    StepFor(1);
    ASSERT_TRUE(Projectile());
    EXPECT_GT(Projectile()->Position().x, 15);
    EXPECT_EQ(HitsOn(first), 1);
    EXPECT_EQ(HitsOn(second), 1);
    EXPECT_EQ(HitsOn(aside), 0);
    // Reaching its targets doesn't end such a shot. It is still there after 1 second and gone
    // after 10.2.
    StepFor(9.2f);
    EXPECT_FALSE(Projectile());
}

TEST_F(FlightTest, AChainGoesFromTargetToTarget)
{
    Character& first = AddTarget(4);
    Character& second = AddTarget(8);
    Character& third = AddTarget(6);
    // The two units in line are 4 apart, and this one is about 4.47 from either of them (2 along
    // x, 4 along z).
    third.Owner()->SetPosition({6, 0, -4});
    Row row = ShotRow(FlyType::Link);
    row.BulletTargetType = static_cast<int32_t>(BulletType::All);
    Shoot(row, second);
    FramesOfFlight();
    std::vector<const Character*> order;
    for (const HitSeen& hit : hits)
    {
        order.push_back(hit.target);
    }
    // The list is compared in order, not just by count. The second unit appears twice, so a chain
    // may return to somebody it has already hit.
    EXPECT_EQ(order, (std::vector<const Character*>{&second, &first, &second, &third}));
}

TEST_F(FlightTest, ALevelChainSinksToTheFeetOfWhomItLeaves)
{
    Character& first = AddTarget(4);
    AddTarget(8);
    first.ModelObject()->FindChild(UnitInfo::HitName)->SetLocalPosition({0, 0.8f, 0});
    // Built anew after the hit point was raised to 0.8, so that the unit's info is made from the
    // changed model.
    first.m_UnitInfo = std::make_shared<UnitInfo>(first);
    Row row = ShotRow(FlyType::Link);
    row.BulletTargetType = static_cast<int32_t>(BulletType::All);
    Shoot(row, first);
    Step(Frame);
    float height = 0;
    while (Projectile())
    {
        height = Projectile()->Position().y;
        Step(Frame);
    }
    // The last height seen must be near the ground. A chain that stayed at the level of the hit
    // point would end at 0.8 and fail.
    EXPECT_NEAR(height, 0, 0.25f) << "on its way to the second one";
}

TEST_F(FlightTest, CurvesTakeTheirTimeAndGoToDifferentSides)
{
    Character& target = AddTarget(12);
    const auto sideOf = [&](int32_t index)
    {
        Shoot(ShotRow(FlyType::Curve), target, index);
        Step(Frame);
        for (int32_t i = 0; i < 6; ++i)
        {
            Step(Frame);
        }
        // Seven frames are 0.4375 of the 0.7 seconds, when the curve is well off the straight
        // line. If the shot were already gone, the zero vector would fail each of the four
        // comparisons.
        return Projectile() ? Projectile()->Position() : Vec3(0);
    };
    EXPECT_GT(sideOf(0).y, 0.3f);
    EXPECT_LT(sideOf(1).y, -0.3f);
    EXPECT_GT(sideOf(2).z, 0.3f);
    EXPECT_LT(sideOf(7).z, -0.3f);
    hits.clear();
    Shoot(ShotRow(FlyType::Curve), target);
    // 0.7 seconds are 11.2 frames, so the twelfth arrives, the thirteenth is spent at the target
    // and the fourteenth removes it.
    EXPECT_EQ(FramesOfFlight(), 14) << "0.7 seconds for any distance, a frame at the target, and it is gone";
    EXPECT_EQ(HitsOn(target), 1);

    const CRSpline spline({{0, 0, 0}, {1, 2, 0}, {4, 0, 0}});
    EXPECT_EQ(spline.Interp(0), Vec3(0, 0, 0));
    // The curve passes through its control points, and with three of them the middle one lies at
    // exactly 0.5.
    EXPECT_EQ(spline.Interp(0.5f), Vec3(1, 2, 0));
    EXPECT_EQ(spline.Interp(1), Vec3(4, 0, 0));
}

TEST_F(FlightTest, NothingIsHitOnceTheFightIsOver)
{
    Character& target = AddTarget(10);
    for (const FlyType type : {FlyType::StraightLine, FlyType::Parabola, FlyType::Link, FlyType::PassThrough,
                               FlyType::Curve, FlyType::CountDown})
    {
        Shoot(ShotRow(type), target);
        Step(Frame);
        ASSERT_TRUE(Projectile());
        UIEventMgr::Raise(BattleEvent::OUT_BATTLE);
        // There is no step between the event and this check, so the projectile has to go while the
        // event is being raised.
        EXPECT_FALSE(Projectile()) << static_cast<int32_t>(type);
        // Leaves time for a late hit to show up. The list is checked once after the loop, so a hit
        // by any of the types would fail the test.
        StepFor(1);
    }
    EXPECT_TRUE(hits.empty());
}

TEST_F(FlightTest, AUsedProjectileHitsNobodyInAnotherPart)
{
    Character& target = AddTarget(10);
    Shoot(ShotRow(FlyType::StraightLine), target);
    Step(Frame);
    hero.m_SkillMgr->DestroyAllEffect(); // it was still flying
    Row row;
    row.EffectBeginName = "Common/fx_bolt";
    row.EffectBeginDuration = 1;
    // A plain effect with no target, started right after the flying shot was destroyed.
    hero.m_SkillMgr->DoSimpleSkill(hero, nullptr, SkillOf(row));
    // Puts the hero on the target's spot, so that an effect still acting as the earlier shot would
    // touch it within the half second.
    hero.Owner()->SetPosition({10, 0, 0});
    StepFor(0.5f);
    EXPECT_TRUE(hits.empty());
}
