/*
 * Checks drawn names; each list holds a heading and one name, so a draw has only one right result.
 */
#include "tables/name/RandomName.h"
#include "support/TableFiles.h"

#include <gtest/gtest.h>

TEST(RandomName, DrawsByTheSexAndNeverTheHeading)
{
    EXPECT_EQ(RandomName(1), "") << "without lists";
    const TableFiles files{{"Assets/Config/name/firstName.json", "姓|李"},
                           {"Assets/Config/name/secondName_1.json", "男名|云飞"},
                           {"Assets/Config/name/secondName_0.json", "女名|若雪"}};
    EXPECT_EQ(RandomName(1), "李云飞");
    EXPECT_EQ(RandomName(0), "李若雪");
    // -1 draws from list 0.
    EXPECT_EQ(RandomName(-1), "李若雪");
}
