#pragma once

#include "battle/rules/BaseBuff.h"
#include "core/RemovalAction.h"

/// Brings its unit back to life, once, when it has been dead for a while. Until the buff ends no death is final.
class RivivalBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void UpdateLoopBuff() override;
    void OnDisable() override;
    void Revive();

    float m_TimeCount = 0; // dead, in seconds
    bool m_isFirstDie = true;
    RemovalActions m_removeAction;
};
