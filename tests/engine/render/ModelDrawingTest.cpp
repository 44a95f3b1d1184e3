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
        camera->fieldOfView = 10;
        camera->Owner()->SetPosition({0, 0, -16});
        model->Add<MeshRenderer>()->size = Vec3(2);
    }

    void Show(const std::string& parts)
    {
        const std::string xml = "<Figure><parts>" + parts + "</parts></Figure>";
        model->Add<FigurePose>()->SetFigure(dynamic_cast<Figure*>(AssetReader::Read(Figure::Kind, xml, "test")));
    }
    /// Red, green and blue in the middle of the picture, or so far from it.
    static Vec3 ColorAt(int32_t right = 0, int32_t down = 0)
    {
        const std::shared_ptr<SDL_Surface> pixels = Display::Picture();
        const auto* const pixel = static_cast<const uint8_t*>(pixels->pixels) + (pixels->h / 2 + down) * pixels->pitch +
                                  (pixels->w / 2 + right) * 4;
        return {pixel[0], pixel[1], pixel[2]};
    }
    static size_t CountLit()
    {
        const std::shared_ptr<SDL_Surface> pixels = Display::Picture();
        size_t count = 0;
        for (int32_t i = 0; i < pixels->w * pixels->h; ++i)
        {
            const auto* const row = static_cast<const uint8_t*>(pixels->pixels) + i / pixels->w * pixels->pitch;
            count += row[i % pixels->w * 4] + row[i % pixels->w * 4 + 1] + row[i % pixels->w * 4 + 2] > 60;
        }
        return count;
    }

    Camera* const camera = SceneObject::Create("camera")->Add<Camera>();
    SceneObject* const model = SceneObject::Create("model");
};

TEST_F(ModelDrawing, PartsOfAFigureHideEachOtherFromEverySide)
{
    Show(R"(<part size="1,1,0.4" position="0,0,0.5" color="ff0000" glows="true"/>
            <part path="0,-0.5,-0.5,0.3;0,0.5,-0.5,0.3" color="0000ff" glows="true"/>)");
    const Vec3 fromBehind = ColorAt();
    EXPECT_GT(fromBehind.z, 200);
    EXPECT_LT(fromBehind.x, 120);
    model->SetLocalAngles({0, 180, 0});
    const Vec3 fromTheFront = ColorAt();
    EXPECT_GT(fromTheFront.x, 200);
    EXPECT_LT(fromTheFront.z, 120);
    model->SetLocalScale({-1, 1, 1});
    EXPECT_EQ(ColorAt(), fromTheFront) << "a mirrored model is no inside-out one";
}

TEST_F(ModelDrawing, MaterialsTintFadeAndLightTheRim)
{
    Show(R"(<part size="1.4,1.4,1.4" color="808080"/>)");
    Material* const material = new Material(Shader::Find("QM/Model/Outline"));
    model->Get<MeshRenderer>()->SetSharedMaterial(material);
    constexpr int32_t Rim = 148; // pixels from the middle
    const Vec3 plain = ColorAt();
    const Vec3 plainRim = ColorAt(0, -Rim);
    material->SetColor("_RimColor", {1, 0, 0, 1});
    EXPECT_EQ(ColorAt(0, -Rim), plainRim) << "no power, no rim";
    material->SetFloat("_RimPower", 2);
    const Vec3 rim = ColorAt(0, -Rim);
    EXPECT_GT(rim.x - rim.y, 80);
    EXPECT_LT(ColorAt().x - ColorAt().y, 20);
    material->SetFloat("_RimPower", 0);
    material->SetColor("_MainColor", {1, 1, 0, 1});
    EXPECT_EQ(ColorAt().z, 0);
    material->SetFloat("_Alpha", 0.5f);
    EXPECT_NEAR(ColorAt().x, plain.x / 2, 3);
}

TEST_F(ModelDrawing, PicturesFollowAFigureThatOnlyTurns)
{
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
    model->Get<MeshRenderer>()->SetEnabled(false);
    auto* const sparks = SceneObject::Create("sparks")->Add<ParticleSystem>();
    sparks->burst = 1;
    sparks->rate = 0;
    sparks->startSpeed = 0;
    sparks->startSize = 1;
    sparks->shape = ParticleShape::Disc;
    sparks->growth = 3;
    Step(0);
    const size_t small = CountLit();
    EXPECT_GT(small, 0u);
    Step(0.5f);
    EXPECT_GT(CountLit(), small * 2);
    sparks->isFlat = true;
    sparks->Owner()->SetLocalAngles({90, 0, 0});
    EXPECT_LT(CountLit(), small) << "seen from its edge";
    Step(0.5f);
    EXPECT_EQ(CountLit(), 0u);

    sparks->isFlat = false;
    sparks->looping = true;
    sparks->rate = 1'000'000;
    sparks->Play();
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
        Step(0.05f);
    }
    EXPECT_GT(ColorAt(20).x, 60);
    EXPECT_EQ(ColorAt(20, 60).x, 0);
    Step(2);
    EXPECT_EQ(CountLit(), 0u);
}
