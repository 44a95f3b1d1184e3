#pragma once

#include "battle/rules/BaseBuff.h"
#include "battle/rules/SizeChange.h"

/// The unit's model grows by a factor while the buff comes up, and shrinks back while it fades.
class ScaleBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void UpdatePreBuff() override { m_size.Update(); }
    void UpdateEndBuff() override { m_size.Update(); }
    bool CanTurnToNextState() const override;
    void OnLoopEnd() override;
    void OnDisable() override { m_size.End(); }

    SizeChange m_size;
};
