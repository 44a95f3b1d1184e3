#pragma once

#include "engine/ui/Anchor.h"

/// An anchor in whole units whose offset may be another one on 4:3 screens.
class MyUIAnchor : public engine::Anchor
{
    COMPONENT(MyUIAnchor, engine::Anchor)

public:
    float m_fScale4v3 = 1; // times the offset

    /// Not while an animation moves its object.
    void Place() override;

protected:
    bool FollowsEveryFrame() const override { return m_isWaiting || Super::FollowsEveryFrame(); }
    engine::Vec2 PlaceIn(engine::Vec2 low, engine::Vec2 high) const override;

private:
    bool m_isWaiting = false; // for the animation's end
};

/// Gives its object another size on 4:3 screens.
class UIAdjustScale : public engine::Component
{
    COMPONENT(UIAdjustScale, engine::Component)

public:
    float m_fScale4v3 = 1;
    float m_fAdjustedScale = 1; // on all others

    static bool Is4v3();
    virtual float GetScaleFactor() const { return Is4v3() ? m_fScale4v3 : m_fAdjustedScale; }

    void OnEnabled() override;
    void OnDisabled() override { m_endSubscription(); }

private:
    void Adjust();

    std::function<void()> m_endSubscription;
};

/// Enlarges its object where the screen shows more than this size of it, as on very wide ones.
class CoversScreen : public UIAdjustScale
{
    COMPONENT(CoversScreen, UIAdjustScale)

public:
    engine::Vec2 size{1};

    float GetScaleFactor() const override;
};
