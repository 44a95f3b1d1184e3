#pragma once

/// The rules of the precision market. PrecisionMarketRuleView shows them.
class PrecisionMarketRuleLogic
{
public:
    static void Show();
};
