// Components that effects, models and cameras carry, over frames that the test gives.

#include "core/SoundComponents.h"
#include "core/SoundManager.h"
#include "core/SpeedController.h"
#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Template.h"
#include "engine/time/Clock.h"
#include "support/HostTest.h"
#include "support/PackedAssets.h"
#include "ui/CarmerasSwitchEffect.h"
#include "util/CameraEffects.h"
#include "util/EffectShaders.h"
#include "util/IzBillboard.h"
#include "util/MaterialAdd.h"
#include "util/RenderComponents.h"
#include "util/Shake.h"
#include "util/SmallComponents.h"
#include "util/UVAnimations.h"
#include "util/UtilHooks.h"
#include "util/UtilWiring.h"
#include "util/WaterQM.h"

#include <glm/gtc/quaternion.hpp>
#include <gmock/gmock.h>

using engine::Camera;
using engine::Material;
using engine::MeshRenderer;
using engine::Ref;
using engine::SceneObject;
using engine::Shader;
using engine::Vec2;
using engine::Vec3;
using engine::Vec4;

// Builds small scenes and moves them on by frames of a chosen length. Many components read their
// settings when they are switched on or in their first frame, so the tests either set the fields
// before the next step, or keep the object inactive until the fields are set.
class EffectComponentsTest : public HostTest
{
protected:
    // The hooks are global, and a test may put a lambda there that refers to its own local
    // variables. Clearing them here keeps such a lambda from outliving its test.
    ~EffectComponentsTest() override { UtilHooks::Instance() = {}; }

    static void Steps(int frames, float seconds)
    {
        for (int i = 0; i < frames; ++i)
        {
            Step(seconds);
        }
    }
    static Camera* AddCamera(Vec3 position = Vec3(0))
    {
        SceneObject* object = SceneObject::Create("MainCamera");
        object->SetPosition(position);
        Camera* camera = object->Add<Camera>();
        camera->isMain = true;
        return camera;
    }
    /// An object with a box of this shader.
    static MeshRenderer* AddModel(const char* shader = "Particles/Additive", SceneObject* parent = nullptr)
    {
        MeshRenderer* renderer = SceneObject::Create("Model", parent)->Add<engine::SkinnedMeshRenderer>();
        renderer->size = Vec3(1);
        // Each model gets a new material, so a change to one model's shared material does not show
        // on another.
        renderer->SetSharedMaterial(new Material(Shader::Find(shader)));
        return renderer;
    }
};

// --- shaking

TEST_F(EffectComponentsTest, AShakeGoesToAndFroAndEndsWhereItBegan)
{
    SceneObject* star = SceneObject::Create("Star");
    star->SetPosition({5, 5, 5});
    // The arguments are a wait of 0.5 seconds, a length of 0.8 and 2 swings, so one swing lasts
    // 0.4 seconds. It is furthest out after 0.1 seconds (5 + 1 = 6) and furthest back after 0.3 (5
    // - 1 = 4).
    CameraShakeForLogic::Shake(star, 0.5f, 0.8f, 2, {1, 0, 0});
    Steps(4, 0.125f);
    EXPECT_EQ(star->Position().y, 5) << "it waits";
    Step(0.1f);
    EXPECT_NEAR(star->Position().y, 6, 1e-4) << "x moves along y";
    EXPECT_EQ(star->Position().x, 5);
    Step(0);
    EXPECT_NEAR(star->Position().y, 6, 1e-4) << "time stands still";
    Step(0.2f);
    EXPECT_NEAR(star->Position().y, 4, 1e-4);
    // Moved in the middle of a swing, while y is still off by -1. The end at (15, 5, 5) shows that
    // the handler takes back its own offset only; putting back a remembered position would undo
    // this move.
    star->SetPosition(star->Position() + Vec3(10, 0, 0));
    Steps(10, 0.1f);
    EXPECT_TRUE(engine::NearlyEqual(star->Position(), {15, 5, 5})) << "but for what others moved";
    EXPECT_FALSE(star->Get<ShakeTransformHandler>()->IsShaking());
}

