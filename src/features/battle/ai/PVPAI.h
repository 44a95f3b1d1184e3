#pragma once

#include "battle/ai/TeamAI.h"

/// Of the units of two armies.
class PVPAI : public TeamAI
{
    COMPONENT(PVPAI, TeamAI)

public:
    /// Before its first frame.
    void SetSelf(bool isSelf) { m_isSelf = isSelf; }

protected:
    std::unique_ptr<RoleAgent> CreateAgent(Character& role, std::shared_ptr<ConditionChecker> conditions) override;

private:
    bool m_isSelf = false;
};
