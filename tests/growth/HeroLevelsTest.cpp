/*
 * Feeds experience items to heroes through the upgrade window and the popup, and turns common
 * souls into those of one hero. Most tests change the records at the local server and step until
 * the client's copy agrees before they read it. A click feeds one item; a hold feeds one after the
 * other and sends them together when it ends. A hero can take no more than a full bar at the main
 * role's level, and several tests work at that edge. The last test pushes its records straight to
 * the client and looks for the hero with the least experience.
 */
#include "growth/levels/FastUpgradeLogic.h"
#include "growth/levels/FastUpgradeView.h"
#include "growth/levels/HeroExpConsumeLogic.h"
#include "growth/levels/HeroLevel.h"
#include "growth/levels/UIHeroExpConsume.h"
#include "growth/souls/CommonSoulLogic.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "support/TableFiles.h"
#include "tables/role/LevelCfgHelper.h"
#include "ui/ListView.h"

using engine::SceneObject;
using MsgDef::MSG_COMMON_SOUL;
using MsgDef::MSG_Hero;

/// The first hero of a player at level 20, and pills.
class HeroLevels : public ServerTest
{
protected:
    HeroLevels()
    {
        hero = GameData::Instance().GetHeroByModelID(201001)->UUID();
        Set(5, 10, 20);
    }
    // Sets absolute values: all pills are paid away before the new number is given, so what was
    // there earlier doesn't count. It returns once level, experience and pills have all reached
    // the client; a test that read sooner could still see the old ones.
    void Set(int32_t level, int32_t exp, int32_t pills)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                player.SetHero(hero, "level", level);
                player.SetHero(hero, "exp", exp);
                player.Pay(801001, player.Amount(801001));
                player.Give(801001, pills);
            });
        StepUntil([&] { return Hero().Level() == level && Hero().Exp() == exp && Pills() == pills; });
    }
    // Looks the hero up by his id on each call, so the tests don't hold on to a record from before
    // a sync.
    const tagRoleData& Hero() const { return *GameData::Instance().GetHeroByUUId(hero); }
    static int32_t Pills() { return Owned(801001); }
    std::string hero;
};

TEST_F(HeroLevels, TotalsGiveLevelsUpToTheMainRoles)
{
    const int64_t toFive = LevelCfgHelper::HeroFullExp(4); // 80 + 160 + 240 + 320
    EXPECT_EQ(toFive, 800);
    EXPECT_EQ(LevelCfgHelper::HeroFullExp(0), 0);
    EXPECT_EQ(LevelCfgHelper::Instance().GetLevelCfg(4, false)->heroFullExp, toFive);
    const int32_t needed = LevelCfgHelper::Instance().GetLevelCfg(5, false)->heroUpgradeExp;
    // 810 in all: the 800 of levels 1 to 4 and the 10 he has within level 5.
    EXPECT_EQ(HeroLevel::TotalOf(Hero()), toFive + 10);
    // Level 5 takes 400, so 390 more make 1200, exactly the sum of five levels, and he rises. With
    // -11 the total is 799, one short of level 5, and he falls back to 4.
    EXPECT_EQ(HeroLevel::Of(Hero(), needed - 10).level, 6) << "exactly full";
    EXPECT_EQ(HeroLevel::Of(Hero(), -11).level, 4) << "before his last pill";
    // Half the maximum leaves room to add his own total without overflow. The result stops at
    // level 20, the main role's, with a full bar.
    const HeroLevel most = HeroLevel::Of(Hero(), INT64_MAX / 2);
    EXPECT_EQ(most.level, 20);
    EXPECT_TRUE(most.IsFull());

    const std::string packaged = *TableText::Read("Assets/Config/LevelCfg/LevelCfg.csv");
    PushTable("LevelCfg.csv", packaged);
    TableText::BeginEdition(); // from now on it is the server's
    EXPECT_EQ(LevelCfgHelper::HeroFullExp(4), toFive);
    // With one row in the table, asking for level 4 gives the 7 of level 1. The sums therefore
    // have to be worked out anew whenever a table is pushed.
    PushTable("LevelCfg.csv", "key,remarks,level,playerUpgradeExp,heroUpgradeExp\n1,,1,5,7\n");
    EXPECT_EQ(LevelCfgHelper::HeroFullExp(4), 7) << "all there is";
    // Puts the packaged rows back, for the check below and for whatever reads the table
    // afterwards.
    PushTable("LevelCfg.csv", packaged);
    EXPECT_EQ(LevelCfgHelper::HeroFullExp(4), toFive);
}

