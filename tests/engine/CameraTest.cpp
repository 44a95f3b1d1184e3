/*
 * Checks the arithmetic of cameras and how they are looked up. Points go from the world to the
 * viewport and the screen and back, once with a fixed aspect ratio, then on screens of other
 * shapes and on a texture. The expected numbers rest on a field of view of 90 degrees, where half
 * the height seen equals the distance. The last test asks for cameras by layer and as the main one
 * while they are switched off.
 */
#include "engine/scene/Camera.h"
#include "engine/render/Texture.h"
#include "engine/scene/RayCast.h"
#include "support/EngineTest.h"

#include <glm/matrix.hpp>

using namespace engine;

class Cameras : public EngineTest
{
protected:
    static Camera* Make(std::string name = "camera") { return SceneObject::Create(std::move(name))->Add<Camera>(); }
};

TEST_F(Cameras, ProjectWithGreaterXFurtherRightAndBack)
{
    Camera* camera = Make();
    const auto expectNear = [](Vec3 a, Vec3 b, const char* what)
    {
        EXPECT_NEAR(a.x, b.x, 0.01f) << what;
        EXPECT_NEAR(a.y, b.y, 0.01f) << what;
        EXPECT_NEAR(a.z, b.z, 0.01f) << what;
    };
    struct Case
    {
        const char* name;
        Vec3 position;
        Vec3 angles;
        bool orthographic;
        Vec3 point;
        Vec3 viewport;
    };
    // With 90 degrees at distance 10, half the height is 10, and half the width at aspect ratio 2
    // is 20, so {20, 0, 0} lies on the right edge at viewport x 1. Turned by 90 degrees the camera
    // looks along +x and has -z on its right. The orthographic one sees the same half sizes at any
    // depth, here 5 + 10 = 15. The third number is the distance, negative behind the camera.
    const Case cases[] = {
        {"middle", {0, 0, -10}, {0, 0, 0}, false, {0, 0, 0}, {0.5f, 0.5f, 10}},
        {"top edge", {0, 0, -10}, {0, 0, 0}, false, {0, 10, 0}, {0.5f, 1, 10}},
        {"right edge", {0, 0, -10}, {0, 0, 0}, false, {20, 0, 0}, {1, 0.5f, 10}},
        {"behind", {0, 0, 10}, {0, 0, 0}, false, {0, 0, 0}, {0.5f, 0.5f, -10}},
        {"turned to +x", {-10, 0, 0}, {0, 90, 0}, false, {0, 0, -20}, {1, 0.5f, 10}},
        {"from above", {0, 10, 0}, {90, 0, 0}, false, {0, 0, 10}, {0.5f, 1, 10}},
        {"orthographic", {0, 0, -10}, {0, 0, 0}, true, {20, 10, 5}, {1, 1, 15}},
    };
    camera->fieldOfView = 90;
    camera->orthographicSize = 10;
    camera->SetAspectRatio(2);
    for (const Case& c : cases)
    {
        camera->Owner()->SetPosition(c.position);
        camera->Owner()->SetAngles(c.angles);
        camera->Owner()->SetLocalScale(Vec3(3)); // must not matter
        camera->orthographic = c.orthographic;
        const Vec3 viewport = camera->WorldToViewport(c.point);
        expectNear(viewport, c.viewport, c.name);
        expectNear(camera->ViewportToWorld(viewport), c.point, c.name);
        const Vec3 screen = camera->WorldToScreen(c.point);
        // The screen of the test is 1138 x 640 pixels. The distance isn't scaled.
        expectNear(screen, {c.viewport.x * 1138, c.viewport.y * 640, c.viewport.z}, c.name);
        expectNear(camera->ScreenToWorld(screen), c.point, c.name);
        // A ray goes forward from the camera, so it can't point at what lies behind.
        if (c.viewport.z > 0)
        {
            const Ray ray = camera->ScreenRay(screen);
            const Vec3 toPoint = Normalized(c.point - ray.origin);
            expectNear(toPoint, ray.direction, c.name);
        }
    }

    const Mat4 own = camera->ProjectionMatrix();
    camera->SetProjectionMatrix(Mat4(1));
    // While a matrix is set from outside, the field of view must not change it. After the reset,
    // the same 90 degrees have to give the first matrix again.
    camera->fieldOfView = 20;
    EXPECT_EQ(camera->ProjectionMatrix(), Mat4(1));
    camera->ResetProjectionMatrix();
    camera->fieldOfView = 90;
    EXPECT_EQ(camera->ProjectionMatrix(), own);
}

