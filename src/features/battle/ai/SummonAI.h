#pragma once

#include "battle/ai/BaseAI.h"

#include <cstdint>
#include <memory>

class NpcAIAgent;

/// Of summons that fight.
class SummonAI : public BaseAI
{
    COMPONENT(SummonAI, BaseAI)

public:
    SummonAI();
    ~SummonAI() override;

    int32_t aIGroupId = 0; // set both before Init
    void setAttackDelay(float seconds) { m_attackDelay = seconds; }

    void Init(Character& unit, bool isNeedHide);
    /// It uses the unit's present skills.
    void ChangeSkillBox();

protected:
    void OnUpdate(float deltaTime) override;

private:
    engine::Ref<Character> m_monster;
    std::unique_ptr<NpcAIAgent> m_npcAIAgent;
    float m_attackDelay = 0;
};
