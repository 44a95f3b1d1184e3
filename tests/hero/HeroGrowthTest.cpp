/*
 * Plays hero growth end to end against the local server: stars, quality, skill levels and what a
 * logout must wipe. The fixture opens the panel of hero 201001, and the cases click through it and
 * then wait for the synced records, since a click changes little until the server has answered.
 * Values such as power, coins and materials are noted before the action and compared afterwards.
 * Red points are read from the shared RedPointManager, so they too are waited for rather than
 * expected at once.
 */
#include "hero/SkillPointInfo.h"
#include "hero/UpgradeSkillBufferData.h"
#include "hero/panel/RoleLogic.h"
#include "hero/roster/RoleListLogic.h"
#include "items/rewards/UIShowRewardView.h"
#include "navigation/RedPointManager.h"
#include "playerdata/EquipDataHolder.h"
#include "support/ServerTest.h"

/// Heroes who are raised at the server itself.
class HeroGrowth : public ServerTest
{
protected:
    HeroGrowth()
    {
        Views().ShowDefaultView();
        RoleLogic::Show("201001_1");
        // The skill info is null until its reply has arrived, so this is the sign that the panel
        // has what it needs.
        StepUntil([] { return RoleLogic::SkillHeadInfo() != nullptr; });
    }
    static std::shared_ptr<tagRoleData> Hero() { return GameData::Instance().GetHeroByModelID(201001); }
    /// Once the server has answered what was asked before.
    static void Click(const std::string& path)
    {
        // The waiting view is up while a request is open, and a click made then would not reach
        // the panel.
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        UiDriver::Click("UI_Role/offset/" + path);
    }
    /// Whether the panel and the roster mark the hero for it.
    static bool IsMarked(RedPointType type)
    {
        const RedPointNode* node = RedPointManager::Instance().GetRedPointNodeWithType(type);
        // The node may not exist, which counts as not marked.
        return node && node->IsShowWithId(Hero()->TemplateId());
    }
};

TEST_F(HeroGrowth, StarsForSoulStones)
{
    const int32_t power = Hero()->Attributes()->fighting;
    const std::string stones = "UI_Role/offset/tabEquip/Progress Bar/";
    StepUntil([] { return IsMarked(RedPointType::ROLE_WINDOW_UPGRADE_STAR); });
    // All 20 stones asked for are there. The star takes them, and the next one asks for 50, hence
    // 0/50 further down and a button that offers to get more.
    EXPECT_EQ(UiDriver::Text(stones + "text"), "20/20");
    EXPECT_EQ(UiDriver::Text(stones + "AddStoneBtn/Label"), "升星");
    Click("tabEquip/Progress Bar/AddStoneBtn");
    // The star is only asked of the server after this confirmation.
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([] { return Hero()->StarLevel() == 2; });
    StepFor(0.3f);
    Picture("HeroPanelStarUp");
    EXPECT_GT(Hero()->Attributes()->fighting, power);
    EXPECT_EQ(UiDriver::Text(stones + "text"), "0/50");
    EXPECT_EQ(UiDriver::Text(stones + "AddStoneBtn/Label"), "获取");
    StepUntil([] { return !IsMarked(RedPointType::ROLE_WINDOW_UPGRADE_STAR); });

    // Stepping by Frame stops close to the moment the view opens, so that the first tap comes too
    // early to close it.
    StepUntil([] { return Views().IsOnShowing(ViewID::UIUpgareStar); }, Frame);
    UiDriver::ClickAt({30, 30});
    // After this wait the view still stands with its numbers, and the same tap now closes it.
    StepFor(1.6f);
    Picture("HeroStar");
    EXPECT_EQ(UiDriver::Text("UI_UpgradeStar/offset/growth/0/before"), "250") << "a tap before it shows is not for it";
    UiDriver::ClickAt({30, 30});
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIUpgareStar));
}

TEST_F(HeroGrowth, RedPointsComeBackWithThePanel)
{
    const std::string point = "UI_Role/offset/tabEquip/Progress Bar/AddStoneBtn/HongDian";
    StepUntil([&] { return UiDriver::IsShown(point); });
    // Saving must come before clearing, as it notes what is showing at that moment. Recovering
    // uses the same scene type to find it again.
    Views().SaveCurrentShowViews(GameSceneType::MainCity); // as for a fight
    Views().ClearAllView(true);
    Step();
    Views().RecoverShowingViews(GameSceneType::MainCity);
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::IsShown(point));
}

