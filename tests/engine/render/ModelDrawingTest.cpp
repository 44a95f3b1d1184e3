/*
 * Draws figures, scenery, particles, trails and ground before one camera and judges them by single
 * pixels, by the number of lit ones or by the share in which two pictures differ. The fixture
 * makes camera and model first; a test then gives the model its parts as XML, changes material,
 * pose or time, and takes a picture. Parts with a joint are drawn as a figure and those without as
 * scenery, which takes another path but has to look the same.
 */
#include "engine/anim/FigurePose.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/anim/Trail.h"
#include "engine/assets/AssetReader.h"
#include "engine/render/Display.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Camera.h"
#include "support/EngineTest.h"

#include <SDL.h>
#include <algorithm>
#include <cstdlib>

using namespace engine;

/// One camera that looks at the origin from afar, on black.
class ModelDrawing : public EngineTest
{
protected:
    ModelDrawing()
    {
        camera->clearMode = ClearMode::SolidColor;
        camera->backgroundColor = Color::Black();
        // The narrow angle makes distances in pixels easy: at 16 units away the picture shows 2 *
        // 16 * tan(5°) = 2.8 units, so with 640 rows one unit at the origin is about 229 pixels.
        camera->fieldOfView = 10;
        camera->Owner()->SetPosition({0, 0, -16});
        model->Add<MeshRenderer>()->size = Vec3(2);
    }

    void Show(const std::string& parts, const std::string& joints = "<joint name='root'/>")
    {
        const std::string xml = "<Figure><joints>" + joints + "</joints><parts>" + parts + "</parts></Figure>";
        // A model keeps a single pose, so a second call replaces the figure instead of adding
        // another component.
        auto* const pose = model->Get<FigurePose>() ? model->Get<FigurePose>() : model->Add<FigurePose>();
        pose->SetFigure(dynamic_cast<Figure*>(AssetReader::Read(Figure::Kind, xml, "test")));
    }
    void ShowScenery(const std::string& parts) { Show(parts, ""); }
    /// Red, green and blue in the middle of the picture, or so far from it.
    static Vec3 ColorAt(int32_t right = 0, int32_t down = 0)
    {
        const std::shared_ptr<SDL_Surface> pixels = Display::Picture();
        const auto* const pixel = static_cast<const uint8_t*>(pixels->pixels) + (pixels->h / 2 + down) * pixels->pitch +
                                  (pixels->w / 2 + right) * 4;
        return {pixel[0], pixel[1], pixel[2]};
    }
    /// Share of the pixels that two pictures show in clearly different colours.
    static float Difference(const SDL_Surface& a, const SDL_Surface& b)
    {
        int32_t count = 0;
        for (int32_t i = 0; i < a.w * a.h; ++i)
        {
            const int32_t offset = i / a.w * a.pitch + i % a.w * 4;
            const auto* const one = static_cast<const uint8_t*>(a.pixels) + offset;
            const auto* const other = static_cast<const uint8_t*>(b.pixels) + offset;
            // The three differences together can reach 765; more than 150 leaves out slight shades
            // and smoothed edges.
            count += std::abs(one[0] - other[0]) + std::abs(one[1] - other[1]) + std::abs(one[2] - other[2]) > 150;
        }
        return static_cast<float>(count) / static_cast<float>(a.w * a.h);
    }
    static size_t CountLit()
    {
        const std::shared_ptr<SDL_Surface> pixels = Display::Picture();
        size_t count = 0;
        for (int32_t i = 0; i < pixels->w * pixels->h; ++i)
        {
            const auto* const row = static_cast<const uint8_t*>(pixels->pixels) + i / pixels->w * pixels->pitch;
            // The background is black, so a sum above 60 means that something was drawn here.
            count += row[i % pixels->w * 4] + row[i % pixels->w * 4 + 1] + row[i % pixels->w * 4 + 2] > 60;
        }
        return count;
    }

    // Both are made before the constructor's body runs, which already uses them.
    Camera* const camera = SceneObject::Create("camera")->Add<Camera>();
    SceneObject* const model = SceneObject::Create("model");
};

