/*
 * Picks the flight controller that a skill's fly type asks for and steps it until it is over, then
 * gives the object back through its EffectObjectWraper. The wrapper owns this flight, so Destroy
 * may let go of the very object that calls it; the wrapper's update holds a share for as long as
 * the step runs.
 */
#include "battle/skills/EffectFlyWings.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/skills/Bullet.h"
#include "battle/skills/CurveFly.h"
#include "battle/skills/EffectObjectWraper.h"
#include "battle/skills/FlyControllers.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillEffectEnum.h"
#include "battle/units/Character.h"

using engine::SceneObject;
using SkillEffectEnum::FlyType;

/// Takes off what the object still has from an earlier flight of another kind.
template <class Component>
static void CheckConflict(const SceneObject& object)
{
    if (auto* const component = object.Get<Component>())
    {
        component->Remove();
    }
}

static std::unique_ptr<BaseFlyController> MakeFlight(const Shot& shot)
{
    const auto type = static_cast<FlyType>(shot.skill->GetEffectCfg()->EffectFlyType);
    // Has to happen before the controller is built: objects are reused, and an old
    // BulletPassThrough would stay beside whatever the new flight adds.
    if (type != FlyType::PassThrough)
    {
        CheckConflict<BulletPassThrough>(shot.object);
    }
    // For StraightLine, Link and Curve a Bullet that is already there stays.
    if (type == FlyType::PassThrough || type == FlyType::Parabola || type == FlyType::CountDown)
    {
        CheckConflict<Bullet>(shot.object);
    }
    switch (type)
    {
    case FlyType::StraightLine:
        return std::make_unique<StraightLine>(shot);
    case FlyType::Parabola:
        return std::make_unique<Parabola>(shot);
    case FlyType::Link:
        return std::make_unique<Link>(shot);
    case FlyType::PassThrough:
        return std::make_unique<PassThrough>(shot);
    case FlyType::Curve:
        return std::make_unique<CurveFly>(shot);
    case FlyType::CountDown:
        return std::make_unique<CountDown>(shot);
    }
    return nullptr;
}

EffectFlyWings::EffectFlyWings(Character& attacker, Character& target, EffectObjectWraper& object,
                               std::shared_ptr<SkillCfgWraper> skill, int32_t index)
    : m_object(object), m_flyController(MakeFlight({*object.Object(), attacker, target, std::move(skill), index}))
{
    m_listeners += attacker.GetBattle().events.Register(BattleEvent::OUT_BATTLE, [this] { m_object.Destroy(); });
}

// Defined here because the header only declares BaseFlyController, and unique_ptr needs the whole
// type to delete it.
EffectFlyWings::~EffectFlyWings() = default;

void EffectFlyWings::OnUpdate()
{
    if (!m_flyController)
    {
        return;
    }
    m_flyController->OnUpdate();
    if (m_flyController->IsOver())
    {
        m_object.Destroy();
    }
}
