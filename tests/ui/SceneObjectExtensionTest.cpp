/*
 * Exercises the helper functions for scene objects: finding, showing, clicking, hit testing,
 * copying and short animations. The tests build bare objects in code, and add a UIRoot with
 * colliders where a touch has to land on something. Calls to the guide and depth lookups go
 * through UtilHooks, which each test fills as it needs. Time moves only when a test calls Step or
 * StepFor, so the animation results can be checked at chosen moments.
 */
#include "ui/SceneObjectExtension.h"

#include "engine/base/Device.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Tween.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/Widget.h"
#include "support/HostTest.h"
#include "support/LogLines.h"
#include "support/UiDriver.h"
#include "util/UtilHooks.h"
#include "util/tagUserData.h"

#include <gmock/gmock.h>

using namespace SceneObjectExtension;
using engine::BoxCollider;
using testing::ElementsAre;

class SceneObjectExtensionTest : public HostTest
{
protected:
    // The hooks outlive a test and capture its local variables by reference. Without this reset a
    // later test could call into variables that no longer exist.
    ~SceneObjectExtensionTest() override { UtilHooks::Instance() = {}; }

    /// An object with a collider of this size.
    static SceneObject* MakeTarget(const std::string& name, SceneObject* parent, float size = 100)
    {
        SceneObject* target = SceneObject::Create(name, parent);
        target->SetLayer(engine::Layer::UI);
        target->Add<BoxCollider>()->size = Vec3(size);
        return target;
    }
};

TEST_F(SceneObjectExtensionTest, Finders)
{
    SceneObject* view = SceneObject::Create("View");
    SceneObject* hidden = SceneObject::Create("Icon", SceneObject::Create("Left", view));
    SceneObject* shown = SceneObject::Create("Icon", SceneObject::Create("Right", view));
    // Only the parent is switched off, so the icon counts as hidden because of what lies above it.
    hidden->Parent()->SetActive(false);
    shown->Add<tagUserData>();

    EXPECT_EQ(FindCom(view, "Right/Icon"), shown);
    EXPECT_EQ(FindCom(view, "Middle/Icon"), nullptr);
    EXPECT_EQ(FindCom(nullptr, "Right"), nullptr);
    EXPECT_EQ(FindThenScript<tagUserData>(view, "Right/Icon"), shown->Get<tagUserData>());
    // The path leads to an object, but it has no such component, and the result is null as for a
    // wrong path.
    EXPECT_EQ(FindThenScript<tagUserData>(view, "Left/Icon"), nullptr);
    EXPECT_EQ(FindChildRecursive(view, "Icon"), hidden);
    // With the flag set, the search passes over the icon in the inactive branch and takes the one
    // on the right.
    EXPECT_EQ(FindChildRecursive(view, "Icon", true), shown);
    EXPECT_TRUE(isAncestor(view, shown));
    EXPECT_FALSE(isAncestor(shown, view));
    EXPECT_FALSE(IsTruelyActive(hidden));
}

TEST_F(SceneObjectExtensionTest, TheGuideHearsOfWhatIsShownAndHidden)
{
    std::string heard;
    UtilHooks::Instance().guideUpdate = [&] { heard += "look "; };
    UtilHooks::Instance().guideHiding = [&](SceneObject& hidden) { heard += hidden.Name() + " "; };
    SceneObject* icon = SceneObject::Create("Icon");
    SetVisible(icon, true);
    SetVisible(icon, false);
    // The guide is told again though nothing changes: SetVisible doesn't compare with the present
    // state.
    SetVisible(icon, false);
    EXPECT_EQ(heard, "look Icon Icon ");
    // FastVisible switches the object without telling the guide, so heard stays as it was.
    FastVisible(icon, true);
    EXPECT_TRUE(icon->IsActive());
    EXPECT_EQ(heard, "look Icon Icon ");
}

TEST_F(SceneObjectExtensionTest, AClickHandlerReplacesTheOneBefore)
{
    engine::UIRoot* root = engine::UIRoot::Create();
    SceneObject* button = MakeTarget("Button", root->Owner());
    engine::Widget::AddWithDepth<engine::Widget>(*button, 1);
    // The object is switched off before its handlers are set, and nothing in this test switches it
    // on again, yet both clicks arrive.
    button->SetActive(false);
    int first = 0;
    int second = 0;
    SetClickEvent(button->Add<engine::Button>(), [&] { ++first; });
    SetClickEvent(button->Get<engine::Button>(), [&] { ++second; });
    Step();
    UiDriver::Click("Button");
    UiDriver::Click("Button");
    EXPECT_EQ(first, 0);
    EXPECT_EQ(second, 2);
    // An empty handler removes the old one, and the object then no longer counts as clickable.
    SetClickEvent(button->Get<engine::Button>(), {});
    EXPECT_FALSE(CanReceiveOnClickEvent(button));
}

