/*
 * Builds small scenes of cameras, widgets and particles and checks single pixels or whole pictures
 * of what is drawn. Taking a Shot makes the engine draw the scene as it stands, so a change is
 * made first and its Shot is taken afterwards. Several tests compare a picture built on earlier
 * ones with one drawn after a change of screen size, which discards what was kept. Coordinates
 * assume a window of 1138 x 640, whose middle is 569, 320.
 */
#include "engine/anim/ParticleSystem.h"
#include "engine/assets/Assets.h"
#include "engine/render/Atlas.h"
#include "engine/render/Canvas.h"
#include "engine/render/Display.h"
#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"
#include "support/EngineTest.h"

#include <SDL.h>

using namespace engine;

namespace
{

class Shot
{
public:
    // Drawing happens here, so even an unnamed Shot() has an effect: it brings what the engine
    // keeps between pictures up to date.
    Shot() : m_pixels(Display::Picture()) {}
    /// As 0xRRGGBB; from the upper left corner.
    uint32_t At(int32_t x, int32_t y) const
    {
        // Rows are stepped by pitch, since a surface may pad them beyond width times 4.
        const auto* pixel = static_cast<const uint8_t*>(m_pixels->pixels) + y * m_pixels->pitch + x * 4;
        return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
    }
    // Runs over this picture's size only, so the other one must be at least as large.
    size_t Differences(const Shot& other) const
    {
        size_t count = 0;
        for (int32_t y = 0; y < m_pixels->h; ++y)
        {
            for (int32_t x = 0; x < m_pixels->w; ++x)
            {
                count += At(x, y) != other.At(x, y);
            }
        }
        return count;
    }

private:
    std::shared_ptr<SDL_Surface> m_pixels;
};

/// Tells which cameras draw its object.
class Watcher : public Component
{
    COMPONENT(Watcher, Component)

public:
    int32_t times = 0;
    Camera* last = nullptr;
    void OnWillBeDrawn(Camera& camera) override
    {
        ++times;
        last = &camera;
        // While an object is told that it will be drawn, the camera that draws it has to be the
        // current one.
        EXPECT_EQ(Camera::Current(), &camera);
    }
};
COMPONENT_TYPE(Watcher) {}

class GreyStep : public ImageStep
{
    COMPONENT(GreyStep, ImageStep)

public:
    Ref<Material> material = new Material(Shader::Find("QM/Camera/CameraGrayEffect"));
    bool isBroken = false;
    void OnImage(Texture& source, RenderTexture& destination) override
    {
        if (isBroken)
        {
            throw std::runtime_error("broken");
        }
        Graphics::Blit(&source, &destination, material.Get());
    }
};
COMPONENT_TYPE(GreyStep) {}

} // namespace

class DrawingTest : public EngineTest
{
protected:
    // The solid background makes a camera visible without any object: it paints its whole place in
    // its colour.
    static Camera* AddCamera(float depth, const Color& background)
    {
        auto* camera = SceneObject::Create("camera")->Add<Camera>();
        camera->depth = depth;
        camera->clearMode = ClearMode::SolidColor;
        camera->backgroundColor = background;
        return camera;
    }
    static Sprite* AddSprite(SceneObject* parent, Vec3 position, float size)
    {
        SceneObject* object = SceneObject::Create("sprite", parent);
        // The layer is set because a new object isn't known to be on the one that the UI's camera
        // draws.
        object->SetLayer(Layer::UI);
        object->SetLocalPosition(position);
        auto* sprite = object->Add<Sprite>();
        sprite->SetSpriteName("item_7");
        sprite->SetSize(size, size);
        return sprite;
    }
};

