#pragma once

#include "engine/ui/Tween.h"

#include <functional>
#include <vector>

namespace engine
{
class FrameSprite;
class Material;
class Sprite2D;
} // namespace engine

/// Walks its object in a straight line, in game time.
class TweenPositionCustom : public engine::TweenPosition
{
    COMPONENT(TweenPositionCustom, engine::TweenPosition)

public:
    /// In the world, or among its siblings.
    void MoveTo(engine::Vec3 dstPos, float seconds, std::function<void()> callback = {}, bool isWorldSpace = true);
};

/// Fades a character's model, in game time.
class TweenCharactorAlpha : public engine::Tween
{
    COMPONENT(TweenCharactorAlpha, engine::Tween)

public:
    void TweenAlpha(float from, float to, float seconds, std::function<void()> action = {});

protected:
    void Apply(float factor) override;

private:
    float m_from = 0;
    float m_to = 0;
    std::vector<engine::Ref<engine::Material>> tweenTargets;
};

/// A slide show: two layers, "SpriteUp" and "SpriteDown", that fade into each other.
class UIMySpriteAnimation : public engine::Component
{
    COMPONENT(UIMySpriteAnimation, engine::Component)

public:
    std::vector<engine::Ref<engine::Sprite2D>> frames;
    float PlayTime = 3;     // seconds that a frame stays
    float GradientTime = 1; // seconds that it fades
    float GradualFrom = 0;  // alpha
    float GradualTo = 1;
    bool loop = true;
    engine::CallbackList onFinished; // after the last frame, without a loop

    bool isPlaying() const { return m_isPlaying; }
    void Play() { m_isPlaying = true; }
    void Pause() { m_isPlaying = false; }
    void ResetToBeginning();

    void OnFirstFrame() override;
    void OnFrame() override;

private:
    void ShowNext();

    engine::Ref<engine::SceneObject> m_front;
    engine::Ref<engine::SceneObject> m_back;
    size_t m_next = 0;
    float m_timer = 0;
    bool m_isPlaying = true;
};
