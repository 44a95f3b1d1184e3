/*
 * Checks where GoToView leads: an entered target runs its action, TO_ARENA without one gives a
 * tip, and NONE and TO_CONSUME do neither.
 */
#include "navigation/GotoUtil.h"
#include "ui/GameUtil.h"
#include "util/UtilHooks.h"

#include <gtest/gtest.h>

TEST(GoTo, OpensWhatAFeatureHasEntered)
{
    std::string opened;
    UtilHooks::Instance().showTip = [&](const std::string&) { opened += "closed "; };
    GotoUtil::Add(GoToType::TO_WARFARE, [&] { opened += "warfare "; });
    for (const GoToType target : {GoToType::NONE, GoToType::TO_CONSUME, GoToType::TO_WARFARE, GoToType::TO_ARENA})
    {
        GotoUtil::GoToView(target);
    }
    // Both the action and the hook refer to the local string, so they are removed before it ends.
    GotoUtil::Clear();
    UtilHooks::Instance() = {};
    EXPECT_EQ(opened, "warfare closed ");
}
