/*
 * Pins how object names become short labels, how words are found within them, and which names
 * share a colour.
 */
#include "engine/render/Names.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Names, ShortNameIsTheTellingEnd)
{
    // The limit counts characters, not bytes. Whole words are taken from the end while they fit:
    // with 8, Back stays alone because ButtonBack has ten.
    const struct
    {
        const char* name;
        size_t longest;
        const char* expected;
    } cases[] = {
        {"icon_item_3001", 6, "3001"},
        {"UI_ButtonBack(Clone)", 8, "Back"},
        {"UIButton", 8, "Button"},
        {"Atlas/Head/head_12", 8, "head12"},
        {"bgMainCity", 3, "Cit"},
        {"按钮_返回主城", 3, "返回主"},
        {"__", 5, ""},
        {"", 5, ""},
    };
    for (const auto& each : cases)
    {
        EXPECT_EQ(ShortName(each.name, each.longest), each.expected) << each.name;
    }
}

TEST(Names, WordsAreFoundAsWords)
{
    EXPECT_TRUE(HasWord("img_bg2", {"bg"}));
    EXPECT_TRUE(HasWord("MainBG", {"back", "bg"}));
    EXPECT_FALSE(HasWord("Subgroup", {"bg"}));
    EXPECT_EQ(ColorOfName("Item12"), ColorOfName("Item7(Clone)"));
}
