/*
 * Plays fingers on overlapping boxes and checks which object hears of a touch, in what order, and
 * which quick taps are ignored. Box makes objects whose listeners write each event into the
 * fixture's trace, the helpers push input and run a frame to have it handled, and Take returns the
 * trace and empties it. Time matters here: a second click soon after the first is a double click,
 * and taps shortly after a change on the screen may be swallowed, so tests let a second pass
 * between independent taps.
 */
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Controls.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"
#include "support/EngineTest.h"
#include "support/UiDriver.h"

#include <gmock/gmock.h>

using namespace engine;

class UiTouch : public EngineTest
{
protected:
    /// A square of 100 units with a collider, whose events go to the trace.
    SceneObject* Box(const std::string& name, Vec2 place, int32_t depth = 0, SceneObject* parent = nullptr)
    {
        SceneObject* object = SceneObject::Create(name, parent ? parent : root->Owner());
        object->SetLayer(Layer::UI);
        object->SetLocalPosition(Vec3(place, 0));
        object->Add<BoxCollider>();
        Widget::AddWithDepth<Sprite>(*object, depth);
        EventListener& listener = EventListener::Get(*object);
        // Makes a handler for events without further arguments. It keeps the pointer to the name
        // of the event, which is a literal and therefore outlives the listener.
        const auto note = [this](const char* event)
        { return [this, event](SceneObject& o) { trace += o.Name() + "." + event + " "; }; };
        listener.onClick = note("click");
        listener.onDoubleClick = note("doubleClick");
        listener.onDragStart = note("dragStart");
        listener.onDragEnd = note("dragEnd");
        listener.onDragOver = note("dragOver");
        listener.onDragOut = note("dragOut");
        listener.onPress = [this](SceneObject& o, bool pressed)
        { trace += o.Name() + (pressed ? ".press " : ".release "); };
        listener.onDrag = [this](SceneObject& o, Vec2) { trace += o.Name() + ".drag "; };
        listener.onDrop = [this](SceneObject& o, SceneObject& dropped)
        { trace += o.Name() + ".drop(" + dropped.Name() + ") "; };
        return object;
    }
    // Leaves the trace empty, so the next check sees just what has happened since.
    std::string Take() { return std::exchange(trace, {}); }

    // From UI units around the middle of the screen to pixels from its corner: {0, 0} becomes
    // {569, 320}.
    static Vec2 ScreenPoint(Vec2 place) { return place + Vec2(1138, 640) * 0.5f; }
    static void Press(Vec2 place)
    {
        Input::PushPointer(ScreenPoint(place));
        Input::PushButton(true);
        Step();
    }
    static void Move(Vec2 place)
    {
        Input::PushPointer(ScreenPoint(place));
        Step();
    }
    // Pushes no new place, so the finger leaves where it was last.
    static void Release()
    {
        Input::PushButton(false);
        Step();
    }
    /// So many seconds after the last one.
    static void Tap(Vec2 place, float pause)
    {
        // The finger goes down in a frame that takes no time, stays down for the pause and is
        // lifted in another such frame. The pause therefore passes during the touch, and clicks of
        // successive taps are that far apart.
        Input::PushPointer(ScreenPoint(place));
        Input::PushButton(true);
        Step(0);
        StepFor(pause);
        Input::PushButton(false);
        Step(0);
    }

    UIRoot* const root = UIRoot::Create();
    std::string trace;
};