TEST_F(HeroLevels, AHoldFeedsOneAfterTheOtherAndSendsOnce)
{
    FastUpgradeLogic::Show(hero);
    StepFor(0.3f);
    const std::string cell = "UI_FastUpgrade/offset/Baoshi/801001";
    UiDriver::Click(cell + "/bg");
    StepUntil([] { return Pills() == 19; });
    EXPECT_TRUE(Sent(MSG_Hero).ends_with("42 06 08 e9 f1 30 10 01 48 00")) << Sent(MSG_Hero);
    EXPECT_EQ(Hero().Exp(), 110);

    // Four steps take 19 pills to 15, a fifth to 14. He is at level 6 either way: 110 + 400 = 510
    // is 110 beyond the 400 of level 5, and one more pill makes that 210.
    UiDriver::Hold(cell + "/bg", 0.65f); // at 0.3, 0.4, 0.5 and 0.6 s
    StepUntil([] { return Pills() < 19; });
    const std::string left = std::to_string(Pills());
    EXPECT_TRUE(left == "15" || left == "14") << left; // the last step may fall on the release
    EXPECT_EQ(Hero().Level(), 6);
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Text(cell + "/shuliang"), left) << "nothing follows the release";
    Picture("FastUpgrade");
}

TEST_F(HeroLevels, AFullHeroEndsTheHold)
{
    const int32_t needed = LevelCfgHelper::Instance().GetLevelCfg(20, false)->heroUpgradeExp;
    // He lacks 50 points and a pill gives 100. The surplus is lost, the bar stands at exactly
    // full, and the hold ends after one pill although four are left.
    Set(20, needed - 50, 5);
    FastUpgradeLogic::Show(hero);
    StepFor(0.3f);
    UiDriver::Hold("UI_FastUpgrade/offset/Baoshi/801001/bg", 1);
    StepUntil([] { return Pills() == 4; });
    EXPECT_EQ(UiDriver::Text("LblContent"), "经验已满");
    StepFor(0.5f);
    EXPECT_EQ(Pills(), 4);
    EXPECT_EQ(Hero().Exp(), needed);
    UiDriver::Click("UI_FastUpgrade/offset/BtnClose");

    // Once the main role has risen he still has his level, and goes on to the next one.
    AtServer([](LocalServer::Player& player) { player.SetHero(player.id, "level", 21); });
    StepUntil([] { return Player().Level() == 21; });
    FastUpgradeLogic::Show(hero);
    StepFor(0.3f);
    const auto* const list = UiDriver::Find("UI_FastUpgrade/offset/ListView")->Get<ListView>();
    const std::string level = list->ShownCells().front()->Content()->Path() + "/bg/Lv_bg/99";
    EXPECT_EQ(UiDriver::Text(level), "20");
    UiDriver::Click("UI_FastUpgrade/offset/Baoshi/801001/bg");
    // The new level shows right after the click; the server's record may come later and is awaited
    // below.
    EXPECT_EQ(UiDriver::Text(level), "21");
    StepUntil([&] { return Hero().Level() == 21; });
}

TEST_F(HeroLevels, MoreIsOfferedWhenAHoldHasUsedUpAll)
{
    Set(5, 10, 2);
    FastUpgradeLogic::Show(hero);
    StepFor(0.3f);
    // One second has time for more steps than there are pills. When none is left, the hold leads
    // to the view where more can be bought.
    UiDriver::Hold("UI_FastUpgrade/offset/Baoshi/801001/bg", 1);
    EXPECT_EQ(Pills(), 0);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::BuyGoods));
}

TEST_F(HeroLevels, AHoldFeedsNoMoreThanTheCapTakes)
{
    AtServer(
        [&](LocalServer::Player& player)
        {
            player.Give(801003, 20); // 2000 each
            player.SetHero(hero, "level", 19);
            player.SetHero(hero, "exp", 0); // 3120 below the cap
        });
    StepUntil([&] { return Hero().Level() == 19 && Owned(801003) >= 20; });
    // Counted after the wait, since he may have had some before the 20 were given.
    const int32_t before = Owned(801003);
    FastUpgradeLogic::Show(hero);
    StepFor(0.3f);
    // The 3120 are 1520 for level 19 and 1600 for level 20. One item of 2000 leaves 1120 to fill
    // and the second fills them, so no third is taken although the finger stays down.
    UiDriver::Hold("UI_FastUpgrade/offset/Baoshi/801003/bg", 1.5f);
    StepUntil([&] { return Hero().Level() == 20; });
    StepFor(0.3f);
    EXPECT_EQ(Owned(801003), before - 2);
    EXPECT_TRUE(Sent(MSG_Hero).ends_with("10 02 48 00")) << Sent(MSG_Hero);
}

