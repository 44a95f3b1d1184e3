#pragma once

#include "tables/Guidance/GuidanceTables.h"

/// When the guide's steps can be done. The texts of the conditions' table are compiled at their first use.
namespace GuideConditions
{
/// An id without a row is never met; nor is a condition that fails.
bool IsMet(int32_t conditional);

inline bool isOpen(const CONFIG_Guidance::Actions& step)
{
    return IsMet(step.openConditionalID);
}
/// It isn't needed any more.
inline bool isSkip(const CONFIG_Guidance::Actions& step)
{
    return IsMet(step.skipConditionalID);
}
/// It needs no target.
inline bool CanSkipTarget(const CONFIG_Guidance::Actions& step)
{
    return IsMet(step.checkTarget);
}
/// The guide may go on without it.
inline bool CanJumpNext(const CONFIG_Guidance::Actions& step)
{
    return IsMet(step.jumpNext);
}
} // namespace GuideConditions
