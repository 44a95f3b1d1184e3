/*
 * Plays through the FixEquip screens and checks what they show, send and cost. FixEquips works
 * against a local server: a test changes records there, steps until the client has them, then
 * clicks and waits for coins, gold or items to follow. FixEquipsOfOneHero syncs its records
 * straight into the client instead, so experience and prices can be worked out exactly. The last
 * test calls the property arithmetic without a screen. Changes at the server reach the client only
 * after some steps, so a test that reads too early would see the old state.
 */
#include "engine/ui/Label.h"
#include "equipment/SimpleEquipItem.h"
#include "equipment/fix/FixEquipGrowupViews.h"
#include "equipment/fix/FixEquipItemData.h"
#include "equipment/fix/FixEquipMainData.h"
#include "equipment/fix/FixEquipMainView.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "net/DataSynHelper.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/fixEquip/fixEquip.pb.h"
#include "support/ServerTest.h"
#include "support/TableFiles.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using MsgDef::MSG_FIX_EQUIP;
using testing::ElementsAre;

/// The first hero of a player at level 20, with his six pieces, and nothing to make them better.
class FixEquips : public ServerTest
{
protected:
    // Pays away whatever the player owns of the four materials. The tests count on this, as they
    // compare the stock with fixed numbers after giving some.
    FixEquips()
    {
        AtServer(
            [](LocalServer::Player& player)
            {
                for (const int32_t item : {805101, 805102, 805301, 805302})
                {
                    player.Pay(item, player.Amount(item));
                }
            });
        StepUntil([] { return Owned(805101) + Owned(805301) + Owned(805302) == 0; });
    }

    static constexpr int32_t Norm = DataSyn::FIX_NORM_EQUIP;
    static constexpr int32_t Exp = DataSyn::FIX_EXP_EQUIP;
    const std::string hero = GameData::Instance().GetHeroByModelID(201001)->UUID();
    const std::string right = "UI_FixEquip/offset/Right/";

    // The key of a piece's record at the server: the hero's UUID, "_fix" and the design number,
    // such as "_fix5" for the fifth piece.
    std::string Piece(int32_t design) const { return hero + "_fix" + std::to_string(design); }
    // Writes the fields into one piece's record at the server and returns once the client's
    // holders have been synced. The kind must fit the design: the tests use Norm for piece 1 and
    // Exp for piece 5.
    void Set(int32_t kind, int32_t design, const Json::Object& fields) const
    {
        // The callback is registered before the change is made, or the sync could arrive unheard
        // and the wait below would never end.
        bool isHere = false;
        const RemovalAction waiting =
            DataSynHelper::WhenSynced<FixNormEquipDataItemHolder, FixExpEquipDataItemHolder>([&] { isHere = true; });
        AtServer(
            [&](LocalServer::Player& player)
            {
                for (const auto& field : fields)
                {
                    player.records.Change(kind, Piece(design))[field.key()] = field.value();
                }
            });
        StepUntil([&] { return isHere; });
        // Ends the registration. The callback refers to the local isHere, so it must not outlive
        // this call.
        waiting();
    }
    // The player's own role is stored like a hero, under the player's id. Its level limits how far
    // the pieces can rise, as the tests with level 13 show.
    void SetOwnLevel(int32_t level) const
    {
        AtServer([&](LocalServer::Player& player) { player.SetHero(player.id, "level", level); });
        StepUntil([&] { return Player().Level() == level; });
    }
    // The wait ends as soon as count pieces are owned, so it only proves the delivery if fewer
    // were there before. The constructor's empty stock sees to that.
    void Give(int32_t item, int32_t count) const
    {
        AtServer([&](LocalServer::Player& player) { player.Give(item, count); });
        StepUntil([&] { return Owned(item) >= count; });
    }
    // Closes the screen first, so that it is built anew with this hero and the wanted page: Awaken
    // with isForStars, Strengthen without. Call it again after a change at the server to see the
    // page from its start.
    void Open(bool isForStars = false) const
    {
        Views().CloseView<FixEquipMainView>();
        Views().ShowView<FixEquipMainView>({.data = {isForStars, hero}});
        StepFor(0.3f);
    }
    /// The cells below the hero, from 0.
    void Choose(size_t cell) const { UiDriver::Click(*UiDriver::Find(right + "Artifact/Table")->Children()[cell]); }
    // The hero's fighting value as the client has it, for comparing before and after.
    int32_t Power() const { return GameData::Instance().GetRoleDataByUUID(hero)->Attributes()->fighting; }
};