TEST_F(SceneObjectExtensionTest, TheGuideClicksAndPresses)
{
    std::string heard;
    SceneObject* target = SceneObject::Create("Target");
    // With neither a button nor a listener there is nobody to call, and the result is false.
    EXPECT_FALSE(CallOnClick(target));
    engine::Button* button = target->Add<engine::Button>();
    button->onClick.Add([&] { heard += "button "; });
    EXPECT_TRUE(CallOnClick(target));
    button->SetEnabled(false);
    EXPECT_TRUE(CallOnClick(target)) << "heard, though the button does nothing";
    SetOnClick(target, [&](SceneObject&) { heard += "listener "; });
    EXPECT_TRUE(CallOnClick(target));
    EXPECT_EQ(heard, "button listener ");

    heard.clear();
    const auto done = [&] { heard += "done "; };
    // Nobody listens for a press yet, so the result is false, but done still runs at once. That is
    // the first word in heard.
    EXPECT_FALSE(CallOnPress(target, done, 1));
    GetEvtListener(target)->onPress = [&](SceneObject&, bool isPressed) { heard += isPressed ? "down " : "up "; };
    // Down is sent at once, up after half a second: after 0.4 s only down has been heard, after
    // 0.6 s up and then done follow.
    EXPECT_TRUE(CallOnPress(target, done, 0.5f));
    StepFor(0.4f);
    EXPECT_EQ(heard, "done down ");
    StepFor(0.2f);
    EXPECT_EQ(heard, "done down up done ");
}

TEST_F(SceneObjectExtensionTest, WhatATouchWouldHit)
{
    SceneObject* uiRoot = engine::UIRoot::Create()->Owner();
    // Front lies at depth 5, other objects under the root at 1, and objects elsewhere have no
    // depth at all.
    UtilHooks::Instance().depthInUI = [=](const SceneObject& tested)
    { return isAncestor(uiRoot, &tested) ? std::optional<int32_t>(tested.Name() == "Front" ? 5 : 1) : std::nullopt; };
    SceneObject* behind = MakeTarget("Behind", uiRoot);
    SceneObject* front = MakeTarget("Front", uiRoot);
    // This collider reaches 100 towards the viewer while the others reach 50, so it would win by
    // distance if objects without a handler counted.
    SceneObject* mute = MakeTarget("Mute", uiRoot, 200);
    SetOnClick(behind, [](SceneObject&) {});
    SetOnClick(front, [](SceneObject&) {});
    Step();
    const Vec2 middle = UiDriver::PointOf(*mute);
    std::string hit;
    const auto note = [&](SceneObject& found) { hit = found.Name(); };
    EXPECT_TRUE(simulateHit(middle, note));
    EXPECT_EQ(hit, "Front") << "of two at one distance the deeper panel wins, and the mute one doesn't count";
    // Distance comes before depth: 20 units nearer beats the deeper panel.
    behind->SetLocalPosition({0, 0, -20});
    EXPECT_TRUE(simulateHit(middle, note));
    EXPECT_EQ(hit, "Behind") << "now it is nearer";
    EXPECT_FALSE(simulateHit({-500, -500}, note));

    EXPECT_TRUE(isHit(front, middle, true));
    EXPECT_TRUE(isHit(uiRoot, middle, true)) << "by what lies below it";
    EXPECT_FALSE(isHit(front, {0, 0}, true));
    EXPECT_TRUE(isInsideScreen(front));
    front->SetLocalPosition({5000, 0, 0});
    EXPECT_FALSE(isInsideScreen(front));
}

