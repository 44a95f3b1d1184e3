#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>

/// Remembers on this device which buttons of the battle the player has tried: the others shine.
class BattleEffectLogic : public PSingleton<BattleEffectLogic>
{
public:
    BattleEffectLogic();

    bool AutoBattleEffectShowed() const { return autoShowed; }
    /// True for speeds without a hint.
    bool BattleSpeedUpEffectShowed(int32_t rate) const;
    void ClickAutoBtn();
    void ClickSpeedUpBtn(int32_t rate);

private:
    static std::string GetKey();
    std::string GetValue() const;
    void Write() const;

    bool autoShowed = false;
    bool speedUp2Showed = false;
    bool speedUp3Showed = false;
};
