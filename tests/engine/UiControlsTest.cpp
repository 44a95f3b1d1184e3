/*
 * Drives the UI controls the way a user does, with pointer, keys and typed text, and also through
 * their methods, then compares values, positions and the order of callbacks. UiControls provides a
 * UI root, Box for clickable pictures, and the string calls, to which handlers append a word each.
 * Pushed input takes effect when frames are stepped, so tests step or use UiDriver before they
 * look. UiScroll adds a scroll view with ten rows on top of that. Many checks compare the whole of
 * calls, so a call too many fails as surely as a missing one.
 */
#include "engine/input/Clipboard.h"
#include "engine/input/EditingKeys.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Controls.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UIRoot.h"
#include "support/EngineTest.h"
#include "support/UiDriver.h"

#include <gmock/gmock.h>

using namespace engine;

class UiControls : public EngineTest
{
protected:
    // The collider is what the pointer hits and the sprite is what is seen. Without a parent the
    // box hangs directly below the UI root.
    SceneObject* Box(const std::string& name, Vec2 place, Vec2 size, SceneObject* parent = nullptr)
    {
        SceneObject* object = SceneObject::Create(name, parent ? parent : root->Owner());
        object->SetLayer(Layer::UI);
        object->SetLocalPosition(Vec3(place, 0));
        object->Add<BoxCollider>();
        object->Add<Sprite>()->SetSize(size.x, size.y);
        return object;
    }
    UIRoot* const root = UIRoot::Create();
    // Handlers write here in the order they run; tests clear it where a new part begins.
    std::string calls;
};

// --- button

TEST_F(UiControls, ButtonShowsItsStateOverThePicturesOwnTint)
{
    SceneObject* object = Box("b", {0, 0}, {100, 40});
    Sprite* picture = object->Get<Sprite>();
    picture->SetSpriteName("btn");
    Button* button = object->Add<Button>();
    button->SetColor(ButtonState::Pressed, {0.5f, 0.5f, 0.5f, 1});
    button->SetSprite(ButtonState::Disabled, "btn_off");
    for (const Color tint : {Color::White(), Color{1, 0, 0, 1}, Color{1, 0, 1, 0.5f}})
    {
        picture->SetColor(tint);
        button->SetState(ButtonState::Pressed);
        // The state's colour is multiplied with the tint, so a red of 1 becomes 0.5. The tint (1,
        // 0, 1) marks a picture to be drawn grey and must pass unchanged, or it would turn into a
        // real purple.
        EXPECT_EQ(picture->GetColor().r, tint.g == 0 && tint.b == 1 ? 1 : 0.5f) << "grey is a mark, no colour";
        button->SetState(ButtonState::Normal);
        // Going back must give exactly the old tint, so the button has to remember it; dividing
        // the colour out again could not restore it reliably.
        EXPECT_EQ(picture->GetColor(), tint);
    }
    button->SetEnabled(false);
    EXPECT_EQ(picture->SpriteName(), "btn_off");
    button->SetColor(ButtonState::Disabled, {1, 1, 1, 0.25f}); // seen at once
    // The last tint of the loop has alpha 0.5, and 0.5 * 0.25 = 0.125.
    EXPECT_EQ(picture->Alpha(), 0.125f);
    // Enabled while the object is inactive: the picture has to catch up by the time the object is
    // active again.
    object->SetActive(false);
    button->SetEnabled(true);
    object->SetActive(true);
    EXPECT_EQ(picture->SpriteName(), "btn");
    EXPECT_TRUE(picture->IsGrey());
}

TEST_F(UiControls, PressedButtonGrowsAndAlwaysShrinksAgain)
{
    SceneObject* object = Box("b", {0, 0}, {100, 40});
    // The object's own scale is 2, and pressed is a factor on it: 2 * 1.5 = 3, not 1.5.
    object->SetLocalScale(Vec3(2));
    PressScale* scale = object->Add<PressScale>();
    scale->pressed = Vec3(1.5f);
    const auto press = [&](bool down)
    {
        Input::PushPointer(UiDriver::PointOf(*object));
        Input::PushButton(down);
        // Long enough for the change of size to finish, so the results can be compared exactly.
        StepFor(0.3f);
        return object->LocalScale().x;
    };
    EXPECT_EQ(press(true), 3);
    EXPECT_EQ(press(false), 2);
    // Deactivated while pressed, it must be back at 2 without a frame passing, or the object would
    // return too large.
    press(true);
    object->SetActive(false);
    EXPECT_EQ(object->LocalScale().x, 2);
    object->SetActive(true);
    press(false);
    scale->SetEnabled(false);
    EXPECT_EQ(press(true), 2);
}

