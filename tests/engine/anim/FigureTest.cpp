/*
 * Checks how a figure's joints, moved by the clips of a Motion, place the bone objects below a
 * model. Figures and motions are read from XML; the Animator says which clip plays and how far it
 * is, and FigurePose turns that into bone positions. Tests therefore give a command, take a Step
 * and then compare places.
 */
#include "engine/anim/Animator.h"
#include "engine/anim/FigurePose.h"
#include "engine/assets/AssetReader.h"
#include "engine/scene/Template.h"
#include "support/EngineTest.h"

#include <glm/geometric.hpp>

using namespace engine;

namespace
{

template <class T>
T* Read(const std::string& xml)
{
    // Gives null if the reader returns another type; a wrong description throws FieldError
    // instead.
    return dynamic_cast<T*>(AssetReader::Read(T::Kind, xml, "test"));
}

// Only "arm_r" is listed. Its mirror makes "arm_l" at -0.5, which the bones hang on.
constexpr const char* Dancer = R"(<Figure scale="2" motion="Assets/Dance.motion">
    <joints>
        <joint name="body" position="0,1,0"/>
        <joint name="arm_r" parent="body" position="0.5,0,0" reach="0.5" mirror="true"/>
    </joints>
    <bones>
        <bone name="hand" joint="arm_l" position="-1,0,0" turns="true"/>
        <bone name="halo" joint="arm_l" position="-1,0,0"/>
        <bone name="ground"/>
    </bones>
</Figure>)";

} // namespace

class FigureTest : public EngineTest
{
protected:
    FigureTest()
    {
        Ref<AnimatorController> controller = Read<AnimatorController>(R"(<AnimatorController><clips>
            <clip name="idle" length="1"/><clip name="wave" length="1"/><clip name="jump" length="1"/>
            <clip name="vanish" length="1"/></clips></AnimatorController>)");
        model = SceneObject::Create("Model");
        animator = model->Add<Animator>();
        animator->SetController(controller.Get());
        for (const char* bone : {"hand", "halo", "ground"})
        {
            SceneObject::Create(bone, model);
        }
        // The pose sits on a child of the animated object, and the bones it moves are its
        // siblings.
        pose = SceneObject::Create("body", model)->Add<FigurePose>();
    }

    /// The dancer with a motion of these clips.
    void Dance(const std::string& clips, Motion* base = nullptr)
    {
        const Ref<Motion> motion = Read<Motion>("<Motion><clips>" + clips + "</clips></Motion>");
        motion->base = base;
        // Whatever path the figure names, it gets this motion. The source must be in place before
        // SetFigure, and the captured Ref keeps the motion alive.
        Template::SetAssetSource([=](std::string_view, std::string_view) { return motion.Get(); }, {});
        pose->SetFigure(Read<Figure>(Dancer));
    }
    Vec3 PlaceOf(const char* bone) const { return model->FindChild(bone)->LocalPosition(); }
    void ExpectAt(const char* bone, Vec3 place) const
    {
        EXPECT_LT(glm::length(PlaceOf(bone) - place), 1e-3f)
            << bone << " " << PlaceOf(bone).x << "," << PlaceOf(bone).y;
    }

    SceneObject* model;
    Animator* animator;
    FigurePose* pose;
};

TEST_F(FigureTest, BonesFollowTheirJoints)
{
    Dance(R"(<clip name="wave" arm_l="0 | 0,0,-180 @0.5 | 0"/>)");
    Step(0);
    // Body and arm add up to (-0.5, 1), the bone's own offset makes it (-1.5, 1), and the scale
    // doubles that.
    ExpectAt("hand", {-3, 2, 0}); // mirrored, in twice the size
    animator->Play("wave", 0, 0.5f);
    Step(0);
    // At half time the clip turns by -180, of which a reach of 0.5 leaves -90. The offset (-1, 0)
    // becomes (0, 1), so 2 * (-0.5, 2) gives (-1, 4).
    ExpectAt("hand", {-1, 4, 0}); // half the turn reaches this joint
    EXPECT_NEAR(glm::length(model->FindChild("hand")->Up() - Vec3(1, 0, 0)), 0, 1e-3f);
    // Without "turns" a bone is moved by its joint but keeps its own rotation.
    EXPECT_NEAR(model->FindChild("halo")->Up().y, 1, 1e-4f);
    ExpectAt("ground", {0, 0, 0});
}

TEST_F(FigureTest, MotionsFallBackOnOthersAndOnTheIdleClip)
{
    const Ref<Motion> common = Read<Motion>(R"(<Motion><clips>
        <clip name="idle" body.move="0,-0.5,0"/><clip name="jump" body.move="0 | 0,1,0"/></clips></Motion>)");
    Dance(R"(<clip name="jump" body.move="0 | 0,2,0"/><clip name="vanish" alpha="1 | 0"/>)", common.Get());
    Step(0);
    // "idle" comes from the base motion: 2 * (1 - 0.5) = 1.
    ExpectAt("hand", {-3, 1, 0});
    animator->Play("wave");
    Step(0);
    // Neither motion has "wave", so the pose of "idle" is used.
    ExpectAt("hand", {-3, 1, 0});
    animator->Play("jump", 0, 1);
    Step(0);
    // The motion's own "jump" goes before that of the base: 2 * (1 + 2) = 6, where the base would
    // give 4.
    ExpectAt("hand", {-3, 6, 0});
    animator->CrossFade("idle", 1);
    Step(0.5f);
    // Halfway through the fade, the place is the middle of 6 and 1.
    ExpectAt("hand", {-3, 3.5f, 0});
    animator->Play("vanish", 0, 0.5f);
    // No Step is needed, as Now reads the animator's present state.
    EXPECT_FLOAT_EQ(pose->Now().alpha, 0.5f);
}

TEST_F(FigureTest, AWrongDescriptionIsAnError)
{
    // Each message must contain the faulty text. In the second case the parent exists but is
    // listed after its child, which is an error too.
    const std::pair<const char*, const char*> cases[] = {
        {R"(<Figure><parts><part joint="tail"/></parts></Figure>)", "tail"},
        {R"(<Figure><joints><joint name="a" parent="b"/><joint name="b"/></joints></Figure>)", "\"b\""},
        {R"(<Figure><parts><part path="0,0,0,1;0,1"/></parts></Figure>)", "0,1"},
    };
    for (const auto& [xml, expected] : cases)
    {
        try
        {
            Read<Figure>(xml);
            ADD_FAILURE() << xml;
        }
        catch (const FieldError& error)
        {
            EXPECT_NE(std::string(error.what()).find(expected), std::string::npos) << error.what();
        }
    }
    // Key times must not go backward, as here from 0.9 to 0.5.
    EXPECT_THROW(Read<Motion>(R"(<Motion><clips><clip name="a" b="0 | 1 @0.9 | 2 @0.5"/></clips></Motion>)"),
                 FieldError);
}
