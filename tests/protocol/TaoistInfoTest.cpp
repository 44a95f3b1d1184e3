/*
 * Checks that setlevel keeps one step of history: after 1, 3 and 4 it is 3.
 */
#include "protocol/TaoistMagic/TaoistInfo.h"

#include <gtest/gtest.h>

TEST(TaoistInfo, RemembersTheLevelBeforeTheLatestChange)
{
    const auto art = TaoistInfo::Create(5, 1);
    EXPECT_EQ(art->lastLevel, 1);
    art->setlevel(3);
    art->setlevel(4);
    EXPECT_EQ(art->level, 4);
    EXPECT_EQ(art->lastLevel, 3);
}