TEST_F(FixEquips, RiseToTheCapLevelByLevel)
{
    // Level 10 under an own level of 13 leaves three levels to gain. One costs 100 coins and all
    // three 330, which is the sum that Btn_OneKey takes below.
    Set(Norm, 1, {{"level", 10}});
    SetOwnLevel(13);
    Open();
    const std::string panel = right + "Strengthen/";
    EXPECT_EQ(UiDriver::Text(panel + "Intensify/OnkeyGold/number"), "100");
    EXPECT_EQ(UiDriver::Text(panel + "Intensify/StrengthenGold/number"), "330");
    EXPECT_EQ(UiDriver::Text(panel + "ArtifactDeatils/Attribute1"), "生命:+300");
    Picture("FixEquip");

    const int64_t coins = Player().Coin();
    const int32_t power = Power();
    UiDriver::Click(panel + "Intensify/Btn_OneKey");
    StepUntil([&] { return Player().Coin() == coins - 330; });
    // The panel counts up level by level, though the coins went at once. Each level brings 30
    // life: 300 at level 10, then 330, 360 and 390 at level 13. The first line must be there as
    // soon as the coins are gone, and the next ones follow 0.34 seconds apart.
    for (const char* const line : {"生命:+330", "生命:+360", "生命:+390"})
    {
        EXPECT_EQ(UiDriver::Text(panel + "ArtifactDeatils/Attribute1"), line);
        StepFor(0.34f);
    }
    EXPECT_GT(Power(), power);
    EXPECT_TRUE(UiDriver::IsShown(right + "Strengthen/Intensify/Tips")) << "his own level keeps it there";
    // At the cap a further click brings only the tip, and the coins stay as they were after the
    // 330.
    UiDriver::Click(panel + "Intensify/Btn_Strengthen");
    EXPECT_EQ(UiDriver::Text("LblContent"), "已经达到当前等级上限");
    EXPECT_EQ(Player().Coin(), coins - 330);
}

TEST_F(FixEquips, EatWhatTheirSlotsHold)
{
    // The fifth piece is one level below 20 and has 700 of the 950 experience it needs for it.
    Set(Exp, 5, {{"level", 19}, {"exp", 700}});
    Give(805101, 2);
    Give(805102, 3);
    Open();
    Choose(4);
    const std::string panel = right + "Strengthen/SpeciaStrengthen/";
    // Looks the slot up anew at each call, so it holds no pointer to a cell that the grid may have
    // replaced.
    const auto slot = [&](size_t index) { return UiDriver::Find(panel + "Grid")->Children()[index]; };

    UiDriver::Click(*slot(0));
    StepFor(0.3f);
    Picture("FixConsumeList");
    // Choosing the first material puts one 805101 into the slot. It is worth 100, so 700 becomes
    // 800, and the price of 300 means 3 coins for each point.
    UiDriver::Click(*UiDriver::Find("UI_FixConsumeList/offset/Scroll View/Grid")->Children()[0]);
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text(panel + "Exp_icon/exp"), "800/950");
    EXPECT_EQ(UiDriver::Text(panel + "bottem/SpeedGold/number"), "300");

    UiDriver::Click(panel + "bottem/Btn_FastAdd"); // 250 are missing: two of the plain ones, and one more
    // The quick add starts over from 700 and not from the 800 with the first choice: two 805101
    // give 200 and one 805102 gives 500, which makes 1400. These 700 points at 3 coins each are
    // the 2100 paid below.
    EXPECT_EQ(UiDriver::Text(panel + "Exp_icon/exp"), "1400/950");
    Picture("FixEquipFeeding");
    const int64_t coins = Player().Coin();
    UiDriver::Click(panel + "bottem/Btn_Strengthen");
    StepUntil([&] { return Player().Coin() == coins - 2100; });
    // Only the end of the request is compared, but a mismatch prints all of it.
    EXPECT_TRUE(Sent(MSG_FIX_EQUIP).ends_with("22 10 0a 06 08 ed 91 31 18 02 0a 06 08 ee 91 31 18 01"))
        << Sent(MSG_FIX_EQUIP);
    // Both 805101 are eaten and one of the three 805102, just as the slots showed.
    EXPECT_EQ(Owned(805101), 0);
    EXPECT_EQ(Owned(805102), 2);
    // The meal lifts the piece from 19 to 20, where feeding ends and the panel for the next
    // quality takes its place.
    EXPECT_TRUE(UiDriver::IsShown(right + "Strengthen/SpeciaAdvanced")) << "at the cap of its quality";
}