TEST_F(HeroLevels, AFingerMayStillRestOnAHeroWhenTheWindowCloses)
{
    FastUpgradeLogic::Show(hero);
    StepFor(0.5f);
    const auto* const list = UiDriver::Find("UI_FastUpgrade/offset/ListView")->Get<ListView>();
    // The point is taken while the row is there, because the touch must end at the same place
    // after the window has closed.
    const engine::Vec2 row = UiDriver::PointOf(*list->ShownCells().front()->Content());
    engine::Input::PushTouch(1, row, engine::TouchPhase::Began);
    Step();
    Views().CloseView(ViewID::FastUpgrade); // by another finger
    Step();
    engine::Input::PushTouch(1, row, engine::TouchPhase::Ended);
    StepFor(0.1f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::FastUpgrade));
}

TEST_F(HeroLevels, WhatAHoldHasFedCountsWhenTheWindowCloses)
{
    // Closes the window with the finger still down, so what was fed has to be sent without a
    // release on the cell. The point is found beforehand, and the touch is ended afterwards so
    // that the next hold can begin with the same finger.
    const auto holdUntilItCloses = [](const std::string& place, ViewID window)
    {
        const engine::Vec2 finger = UiDriver::PointOf(place);
        engine::Input::PushTouch(1, finger, engine::TouchPhase::Began);
        StepFor(0.75f);
        Views().CloseView(window);
        StepFor(0.2f);
        engine::Input::PushTouch(1, finger, engine::TouchPhase::Ended);
        Step();
    };
    FastUpgradeLogic::Show(hero);
    StepFor(0.3f);
    holdUntilItCloses("UI_FastUpgrade/offset/Baoshi/801001/bg", ViewID::FastUpgrade);
    StepUntil([] { return Pills() < 20; });
    const int32_t left = Pills();
    HeroExpConsumeLogic::Show(801001);
    StepFor(0.3f);
    holdUntilItCloses("UI_HeroExpConsume/offset/Scroll View/Grid/201001", UIHeroExpConsume::Id);
    StepUntil([left] { return Pills() < left; });
}

TEST_F(HeroLevels, TheButtonTakesAllThatHelps)
{
    // His 20 pills are worth 2000, less than the 3120 that the last two levels take alone. The
    // button therefore has to use the larger items as well to bring him to level 20.
    AtServer([](LocalServer::Player& player) { player.Give(801003, 30); });
    StepUntil([] { return Owned(801003) >= 30; });
    FastUpgradeLogic::Show(hero);
    StepFor(0.3f);
    const SceneObject* const mask = Views().GetView<FastUpgradeView>()->Owner()->FindChild("offset/Mask");
    UiDriver::Click("UI_FastUpgrade/offset/Btn_OneKeyGrowUp");
    StepUntil([&] { return Hero().Level() == 20 && mask->IsActive(); });
    StepFor(1);
    Picture("FastUpgradeClimb");
    StepFor(1.1f);
    EXPECT_FALSE(mask->IsActive());
    const SceneObject* const cheers = SceneObject::Find("fx_shengji(Clone)");
    ASSERT_TRUE(cheers);
    UiDriver::Click(*cheers->Parent()->Parent()->Parent());
    EXPECT_FALSE(UiDriver::IsShown("fx_shengji(Clone)")) << "a touch ends them";
    const SceneObject* const count = SceneObject::Find("Jindutiao/cost");
    ASSERT_TRUE(count) << "all that he ate shows for a while";
    StepFor(0.6f);
    EXPECT_FALSE(count->IsActive());
    EXPECT_EQ(Pills(), 0);
    // He is full at the main role's level now, so the button answers with the message that no hero
    // may pass that level.
    UiDriver::Click("UI_FastUpgrade/offset/Btn_OneKeyGrowUp");
    EXPECT_EQ(UiDriver::Text("LblContent"), "英雄等级不能超过主角等级");
}