TEST_F(ModelDrawing, PartsOfAFigureHideEachOtherFromEverySide)
{
    // The camera looks along z from -16, so the blue bar at z = -0.5 stands before the red box at
    // 0.5, although it comes later in the list. Half a turn swaps them.
    Show(R"(<part size="1,1,0.4" position="0,0,0.5" color="ff0000" glows="true"/>
            <part path="0,-0.5,-0.5,0.3;0,0.5,-0.5,0.3" color="0000ff" glows="true"/>)");
    const Vec3 fromBehind = ColorAt();
    EXPECT_GT(fromBehind.z, 200);
    EXPECT_LT(fromBehind.x, 120);
    model->SetLocalAngles({0, 180, 0});
    const Vec3 fromTheFront = ColorAt();
    EXPECT_GT(fromTheFront.x, 200);
    EXPECT_LT(fromTheFront.z, 120);
    // A negative scale reverses the order of corners on the screen; faces chosen by that order
    // alone would show their backs.
    model->SetLocalScale({-1, 1, 1});
    EXPECT_EQ(ColorAt(), fromTheFront) << "a mirrored model is no inside-out one";
}

TEST_F(ModelDrawing, MaterialsTintFadeAndLightTheRim)
{
    Show(R"(<part size="1.4,1.4,1.4" color="808080"/>)");
    Material* const material = new Material(Shader::Find("QM/Model/Outline"));
    model->Get<MeshRenderer>()->SetSharedMaterial(material);
    // The box reaches 0.7 up and its front is 15.3 away, where a unit is about 239 pixels: its
    // edge is near 167, so 148 lies on the box but close to its border.
    constexpr int32_t Rim = 148; // pixels from the middle
    const Vec3 plain = ColorAt();
    const Vec3 plainRim = ColorAt(0, -Rim);
    material->SetColor("_RimColor", {1, 0, 0, 1});
    EXPECT_EQ(ColorAt(0, -Rim), plainRim) << "no power, no rim";
    material->SetFloat("_RimPower", 2);
    const Vec3 rim = ColorAt(0, -Rim);
    // The part is grey, so red minus green is what the rim adds; in the middle, which faces the
    // camera, it must stay small.
    EXPECT_GT(rim.x - rim.y, 80);
    EXPECT_LT(ColorAt().x - ColorAt().y, 20);
    material->SetFloat("_RimPower", 0);
    material->SetColor("_MainColor", {1, 1, 0, 1});
    // The colours are multiplied, so a blue of 0 in the material leaves none of the grey's.
    EXPECT_EQ(ColorAt().z, 0);
    material->SetFloat("_Alpha", 0.5f);
    // Half transparent over black comes to half the brightness.
    EXPECT_NEAR(ColorAt().x, plain.x / 2, 3);
}

TEST_F(ModelDrawing, PicturesFollowAFigureThatOnlyTurns)
{
    // The small green box reaches to z = 0.7, beyond the red one's 0.5, so it is seen only after
    // half a turn.
    Show(
        R"(<part size="1,1,1" color="ff0000" glows="true"/><part size="0.6,0.6,0.6" position="0,0,0.4" color="00ff00" glows="true"/>)");
    for (int32_t turn = 0; turn < 3; ++turn) // the places of one picture serve the next but one
    {
        model->SetLocalAngles({0, 0, 0});
        EXPECT_GT(ColorAt().x, 200);
        model->SetLocalAngles({0, 180, 0});
        EXPECT_GT(ColorAt().y, 200);
    }
}

TEST_F(ModelDrawing, ALargeFigureHasNoSeamsWhereThreadsShareIt)
{
    // Two columns, with a line where the one hides the other: each row looks like the next one.
    Show(R"(<part path="0,-1.2,0,1;0,1.2,0,1" blunt="true" color="808080"/>
            <part path="0,-1.2,-1.5,0.4;0,1.2,-1.5,0.4" blunt="true" color="c08080"/>)");
    const std::shared_ptr<SDL_Surface> pixels = Display::Picture();
    // These rows lie well within the height of both columns, where nothing changes from one row to
    // the next; a jump can only come from the border between two shares of the work.
    for (int32_t row = 200; row < 480; ++row)
    {
        const auto* const here = static_cast<const uint8_t*>(pixels->pixels) + row * pixels->pitch;
        int32_t difference = 0;
        for (int32_t i = 0; i < pixels->w * 4; ++i)
        {
            difference = std::max(difference, std::abs(here[i] - here[i + pixels->pitch]));
        }
        EXPECT_LT(difference, 16) << row;
    }
}

