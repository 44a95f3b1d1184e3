/*
 * Plays the change of career and sex through the window, against a local server. A test sets up
 * the state at the server, steps until the client has it, clicks through the window, and steps
 * again until the new data have arrived. Checked are the price, which depends on the wait still
 * left, what changes along with the career, and the choice forced on a player who has none.
 */
#include "growth/career/CareerLogic.h"
#include "growth/career/CareerTables.h"
#include "growth/career/CareerView.h"
#include "playerdata/EquipDataHolder.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "util/TimeUtil.h"

using MsgDef::MSG_ROLE;

/// A man of the first career, at level 20.
class Career : public ServerTest
{
protected:
    static constexpr int32_t Sword = 700001;
    static constexpr const char* Right = "UI_Career/offset/right/";

    // Puts the time of the last change ahead of the server's clock by this many seconds, and
    // returns once the client sees a wait. The number has to be positive, or there is no wait to
    // step to.
    void SetWait(int32_t seconds)
    {
        PassTime();
        AtServer(
            [&](LocalServer::Player& player)
            {
                player.records.Change(DataSyn::USER_GAME_DATA, player.id)["lastChangeInfoTime"] =
                    player.world.clock.Now() + seconds * TimeUtil::ONE_SECOND_MILLIS;
            });
        StepUntil([] { return CareerLogic::SecondsToWait() > 0; });
    }
    static void Choose(const char* toggle)
    {
        UiDriver::Click(std::string(Right) + toggle);
        StepFor(0.1f);
    }
    // The first button only opens a message box; its right button confirms the change.
    static void Confirm()
    {
        UiDriver::Click("UI_Career/offset/CreateBtn");
        StepFor(0.3f);
        UiDriver::Click("UI_MsgBox/offset/RightButton");
        StepFor(0.1f);
    }
};

TEST_F(Career, TheWaitSaysWhatAChangeCosts)
{
    const auto price = [](int32_t minutes)
    {
        const auto row = ChangeRoleInfoCfgHelper::GetCfgByTime(minutes);
        return row ? row->CostOf(true, false) : 0;
    };
    EXPECT_EQ(price(0), 0);
    // A row covers a span of minutes: 59 still costs 100, while 60 already costs 200.
    EXPECT_EQ(price(59), 100);
    EXPECT_EQ(price(60), 200);
    EXPECT_EQ(price(100'000), 400);

    // 65 minutes and 30 seconds: the extra half minute keeps the display at 01:05 while the frames
    // pass.
    SetWait(3900 + 30);
    CareerLogic::Show(UICareerType::Normal);
    StepFor(0.3f);
    EXPECT_FALSE(UiDriver::Find("UI_Career/offset")->FindChild("shijian")->IsActive()) << "he is a warrior already";
    Choose("MagicBtn");
    EXPECT_TRUE(UiDriver::Text("UI_Career/offset/shijian").starts_with("200  01:05:"));
    // Changing the sex along with the career raises the price from 200 to 300.
    Choose("Tiao/girl");
    EXPECT_TRUE(UiDriver::Text("UI_Career/offset/shijian").starts_with("300  01:05:"));
    StepFor(1);
    Picture("Career");
}

TEST_F(Career, AChangeIsPaidAndBringsWhatHeWoreBack)
{
    AtServer(
        [](LocalServer::Player& player)
        {
            player.records.Set(DataSyn::EQUIP_ITEM, "sword",
                               EquipItem{.id = "sword", .ownerId = player.id, .modelId = Sword, .level = 1});
        });
    StepUntil([] { return Player().IsHaveEquip(Sword); });
    // Taken while the sword is worn and not counted here, so its return makes one more.
    const int32_t swords = Owned(Sword);
    SetWait(3900);
    // Read just before the change: 3900 seconds are 65 minutes, which costs 200.
    const int32_t gold = Player().Gold();
    int changes = 0;
    const RemovalAction end = CareerLogic::RoleModelChangedNotification().Subscribe([&] { ++changes; });
    CareerLogic::Show(UICareerType::Normal);
    StepFor(0.3f);
    Choose("MagicBtn");
    Confirm();
    StepUntil([&] { return changes == 1; });
    // Read right after the notice, which must come only when all the data are in: two seconds
    // later the power has to be the same.
    const int32_t toldPower = Player().Attributes()->fighting;
    EXPECT_EQ(Sent(MSG_ROLE), "08 03 18 01 28 03");
    EXPECT_EQ(Player().Career(), eCareerType::Magican);
    EXPECT_EQ(Player().ModelID(), 100003);
    EXPECT_EQ(Player().QualityId(), "3_1");
    EXPECT_EQ(gold - Player().Gold(), 200);
    EXPECT_EQ(GameData::Instance().GetHeroSkillList(Player().UUID()).front()->skillId, "10000301_1");
    EXPECT_GT(CareerLogic::SecondsToWait(), 23 * 3600);
    EXPECT_FALSE(Player().IsHaveEquip(Sword)) << "magicians carry a staff";
    EXPECT_EQ(Owned(Sword), swords + 1);
    StepFor(2);
    EXPECT_EQ(Player().Attributes()->fighting, toldPower) << "nothing comes later";
    Picture("CareerChanged");
    EXPECT_EQ(UiDriver::Text("UI_RoleAdvance/offset/table/Attributes/Widget_0/Label"), "攻击成长：");
    UiDriver::Click("UI_RoleAdvance/offset/CloseButton");
    StepFor(2);
    Picture("CareerReturned");
}

TEST_F(Career, AnotherSexHasAnotherFace)
{
    EXPECT_EQ(Player().HeadImage(), "head_1_1");
    CareerLogic::Show(UICareerType::Normal);
    StepFor(0.3f);
    Choose("Tiao/girl");
    Confirm();
    StepUntil([] { return Player().HeadImage() == "head_1_0"; });
    EXPECT_EQ(Player().ModelID(), 101001);
    StepFor(2);
    Picture("SexChanged");
}

TEST_F(Career, WhoHasNoneChoosesOneForNothing)
{
    AtServer([](LocalServer::Player& player) { player.SetHero(player.id, "careerType", 0); });
    StepUntil([] { return Player().Career() == eCareerType::None; });
    EXPECT_TRUE(CareerLogic::CheckForceSelectCareer());
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text("UI_Career/offset/CreateBtn"), "确定");
    EXPECT_FALSE(UiDriver::Find("UI_Career/offset")->FindChild("CloseBtn")->IsActive());
    Picture("CareerFirst");
    // No toggle is clicked, so what the window has chosen beforehand is confirmed; it is read
    // before the click to be compared with the result.
    const eCareerType choice = CareerLogic::Instance().Chosen().career;
    // This choice goes out at once, without the message box that Confirm has to click.
    UiDriver::Click("UI_Career/offset/CreateBtn");
    StepUntil([&] { return Player().Career() == choice; });
    StepFor(0.3f);
    EXPECT_FALSE(CareerLogic::CheckForceSelectCareer());
}