TEST_F(HeroLevels, AnotherHeroIsFedAsSoonAsHeIsChosen)
{
    AtServer([](LocalServer::Player& player) { player.Give(801003, 30); });
    StepUntil([] { return Owned(801003) >= 30; });
    const auto other = GameData::Instance().GetHeroByModelID(204001);
    // Counts levels and experience together, so a gain shows even when it lifts him to a new level
    // with a smaller bar.
    const auto total = [&] { return HeroLevel::TotalOf(*GameData::Instance().GetHeroByUUId(other->UUID())); };
    const int64_t before = total();
    FastUpgradeLogic::Show(hero);
    StepFor(0.3f);
    const SceneObject* const mask = Views().GetView<FastUpgradeView>()->Owner()->FindChild("offset/Mask");
    UiDriver::Click("UI_FastUpgrade/offset/Btn_OneKeyGrowUp");
    StepUntil([&] { return Hero().Level() == 20 && mask->IsActive(); });
    // Lets the climb run for a while and then chooses another row, which has to lift the mask at
    // once instead of after the climb.
    StepFor(0.7f);
    for (const auto& cell : UiDriver::Find("UI_FastUpgrade/offset/ListView")->Get<ListView>()->ShownCells())
    {
        if (UiDriver::Text(cell->Content()->Path() + "/Mingzi") == other->Name())
        {
            UiDriver::Click(*cell->Content());
            break;
        }
    }
    EXPECT_FALSE(mask->IsActive());
    // Counted only now, because the first hero has already eaten some of the 30.
    const int32_t left = Owned(801003);
    UiDriver::Click("UI_FastUpgrade/offset/Baoshi/801003/bg");
    StepUntil([&] { return Owned(801003) == left - 1; });
    EXPECT_GT(total(), before);
}

TEST_F(HeroLevels, ThePopupFeedsEachHero)
{
    HeroExpConsumeLogic::Show(801001);
    StepFor(0.3f);
    Picture("HeroExpConsume");
    const std::string line = "UI_HeroExpConsume/offset/Scroll View/Grid/201001";
    UiDriver::Hold(line, 0.75f);
    StepUntil([] { return Pills() < 20; });
    EXPECT_LE(Pills(), 17) << "one after the other";
    const int32_t left = Pills();
    UiDriver::Click(line + "/AddBtn");
    // Ends at level 15 or with the last pill, whichever comes first.
    StepUntil([&] { return Hero().Level() == 15 || Pills() == 0; });
    EXPECT_LT(Pills(), left);
}

TEST_F(HeroLevels, SoulsBecomeThoseOfAHero)
{
    AtServer([](LocalServer::Player& player) { player.Give(CommonSoulLogic::CommonSoulId, 5); });
    StepUntil([] { return Owned(CommonSoulLogic::CommonSoulId) >= 5; });
    const auto stones = [] { return Owned(704001); };
    const int32_t before = stones();
    CommonSoulLogic::ShowView(201001);
    StepFor(0.2f);
    const std::string view = "UI_CommonSoul/offset/";
    UiDriver::Click(view + "BtnConversion");
    EXPECT_EQ(UiDriver::Text("LblContent"), "请先选择兑换数量");
    UiDriver::Click(view + "ChangeNum/BtnMax");
    // One below the maximum: with five or more souls owned, at least four remain chosen. Each then
    // becomes one stone of the hero.
    UiDriver::Click(view + "ChangeNum/BtnReduce");
    const int32_t count = CommonSoulLogic::Instance().ChoiceNum();
    EXPECT_GE(count, 4);
    Picture("CommonSoul");
    UiDriver::Click(view + "BtnConversion");
    StepUntil([&] { return stones() == before + count; });
    EXPECT_TRUE(Sent(MSG_COMMON_SOUL).starts_with("08 01 15")) << Sent(MSG_COMMON_SOUL);
    StepFor(1.2f);
    EXPECT_EQ(UiDriver::Text(view + "ChangeNum/num"), "0");
}

using LeastExperiencedHero = PlayerTest;

// With the main role alone there is nobody to return. Later h2 and h3 tie at 10 points, and h2
// wins because he came first. His level of 20 against 5 plays no part, as only the points within
// the level are compared.
TEST_F(LeastExperiencedHero, IsTheFirstWhoHasLeastWithinHisLevel)
{
    Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 20)});
    EXPECT_FALSE(FastUpgradeLogic::GetMinimumExpHero());
    for (const auto& [id, model, level, exp] :
         {std::tuple{"h1", 201001, 5, 50}, {"h2", 202001, 20, 10}, {"h3", 203001, 5, 10}})
    {
        Sync({{DataSyn::ROLE_BASE_ITEM,
               fmt::format(R"({{"id":"{}","modeId":{},"level":{},"exp":{}}})", id, model, level, exp)}});
    }
    EXPECT_EQ(FastUpgradeLogic::GetMinimumExpHero()->UUID(), "h2");
}
