/*
 * Opens the arena's rules window and the entry to the player fights without a server, and reads
 * what they show. The player's data comes from the test itself where it matters.
 */
#include "arena/ArenaCfgHelper.h"
#include "arena/UIArenaRules.h"
#include "arena/UIPVPEntry.h"
#include "support/PlayerTest.h"
#include "tables/arena/ArenaTables.h"

namespace
{
using ArenaWindowsTest = PlayerTest;
} // namespace

TEST_F(ArenaWindowsTest, RulesShowWhatThePresentPlaceBrings)
{
    const std::string all = "UI_ArenaRules/offset/";
    const auto rules = ArenaCfgHelper::Instance().GetArenaRuleCfgList();
    // The first number is the present place, which decides the prizes; the second is the best
    // place so far, shown as history.
    UIArenaRules::ShowByRuleInfo(3, 2, ArenaCfgHelper::GetArenaInfoConfig()->describe, rules);
    StepFor(0.5f);
    Picture("ArenaRules");
    EXPECT_EQ(UiDriver::Text(all + "Grid/History/historyPlace"), "2");
    EXPECT_EQ(UiDriver::Text(all + "Grid/Prize/Picture_0/Num"), "60");
    EXPECT_EQ(UiDriver::Text(all + "Grid/Prize/Picture_2/Num"), "3");
    // Position 0 means that the text begins with the first rule, followed by a line break.
    EXPECT_EQ(UiDriver::Text(all + "Scroll View/Rule").find(rules.front()->rule + "\n"), 0U);

    // Called while the window is still open, so the prizes of place 3 must be taken away again.
    UIArenaRules::ShowByRuleInfo(0, 2, "", {});
    EXPECT_FALSE(UiDriver::IsShown(all + "Grid/Prize/Picture_0")) << "no such place, no prize";
    UiDriver::Click(all + "BtnClose");
    EXPECT_FALSE(Views().IsOnShowing(UIArenaRules::Id));
}

TEST_F(ArenaWindowsTest, ModesSayFromWhichLevelOnTheyAreOpen)
{
    Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福"})"}, Base("me", 100001, 10)});
    UIPVPEntry::Show();
    StepFor(0.5f);
    Picture("PvpEntryOfABeginner");
    // The open mode has no label, the second names the level it needs, and the third isn't open at
    // any level.
    EXPECT_FALSE(UiDriver::IsShown("UI_PVPEntry/Zuo/Label1"));
    EXPECT_EQ(UiDriver::Text("UI_PVPEntry/ZhongJian/Label1"), "20级开放");
    EXPECT_EQ(UiDriver::Text("UI_PVPEntry/You/Label1"), "未开放");
    for (const char* closed : {"ZhongJian", "You"})
    {
        UiDriver::Click(std::string("UI_PVPEntry/") + closed);
        EXPECT_TRUE(Views().IsOnShowing(ViewID::MsgTips)) << closed;
        // Lets the tip disappear. Otherwise the one from the first mode could still be showing and
        // pass for the second mode's.
        StepFor(4);
    }
}
