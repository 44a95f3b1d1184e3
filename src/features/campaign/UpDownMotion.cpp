/*
 * Places its owner above a sprite and starts an endless swing there, on waking if parentObj is
 * set.
 */
#include "campaign/UpDownMotion.h"

#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"

COMPONENT_TYPE(UpDownMotion)
{
    type.Field("parentObj", &UpDownMotion::parentObj);
}

void UpDownMotion::OnWake()
{
    if (parentObj)
    {
        showMotion(*parentObj);
    }
}

void UpDownMotion::showMotion(const engine::Sprite& sprite)
{
    constexpr float Way = 22;
    // A sprite at y 10 with height 80 gives 90, and the swing runs between 90 and 112.
    const float bottom = sprite.Owner()->LocalPosition().y + sprite.Height();
    Owner()->SetLocalPosition({0, bottom, 0});
    auto* motion = engine::TweenPosition::Begin(*Owner(), 1, {0, bottom + Way, 0});
    motion->style = engine::TweenStyle::PingPong;
    motion->scaledTime = true;
}
