#pragma once

#include "battle/skills/SkillEffectCfgMgr.h"

#include <memory>
#include <vector>

class BaseEffect;
class Character;

/// The stages of one skill, or of all hits that a unit takes. They stand still with the unit.
class EffectMgr
{
public:
    using Effect = std::shared_ptr<BaseEffect>;

    explicit EffectMgr(Character& owner);
    ~EffectMgr();

    void OnUpdate();
    void AddEffect(Effect effect);
    void pause();
    void resume();
    void Destroy();
    bool IsAllFinish() const;
    /// Only those of this row; what hasn't begun yet still comes.
    void DestroyEffectBySkill(const SkillEffectRow& row);

    bool LoopNotSet() const { return m_loopEffectList.empty(); }
    void SetLoopEffect(std::vector<Effect> effects);
    void LoopEnd();

    const std::vector<Effect>& GetEffectList() const { return m_effectList; }

private:
    Character& m_owner;
    std::vector<Effect> m_effectList; // walk it by index: stages add stages
    std::vector<Effect> m_loopEffectList;
    bool m_isPaused = false;
};
