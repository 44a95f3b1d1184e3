/*
 * Checks how reward text becomes item ids and counts, and when unusable text is logged.
 */
#include "playerdata/RewardText.h"

#include "support/LogLines.h"

#include <gtest/gtest.h>

namespace
{

/// "801001x5 "
std::string Read(std::string_view text)
{
    std::string read;
    for (const TagItemInfo& reward : ParseRewards(text, ';', ','))
    {
        read += std::to_string(reward.itemID) + "x" + std::to_string(reward.itemNum) + " ";
    }
    return read;
}

} // namespace

TEST(RewardTextTest, PiecesOfTwoNumbersAreRewards)
{
    const LogLines log;
    EXPECT_EQ(Read("801001,5;2,100"), "801001x5 2x100 ");
    EXPECT_EQ(Read("801001;802001,1,9;x,3;4,;2,100;"), "2x100 ");
    EXPECT_EQ(Read(""), "");
    EXPECT_EQ(log.All(), "");
    // No piece is usable here, so the text is logged once, whereas the malformed pieces beside
    // 2,100 are dropped silently.
    EXPECT_EQ(Read("801001_5|2_100"), "");
    EXPECT_EQ(log.Count("801001_5|2_100"), 1);
}
