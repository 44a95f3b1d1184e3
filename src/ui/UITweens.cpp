/*
 * Two tweens that start from a call, and a slide show that runs by itself from frame to frame. The
 * tweens set their two ends, start anew and take a callback for the finish. The slide show counts
 * m_timer down in OnFrame, and ShowNext swaps its two layers so that one fades in while the other
 * fades out.
 */
#include "ui/UITweens.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/Texture.h"
#include "engine/time/Clock.h"
#include "engine/ui/Pictures.h"
#include "ui/UIUtility.h"

#include <utility>

using engine::Clock;
using engine::FrameSprite;
using engine::Material;
using engine::MeshRenderer;
using engine::Ref;
using engine::Vec3;

// --- position

COMPONENT_TYPE(TweenPositionCustom) {}

void TweenPositionCustom::MoveTo(Vec3 dstPos, float seconds, std::function<void()> callback, bool isWorldSpace)
{
    worldSpace = isWorldSpace;
    scaledTime = true;
    // From where it stands now, so a move that interrupts another goes on without a jump.
    from = worldSpace ? Owner()->Position() : Owner()->LocalPosition();
    to = dstPos;
    StartAnew(seconds);
    onFinished.Set(std::move(callback));
}

// --- a model's alpha

COMPONENT_TYPE(TweenCharactorAlpha) {}

void TweenCharactorAlpha::TweenAlpha(float from, float to, float seconds, std::function<void()> action)
{
    // Gathered anew for each fade, because the model's renderers may have changed since the last.
    tweenTargets.clear();
    for (MeshRenderer* renderer : Owner()->GetAllInSubtree<MeshRenderer>())
    {
        std::ranges::move(renderer->OwnMaterials(), std::back_inserter(tweenTargets));
    }
    m_from = from;
    m_to = to;
    scaledTime = true;
    StartAnew(seconds);
    onFinished.Set(std::move(action));
}

void TweenCharactorAlpha::Apply(float factor)
{
    for (const Ref<Material>& material : tweenTargets)
    {
        if (material)
        {
            material->SetFloat("_Alpha", m_from + (m_to - m_from) * factor);
        }
    }
}

// --- slide show

COMPONENT_TYPE(UIMySpriteAnimation)
{
    type.Field("frames", &UIMySpriteAnimation::frames)
        .Field("playTime", &UIMySpriteAnimation::PlayTime)
        .Field("gradientTime", &UIMySpriteAnimation::GradientTime)
        .Field("gradualFrom", &UIMySpriteAnimation::GradualFrom)
        .Field("gradualTo", &UIMySpriteAnimation::GradualTo)
        .Field("loop", &UIMySpriteAnimation::loop);
}

void UIMySpriteAnimation::OnFirstFrame()
{
    m_front = UIUtility::Find(*Owner(), "SpriteUp");
    m_back = UIUtility::Find(*Owner(), "SpriteDown");
    // With 3 seconds of play and 1 of fading, a picture comes every 4 seconds, and the fade takes
    // the first of them.
    m_timer = PlayTime + GradientTime;
    // The scene is taken to show frames[0] already.
    m_next = 1;
}

void UIMySpriteAnimation::OnFrame()
{
    if (!m_isPlaying)
    {
        return;
    }
    m_timer -= Clock::FrameTime();
    if (m_timer < 0)
    {
        m_timer = PlayTime + GradientTime;
        ShowNext();
    }
}

void UIMySpriteAnimation::ShowNext()
{
    if (m_next >= frames.size())
    {
        if (!loop || frames.empty())
        {
            // m_next stays past the end, so Play alone would lead here again; ResetToBeginning
            // sets it back.
            Pause();
            onFinished.Run(this, "onFinished");
            return;
        }
        m_next = 0;
    }
    // The layer that was faded out becomes the front, takes the new picture and fades in, while
    // the old front fades out.
    std::swap(m_front, m_back);
    UIUtility::Find<FrameSprite>(*m_front, "")->SetSprite(frames[m_next++].Get());
    engine::TweenAlpha::Begin(*m_front, GradientTime, GradualTo);
    engine::TweenAlpha::Begin(*m_back, GradientTime, GradualFrom);
}

void UIMySpriteAnimation::ResetToBeginning()
{
    m_next = 0;
    Play();
}
