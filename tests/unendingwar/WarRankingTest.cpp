/*
 * Feeds the ranking view with made-up lists and checks its rows and the line with the player's own
 * place. That line shows the rank known before the call, while the place found in the list goes to
 * myRanking. A first list therefore still says that he is unranked, and the next one shows what
 * the first has brought.
 */
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "support/UiDriver.h"
#include "unendingwar/UIMagicFamIntegralRankingLogic.h"
#include "unendingwar/UnendingWarLogic.h"

#include <fmt/format.h>

namespace
{

class WarRankingTest : public PlayerTest
{
protected:
    WarRankingTest()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              Base("me", 100001, 30)});
    }
    static std::vector<MagicSecretExtenInfo> Ranking(int32_t count)
    {
        std::vector<MagicSecretExtenInfo> ranking;
        for (int32_t place = 1; place <= count; ++place)
        {
            // The player himself comes third. Scores fall by 100 a place, so the second has 4800
            // and stands in row 1, as rows count from 0.
            ranking.push_back({.userId = place == 3 ? "me" : std::to_string(place),
                               .totalScore = 5000 - place * 100,
                               .userName = fmt::format("[ff0000]云中子{}", place),
                               .level = 30,
                               .headImage = "head_1_1",
                               .job = place});
        }
        return ranking;
    }
};

} // namespace

TEST_F(WarRankingTest, ItShowsPlayersAndWhereOneStands)
{
    UIMagicFamIntegralRankingLogic::Show(Ranking(8));
    StepFor(0.5f);
    Picture("UnendingWarRanking");
    EXPECT_EQ(UiDriver::Text("UI_MagicRank/offset/MyRank"), "我的排名：未上榜") << "as the server said before";
    EXPECT_EQ(UnendingWarLogic::Instance().myRanking, 3);
    EXPECT_EQ(UiDriver::Text("Part_RankItems_1/MyIntegral"), "4800");

    // He is missing from these two, so the 3 from the list before remains. The third row of the
    // longer list must be gone.
    UIMagicFamIntegralRankingLogic::Show(Ranking(2));
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_MagicRank/offset/MyRank"), "我的排名：3");
    EXPECT_TRUE(UiDriver::IsShown("Part_RankItems_1"));
    EXPECT_FALSE(UiDriver::IsShown("Part_RankItems_2"));
}
