/*
 * Keeps three flags in the preferences as one text such as "1_0_1", under a key that starts with
 * the player's ID. The constructor reads it once; after that the members answer, and a click that
 * counts writes all three back.
 */
#include "battle/hud/BattleEffectLogic.h"

#include "engine/base/Preferences.h"
#include "playerdata/GameData.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <fmt/format.h>

BattleEffectLogic::BattleEffectLogic()
{
    const std::vector<std::string> flags = StringUtils::Split(engine::Preferences::GetText(GetKey()), '_');
    bool* const targets[] = {&autoShowed, &speedUp2Showed, &speedUp3Showed};
    // A text with fewer than three parts leaves the remaining flags at false.
    for (size_t i = 0; i < std::size(targets) && i < flags.size(); ++i)
    {
        *targets[i] = ParseInt(flags[i]) == 1;
    }
}

bool BattleEffectLogic::BattleSpeedUpEffectShowed(int32_t rate) const
{
    return rate == 3 ? speedUp3Showed : rate == 2 ? speedUp2Showed : true;
}

void BattleEffectLogic::ClickAutoBtn()
{
    autoShowed = true;
    Write();
}

void BattleEffectLogic::ClickSpeedUpBtn(int32_t rate)
{
    if (rate == 2 || rate == 3)
    {
        (rate == 3 ? speedUp3Showed : speedUp2Showed) = true;
        Write();
    }
}

std::string BattleEffectLogic::GetKey()
{
    return GameData::GetMainRoleUserIDbyDataHolder() + "_BattleEffectLogic";
}

std::string BattleEffectLogic::GetValue() const
{
    // The order must match the targets in the constructor, or the flags change places on the next
    // start.
    return fmt::format("{:d}_{:d}_{:d}", autoShowed, speedUp2Showed, speedUp3Showed);
}

void BattleEffectLogic::Write() const
{
    engine::Preferences::SetText(GetKey(), GetValue());
}