TEST_F(DrawingTest, CamerasDrawByDepthIntoTheirPlaces)
{
    Camera* left = AddCamera(2, {1, 0, 0, 1});
    // The rectangle counts from the bottom while Shot counts from the top: its 320 rows are rows
    // 320 to 639 of the picture, so 100, 600 lies inside it and 100, 100 outside.
    left->SetPixelRect({0, 0, 500, 320}); // the lower left part
    Camera* all = AddCamera(1, {0, 0, 1, 1});
    // With the greatest depth this one would paint everything green if being disabled didn't keep
    // it out.
    AddCamera(3, {0, 1, 0, 1})->SetEnabled(false);
    const Shot both;
    EXPECT_EQ(both.At(100, 600), 0xff0000u);
    EXPECT_EQ(both.At(100, 100), 0x0000ffu);

    // Now greater than the 2 of the left camera, so blue is painted last and covers the red.
    all->depth = 5;
    EXPECT_EQ(Shot().At(100, 600), 0x0000ffu);
    all->Owner()->Add<GreyStep>()->material->SetFloat("_Amount", 1);
    const uint32_t grey = Shot().At(100, 600);
    // Equal red and blue parts show that the colour is gone; the next line rules out black, which
    // would pass as well.
    EXPECT_EQ(grey >> 16, grey & 0xff);
    EXPECT_NE(grey, 0u);
    all->Owner()->Get<GreyStep>()->isBroken = true;
    // A step that throws is left out and the camera's own picture is shown, so one broken effect
    // doesn't cost the frame.
    EXPECT_EQ(Shot().At(100, 600), 0x0000ffu);
}

TEST_F(DrawingTest, RenderersHearWhoDrawsThemWithoutPictureToo)
{
    Camera* camera = AddCamera(1, {});
    SceneObject* box = SceneObject::Create("box");
    box->SetPosition({0, 0, 10});
    box->Add<MeshRenderer>();
    auto* watcher = box->Add<Watcher>();
    Step();
    EXPECT_EQ(watcher->times, 1);
    EXPECT_EQ(watcher->last, camera);

    // Three steps follow, each with a different reason not to be told: behind the camera, watcher
    // disabled, layer not in the mask. The earlier reason is undone before the next one is tried,
    // so the count of 1 at the end speaks for each of them.
    box->SetPosition({0, 0, -10}); // behind the camera
    Step();
    box->SetPosition({0, 0, 10});
    watcher->SetEnabled(false);
    Step();
    watcher->SetEnabled(true);
    camera->layerMask = 1u << Layer::UI;
    Step();
    EXPECT_EQ(watcher->times, 1);
}

TEST_F(DrawingTest, ParticlesOfAVeryOldSystemAreStillDrawn)
{
    AddCamera(1, {});
    SceneObject* fire = SceneObject::Create("fire");
    fire->SetPosition({0, 0, 10});
    auto* particles = fire->Add<ParticleSystem>();
    particles->looping = true;
    particles->rate = 100'000;
    particles->startLifetime = 0.01f;
    Step();
    // 100,000 a second for 5000 seconds are 500 million births, far beyond 16,777,216, where a
    // float can no longer count in ones. Drawing must still come to an end and the age must not be
    // lost.
    particles->AdvanceBy(5000); // more particles than a float can count
    const Shot shot;
    EXPECT_GT(particles->Age(), 4000);
}

TEST_F(DrawingTest, PicturesShowWhatACameraDrewIntoTheirTexture)
{
    const Ref<RenderTexture> texture = new RenderTexture(64, 64);
    Camera* camera = AddCamera(1, {0, 0.5f, 1, 1});
    camera->target = texture;
    SceneObject* root = UIRoot::Create()->Owner();
    SceneObject* object = SceneObject::Create("picture", root);
    object->SetLayer(Layer::UI);
    object->Add<Picture>()->SetMainTexture(texture.Get());
    // The middle of the window shows the camera's background: 0.5 becomes 0x80 and 1 becomes 0xff.
    EXPECT_EQ(Shot().At(569, 320), 0x0080ffu);
    camera->SetEnabled(false);
    // A texture keeps its last picture when its camera stops drawing.
    EXPECT_EQ(Shot().At(569, 320), 0x0080ffu);
    texture->DestroyAtOnce();
    // Destroyed while the widget still refers to it: the widget then shows nothing, and drawing it
    // must not fail.
    EXPECT_EQ(Shot().At(569, 320), 0u);
}

