#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompTypes.h"

/// The player's own fight is over: shows how it has ended, and leads back to the meeting ground.
class GCompBattleResultLogic : public PSingleton<GCompBattleResultLogic>
{
public:
    void ShowView(GCompBattleResult result);
    GCompBattleResult BattleResult() const { return m_battleResult; }

    /// Back to the meeting ground; to the city if it doesn't let him in any more.
    void WhenNextBtnClick();
    /// Who has dealt how much damage.
    void DefaultHurtValueCallback();

private:
    GCompBattleResult m_battleResult{};
};