// --- toggles

TEST_F(UiControls, ToggleTellsItsValueOnceAliveAndThenEveryChange)
{
    SceneObject* object = Box("t", {0, 0}, {40, 40});
    SceneObject* mark = SceneObject::Create("Mark", object);
    mark->Add<Sprite>();
    Toggle* toggle = object->Add<Toggle>();
    // Toggle::Current() tells a handler which toggle is calling, so one handler could serve
    // several.
    toggle->onChanged.Add([&] { calls += Toggle::Current()->Value() ? "on " : "off "; });
    toggle->SetValue(true);
    EXPECT_EQ(calls, "") << "nobody is called before it is alive";
    Step();
    // The second step shows that the first value is told once and not every frame.
    Step();
    EXPECT_EQ(calls, "on ");
    // Setting the value it already has calls nobody; only the click that follows adds "off".
    toggle->SetValue(true);
    UiDriver::Click("t");
    EXPECT_EQ(calls, "on off ");
    EXPECT_FALSE(mark->IsActive());

    // Asked before a change, with the value wanted. Refusing keeps the toggle off, so the click
    // and the call from code both ask for "on" again, and onChanged stays silent.
    toggle->validator = [&](bool wanted)
    {
        calls += wanted ? "on? " : "off? ";
        return false;
    };
    UiDriver::Click("t");
    toggle->SetValue(true);
    EXPECT_EQ(calls, "on off on? on? ");
    EXPECT_FALSE(toggle->Value());
}

TEST_F(UiControls, OneToggleOfAGroupIsOn)
{
    // Two views with tabs; both call their group 1.
    std::vector<Toggle*> tabs;
    for (int i = 0; i < 4; ++i)
    {
        // Every second tab opens a new view, so tabs 0 and 1 share one panel and tabs 2 and 3 the
        // other; the first of each pair starts switched on.
        if (i % 2 == 0)
        {
            SceneObject::Create("view", root->Owner())->Add<Panel>();
        }
        SceneObject* view = root->Owner()->Child(root->Owner()->ChildCount() - 1);
        Toggle* tab = Box("tab" + std::to_string(i), {i * 50, 0}, {40, 40}, view)->Add<Toggle>();
        tab->group = 1;
        tab->SetValue(i % 2 == 0);
        tabs.push_back(tab);
    }
    Step();
    for (Toggle* tab : tabs)
    {
        // Added after the first step, so the announcement of the starting values does not land in
        // calls.
        tab->onChanged.Add([&, tab] { calls += tab->Name() + (tab->Value() ? "+ " : "- "); });
    }
    UiDriver::Click("tab1");
    UiDriver::Click("tab1");
    // The old tab is told before the new one. The third tab stays on although it has the same
    // group number, because a group ends at its panel.
    EXPECT_EQ(calls, "tab0- tab1+ ") << "a click does not switch the last one off";
    EXPECT_TRUE(tabs[2]->Value());
    EXPECT_EQ(tabs[0]->ActiveOfGroup(), tabs[1]);
    tabs[1]->SetValue(false); // code may
    EXPECT_EQ(tabs[0]->ActiveOfGroup(), nullptr);
}

// --- input