TEST_F(DrawingTest, SpritesKeepTheirBordersAndShowTheirShare)
{
    // Red all around, 10 pixels wide, and green in the middle.
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> pixels(
        SDL_CreateRGBSurfaceWithFormat(0, 30, 30, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
    SDL_FillRect(pixels.get(), nullptr, SDL_MapRGBA(pixels->format, 255, 0, 0, 255));
    const SDL_Rect middle{10, 10, 10, 10};
    SDL_FillRect(pixels.get(), &middle, SDL_MapRGBA(pixels->format, 0, 255, 0, 255));
    ASSERT_TRUE(Canvas::SavePng(*pixels, folder.Path() / "frame.png"));
    const Ref<Texture> texture = Texture::FromImage(folder.Read("frame.png"), "frame");
    auto* atlas = SceneObject::Create("atlas")->Add<Atlas>();
    atlas->texture = texture;
    // The border of 10 on each side matches the red frame painted above, so the middle piece is
    // purely green.
    atlas->entries = {{"item_7", {0, 0, 30, 30}, Vec4(10)}};

    Sprite* sprite = AddSprite(UIRoot::Create()->Owner(), {0, 0, 0}, 200); // from 469, 220 on
    sprite->SetAtlas(atlas);
    const Shot sliced;
    // Sliced borders keep their 10 pixels however large the sprite is: 8 from the edge is still
    // red, 40 is already green.
    EXPECT_EQ(sliced.At(469 + 8, 320), 0xff0000u);
    EXPECT_EQ(sliced.At(469 + 40, 320), 0x00ff00u);
    sprite->SetKind(SpriteKind::Filled); // no borders: the red ones are a third of the picture
    sprite->SetFill(0.5f);
    const Shot filled;
    // Stretched as a whole, 30 pixels become 200, so the red part ends at 200 / 3, about 67: 50 is
    // red and 90 green. Half filled, the sprite ends at 100 and 110 stays empty.
    EXPECT_EQ(filled.At(469 + 50, 320), 0xff0000u);
    EXPECT_EQ(filled.At(469 + 90, 320), 0x00ff00u);
    EXPECT_EQ(filled.At(469 + 110, 320), 0u);
}

TEST_F(DrawingTest, ASkyFillsTheWindowWhateverItsSize)
{
    constexpr int32_t Size = 61; // here the share of it that is seen comes to a little more than 1
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> pixels(
        SDL_CreateRGBSurfaceWithFormat(0, Size, Size, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
    SDL_FillRect(pixels.get(), nullptr, SDL_MapRGBA(pixels->format, 0, 0, 255, 255));
    ASSERT_TRUE(Canvas::SavePng(*pixels, folder.Path() / "sky.png"));
    Camera* camera = AddCamera(1, {});
    camera->clearMode = ClearMode::SkyBox;
    auto* sky = camera->Owner()->Add<SkyBox>();
    sky->material = new Material(Shader::Find("Scene/Sky"));
    sky->material->SetMainTexture(Texture::FromImage(folder.Read("sky.png"), "sky"));
    // The sky has one colour, so anything but pure blue in the middle means that it was not drawn
    // or was mixed with something else.
    EXPECT_EQ(Shot().At(569, 320), 0x0000ffu);
}

TEST_F(DrawingTest, LightsOfAnySizeAreLightNotPlates)
{
    SceneObject* root = UIRoot::Create()->Owner();
    const Shot empty;
    Sprite* light = AddSprite(root, {0, 0, 0}, 10);
    for (const Vec2 size : {Vec2(60, 60), Vec2(40, 90), Vec2(120, 120), Vec2(420, 150)})
    {
        SCOPED_TRACE(size.x);
        light->SetSpriteName(size.y == 90 ? "light" : "glow");
        light->SetSize(size.x, size.y);
        const Shot shot;
        // Picks a pixel by its share of the sprite's size from the middle: for 420 x 150, a share
        // of 0.3 across is 126 pixels to the right.
        const auto at = [&](const Shot& picture, Vec2 share) {
            return picture.At(static_cast<int32_t>(569 + size.x * share.x),
                              static_cast<int32_t>(320 + size.y * share.y));
        };
        EXPECT_NE(at(shot, {0, 0}), at(empty, {0, 0}));
        EXPECT_NE(at(shot, {0.3f, 0}), at(empty, {0.3f, 0})); // as wide as its sprite
        // Close to the corner the light has to have faded to nothing. A sprite filled to its edges
        // would still change this pixel, 27 pixels right and down for 60 x 60.
        EXPECT_EQ(at(shot, {0.45f, 0.45f}), at(empty, {0.45f, 0.45f}));
    }
}

TEST_F(DrawingTest, OutlinesStandAsFarFromTheirLettersEverywhere)
{
    SceneObject* root = UIRoot::Create()->Owner();
    const Shot empty;
    SceneObject* object = SceneObject::Create("label", root);
    object->SetLayer(Layer::UI);
    object->SetLocalScale(Vec3(0.88f)); // as in a smaller window
    auto* label = object->Add<Label>();
    label->SetText("H");
    label->SetEffect(TextEffect::Outline, {1, 0, 0, 1});
    // The number of changed pixels serves as a measure of letter and outline together.
    const size_t pixels = Shot().Differences(empty);
    EXPECT_GT(pixels, 0u);
    for (const float part : {0.15f, 0.35f, 0.55f, 0.75f, 0.95f})
    {
        // Shifts of less than one unit: if letter and outline were rounded to whole pixels
        // separately, their distance and with it the count would change.
        object->SetLocalPosition({part, part, 0});
        EXPECT_EQ(Shot().Differences(empty), pixels) << part;
    }
}

TEST_F(DrawingTest, PanelsCutTheirWidgetsAndCoverEachOther)
{
    SceneObject* root = UIRoot::Create()->Owner();
    const Shot empty;
    SceneObject* list = SceneObject::Create("list", root);
    auto* panel = list->Add<Panel>();
    panel->SetClipping(Clipping::SoftEdge);
    // A region 100 wide about the middle ends 50 pixels to each side, so 60 is cut away although
    // the sprite itself reaches 150.
    panel->SetClipRegion({0, 0, 100, 100});
    AddSprite(list, {0, 0, 0}, 300);
    const Shot cut;
    EXPECT_NE(cut.At(569, 320), empty.At(569, 320));
    EXPECT_EQ(cut.At(569 + 60, 320), empty.At(569 + 60, 320));

    // A front panel, seen through; then gone with its object.
    SceneObject* front = SceneObject::Create("front", root);
    front->Add<Panel>()->SetDepth(1);
    AddSprite(front, {0, 0, 0}, 40)->SetColor({0, 0, 0, 1});
    EXPECT_EQ(Shot().At(569, 320), 0u);
    front->SetActive(false);
    // Hiding the object must take its panel's widgets along and bring back what they covered, to
    // the last pixel.
    EXPECT_EQ(Shot().Differences(cut), 0u);
}

TEST_F(DrawingTest, WhatChangedIsDrawnAsIfAllWereDrawnAnew)
{
    SceneObject* root = UIRoot::Create()->Owner();
    std::vector<Sprite*> sprites;
    for (int32_t i = 0; i < 40; ++i)
    {
        // Eight columns and five rows, 90 and 80 apart, so sprites of 70 don't touch and a change
        // to one has clear surroundings.
        sprites.push_back(AddSprite(root, {i % 8 * 90 - 350, i / 8 * 80 - 200, 0}, 70));
    }
    const auto change = [&](int32_t round)
    {
        // Rounds 0 to 4 pick sprites 0, 7, 14, 21 and 28, so a round never meets a sprite that an
        // earlier one has changed.
        Sprite* sprite = sprites[static_cast<size_t>(round * 7)];
        switch (round)
        {
        case 0:
            return sprite->Owner()->SetLocalPosition({300, 250, 0});
        case 1:
            return sprite->SetColor({1, 0.2f, 0.2f, 0.5f});
        case 2:
            return sprite->Owner()->SetActive(false);
        case 3:
            return sprite->SetDepth(5);
        default:
            return sprite->SetSize(200, 20);
        }
    };
    const Shot start;
    for (int32_t round = 0; round < 5; ++round)
    {
        change(round);
        // Taken before the size changes, while the engine can still build on the last picture. The
        // Shot at 600 x 400 is needed too: it makes the engine really draw at the other size
        // before it returns to the first.
        const Shot part;
        App::SetScreenSize(600, 400); // forgets what was drawn
        Shot();
        App::SetScreenSize(1138, 640);
        EXPECT_EQ(Shot().Differences(part), 0u) << round;
        // The changes add up over the rounds; this makes sure that they can be seen, as equal
        // pictures would otherwise prove nothing.
        EXPECT_GT(part.Differences(start), 0u) << round;
    }
}

TEST_F(DrawingTest, WhatStandsStillBehindSomethingThatMovesIsDrawnAsIfAnew)
{
    SceneObject* root = UIRoot::Create()->Owner();
    const auto addSprite = [&](int32_t depth, float size)
    {
        SceneObject* const panel = SceneObject::Create("panel", root);
        panel->Add<Panel>()->SetDepth(depth);
        panel->Get<Panel>()->SetClipping(Clipping::SoftEdge); // a batch of its own
        // Widths of 401 to 406 also keep the regions different from one another, so that the
        // panels don't share one.
        panel->Get<Panel>()->SetClipRegion({0, 0, 400.0f + static_cast<float>(depth), 400});
        return AddSprite(panel, {0, 0, 0}, size);
    };
    Sprite* const back = addSprite(1, 300);
    for (int32_t depth = 2; depth < 6; ++depth) // fewer aren't worth a picture
    {
        addSprite(depth, 200)->SetColor({1, 1, 1, 0.5f}); // drawn twice, it would show
    }
    Sprite* const front = addSprite(6, 100);
    // Drawing anew also discards what the engine has gathered about resting widgets, so after a
    // check the following frames have to build it up again before the next one.
    const auto expectAsIfAnew = [&](int32_t frame)
    {
        const Shot part;
        App::SetScreenSize(600, 400); // forgets what was drawn
        Shot();
        App::SetScreenSize(1138, 640);
        EXPECT_EQ(Shot().Differences(part), 0u) << frame;
    };
    for (int32_t frame = 1; frame <= 60; ++frame)
    {
        // Goes from -145 to 150 in steps of 5, across the resting sprites, so their kept picture
        // is uncovered in ever new places.
        front->Owner()->SetLocalPosition({static_cast<float>(frame * 5) - 150, 0, 0});
        if (frame == 40)
        {
            // What has rested until now moves in the very frame that is checked, so a kept picture
            // that is out of date would show at once.
            back->Owner()->SetLocalPosition({20, 0, 0});
        }
        // Drawn in every frame, checked or not, since only a run of pictures lets the engine see
        // what stands still.
        const Shot moved;
        if (frame == 20 || frame == 40 || frame == 60)
        {
            expectAsIfAnew(frame);
        }
    }
}

TEST_F(DrawingTest, TheSweepDropsPicturesThatWereDrawn)
{
    Camera* mirror = AddCamera(1, {1, 0, 0, 1});
    mirror->target = new RenderTexture(16, 16);
    // The number is kept instead of a Ref, which would itself hold the texture and spoil the test.
    const uint64_t id = mirror->target->InstanceId();
    const Shot drawn;
    Assets::Sweep();
    Step();
    EXPECT_TRUE(Asset::IsLive(id));
    // Takes away the camera's reference, so the sweep may drop the texture although it has been
    // drawn.
    mirror->target = nullptr;
    Assets::Sweep();
    Step();
    EXPECT_FALSE(Asset::IsLive(id));
}

TEST_F(DrawingTest, TheSharedScreenHasTheWindowsSize)
{
    Ref<RenderTexture> shown = RenderTexture::SharedScreen();
    App::SetScreenSize(800, 600);
    EXPECT_EQ(RenderTexture::SharedScreen(), shown.Get()) << "somebody shows it";
    // While the reference was held, the same texture was handed out at its old size; once it is
    // released, the next request gets one that fits the window.
    shown = nullptr;
    EXPECT_EQ(RenderTexture::SharedScreen()->Width(), 800);
}
