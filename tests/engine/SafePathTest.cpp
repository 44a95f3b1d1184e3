/*
 * Checks which relative paths IsSafePath accepts and which it refuses.
 */
#include "engine/assets/SafePath.h"

#include <gtest/gtest.h>

TEST(SafePath, KeepsInsideItsRoot)
{
    // Two dots matter only as a whole part of the path, so "a..b" and "..." pass.
    for (const char* good : {"a", "a/b.png", "Assets/中文/x", "a..b/c", "...", "a/./b"})
    {
        EXPECT_TRUE(engine::IsSafePath(good)) << good;
    }
    // Any ".." part is refused, even in "a/..", which would not climb above the root.
    for (const char* bad : {"", "/etc/passwd", "..", "../x", "a/../../x", "a/..", "a\\..\\b", "a\nb"})
    {
        EXPECT_FALSE(engine::IsSafePath(bad)) << bad;
    }
}
