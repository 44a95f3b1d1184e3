/*
 * Drives the tween components with fixed steps of time and compares the animated value after each
 * step. A tween comes either from Begin, which starts at the value the object has now, or from
 * Add, where the test sets its ends by hand. The expected numbers are shares of a straight way
 * between the two ends, so each depends on the sum of the steps before it. Callbacks write into a
 * string or a counter, which shows their order and how often they ran.
 */
#include "engine/audio/Audio.h"
#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/PropertyTweens.h"
#include "support/EngineTest.h"

#include <gmock/gmock.h>

using namespace engine;

class UiTween : public EngineTest
{
protected:
    SceneObject* const object = SceneObject::Create("o");
};

TEST_F(UiTween, BeginsAtThePresentValueAndEndsAtTheTarget)
{
    object->SetLocalPosition({10, 0, 0});
    TweenPosition* tween = TweenPosition::Begin(*object, 1, {20, 0, 0});
    std::string calls;
    // Only the finishing update leaves a mark, so the string shows that onUpdate comes before
    // onFinished.
    tween->onUpdate = [&](float, bool finished) { calls += finished ? "last " : ""; };
    // Reading the position inside the callback proves that the target is already written when the
    // finish list is called.
    tween->onFinished.Add([&] { calls += std::to_string(object->LocalPosition().x) + " "; });
    Step(0.25f);
    EXPECT_FLOAT_EQ(object->LocalPosition().x, 12.5f);
    EXPECT_FLOAT_EQ(tween->Factor(), 0.25f);
    // The remaining 0.75 s still pass with the time scale at zero, so tweens must not count scaled
    // time.
    Clock::SetTimeScale(0); // real time
    Step(0.75f);
    EXPECT_EQ(calls, "last 20.000000 ");
    EXPECT_FALSE(tween->IsEnabled());

    // The finish list belongs to one run; a replaced run never calls it.
    TweenPosition::Begin(*object, 1, {30, 0, 0})->onFinished.Add([&] { calls += "replaced "; });
    Step(0.5f);
    // Begin hands back the component already on the object. The new run starts at 25, halfway from
    // 20 to 30, and "replaced" must stay out of the string.
    EXPECT_EQ(TweenPosition::Begin(*object, 0.5f, {0, 0, 0}), tween);
    Step(0.5f);
    EXPECT_EQ(object->LocalPosition().x, 0);
    EXPECT_EQ(calls, "last 20.000000 last ");

    // With no duration the value is there when Begin returns, but the callback is added only after
    // that. The finish list therefore has to wait for the next Step, or "at once" would be lost.
    TweenPosition::Begin(*object, 0, {7, 0, 0})->onFinished.Add([&] { calls += "at once "; });
    EXPECT_EQ(object->LocalPosition().x, 7);
    Step();
    EXPECT_EQ(calls, "last 20.000000 last last at once ");
}

TEST_F(UiTween, MayBeRestartedReversedAndDestroyedInItsOwnCallback)
{
    struct Case
    {
        const char* name;
        std::function<void(TweenScale&)> act;
        // Zero stands for a destroyed object.
        float after; // scale half a second later
        int runs;    // in three seconds
    };
    // All start with a run from 1 to 3 and act when it ends. Restarted or reversed, the scale is 2
    // half a second later and the list is called after each of the three seconds. Begun anew it
    // goes from 3 to 5, so it is at 4, and the new run has dropped the callback.
    const Case cases[] = {
        {"restarted",
         [](TweenScale& tween)
         {
             tween.ResetToStart();
             tween.PlayForward();
         },
         2, 3},
        {"reversed", [](TweenScale& tween) { tween.Play(tween.Factor() == 0); }, 2, 3},
        {"begun anew", [](TweenScale& tween) { TweenScale::Begin(*tween.Owner(), 1, Vec3(5)); }, 4, 1},
        {"removed", [](TweenScale& tween) { tween.RemoveAtOnce(); }, 3, 1},
        {"destroyed", [](TweenScale& tween) { tween.Owner()->DestroyAtOnce(); }, 0, 1},
        {"left alone", [](TweenScale&) {}, 3, 1},
    };
    for (const Case& each : cases)
    {
        SCOPED_TRACE(each.name);
        const Ref<SceneObject> scaled = SceneObject::Create("scaled");
        TweenScale* tween = TweenScale::Begin(*scaled, 1, Vec3(3));
        int runs = 0;
        tween->onFinished.Add(
            [&, act = each.act]
            {
                // Counted before acting, since the action may remove the tween that holds this
                // callback.
                ++runs;
                act(*tween);
            });
        Step(1);
        Step(0.5f);
        // The Ref tests false once its object is destroyed, which keeps the "destroyed" case from
        // reading a dead object.
        EXPECT_FLOAT_EQ(scaled ? scaled->LocalScale().x : 0, each.after);
        Step(0.5f);
        Step(1);
        EXPECT_EQ(runs, each.runs);
        if (scaled)
        {
            scaled->DestroyAtOnce();
        }
    }
}