/// A hero whose fifth piece lacks 250 experience to its cap, and another one without any.
class FixEquipsOfOneHero : public PlayerTest
{
protected:
    // The records go straight into the client: the player "me", the heroes "h1" and "h2", and
    // pieces for "h1" alone. The screen then opens at "h1" with the fifth place chosen, since
    // QuickAdd needs the feeding panel that belongs to it.
    FixEquipsOfOneHero()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"},
              Base("me", 100001, 20),
              Base("h1", 201001, 20),
              Base("h2", 202001, 20),
              Piece(1),
              Piece(2),
              Piece(3),
              Piece(4),
              Piece(5, 700)});
        Views().ShowView<FixEquipMainView>({.data = {false, std::string("h1")}});
        Step();
        UiDriver::Click(*UiDriver::Find(right + "Artifact/Table")->Children()[4]);
    }

    // A piece of h1 at level 19. Designs 1 to 4 become Norm records and 5 an Exp record. The id
    // depends on the design alone, so syncing Piece(5, 950) later replaces the fifth piece and
    // adds none.
    static Record Piece(int32_t design, int32_t exp = 0)
    {
        return {design < 5 ? DataSyn::FIX_NORM_EQUIP : DataSyn::FIX_EXP_EQUIP,
                fmt::format(R"({{"id":"p{0}","ownerId":"h1","cfgId":"{0}","level":19,"exp":{1},"slot":{0}}})", design,
                            exp)};
    }
    /// The counts in the slots, and the price.
    std::vector<std::string> QuickAdd() const
    {
        // Clicks the quick add and reads the grid back. The result has one text for each slot and
        // the price as its last element.
        UiDriver::Click(panel + "bottem/Btn_FastAdd");
        std::vector<std::string> shown;
        for (const engine::SceneObject* const slot : UiDriver::Find(panel + "Grid")->Children())
        {
            // An empty slot hides its number, whose label may still hold an old text, so a hidden
            // one counts as an empty string.
            const auto* const count = slot->FindChild("number");
            shown.push_back(count->IsActive() ? count->Get<engine::Label>()->Text() : std::string());
        }
        shown.push_back(UiDriver::Text(panel + "bottem/SpeedGold/number"));
        return shown;
    }

    const std::string right = "UI_FixEquip/offset/Right/";
    const std::string panel = right + "Strengthen/SpeciaStrengthen/";
};

TEST_F(FixEquipsOfOneHero, QuickAddTakesTheLowerQualityFirst)
{
    // Quality decides the order, not value: 805101 has quality 2 and is worth 100, 805102 has
    // quality 3 and is worth only 40. Of the 250 missing points two 805101 cover 200, and the last
    // 50 take two 805102 with 80. That makes 280 points, at 3 coins each 840.
    Sync({Stack(805101, 2), Stack(805102, 5)});
    const TableFiles tables{{"Assets/Config/item/Consume.csv", "key,Remarks,id,icon,quality,consumeType,value\n"
                                                               "805101,,805101,Item/seal,2,18,100\n"
                                                               "805102,,805102,Item/seal,3,18,40\n"},
                            {"Assets/Config/fixEquip/FixExpEquipLevelCost.csv", "key,Remarks,id,planId,level,expNeed\n"
                                                                                "1_19,,1_19,1,19,950\n"}};
    EXPECT_THAT(QuickAdd(), ElementsAre("2", "2", "", "", "840"));
    // A second click must not add to the filled slots, or the counts and the price would grow.
    EXPECT_THAT(QuickAdd(), ElementsAre("2", "2", "", "", "840")) << "in place of what was there";
}

TEST_F(FixEquipsOfOneHero, WhatIsFullSinceItsCapWasLowerNeedsOneMeal)
{
    // With 950 of 950 nothing is missing, yet the level only rises with a meal. So the quick add
    // must offer one 805101 for 300 coins and not leave the slots empty.
    Sync({Stack(805101, 2), Piece(5, 950)});
    // The notice is raised by hand, so that the open screen takes over the newly synced
    // experience.
    FixEquipMainData::Instance().NotifyChange(FixEquipActionType::UPGRADE_SUCCESS);
    EXPECT_THAT(QuickAdd(), ElementsAre("1", "", "", "", "300"));
}