TEST_F(ModelDrawing, ParticlesComeInBurstsAndForever)
{
    // Leaves the sparks as the only thing that can be lit.
    model->Get<MeshRenderer>()->SetEnabled(false);
    auto* const sparks = SceneObject::Create("sparks")->Add<ParticleSystem>();
    sparks->burst = 1;
    sparks->rate = 0;
    sparks->startSpeed = 0;
    sparks->startSize = 1;
    sparks->shape = ParticleShape::Disc;
    sparks->growth = 3;
    // A step of no length still brings the burst, so it can be measured before it has grown.
    Step(0);
    const size_t small = CountLit();
    EXPECT_GT(small, 0u);
    Step(0.5f);
    EXPECT_GT(CountLit(), small * 2);
    sparks->isFlat = true;
    // A quarter turn about x puts the flat disc on its edge as seen from the camera; one that
    // always faced the camera would stay as large.
    sparks->Owner()->SetLocalAngles({90, 0, 0});
    EXPECT_LT(CountLit(), small) << "seen from its edge";
    Step(0.5f);
    // One second has passed in all, which ends the burst, and a rate of 0 brings nothing after it.
    EXPECT_EQ(CountLit(), 0u);

    sparks->isFlat = false;
    sparks->looping = true;
    sparks->rate = 1'000'000;
    sparks->Play();
    // A million a second for 100 seconds are 100 million births, while a float counts in ones only
    // up to 16,777,216.
    sparks->AdvanceBy(100); // far more births than a float can count
    EXPECT_GT(CountLit(), 0u);
}

TEST_F(ModelDrawing, ATrailShowsWhereSomethingWas)
{
    model->Get<MeshRenderer>()->SetEnabled(false);
    auto* const trail = SceneObject::Create("bolt")->Add<Trail>();
    trail->seconds = 1;
    for (int32_t i = 0; i < 10; ++i)
    {
        trail->Owner()->SetPosition({0.1f * static_cast<float>(i) - 0.5f, 0, 0});
        // Ten steps of 0.05 are half a second, so with a trail of one second the whole way is
        // still to be seen.
        Step(0.05f);
    }
    // 20 pixels are about 0.09 units, a place that the bolt passed on its way to 0.4; 60 pixels
    // further down it never was.
    EXPECT_GT(ColorAt(20).x, 60);
    EXPECT_EQ(ColorAt(20, 60).x, 0);
    // Longer than the trail lasts, while the object rests, so nothing of it may remain.
    Step(2);
    EXPECT_EQ(CountLit(), 0u);
}

TEST_F(ModelDrawing, SceneryLooksFromEverywhereAsIfItWerePaintedAnew)
{
    constexpr const char* House = R"(
        <part size="3,2,2" position="0,1,0" round="0.02" color="e0c090"/>
        <part size="0.8,1.4,0.1" position="0,0.7,1" round="0.02" color="c02020"/>
        <part size="3.6,0.3,2.8" position="0,2.1,0" round="0.02" color="2050c0"/>
        <part path="1,2,-0.5,0.2;1,3,-0.5,0.2" color="30a030"/>)";
    model->Get<MeshRenderer>()->size = Vec3(6);
    camera->fieldOfView = 34;
    for (const Vec3 place : {Vec3(0, 3, 12), Vec3(7, 2, 9), Vec3(-9, 5, -3), Vec3(1, 8, -8), Vec3(0.5f, 1, -3.5f)})
    {
        SCOPED_TRACE(place.x);
        camera->Owner()->SetPosition(place);
        // Has to follow SetPosition, since the direction depends on where the camera stands.
        camera->Owner()->LookAt({1, 1, 0});
        Show(House);
        const std::shared_ptr<SDL_Surface> anew = Display::Picture();
        ShowScenery(House);
        const std::shared_ptr<SDL_Surface> kept = Display::Picture();
        // Two empty pictures would be equal too, so the house has to be visible before the
        // comparison counts.
        EXPECT_GT(CountLit(), 10'000u);
        EXPECT_LT(Difference(*anew, *kept), 0.02f);
    }
    // Without perspective the size on the screen no longer depends on distance, so the comparison
    // is made once more for this kind of view.
    camera->orthographic = true;
    camera->orthographicSize = 4;
    Show(House);
    const std::shared_ptr<SDL_Surface> anew = Display::Picture();
    ShowScenery(House);
    EXPECT_LT(Difference(*anew, *Display::Picture()), 0.02f);
}

