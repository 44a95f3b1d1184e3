#pragma once

#include "engine/base/Object.h"

#include <cstdint>
#include <memory>
#include <vector>

class Character;
class SkillCfgWraper;
class SkillMgr;

/// Fires the shots of a guided skill, until they are all out or the attacker can't go on.
class SkillGuideAttacker
{
public:
    SkillGuideAttacker(SkillMgr& skills, Character& attacker, Character* target, std::shared_ptr<SkillCfgWraper> skill);

    void OnUpdate();

private:
    SkillMgr& m_skillMgr;
    Character& m_attacker;
    engine::Ref<Character> m_target;
    std::shared_ptr<SkillCfgWraper> m_skill;
    std::vector<float> m_intervals;
    float m_timeCount = 0;
    float m_nextShotTime = 0;
    int32_t m_nextIndex = 1;
    bool m_isFinish = false;
};