TEST_F(FixEquipsOfOneHero, AHeroWithoutPiecesShowsNone)
{
    const auto heads = UiDriver::Find("UI_FixEquip/offset/Left/Scroll View")->GetAllInSubtree<PartRoleHeadIcon>();
    // The handler is called directly with a hero's id. The id decides who is chosen, so the same
    // head can serve for "h2" here and for "h1" below.
    heads.back()->m_IconOnClick("h2");
    EXPECT_FALSE(UiDriver::Find(right + "Artifact/Table")->Children().front()->IsActive());
    // The hidden panel is reached through the parent of its visible neighbour, so the check
    // doesn't depend on finding hidden objects by path.
    EXPECT_FALSE(UiDriver::Find(right + "Ground")->Parent()->FindChild("Strengthen")->IsActive());
    // Going back to the hero with pieces must show the panel again, so hiding it isn't final.
    heads.back()->m_IconOnClick("h1");
    EXPECT_TRUE(UiDriver::Find(right + "Strengthen")->IsActive());
}

TEST_F(FixEquipsOfOneHero, PlansTellPricesAndCaps)
{
    using enum FixEquipType;
    EXPECT_EQ(FixEquipPlans::GetStarLvDownCost(Exp, 5, 2), 100);
    // Materials are written as item and count with a colon between them, and the pairs are parted
    // by semicolons: here nine of 805302 and ten of 805301.
    EXPECT_EQ(FixEquipPlans::GetConsumeItemData(Exp, 5, 2), "805302:9;805301:10");
    EXPECT_EQ(FixEquipPlans::GetStarLvDownCost(Normal, 5, 2), 0) << "each kind has its own plans";
    // A star that has no plan yields an empty text, and a level without one yields 0 further down.
    // Neither is an error, so callers can ask beyond the last step.
    EXPECT_EQ(FixEquipPlans::GetConsumeItemData(Exp, 5, 99), "");
    EXPECT_EQ(FixEquipPlans::GetUpgradeNeedLv(Normal, 1, 1), 40);
    EXPECT_EQ(FixEquipPlans::GetUpgradeCost(Normal, 1, 1), 10000);
    EXPECT_EQ(FixEquipPlans::GetUpgradeNeedLv(Normal, 1, 99), 0);
}

TEST_F(FixEquipsOfOneHero, GrowUpInPopUpsForScripts)
{
    // Builds the item from a synced record, as the popup takes an item and not a record. The popup
    // then compares its state with the next step, Lv.0 with Lv.1.
    const auto item = std::make_shared<FixEquipItemData>();
    item->UpdateByNormData(*FixNormEquipDataItemHolder::Instance().getItemList("h1").front(), 0);
    ASSERT_TRUE(FixEquipGrowupView::Show());
    Picture("FixEquipGrowup");
    ASSERT_TRUE(FixEquipGrowupPopupView::Show(item));
    const std::string popup = "UI_FixGrowUpPopup/offset/";
    Picture("FixEquipGrown");
    EXPECT_EQ(UiDriver::Text(popup + "GrowUpLevel/before"), "Lv.0");
    EXPECT_EQ(UiDriver::Text(popup + "GrowUpLevel/after"), "Lv.1");
    // Level 19 at 30 life each gives 570, and the step adds 300, which makes 870. The same 300
    // separate 600 from 900 in TheirNextQualityRaisesTheCap.
    EXPECT_EQ(UiDriver::Find(popup + "Table")->Children()[0]->Get<engine::Label>("after")->Text(), "870");
    UiDriver::Click(popup + "Btn_Challenge");
    // The popup must be gone right after the click, without a step in between.
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIFixGrowUpPopupView));
}