TEST_F(HeroGrowth, QualityForEquipment)
{
    // One button does both jobs: with places free it puts pieces on, and with six worn it raises
    // the quality.
    Click("tabEquip/SmeltingBtn");
    StepUntil([] { return Hero()->GetEquipList().size() == 6; });
    StepUntil([] { return IsMarked(RedPointType::ROLE_WINDOW_ADVANCED); });
    StepFor(1);
    Picture("HeroWearsSix");
    // The piece is given 100 + 30 = 130 experience, so that advancing, which uses it up, has
    // something to pay back: two of material 804001.
    AtServer(
        [](LocalServer::Player& player)
        {
            Json::Object& piece = player.records.Change(DataSyn::EQUIP_ITEM, "me_1_201001_equip0");
            piece["level"] = 5; // after levels that took 100
            piece["exp"] = 30;
        });
    // Advancing before the change has reached the client would test the old piece.
    StepUntil([] { return Hero()->GetEquipList().back()->level == 5; });
    const int32_t materials = Owned(804001);
    Click("tabEquip/SmeltingBtn");
    StepUntil([] { return Hero()->QualityId() == "1_2"; });
    EXPECT_TRUE(Hero()->GetEquipList().empty());
    // Long enough for both the success view and the reward view that follows it.
    StepFor(4.5f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_AdvancedSuccess));
    EXPECT_EQ(Owned(804001), materials + 2);
    EXPECT_TRUE(Views().IsOnShowing(UIShowRewardView::Id)) << "he is told of them once his new power has been shown";
    Picture("HeroAdvanceMaterials");
    StepUntil([] { return !IsMarked(RedPointType::ROLE_WINDOW_ADVANCED); });
}

TEST_F(HeroGrowth, SkillLevelsAreKept)
{
    AtServer([](LocalServer::Player& player) { player.SetVip(0); }); // his points are full
    StepUntil([] { return Player().Vip() == 0; });
    // Reads the synced record, not the panel's own count, so it shows what the server has granted.
    const auto level = [] { return GameData::Instance().GetHeroSkillList(Hero()->UUID()).front()->level; };
    const int64_t coins = Player().Coin();
    Click("skillBtn");
    StepFor(0.3f);
    for (int32_t i = 0; i < 2; ++i)
    {
        Click("tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)/upgradeHeroBtn");
    }
    // Both taps are still held back on the client, so the record has not moved.
    EXPECT_EQ(level(), 1);
    EXPECT_FALSE(UiDriver::IsShown("UI_Role/offset/tabSkill/SkillPointInfo/Time")) << "they are full no more";
    // Closing the panel sends the two levels together. They cost 100 and 200, which makes the 300
    // coins below.
    Click("CloseBtn");
    StepUntil([&] { return level() == 3; });
    EXPECT_EQ(Player().Coin(), coins - 300);

    // Opening again asks the server for the points: the full 10 less the 2 spent.
    RoleLogic::Show("201001_1");
    StepUntil([] { return RoleLogic::SkillHeadInfo() != nullptr; });
    EXPECT_EQ(RoleLogic::SkillHeadInfo()->RemainSkillPoint, 8);
}

TEST_F(HeroGrowth, EndsWithItsPlayer)
{
    RoleListLogic::Show();
    // Leaves an unsent level in the buffer and, with the roster opened before, a filled list, so
    // that the logout has something to clear.
    UpgradeSkillBufferData::Instance().UpgradeSkillOnce(Hero()->UUID(), 20100101, 100);
    Logout();
    Login(); // as somebody of whom the server has told nothing yet
    EXPECT_FALSE(Hero());
    EXPECT_TRUE(GameData::Instance().getAllHeroList().empty());
    EXPECT_EQ(Owned(700001), 0);
    EXPECT_TRUE(RoleListLogic::Instance().curRoleList.empty());
    EXPECT_FALSE(UpgradeSkillBufferData::Instance().HasUpgradeSkillListToSend());
    EXPECT_FALSE(RoleLogic::SkillHeadInfo());
    // A missing node is as good as an unmarked one.
    const auto* stars = RedPointManager::Instance().GetRedPointNodeWithType(RedPointType::ROLE_WINDOW_UPGRADE_STAR);
    EXPECT_FALSE(stars && stars->IsShowWithId("201001_1"));
}
