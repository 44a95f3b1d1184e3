#include "equipment/ComposeMgr.h"

#include "ExtraRows.h"
#include "campaign/CopyDataMgr.h"
#include "support/PlayerTest.h"
#include "tables/items/ItemCfgHelper.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

class Compose : public PlayerTest
{
protected:
    static constexpr int32_t Sword = 700021;       // made of the one before it and ten pieces
    static constexpr int32_t SwordBefore = 700011; // made of ten pieces
    static constexpr int32_t Piece = 702002;
};

TEST_F(Compose, GoesDownToWhatCannotBeMade)
{
    EXPECT_THAT(ComposeMgr::GetComposeIds(Sword), ElementsAre(SwordBefore, Sword));
    EXPECT_THAT(ComposeMgr::CalComposeMate(Sword), ElementsAre(Pair(Piece, 20)));
    Sync({Stack(Piece, 19)});
    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(Sword), ComposeState::NotEnough);
    Sync({Stack(Piece, 20)});
    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(Sword), ComposeState::Enough);
    Sync({Stack(Piece, 10), Stack(SwordBefore, 1)});
    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(Sword), ComposeState::Enough) << "what is there isn't made";
    EXPECT_THAT(ComposeMgr::GetComposeIds(Sword), ElementsAre(Sword));

    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(Piece), ComposeState::NoCompose);
    EXPECT_THAT(ComposeMgr::GetComposeIds(Piece), IsEmpty());
}

TEST_F(Compose, OpenLevelsGiveWhatIsMissing)
{
    EXPECT_FALSE(ComposeMgr::CheckEquipAvailable(SwordBefore, 1));
    Sync({Stack(Piece, 10)});
    EXPECT_TRUE(ComposeMgr::CheckEquipAvailable(SwordBefore, 1));
    Sync({Stack(Piece, 0)});
    Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 1)});
    CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110102)->passStar = 1; // which opens 110103
    EXPECT_TRUE(ComposeMgr::CheckAvailableCopyOpen(Piece));
    EXPECT_TRUE(ComposeMgr::CheckEquipAvailable(SwordBefore, 1)) << "by its pieces";
    EXPECT_FALSE(ComposeMgr::CheckEquipAvailable(801001, 1));
}

/// A faulty table, in which an item is made of itself.
TEST(ComposeCircle, ComesToAnEnd)
{
    const ExtraRows recipes("item/ComposeCfg.csv", "701,,701,,,702,1\n702,,702,,,701,1\n", true);
    ItemCfgHelper::ReLoad();
    EXPECT_FALSE(ComposeMgr::GetComposeIds(701).empty());
    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(701), ComposeState::Enough) << "it names no material";
    EXPECT_FALSE(ComposeMgr::CheckEquipAvailable(701, 1));
}
