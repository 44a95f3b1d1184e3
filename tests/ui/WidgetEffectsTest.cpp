/*
 * Checks interface helpers on live scene objects: effect materials clipped along with a panel,
 * movements and fades tied to game time, a slide show on two sprite layers, and picture loading
 * with a default. The tests hang their objects under the fixture's UIRoot, let frames pass with
 * Step or StepFor, and then read the outcome from materials, positions and alpha values.
 */
#include "engine/render/MeshRenderer.h"
#include "engine/time/Clock.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"
#include "support/HostTest.h"
#include "support/PackedAssets.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIExtensions.h"
#include "ui/UITweens.h"

#include <gmock/gmock.h>

using namespace engine;

class WidgetEffects : public HostTest
{
protected:
    SceneObject* AddObject(const char* name, SceneObject* parent = nullptr)
    {
        return SceneObject::Create(name, parent ? parent : root->Owner());
    }

    UIRoot* const root = UIRoot::Create(object.Get());
};

TEST_F(WidgetEffects, AnEffectIsDrawnAfterItsWidgetAndCutOffWithIt)
{
    SceneObject* list = AddObject("List");
    auto* panel = list->Add<Panel>();
    panel->SetClipping(Clipping::SoftEdge);
    panel->SetClipRegion({0, 0, 400, 300});
    panel->SetSoftness({0, 30});
    auto* widget = AddObject("Icon", list)->Add<Sprite>();

    SceneObject* effect = AddObject("Effect", list);
    Material* materials[2];
    for (Material*& material : materials)
    {
        auto* renderer = AddObject("Part", effect)->Add<MeshRenderer>();
        renderer->SetSharedMaterial(new Material(Shader::Find("Particles/Additive")));
        // The checks below read through these same pointers, so the follower has to change the
        // renderer's own material in place; swapping in a new one would go unnoticed here.
        material = renderer->OwnMaterial();
    }
    auto* follower = effect->Add<UIEffectToWidget>();
    follower->parentWidget = widget;
    follower->needClip = true;
    Step();
    Step();
    const Vec2 screen = UIRoot::ScreenSize();
    for (const Material* material : materials)
    {
        EXPECT_EQ(material->RenderQueue(), widget->RenderQueue() + 1);
        EXPECT_EQ(material->GetShader()->Name(), "QM/Effect/Particle/Additive (Support Panel Clip)");
        EXPECT_FLOAT_EQ(material->Float("_PanelSizeX"), 400 / screen.x);
        EXPECT_FLOAT_EQ(material->Float("_PanelSizeY"), 300 / screen.y);
        const Vec4 place = material->Vector("_PanelOffsetAndSharpness");
        // The region is centred, so this is its left edge as a share of the screen: on a screen
        // 1000 wide, (500 - 200) / 1000 = 0.3.
        EXPECT_FLOAT_EQ(place.x, (screen.x / 2 - 200) / screen.x);
        EXPECT_FLOAT_EQ(place.y, (screen.y / 2 - 150) / screen.y);
        EXPECT_FLOAT_EQ(place.z, 1000);
        // The vertical sharpness is height over softness, 300 / 30 = 10. The horizontal softness
        // is 0, which cannot be divided by, and goes with 1000 instead.
        EXPECT_FLOAT_EQ(place.w, 10);
    }
}

TEST_F(WidgetEffects, MoversAndFadesRunInGameTime)
{
    SceneObject* model = AddObject("Model");
    auto* renderer = model->Add<SkinnedMeshRenderer>();
    renderer->SetSharedMaterial(new Material(Shader::Find("QM/Model/Outline")));
    int arrived = 0;
    model->Add<TweenPositionCustom>()->MoveTo(
        {100, 0, 0}, 0.5f, [&] { ++arrived; }, false);
    model->Add<TweenCharactorAlpha>()->TweenAlpha(1, 0, 0.5f, [&] { ++arrived; });
    // The second that follows is twice as long as either movement, yet with game time stopped the
    // model may not leave 0.
    Clock::SetTimeScale(0);
    StepFor(1);
    EXPECT_EQ(model->LocalPosition().x, 0);
    Clock::SetTimeScale(1);
    StepFor(0.3f);
    // After 0.3 of 0.5 seconds an even movement would be at 60 and an even fade at 0.4. The loose
    // bounds leave room for easing and frame length.
    EXPECT_GT(model->LocalPosition().x, 20);
    EXPECT_LT(renderer->OwnMaterial()->Float("_Alpha"), 0.8f);
    EXPECT_EQ(arrived, 0);
    StepFor(0.4f);
    // By now 0.7 seconds have run, past the end of both. The exact comparison requires the end
    // values to be set, not just approached.
    EXPECT_EQ(model->LocalPosition().x, 100);
    EXPECT_EQ(renderer->OwnMaterial()->Float("_Alpha"), 0);
    EXPECT_EQ(arrived, 2);
}

TEST_F(WidgetEffects, ASlideShowFadesFromFrameToFrame)
{
    SceneObject* show = AddObject("Show");
    FrameSprite* layers[] = {AddObject("SpriteUp", show)->Add<FrameSprite>(),
                             AddObject("SpriteDown", show)->Add<FrameSprite>()};
    layers[1]->SetAlpha(0);
    auto* animation = show->Add<UIMySpriteAnimation>();
    animation->PlayTime = 1;
    animation->GradientTime = 0.5f;
    animation->loop = false;
    for (const char* name : {"a", "b", "c"})
    {
        auto* frame = new Sprite2D;
        frame->SetName(name);
        animation->frames.push_back(frame);
    }
    layers[0]->SetSprite(animation->frames[0].Get());
    int finished = 0;
    animation->onFinished.Set([&] { ++finished; });

    // With 1 second of rest and 0.5 of fading, "b" is fully visible from 1.5 to 2.5 seconds, so
    // 2.2 falls between two fades.
    StepFor(2.2f);
    EXPECT_EQ(layers[1]->GetSprite()->Name(), "b");
    EXPECT_EQ(layers[1]->Alpha(), 1);
    EXPECT_EQ(layers[0]->Alpha(), 0);
    StepFor(1.5f);
    // The layers take turns: "c" arrives on the one that began with "a".
    EXPECT_EQ(layers[0]->GetSprite()->Name(), "c");
    StepFor(5);
    EXPECT_EQ(layers[0]->GetSprite()->Name(), "c");
    EXPECT_EQ(finished, 1);
}

TEST_F(WidgetEffects, AnEmptyPathShowsTheDefaultPicture)
{
    PackedAssets::Pack({{"Assets/Textures/Face.png", R"(<Texture width="30" height="20"/>)"}});
    auto* picture = AddObject("Face")->Add<Picture>();
    UITextureExtension::LoadTexture(picture, "", "");
    EXPECT_FALSE(picture->MainTexture());
    UITextureExtension::LoadTexture(picture, "", "Face", true);
    ASSERT_TRUE(picture->MainTexture());
    EXPECT_EQ(picture->Width(), 30);
    // The default stands in for an empty path, not for a picture that cannot be found; that case
    // also clears the texture loaded before.
    UITextureExtension::LoadTexture(picture, "Missing", "Face");
    EXPECT_FALSE(picture->MainTexture());
}
