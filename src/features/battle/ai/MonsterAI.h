/*
 * Puts a monster under an agent that follows the conditions of its AI group; until Init has been
 * called, its frames do nothing.
 */
#pragma once

#include "battle/ai/BaseAI.h"

#include <cstdint>
#include <memory>

class NpcAIAgent;

class MonsterAI : public BaseAI
{
    COMPONENT(MonsterAI, BaseAI)

public:
    MonsterAI();
    ~MonsterAI() override;

    int32_t aIGroupId = 0; // set it before Init

    void Init(Character& unit);
    void Reset() override;

protected:
    void OnUpdate(float deltaTime) override;

private:
    engine::Ref<Character> m_monster;
    std::unique_ptr<NpcAIAgent> m_npcAIAgent;
};
