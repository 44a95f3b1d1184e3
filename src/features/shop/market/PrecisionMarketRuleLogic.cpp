/*
 * Opens the rules window with the text from the string table; the view reads it back as its Data
 * type.
 */
#include "shop/market/PrecisionMarketRuleLogic.h"

#include "shop/market/PrecisionMarketRuleView.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"

void PrecisionMarketRuleLogic::Show()
{
    UIManager::Instance().ShowView<PrecisionMarketRuleView>(
        {.data = ChineseCfgHelper::Instance().GetString("PRECISION_MARKET_RULE")});
}