TEST_F(EffectComponentsTest, ANewShakeTakesBackTheOldOne)
{
    Camera* camera = AddCamera();
    camera->Owner()->SetAngles({10, 20, 30});
    const engine::Quat rest = camera->Owner()->Rotation();
    SceneObject* effect = SceneObject::Create("Effect");
    CameraShake* shake = effect->Add<CameraShake>();
    shake->settings.shakeRotation = {20, 30, 40};
    Step(0.05f);
    // The effect shakes the main camera, not itself: the handler that does the work is found on
    // the camera's object.
    const auto* handler = camera->Owner()->Get<battle::CameraShakeHandler>();
    ASSERT_NE(handler, nullptr);
    Step(0.05f);
    // The turn between the resting pose and the present one, in radians. It proves that the camera
    // is really off its rest before the shake is started again.
    EXPECT_GT(std::abs(glm::angle(glm::inverse(rest) * camera->Owner()->Rotation())), 0.1f);
    effect->SetActive(false);
    effect->SetActive(true);
    // A frame without time starts the new shake but moves nothing. The camera must be at rest
    // here; if the new shake took the turned pose as its base, the camera would stay askew once it
    // ended.
    Step(0); // shakes anew from here
    // A quaternion and its negative are the same rotation, so the absolute value of the dot
    // product is compared with 1.
    EXPECT_NEAR(std::abs(glm::dot(rest, camera->Owner()->Rotation())), 1, 1e-5);
    Steps(30, 0.05f);
    EXPECT_FALSE(handler->IsShaking()) << "one shake each time it is shown";
    EXPECT_NEAR(std::abs(glm::dot(rest, camera->Owner()->Rotation())), 1, 1e-5);
}

// --- cameras

TEST_F(EffectComponentsTest, GreyAndBlurredPictures)
{
    SceneObject& camera = *AddCamera()->Owner();
    const Ref<engine::Texture> source = new engine::Texture(4, 4);
    const Ref<engine::RenderTexture> destination = new engine::RenderTexture(4, 4);
    CameraEffectManager::AddCameraGrayEffect(camera, 0.5f);
    // A second call does not change the strength of an effect that is already there: it stays 0.5.
    CameraEffectManager::AddCameraGrayEffect(camera, 1);
    auto* gray = camera.Get<CameraGrayEffect>();
    gray->OnImage(*source, *destination);
    EXPECT_EQ(gray->CurMaterial->Float("_Amount"), 0.5f);
    CameraEffectManager::RemoveCameraGrayEffect(camera);
    EXPECT_EQ(camera.GetAll<CameraGrayEffect>().size(), 1u);

    auto* blur = camera.Add<RadioBlurHandler>();
    // A flat curve gives the intensity 2 at whatever time it is read; its last key, at 1 second,
    // sets how long the blur plays.
    blur->blurCurve = engine::Curve({{.time = 0, .value = 2}, {.time = 1, .value = 2}});
    blur->PlayFxBlur();
    Step(0.6f);
    blur->OnImage(*source, *destination);
    EXPECT_EQ(blur->CurMaterial->Float("_Intensity"), 2);
    // Played again after 0.6 seconds. Without a new beginning the next 0.6 would lead to 1.2, past
    // the end of the curve; with it the blur ends only after the third step.
    blur->PlayFxBlur();
    Step(0.6f);
    EXPECT_TRUE(blur->IsPlaying()) << "it began anew";
    Step(0.6f);
    EXPECT_FALSE(blur->IsPlaying());
}