TEST_F(UiTouch, OneTouchGivesItsEventsInOrder)
{
    // One finger: down on a, perhaps something happens, perhaps it moves, up again. b lies to the right of a.
    struct Case
    {
        const char* name;
        // Empty means that nothing happens in between.
        std::function<void(SceneObject& a)> meanwhile; // between press and movement
        std::optional<Vec2> end;                       // where the finger leaves
        const char* events;
    };
    // Whatever happens, a press is followed by exactly one release, even if the object is hidden
    // or destroyed meanwhile; a click needs an object that can still be hit and a touch that was
    // neither used up nor turned into a drag. A movement of {5, 5} is too small for a drag, one of
    // 30 is enough. The boxes reach 50 to each side, so 200 to the right lies on b and 250 upwards
    // on nothing, where dragOver and drop have no receiver.
    const Case cases[] = {
        {"click", {}, {}, "a.press a.release a.click "},
        {"a trembling finger still clicks", {}, Vec2(5, 5), "a.press a.release a.click "},
        {"move within", {}, Vec2(30, 0), "a.press a.dragStart a.dragOver a.drag a.dragOut a.dragEnd a.release "},
        {"leave for b",
         {},
         Vec2(200, 0),
         "a.press a.dragStart b.dragOver a.drag b.dragOut a.dragEnd a.release b.drop(a) "},
        {"leave for nothing", {}, Vec2(0, 250), "a.press a.dragStart a.drag a.dragEnd a.release "},
        {"used up by a hold", [](SceneObject&) { UIEvents::UseUpTouch(); }, {}, "a.press a.release "},
        {"collider disabled",
         [](SceneObject& a) { a.Get<BoxCollider>()->SetEnabled(false); },
         {},
         "a.press a.release "},
        {"hidden", [](SceneObject& a) { a.SetActive(false); }, {}, "a.press a.release "},
        {"hidden before it could move", [](SceneObject& a) { a.SetActive(false); }, Vec2(200, 0), "a.press a.release "},
        {"destroyed at once", [](SceneObject& a) { a.DestroyAtOnce(); }, {}, "a.press a.release "},
        {"destroyed at the frame's end",
         [](SceneObject& a)
         {
             // Destroy waits for the end of the frame, hence the extra step before the finger is
             // lifted.
             a.Destroy();
             Step();
         },
         {},
         "a.press a.release "},
        {"application paused",
         [](SceneObject&)
         {
             App::SetPaused(true);
             App::SetPaused(false);
         },
         {},
         "a.press a.release "},
    };
    for (const Case& each : cases)
    {
        SCOPED_TRACE(each.name);
        // Held as Ref, since some cases destroy a: the reference then tests as false and the
        // clean-up below skips it.
        const Ref<SceneObject> a = Box("a", {0, 0});
        const Ref<SceneObject> b = Box("b", {200, 0});
        Press({0, 0});
        if (each.meanwhile)
        {
            each.meanwhile(*a);
        }
        if (each.end)
        {
            Move(*each.end);
        }
        Release();
        EXPECT_EQ(Take(), each.events);
        if (a)
        {
            a->DestroyAtOnce();
        }
        b->DestroyAtOnce();
        // Without this the click of one case and the next would count as two in a row.
        StepFor(1); // clicks in a row are no double click
    }
}

TEST_F(UiTouch, ADragGoesOnWhenItsColliderIsDisabled)
{
    SceneObject* a = Box("a", {0, 0});
    Box("b", {200, 0});
    // Replaces the handler that writes to the trace, so no dragStart shows up below. With its
    // collider off, a gets no dragOver for itself, yet the drag goes on to b and ends with a drop
    // there.
    EventListener::Get(*a).onDragStart = [](SceneObject& o) { o.Get<BoxCollider>()->SetEnabled(false); };
    Press({0, 0});
    Move({50, 0});
    Move({200, 0});
    EXPECT_EQ(Take(), "a.press a.drag b.dragOver a.drag ");
    Release();
    EXPECT_EQ(Take(), "b.dragOut a.dragEnd a.release b.drop(a) ");
}

