#pragma once

#include "battle/ai/RoleAgent.h"

/// Makes its entrance when there is somebody to fight, and fights after a while.
class NpcAIAgent : public RoleAgent
{
public:
    /// A delay of 0 is drawn by chance. One that hides is seen from its entrance on.
    NpcAIAgent(Character& role, std::shared_ptr<ConditionChecker> conditions, float attackDelay, bool isHide);

    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;

private:
    void Hide();
    engine::TreeResult EnterFinish() const;
    engine::TreeResult BattleFinish();
    engine::TreeResult RunForTarget();

    const bool m_isNeedHide;
    bool m_isHiding = false;
    bool m_isInBattle = false; // its entrance is over
};
