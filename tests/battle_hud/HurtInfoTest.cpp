/*
 * Feeds made-up damage records to the damage window and reads its rows back, first for a fight
 * against monsters, then for one between players. At the end a replaced InitView has to keep the
 * built-in window from opening.
 */
#include "battle/hud/HurtInfoView.h"
#include "engine/ui/Slider.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"

TEST_F(ServerTest, TheDamageWindowMergesMonstersOfAModel)
{
    const auto record = [](const char* role, float value, ePlayerCamp camp, ePlayerType type = ePlayerType::HIRE)
    {
        battle::HurtValue damage;
        damage.roleId = role;
        damage.value = value;
        damage.m_Camp = camp;
        damage.m_PlayerType = type;
        damage.quality = "1_1";
        return damage;
    };
    // 3010011 comes twice on purpose: 10 and 50 become one row of 60, while 3020011 keeps its own,
    // so two enemy rows remain.
    const HurtInfoView::HurtValues records{record("201001_1", 30, ePlayerCamp::Me),
                                           record("100001_1", 120, ePlayerCamp::Me, ePlayerType::MAINPLAYER),
                                           record("3010011", 10, ePlayerCamp::Enemy, ePlayerType::MONSTER),
                                           record("3020011", 5, ePlayerCamp::Enemy, ePlayerType::MONSTER),
                                           record("3010011", 50, ePlayerCamp::Enemy, ePlayerType::MONSTER)};
    HurtInfoView* const view = HurtInfoView::Show();
    for (int i = 0; i < 2; ++i) // it can be opened again
    {
        // The second call must replace the first one's rows; adding to them would give 120 instead
        // of 60.
        view->UpdatePVEView(records);
    }
    StepFor(0.1f);
    Picture("HurtInfo");
    const std::string window = "UI_HurtInfo/offset/";
    EXPECT_EQ(UiDriver::Text(window + "Hero_0/HurtValue"), "120");
    EXPECT_EQ(UiDriver::Text(window + "Enimy_0/HurtValue"), "60");
    // Bars are measured against the highest value of both sides, here 60 / 120.
    EXPECT_EQ(UiDriver::Find(window + "Enimy_0/HurtProgress")->Get<engine::Slider>()->Value(), 0.5f);
    EXPECT_TRUE(UiDriver::IsShown(window + "Enimy_1"));
    EXPECT_FALSE(UiDriver::IsShown(window + "Enimy_2"));

    HurtInfoLogic::ShowPVPViewWithHurtValues({record("201001_1", 0, ePlayerCamp::Enemy),
                                              record("100001_1", 0, ePlayerCamp::Enemy, ePlayerType::MAINPLAYER)});
    StepFor(0.1f);
    EXPECT_FALSE(UiDriver::IsShown(window + "Hero_0"));
    // With all values 0 the highest is 0 too. The bar has to show 0, since a plain 0 / 0 would
    // give NaN, which equals nothing.
    EXPECT_EQ(UiDriver::Find(window + "Enimy_0/HurtProgress")->Get<engine::Slider>()->Value(), 0);
    // Closed first, or the last check would find this window still open.
    UiDriver::Click(window + "CloseBtn");
    EXPECT_FALSE(Views().IsOnShowing(HurtInfoView::Id));

    ReplacedMethods replaced;
    replaced.Add("HurtInfoLogic", "InitView", [] {});
    HurtInfoLogic::ShowPVPViewWithHurtValues(records);
    EXPECT_FALSE(Views().IsOnShowing(HurtInfoView::Id)) << "a script has a window of its own";
}