TEST_F(FixEquips, TheirNextQualityRaisesTheCap)
{
    // Level 20 is the cap of the first quality, so the panel for the next quality is there from
    // the start. The hot point stays off until the materials have come.
    Set(Norm, 1, {{"level", 20}});
    Open();
    EXPECT_TRUE(UiDriver::IsShown(right + "Strengthen/SpeciaAdvanced"));
    EXPECT_FALSE(UiDriver::IsShown(right + "Btn_Strengthen/HotPoint"));
    Give(805301, 5);
    // The hot point must light up on the open screen, as soon as the five materials arrive and
    // before Open builds it anew.
    StepUntil([&] { return UiDriver::IsShown(right + "Btn_Strengthen/HotPoint"); });
    Open();
    Picture("FixEquipAdvance");
    const int64_t coins = Player().Coin();
    UiDriver::Click(right + "Strengthen/SpeciaAdvanced/Btn_SpeciaAdvanced");
    StepUntil([&] { return Player().Coin() == coins - 5000; });
    // The title runs first and the details follow. One second after the answer they must still be
    // hidden, and 0.2 seconds later they are there to be read.
    StepFor(1);
    const std::string popup = "UI_FixAdvancePopup/";
    EXPECT_FALSE(UiDriver::Find(popup + "Zt")->Parent()->FindChild("offset")->IsActive()) << "the title comes first";
    StepFor(0.2f);
    Picture("FixEquipAdvanced");
    const auto* const life = UiDriver::Find(popup + "offset/Table")->Children()[0];
    // At level 20 the piece has 20 times 30 life, so 600, and the new quality adds 300. The panel
    // shows the same 900 once the popup is closed.
    EXPECT_EQ(life->Get<engine::Label>("before")->Text(), "生命:600");
    EXPECT_EQ(life->Get<engine::Label>("after")->Text(), "900");
    UiDriver::Click(popup + "offset/Btn_Challenge");
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text(right + "Strengthen/ArtifactDeatils/Attribute1"), "生命:+900");
    // The piece has left the cap of its old quality, but it stands at level 20 like the player, so
    // now the tip about his level appears.
    EXPECT_TRUE(UiDriver::IsShown(right + "Strengthen/Intensify/Tips")) << "now his own level keeps it there";
    EXPECT_EQ(Owned(805301), 0);
}

TEST_F(FixEquips, GainAndLoseStars)
{
    Give(805302, 3);
    Open(true);
    Picture("FixEquipAwaken");
    EXPECT_TRUE(UiDriver::IsShown(right + "Btn_Awaken/HotPoint"));
    // At the lowest star the click only brings a tip. No message box is opened, which would cover
    // the buttons needed next.
    UiDriver::Click(right + "Awaken/Describe/Btn_FallingStar");
    EXPECT_EQ(UiDriver::Text("LblContent"), "已经是最低星级");
    UiDriver::Click(right + "Awaken/AwakenSpeed/Btn_Awaken");
    // Waits for the popup and not for a price, then lets it play for 1.3 seconds before its button
    // is clicked.
    StepUntil([] { return Views().IsOnShowing(ViewID::UIFixAwakenPopupView); });
    StepFor(1.3f);
    Picture("FixEquipAwakened");
    UiDriver::Click("UI_FixAwakenPopup/offset/Btn_Challenge");
    StepFor(0.3f);
    // The piece has another name with its first star, and that shows the gain here and the loss
    // further down.
    EXPECT_EQ(UiDriver::Text(right + "Awaken/ArtifactDeatils/Before/AritfactName"), "玄光镜");
    EXPECT_EQ(Owned(805302), 0);

    const int64_t gold = Player().Gold();
    // Losing a star costs 50 gold and has to be confirmed in a message box. All three materials
    // come back, so the next awakening needs no new gift.
    UiDriver::Click(right + "Awaken/Describe/Btn_FallingStar");
    StepFor(0.2f);
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([&] { return Player().Gold() == gold - 50; });
    EXPECT_EQ(Owned(805302), 3) << "the materials come back";
    EXPECT_EQ(UiDriver::Text(right + "Awaken/ArtifactDeatils/Before/AritfactName"), "护心镜");

    // The second awakening shows the same popup again. If it didn't clear or reuse the icon of the
    // first time, its head would now hold two.
    UiDriver::Click(right + "Awaken/AwakenSpeed/Btn_Awaken");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIFixAwakenPopupView); });
    StepFor(1.3f);
    const auto* const head = UiDriver::Find("UI_FixAwakenPopup/offset/AirtifactHead/before");
    EXPECT_EQ(head->GetAllInSubtree<SimpleEquipItem>(true).size(), 1) << "not one upon the other";

    // The last star is written straight into the record. At five stars the panel with the price
    // gives way to one that only describes the piece.
    Set(Norm, 1, {{"star", 5}});
    Open(true);
    Picture("FixEquipAllStars");
    EXPECT_TRUE(UiDriver::IsShown(right + "Awaken/AwakenDeatils"));
    EXPECT_FALSE(UiDriver::IsShown(right + "Awaken/AwakenSpeed"));
}

