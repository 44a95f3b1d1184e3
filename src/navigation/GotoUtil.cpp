/*
 * Keeps a map from targets to the functions that open them. Features enter theirs through Add,
 * where a later entry for the same target replaces the earlier one, and GoToView looks them up.
 */
#include "navigation/GotoUtil.h"

#include "ui/GameUtil.h"

#include <map>

namespace
{
std::map<GoToType, std::function<void()>> g_ways;
} // namespace

void GotoUtil::Add(GoToType target, std::function<void()> open)
{
    g_ways[target] = std::move(open);
}

void GotoUtil::GoToView(GoToType target)
{
    if (target == GoToType::NONE || target == GoToType::TO_CONSUME)
    {
        return;
    }
    const auto way = g_ways.find(target);
    if (way == g_ways.end())
    {
        return GameUtil::FunctionNotOpen();
    }
    way->second();
}

void GotoUtil::Clear()
{
    g_ways.clear();
}
