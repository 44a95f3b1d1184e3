/*
 * Works out where a figure's joints are at the moment and places the model's bone objects by them.
 * Now takes the animator's current state and, during a blend, the one it is leaving, samples a
 * clip for each and multiplies the matrices from parent to child. PlaceBones uses the variant of
 * Now that works out only the joints that carry a bone.
 */
#include "engine/anim/FigurePose.h"

#include "engine/anim/Animator.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/quaternion.hpp>

namespace engine
{

namespace
{

struct JointPlace
{
    Vec3 position{0};
    Quat rotation{1, 0, 0, 0};
};

// A looping state at 2.25 gives 0.25; one that doesn't loop stays at 1 after its end.
float ShareOf(const AnimatorState& state)
{
    return state.loop ? state.normalizedTime - std::floor(state.normalizedTime) : std::min(state.normalizedTime, 1.0f);
}

/// Joints follow the one before them, like a rope.
Vec3 SwayAt(const FigureJoint& joint, size_t number)
{
    constexpr float Speed = 2.4f;
    // In radians: each joint lags 0.8 / 2.4, a third of a second, behind the one before it in the
    // figure's list.
    constexpr float Delay = 0.8f;
    return joint.sway * std::sin(Clock::GameTime() * Speed - static_cast<float>(number) * Delay);
}

JointPlace PlaceOf(const Figure& figure, size_t joint, const Figure::Clip* clip, float share, bool isAlive)
{
    const FigureJoint& rest = figure.Joints()[joint];
    JointPlace place{rest.position};
    Vec3 angles = rest.angles;
    if (clip && clip->turns[joint])
    {
        angles += clip->turns[joint]->At(share) * rest.reach;
    }
    if (clip && clip->moves[joint])
    {
        // Rest positions were scaled when the figure was built, but the motion's tracks were not,
        // so their shifts are scaled here.
        place.position += clip->moves[joint]->At(share) * rest.stride * figure.Scale();
    }
    if (isAlive && rest.sway != Vec3(0))
    {
        angles += SwayAt(rest, joint);
    }
    place.rotation = FromAngles(angles);
    return place;
}

float AlphaOf(const Figure::Clip* clip, float share)
{
    return clip && clip->alpha ? clip->alpha->At(share).x : 1;
}

} // namespace

const Animator* AnimatorOf(const SceneObject& model)
{
    // The lowest animator found, which is the answer only when none on the way up is running.
    const Animator* nearest = nullptr;
    for (const SceneObject* object = &model; object; object = object->Parent())
    {
        const Animator* const animator = object->Get<Animator>();
        if (animator && animator->IsRunning())
        {
            return animator;
        }
        nearest = nearest ? nearest : animator;
    }
    return nearest;
}

COMPONENT_TYPE(FigurePose)
{
    type.Field("figure", &FigurePose::GetFigure, &FigurePose::SetFigure);
}

void FigurePose::SetFigure(Figure* figure)
{
    m_figure = figure;
    // These objects were found for the old figure's bones; an empty list makes PlaceBones look
    // them up again.
    m_bones.clear();
}

FigurePose::State FigurePose::Now(Moved moved) const
{
    State pose;
    if (!m_figure)
    {
        return pose;
    }
    const Animator* const animator = AnimatorOf(*Owner());
    float leavingShare = 0;
    const AnimatorState leaving = animator ? animator->Leaving(0, leavingShare) : AnimatorState();
    const AnimatorState state = animator ? animator->Current() : AnimatorState();
    const Figure::Clip* const clip = m_figure->FindClip(state.name);
    const Figure::Clip* const before = leavingShare > 0 ? m_figure->FindClip(leaving.name) : nullptr;
    const float share = ShareOf(state);

    // Taken from the current clip alone; a blend mixes only the places of the joints.
    pose.alpha = AlphaOf(clip, share);
    pose.joints.reserve(m_figure->Joints().size());
    for (size_t i = 0; i < m_figure->Joints().size(); ++i)
    {
        if (moved == Moved::Carriers && !m_figure->CarriesBone(i))
        {
            // Keeps the indices aligned with the figure's joints. No joint that is worked out
            // builds on this one, because all ancestors of a carrier count as carriers.
            pose.joints.emplace_back(1);
            continue;
        }
        JointPlace place = PlaceOf(*m_figure, i, clip, share, animator);
        if (before)
        {
            const JointPlace old = PlaceOf(*m_figure, i, before, ShareOf(leaving), animator);
            place = {Lerp(place.position, old.position, leavingShare),
                     Slerp(place.rotation, old.rotation, leavingShare)};
        }
        const Mat4 local = ComposeMatrix(place.position, place.rotation, Vec3(1));
        const int32_t parent = m_figure->ParentOf(i);
        pose.joints.push_back(parent < 0 ? local : pose.joints[static_cast<size_t>(parent)] * local);
    }
    return pose;
}

void FigurePose::OnWake()
{
    PlaceBones();
}

void FigurePose::OnLateFrame()
{
    PlaceBones();
}

void FigurePose::PlaceBones()
{
    const SceneObject* const model = Owner()->Parent();
    if (!m_figure || !model || m_figure->Bones().empty())
    {
        return;
    }
    const std::vector<FigureBone>& bones = m_figure->Bones();
    if (m_bones.empty())
    {
        std::transform(bones.begin(), bones.end(), std::back_inserter(m_bones),
                       [&](const FigureBone& bone) { return Ref<SceneObject>(model->FindChild(bone.name)); });
    }
    const State pose = Now(Moved::Carriers);
    for (size_t i = 0; i < bones.size(); ++i)
    {
        // A bone without an object in the model keeps its empty entry, so that the indices still
        // match the figure's bones.
        if (!m_bones[i])
        {
            continue;
        }
        const int32_t joint = m_figure->JointOfBone(i);
        const Mat4 place = joint < 0 ? Mat4(1) : pose.joints[static_cast<size_t>(joint)];
        m_bones[i]->SetLocalPosition(TransformPoint(place, bones[i].position));
        if (bones[i].turns)
        {
            // The matrix holds no scale, as Now composes it with Vec3(1), and so converts directly
            // to a rotation.
            m_bones[i]->SetLocalRotation(glm::quat_cast(place));
        }
    }
}

} // namespace engine
