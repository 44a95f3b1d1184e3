#include "util/SmallComponents.h"

#include "core/TimeScale.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"

using engine::Clock;

COMPONENT_TYPE(SpeedController)
{
    type.Field("SpeedStep", &SpeedController::SpeedStep);
}

void SpeedController::OnFrame()
{
    if (m_step >= SpeedStep.size())
    {
        return;
    }
    if (const engine::Vec2 step = SpeedStep[m_step]; step.x <= m_time)
    {
        ++m_step;
        if (m_step + 1 == SpeedStep.size())
        {
            TimeScale::EndSlowMotion();
        }
        else
        {
            TimeScale::StartSlowMotion(step.y);
        }
    }
    m_time += Clock::FrameTime();
}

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

COMPONENT_TYPE(ViewBindData) {}

COMPONENT_TYPE(ShakeCamera) {}