TEST_F(UiControls, InputTakesWhatIsTyped)
{
    SceneObject* object = Box("name", {0, 0}, {200, 40});
    SceneObject* text = SceneObject::Create("Label", object);
    // What the label says at the start is the hint, shown while the input is empty; it does not
    // count as its value.
    text->Add<Label>()->SetText("请输入");
    TextInput* input = object->Add<TextInput>();
    input->characterLimit = 5;
    input->onChanged.Add([&] { calls += input->Value() + " "; });
    input->onSubmit.Add([&] { calls += "submit "; });
    UiDriver::Type("x");
    EXPECT_EQ(input->Value(), "") << "it does not have the keys yet";
    EXPECT_EQ(UiDriver::Text("name"), "请输入");

    UiDriver::Click("name");
    EXPECT_EQ(TextInput::Selected(), input);
    UiDriver::Type("张三");
    UiDriver::PressKey(Key::Backspace);
    UiDriver::PressKey(Key::Home);
    UiDriver::Type("小");
    UiDriver::PressKey(Key::Return);
    // Home moves only the caret and so calls nothing. The next character goes in front of the one
    // that is left.
    EXPECT_EQ(calls, "张三 张 小张 submit ");
    EXPECT_EQ(UiDriver::Text("name"), "小张");

    input->validator = [](const std::string& before, int32_t position, char32_t character) -> char32_t
    {
        // Six bytes are the two Chinese characters, at three bytes each in UTF-8.
        EXPECT_EQ(before.substr(0, 6), "小张");
        EXPECT_GE(position, 2);
        // Returning 0 drops the character, and anything else is taken in its place. From the typed
        // text "1" falls away, "a" becomes "A", and after "[" the limit of five is reached.
        return character == '1' ? 0 : character == 'a' ? 'A' : character;
    };
    UiDriver::PressKey(Key::End);
    UiDriver::Type("1ab[ff0000]");
    EXPECT_EQ(input->Value(), "小张Ab[") << "five characters, not bytes";
    input->SetValue("1234567");
    EXPECT_EQ(input->Value(), "12345") << "code is not asked, but the limit holds";
    input->isPassword = true;
    input->SetValue("12");
    EXPECT_EQ(input->ShownText(), "**");

    calls.clear();
    // A click beside the input takes the keys away from it, so the letter typed next reaches
    // nobody.
    UiDriver::ClickAt({10, 10});
    UiDriver::Type("x");
    EXPECT_EQ(calls, "");
}

TEST_F(UiControls, InputCopiesAndPastes)
{
    // As quick as it gets: Ctrl is up again before the frame that sees the other key go down.
    const auto press = [](KeyCode held, KeyCode key)
    {
        // The modifier goes down a frame earlier and up right after the key, so it has to be
        // judged at the key's own place in the order of events, not by the state at the end of the
        // frame.
        Input::PushKey(held, true);
        Step();
        Input::PushKey(key, true);
        Input::PushKey(held, false);
        Input::PushKey(key, false);
        StepFor(0.1f);
    };
    TextInput* input = Box("code", {0, 0}, {200, 40})->Add<TextInput>();
    // Pasted text passes through the validator too: it removes the spaces, and this input of one
    // line takes no line breaks.
    input->validator = [](const std::string&, int32_t, char32_t character)
    { return character == ' ' || character == U'。' ? 0 : character; };
    UiDriver::Click("code");

    Clipboard::SetText("  礼包A1 \r\n");
    press(Key::LeftControl, 'v');
    EXPECT_EQ(input->Value(), "礼包A1") << "like what is typed";
    press(Key::RightShift, Key::Insert);
    EXPECT_EQ(input->Value(), "礼包A1礼包A1");

    press(Key::LeftControl, 'c');
    // Copying without a selection must leave the clipboard as it was, not empty it.
    EXPECT_EQ(Clipboard::Text(), "  礼包A1 \r\n") << "nothing is marked";
    press(Key::RightControl, 'a');
    press(Key::LeftControl, 'c');
    EXPECT_EQ(Clipboard::Text(), "礼包A1礼包A1");
    // Both characters are refused, so the marked text must stay, and stay marked: the next
    // accepted character replaces all of it, and the one after that is appended.
    UiDriver::Type(" 。");
    EXPECT_EQ(input->Value(), "礼包A1礼包A1") << "nothing is there to take its place";
    UiDriver::Type("二");
    UiDriver::Type("三");
    EXPECT_EQ(input->Value(), "二三");
    press(Key::LeftControl, 'a');
    press(Key::LeftControl, 'x');
    EXPECT_EQ(input->Value() + Clipboard::Text(), "二三");

    // A password can be marked but neither copied nor cut, so the clipboard still holds the
    // earlier text. That it is marked shows below, where a single Backspace clears all.
    input->isPassword = true;
    UiDriver::Type("secret");
    for (const KeyCode key : {'a', 'c', 'x'})
    {
        press(Key::LeftControl, key);
    }
    EXPECT_EQ(input->Value() + Clipboard::Text(), "secret二三");
    UiDriver::PressKey(Key::Backspace);
    EXPECT_EQ(input->Value(), "");

    Clipboard::SetText(std::string(5000, 'x'));
    press(Key::LeftControl, 'v');
    // The test sets no characterLimit, yet of 5000 pasted letters only 1000 arrive.
    EXPECT_EQ(input->Value().size(), 1000u);
}