TEST_F(EffectComponentsTest, CamerasTakeTurns)
{
    SceneObject* entry = SceneObject::Create("E");
    SceneObject* a = SceneObject::Create("A");
    SceneObject* b = SceneObject::Create("B");
    const auto start = [&]
    {
        auto* effect = SceneObject::Create("Switch")->Add<CarmerasSwitchEffect>();
        effect->entry = entry;
        effect->entyeDuration = 2;
        effect->cameraObjList = {a, b};
        effect->durationList = {1, 1};
        // Off and on again, so that the effect begins with the fields set above.
        effect->SetEnabled(false);
        effect->SetEnabled(true);
        return effect;
    };
    /// Who is shown in each frame of half a second.
    const auto watch = [&](int frames)
    {
        std::string seen;
        for (int i = 0; i < frames; ++i)
        {
            Step(0.5f);
            for (const SceneObject* camera : {entry, a, b})
            {
                seen += camera->IsActive() ? camera->Name() : "";
            }
        }
        return seen;
    };
    auto* first = start();
    // A camera with 1 second is seen in three frames of half a second, the entry with its 2
    // seconds in five. The missing entry depends on state kept for the whole process: had a switch
    // run before this one, the entry would come first here too.
    EXPECT_EQ(watch(8), "AAABBBAA") << "the first one in the process leaves out its entry";
    // The first effect has to go, or both would switch the same three objects.
    first->Owner()->DestroyAtOnce();
    auto* second = start();
    // The entry is shown once and the round then goes on between A and B. Only enabling the effect
    // anew brings the entry back.
    EXPECT_EQ(watch(12), "EEEEEAAABBBA");
    second->SetEnabled(false);
    second->SetEnabled(true);
    EXPECT_EQ(watch(1), "E");
}

TEST_F(EffectComponentsTest, WaterMirrorsWhatLiesAboveIt)
{
    Camera* camera = AddCamera({0, 5, -10});
    camera->Owner()->SetAngles({20, 0, 0});
    // Two waters: each is drawn inside the other's mirror too.
    WaterQM* waters[2];
    for (WaterQM*& water : waters)
    {
        const Ref<Material> material = new Material(Shader::Find("Scene/Water"));
        MeshRenderer* renderer = AddModel("Scene/Water");
        // Kept inactive until the material and the picture size are set, so that the water starts
        // with them.
        renderer->Owner()->SetActive(false);
        water = renderer->Owner()->Add<WaterQM>();
        water->materialWater = material;
        water->m_TextureSize = 256;
        renderer->Owner()->SetActive(true);
    }
    Step();
    auto* picture = dynamic_cast<engine::RenderTexture*>(waters[0]->materialWater->GetTexture("_ReflectTex"));
    ASSERT_NE(picture, nullptr);
    EXPECT_EQ(picture->Width(), 256);
    // Both settings are global. A mirrored view turns the winding of triangles round and needs
    // inverted culling; left that way, whatever is drawn next would show its back faces.
    EXPECT_EQ(engine::Graphics::PixelLightCount(), 4);
    EXPECT_FALSE(engine::Graphics::InvertCulling());

    std::vector<Camera*> mirrors = Camera::All();
    // What remains are the mirror cameras, one for each water. Had the waters also answered to
    // each other's mirror cameras, there would be more.
    std::erase(mirrors, camera);
    ASSERT_EQ(mirrors.size(), 2u) << "none for a mirror's own camera";
    const Camera& mirror = *mirrors[0];
    // The water lies at height 0, so the mirror must show the point at height 2 just where the
    // main camera would see its reflection at height -2.
    const Vec3 seen = mirror.WorldToViewport({1, 2, 3});
    const Vec3 mirrored = camera->WorldToViewport({1, -2, 3});
    EXPECT_NEAR(seen.x, mirrored.x, 1e-4);
    EXPECT_NEAR(seen.y, mirrored.y, 1e-4);
    const auto depth = [&](Vec3 point)
    {
        // After division by w the near plane is at depth -1. The projection is slanted so that
        // this plane falls on the water: a point at height 0 gives -1, one above gives more, and
        // one below gives less and is clipped.
        const Vec4 clip = mirror.ProjectionMatrix() * mirror.ViewMatrix() * Vec4(point, 1);
        return clip.z / clip.w;
    };
    EXPECT_NEAR(depth({1, 0, 3}), -1, 1e-4) << "the water is the near plane";
    EXPECT_GT(depth({1, 2, 3}), -1);
    EXPECT_LT(depth({1, -2, 3}), -1) << "nothing below the water is seen";

    // A new size counts from the next frame, when the picture is made again.
    waters[0]->m_TextureSize = 128;
    Step();
    EXPECT_EQ(waters[0]->materialWater->GetTexture("_ReflectTex")->Width(), 128);
    // Switching off takes the picture out of the material and removes this water's camera at once.
    // The main camera and the mirror of the other water remain.
    waters[0]->SetEnabled(false);
    EXPECT_EQ(waters[0]->materialWater->GetTexture("_ReflectTex"), nullptr);
    EXPECT_EQ(Camera::All().size(), 2u);
}

