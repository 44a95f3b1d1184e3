#pragma once

#include "battle/ai/BaseAI.h"

#include <memory>

class RunSummonAIAgent;

/// Of summons that run off with their treasure.
class RunSummonAI : public BaseAI
{
    COMPONENT(RunSummonAI, BaseAI)

public:
    RunSummonAI();
    ~RunSummonAI() override;

    void Init(Character& unit, Character& parent, float minSpeed, float maxSpeed);

protected:
    void OnUpdate(float deltaTime) override;

private:
    void ShowTreasure();
    void OnDie();
    void OnEntered();

    engine::Ref<Character> m_unit;
    engine::Ref<engine::SceneObject> m_treasure;
    std::unique_ptr<RunSummonAIAgent> m_summonAIAgent;
    bool m_canTick = false; // its entrance is over
};
