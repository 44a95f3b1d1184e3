#pragma once

#include "battle/skills/BaseFlyController.h"

/// Flies straight to where the target was.
class StraightFly : public BaseFlyController
{
protected:
    explicit StraightFly(const Shot& shot);
    /// False once it has arrived.
    bool Move();

private:
    engine::Vec3 m_oriPosition{0};
    engine::Vec3 m_flyDirction{0};
    FlyEffectHelper::Pace m_pace;
    float m_elapsedTime = 0;
};

/// Hits when it touches the target.
class StraightLine : public StraightFly
{
public:
    explicit StraightLine(const Shot& shot);
    void OnUpdate() override;
};

/// Hits when its time is up, wherever the targets are then.
class CountDown : public StraightFly
{
public:
    explicit CountDown(const Shot& shot);
    void OnUpdate() override;

private:
    const UnitRefs m_targetList;
};

/// An arc. Hits when its time is up, unless the target has stepped away.
class Parabola : public BaseFlyController
{
public:
    explicit Parabola(const Shot& shot);
    void OnUpdate() override;

private:
    void Move(float deltaTime);
    bool HasDodged() const;

    const UnitRefs m_targetList;
    const engine::Ref<Character> m_target;
    const engine::Vec3 m_originTargetPos;
    const engine::Vec3 m_targetPos;
    const float m_distanceToTarget;
    const FlyEffectHelper::Pace m_pace;
    float m_elapsedTime = 0;
};

/// Flies on through the enemies and hits whom it touches.
class PassThrough : public BaseFlyController
{
public:
    explicit PassThrough(const Shot& shot);
    void OnUpdate() override;

private:
    engine::Vec3 m_velocity{0};
    float m_elapsedTime = 0;
};

/// From target to target, hitting each.
class Link : public BaseFlyController
{
public:
    explicit Link(const Shot& shot);
    void OnUpdate() override;

private:
    void reset(Character& target);

    const UnitRefs m_targetList;
    size_t m_nextTarget = 0;
    engine::Ref<Character> m_lastTarget;
    engine::Vec3 m_velocity{0};
    float m_flightDuration = 0; // of this hop
    float m_elapsedTime = 0;
};