// --- textures and billboards

TEST_F(EffectComponentsTest, ASheetIsShownCellByCell)
{
    MeshRenderer* renderer = AddModel();
    const Ref<SceneObject> object = renderer->Owner();
    const Ref<Material> material = renderer->SharedMaterial();
    auto* animation = object->Add<TextureUVAnimation>();
    animation->mTilingsX = 2;
    animation->mTilingsY = 2;
    animation->mStartTime = 1;
    EXPECT_FALSE(renderer->IsEnabled());
    Step(0.1f);
    std::vector<Vec2> offsets;
    Step(1);
    // The object is destroyed after its last cell, and the reference then turns false, which ends
    // the loop before the renderer is touched again. The limit of 9 stops the loop if the sheet
    // should never end.
    while (object && offsets.size() < 9)
    {
        EXPECT_TRUE(renderer->IsEnabled());
        offsets.push_back(material->TextureOffset("_MainTex"));
        Step(1);
    }
    // Cells run from left to right and from the top row down. Texture offsets count from the
    // bottom, so the upper row of two has the offset 0.5 and the lower one 0.
    EXPECT_THAT(offsets, testing::ElementsAre(Vec2(0, 0.5f), Vec2(0.5f, 0.5f), Vec2(0, 0), Vec2(0.5f, 0)));
}

TEST_F(EffectComponentsTest, ASheetWithoutAMaterialShowsNothing)
{
    SceneObject* object = SceneObject::Create();
    object->Add<TextureUVAnimation>()->SetEnabled(true); // it had switched itself off
    Step();
    // Switched on by hand, it gets through a frame without a material and does not switch itself
    // off again.
    EXPECT_TRUE(object->Get<TextureUVAnimation>()->IsRunning());
}

TEST_F(EffectComponentsTest, CellsOnAMaterialOfTheirOwn)
{
    MeshRenderer* renderer = AddModel();
    renderer->Owner()->SetActive(false);
    auto* animation = renderer->Owner()->Add<IzUVAnimation>();
    animation->_XUnitNum = 4;
    animation->_YUnitNum = 2;
    animation->_Delay = 0.2f;
    renderer->Owner()->SetActive(true);
    const auto offset = [&] { return renderer->OwnMaterial()->TextureOffset("_MainTex"); };
    Step(0.1f);
    EXPECT_FALSE(renderer->IsEnabled());
    // 0.7 seconds have passed, 0.2 of them as delay. With four cells in a row, frame 5 is column 1
    // of the second row: x is 1 * 0.25, and y is 0 for the lower of two rows.
    Steps(6, 0.1f);
    EXPECT_TRUE(renderer->IsEnabled());
    EXPECT_EQ(offset(), Vec2(0.25f, 0)) << "frame 5 after half a second";
    EXPECT_EQ(renderer->OwnMaterial()->TextureScale("_MainTex"), Vec2(0.25f, 0.5f));
    // By now far more than 8 frames' time has passed. Played once, the sheet stays on frame 7,
    // which is column 3 of the lower row.
    Steps(9, 0.1f);
    EXPECT_EQ(offset(), Vec2(0.75f, 0)) << "it stops at the last one";
    animation->_PlayMode = PLAY_MODE::LOOP;
    animation->SetEnabled(false);
    // Starting anew also brings back the delay, so the renderer is hidden again.
    animation->SetEnabled(true);
    EXPECT_FALSE(renderer->IsEnabled());
    // 1 second less the delay of 0.2 leads to frame 8, and 8 modulo 8 is the first cell, at the
    // upper left.
    Steps(10, 0.1f);
    EXPECT_EQ(offset(), Vec2(0, 0.5f)) << "round again";
}

