/*
 * Runs the skills of one unit and owns the manager for its hit effects, which is created with it.
 * The calls that begin, loop, fly or end a skill start no effect. The effect list is therefore
 * empty, while IsAllEffectFinish answers false.
 */
#include "battle/skills/SkillMgr.h"

#include "battle/skills/EffectMgr.h"
#include "battle/skills/SkillGuideAttacker.h"

// The hit effects get a manager of their own, made for the same owner, so m_hitEffectMgr is not
// null once the constructor is done.
SkillMgr::SkillMgr(Character& owner) : m_owner(owner), m_hitEffectMgr(std::make_shared<EffectMgr>(owner)) {}

SkillMgr::~SkillMgr() = default;

void SkillMgr::OnUpdate() {}

bool SkillMgr::IsAllEffectFinish() const
{
    return {};
}

void SkillMgr::DoBegin(Character&, Character*, const Skill&) {}

void SkillMgr::DoLoop(Character&, Character*, const SkillEffectRow&) {}

void SkillMgr::LoopRelease(Character&, Character*, const SkillEffectRow&) {}

void SkillMgr::DoFlyAndAttack(Character&, Character*, const Skill&) {}

void SkillMgr::DoLoopAttack(Character&, Character*, const Skill&, int32_t) {}

// Takes ownership by value, and the attacker is deleted as the call ends. Callers must not keep a
// raw pointer to it.
void SkillMgr::SetGuideAttacker(std::unique_ptr<SkillGuideAttacker>) {}

void SkillMgr::DoSimpleSkill(Character&, Character*, const Skill&) {}

void SkillMgr::DoSkillMark(Character&, Character*, const SkillEffectRow&, bool) {}

void SkillMgr::AddEffectHit(Character&, Character&, const SkillEffectRow&) {}

void SkillMgr::DestroySelfToTargetEffect() {}

void SkillMgr::DestroyAllEffect() {}

void SkillMgr::DestroyEffectBySkill(const SkillEffectRow&) {}

void SkillMgr::switchEffectMgr(std::shared_ptr<EffectMgr>) {}

const std::vector<std::shared_ptr<BaseEffect>>& SkillMgr::getEffectList() const
{
    // The method returns a reference, so the empty list needs static lifetime; a local one would
    // dangle. It is const because all managers share it.
    static const std::vector<std::shared_ptr<BaseEffect>> none;
    return none;
}

void SkillMgr::AddFlight(Character&, const Skill&) {}

void SkillMgr::AddEnd(Character&, const Skill&) {}