TEST_F(UiControls, QuickLettersKeepTheirPlaceAmongTheKeys)
{
    TextInput* input = Box("letter", {0, 0}, {200, 40})->Add<TextInput>();
    // With many lines Return puts in a line break, which its row of the table expects.
    input->manyLines = true;
    UiDriver::Click("letter");
    Clipboard::SetText("PP");
    struct Case
    {
        KeyCode key;
        const char* value; // after "y", the key and "x" between the letters "ab" and "cd"
    };
    // For Left: the caret stands behind "ab", "y" makes "aby", Left steps back before "y", and "x"
    // makes "abxycd". The last row is a plain letter key without Ctrl: it must neither cut nor
    // type, since letters arrive as text.
    const Case cases[] = {
        {Key::Left, "abxycd"},  {Key::Right, "abycxd"},    {Key::Home, "xabycd"},     {Key::End, "abycdx"},
        {Key::Delete, "abyxd"}, {Key::Backspace, "abxcd"}, {Key::Return, "aby\nxcd"}, {Key::Paste, "abyPPxcd"},
        {Key::SelectAll, "x"},  {'x', "abyxcd"},
    };
    for (const Case& each : cases)
    {
        SCOPED_TRACE(each.value);
        input->SetValue("abcd");
        UiDriver::PressKey(Key::End);
        UiDriver::PressKey(Key::Left);
        UiDriver::PressKey(Key::Left);
        // All four events fall into one frame. Handling all text first and the keys afterwards, or
        // the reverse, would put "x" in the wrong place.
        Input::PushText("y");
        Input::PushKey(each.key, true);
        Input::PushText("x");
        Input::PushKey(each.key, false);
        StepFor(0.1f);
        EXPECT_EQ(input->Value(), each.value);
    }

    input->SetValue("abcd");
    Input::PushKey(Key::Backspace, true);
    Step();
    // Going down again without coming up counts as a repeat. Each of the two removes a letter,
    // "abcd" to "abc" to "ab", and only then "x" is added.
    Input::PushKey(Key::Backspace, true); // it repeats
    Input::PushText("x");
    Input::PushKey(Key::Backspace, false);
    StepFor(0.1f);
    EXPECT_EQ(input->Value(), "abx");
}