TEST_F(EffectComponentsTest, BillboardsTurnWithTheCamera)
{
    Camera* camera = AddCamera({0, 3, -4});
    camera->Owner()->SetAngles({30, 90, 0});
    const Vec3 view = camera->Owner()->Forward();
    // The camera looks along x and downwards. The PERPENDICUAL types use only its direction, the
    // FACE_EYE types its place: from the origin to (0, 3, -4) is 5 long, which gives (0, 0.6,
    // -0.8). The Y types drop the height before normalizing, the Z type drops z, and INV turns the
    // result round.
    const struct
    {
        BILLBOARD_TYPE type;
        Vec3 forward;
    } cases[] = {
        {BILLBOARD_TYPE::PERPENDICUAL_VIEW_ALL, -view},
        {BILLBOARD_TYPE::PERPENDICUAL_VIEW_Y, {-1, 0, 0}},
        {BILLBOARD_TYPE::INV_PERPENDICUAL_VIEW_Y, {1, 0, 0}},
        {BILLBOARD_TYPE::FACE_EYE_ALL, {0, 0.6f, -0.8f}},
        {BILLBOARD_TYPE::FACE_EYE_Y, {0, 0, -1}},
        {BILLBOARD_TYPE::INV_FACE_EYE_ALL, {0, -0.6f, 0.8f}},
        {BILLBOARD_TYPE::INV_FACE_EYE_Z, {0, -1, 0}},
    };
    auto* billboard = SceneObject::Create()->Add<IzBillboard>();
    for (const auto& [type, forward] : cases)
    {
        // One billboard serves all cases, so a changed type has to count from the next frame.
        billboard->_BillboardType = type;
        Step();
        EXPECT_LT(glm::distance(billboard->Owner()->Forward(), forward), 1e-4) << EnumName(type);
    }
    camera->Owner()->DestroyAtOnce();
    // With no camera to turn to, the component removes itself in its first frame.
    SceneObject* blind = SceneObject::Create();
    blind->Add<IzBillboard>();
    Step();
    EXPECT_EQ(blind->Get<IzBillboard>(), nullptr);
}

// --- materials

TEST_F(EffectComponentsTest, AGlobalColorGrowsBrighterByFivePercentSteps)
{
    SceneObject* object = SceneObject::Create();
    object->SetActive(false);
    auto* tint = object->Add<ShaderGlobalColor>();
    tint->color = {0, 0.5f, 1, 1};
    // Two steps of 5 per cent: 0.5 * 1.05 * 1.05 = 0.55125. The color is set on activation,
    // without a frame, and a channel of 0 stays 0.
    tint->identity = 2;
    object->SetActive(true);
    const engine::Color color = engine::Graphics::GlobalColor("_GlobalColor");
    EXPECT_EQ(color.r, 0);
    EXPECT_FLOAT_EQ(color.g, 0.55125f);
}

TEST_F(EffectComponentsTest, EffectsGetMaterialsThatPanelsCut)
{
    MeshRenderer* root = AddModel("QM/Model/Outline");
    MeshRenderer* child = AddModel("Model/Plain", root->Owner());
    Quillmere::EffectShaderManager manager;
    // Covers the whole subtree. The outline shader has a variant that panels can clip and is
    // exchanged; the plain one keeps its shader, but its material is listed as well.
    manager.ReplaceMaterial(root->Owner());
    EXPECT_EQ(root->OwnMaterial()->GetShader()->Name(), "QM/Model/Outline (Support Panel Clip)");
    EXPECT_EQ(child->OwnMaterial()->GetShader()->Name(), "Model/Plain");
    // A copy of the references, taken before the cleaning. Both turn false afterwards, which shows
    // that the manager destroys the materials and does not just forget them.
    const std::vector<Ref<Material>> materials = manager.Materials();
    EXPECT_THAT(materials, testing::ElementsAre(root->OwnMaterial(), child->OwnMaterial()));
    manager.Cleanmaterial();
    EXPECT_FALSE(materials[0] || materials[1]);
}