// The depth of the panel decides first, then the depth of the widget within it: front with 1 beats
// low with 5 because its panel lies higher.
TEST_F(UiTouch, OnlyTheFrontmostHearsOfATouch)
{
    SceneObject* low = Box("low", {0, 0}, 5);
    SceneObject* high = SceneObject::Create("panel", root->Owner());
    high->Add<Panel>()->SetDepth(1);
    SceneObject* front = Box("front", {0, 0}, 1, high);
    SceneObject* inside = Box("inside", {0, 0}, 2, front);

    const auto clicked = [&]
    {
        // Returns the name in the first event, or an empty string when nothing was hit: find then
        // yields npos and substr of an empty trace is empty.
        UiDriver::ClickAt(ScreenPoint({0, 0}));
        StepFor(1);
        const std::string events = Take();
        return events.substr(0, events.find('.'));
    };
    EXPECT_EQ(clicked(), "inside");
    // Being a child of front does not help: its depth is now 0 against 1.
    inside->Get<Sprite>()->SetDepth(0);
    EXPECT_EQ(clicked(), "front");
    low->Get<Sprite>()->SetAlpha(0); // transparent ones can be hit
    high->Get<Panel>()->SetDepth(-1);
    EXPECT_EQ(clicked(), "low");
    low->SetActive(false);
    high->Get<Panel>()->SetClipping(Clipping::SoftEdge);
    // The region is centred on 200 and 100 wide, so it covers 150 to 250 and leaves out the point
    // that is tapped.
    high->Get<Panel>()->SetClipRegion({200, 0, 100, 100});
    EXPECT_EQ(clicked(), ""); // out of sight
    high->Get<Panel>()->SetClipRegion({0, 0, 100, 100});
    high->SetParent(nullptr);
    EXPECT_EQ(clicked(), "front");
    low->SetActive(true);
    low->SetParent(high); // where its depth of 5 is the greatest
    EXPECT_EQ(clicked(), "low");
}

TEST_F(UiTouch, ThingsInTheWorldAreAskedAfterTheWidgets)
{
    Camera* eye = SceneObject::Create("eye")->Add<Camera>();
    // The camera sees just this layer, so the widgets are not in its picture.
    eye->layerMask = 1u << Layer::Default;
    SceneObject* house = SceneObject::Create("house");
    house->SetPosition({0, 0, 10});
    house->Add<BoxCollider>()->size = Vec3(4);
    SceneObject* behind = SceneObject::Create("behind");
    behind->SetPosition({0, 0, 20});
    behind->Add<BoxCollider>()->size = Vec3(9);
    // A camera alone does not make things touchable; it needs an EventCamera beside it.
    EXPECT_EQ(UIEvents::ObjectAt(ScreenPoint({0, 0})), nullptr);
    eye->Owner()->Add<EventCamera>();
    // Both lie under the point, and the nearer one at 10 wins over the one at 20.
    EXPECT_EQ(UIEvents::ObjectAt(ScreenPoint({0, 0})), house);
    SceneObject* button = Box("button", {0, 0});
    EXPECT_EQ(UIEvents::ObjectAt(ScreenPoint({0, 0})), button);
    EXPECT_EQ(EventCamera::OfLayer(Layer::Default)->GetCamera(), eye);
    // Adding an EventCamera to eye has not made it the main one.
    EXPECT_EQ(EventCamera::Main()->Owner()->Name(), "Camera");
}

TEST_F(UiTouch, TwoFingersAtOnce)
{
    Box("a", {0, 0});
    Box("b", {200, 0});
    Input::PushTouch(1, ScreenPoint({0, 0}), TouchPhase::Began);
    Input::PushTouch(2, ScreenPoint({200, 0}), TouchPhase::Began);
    Step();
    // The fingers are followed separately. A cancelled touch still releases what it pressed but
    // does not click, while the other one ends as usual in the same frame.
    Input::PushTouch(1, ScreenPoint({0, 0}), TouchPhase::Cancelled);
    Input::PushTouch(2, ScreenPoint({200, 0}), TouchPhase::Ended);
    Step();
    EXPECT_EQ(Take(), "a.press b.press a.release b.release b.click ");
    EXPECT_EQ(UIEvents::Kind(), InputKind::Touch);
}

TEST_F(UiTouch, ColliderOnAContainerStandsBehindWhatLiesInIt)
{
    // A cell whose collider covers it all, with a small button in the middle of its pictures.
    SceneObject* cell = SceneObject::Create("cell", root->Owner());
    cell->SetLayer(Layer::UI);
    cell->Add<BoxCollider>()->size = {200, 200, 1};
    Box("minus", {0, 0}, 3, cell);
    // A mere picture without a collider. Its depth of 9 must not lift the cell above the button
    // with its 3.
    Box("icon", {0, 0}, 9, cell)->Get<BoxCollider>()->Remove();
    EventListener::Get(*cell).onClick = [&](SceneObject&) { trace += "cell.click "; };
    UiDriver::ClickAt(ScreenPoint({0, 0}));
    // 80 is outside the button, which reaches to 50, but inside the cell, which reaches to 100.
    UiDriver::ClickAt(ScreenPoint({80, 0}));
    EXPECT_EQ(Take(), "minus.press minus.release minus.click cell.click ");
}