TEST_F(UiControls, TabGoesToTheNextInputAndReturnPressesTheMainButton)
{
    // Tab goes by place on the screen, not by order of creation: here from top to bottom within a
    // column, then to the column on the right, then back to the first.
    const auto input = [&](const char* name, Vec2 place) { return Box(name, place, {100, 40})->Add<TextInput>(); };
    const TextInput* const password = input("password", {0, 0});
    const TextInput* const account = input("account", {0, 100});
    const TextInput* const remark = input("remark", {200, 0});
    input("covered", {0, -100});
    // Lies over the last input at a greater depth, so Tab must leave that one out.
    Box("cover", {0, -100}, {200, 80})->Get<Sprite>()->SetDepth(9);
    for (const TextInput* next : {account, password, remark, account})
    {
        UiDriver::PressKey(Key::Tab);
        ASSERT_TRUE(TextInput::Selected());
        EXPECT_EQ(TextInput::Selected(), next) << TextInput::Selected()->Owner()->Name();
    }

    auto* other = Box("other", {-200, 0}, {100, 40})->Add<Button>();
    auto* main = Box("main", {-200, -100}, {100, 40})->Add<Button>();
    other->onClick.Add([&] { calls += "other "; });
    main->onClick.Add([&] { calls += "main "; });
    UiDriver::PressKey(Key::Return);
    // Neither button is the main one yet, and the selected input has no submit handler, so Return
    // does nothing.
    EXPECT_EQ(calls, "");
    main->isMain = true;
    UiDriver::PressKey(Key::Return);
    EXPECT_EQ(calls, "main ");
    TextInput::Selected()->onSubmit.Add([&] { calls += "submit "; });
    UiDriver::PressKey(Key::Return);
    // An input with its own submit handler keeps Return for itself, and the main button is not
    // pressed.
    EXPECT_EQ(calls, "main submit ");

    // A slow frame sees all at once.
    const Ref<TextInput> first = TextInput::Selected();
    // Without a handler Return goes to the main button again.
    first->onSubmit.Clear();
    // Adds what the input holds at the moment of the click. It must be "a", although "b" is
    // already waiting in the same frame; "b" still belongs to this input, and "c", after Tab, to
    // the next.
    main->onClick.Add([&] { calls += first->Value(); });
    calls.clear();
    Input::PushText("a");
    Input::PushKey(Key::Return, true);
    Input::PushText("b");
    Input::PushKey(Key::Tab, true);
    Input::PushText("c");
    StepFor(0.1f);
    EXPECT_EQ(calls, "main a");
    EXPECT_EQ(first->Value(), "ab");
    EXPECT_EQ(TextInput::Selected()->Value(), "c");

    for (const KeyCode key : {Key::Return, Key::Tab})
    {
        first->Select();
        first->SetValue("abc");
        calls.clear();
        // The key was left down by the events above; it has to come up first, or going down again
        // would count as a repeat.
        Input::PushKey(key, false);
        Step();
        // Backspace comes first in the same frame, so "abc" must be "ab" before Return reads it or
        // Tab moves on.
        Input::PushKey(Key::Backspace, true);
        Input::PushKey(key, true);
        Input::PushKey(key, false);
        Input::PushKey(Key::Backspace, false);
        StepFor(0.1f);
        EXPECT_EQ(first->Value(), "ab") << "a key does its work before the next one leads away";
        EXPECT_EQ(calls, key == Key::Return ? "main ab" : "");
    }
}

TEST_F(UiControls, EscapeLeadsBackStepByStep)
{
    const auto place = [&](const char* name, Vec2 at, Vec2 size, int32_t depth)
    {
        SceneObject* const object = Box(name, at, size);
        object->Get<Sprite>()->SetDepth(depth);
        return object;
    };
    const auto button = [&](const char* name, Vec2 at, int32_t depth)
    {
        SceneObject* const object = place(name, at, {40, 40}, depth);
        object->Add<Button>()->leadsBack = true;
        // The handler outlives this call, so it holds the object pointer by value. Hiding the
        // object takes it out of the way of the next Escape.
        object->Get<Button>()->onClick.Add(
            [this, object]
            {
                calls += object->Name() + " ";
                object->SetActive(false);
            });
    };
    button("behind", {0, 100}, 1);
    button("lower", {0, 50}, 2);
    // Lies above everything but does not lead back, so Escape must pass it over.
    place("other", {100, 0}, {40, 40}, 9)->Add<Button>()->onClick.Add([&] { calls += "other "; });
    // Covers the whole screen between the two lower buttons and the front one, as the mask of a
    // dialog does.
    SceneObject* const mask = place("mask", {0, 0}, {4000, 4000}, 3);
    EventListener::Get(*mask).onClick = [&](SceneObject&)
    {
        calls += "beside ";
        mask->SetActive(false);
    };
    button("front", {0, -50}, 4);
    place("field", {0, -100}, {100, 40}, 4)->Add<TextInput>()->Select();

    const auto escape = [&]
    {
        UiDriver::PressKey(Key::Escape);
        // Returns what was called and empties calls for the next press.
        return std::exchange(calls, {});
    };
    EXPECT_EQ(escape(), "") << "he only stops typing";
    EXPECT_FALSE(TextInput::Selected());
    EXPECT_EQ(escape(), "front ");
    // The mask does not lead back yet, and it also shields the buttons below it, so nothing
    // happens.
    EXPECT_EQ(escape(), "") << "this one mustn't be closed";
    EventListener::Get(*mask).leadsBack = true;
    EXPECT_EQ(escape(), "beside ");
    // Of the remaining two the upper one goes first, depth 2 before depth 1.
    EXPECT_EQ(escape(), "lower ");
    EXPECT_EQ(escape(), "behind ");
    EXPECT_EQ(escape(), "");
}

