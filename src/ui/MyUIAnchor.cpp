/*
 * Fits UI objects to the screen's shape: one anchor changes its offset on 4:3 screens, and the
 * scalers set their object's scale when enabled and whenever the window changes size.
 */
#include "ui/MyUIAnchor.h"

#include "engine/App.h"
#include "engine/anim/Animator.h"
#include "engine/ui/UIRoot.h"

#include <algorithm>
#include <cmath>

using engine::Vec2;

COMPONENT_TYPE(MyUIAnchor)
{
    type.Field("m_fScale4v3", &MyUIAnchor::m_fScale4v3);
}

void MyUIAnchor::Place()
{
    const auto* animation = Owner()->Get<engine::ClipPlayer>();
    m_isWaiting = animation && animation->IsEnabled() && animation->IsPlaying();
    if (!m_isWaiting)
    {
        Super::Place();
    }
}

Vec2 MyUIAnchor::PlaceIn(Vec2 low, Vec2 high) const
{
    const float more = UIAdjustScale::Is4v3() ? m_fScale4v3 - 1 : 0;
    // Adds just what the factor has beyond 1: an offset of 10 with a factor of 1.5 gets 5 more.
    const Vec2 place = Super::PlaceIn(low, high) + pixelOffset * more;
    return {std::nearbyint(place.x), std::nearbyint(place.y)};
}

COMPONENT_TYPE(UIAdjustScale)
{
    type.Field("m_fScale4v3", &UIAdjustScale::m_fScale4v3).Field("m_fAdjustedScale", &UIAdjustScale::m_fAdjustedScale);
}

bool UIAdjustScale::Is4v3()
{
    const Vec2 screen = engine::UIRoot::ScreenSize();
    // Compared in rounded hundredths, so 1024 by 768 matches as 133, while 1280 by 1024 is 125.
    return std::round(screen.x / screen.y * 100) == std::round(4.0f / 3 * 100);
}

void UIAdjustScale::OnEnabled()
{
    m_endSubscription = engine::App::OnWindowSizeChanged([this] { Adjust(); });
    Adjust();
}

void UIAdjustScale::Adjust()
{
    // Replaces the object's own scale on all axes; CoversScreen changes just the factor.
    Owner()->SetLocalScale(engine::Vec3(GetScaleFactor()));
}

COMPONENT_TYPE(CoversScreen)
{
    type.Field("size", &CoversScreen::size);
}

float CoversScreen::GetScaleFactor() const
{
    const Vec2 share = engine::UIRoot::ScreenSize() / size;
    // The larger share wins, and nothing shrinks: a size of 1000 by 500 on a screen of 2000 by 750
    // gives 2.
    return std::max({1.0f, share.x, share.y});
}
