/*
 * Turns a described body into the form that poses use: scaled, with mirrored copies added and
 * names resolved to indices. The Figure constructor places the joints first, because bones, parts
 * and clips are matched against m_joints. Clips of the motion and its bases are flattened into one
 * list, with a pointer per joint for turns and for moves, so that posing needs no lookup of joints
 * by name.
 */
#include "engine/anim/Figure.h"

#include <algorithm>
#include <fmt/format.h>
#include <glm/common.hpp>
#include <glm/mat3x3.hpp>

namespace engine
{

namespace
{

/// The other side's joint, or the same when it has no side.
std::string OtherSide(std::string joint)
{
    if (joint.ends_with("_r"))
    {
        joint.back() = 'l';
    }
    return joint;
}

Vec3 MirroredAngles(Vec3 angles)
{
    // A reflection across the plane x = 0 keeps a turn about x and reverses turns about y and z.
    return {angles.x, -angles.y, -angles.z};
}

FigureJoint Mirrored(FigureJoint joint)
{
    joint.name = OtherSide(joint.name);
    joint.parent = OtherSide(joint.parent);
    joint.position.x *= -1;
    joint.angles = MirroredAngles(joint.angles);
    joint.sway = MirroredAngles(joint.sway);
    return joint;
}

FigurePart Mirrored(FigurePart part)
{
    part.joint = OtherSide(part.joint);
    part.bend = OtherSide(part.bend);
    part.position.x *= -1;
    part.angles = MirroredAngles(part.angles);
    for (Vec4& point : part.path.points)
    {
        point.x *= -1;
    }
    return part;
}

void Enlarge(FigureJoint& joint, float scale)
{
    joint.position *= scale;
}

void Enlarge(FigurePart& part, float scale)
{
    part.position *= scale;
    part.size *= scale;
    for (Vec4& point : part.path.points)
    {
        point *= scale;
    }
}

/// In its final size, with what is mirrored.
template <class T>
std::vector<T> Complete(std::vector<T> list, float scale)
{
    std::vector<T> all;
    for (T& each : list)
    {
        // Scaled before it is copied, so the mirrored one has its final size too. The copy comes
        // directly after its original, so a parent listed before its child stays before it on both
        // sides.
        Enlarge(each, scale);
        all.push_back(std::move(each));
        if (all.back().mirror)
        {
            all.push_back(Mirrored(all.back()));
        }
    }
    return all;
}

/// What a part fills in its joint's space, or a little more.
Bounds ExtentOf(const FigurePart& part)
{
    const Mat4 place = ComposeMatrix(part.position, FromAngles(part.angles), Vec3(1));
    const glm::mat3 turn(place);
    Bounds extent{part.path.points.empty() ? part.position : TransformPoint(place, part.path.points.front())};
    const auto include = [&](Vec3 center, Vec3 half)
    {
        // Half the size of the axis-aligned box around a turned one. Turned by 90 degrees about z,
        // half sides of (2, 1, 1) reach (1, 2, 1).
        const Vec3 reach = glm::abs(turn[0]) * half.x + glm::abs(turn[1]) * half.y + glm::abs(turn[2]) * half.z;
        extent.Include(TransformPoint(place, center) - reach);
        extent.Include(TransformPoint(place, center) + reach);
    };
    for (const Vec4& point : part.path.points)
    {
        include(point, Vec3(point.w * std::max(part.flat.x, part.flat.y)));
    }
    if (part.path.points.empty())
    {
        include(Vec3(0), part.size * 0.5f);
    }
    return extent;
}

} // namespace

void FieldCodec<FigurePath>::Read(const FieldSource& source, FigurePath& path)
{
    for (std::string_view rest = source.text; !rest.empty();)
    {
        // Without another ';' the rest is the last point. A ';' at the very end adds no point, as
        // nothing is left then.
        const size_t end = std::min(rest.find(';'), rest.size());
        FieldCodec<Vec4>::Read({rest.substr(0, end)}, path.points.emplace_back());
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
}

std::string FieldCodec<FigurePath>::Text(const FigurePath& path)
{
    std::string text;
    for (const Vec4& point : path.points)
    {
        text += (text.empty() ? "" : ";") + FieldCodec<Vec4>::Text(point);
    }
    return text;
}

// The initializers read description.scale because m_scale is declared last and has no value yet
// while the parts are scaled.
Figure::Figure(Description description)
    : m_bones(std::move(description.bones)), m_parts(Complete(std::move(description.parts), description.scale)),
      m_motion(description.motion), m_shadow(description.shadow * description.scale), m_scale(description.scale)
{
    for (FigureJoint& joint : Complete(std::move(description.joints), m_scale))
    {
        // Looked up before the joint itself is added, so a parent must come earlier, else this
        // throws. Each parent's index is thereby lower than its child's, which FigurePose::Now
        // needs to build its matrices in one pass.
        m_parents.push_back(JointIndex(joint.parent));
        m_joints.push_back(std::move(joint));
    }
    m_carriesBone.resize(m_joints.size());
    for (FigureBone& bone : m_bones)
    {
        bone.position *= m_scale;
        m_boneJoints.push_back(JointIndex(bone.joint));
        // Marks the bone's joint and all its ancestors, since moving any of them moves the bone.
        for (int32_t joint = m_boneJoints.back(); joint >= 0; joint = ParentOf(static_cast<size_t>(joint)))
        {
            m_carriesBone[static_cast<size_t>(joint)] = true;
        }
    }
    for (const FigurePart& part : m_parts)
    {
        // Called for its exception only: the bend must name a joint or be empty.
        JointIndex(part.bend);
        if (JointIndex(part.joint) < 0)
        {
            const Bounds extent = ExtentOf(part);
            m_extent = m_extent.size == Vec3(0) ? extent : m_extent;
            m_extent.Include(extent.Min());
            m_extent.Include(extent.Max());
        }
    }
    // A motion's own clips come before those of its bases, and FindClip takes the first match, so
    // a motion overrides its base clip by clip.
    for (const Motion* each = m_motion.Get(); each; each = each->base.Get())
    {
        AddClips(*each);
    }
}

int32_t Figure::JointIndex(std::string_view name) const
{
    if (name.empty())
    {
        return -1;
    }
    const auto found =
        std::find_if(m_joints.begin(), m_joints.end(), [&](const FigureJoint& joint) { return joint.name == name; });
    if (found == m_joints.end())
    {
        throw FieldError(fmt::format("there is no joint \"{}\" before this", name));
    }
    return static_cast<int32_t>(found - m_joints.begin());
}

void Figure::AddClips(const Motion& motion)
{
    for (const Motion::Clip& source : motion.clips)
    {
        Clip& clip = m_clips.emplace_back();
        clip.name = source.name;
        // Names and tracks are not copied but point into the motion's lists, so those must not
        // change while the figure is in use.
        clip.alpha = source.alpha.keys.empty() ? nullptr : &source.alpha;
        clip.turns.resize(m_joints.size());
        clip.moves.resize(m_joints.size());
        for (const Motion::JointTrack& track : source.joints)
        {
            for (size_t i = 0; i < m_joints.size(); ++i)
            {
                if (m_joints[i].name == track.joint) // other figures may have more joints
                {
                    (track.moves ? clip.moves : clip.turns)[i] = &track.track;
                }
            }
        }
    }
}

const Figure::Clip* Figure::FindClip(std::string_view name) const
{
    const auto find = [this](std::string_view wanted)
    { return std::find_if(m_clips.begin(), m_clips.end(), [&](const Clip& clip) { return clip.name == wanted; }); };
    auto found = find(name);
    found = found == m_clips.end() ? find("idle") : found;
    return found == m_clips.end() ? nullptr : &*found;
}

} // namespace engine
