/*
 * Makes the unit that was hit follow the movement of its attacker, and lifts it in a short hop.
 * OnResume resets the state and listens for the rush events, and OnUpdate looks up both units
 * through Init, then applies Jump and Carry each frame. Carry works on the difference between two
 * positions of the source, so m_sourceVectorCache has to survive from frame to frame. OnPause
 * removes the listeners and puts the unit down before it forgets it.
 */
#include "battle/skills/TargetBeenPushed.h"

#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "battle/units/HitDataCache.h"
#include "core/GameDebug.h"
#include "core/UIEventMgr.h"

#include <algorithm>
#include <cmath>
#include <utility>

using engine::Vec3;

COMPONENT_TYPE(TargetBeenPushed)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("jumpTime", &TargetBeenPushed::jumpTime)
        .Field("jumpHigh", &TargetBeenPushed::jumpHigh);
}

void TargetBeenPushed::OnResume()
{
    OnReActive();
    const auto when = [this](TargetRushEvent event, bool TargetBeenPushed::*flag)
    {
        m_listeners += UIEventMgr::Register(event,
                                            [this, flag](const ScriptValue& unit)
                                            {
                                                // The events are heard for every rushing unit, so
                                                // others are filtered out. Until Init has set
                                                // m_source, none gets through.
                                                if (m_source && unit.As<engine::Ref<Character>>() == m_source)
                                                {
                                                    this->*flag = true;
                                                }
                                            });
    };
    when(TargetRushEvent::finished, &TargetBeenPushed::m_haveStop);
    when(TargetRushEvent::jump, &TargetBeenPushed::m_isJumping);
}

void TargetBeenPushed::OnReActive()
{
    Land();
    // Zero stands for no earlier position, which makes Carry skip its first frame.
    m_sourceVectorCache = Vec3(0);
    m_haveStop = false;
    m_jumpTimeCal = 0;
}

void TargetBeenPushed::Init()
{
    const auto* const hit = Owner()->Get<HitDataCache>();
    if (!hit)
    {
        GameDebug::LogError("请在预设件一并挂上 HitDataCache 脚本！");
        return;
    }
    m_source = hit->source;
    m_owner = FindOwner();
    // Large bosses are not moved: without an owner OnUpdate does neither Jump nor Carry.
    if (m_owner && m_owner->m_playerType == ePlayerType::MONSTER_LARGE_BOSS)
    {
        m_owner = nullptr;
        Deactive();
    }
}

void TargetBeenPushed::OnUpdate(float deltaTime)
{
    if (!m_owner)
    {
        Init();
    }
    if (m_owner)
    {
        Jump(deltaTime);
        Carry();
    }
}

void TargetBeenPushed::Jump(float deltaTime)
{
    if (!m_isJumping)
    {
        return;
    }
    const float half = jumpTime / 2;
    // The test of half also keeps a jumpTime of 0 from dividing by zero below.
    if (m_jumpTimeCal > jumpTime || half <= 0)
    {
        m_isJumping = false;
        SetHeight(0);
    }
    else
    {
        // With a jumpTime of 0.3 half is 0.15, so 0.075 seconds give 0.5 on the way up and 0.225
        // give 1.5, which is half height again on the way down.
        const float way = m_jumpTimeCal / half; // 1 at the top, 2 on the ground
        SetHeight(jumpHigh * std::max(0.0f, way <= 1 ? way : 2 - way));
    }
    m_jumpTimeCal += deltaTime;
}

void TargetBeenPushed::Carry()
{
    if (m_haveStop || m_owner->IsDie() || !m_source)
    {
        return;
    }
    const Vec3 source = m_source->Position();
    const Vec3 before = std::exchange(m_sourceVectorCache, source);
    // Without an earlier position there is no step to follow, only the one just stored for the
    // next frame.
    if (before == Vec3(0))
    {
        return;
    }
    Vec3 place = m_owner->Position() + source - before;
    const bool isForward = source.x > before.x;
    // Only the wall on the side of the movement limits x. A source that stands still in x counts
    // as moving back.
    if (const std::optional<float> wall = BattleHooks::Instance().battleWall(isForward))
    {
        place.x = isForward ? std::min(place.x, *wall) : std::max(place.x, *wall);
    }
    place.z = std::clamp(place.z, BattlePositionHelper::FarDepth, BattlePositionHelper::NearDepth);
    BattlePositionHelper::PlaceOnField(*m_owner, place);
}

void TargetBeenPushed::SetHeight(float height)
{
    Vec3 place = m_owner->Position();
    // Takes the old height off before adding the new one. At y 2.4 with an old height of 0.4 the
    // ground is 2, and a new height of 0.7 gives 2.7. Rounding keeps small errors from piling up.
    place.y = std::round(place.y - std::exchange(m_height, height)) + height; // the scenes lie at whole heights
    m_owner->Owner()->SetPosition(place);
}

void TargetBeenPushed::Land()
{
    if (std::exchange(m_isJumping, false) && m_owner)
    {
        SetHeight(0);
    }
}

void TargetBeenPushed::OnDestory()
{
    OnPause();
    Deactive();
}

void TargetBeenPushed::OnPause()
{
    MoveEvent::OnPause();
    m_listeners.Run();
    // Needs m_owner, so it must run before the references are cleared.
    Land();
    m_owner = nullptr;
    m_source = nullptr;
}