TEST_F(UiControls, LongInputKeepsItsEndInSight)
{
    SceneObject* object = Box("field", {0, 0}, {100, 40});
    SceneObject* text = SceneObject::Create("Label", object);
    // The text starts 45 left of the middle of a field 100 wide, which leaves a margin of 5 there.
    text->SetLocalPosition({-45, 0, 0});
    text->Add<Label>()->SetPivot(Pivot::Left);
    TextInput* input = object->Add<TextInput>();
    UiDriver::Click("field");
    UiDriver::Type("一二三四五六七八九十");
    // The label holds only the part that fits, four characters around the caret, while ShownText
    // gives the whole text.
    EXPECT_EQ(UiDriver::Text("field"), "七八九十");
    UiDriver::PressKey(Key::Home);
    EXPECT_EQ(UiDriver::Text("field"), "一二三四");
    EXPECT_EQ(input->ShownText(), "一二三四五六七八九十");
}

// --- slider

TEST_F(UiControls, SliderByTouchAndCode)
{
    SceneObject* object = Box("s", {0, 0}, {200, 20});
    SceneObject* filled = SceneObject::Create("Foreground", object);
    Sprite* foreground = filled->Add<Sprite>();
    SceneObject* thumb = SceneObject::Create("Thumb", object);
    Slider* slider = object->Add<Slider>();
    int changes = 0;
    slider->onChanged.Add([&] { ++changes; });
    struct Case
    {
        float given;
        float value;
        float thumb;
    };
    // The thumb runs over the width of 200: 0.25 puts it at (0.25 - 0.5) * 200 = -50. Values
    // outside 0 to 1 are brought to the nearer end, and NaN becomes 0.
    for (const Case& each : {Case{0.25f, 0.25f, -50}, Case{2, 1, 100}, Case{-1, 0, -100}, Case{NAN, 0, -100}})
    {
        slider->SetValue(each.given);
        EXPECT_EQ(slider->Value(), each.value);
        EXPECT_EQ(foreground->Fill(), each.value);
        EXPECT_EQ(thumb->LocalPosition().x, each.thumb);
    }
    // Four calls but three changes, because NaN gives the 0 that was already there.
    EXPECT_EQ(changes, 3) << "only real changes";

    const Vec2 middle = UiDriver::PointOf("s");
    // 50 right of the middle is 0.5 + 50 / 200 = 0.75.
    UiDriver::ClickAt(middle + Vec2(50, 0));
    EXPECT_NEAR(slider->Value(), 0.75f, 1e-4);
    UiDriver::Drag(middle, middle + Vec2(-50, 300));
    EXPECT_NEAR(slider->Value(), 0.25f, 1e-4) << "the finger may leave it";
    // Three steps are 0, 0.5 and 1. The click at 0.7 goes to the nearest, 0.5.
    slider->steps = 3;
    UiDriver::ClickAt(middle + Vec2(40, 0));
    EXPECT_EQ(slider->Value(), 0.5f);

    // A progress bar only shows a value. With the slider gone, a click in the middle must not turn
    // 0.1 into 0.5.
    object->Add<ProgressBar>()->SetValue(0.1f);
    slider->RemoveAtOnce();
    UiDriver::ClickAt(middle);
    EXPECT_EQ(object->Get<ProgressBar>()->Value(), 0.1f);
}

// --- popup list

TEST_F(UiControls, PopupListOpensAboveAllAndTakesAChoice)
{
    SceneObject* object = Box("choice", {0, 0}, {120, 30});
    SceneObject::Create("Label", object)->Add<Label>();
    PopupList* list = object->Add<PopupList>();
    list->Add("一服", 1);
    list->Add("二服", 2);
    list->onOpened = [&](bool open) { calls += open ? "open " : "closed "; };
    list->onChanged.Add([&] { calls += list->Value() + " "; });
    SceneObject* above = SceneObject::Create("view above", root->Owner());
    above->Add<Panel>()->SetSortingOrder(9);
    // Covers the place below the list in a panel with a higher sorting order. The rows can be
    // clicked only if they open above that as well.
    Box("cover", {0, -60}, {400, 60}, above);

    UiDriver::Click("choice");
    ASSERT_EQ(list->Rows().size(), 2u);
    UiDriver::Click(*list->Rows()[1]);
    // The list is closed before the choice is told, so a handler may open it again or destroy it.
    EXPECT_EQ(calls, "open closed 二服 ");
    EXPECT_EQ(std::any_cast<int>(list->Data()), 2);
    EXPECT_EQ(UiDriver::Text("choice"), "二服");
    calls.clear();
    UiDriver::Click("choice");
    // The same row again: unlike a toggle, the list tells a choice even if the value stays the
    // same.
    UiDriver::Click(*list->Rows()[1]);
    EXPECT_EQ(calls, "open closed 二服 ") << "what it fills may have changed meanwhile";

    UiDriver::Click("choice");
    UiDriver::ClickAt({5, 5});
    EXPECT_FALSE(list->IsOpen());
    UiDriver::Click("choice");
    object->SetActive(false);
    EXPECT_FALSE(list->IsOpen());
}

