/*
 * Applies and remembers no battle rate: queries answer 0, false or an empty string, and the calls
 * that apply, save or change a rate do nothing. String references passed in keep their old text,
 * while the NoOut forms return the pair {0, ""} or {false, ""}.
 */
#include "battle/flow/BattleRateControlLogic.h"

namespace BattleRateControlLogic
{

int32_t GetCurrentRate(int32_t)
{
    return {};
}

bool CurrentRateIsOpen(int32_t, std::string&)
{
    return {};
}

bool IsOpenWithRate(int32_t, std::string&)
{
    return {};
}

int32_t GetNextRate(int32_t, std::string&)
{
    return {};
}

void Apply(int32_t, const std::string&) {}

void Apply(int32_t) {}

void Clean() {}

void SaveRateSetting(int32_t, const std::string&) {}

std::string RecoverRateSetting(int32_t)
{
    return {};
}

void ChangeRate(int32_t) {}

std::pair<int32_t, std::string> GetNextRateNoOut(int32_t)
{
    return {};
}

std::pair<bool, std::string> CurrentRateIsOpenNoOut(int32_t)
{
    return {};
}

std::pair<bool, std::string> IsOpenWithRateNoOut(int32_t)
{
    return {};
}

} // namespace BattleRateControlLogic
