/*
 * Places an effect at a bone, or at the unit when there is no bone, and then corrects it frame by
 * frame where it must not simply move with its parent. Init has to come first: it stores the
 * target, rotation and position that OnFrame works with, and without a target OnFrame does
 * nothing.
 */
#include "battle/units/FxBindInfo.h"

#include "battle/Battle.h"
#include "battle/units/BaseCharacter.h"
#include "battle/units/EmbattleMgr.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/anim/Trail.h"

#include <utility>

using engine::SceneObject;

COMPONENT_TYPE(FxBindInfo)
{
    type.Field("bindpoint", &FxBindInfo::bindpoint)
        .Field("followBindpoint", &FxBindInfo::followBindpoint)
        .Field("initPos", &FxBindInfo::initPos)
        .Field("initRot", &FxBindInfo::initRot)
        .Field("initScale", &FxBindInfo::initScale)
        .Field("initForward", &FxBindInfo::initForward)
        .Field("followPositionOnScenceChange", &FxBindInfo::followPositionOnScenceChange)
        .Field("noRotation", &FxBindInfo::noRotation)
        .Field("applyMirrorWhenEnemy", &FxBindInfo::applyMirrorWhenEnemy);
}

void FxBindInfo::Init(SceneObject* target, SceneObject* bone, bool isEnemy)
{
    // Read before anything below turns the effect, since noRotation brings back exactly this
    // rotation.
    m_oriRotation = Owner()->Rotation();
    m_target = target;
    if (initForward && target)
    {
        Owner()->SetForward(target->Forward());
    }
    if (bone)
    {
        BindToBone(*bone);
    }
    else if (target)
    {
        if (followBindpoint)
        {
            Owner()->SetParent(target);
        }
        Owner()->SetPosition(target->Position());
    }
    // Read only once the effect has its place, because OnFrame puts it back here while the unit
    // isn't away.
    m_oriPosition = Owner()->Position();
    if (noRotation)
    {
        Owner()->SetRotation(m_oriRotation);
    }
    if (isEnemy && applyMirrorWhenEnemy)
    {
        Owner()->Turn({0, 1, 0}, 180);
    }
}

void FxBindInfo::BindToBone(SceneObject& bone)
{
    if (followBindpoint)
    {
        Owner()->SetParent(&bone);
    }
    if (initPos)
    {
        Owner()->SetPosition(bone.Position());
    }
    if (initRot)
    {
        Owner()->SetRotation(bone.Rotation());
    }
    if (initScale)
    {
        Owner()->SetLocalScale(bone.LocalScale());
        // Particles take a single factor, so the bone's x stands for all three axes.
        ScaleParticles(bone.LocalScale().x);
    }
}

void FxBindInfo::ScaleParticles(float scale)
{
    // A 0 must not be stored, or the next call would divide by it.
    if (scale == 0)
    {
        return;
    }
    // The particles still have the last scale, so only the ratio is applied: from 2 to 3 is a
    // factor of 1.5. Binding again at the same scale gives 1 and changes nothing.
    const float factor = scale / std::exchange(m_particleScale, scale);
    for (auto* particles : Owner()->GetAllInSubtree<engine::ParticleSystem>(true))
    {
        particles->ScaleBy(factor);
    }
    for (auto* trail : Owner()->GetAllInSubtree<engine::Trail>(true))
    {
        trail->width *= factor;
    }
}

void FxBindInfo::OnFrame()
{
    if (!m_target)
    {
        return;
    }
    if (noRotation)
    {
        Owner()->SetRotation(m_oriRotation);
    }
    else if (followPositionOnScenceChange)
    {
        const auto* unit = m_target->Get<BaseCharacter>();
        const bool isAway = unit && unit->GetBattle().embattle.m_inManShowSpace;
        Owner()->SetPosition(isAway ? m_target->Position() : m_oriPosition);
    }
}
