/*
 * Checks GameUtil's prompt for a player short of coins, using UtilHooks as stubs, and then name
 * and picture lookups against the tables.
 */
#include "support/ViewTest.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIMsgBox.h"
#include "util/UtilHooks.h"

TEST_F(ViewTest, WhoLacksCoinIsAskedAndLedToMore)
{
    int shown = 0;
    // One short of the 100 asked for.
    UtilHooks::Instance().amountOf = [](eSpecialItemId) { return 99; };
    UtilHooks::Instance().showGoldHand = [&] { ++shown; };
    for (const char* button : {"LeftButton", "RightButton"})
    {
        EXPECT_TRUE(GameUtil::checkEnoughByType(eSpecialItemId::Coin, 100));
        StepFor(0.5f);
        EXPECT_TRUE(Views().IsOnShowing(UIMsgBox::Id));
        // In the second pass this also shows that the left button did not call the hook.
        EXPECT_EQ(shown, 0);
        UiDriver::Click(button);
        StepFor(0.5f);
    }
    EXPECT_EQ(shown, 1);
    // The hook refers to shown, which ends with this test, while the singleton lives on.
    UtilHooks::Instance() = {};
}

TEST_F(ViewTest, UtilitiesReadTheRealTables)
{
    EXPECT_FALSE(GameUtil::GetAttrName("AttackPercent").empty());
    EXPECT_FALSE(GameUtil::GetAttrName(eAttrIdDef::LIFE).empty());
    EXPECT_FALSE(SpriteUtil::GetHeroHead(CONFIG_role::RoleCfg::Keys().at(0)).empty());
}
