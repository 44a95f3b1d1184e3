#pragma once

#include "battle/rules/BaseBuff.h"
#include "core/RemovalAction.h"

#include <vector>

// Buffs that say what can be done to a unit, whether it is seen, and marks for passive skills.

/// Against physical attacks, magic ones or groups of buffs.
class ImmuneBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void OnDisable() override { m_removeAction.Run(); }

    RemovalActions m_removeAction;
};

class InvincibleBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void OnDisable() override { m_removeAction.Run(); }

    RemovalActions m_removeAction;
};

/// Hides the unit's model from when it has come up.
class InvisibleBuff : public BaseBuff
{
private:
    void OnLoopStart() override;
    void OnDisable() override;

    bool m_isHidden = false;
};

/// Shows the unit and lets it be attacked, for good.
class VisibleBuff : public BaseBuff
{
private:
    void OnEnable() override;
};

/// A mark that can be counted: one for each stack.
class FlagBuff : public BaseBuff
{
private:
    void OnEnable() override { MatchStacks(); }
    void OnOverlappingChangeEvent() override { MatchStacks(); }
    void OnDisable() override;
    void MatchStacks();

    std::vector<RemovalAction> m_removeActions;
};
