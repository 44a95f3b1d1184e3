/*
 * Keeps functions in one list per buff type and calls them in turn.
 */
#include "battle/rules/BuffCalculateControl.h"

RemovalAction BuffCalculateControl::Add(eBuffType type, Function function)
{
    const auto added = std::make_shared<Function>(std::move(function));
    (*m_map)[type].push_back(added);
    // Compares pointers, so of two equal functions only its own goes.
    return RemovalAction([map = m_map, type, added] { std::erase((*map)[type], added); });
}

void BuffCalculateControl::Execute(eBuffType type, const std::function<void(double result)>& action,
                                   double damage) const
{
    const auto map = m_map; // a function may end the unit
    const Functions& functions = (*map)[type];
    for (size_t i = 0; i < functions.size(); ++i)
    {
        // The copy keeps a function alive that takes itself out while it runs.
        const auto function = functions[i];
        const double result = (*function)(damage);
        if (action)
        {
            action(result);
        }
    }
}
