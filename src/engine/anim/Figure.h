#pragma once

#include "engine/anim/Motion.h"
#include "engine/assets/Asset.h"
#include "engine/base/Math.h"
#include "engine/scene/FieldCodec.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine
{

// A figure is described in its own space: it stands at the origin and looks along z, its right hand is at positive x.
// What is mirrored is there a second time, at negative x; on a joint "..._r" it goes to the joint "..._l".

struct FigureJoint
{
    std::string name;
    std::string parent; // none: the figure itself
    Vec3 position{0};   // from the parent
    Vec3 angles{0};     // at rest
    float reach = 1;    // share of the clips' turns that it takes part in
    float stride = 1;   // the same of their shifts
    Vec3 sway{0};       // degrees that it swings by itself: hair, tails, sleeves
    bool mirror = false;
};
FIELD_RECORD(FigureJoint, name, parent, position, angles, reach, stride, sway, mirror)

/// Where effects, weapons and wings are hung: an object of this name in the model.
struct FigureBone
{
    std::string name;
    std::string joint;
    Vec3 position{0};
    bool turns = false; // with its joint; else it stays upright
};
FIELD_RECORD(FigureBone, name, joint, position, turns)

/// Points with a radius each: "x,y,z,radius; ...".
struct FigurePath
{
    std::vector<Vec4> points;
};
template <>
struct FieldCodec<FigurePath>
{
    static void Read(const FieldSource& source, FigurePath& path);
    static const FigurePath& Copy(const FigurePath& path, const CopyMap&) { return path; }
    static std::string Text(const FigurePath& path);
};

/// A tube along a path or, without one, a ball.
struct FigurePart
{
    std::string joint;
    std::string bend; // a tube's far end follows this joint
    Vec3 position{0};
    Vec3 angles{0};
    Color color;
    float gloss = 0;    // 1: polished metal
    bool glows = false; // light and shadow don't touch it
    bool mirror = false;

    Vec3 size{0.1f}; // of a ball
    float round = 1; // 0: a box

    FigurePath path;
    Vec2 flat{1, 1};    // shares of the radius: to the sides, and to front and back
    int32_t sides = 0;  // a number makes edges: 4 for a blade; 0: it is round
    bool smooth = true; // a curve through the points; else straight from one to the next
    bool blunt = false; // its ends are flat
};
FIELD_RECORD(FigurePart, joint, bend, position, angles, color, gloss, glows, mirror, size, round, path, flat, sides,
             smooth, blunt)

/// A body of simple shapes with joints, which a motion's clips move.
class Figure : public Asset
{
public:
    static constexpr std::string_view Kind = "Figure";
    struct Description
    {
        std::vector<FigureJoint> joints;
        std::vector<FigureBone> bones;
        std::vector<FigurePart> parts;
        Ref<Motion> motion;
        float shadow = 0; // radius on the ground; 0: none
        float scale = 1;  // of all the above, and of how far clips shift it
    };
    /// Throws FieldError for a joint that is missing.
    explicit Figure(Description description);

    const std::vector<FigureJoint>& Joints() const { return m_joints; }
    const std::vector<FigureBone>& Bones() const { return m_bones; }
    const std::vector<FigurePart>& Parts() const { return m_parts; }
    float Shadow() const { return m_shadow; }
    float Scale() const { return m_scale; }
    /// It has no joints: it stands in a scene and never moves by itself.
    bool IsScenery() const { return m_joints.empty(); }
    /// What the parts without a joint fill.
    const Bounds& Extent() const { return m_extent; }
    /// -1 for the figure itself.
    int32_t JointIndex(std::string_view name) const;
    int32_t ParentOf(size_t joint) const { return m_parents[joint]; }
    int32_t JointOfBone(size_t bone) const { return m_boneJoints[bone]; }
    /// Or it carries a joint that does.
    bool CarriesBone(size_t joint) const { return m_carriesBone[joint]; }

    /// A motion's clip as this figure's joints see it: none where a joint keeps still.
    struct Clip
    {
        std::string_view name;
        const Motion::Track* alpha = nullptr;
        std::vector<const Motion::Track*> turns;
        std::vector<const Motion::Track*> moves;
    };
    /// The idle one for a name that the motion lacks; none when it lacks that too.
    const Clip* FindClip(std::string_view name) const;

private:
    void AddClips(const Motion& motion);

    std::vector<FigureJoint> m_joints; // parents first
    std::vector<int32_t> m_parents;
    std::vector<FigureBone> m_bones;
    std::vector<int32_t> m_boneJoints;
    std::vector<bool> m_carriesBone; // by joint
    std::vector<FigurePart> m_parts;
    Bounds m_extent;
    Ref<Motion> m_motion;
    std::vector<Clip> m_clips;
    float m_shadow;
    float m_scale;
};

} // namespace engine
