/*
 * The stages of a skill's effect, each a BaseEffect whose playEffect takes objects by the names in
 * the config row and shows them. Several columns hold comma-separated lists, in which a name and
 * its bone belong together by place. Target lists are kept as Refs and looked at again when the
 * stage plays, since a unit can die or vanish during the delay. Begin and fly stages pass the
 * skill's speed on to their objects; the others don't.
 */
#include "battle/skills/EffectStages.h"

#include "battle/skills/EffectFlyWings.h"
#include "battle/skills/EffectHelper.h"
#include "battle/skills/EffectObjectWraper.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillEffectUtil.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/skills/TargetMoveEvent.h"
#include "battle/skills/TargetMoveFlashInto.h"
#include "battle/units/Character.h"
#include "battle/units/HitDataCache.h"
#include "core/GameDebug.h"
#include "util/StringUtils.h"

using engine::SceneObject;

namespace
{
struct NamedEffect
{
    std::string name;
    std::string bindPoint;
};

/// The first bone belongs to the first name, and so on; later names may have none.
std::vector<NamedEffect> SplitEffects(const std::string& names, const std::string& bindPoints)
{
    std::vector<NamedEffect> effects;
    if (names.empty())
    {
        return effects;
    }
    const std::vector<std::string> points = StringUtils::Split(bindPoints, ',');
    for (std::string& name : StringUtils::Split(names, ','))
    {
        // The index of the name about to be added: names "a,b,c" with bones "x,y" leave c with an
        // empty bone.
        const size_t place = effects.size();
        effects.push_back({std::move(name), place < points.size() ? points[place] : std::string()});
    }
    return effects;
}
} // namespace

// --- begin

EffectBegin::EffectBegin(Character& owner, Character& attacker, UnitRefs targets, std::shared_ptr<SkillCfgWraper> skill)
    : BaseEffect(owner, attacker, skill->GetEffectCfg(), skill->GetEffectCfg()->EffectBeginDelay / skill->Speed),
      m_TargetList(std::move(targets)), m_wraper(std::move(skill))
{
}

void EffectBegin::playEffect()
{
    for (const auto& [name, bindPoint] : SplitEffects(m_row->EffectBeginName, m_row->EffectBeginBindPoint))
    {
        // When TakeOn gives nothing, the remaining names are still tried.
        if (SceneObject* const object =
                TakeOn(m_attacker.Get(), name, bindPoint, m_row->EffectBeginDuration, m_wraper->Speed))
        {
            // Before Show, so that the movements know their targets when the object appears.
            SetMoveTargets(*object);
            Show(*object);
        }
    }
    PlayeEffectSound(m_row->BeginEffectSound);
}

void EffectBegin::SetMoveTargets(SceneObject& object)
{
    const UnitList targets = EffectHelper::StillThere(m_TargetList);
    // The count is that of the targets at the start: of two with one gone, the other gets no
    // TargetMoveEvent, while the flash below still receives him.
    if (m_TargetList.size() == 1 && !targets.empty())
    {
        for (TargetMoveEvent* const movement : object.GetAll<TargetMoveEvent>())
        {
            // The weak pointer lets the movement refer to this stage without keeping it alive.
            movement->SetTarget(*targets.front(), weak_from_this());
        }
    }
    auto* const flash = object.Get<TargetMoveFlashInto>();
    if (flash && !targets.empty())
    {
        flash->SetTarget(targets, weak_from_this());
    }
}

// --- loop

EffectLoop::EffectLoop(Character& owner, Character& attacker, Character* target, SkillEffectRow row)
    : BaseEffect(owner, attacker, std::move(row), AtOnce), m_target(target)
{
}

void EffectLoop::playEffect()
{
    for (auto& [name, bindPoint] : SplitEffects(m_row->EffectLoopName, m_row->EffectLoopBindPoint))
    {
        // The name takes part in the choice of the unit, so effects of one list may land on
        // different units. The target may be null here.
        Character* const unit =
            SkillEffectUtil::GetEffectOwer(m_attacker.Get(), m_target.Get(), name, m_attacker.Get());
        if (SceneObject* const object = TakeOn(unit, name, bindPoint, m_row->EffectLoopTime))
        {
            Show(*object);
        }
    }
}

EffectLoopRelease::EffectLoopRelease(Character& owner, Character& attacker, SkillEffectRow row)
    : BaseEffect(owner, attacker, std::move(row), AtOnce)
{
}

void EffectLoopRelease::playEffect()
{
    constexpr float Seconds = 2;
    // Without a loop effect nothing is released, even if the row names a release effect.
    if (m_row->EffectLoopName.empty())
    {
        return;
    }
    for (const auto& [name, bindPoint] : SplitEffects(m_row->EffectLoopReleaseName, m_row->EffectLoopReleaseBindPoint))
    {
        // Empty names are passed over, so "a,,b" asks for two effects.
        if (SceneObject* const object = name.empty() ? nullptr : TakeOn(m_attacker.Get(), name, bindPoint, Seconds))
        {
            Show(*object);
        }
    }
}

// --- fly

