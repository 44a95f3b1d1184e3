/*
 * Tries out small interface components on a bare UI root: anchors and scales that follow the
 * screen's shape, an item that tells clicks from double clicks and drags, and a button with sound
 * and animation. Each test builds its objects by hand and then steps frames, so that the
 * components can react before their state is read. Callbacks append words to a string, which
 * checks their number and order in one comparison.
 */
#include "core/AppFacade.h"
#include "core/SoundManager.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"
#include "support/HostTest.h"
#include "support/UiDriver.h"
#include "ui/DoubleClickItem.h"
#include "ui/MyUIAnchor.h"
#include "ui/WidgetBehaviours.h"

#include <gmock/gmock.h>

using namespace engine;

class Behaviours : public HostTest
{
protected:
    /// Something of 100 x 100 that can be touched.
    SceneObject* AddTarget(const char* name)
    {
        SceneObject* target = SceneObject::Create(name, root);
        target->SetLayer(Layer::UI);
        target->Add<BoxCollider>();
        target->Add<Widget>();
        return target;
    }

    // Each test gets a root of its own, and what it builds hangs below it.
    SceneObject* const root = UIRoot::Create(object.Get())->Owner();
};

TEST_F(Behaviours, PlacesAndSizesFollowTheScreensShape)
{
    SceneObject* panelObject = SceneObject::Create("Panel", root);
    auto* panel = panelObject->Add<Panel>();
    panel->SetClipping(Clipping::SoftEdge);
    // The region is centred on 0, 0, so its top right corner lies at 200, 150. With the offset of
    // -10, -12.5 that gives 190, 137.5, and 138 is expected after rounding. On a 4:3 screen
    // m_fScale4v3 doubles the offset to -20, -25, which gives 180, 125.
    panel->SetClipRegion({0, 0, 400, 300});
    SceneObject* pinned = SceneObject::Create("Pinned", panelObject);
    auto* anchor = pinned->Add<MyUIAnchor>();
    anchor->container = panelObject;
    anchor->side = Pivot::TopRight;
    anchor->pixelOffset = {-10, -12.5f};
    anchor->m_fScale4v3 = 2;
    auto* size = SceneObject::Create("Sized", root)->Add<UIAdjustScale>();
    size->m_fScale4v3 = 0.8f;
    size->m_fAdjustedScale = 1.1f;
    auto* ground = SceneObject::Create("Ground", root)->Add<CoversScreen>();
    ground->size = {1440, 860};

    const struct
    {
        int width;
        int height;
        bool is4v3;
        // The ground only grows where the screen is wider than it. At 2700 x 800 a factor of 1.5
        // makes its 1440 units 2160, which fits that shape at a height of 640.
        float groundScale;
    } screens[] = {{1334, 750, false, 1},
                   {1024, 768, true, 1},
                   {1138, 640, false, 1},
                   {2048, 1536, true, 1},
                   {2700, 800, false, 1.5f}};
    for (const auto& screen : screens)
    {
        App::SetScreenSize(screen.width, screen.height);
        Step();
        Step();
        EXPECT_EQ(UIAdjustScale::Is4v3(), screen.is4v3) << screen.width;
        EXPECT_EQ(pinned->LocalPosition(), screen.is4v3 ? Vec3(180, 125, 0) : Vec3(190, 138, 0)) << screen.width;
        EXPECT_EQ(size->Owner()->LocalScale().x, screen.is4v3 ? 0.8f : 1.1f) << screen.width;
        EXPECT_FLOAT_EQ(ground->Owner()->LocalScale().x, screen.groundScale) << screen.width;
    }
}

TEST_F(Behaviours, TwoQuickClicksAreADoubleClick)
{
    auto* item = AddTarget("Item")->Add<DragAndDoubleClickItem>();
    item->cameraUI = root->Get<Camera>("Camera");
    std::string heard;
    item->ActionDoubleClick = [&](Vec2) { heard += "double "; };
    // A wrong place, or a drag flag in the wrong state, leaves a question mark in the string and
    // so fails the comparison.
    item->ActionOnPointerClick = [&](Vec2 place) { heard += place == UiDriver::PointOf("Item") ? "click " : "?"; };
    item->ActionOnBeginDrag = [&](Vec2) { heard += item->isOnDrag ? "begin " : "?"; };
    item->ActionOnEndDrag = [&](Vec2) { heard += item->isOnDrag ? "?" : "end "; };
    Step();
    UiDriver::Click("Item");
    UiDriver::Click("Item");
    EXPECT_EQ(heard, "click click ");
    // Click starts afresh, so two of them stay single clicks, while ClickAgain follows closely
    // enough to pair with the one before. The first ClickAgain adds "double click ", as the double
    // click is told before the click itself. The second adds just "click ", since that pair is
    // used up.
    UiDriver::ClickAgain();
    UiDriver::ClickAgain();
    EXPECT_EQ(heard, "click click double click click ") << "a third one begins anew";

    heard.clear();
    const Vec2 start = UiDriver::PointOf("Item");
    UiDriver::Drag(start, start + Vec2(120, 60));
    EXPECT_EQ(heard, "begin end ");
    // The item itself has followed the pointer, within one unit.
    EXPECT_NEAR(item->Owner()->LocalPosition().x, 120, 1);
    EXPECT_NEAR(item->Owner()->LocalPosition().y, 60, 1);
}

TEST_F(Behaviours, ClicksAreHeardAndSeen)
{
    auto* sounds = GameFramework::AppFacade::Instance().AddManager<SoundManager>(GameFramework::ManagerName::Sound);
    const auto countPlaying = [&]
    { return std::ranges::count_if(SceneObject::FindAll<AudioSource>(), &AudioSource::IsPlaying); };
    // Without a general click sound, the count below sees only what MyUIPlaySound starts.
    UIEvents::SetClickSound({});

    auto* clip = new AudioClip("blip", 1);
    SceneObject* button = AddTarget("Button");
    auto* custom = button->Add<ButtonCustom>();
    std::string heard;
    custom->onClick.Add([&] { heard += "click "; });
    custom->onClickCustom = [&](SceneObject& clicked) { heard += clicked.Name(); };
    auto* sound = button->Add<MyUIPlaySound>();
    sound->clip = clip;
    auto* scale = button->Add<MyUIButtonScale>();
    scale->mTime = 0.2f;
    scale->to = Vec3(1.5f);
    scale->boxColliderSize = {100, 100, 0};
    Step();

    sounds->DisableEffectSound();
    UiDriver::Click("Button");
    EXPECT_EQ(heard, "click Button");
    EXPECT_EQ(countPlaying(), 0);
    // The animation takes 0.2 seconds and then stays at its final size, also while sounds are
    // switched off.
    StepFor(0.5f);
    EXPECT_EQ(button->LocalScale().x, 1.5f);
    sounds->EnableEffectSound();
    UiDriver::Click("Button");
    EXPECT_EQ(countPlaying(), 1);
    EXPECT_LT(button->LocalScale().x, 1.5f) << "each click plays it from the beginning";
    sound->event = PlaySound::Event::MouseOver;
    custom->SetEnabled(false);
    sound->Play();
    // The one that counts is still the click's sound, as no frame has passed since.
    EXPECT_EQ(countPlaying(), 1) << "a disabled button is silent";
}
