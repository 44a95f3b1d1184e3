/*
 * Writes a price on a label and paints it red when the main role owns less; with exactly enough,
 * such as 100 for a price of 100, it stays white.
 */
#include "items/CurrencyUtil.h"

#include "engine/ui/Label.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"

namespace
{

void Show(engine::Label& label, int32_t price, int64_t owned)
{
    label.SetText(std::to_string(price));
    label.SetColor(owned < price ? engine::Color{1, 0, 0, 1} : engine::Color::White());
}

} // namespace

void CurrencyUtil::SetCoinNumDisplay(engine::Label& label, int32_t num)
{
    Show(label, num, GameData::MainRole()->Coin());
}

void CurrencyUtil::SetDiamondNumDisplay(engine::Label& label, int32_t num)
{
    Show(label, num, GameData::MainRole()->Gold());
}
