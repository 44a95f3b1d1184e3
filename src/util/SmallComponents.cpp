/*
 * Each component here drives something found through its own object: the object's particles or
 * label, its lifetime, or its place beside its siblings. The particle system and label are looked
 * up once, and later calls do nothing if that lookup failed.
 */
#include "util/SmallComponents.h"

#include "engine/anim/ParticleSystem.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"

using engine::Clock;

COMPONENT_TYPE(ParticleSystemControler) {}

void ParticleSystemControler::OnFirstFrame()
{
    m_particles = Owner()->Get<engine::ParticleSystem>();
}

void ParticleSystemControler::OnFrame()
{
    if (m_particles)
    {
        m_particles->AdvanceBy(Clock::UnscaledFrameTime());
    }
}

COMPONENT_TYPE(AttrMono) {}

void AttrMono::OnWake()
{
    m_label = Owner()->Get<engine::Label>("attribute");
}

void AttrMono::UpdateAttr(const std::string& attr)
{
    if (m_label)
    {
        m_label->SetText(attr);
    }
}

COMPONENT_TYPE(AutoDestroySelf)
{
    type.Field("second", &AutoDestroySelf::second);
}

void AutoDestroySelf::OnFirstFrame()
{
    Owner()->DestroyAfter(second);
}

COMPONENT_TYPE(GlideToPlace)
{
    type.Field("seconds", &GlideToPlace::seconds).Method("GlideTo", &GlideToPlace::GlideTo);
}

void GlideToPlace::GlideTo(const std::string& place)
{
    // The name is searched from the parent, so an object without a parent stays put. Both objects
    // then share that parent, which lets the sibling's local position serve directly as the
    // target.
    const engine::SceneObject* const beside = Owner()->Parent() ? Owner()->Parent()->FindChild(place) : nullptr;
    if (beside)
    {
        engine::TweenPosition::Begin(*Owner(), seconds, beside->LocalPosition());
    }
}

COMPONENT_TYPE(ViewBindData) {}

COMPONENT_TYPE(ShakeCamera) {}
