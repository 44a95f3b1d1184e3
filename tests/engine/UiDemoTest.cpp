/*
 * Starts the application on the packaged content, loads the scene "Widgets" and works its controls
 * one after another through UiDriver, reading each component's value after the gesture. The steps
 * share one running scene, so a later check meets whatever the earlier ones left behind.
 * App::Start has to come before the first lookup, and App::Stop ends the run.
 */
#include "engine/App.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "support/Folders.h"
#include "support/TestFolder.h"
#include "support/UiDriver.h"

#include <gtest/gtest.h>

using namespace engine;

namespace
{

template <class T>
T& Get(std::string_view path)
{
    T* component = UiDriver::Find(path)->Get<T>();
    EXPECT_TRUE(component) << path;
    return *component;
}

// Goes on in whole frames of a thirtieth of a second, so the time is rounded up: 0.5 takes about
// 15 steps, and 0 takes none.
void StepFor(float seconds)
{
    for (float passed = 0; passed < seconds; passed += 1.0f / 30)
    {
        App::Step(1.0f / 30);
    }
}

} // namespace

/// Uses the screen with one of every widget as a player would.
TEST(UiDemo, EveryWidgetCanBeUsed)
{
    const TestFolder folder;
    AppSettings settings;
    settings.packagedContent = PackagedContent();
    settings.persistentData = folder.Path();
    settings.preferences = folder.Path() / "preferences";
    App::Start(settings);
    Clock::DriveByHand();
    ASSERT_TRUE(Scene::Load("Widgets"));
    StepFor(0.5f);

    UiDriver::Click("Tabs/Gear");
    EXPECT_TRUE(Get<Toggle>("Tabs/Gear").Value());
    EXPECT_FALSE(Get<Toggle>("Tabs/All").Value());

    ScrollView& bag = Get<ScrollView>("Window/Bag");
    EXPECT_EQ(bag.DragAmount().y, 0);
    UiDriver::Drag("Items/Item20", "Items/Item4"); // the last row is half in sight
    StepFor(2);
    // DragAmount is 0 at the start of the list and 1 at its end, and the slider of the bar has to
    // show the same number.
    EXPECT_NEAR(bag.DragAmount().y, 1, 0.01f);
    EXPECT_NEAR(Get<Slider>("Window/BagBar").Value(), 1, 0.01f);
    // A point 105 above the middle of the bar brings the list back to near its start.
    UiDriver::ClickAt(UiDriver::PointOf("Window/BagBar") + Vec2(0, 105));
    EXPECT_LT(bag.DragAmount().y, 0.1f);

    UiDriver::Click("Window/Name");
    UiDriver::Type("少年英雄哪吒");
    EXPECT_EQ(UiDriver::Text("Window/Name"), "少年英雄哪吒");

    PopupList& sort = Get<PopupList>("Window/Sort");
    UiDriver::Click("Window/Sort");
    // Asserted rather than expected, because row 1 is indexed next.
    ASSERT_EQ(sort.Rows().size(), 3u);
    UiDriver::Click(*sort.Rows()[1]);
    EXPECT_EQ(UiDriver::Text("Window/Sort"), "按数量");

    UiDriver::Click("Window/Music");
    EXPECT_FALSE(Get<Toggle>("Window/Music").Value());

    const Vec2 thumb = UiDriver::PointOf("Volume/Thumb");
    UiDriver::Drag(thumb, thumb - Vec2(168, 40));
    EXPECT_NEAR(Get<Slider>("Window/Volume").Value(), 0.3f, 0.001f);

    int used = 0;
    Get<Button>("Window/Use").onClick.Add([&] { ++used; });
    UiDriver::Click("Window/Use");
    EXPECT_EQ(used, 1);

    UiDriver::ClickAt(UiDriver::PointOf("Window/Text"));
    // The click before has set LastWorldPoint, which LinkAt then looks up in the text.
    EXPECT_EQ(Get<Label>("Window/Text").LinkAt(UIEvents::LastWorldPoint()), "shop:1") << "links are what is touched";

    // With SHOTS naming a folder, the list is opened once more so that the picture shows it
    // unfolded.
    if (const char* shots = getenv("SHOTS"))
    {
        UiDriver::Click("Window/Sort");
        App::SaveScreenshot(std::filesystem::path(shots) / "widgets.png");
    }
    App::Stop();
}