TEST_F(UiTouch, SecondClickSoonAfterTheFirst)
{
    Box("a", {0, 0});
    for (int i = 0; i < 3; ++i)
    {
        UiDriver::ClickAt(ScreenPoint({0, 0}));
    }
    // The second click completes a pair and uses it up, so the third starts anew and is no double
    // click.
    EXPECT_EQ(Take(), "a.press a.release a.click a.press a.release a.click a.doubleClick a.press a.release a.click ");
}

TEST_F(UiTouch, ATapThatDoesSomethingIsHeard)
{
    // The sound comes before the click handler runs, and just for taps that have something to do.
    UIEvents::SetClickSound([this] { trace += "sound "; });
    SceneObject* const box = Box("a", {0, 0});
    UiDriver::ClickAt(ScreenPoint({0, 0}));
    EXPECT_EQ(Take(), "a.press a.release sound a.click ");
    EventListener::Get(*box).onClick = {};
    // Cleared as well, because the next tap follows soon enough to be a double click.
    EventListener::Get(*box).onDoubleClick = {};
    UiDriver::ClickAt(ScreenPoint({0, 0}));
    EXPECT_EQ(Take(), "a.press a.release ");
    // A control that reacts to taps counts too, even without a click handler.
    box->Add<Toggle>();
    UiDriver::ClickAt(ScreenPoint({0, 0}));
    EXPECT_EQ(Take(), "a.press a.release sound ");
    // The sound's function holds a pointer to this fixture, so it has to be taken out before the
    // fixture goes.
    UIEvents::SetClickSound({});
}

// The first tap closes the upper box and uncovers buy at the same place. Taps that follow too soon
// were meant for what has gone, so buy must not get them.
TEST_F(UiTouch, QuickTapsDontHitWhatAWindowHasLeft)
{
    SceneObject* buy = Box("buy", {0, 0});
    SceneObject* close = Box("close", {0, 0}, 5);
    EventListener::Get(*close).onClick = [&](SceneObject& o)
    {
        trace += "close.click ";
        o.SetActive(false);
    };
    struct Case
    {
        const char* name;
        bool leadsBack;
        float pause; // between the taps
        Vec2 place;  // of the later ones
        const char* clicks;
    };
    // At 0.3 seconds a tap is too early, and it starts the wait anew: three of them take 0.9
    // seconds together and still none gets through. In the same place 0.61 is enough, and 0.42 is
    // when the finger has moved by 40. A button that leads back asks for less, with the limit
    // between 0.25 and 0.31. Once a tap has got through, the next ones do as well.
    const Case cases[] = {
        {"quick taps go on until there is a pause", false, 0.3f, {0, 0}, "close.click "},
        {"the finger trembles", false, 0.3f, {30, -30}, "close.click "},
        {"he aims anew", false, 0.42f, {40, 0}, "close.click buy.click buy.click buy.click "},
        {"he has seen it", false, 0.61f, {0, 0}, "close.click buy.click buy.click buy.click "},
        {"a double tap leads back", true, 0.25f, {0, 0}, "close.click "},
        {"he goes back further", true, 0.31f, {0, 0}, "close.click buy.click buy.click buy.click "},
    };
    for (SceneObject* object : {buy, close})
    {
        // Just clicks are of interest here, so the other handlers that would fill the trace are
        // removed.
        EventListener::Get(*object).onPress = {};
        EventListener::Get(*object).onDoubleClick = {};
    }
    auto* button = buy->Add<Button>();
    for (const Case& each : cases)
    {
        close->SetActive(true);
        button->leadsBack = each.leadsBack;
        // Sets the case apart from the taps of the one before.
        StepFor(1);
        Tap({0, 0}, 0);
        for (int i = 0; i < 3; ++i)
        {
            Tap(each.place, each.pause);
        }
        EXPECT_EQ(Take(), each.clicks) << each.name;
    }
}

