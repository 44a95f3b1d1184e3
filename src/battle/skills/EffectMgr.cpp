/*
 * Ties an effect manager to the unit it was made for. Adding, pausing and looping leave no state
 * behind, and IsAllFinish answers false at any time.
 */
#include "battle/skills/EffectMgr.h"

EffectMgr::EffectMgr(Character& owner) : m_owner(owner) {}

EffectMgr::~EffectMgr() = default;

void EffectMgr::OnUpdate() {}

void EffectMgr::AddEffect(Effect) {}

void EffectMgr::pause() {}

void EffectMgr::resume() {}

void EffectMgr::Destroy() {}

bool EffectMgr::IsAllFinish() const
{
    return {};
}

void EffectMgr::DestroyEffectBySkill(const SkillEffectRow&) {}

void EffectMgr::SetLoopEffect(std::vector<Effect>) {}

void EffectMgr::LoopEnd() {}