TEST_F(UiTween, Styles)
{
    struct Case
    {
        TweenStyle style;
        bool forward;
        std::vector<float> factors; // every 0.4 s of 1 s
    };
    // The third step would reach 1.2: Once stops at 1, Loop wraps to 0.2 and PingPong turns back
    // to 0.8. Backward, Loop gets from 0.2 to -0.2 and wraps to 0.8.
    const Case cases[] = {
        {TweenStyle::Once, true, {0.4f, 0.8f, 1, 1}},
        {TweenStyle::Loop, true, {0.4f, 0.8f, 0.2f, 0.6f}},
        {TweenStyle::PingPong, true, {0.4f, 0.8f, 0.8f, 0.4f}},
        {TweenStyle::Loop, false, {0.6f, 0.2f, 0.8f, 0.4f}},
    };
    for (const Case& each : cases)
    {
        TweenScale* tween = TweenScale::Begin(*object, 1, Vec3(2));
        tween->style = each.style;
        // The cases share one object and its tween, so style, factor and direction are all set
        // afresh; a backward run has to start at 1.
        tween->SetFactor(each.forward ? 0 : 1);
        tween->Play(each.forward);
        for (const float factor : each.factors)
        {
            Step(0.4f);
            EXPECT_NEAR(tween->Factor(), factor, 1e-5);
        }
    }
}

TEST_F(UiTween, StartsWithItsObjectAndWaitsForItsDelay)
{
    object->SetActive(false);
    TweenScale* tween = object->Add<TweenScale>();
    tween->to = Vec3(2);
    tween->delay = 0.5f;
    TweenRotation* replayed = object->Add<TweenRotation>();
    replayed->to = {0, 0, 90};
    replayed->replay = true;
    // Time spent inactive must count neither toward the delay nor toward the run.
    Step(1);
    EXPECT_EQ(object->LocalScale().x, 1);

    object->SetActive(true);
    Step(0.75f);
    // Of the 0.75 s, 0.5 go to the delay, which leaves a quarter of the way from 1 to 2. The
    // rotation has no delay and is at three quarters of 90.
    EXPECT_FLOAT_EQ(object->LocalScale().x, 1.25f);
    EXPECT_NEAR(object->LocalAngles().z, 67.5f, 1e-3);
    Step(2);
    // Switching off and on restarts only the tween with replay set; the finished scale keeps its
    // end value.
    object->SetActive(false);
    object->SetActive(true);
    EXPECT_EQ(object->LocalScale().x, 2) << "over is over";
    EXPECT_EQ(object->LocalAngles().z, 0) << "effects begin anew";
    Step(0.5f);
    EXPECT_NEAR(object->LocalAngles().z, 45, 1e-3);
    replayed->PlayBackward();
    Step(0.25f);
    EXPECT_NEAR(object->LocalAngles().z, 22.5f, 1e-3) << "played by hand it goes on from its factor";
}