// The guard also works for what appears over a button, and for a button that asks for it with
// OneTapIsEnough after something that should not happen twice.
TEST_F(UiTouch, ATapThatPaysOrBringsAWindowIsFollowedByALook)
{
    SceneObject* button = Box("button", {0, 0});
    SceneObject* window = Box("window", {0, 0}, 5);
    for (SceneObject* object : {button, window})
    {
        EventListener::Get(*object).onPress = {};
        EventListener::Get(*object).onDoubleClick = {};
    }
    const struct
    {
        const char* name;
        std::function<void()> action; // of the button
        std::vector<float> pauses;    // before each of the later taps
        const char* clicks;
    } cases[] = {
        {"a window comes", [&] { window->SetActive(true); }, {0.5f, 0.5f, 0.65f}, "button.click window.click "},
        {"a window comes, and he taps on until he has seen it", [&] { window->SetActive(true); },
         std::vector<float>(9, 0.2f), // it has been there for 1.6 seconds
         "button.click window.click "},
        {"it pays, he goes on tapping, and once more after a look",
         [] { UIEvents::OneTapIsEnough(); },
         {0.25f, 0.25f, 0.25f, 0.25f, 0.65f},
         "button.click button.click "},
        {"it pays each time",
         []
         {
             UIEvents::OneTapIsEnough();
             UIEvents::EachTapIsMeant();
         },
         {0.1f, 0.1f},
         "button.click button.click button.click "},
    };
    for (const auto& [name, action, pauses, clicks] : cases)
    {
        window->SetActive(false);
        // Set anew in each round, because it refers to the action of the current case.
        EventListener::Get(*button).onClick = [&](SceneObject&)
        {
            trace += "button.click ";
            action();
        };
        StepFor(1);
        Tap({0, 0}, 0);
        for (const float pause : pauses)
        {
            Tap({0, 0}, pause);
        }
        EXPECT_EQ(Take(), clicks) << name;
    }
}

// The two boxes meet at x = 50, so taps at 45 and 55 are close together but hit different ones. A
// tenth of a second is then no obstacle, since moving to the neighbour is a choice.
TEST_F(UiTouch, TheNextButtonIsMeantUnlessAWindowHasBroughtIt)
{
    SceneObject* one = Box("one", {0, 0});
    SceneObject* other = Box("other", {100, 0});
    SceneObject* window = Box("window", {0, 0}, 5);
    SceneObject* yes = Box("yes", {100, 0}, 5, window);
    for (SceneObject* object : {one, other, window, yes})
    {
        EventListener::Get(*object).onPress = {};
    }
    window->SetActive(false);
    const auto tapBoth = [this]
    {
        StepFor(1);
        Tap({45, 0}, 0);
        Tap({55, 0}, 0.1f);
        return Take();
    };
    EXPECT_EQ(tapBoth(), "one.click other.click ");
    EventListener::Get(*one).onClick = [&](SceneObject&) { window->SetActive(true); };
    // Now the second tap lands on yes, which came with the window just before, and is swallowed
    // although it is another button.
    EXPECT_EQ(tapBoth(), "");
}

/// Between two screens there is nothing under his finger, or a button that goes before he lets go.
TEST_F(UiTouch, WhoeverTapsOnWhileTheScreenChangesHasntPaused)
{
    // A tap on back removes it; going lies there for the next press at most, and next appears
    // last.
    SceneObject* back = Box("back", {0, 0});
    SceneObject* going = Box("going", {0, 0}, 2);
    SceneObject* next = Box("next", {0, 0}, 5);
    for (SceneObject* object : {back, going, next})
    {
        EventListener::Get(*object).onPress = {};
    }
    EventListener::Get(*back).onClick = [&](SceneObject& o)
    {
        trace += "back.click ";
        o.SetActive(false);
    };
    for (const bool isButtonThere : {false, true})
    {
        back->SetActive(true);
        going->SetActive(false);
        next->SetActive(false);
        StepFor(1);
        Tap({0, 0}, 0);
        going->SetActive(isButtonThere);
        // This press meets nothing or the button that is hidden before the release. It clicks
        // nothing either way, but has to count as tapping on.
        Press({0, 0});
        going->SetActive(false);
        StepFor(0.4f);
        Release();
        next->SetActive(true);
        // More than 0.8 seconds after the click on back, which would be enough by itself. It is
        // swallowed because the touch in between ended 0.4 seconds ago.
        Tap({0, 0}, 0.4f);
        EXPECT_EQ(Take(), "back.click ") << isButtonThere;
        Tap({0, 0}, 0.65f);
        EXPECT_EQ(Take(), "next.click ") << isButtonThere;
    }
}

