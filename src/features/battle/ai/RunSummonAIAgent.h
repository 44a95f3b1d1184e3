#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/bt/Tree.h"

class Character;

/// Runs off until nobody sees it any more. It dies with the one who summoned it.
class RunSummonAIAgent : public engine::TreeActor
{
public:
    RunSummonAIAgent(Character& unit, Character& parent, float minSpeed, float maxSpeed);

    engine::TreeResult Tick();

    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;

private:
    /// It doesn't outlive its summoner.
    engine::TreeResult Check();
    /// Nobody sees it in a battle without a camera.
    bool IsOnScreen() const;

    Character& m_unit;
    engine::Ref<Character> m_parent;
    engine::Tree m_tree;
    const engine::Rect m_screenRect;
    const float m_speed;
};