// --- scroll view

class UiScroll : public UiControls
{
protected:
    /// A window of 200 x 100 on ten rows of 30.
    UiScroll()
    {
        object->SetLayer(Layer::UI);
        panel->SetClipping(Clipping::SoftEdge);
        panel->SetSoftness(Vec2(0));
        panel->SetClipRegion({0, 0, 200, 100});
        view->onDragStarted = [this] { calls += "started "; };
        view->onDragFinished = [this] { calls += "finished "; };
        view->onStopped = [this] { calls += "stopped "; };
        for (int i = 0; i < 10; ++i)
        {
            // Ten rows make 300 in a window of 100, which leaves 200 to scroll. The first row's
            // middle at 35 puts its upper edge at 50, the upper edge of the window.
            Box("row" + std::to_string(i), {0, 35 - 30 * i}, {200, 30}, object)->Add<DragScroll>();
        }
        Step();
    }
    // Grows as the content moves up: 0 shows the first rows, 200 the last.
    float Top() const { return object->LocalPosition().y; }
    // Three seconds, enough for gliding and springing back to come to rest.
    void Settle() { StepFor(3); }

    // Must stand before panel and view, which are added to it: members are initialised in the
    // order they are declared.
    SceneObject* const object = SceneObject::Create("view", root->Owner());
    Panel* const panel = object->Add<Panel>();
    ScrollView* const view = object->Add<ScrollView>();
    const Vec2 middle = Vec2(1138, 640) * 0.5f;
};

TEST_F(UiScroll, ContentMovesUnderAStandingWindow)
{
    UiDriver::Drag(middle, middle + Vec2(90, 40));
    EXPECT_NEAR(Top(), 40, 0.01f) << "up and down only";
    EXPECT_EQ(object->LocalPosition().x, 0);
    // The object has moved up by 40, yet the window's corner is still at (100, 50), so the clip
    // region must have moved the other way inside it.
    EXPECT_EQ(Vec2(panel->WorldCorners()[2]), Vec2(100, 50));
    Settle();
    EXPECT_EQ(calls, "started finished stopped ");
    EXPECT_NEAR(view->DragAmount().y, Top() / 200, 1e-3);
}

TEST_F(UiScroll, GlidesAfterAThrowAndSpringsBackFromTheEnds)
{
    Input::PushPointer(middle);
    Input::PushButton(true);
    Step();
    for (int i = 1; i <= 3; ++i)
    {
        // Moves the pointer up by 15 each time, so that it still has speed when the button comes
        // up.
        UiDriver::MoveTo(middle + Vec2(0, 15 * i));
    }
    Input::PushButton(false);
    Step();
    const float thrown = Top();
    EXPECT_FLOAT_EQ(thrown, 45);
    Settle();
    // Without a push from outside it has to glide on for more than 20, but not past the end at
    // 200.
    EXPECT_GT(Top(), thrown + 20);
    EXPECT_LE(Top(), 200);

    UiDriver::Drag(middle, middle - Vec2(0, 300));
    EXPECT_LT(Top(), 0);
    EXPECT_GT(Top(), -150) << "beyond the end it follows less";
    Settle();
    EXPECT_NEAR(Top(), 0, 0.1f);
    // From 0 this drag would reach 300, so the content has to spring back to 200.
    UiDriver::Drag(middle, middle + Vec2(0, 300));
    Settle();
    EXPECT_NEAR(Top(), 200, 0.1f);
}