TEST_F(EffectComponentsTest, OutlinesOfModels)
{
    using namespace Quillmere::ShaderUtil;
    MeshRenderer* model = AddModel("QM/Model/Outline");
    // With an empty list of renderers given, they are looked up below the object and returned. The
    // alpha of 0 is not taken over: the color is stored with 1.
    const Renderers found = SetOutlineMainColor({}, model->Owner(), {0.3f, 0.3f, 0.3f, 0});
    EXPECT_EQ(found.size(), 1u);
    EXPECT_EQ(model->OwnMaterial()->GetColor("_MainColor"), (engine::Color{0.3f, 0.3f, 0.3f, 1}));
    EXPECT_TRUE(SetOutlineMainColor({}, nullptr, {}).empty());

    // Three color channels from 0 to 255, then the power: 51 / 255 gives 0.2.
    SetOutlineAttribute(model->Owner(), "255|51|0|2.5");
    // Too few parts, a part that is no number, an empty text and too many parts. Each must leave
    // the model as it is; a half-applied one would turn the color black.
    for (const char* bad : {"0|0|0", "0|0|0|x", "", "0|0|0|0|0"})
    {
        SetOutlineAttribute(model->Owner(), bad);
    }
    EXPECT_EQ(model->OwnMaterial()->GetColor("_RimColor"), (engine::Color{1, 0.2f, 0, 1}));
    EXPECT_EQ(model->OwnMaterial()->Float("_RimPower"), 2.5f);
}

TEST_F(EffectComponentsTest, OneOverlayOnAUnitAtATime)
{
    MeshRenderer* body = AddModel("QM/Model/Outline");
    const std::vector<Ref<Material>> own = body->OwnMaterials();
    // Stands in for the battle's units: whatever hangs below the body belongs to it. The hook also
    // hands over the unit's own materials, to which the overlay is added and which come back
    // later.
    UtilHooks::Instance().unitRenderers = [&](const SceneObject& object)
    {
        return object.IsBelow(*body->Owner()) ? std::vector{UtilHooks::UnitRenderer{body, own}}
                                              : std::vector<UtilHooks::UnitRenderer>();
    };
    MaterialAdd* flash = SceneObject::Create("Flash", body->Owner())->Add<MaterialAdd>();
    // The overlay is not there after the first frame, only after the second.
    Step();
    EXPECT_EQ(body->OwnMaterials(), own);
    Step();
    ASSERT_EQ(body->OwnMaterials().size(), 2u);
    EXPECT_EQ(body->OwnMaterials()[1]->GetShader()->Name(), "QM/Model/ShaderFxAdd");
    MaterialAdd* frost = SceneObject::Create("Frost", body->Owner())->Add<MaterialAdd>();
    // Set before the component's first frame, so it still decides the shader.
    frost->kind = Quillmere::eMaterialAdd::Blend;
    Steps(2, Frame);
    // The second overlay takes the place of the first. Three materials would mean that both were
    // drawn.
    ASSERT_EQ(body->OwnMaterials().size(), 2u);
    EXPECT_EQ(body->OwnMaterials()[1]->GetShader()->Name(), "QM/Model/ShaderFxBlend");
    // Ending the older effect brings back the unit's own materials, and so removes the overlay of
    // the newer one too, although that is still enabled.
    flash->SetEnabled(false);
    EXPECT_EQ(body->OwnMaterials(), own);
}

TEST_F(EffectComponentsTest, TemplatesSetThem)
{
    WireUtil();
    // A tag in the template is found by its registered component type, so registration has to come
    // before FromXml.
    engine::ComponentType::Register(SpeedController::StaticType());
    engine::ComponentType::Register(CarmerasSwitchEffect::StaticType());
    const SceneObject& effect = *engine::Template::FromXml(
        R"(<Object name="Effect">
            <CameraShake delay="0.5" shakePosition="1,2,3"><shakeCurve><key time="2" value="1"/></shakeCurve></CameraShake>
            <MaterialAdd type="Blend" mixColor="ff0000"/>
            <SpeedController><SpeedStep><step>0,0.5</step><step>2,1</step></SpeedStep></SpeedController>
            <CarmerasSwitchEffect entry="A" cameraObjList="B,A" durationList="1,2.5"/>
            <Object name="A"/><Object name="B"/>
        </Object>)",
        "Effect.xml");
    const ShakeSettings& shake = effect.Get<CameraShake>()->settings;
    EXPECT_EQ(shake.delay, 0.5f);
    EXPECT_EQ(shake.shakeRotation, Vec3(0.8f, 0, 0)) << "as it was";
    EXPECT_EQ(shake.shakePosition, Vec3(1, 2, 3));
    EXPECT_EQ(shake.shakeCurve.LastTime(), 2);
    EXPECT_EQ(effect.Get<MaterialAdd>()->kind, Quillmere::eMaterialAdd::Blend);
    EXPECT_THAT(effect.Get<SpeedController>()->SpeedStep, testing::ElementsAre(Vec2(0, 0.5f), Vec2(2, 1)));
    // The cameras are given by name and stand in the template after the component that refers to
    // them. Their order is that of the attribute, "B,A", so the second one is A.
    EXPECT_EQ(effect.Get<CarmerasSwitchEffect>()->cameraObjList[1], effect.FindChild("A"));
}