TEST_F(FixEquips, AreChosenByHeroAndPlace)
{
    // At own level 13 the fifth place is still locked, so the click on cell 4 brings a tip and the
    // choice stays at cell 2, whose piece is named below.
    SetOwnLevel(13);
    Open();
    Choose(2);
    Choose(4);
    EXPECT_EQ(UiDriver::Text("LblContent"), "等级不足，左侧经验装备尚未开放");
    EXPECT_EQ(UiDriver::Text(right + "Strengthen/ArtifactDeatils/AritfactName"), "斩妖剑");
    const auto heads = UiDriver::Find("UI_FixEquip/offset/Left/Scroll View")->GetAllInSubtree<PartRoleHeadIcon>();
    ASSERT_EQ(heads.size(), 3u);
    // The first head is the player's own role. Changing to it keeps the chosen place, so the same
    // kind of piece is shown for another wearer.
    UiDriver::Click(*heads[0]->Owner());
    StepFor(0.3f);
    EXPECT_NE(UiDriver::Text(right + "name").find(Player().Name()), std::string::npos);
    EXPECT_EQ(UiDriver::Text(right + "Strengthen/ArtifactDeatils/AritfactName"), "斩妖剑") << "the place stays";
    Picture("FixEquipOfThePlayer");
}

TEST_F(FixEquips, StayChosenWhenABattleHasEndedTheScreen)
{
    // The default view lies below, as it does in the city, so that there is a whole set of views
    // to save and to bring back.
    Views().ShowDefaultView();
    Open(true);
    Choose(2);
    const std::string name = UiDriver::Text(right + "name");
    EXPECT_TRUE(UiDriver::IsShown(right + "Awaken"));
    // Saves, clears and recovers the views as a battle does. The hero, the page and the place all
    // have to survive, though the screen itself is destroyed.
    Views().SaveCurrentShowViews(GameSceneType::MainCity);
    Views().ClearAllView(true);
    Views().RecoverShowingViews(GameSceneType::MainCity);
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text(right + "name"), name);
    EXPECT_TRUE(UiDriver::IsShown(right + "Awaken"));
    // The place is checked on the other page, where the name of the piece in cell 2 is known from
    // AreChosenByHeroAndPlace.
    UiDriver::Click(right + "Btn_Strengthen");
    EXPECT_EQ(UiDriver::Text(right + "Strengthen/ArtifactDeatils/AritfactName"), "斩妖剑");
}

TEST_F(FixEquips, NewHeroesHaveThemToo)
{
    // The hero is given like an item. The server has to create his pieces along with him, four of
    // the Norm kind and two of the Exp kind.
    AtServer([](LocalServer::Player& player) { player.Give(202001, 1); });
    StepUntil([] { return GameData::Instance().GetHeroByModelID(202001) != nullptr; });
    const std::string newcomer = GameData::Instance().GetHeroByModelID(202001)->UUID();
    EXPECT_EQ(FixNormEquipDataItemHolder::Instance().getItemList(newcomer).size(), 4u);
    EXPECT_EQ(FixExpEquipDataItemHolder::Instance().getItemList(newcomer).size(), 2u);
}

TEST(FixEquipProperties, TwoAttributesFindRoom)
{
    // The rows of a case go into one list, one after the other. In the first, A_10 and A_3 add up
    // to 13, B is the second attribute, C_5 finds no room and the empty row changes nothing. In
    // the second, C_2 is the third attribute and is dropped too. In the third, X has no value and
    // yields nothing, but B_6 is left out as if X had taken one of the two places.
    const struct
    {
        std::vector<const char*> rows; // of level, quality and star
        std::string list;
    } cases[] = {
        {{"A_10;B_20;C_5", "A_3", ""}, "A13 B20"},
        {{"A_10", "B_4", "C_2"}, "A10 B4"},
        {{"X;A_5;B_6"}, "A5"},
    };
    for (const auto& each : cases)
    {
        FixEquipItemData::PropertyList list;
        for (const char* const row : each.rows)
        {
            FixEquipItemData::UpdatePropertyList(row, list);
        }
        std::string text;
        for (const auto& [name, value] : list)
        {
            text += (text.empty() ? "" : " ") + name + std::to_string(value);
        }
        EXPECT_EQ(text, each.list);
    }
    // Exp pieces count in hundredths of a percent, so 150 is 1.5%. Zeros at the end are dropped,
    // so 200 reads 2% and not 2.0%.
    EXPECT_EQ(FixEquipItemData::LineOf({"A", 150}, FixEquipType::Exp), "A:+1.5%");
    EXPECT_EQ(FixEquipItemData::LineOf({"A", 200}, FixEquipType::Exp), "A:+2%");
}