TEST_F(Cameras, ShowAllThatTheDesignScreenShows)
{
    Camera* const camera = Make();
    camera->Owner()->SetPosition({0, 0, -10});
    camera->fieldOfView = 90;
    camera->orthographicSize = 10;
    // Half the width that the design screen shows at distance 10, where half the height is 10.
    const float side = 10 * Camera::DesignRatio;
    struct Case
    {
        int32_t width;
        int32_t height;
        Vec2 corner; // of what the design screen shows, from the middle of this one to its corner
    };
    // On a screen twice as wide the design corner lies halfway to the side, and on one twice as
    // high halfway to the top. The rest is seen in addition, and nothing is cut off.
    for (const Case& screen : {Case{1138, 640, {1, 1}}, {2276, 640, {0.5f, 1}}, {1138, 1280, {1, 0.5f}}})
    {
        App::SetScreenSize(screen.width, screen.height);
        for (const bool orthographic : {false, true})
        {
            camera->orthographic = orthographic;
            // From the viewport's 0 to 1 into -1 to 1, so that 1 is the edge and 0.5 is halfway to
            // it.
            const Vec3 seen = camera->WorldToViewport({side, 10, 0}) * 2.0f - 1.0f;
            EXPECT_NEAR(seen.x, screen.corner.x, 1e-5f) << screen.width << " x " << screen.height << orthographic;
            EXPECT_NEAR(seen.y, screen.corner.y, 1e-5f) << screen.width << " x " << screen.height << orthographic;
        }
    }

    // A square target of 64 x 64 has the aspect ratio 1, so {10, 10} is exactly its corner.
    const Ref<RenderTexture> texture = new RenderTexture(64, 64);
    camera->target = texture.Get();
    EXPECT_NEAR(camera->WorldToViewport({10, 10, 0}).x, 1, 1e-5f) << "a picture shows what it was made for";
    EXPECT_NEAR(camera->WorldToViewport({10, 10, 0}).y, 1, 1e-5f);
}

TEST_F(Cameras, AreFoundByLayerAndRank)
{
    EXPECT_EQ(Camera::Main(), nullptr);
    EXPECT_EQ(Camera::OfLayer(0), nullptr);
    Camera* plain = Make("plain");
    Camera* main = Make("main");
    main->isMain = true;
    main->SetLayers({"Default", "UI"});
    EXPECT_EQ(main->layerMask, 1u | 1u << Layer::UI);
    EXPECT_EQ(Camera::Main(), main);
    // The plain camera draws this layer too, as the lookup after main is disabled shows, so main
    // goes before it while both are on.
    EXPECT_EQ(Camera::OfLayer(Layer::UI), main);
    EXPECT_EQ(Camera::OfLayer(Layer::Water), plain);
    main->SetEnabled(false);
    EXPECT_EQ(Camera::Main(), nullptr);
    EXPECT_EQ(Camera::OfLayer(Layer::UI), plain);
    // The list keeps disabled cameras but leaves out those whose object is inactive.
    EXPECT_EQ(Camera::All(), (std::vector{plain, main}));
    plain->Owner()->SetActive(false);
    EXPECT_EQ(Camera::All(), std::vector{main});

    Camera* drawn = nullptr;
    Camera::SetDrawer([&](Camera&) { drawn = Camera::Current(); });
    main->DrawOnce();
    // The drawer holds a reference to the local variable, so it has to be taken out before the
    // test ends.
    Camera::SetDrawer({});
    EXPECT_EQ(drawn, main) << "by hand also while disabled";
    EXPECT_EQ(Camera::Current(), nullptr);
}
