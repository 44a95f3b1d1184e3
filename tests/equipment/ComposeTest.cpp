/*
 * Checks how recipes are followed down to materials that have no recipe, whether a piece can be
 * had from the bag or from open levels, and how the material cells show it. Stacks are pushed into
 * the player's bag with Sync, and ComposeMgr or a cell is asked again after the change. Some tests
 * add table rows through a local ExtraRows, among them recipes that are faulty on purpose.
 */
#include "equipment/ComposeMgr.h"

#include "ExtraRows.h"
#include "campaign/CopyDataMgr.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "equipment/slot/PartCompose.h"
#include "equipment/slot/PartEquipCompose.h"
#include "support/PlayerTest.h"
#include "support/UiDriver.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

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
    // In the order of making: the lower piece comes before the one that needs it. Both take ten
    // pieces, hence 20 below.
    EXPECT_THAT(ComposeMgr::GetComposeIds(Sword), ElementsAre(SwordBefore, Sword));
    EXPECT_THAT(ComposeMgr::CalComposeMate(Sword), ElementsAre(Pair(Piece, 20)));
    Sync({Stack(Piece, 19)});
    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(Sword), ComposeState::NotEnough);
    Sync({Stack(Piece, 20)});
    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(Sword), ComposeState::Enough);
    // SwordBefore in the bag saves its own ten pieces, so ten are enough and just Sword is left to
    // make.
    Sync({Stack(Piece, 10), Stack(SwordBefore, 1)});
    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(Sword), ComposeState::Enough) << "what is there isn't made";
    EXPECT_THAT(ComposeMgr::GetComposeIds(Sword), ElementsAre(Sword));

    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(Piece), ComposeState::NoCompose);
    EXPECT_THAT(ComposeMgr::GetComposeIds(Piece), IsEmpty());
}

TEST_F(Compose, OpenLevelsGiveWhatIsMissing)
{
    // Makes level 110103 a source of Piece.
    const ExtraRows sources("item/ItemGain.csv", "702002,,702002,110103,,,,\n", true);
    EXPECT_FALSE(ComposeMgr::CheckEquipAvailable(SwordBefore, 1));
    Sync({Stack(Piece, 10)});
    EXPECT_TRUE(ComposeMgr::CheckEquipAvailable(SwordBefore, 1));
    // The pieces go again, so that the answers below can come from the open level alone.
    Sync({Stack(Piece, 0)});
    Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 1)});
    CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110102)->passStar = 1; // which opens 110103
    EXPECT_TRUE(ComposeMgr::CheckAvailableCopyOpen(Piece));
    EXPECT_TRUE(ComposeMgr::CheckEquipAvailable(SwordBefore, 1)) << "by its pieces";
    EXPECT_FALSE(ComposeMgr::CheckEquipAvailable(801001, 1));
}

/// In a template that a script brings.
TEST_F(Compose, ACellSaysWhetherAMaterialIsThere)
{
    // The names of the children matter: the label, the picture and the selection mark are looked
    // up by them below.
    engine::SceneObject* const screen = engine::SceneObject::Copy(*engine::Template::FromXml(R"(<Object name="Cell">
            <Widget size="80,80"/>
            <BoxCollider/>
            <PartCompose/>
            <Object name="icon"><Sprite/></Object>
            <Object name="icon1"><Sprite/></Object>
            <Object name="GeZi"><Sprite/></Object>
            <Object name="Label"><Label/></Object>
            <Object name="Next"/>
            <Object name="Selected"/>
        </Object>)",
                                                                                             "cell"));
    UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), screen);
    Step();
    auto* const cell = screen->Get<PartCompose>();
    ASSERT_TRUE(cell);
    const auto text = [&] { return screen->FindChild("Label")->Get<engine::Label>()->Text(); };
    cell->SetMateData(Piece);
    EXPECT_EQ(text(), "[ff0000]0/1");
    EXPECT_FALSE(cell->IsEnough());
    Sync({Stack(Piece, 3)});
    // Set again, so that the cell takes up the new count. The colour mark stands before a count
    // that is too low.
    cell->SetMateData(Piece);
    EXPECT_EQ(text(), "3/1");
    EXPECT_TRUE(cell->IsEnough());
    const std::string picture = ItemCfgHelper::GetConfig(Piece)->icon;
    EXPECT_EQ(screen->FindChild("icon1")->Get<engine::Sprite>()->SpriteName(), picture);

    cell->SetSelected(true);
    // New data clears the selection set just before.
    cell->SetItemData(Sword);
    EXPECT_FALSE(screen->FindChild("Selected")->IsActive());
    engine::SceneObject* clicked = nullptr;
    cell->Selected = [&](engine::SceneObject& object) { clicked = &object; };
    UiDriver::Click("Cell(Clone)");
    EXPECT_EQ(clicked, screen);
    EXPECT_EQ(cell->Id(), Sword);
}

/// By a faulty table.
TEST_F(Compose, ManyOfOneMaterialShareACell)
{
    // 20 of Piece get a cell each and 5000 of SwordBefore share one, which makes 21 with the
    // shared one last.
    const ExtraRows recipes("item/ComposeCfg.csv", "700021,,700021,1,1,702002,20,0,700011,5000,0,20\n", true);
    auto* const recipe = UIUtility::AddPartToTarget<PartEquipCompose>(
        Views().Roots().Of(UIViewType::Normal),
        UIPoolManager::Instance().GetUITemplate(PartEquipCompose::Template, ViewID::EquipInfo));
    recipe->SetData(Sword, {Sword});
    const engine::SceneObject& cells = *recipe->Owner()->FindChild("MateGrid");
    ASSERT_EQ(cells.ChildCount(), 21);
    EXPECT_EQ(cells.Child(20)->Get<engine::Label>("Label")->Text(), "[ff0000]0[-]/5000");
}

/// A faulty table, in which an item is made of itself.
TEST(ComposeCircle, ComesToAnEnd)
{
    const ExtraRows recipes("item/ComposeCfg.csv", "701,,701,,,702,1\n702,,702,,,701,1\n", true);
    // Loaded here, since the test runs without a fixture, and after the rows are in place.
    ItemCfgHelper::ReLoad();
    // 701 needs 702 and 702 needs 701, so the recipes never lead down to an item without one.
    // Hence there is no material that could be missing, yet the piece still doesn't count as
    // available.
    EXPECT_FALSE(ComposeMgr::GetComposeIds(701).empty());
    EXPECT_EQ(ComposeMgr::CheckComposeRecursion(701), ComposeState::Enough) << "it names no material";
    EXPECT_FALSE(ComposeMgr::CheckEquipAvailable(701, 1));
}