TEST_F(UiTween, WhatItBringsInIsNotSeenAtItsEndBefore)
{
    auto* tween = object->Add<TweenPosition>();
    tween->SetEnabled(false);
    tween->from = {-100, 0, 0};
    tween->PlayForward();
    // The start value is written by PlayForward itself, before any Step, so no frame shows the
    // object at its old place.
    EXPECT_EQ(object->LocalPosition().x, -100);
    Step(1);
    object->SetLocalPosition({50, 0, 0});
    tween->PlayBackward();
    // Backward it begins at the other end, the untouched default of zero, and overwrites the 50 at
    // once.
    EXPECT_EQ(object->LocalPosition().x, 0);

    tween->ResetToStart();
    object->SetLocalPosition({50, 0, 0});
    tween->delay = 1;
    tween->PlayForward();
    EXPECT_EQ(object->LocalPosition().x, 50) << "it waits where it is";
}

TEST_F(UiTween, AlphaOfTheWidgetThePanelOrAllBelow)
{
    SceneObject* a = SceneObject::Create("a", object);
    SceneObject* inside = SceneObject::Create("inside", a);
    Widget* outer = a->Add<Sprite>();
    Widget* inner = inside->Add<Sprite>();
    // The object has neither widget nor panel, so the tween takes the outer widget below it. The
    // inner one keeps its own alpha of 1; fading both would give 0.25 instead of 0.5.
    TweenAlpha::Begin(*object, 1, 0.5f);
    Step(1);
    EXPECT_EQ(outer->Alpha(), 0.5f);
    EXPECT_EQ(inner->Alpha(), 1);
    EXPECT_EQ(inner->FinalAlpha(), 0.5f) << "it fades once, with what it lies in";

    Panel* panel = object->Add<Panel>();
    // Now the panel is faded instead. The outer widget still has 0.5 from before, hence 0.5 * 0.5
    // for the inner one.
    TweenAlpha::Begin(*object, 0, 0.5f);
    EXPECT_EQ(panel->Alpha(), 0.5f);
    EXPECT_EQ(inner->FinalAlpha(), 0.25f);
}

TEST_F(UiTween, MovesNumbersOfOtherComponents)
{
    const auto set = []<class T>(T* tween)
    {
        tween->from = 0.2f;
        tween->to = 0.6f;
        tween->duration = 1;
    };
    set(object->Add<TweenFOV>());
    set(object->Add<TweenOrthoSize>());
    set(object->Add<TweenWidth>());
    set(object->Add<TweenHeight>());
    set(object->Add<TweenVolume>());
    // The time counts even without a target: after the second quarter the factor is 0.5, and 0.2 +
    // 0.5 * 0.4 = 0.4. The targets are added later than the tweens, so they must be looked up
    // while running.
    Step(0.25f); // without them nothing happens
    const auto* const camera = object->Add<Camera>();
    const auto* const picture = object->Add<Picture>();
    const auto* const source = object->Add<AudioSource>();
    Step(0.25f);
    EXPECT_FLOAT_EQ(camera->fieldOfView, 0.4f);
    EXPECT_FLOAT_EQ(camera->orthographicSize, 0.4f);
    EXPECT_FLOAT_EQ(picture->Width(), 0.4f);
    EXPECT_FLOAT_EQ(picture->Height(), 0.4f);
    EXPECT_FLOAT_EQ(source->Volume(), 0.4f);
}

TEST_F(UiTween, GoesToAnotherObjectAndBack)
{
    SceneObject* const target = SceneObject::Create("target");
    target->SetPosition({8, 0, 0});
    target->SetLocalAngles({0, 90, 0});
    target->SetLocalScale(Vec3(3));
    auto* const tween = object->Add<TweenTransform>();
    // No start is given, so the run begins at the object's own place, turn and scale.
    tween->to = target;
    Step(0.5f);
    EXPECT_FLOAT_EQ(object->Position().x, 4);
    EXPECT_NEAR(object->LocalAngles().y, 45, 0.01f);
    EXPECT_FLOAT_EQ(object->LocalScale().x, 2);
    // The target is followed while the tween runs: the end is its new place, not the 8 it had at
    // the start.
    target->SetPosition({10, 0, 0});
    Step(0.5f);
    EXPECT_FLOAT_EQ(object->Position().x, 10);
    tween->PlayBackward();
    Step();
    Step(1);
    // The start is remembered through the whole run, so playing backward brings the object home.
    EXPECT_FLOAT_EQ(object->Position().x, 0);
}