// A tap beside the button shows where the finger is going, so the hit after it is meant, provided
// the miss itself came after a pause.
TEST_F(UiTouch, WhoeverMissesAButtonHitsItAtOnce)
{
    SceneObject* close = Box("close", {0, 0}, 5);
    SceneObject* buy = Box("buy", {0, 0});
    for (SceneObject* object : {close, buy})
    {
        EventListener::Get(*object).onPress = {};
    }
    EventListener::Get(*close).onClick = [](SceneObject& o) { o.SetActive(false); };
    EventListener::Get(*buy).onClick = [&](SceneObject&)
    {
        trace += "buy.click ";
        UIEvents::OneTapIsEnough();
    };
    Tap({0, 0}, 0);
    // 55 is just outside both boxes, which end at 50. After 0.7 seconds this miss is no hasty tap,
    // so the hit 0.2 seconds later gets through.
    Tap({55, 0}, 0.7f);
    Tap({45, 0}, 0.2f);
    EXPECT_EQ(Take(), "buy.click ");
    // The purchase has asked for a pause. A miss after 0.2 seconds belongs to the same hasty
    // tapping and does not open the way for the next tap.
    Tap({55, 0}, 0.2f);
    Tap({45, 0}, 0.2f);
    EXPECT_EQ(Take(), "") << "a double tap that has missed it once";
}

TEST_F(UiTouch, NobodySeesAWindowWhileItsFrameIsMade)
{
    SceneObject* button = Box("button", {0, 0});
    SceneObject* window = Box("window", {0, 0}, 5);
    window->SetActive(false);
    for (SceneObject* object : {button, window})
    {
        EventListener::Get(*object).onPress = {};
    }
    EventListener::Get(*button).onClick = [&](SceneObject&) { window->SetActive(true); };
    Tap({0, 0}, 0);
    // One frame of two seconds, as when a window takes long to load. That time must not count as
    // time in which the window could be seen, or the tap after it would get through.
    Step(2);
    Tap({0, 0}, 0.1f);
    EXPECT_EQ(Take(), "");
    Tap({0, 0}, 0.65f);
    EXPECT_EQ(Take(), "window.click ");
}

// The click handlers run as a list that survives the destruction of its own button, and Current
// names the button while it runs.
TEST_F(UiTouch, ButtonRunsItsListAndMayEndItself)
{
    SceneObject* object = Box("b", {0, 0});
    Button* button = object->Add<Button>();
    Button* other = Box("c", {200, 0})->Add<Button>();
    std::string calls;
    other->onClick.Add([&] { calls += "other "; });
    button->onClick.Add([&] { calls += Button::Current() == button ? "current " : "none "; });
    button->onClick.Add(
        [&]
        {
            other->Click(); // not while this one's list runs
            calls += "close ";
            // Destroys the button in the middle of its own list. The handler after it still runs
            // and touches nothing but the local string.
            button->Owner()->DestroyAtOnce();
        });
    button->onClick.Add([&] { calls += "last "; });

    const Color normal = object->Get<Sprite>()->GetColor();
    Press({0, 0});
    // The sprite is tinted while it is pressed.
    EXPECT_NE(object->Get<Sprite>()->GetColor(), normal);
    // Disabled between press and release, so neither the listener's click nor the button's list
    // may follow.
    button->SetEnabled(false);
    Release();
    EXPECT_EQ(Take(), "b.press b.release ") << "a disabled button swallows the click";
    EXPECT_EQ(calls, "");

    button->SetEnabled(true);
    object->Get<Sprite>()->SetColor({1, 0, 0, 1});
    Press({0, 0});
    Release();
    // "other" is missing: the nested Click was refused. From here on object and button are gone,
    // so just the string and the static Current are checked.
    EXPECT_EQ(calls, "current close last ") << "the list runs to its end though its button is gone";
    EXPECT_EQ(Button::Current(), nullptr);
}