TEST_F(UiScroll, PositionsByCode)
{
    view->SetDragAmount(0, 0.5f);
    EXPECT_FLOAT_EQ(Top(), 100);
    view->SetDragAmount(0, 1);
    EXPECT_FLOAT_EQ(Top(), 200);
    view->ResetPosition();
    EXPECT_FLOAT_EQ(Top(), 0);
    view->contentPivot = Pivot::Bottom;
    view->ResetPosition();
    EXPECT_FLOAT_EQ(Top(), 200);
    view->MoveBy({0, 50, 0});
    // Returns whether anything had to be moved: true from 250 back to 200, and false when asked
    // again.
    EXPECT_TRUE(view->KeepWithinBounds(true));
    EXPECT_FLOAT_EQ(Top(), 200);
    EXPECT_FALSE(view->KeepWithinBounds(true));
    // With this strength a single frame is enough to arrive.
    view->SpringTo({0, 60, 0}, 10000);
    Step();
    EXPECT_FLOAT_EQ(Top(), 60);
    view->SpringTo({0, 0, 0}, 5);
    StepFor(0.2f);
    const float slow = Top();
    // Back to 60, so the stronger spring starts from the same place and, after the same time, must
    // have come further.
    view->MoveBy({0, 60 - slow, 0});
    view->SpringTo({0, 0, 0}, 20);
    StepFor(0.2f);
    EXPECT_LT(Top(), slow);
}

TEST_F(UiScroll, DoesNotMoveWhenAllFitsOrWhileDisabled)
{
    view->SetEnabled(false);
    UiDriver::Drag(middle, middle + Vec2(0, 40));
    EXPECT_EQ(Top(), 0);
    view->SetEnabled(true);
    // Leaves three rows, 90 in all, which fit into the window of 100.
    for (int i = 3; i < 10; ++i)
    {
        object->FindChild("row" + std::to_string(i))->SetActive(false);
    }
    UiDriver::Drag(middle, middle + Vec2(0, 40));
    EXPECT_EQ(Top(), 0);
    view->dragAlways = true;
    UiDriver::Drag(middle, middle + Vec2(0, 40));
    // With dragAlways the content follows the finger even so, but settles back at 0.
    EXPECT_GT(Top(), 10);
    Settle();
    EXPECT_NEAR(Top(), 0, 0.1f);
}

TEST_F(UiScroll, BarMovesTheViewAndFollowsIt)
{
    Slider* bar = Box("bar", {150, 0}, {10, 100})->Add<Slider>();
    // Inverted, so that 0 is at the top like the start of the view.
    bar->vertical = bar->inverted = true;
    bar->BindTo(view);
    EXPECT_EQ(bar->Value(), 0);
    int changes = 0;
    bar->onChanged.Add([&] { ++changes; });
    bar->SetValue(0.3f);
    EXPECT_NEAR(Top(), 60, 0.01f);
    // The bar moves the view and the view reports back to the bar. That echo must neither shift
    // the value by rounding nor count as a second change.
    EXPECT_EQ(bar->Value(), 0.3f);
    EXPECT_EQ(changes, 1);
    view->MoveBy({0, 40, 0});
    EXPECT_NEAR(bar->Value(), 0.5f, 1e-3);
    // 25 below the middle of a bar 100 high is 0.75, and 0.75 * 200 = 150.
    UiDriver::ClickAt(UiDriver::PointOf("bar") - Vec2(0, 25));
    EXPECT_NEAR(Top(), 150, 0.1f);
}

TEST_F(UiScroll, RowsOutOfSightCannotBeHit)
{
    // The window ends 50 below the middle. A row does lie at 80, but it is clipped and must not be
    // hit.
    const Vec2 belowTheWindow = middle - Vec2(0, 80);
    EXPECT_EQ(UIEvents::ObjectAt(belowTheWindow), nullptr);
    EXPECT_EQ(UIEvents::ObjectAt(middle)->Name(), "row1");
    Input::PushPointer(middle);
    Input::PushWheel(-1);
    Step();
    // The second row reaches 10 below the middle, so after moving up by more than 20 it has left
    // that point to a later row.
    EXPECT_GT(Top(), 20);
    EXPECT_NE(UIEvents::ObjectAt(middle)->Name(), "row1");
}