EffectFly::EffectFly(Character& owner, Character& attacker, UnitRefs targets, std::shared_ptr<SkillCfgWraper> skill,
                     std::string effectFlyName, float delay, int32_t index)
    : BaseEffect(owner, attacker, skill->GetEffectCfg(), delay), m_TargetList(std::move(targets)),
      m_wraper(std::move(skill)), m_EffectFlyName(std::move(effectFlyName)), m_ComboIndex(index)
{
}

void EffectFly::playEffect()
{
    bool hasTarget = false;
    for (const engine::Ref<Character>& target : m_TargetList)
    {
        // Asked when the shot leaves, not when the stage is made: a target may have fallen during
        // the delay.
        if (target && !target->IsDie())
        {
            hasTarget = true;
            playSingleEffect(*target);
        }
    }
    // One sound for the shot, however many targets it has, and none when nobody is left to shoot
    // at.
    if (hasTarget)
    {
        PlayeEffectSound(m_row->EffectSound);
    }
}

void EffectFly::playSingleEffect(Character& target)
{
    // Only an upper limit in seconds: a flight that is over sooner destroys its object itself.
    constexpr float LongestFlight = 30;
    EffectObjectWraper* const projectile = CanPlayEffect(m_attacker.Get(), &target) && !m_EffectFlyName.empty()
                                               ? Take(m_EffectFlyName, LongestFlight, m_wraper->Speed)
                                               : nullptr;
    if (projectile)
    {
        projectile->Object()->SetName("Bullet_" + std::to_string(m_attacker->ModelId) + "_" + m_wraper->SkillId);
        // The controller is built here and may read the object's position as its start, as
        // CurveFly does, so the object has to be in place by now. The wings keep a reference to
        // the projectile, which owns them.
        projectile->SetFlight(
            std::make_unique<EffectFlyWings>(*m_attacker, target, *projectile, m_wraper, m_ComboIndex));
        Show(*projectile->Object());
    }
}

// --- end

EffectEnd::EffectEnd(Character& owner, Character& attacker, UnitRefs targets, SkillEffectRow row, float delay)
    : BaseEffect(owner, attacker, std::move(row), delay), m_TargetList(std::move(targets))
{
}

void EffectEnd::playEffect()
{
    // Without a name or a target list there is no sound either.
    if (m_row->EffectEndName.empty() || m_TargetList.empty())
    {
        return;
    }
    for (const engine::Ref<Character>& target : m_TargetList)
    {
        if (target && !target->IsDie())
        {
            PlayOn(*target);
        }
    }
    PlayeEffectSound(m_row->EndEffectSound);
}

void EffectEnd::PlayOn(Character& target)
{
    // All names share the one EffectEndPoint, which isn't split as the bones of the begin and loop
    // stages are.
    for (std::string& name : StringUtils::Split(m_row->EffectEndName, ','))
    {
        if (name.empty())
        {
            continue;
        }
        Character* const unit = SkillEffectUtil::GetEffectOwer(m_attacker.Get(), &target, name, &target);
        // The target is the last argument here, where the loop stage hands over the attacker.
        if (SceneObject* const object = TakeOn(unit, name, m_row->EffectEndPoint, m_row->EffectEndDuration))
        {
            Show(*object);
        }
    }
}

// --- mark

EffectMark::EffectMark(Character& owner, Character& attacker, SkillEffectRow row)
    : BaseEffect(owner, attacker, row, row->EffectBeginDelay)
{
}

// Reads the same begin columns as EffectBegin, but neither its delay nor its objects follow the
// skill's speed.
void EffectMark::playEffect()
{
    for (const auto& [name, bindPoint] : SplitEffects(m_row->EffectBeginName, m_row->EffectBeginBindPoint))
    {
        if (SceneObject* const object = TakeOn(m_attacker.Get(), name, bindPoint, m_row->EffectBeginDuration))
        {
            Show(*object);
            // Done for each object whatever the attacker's status is; EffectObjectWraper::Destroy
            // takes it off that layer again.
            SkillMaskStatusMgr::SetObjectToHighLightLayer(object);
        }
    }
}

// --- hit

EffectHit::EffectHit(Character& attacker, Character& target, SkillEffectRow row)
    : BaseEffect(target, attacker, std::move(row), AtOnce)
{
}

void EffectHit::playEffect()
{
    // The owner of this stage is the unit that was hit; one that has died in the meantime shows
    // nothing.
    if (m_row->HitEffectName.empty() || m_owner->IsDie())
    {
        return;
    }
    SceneObject* const object =
        TakeOn(m_owner.Get(), m_row->HitEffectName, m_row->HitEffectPoint, m_row->HiteffectDuration);
    if (!object)
    {
        GameDebug::LogError("[Bullet] playAttackEffect no attack Modle skillEffectCfg : " + std::to_string(m_row->Id));
        return;
    }
    // Filled in before Show and ReActive, so that the object's events find this hit's attacker and
    // row and not those of an earlier use.
    if (auto* const hit = object->Get<HitDataCache>())
    {
        hit->source = m_attacker;
        hit->skillEffect = m_row;
    }
    Show(*object);
    for (TemplateEvent* const event : object->GetAll<TemplateEvent>())
    {
        event->ReActive();
    }
}