// --- sound and time

TEST_F(EffectComponentsTest, ASoundComesWithItsObject)
{
    PackedAssets::Pack({{"Assets/Audio/UI/win.mp3", R"(<AudioClip seconds="5"/>)"}});
    GameFramework::AppFacade::Instance().AddManager<SoundManager>(GameFramework::ManagerName::Sound);
    const auto playing = [&]
    {
        return std::ranges::count_if(object->GetAllInSubtree<engine::AudioSource>(),
                                     [](const engine::AudioSource* source) { return source->IsPlaying(); });
    };
    auto* sound = SceneObject::Create()->Add<SoundController>();
    // The path is relative to the audio folder under which the clip was packed. It is set after
    // Add and read in a later frame.
    sound->SoundPath = "UI/win.mp3";
    sound->PlayDelayTime = 0.5f;
    // 0.4 seconds are still within the delay of 0.5; two more frames lead to 0.6.
    Steps(4, 0.1f);
    EXPECT_EQ(playing(), 0);
    Steps(2, 0.1f);
    EXPECT_EQ(playing(), 1);
    // Without a delay the sound starts in the next frame. The clip lasts 5 seconds, so the first
    // one is still playing and both count.
    SceneObject::Create()->Add<SoundController>()->SoundPath = "UI/win.mp3";
    Step();
    EXPECT_EQ(playing(), 2);
}

TEST_F(EffectComponentsTest, SoundFadesToSilence)
{
    SceneObject* voice = SceneObject::Create("Voice");
    auto* source = voice->Add<engine::AudioSource>();
    source->SetVolume(0.8f);
    int ended = 0;
    auto* fade = voice->Add<SoundFadeOut>();
    fade->FadeOut(1, [&] { ++ended; });
    // The first tenth is taken off within the call itself: 0.8 - 0.08 = 0.72. Four frames of 0.1
    // seconds take off four more, which leaves 0.4.
    EXPECT_NEAR(source->Volume(), 0.72f, 1e-4);
    Steps(4, 0.1f);
    EXPECT_NEAR(source->Volume(), 0.4f, 1e-4);
    EXPECT_EQ(ended, 0);
    Steps(8, 0.1f);
    EXPECT_EQ(source->Volume(), 0);
    // Frames after the silence do not call back again.
    EXPECT_EQ(ended, 1);
    source->SetVolume(1);
    // A fade without length is finished inside the call: silence and callback come without a
    // frame.
    fade->FadeOut(0, [&] { ++ended; });
    EXPECT_EQ(source->Volume(), 0);
    EXPECT_EQ(ended, 2);
}

TEST_F(EffectComponentsTest, AScheduleOfGameSpeeds)
{
    auto* speed = SceneObject::Create()->Add<SpeedController>();
    // The times are game seconds, which the speed itself slows down: at 0.5 a frame of 1 second
    // counts half. A frame goes by the time passed before it, so the fourth, beginning at 2, takes
    // the second entry and the sixth, beginning at 3.5, the third. The 0.2 of the second entry
    // gives a scale of 1, while 0.5 and 1.5 are used as they are.
    speed->SpeedStep = {{0, 0.5f}, {2, 0.2f}, {3, 1.5f}};
    std::vector<float> scales;
    for (int i = 0; i < 7; ++i)
    {
        Step(1);
        scales.push_back(engine::Clock::TimeScale());
    }
    // A new speed counts from the next frame: 1, 1.5, 2, 2.5 and 3.5 seconds have passed after the frames.
    EXPECT_THAT(scales, testing::ElementsAre(0.5f, 0.5f, 0.5f, 1, 1, 1.5f, 1.5f));
}