TEST_F(SceneObjectExtensionTest, CopiesAndContainers)
{
    SceneObject* list = SceneObject::Create("List");
    list->SetLocalPosition({3, 0, 0});
    SceneObject* item = SceneObject::Create("Item", list);
    item->SetLocalPosition({1, 0, 0});
    item->SetLayer(7);
    // A copy is placed beside its original, so an object without a parent can't be cloned this
    // way.
    EXPECT_EQ(CloneGO(list, true), nullptr) << "nothing above it";
    SceneObject* copy = CloneGO(item, false);
    EXPECT_EQ(copy->LocalPosition(), Vec3(1, 0, 0));
    EXPECT_EQ(copy->GetLayer(), 7);
    // The flag puts the copy at the origin instead of the original's place. This copy stays in the
    // list as its third child, which the container steps below rely on.
    EXPECT_EQ(CloneGO(item, true)->LocalPosition(), Vec3(0));

    const auto update = [](const std::string& text, tagUserData& cell) { cell.m_strValue = text; };
    // The container reuses the children it has, names them by type and index, and gives them the
    // component if they lack it. Two texts fill the first two children, and the third is switched
    // off.
    UpdateContainer<tagUserData>(list, std::vector<std::string>{"a", "b"}, update);
    EXPECT_EQ(copy->Name(), "tagUserData_1");
    EXPECT_EQ(copy->Get<tagUserData>()->m_strValue, "b");
    EXPECT_THAT(GetAllChildComponent<tagUserData>(list),
                ElementsAre(item->Get<tagUserData>(), copy->Get<tagUserData>()));
    EXPECT_FALSE(list->Child(2)->IsActive());
    // The third child is switched on again and filled, and only the fourth text needs a further
    // child.
    UpdateContainer<tagUserData>(list, std::vector<std::string>{"a", "b", "c", "d"}, update);
    EXPECT_EQ(list->Child(2)->Get<tagUserData>()->m_strValue, "c");
    EXPECT_TRUE(list->Child(2)->IsActive());

    // Together with the component from the container there are now three, of which one is to
    // remain.
    copy->Add<tagUserData>();
    copy->Add<tagUserData>();
    DestroyComsLeaveOne<tagUserData>(copy);
    EXPECT_EQ(copy->GetAll<tagUserData>().size(), 1u);
    DestroyComs<tagUserData>(copy);
    EXPECT_EQ(copy->Get<tagUserData>(), nullptr);
}

TEST_F(SceneObjectExtensionTest, ABounceLosesHeightAndTime)
{
    SceneObject* ball = SceneObject::Create("Ball");
    ball->SetLocalPosition({0, 100, 0});
    bool isDone = false;
    // The factor 0.5 halves each peak: 8, 4, 2. A further peak of 1 would lie below the 1.5 passed
    // here. If the first rise and fall take 0.2 s each and later ones half as long, 0.4 + 0.2 +
    // 0.1 gives the 0.7 s checked below.
    BeginDropingEffect(ball, 0.5f, 1.5f, 10, 8, 0.2f, [&] { isDone = true; });
    std::vector<float> peaks{0};
    std::vector<float> heights;
    // The limit of 100 steps, one second in all, turns an effect that doesn't end into a failure
    // instead of an endless loop.
    for (int i = 0; i < 100 && !isDone; ++i)
    {
        Step(0.01f);
        heights.push_back(ball->LocalPosition().y - 100);
    }
    for (size_t i = 1; i + 1 < heights.size(); ++i)
    {
        // The strict comparison on one side only makes a flat top of two equal samples count once.
        if (heights[i] > heights[i - 1] && heights[i] >= heights[i + 1])
        {
            // Samples 0.01 s apart can miss the exact top, hence the rounding.
            peaks.push_back(std::round(heights[i]));
        }
    }
    EXPECT_THAT(peaks, ElementsAre(0, 8, 4, 2));
    EXPECT_TRUE(isDone);
    EXPECT_NEAR(heights.size() * 0.01f, 0.7f, 0.07f);
    EXPECT_EQ(ball->LocalPosition().y, 100);

    LogLines log;
    // With a factor of 1 the height would never shrink, so the call is refused with one logged
    // error.
    EXPECT_EQ(BeginDropingEffect(ball, 1, 1.5f, 10, 8, 0.2f), nullptr);
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
}

TEST_F(SceneObjectExtensionTest, SmallMovementsCallBackOnce)
{
    SceneObject* card = SceneObject::Create("Card");
    int done = 0;
    const auto count = [&] { ++done; };
    playWithPos(card, {1, 0, 0}, {5, 0, 0}, 0.2f, count);
    // The start position applies at once, before any time has passed.
    EXPECT_EQ(card->LocalPosition().x, 1);
    AniRotateDeltaY(card, 90, 0.2f, count);
    StartTweenAlpha(card, 0.2f, 0, count);
    StepFor(0.5f);
    // Each animation lasts 0.2 s, so half a second would be enough for a callback to run twice;
    // three calls mean one for each.
    EXPECT_EQ(done, 3);
    EXPECT_EQ(card->LocalPosition().x, 5);
    EXPECT_NEAR(card->LocalAngles().y, 90, 0.01f);
    EXPECT_EQ(card->Get<engine::TweenRotation>(), nullptr) << "it was only there for this turn";
}