TEST_F(ModelDrawing, SceneryStandsInTheLightOfItsPlace)
{
    ShowScenery(R"(<part size="1,1,1" position="-0.6,0,0" color="ffffff"/>
                   <part size="1,1,1" position="0.6,0,0" color="ffffff" glows="true"/>)");
    model->Get<MeshRenderer>()->color = {0.2f, 0.2f, 0.6f, 1};
    // The boxes stand 0.6 units to either side, and 0.6 * 229 is 137.
    constexpr int32_t Side = 137; // pixels from the middle
    // White under a light of 0.2 gives about 51 of 255; the glowing box keeps its full brightness
    // whatever the light.
    EXPECT_LT(ColorAt(-Side).x, 80);
    EXPECT_GT(ColorAt(Side).x, 230) << "a lantern is as bright at night";
}

TEST_F(ModelDrawing, MoreSceneryThanThereIsRoomForPicturesIsStillSeen)
{
    ShowScenery(R"(<part size="2,2,2" color="ffffff" glows="true"/>)");
    // Steps of 3 degrees give 120 different views in one full turn, so no view can be served by
    // the picture of an earlier one.
    for (int32_t view = 0; view < 120; ++view)
    {
        model->SetLocalAngles({0, 3.0f * static_cast<float>(view), 0});
        ASSERT_GT(ColorAt().x, 200) << view;
    }
}

TEST_F(ModelDrawing, GroundHasSoftPatchesAndNoGaps)
{
    auto* const ground = model->Get<MeshRenderer>();
    ground->shape = "Plane";
    ground->color = {0.5f, 0.7f, 0.4f, 1};
    ground->size = {100, 0, 100};
    // This plane covers x from -100 to 0 and the other one 0 to 100, so they meet in the middle of
    // the picture, where a gap or a change of shade would stand out.
    ground->center = {-50, 0, 0};
    auto* const beside = SceneObject::Create("beside")->Add<MeshRenderer>();
    beside->shape = "Plane";
    beside->color = ground->color;
    beside->size = ground->size;
    beside->center = {50, 0, 0};
    camera->fieldOfView = 38;
    camera->Owner()->SetPosition({0, 5, -16});
    // Tilted 30 degrees down with 19 degrees to either side, even the top row looks 11 degrees
    // below the horizon, so ground fills the whole picture.
    camera->Owner()->SetLocalAngles({30, 0, 0});
    const std::shared_ptr<SDL_Surface> pixels = Display::Picture();
    int32_t darkest = 255;
    int32_t lightest = 0;
    for (int32_t y = 0; y < pixels->h; ++y)
    {
        const auto* const row = static_cast<const uint8_t*>(pixels->pixels) + y * pixels->pitch;
        for (int32_t x = 1; x < pixels->w; ++x)
        {
            // Compares the red part with that of the pixel to the left, which is why x starts at
            // 1. A jump of more than 3 would be a seam or a hard edge of a patch.
            ASSERT_LE(std::abs(row[x * 4] - row[x * 4 - 4]), 3) << x << "," << y;
            darkest = std::min<int32_t>(darkest, row[x * 4]);
            lightest = std::max<int32_t>(lightest, row[x * 4]);
        }
    }
    // A gap would show the black background, and the next line makes sure that the patches are
    // there at all.
    EXPECT_GT(darkest, 90);
    EXPECT_GT(lightest - darkest, 8);
}
